import { afterEach, expect, test, vi } from 'vitest';
import { apiFormatUtc } from '../../../api/apiDates';
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import type { Contact } from '../../../api/models/Contact';
import type { FromField } from '../../../api/models/FromField';
import type { Newsletter, NewsletterDetails } from '../../../api/models/Newsletter';
import { hearServiceTime } from '../../../api/serviceClock';
import { AccountController } from '../../../global/account/AccountController';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { newsletterChanges } from '../../../global/changes';
import { overlays } from '../../../global/overlays';
import { SettingsService } from '../../../global/settings/SettingsService';
import { calls, type Reply, startServices } from '../../../global/testServices';
import { strings } from '../../../l10n';
import type { EmailMarketingPageArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find, observed, register } from '../../../navigation/scope';
import { goBack, scopeOf } from '../../../navigation/stack';
import { CreateNewsletterController } from './CreateNewsletterController';

const service = startServices();
register(AccountController, observed(new AccountController()));
const lists = register(CampaignsController, observed(new CampaignsController()));
lists.campaigns = [{ campaignId: 'L1', name: 'Shop' } as CampaignWithSummary];
afterEach(() => {
  overlays.snackBars = [];
  vi.useRealTimers();
});

const sender = { fromFieldId: 'F1', isDefault: true, domain: { DKIMWarning: 'ok', hasDMARCWarning: false } } as FromField;
/**
 * As a 'broadcast' it is only a model for a new newsletter, so the wizard starts without an id.
 * Tests that need an existing draft change the type to 'draft', and then saves go to M0.
 */
const message = {
  newsletterId: 'M0', name: 'May', subject: 'Hi', type: 'broadcast', campaign: { campaignId: 'L1' }, content: { html: '<p>Hi' }, editor: 'custom', fromField: {}, flags: [],
} as unknown as NewsletterDetails;
const create = 'POST /v3/newsletters/';
const accept = () => ({});
const top = () => service.routes.at(-1)?.name;

let opened = 0;
/** Whoever opened the wizard hears that the newsletter is there. */
const onSent = vi.fn();

/** A wizard whose message could go out. */
function compose(reply: Reply | Promise<Reply>, reused = message) {
  // A new key for each wizard keeps it from getting the scope, and with it the controller, of an
  // earlier test.
  const key = `wizard-${++opened}`;
  service.sent.length = 0;
  onSent.mockClear();
  service.routes = [{ key: 'main', name: 'main' }, { key, name: 'createNewsletter' }];
  overlays.followRoutes();
  // Anything but the creation fails unless a test sets its own answer after this.
  service.answer = ({ call }) => (call === create ? reply : { status: 500 });
  const args = { message: reused, manuallySelectedContacts: [{ contactId: 'C1' } as Contact], onSent };
  const c = scopeOf(key).put(CreateNewsletterController, () => new CreateNewsletterController(args, key));
  c.senders.fromFields.set([sender]);
  return c;
}

// An accepted creation counts even when its body is odd or empty; then the confirmation just has
// no id. A 500 is a plain failure that may be tried again, whereas after a 504 nobody knows, so
// there is no error text and the message can't be sent again.
test.each<[reply: Reply, page: string, newsletterId: string | undefined, text: string | undefined, isInDoubt: boolean]>([
  [{ status: 201, body: { newsletterId: 'M1', name: 5 } }, 'createNewsletterTimer', 'M1', undefined, false],
  [{ status: 200, body: null }, 'createNewsletterTimer', undefined, undefined, false],
  [{ status: 500 }, 'createNewsletter', undefined, 'We couldn\'t send your message. Please try again.', false],
  [{ status: 504 }, 'createNewsletter', undefined, undefined, true],
])('after the answer %o: %s', async (reply, page, newsletterId, text, isInDoubt) => {
  const c = compose(reply);
  // The first call sets isSending before it waits for anything, so the second returns at once and
  // only one creation goes out.
  await Promise.all([c.send(), c.send()]);
  expect(calls(service.sent, create)).toBe(1);
  expect([top(), c.isInDoubt, c.isValid, overlays.snackBars[0]?.text]).toEqual([page, isInDoubt, !isInDoubt, text]);
  expect(onSent).toHaveBeenCalledTimes(page === 'createNewsletterTimer' ? 1 : 0);
  if (page === 'createNewsletterTimer') expect(scopeOf(service.routes.at(-1)!.key).args).toEqual({ newsletterId, sendAsSchedule: false });
});

test('what is sent now goes out soon, also when the phone\'s clock was a day slow until a moment ago', async () => {
  const c = compose({});
  // The date in this answer puts right the day that the next line adds to the service's time. Were
  // the moment of sending taken before the service is reached, sendOn would lie about 86,400,000
  // ms ahead instead of under 180,000.
  service.answer = () => ({ status: 500, headers: { date: new Date().toUTCString() } });
  hearServiceTime(new Date(Date.now() + 86_400_000).toUTCString(), Date.now());
  await c.send();
  const sendOn = Date.parse(service.sent.find(({ call }) => call === create)!.body!.sendOn!);
  expect(sendOn - Date.now()).toBeLessThan(180_000);
});

