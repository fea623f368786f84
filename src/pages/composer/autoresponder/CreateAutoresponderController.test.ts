/*
 * Drives the controller of the autoresponder wizard as its pages would, and compares the requests
 * that reach the test service. Together the tests pin down what a save contains: the changed parts
 * for an existing autoresponder, everything for a new or deleted one, and once more whatever an
 * unanswered save had taken along. `start` builds the wizard, while `write` and `setDay` answer
 * the pages it opens. The record in `service.sent` is shared, so tests clear it where earlier
 * requests would get in the way.
 */
import { expect, test } from 'vitest';
import type { AutoresponderDetails } from '../../../api/models/Autoresponder';
import type { CampaignWithSummary } from '../../../api/models/Campaign';
import type { FromField } from '../../../api/models/FromField';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { autoresponderChanges } from '../../../global/changes';
import { overlays } from '../../../global/overlays';
import { SettingsService } from '../../../global/settings/SettingsService';
import { startServices } from '../../../global/testServices';
import { strings } from '../../../l10n';
import type { MessageListArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { observed, register, Scope } from '../../../navigation/scope';
import { goBack, scopeOf } from '../../../navigation/stack';
import { CreateAutoresponderController } from './CreateAutoresponderController';

const service = startServices();
/**
 * The default list: a new autoresponder below goes to L1 without anybody having chosen it.
 */
const shop = { campaignId: 'L1', name: 'Shop', isDefault: true } as CampaignWithSummary;
const guests = { campaignId: 'L2', name: 'Guests', isDefault: false } as CampaignWithSummary;
register(CampaignsController, observed(new CampaignsController())).campaigns = [shop, guests];
/**
 * Its domain has neither of the warnings that `Senders` looks at, so nothing blocks sending from
 * it.
 */
const sender = { fromFieldId: 'F1', isDefault: true, domain: { DKIMWarning: 'ok', hasDMARCWarning: false } } as FromField;

/**
 * Unlike a new autoresponder in its list, its type of trigger and its two selected lists, so that
 * a save which falls back to initial values shows up.
 */
const birthday: AutoresponderDetails = {
  autoresponderId: 'A1', campaignId: 'L2', name: 'Birthday', subject: 'Hooray', status: 'enabled', createdOn: new Date(2024, 0, 1), editor: 'editor_v3',
  triggerSettings: { type: 'birthday', dayOfCycle: 60, selectedCampaigns: ['L2', 'L3'] },
  sendSettings: { type: 'immediately', delayInHours: 0, sendAtHour: 0, recurrence: true, quenzo: false, excludedDaysOfWeek: [] },
  statistics: { delivered: 0, openRate: 0, clickRate: 0 }, clickTracks: [], content: { html: '<p>Cake' }, fromField: { fromFieldId: 'F1' },
  replyTo: { fromFieldId: 'F1' }, flags: ['openrate'],
};

/**
 * Opens the wizard for an existing autoresponder, or for a new one without an argument. A GET gets
 * an empty page of a list; a POST gets `birthday` with the sent fields laid over it, under the id
 * A1, so a new one has an id after its first save.
 */
function start(message?: AutoresponderDetails) {
  service.routes = [{ key: 'main', name: 'main' }, { key: 'wizard', name: 'createAutoresponder' }];
  overlays.followRoutes();
  service.answer = ({ call, body }) => {
    if (call.startsWith('GET')) return { body: [], headers: { currentpage: '1', totalcount: '0', totalpages: '1' } };
    return { body: { ...birthday, ...body, autoresponderId: 'A1', content: { html: '<p>' } } };
  };
  const c = new Scope().put(CreateAutoresponderController, () => new CreateAutoresponderController({ message }, 'wizard'));
  // Set by hand, because the service answers a GET with an empty list and there would be no sender
  // to choose.
  c.senders.fromFields.set([sender]);
  // Requests made while the wizard was set up don't count: the tests look at `sent` from its first
  // entry.
  service.sent.length = 0;
  return c;
}

/**
 * Leaves out what is merely read, so that the tests count what was made or changed.
 */
const saves = () => service.sent.filter(({ call }) => call.startsWith('POST'));

async function write(c: CreateAutoresponderController) {
  // Not awaited yet: `write` waits for the page that it opens, and that page is answered by the
  // `back` on the next line. Awaiting it here would never end.
  const writing = c.design.write();
  Navigation.createNewsletterMessage.back('<p>New');
  await writing;
}

/**
 * Plays the settings page, with the same order of opening, answering and waiting as in `write`.
 * The selected lists are carried over as the real page does it, or a change of the day would empty
 * them.
 */
async function setDay(c: CreateAutoresponderController, dayOfCycle: number) {
  const setting = c.openEditSendSettings();
  const trigger = { type: 'onday' as const, dayOfCycle, selectedCampaigns: c.triggerSettings?.selectedCampaigns ?? [] };
  Navigation.createAutoresponderEditSettings.back({ sendSettings: birthday.sendSettings, triggerSettings: trigger });
  await setting;
}

const { type, dayOfCycle } = birthday.triggerSettings;

// The list and the trigger go out together when either changes, since the trigger names lists as
// well. Choosing L1 replaces both L2 and L3 in `selectedCampaigns` but leaves the birthday and its
// 60 days alone.
test.each<[what: string, change: (c: CreateAutoresponderController) => unknown, changes: object]>([
  ['the subject', (c) => (c.subject = 'Hip'), { subject: 'Hip' }],
  ['the day', (c) => setDay(c, 3), { campaignId: 'L2', triggerSettings: { type: 'onday', dayOfCycle: 3, selectedCampaigns: ['L2', 'L3'] } }],
  ['the list', (c) => c.chooseCampaign(shop), { campaignId: 'L1', triggerSettings: { type, dayOfCycle, selectedCampaigns: ['L1'] } }],
  ['the content', write, { content: { html: '<p>New', plain: null, source: null } }],
])('what the user doesn\'t change stays as the service has it: %s', async (_, change, changes) => {
  const c = start(birthday);
  await change(c);
  await c.saveAndPublish();
  expect(service.sent).toMatchObject([{ call: 'POST /v3/autoresponders/A1' }]);
  // `toEqual` rather than a partial match: a field that goes out without having been changed fails
  // the test.
  expect(service.sent[0]!.body).toEqual(changes);
  expect(service.routes).toHaveLength(1);
});

test('an autoresponder stays on a list that the user may not see, until another is chosen', async () => {
  // L9 isn't among the registered lists, so there is no name to show for it. The save must not
  // move the autoresponder to another list because of that.
  const c = start({ ...birthday, campaignId: 'L9' });
  expect(c.selectedCampaign).toEqual({ campaignId: 'L9', name: '-' });
  c.subject = 'Hip';
  await c.saveAndExit();
  expect(service.sent[0]!.body).toEqual({ subject: 'Hip' });
});

test('a new autoresponder needs all of its parts, and is made once however often it is saved', async () => {
  const c = start();
  Object.assign(c, { name: 'Hello', subject: 'Hi' });
  await write(c);
  expect(c.isValid).toBe(false);
  // Day 0 is a valid day; a check for a truthy number would refuse it.
  await setDay(c, 0);
  expect(c.isValid).toBe(true);
  // Left running on purpose: the second save has to start before the first has ended.
  const first = c.saveAndExit();
  // The first request has to be out before the subject changes, or the correction would go along
  // with it and no second request would be needed.
  await expect.poll(saves).toHaveLength(1);
  c.subject = 'Hi there';
  await Promise.all([first, c.saveAndExit()]);
  expect(saves()).toMatchObject([
    { call: 'POST /v3/autoresponders/', body: { status: 'disabled', triggerSettings: { type: 'onday', selectedCampaigns: ['L1'] } } },
    { call: 'POST /v3/autoresponders/A1', body: { subject: 'Hi there' } },
  ]);
});

test('a new one whose answer was lost is there once, with what was corrected before the user found it', async () => {
  const c = start();
  Object.assign(c, { name: 'Hello', subject: 'Hi thre' });
  await write(c);
  await setDay(c, 0);
  // Put aside, to be set again once the lost answer has been dealt with.
  const { answer } = service;
  // Just the POST is lost; whatever is read still gets an answer.
  service.answer = ({ call }) => ({ status: call.startsWith('POST') ? 504 : 200 });
  await c.saveAndPublish();
  // Starts again from what the phone has kept, which has to include the settings for sending and
  // the trigger, not just the texts.
  const again = new CreateAutoresponderController({ unanswered: new SettingsService().unanswered[0] }, 'wizard');
  expect([again.sendSettings, again.triggerSettings]).toEqual([c.sendSettings, c.triggerSettings]);
  c.subject = 'Hi there';
  // Opens a list of messages on top of the wizard and isn't waited for, since the test itself has
  // to act in that list.
  void c.lookForIt();
  const { onSeen } = scopeOf(service.routes.at(-1)!.key).args as MessageListArgs<AutoresponderDetails>;
  // The subject as it was sent, before the correction, and a date of now: `findMade` compares name
  // and subject with what was asked for and refuses a message older than `since`, as the date of
  // `birthday` would be.
  onSeen?.([{ ...birthday, name: 'Hello', subject: 'Hi thre', createdOn: new Date() }]);
  goBack();
  service.answer = answer;
  await c.saveAndPublish();
  // The find has given the wizard the id A1, so the corrected subject goes there and no second
  // autoresponder is made.
  expect(saves()).toMatchObject([{ call: 'POST /v3/autoresponders/' }, { call: 'POST /v3/autoresponders/A1', body: { subject: 'Hi there' } }]);
});

type Change = (c: CreateAutoresponderController) => unknown;

const { campaignId, triggerSettings } = birthday;
const list = { campaignId, triggerSettings };
const setSubject = (subject: string): Change => (c) => Object.assign(c, { subject });
const putDayBack: Change = (c) => Object.assign(c, { triggerSettings });

// After a lost answer nobody knows which values the service has. 'Hooray' is changed to 'Hip', the
// answer is lost, and the user types 'Hooray' again: compared with what was opened nothing has
// changed, yet the subject must go out, or 'Hip' could remain. `again` is the body expected from
// then on.
test.each<[what: string, unanswered: Change[], putBack: Change, again: object]>([
  ['the subject', [setSubject('Hip')], setSubject('Hooray'), { subject: 'Hooray' }],
  ['the day', [(c) => setDay(c, 3)], putDayBack, list],
  ['the list', [(c) => c.chooseCampaign(shop)], (c) => c.chooseCampaign(guests), list],
  ['the day, and then the subject', [(c) => setDay(c, 3), setSubject('Hip')], (c) => [putDayBack, setSubject('Hooray')].map((run) => run(c)), { subject: 'Hooray', ...list }],
  ['the content', [write], () => {}, { content: { html: '<p>New', plain: null, source: null } }],
])('what a save without an answer has taken along goes out again, also when it was put back: %s', async (_, unanswered, putBack, again) => {
  const c = start(birthday);
  service.answer = () => ({ status: 504 });
  // A save follows each change, so the second must not forget what the first one had left open.
  for (const change of unanswered) {
    await change(c);
    await c.saveAndExit();
  }
  // An existing autoresponder doesn't count as in doubt: the wizard stays valid and can be saved
  // again, and the user is told of the failure.
  expect([c.isInDoubt, c.isValid, overlays.snackBars[0]?.text]).toEqual([false, true, strings.saveMessageErrorSnackBarMessage]);
  putBack(c);
  service.sent.length = 0;
  // A refusal settles nothing either: the parts still open have to be in the next request as well.
  service.answer = () => ({ status: 500 });
  await c.saveAndPublish();
  service.answer = ({ body }) => ({ body: { ...birthday, ...body } });
  // Leaving with open changes asks the user first. The question is on top of the overlays, and
  // closing it with `true` makes the wizard save before it goes.
  const leaving = c.leave();
  overlays.close(overlays.top!.id, true);
  await leaving;
  // The first body is that of the refused save, the second that of the save on leaving.
  expect(service.sent.map(({ body }) => body)).toEqual([again, again]);
  expect([c.hasContentChanged, service.routes.length]).toEqual([false, 1]);
});

// The wizard learns of it in two ways: from a change announced within the app, or from the 404
// that its own save gets.
test.each<[where: string, find: (c: CreateAutoresponderController) => unknown]>([
  ['here', () => autoresponderChanges.deleted('A1')],
  ['by somebody else', (c) => {
    c.subject = 'Hip';
    service.answer = () => ({ status: 404 });
    return c.saveAndPublish();
  }],
])('what was deleted %s while its wizard was open is saved anew', async (_, find) => {
  const c = start(birthday);
  await find(c);
  service.answer = ({ body }) => ({ status: 201, body: { ...birthday, ...body } });
  await c.saveAndPublish();
  const all = { name: 'Birthday', subject: c.subject, status: 'enabled', campaignId, triggerSettings, content: { html: '<p>Cake' } };
  // The last request counts, as the second case has sent one before that got the 404. The whole
  // autoresponder has to go out, including what the user never touched.
  expect(saves().at(-1)).toMatchObject({ call: 'POST /v3/autoresponders/', body: all });
});

test('one that is switched off while it is edited can be published again', async () => {
  const c = start(birthday);
  // Arrives while the wizard is open with a message that was enabled. Publishing must be measured
  // against this newer status, or nothing would seem to need sending.
  autoresponderChanges.changed({ ...birthday, status: 'disabled' });
  await c.saveAndPublish();
  expect(saves()).toMatchObject([{ call: 'POST /v3/autoresponders/A1', body: { status: 'enabled' } }]);
});

test('who gives up publishing after a lost answer leaves it switched off', async () => {
  const c = start({ ...birthday, status: 'disabled' });
  service.answer = () => ({ status: 504 });
  // The service may have switched it on although the answer was lost.
  await c.saveAndPublish();
  service.answer = ({ body }) => ({ body: { ...birthday, ...body } });
  service.sent.length = 0;
  // It was opened as disabled and is to stay so, but the status has to be sent all the same to
  // undo what the lost request may have done.
  await c.saveAndExit();
  expect(saves()).toMatchObject([{ call: 'POST /v3/autoresponders/A1', body: { status: 'disabled' } }]);
});
