/*
 * Runs EmailGenerateStepController against scripted answers and a fake stack of pages. A success
 * must put the editor in place of the steps, and a failure must lead back to the choices with one
 * snack bar. The tests look at the names of the pages, the calls sent and the texts shown. The
 * service and the overlays are shared, so they are emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { overlays } from '../../global/overlays';
import { type Reply, startServices } from '../../global/testServices';
import type { EmailChoices } from '../../navigation/arguments';
import { Scope } from '../../navigation/scope';
import { scopeOf, sweep } from '../../navigation/stack';
import { EmailGenerateStepController } from './EmailGenerateStepController';

// Code that waits for a frame goes on after a timer here, without a screen to draw.
vi.stubGlobal('requestAnimationFrame', (run: () => void) => setTimeout(run));
const service = startServices();
const wish: EmailChoices = {
  language: 'en', industry: 'Fitness', emailType: 'sale', topic: 'Spring sale', tone: 'friendly', theme: 'default', templateType: 'oneColumn',
};
/**
 * The id of this first answer reappears in the path of the second call, newsletters/7.
 */
const written = { id: 7 };
const design = { newsletterId: '7', jsonContent: '{}' };

/**
 * Replaces the whole stack and then calls sweep, so that a change of pages takes effect before
 * open returns.
 */
const open = (...names: string[]) => {
  service.routes = names.map((name) => ({ key: name, name }));
  sweep();
};
const shown = () => service.routes.map(({ name }) => name);

/** Writes with these answers: to the wish, then to the question for its design. */
function generate(from: string[], choices: EmailChoices, ...answers: Reply[]) {
  // Each run starts with the generating page on top and the choice of design below it, whatever
  // pages come first.
  open(...from, 'emailCreatorChooseDesignPage', 'emailCreatorGenerateStepPage');
  // Each call uses up one answer, and further calls get a 500.
  service.answer = () => answers.shift() ?? { status: 500 };
  // Creating the controller is enough to start the writing; the tests call no method on it.
  new Scope().put(EmailGenerateStepController, () => new EmailGenerateStepController(choices, 'emailCreatorGenerateStepPage'));
}

beforeEach(() => {
  // Setting the length empties the array in place, so the service goes on recording into the same
  // one.
  service.sent.length = 0;
  while (overlays.snackBars.length > 0) overlays.dismissSnackBar();
});

// The contact's page goes away together with the steps, while createNewsletter stays below the
// editor.
test.each([
  [['main', 'emailCreatorTopicPage'], ['main']],
  [['main', 'contactDetails', 'emailCreatorTopicPage'], ['main']],
  [['main', 'createNewsletter', 'emailCreatorTopicPage'], ['main', 'createNewsletter']],
])('opened from %j, the editor takes the place of the steps', async (from, below) => {
  generate(from, wish, { body: written }, { body: design });
  await vi.waitFor(() => expect(shown()).toEqual([...below, 'createNewsletterHtmlMessage']));
  expect(scopeOf(service.routes.at(-1)!.key).args).toEqual({ content: design });
  expect(service.sent.map(({ call }) => call)).toEqual(['POST /v3/ai/generate-message', 'GET /v3/newsletters/7/jsonContent']);
});

const incomplete = 'IncompleteEmailOptionsException: Missing fields: ';
// The last two cases need no answers, since missing choices fail with a text of their own. That
// text names the missing fields, in a fixed order.
test.each<[failure: string, choices: EmailChoices, answers: Reply[], text: string]>([
  ['a refusal', wish, [{ status: 500 }], 'An error occurred'],
  ['a design that can\'t be read', wish, [{ body: written }, { status: 404 }], 'An error occurred'],
  ['a message without a design', wish, [{ body: written }, { body: { newsletterId: '7', jsonContent: null } }], 'An error occurred'],
  ['a choice that is missing', { ...wish, tone: undefined }, [], `${incomplete}tone`],
  ['no choices', undefined, [], `${incomplete}language, industry, emailType, topic, tone, theme, templateType`],
])('%s leads back to the choices', async (_, choices, answers, text) => {
  generate(['main'], choices, ...answers);
  await vi.waitFor(() => expect(shown()).toEqual(['main', 'emailCreatorChooseDesignPage']));
  expect(overlays.snackBars.map((bar) => bar.text)).toEqual([text]);
});

test('a page that has opened meanwhile stays until the user leaves it', async () => {
  generate(['main'], wish, { body: written }, { body: design });
  const steps = shown();
  // This runs before any answer can be handled, because the test hasn't yet given up control since
  // the controller was made.
  open(...steps, 'newsletterDetails');
  await vi.waitFor(() => expect(service.sent).toHaveLength(2));
  // Both calls are out by now, but the last answer may still be in progress. The short wait gives
  // an early replacement the time to show itself.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(shown().at(-1)).toBe('newsletterDetails');
  // Going back to the steps lets the held-back replacement happen, already within this call, so
  // the next check needs no waiting.
  open(...steps);
  expect(shown()).toEqual(['main', 'createNewsletterHtmlMessage']);
});