test('what is in doubt is kept until the user leaves it', async () => {
  const kept = () => find(SettingsService).unanswered.map(({ name }) => name);
  const c = compose({ status: 504 });
  // The settings outlive a test, and an earlier one ends in doubt without leaving its wizard.
  find(SettingsService).unanswered = [];
  await c.send();
  expect(kept()).toEqual(['May']);
  await c.leave();
  expect([top(), kept()]).toEqual(['main', []]);
});

test('what is in doubt has been sent once it is seen in the list', async () => {
  const c = compose({ status: 504 });
  await c.send();
  void c.lookForIt();
  const { onSeen } = scopeOf(service.routes.at(-1)!.key).args as EmailMarketingPageArgs;
  const earlier = { name: 'May', subject: 'Hi', createdOn: new Date(Date.now() - 86_400_000) } as Newsletter;
  // Same name and subject, but a day old: looking at the list ends the doubt, yet this one isn't
  // taken for what was sent.
  onSeen?.([earlier]);
  expect([c.isInDoubt, onSent.mock.calls.length]).toEqual([false, 0]);
  onSeen?.([{ ...earlier, createdOn: new Date() }, earlier]);
  expect(onSent).toHaveBeenCalledOnce();
});

test('a newsletter for later is still for later when the app starts again', async () => {
  const c = compose({ status: 504 });
  find(SettingsService).unanswered = [];
  c.time.setSchedule(true);
  c.time.setTimeZone('Asia/Tokyo');
  c.time.scheduledTime = new Date(Date.now() + 86_400_000);
  await c.send();
  // Only the kept message is handed over, as after a restart, so the schedule, zone and time must
  // all come from it.
  const again = new CreateNewsletterController({ unanswered: find(SettingsService).unanswered[0] }, 'wizard');
  expect(again.time).toEqual(c.time);
  await c.leave();
});

// A refused save looks up what may be gone. Without M0 the next save creates a new draft, design
// included; without M9 only the chosen design is dropped. No lookup ends with 'its list', so in
// the last row both are found and the same draft is tried again.
test.each<[deleted: string, told: string, again: string, body: object]>([
  ['M0', strings.messageIsGone, create, { content: { source: { resourceId: 'M9' } } }],
  ['M9', strings.messageDesignIsGone, 'POST /v3/newsletters/M0/draft', { subject: 'Hello' }],
  ['its list', strings.saveDraftErrorSnackBarMessage, 'POST /v3/newsletters/M0/draft', {}],
])('a draft that is refused goes on in its place, unless it is what was deleted meanwhile: %s', async (deleted, told, again, body) => {
  const c = compose({}, { ...message, type: 'draft' });
  // The choice is awaited only after the list page has been answered, since it waits for that
  // answer.
  const choosing = c.design.choose();
  Navigation.emailMarketing.back({ newsletterId: 'M9', editor: 'editor_v3' } as Newsletter);
  await choosing;
  service.answer = ({ call }) => ({ status: call.startsWith('POST') || call.endsWith(deleted) ? 404 : 200 });
  c.subject = 'Hello';
  await c.saveDraft();
  expect(overlays.snackBars[0]?.text).toBe(told);
  service.answer = accept;
  await c.saveDraft();
  const saves = service.sent.filter(({ call }) => call.startsWith('POST'));
  expect(saves).toMatchObject([{ call: 'POST /v3/newsletters/M0/draft' }, { call: again, body }]);
  // What the draft says stays there when the other design is gone.
  if (deleted === 'M9') for (const kept of ['content', 'editor']) expect(saves[1]!.body).not.toHaveProperty(kept);
});

test('what a draft may have got by a save without an answer is saved again when it was put back', async () => {
  const c = compose({}, { ...message, type: 'draft' });
  service.answer = () => ({ status: 504 });
  c.subject = 'Hello';
  await c.saveDraft();
  // This is what the draft said at first, but the lost save may have put 'Hello' there. So it
  // still counts as a change, and leaving asks whether to save.
  c.subject = 'Hi';
  service.answer = accept;
  const leaving = c.leave();
  overlays.close(overlays.top!.id, true);
  await leaving;
  const saves = service.sent.filter(({ call }) => call.startsWith('POST'));
  expect([saves.map(({ body }) => body?.subject), top()]).toEqual([['Hello', 'Hi'], 'main']);
  expect(saves[1]!.body).not.toHaveProperty('content');
});

