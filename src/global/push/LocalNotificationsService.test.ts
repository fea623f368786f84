/*
 * Taps notifications through the probe and checks which pages stand afterwards. The service's
 * answers are set per test, which lets a test hold one back, swap their order or change the
 * session while a tap is waiting. Opening runs on its own after the tap, so the tests poll or wait
 * a few milliseconds before they look.
 */
import { runInAction } from 'mobx';
import { expect, test } from 'vitest';
import { find } from '../../navigation/scope';
import { scopeOf } from '../../navigation/stack';
import { keepUnsaved } from '../../navigation/unsaved';
import { probe } from '../../platform/probe';
import { AuthController } from '../session/AuthController';
import { beginSession } from '../session/inSession';
import { signedInAs, startServices } from '../testServices';

const service = startServices();
const newsletter = {
  newsletterId: 'M1', name: 'May', subject: 'Hi', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn: '2026-05-01T10:00:00+0000', type: 'broadcast',
  sendMetrics: { status: 'finished', sent: 9, total: 9 }, sendSettings: {}, status: 'enabled', clickTracks: [], content: {}, fromField: {}, flags: [],
};

// With no unsaved work the stack goes back to main before the details open. Otherwise it stays as
// it is: the page is pushed on top, or replaces a newsletterDetails that is already there, so
// three routes remain three.
test.each([
  ['takes the place of what is open', false, ['main', 'contactDetails'], ['main', 'newsletterDetails']],
  ['leaves what the user is at', true, ['main', 'contactAdd', 'scanCard'], ['main', 'contactAdd', 'scanCard', 'newsletterDetails']],
  ['takes the place of the one before', true, ['main', 'contactAdd', 'newsletterDetails'], ['main', 'contactAdd', 'newsletterDetails']],
])('the newsletter of a tapped notification %s', async (_, isAtWork, open, expected) => {
  // While this is held, isUserAtWork is true. done releases it, so the next case starts without
  // it.
  const done = isAtWork ? keepUnsaved(() => false) : () => {};
  signedInAs('anna');
  runInAction(() => (find(AuthController).isReady = true));
  service.routes = open.map((name) => ({ key: name, name }));
  service.answer = () => ({ body: newsletter });
  probe().tapNotification?.('24hNewsletterStats_M1');
  // The routes set above have their bare name as key, while an opened page gets a suffix. That
  // tells the new page from the old one in the third case, where the name on top is the same from
  // the start.
  await expect.poll(() => service.routes.at(-1)?.key).toMatch(/^newsletterDetails-/);
  expect(service.routes.map(({ name }) => name)).toEqual(expected);
  done();
});

test('of two that are tapped, the last one opens, whichever comes first', async () => {
  signedInAs('anna');
  runInAction(() => (find(AuthController).isReady = true));
  service.routes = [{ key: 'main', name: 'main' }];
  const answers: Record<string, () => void> = {};
  service.answer = ({ call }) => new Promise((resolve) => {
    // The request ends with the id, so its last two characters are M1 or M2.
    const newsletterId = call.slice(-2);
    answers[newsletterId] = () => resolve({ body: { ...newsletter, newsletterId } });
  });
  for (const id of ['M1', 'M2']) probe().tapNotification?.(`24hNewsletterStats_${id}`);
  await expect.poll(() => Object.keys(answers)).toEqual(['M1', 'M2']);
  // M2 is answered first although it was tapped last. M1 then arrives with tap number 1 while the
  // count is at 2, and has to give way.
  answers.M2?.();
  await expect.poll(() => service.routes).toHaveLength(2);
  answers.M1?.();
  // Nothing is expected to happen, so there is nothing to poll for; this gives a late M1 the time
  // to do harm.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(scopeOf(service.routes[1]!.key).args).toMatchObject({ newsletter: { newsletterId: 'M2' } });
});

test('a notification that is tapped in one session opens nothing in the next', async () => {
  signedInAs('anna');
  // Holds the tap at its wait for the main page, before its request. The session changes there,
  // and isReady then turns true in the new one.
  runInAction(() => (find(AuthController).isReady = false));
  service.sent.length = 0;
  probe().tapNotification?.('24hNewsletterStats_M1');
  beginSession();
  runInAction(() => (find(AuthController).isReady = true));
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(service.sent).toEqual([]);
});