test('a new draft whose answer was lost gets what is saved next, and an older one of the same name doesn\'t', async () => {
  const c = compose({});
  service.answer = () => ({ status: 504 });
  c.subject = 'Hello';
  await c.saveDraft();
  const draft = {
    name: 'May', subject: 'Hello', campaign: { campaignId: 'L1', name: 'Shop' }, type: 'draft', status: 'enabled', sendSettings: {},
    sendMetrics: { status: 'draft', sent: 0, total: 0 },
  };
  const old = { ...draft, newsletterId: 'D1', createdOn: '2026-05-01T10:00:00+0000' };
  // Both drafts match by name and subject; only D2 was created after the save was asked for, so
  // the next save goes to it.
  const made = { ...draft, newsletterId: 'D2', createdOn: apiFormatUtc(new Date()) };
  const pages = { currentpage: '1', totalcount: '2', totalpages: '1' };
  service.answer = ({ call }) => (call === 'GET /v3/newsletters' ? { body: [old, made], headers: pages } : {});
  c.subject = 'Hello again';
  await c.saveDraft();
  const saves = service.sent.filter(({ call }) => call.startsWith('POST'));
  expect(saves).toMatchObject([{ call: create }, { call: 'POST /v3/newsletters/D2/draft', body: { subject: 'Hello again' } }]);
  // A colleague copies it and deletes the first one: the copy stays as it is.
  newsletterChanges.deleted('D2');
  // The list still holds D2, so the wizard must also forget what it had asked for, or it would
  // find D2 there and write to it.
  await c.saveDraft();
  expect(service.sent.at(-1)).toMatchObject({ call: create, body: { subject: 'Hello again' } });
});

test.each<[deleted: string, asked: string, isDropped: boolean, run: (c: CreateNewsletterController) => Promise<void>]>([
  ['newsletter', 'saved', true, (c) => c.saveDraft()], ['newsletter', 'sent', true, (c) => c.send()], ['list', 'sent', false, (c) => c.send()],
])('the %s of a design was deleted elsewhere before it is %s: dropped is %s', async (deleted, _, isDropped, run) => {
  const c = compose({}, { ...message, type: 'draft', editor: 'editor_v3' });
  // Every save is refused. The lookups decide: when the newsletter is missing its design is
  // dropped, and when it is still found the design stays.
  service.answer = ({ call }) => ({ status: call.startsWith('POST') || deleted === 'newsletter' ? 404 : 200 });
  c.subject = 'Hello';
  await run(c);
  expect([c.design.chosen === undefined, overlays.snackBars.at(-1)?.text.startsWith('This design was deleted')]).toEqual([isDropped, isDropped]);
});

test('a newsletter that is sent while its draft is being saved on the way out can still be cancelled', async () => {
  // Holds back the answers to the requests that aren't reads, in the order they were made: first
  // the draft, then the newsletter.
  const answers: ((reply: Reply) => void)[] = [];
  const c = compose({});
  service.answer = ({ call }) => call.startsWith('GET') ? {} : new Promise((resolve) => answers.push(resolve));
  c.subject = 'Hello';
  const leaving = c.leave();
  overlays.close(overlays.top!.id, true);
  await expect.poll(() => answers.length).toBe(1);
  const sending = c.send();
  await expect.poll(() => answers.length).toBe(2);
  // The saved draft would now close the wizard, but a send is under way, so it stays open for the
  // confirmation.
  answers[0]!({ status: 201, body: { newsletterId: 'D1' } });
  await leaving;
  expect(top()).toBe('createNewsletter');
  answers[1]!({ status: 201, body: { newsletterId: 'M1' } });
  await sending;
  expect(top()).toBe('createNewsletterTimer');
});

test('who can only save a draft leaves once all of it is saved', async () => {
  const answers: ((reply: Reply) => void)[] = [];
  const c = compose({});
  service.answer = () => new Promise((resolve) => answers.push(resolve));
  c.subject = 'Hello';
  const leaving = c.saveAndLeave();
  await expect.poll(() => answers.length).toBe(1);
  c.subject = 'Hello again';
  // This answer covers only 'Hello'. The subject changed while it was awaited, so a second save
  // has to follow before the wizard closes.
  answers[0]!({ status: 201, body: { newsletterId: 'D1' } });
  await expect.poll(() => answers.length).toBe(2);
  expect(top()).toBe('createNewsletter');
  answers[1]!({ body: { newsletterId: 'D1' } });
  await leaving;
  expect([service.sent.at(-1), top()]).toMatchObject([{ call: 'POST /v3/newsletters/D1/draft', body: { subject: 'Hello again' } }, 'main']);
});

test('the confirmation waits for the wizard to be on top, and then counts down only in time', async () => {
  // Only the date is faked; timers run on, so nothing that waits for them gets stuck.
  vi.useFakeTimers({ toFake: ['Date'] });
  let answer = (_reply: Reply) => {};
  const c = compose(new Promise((resolve) => (answer = resolve)));
  const sending = c.send();
  await c.leave();
  expect(top()).toBe('createNewsletter');
  // With another page above the wizard the confirmation is held back, though whoever opened the
  // wizard hears of the sending at once.
  void Navigation.contactAdd.push({ source: 'manually' });
  answer({ status: 201, body: { newsletterId: 'M1' } });
  await sending;
  expect([top(), onSent.mock.calls.length]).toEqual(['contactAdd', 1]);
  // After 90 seconds less than the 60-second countdown is left before sendOn, so the page is told
  // to treat it as scheduled, although it was sent for now.
  vi.setSystemTime(Date.now() + 90_000);
  goBack();
  expect(top()).toBe('createNewsletterTimer');
  expect(scopeOf(service.routes.at(-1)!.key).args).toEqual({ newsletterId: 'M1', sendAsSchedule: true });
});
