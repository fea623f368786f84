/*
 * Checks the rules of the message composer: which fields it sends, when it counts as changed, how
 * saves queue up, and how existing or written content replaces the design. Each test builds its
 * controller with `start`, against a service whose replies the tests set themselves. Pickers are
 * answered through `Navigation...back` and questions through `overlays`, so no page is drawn. The
 * service, the rights and the overlays are shared by the tests, and `start` sets the routes and
 * replies again each time.
 */
import { afterEach, expect, test } from 'vitest';
import { ACLController } from '../../global/account/ACLController';
import { CampaignsController } from '../../global/account/CampaignsController';
import { newsletterChanges } from '../../global/changes';
import { overlays } from '../../global/overlays';
import { type Reply, startServices } from '../../global/testServices';
import { Navigation } from '../../navigation/Navigation';
import { observed, register, Scope } from '../../navigation/scope';
import { CreateMessageController, type OpenedMessage } from './CreateMessageController';
import type { Design } from './MessageDesign';

const service = startServices();
/**
 * Held in a constant so that a test can set `permissions` on the registered controller directly.
 */
const rights = register(ACLController, observed(new ACLController()));
// One test reads the first snack bar, so a message left over from an earlier test would be taken
// for its own.
afterEach(overlays.dismissSnackBar);

/**
 * Gives the tests a way to the inherited `fields` and `save`, under the names `sent` and
 * `saveWith`. The loads and saves that a real wizard would bring do nothing here.
 */
class MessageController extends CreateMessageController {
  protected readonly kind = 'draft';
  protected readonly saveQuestion = 'Save?';
  protected readonly changes = newsletterChanges;
  sent = () => this.fields();
  saveWith = (send: () => Promise<void>) => this.save(send, 'Failed');
  protected get = async () => {};
  protected saveChanges = () => this.saveWith(async () => {});
}

/**
 * The flag 'own' stands for one that the app doesn't know; the first test checks that it survives.
 */
const opened: OpenedMessage = {
  name: 'May', subject: 'Hi', campaignId: 'L1', fromField: { fromFieldId: 'F1' }, replyTo: {}, flags: ['openrate', 'clicktrack', 'google_analytics', 'own'],
};
const html: Design = { content: { html: '<p>Hi' }, editor: 'custom' };

const createdOn = '2024-01-01';
const lists = [{ campaignId: 'L1', name: 'Shop', isDefault: 'true', createdOn, languageCode: 'EN' }];
/**
 * F1 is the default address and F2 isn't. The flags are strings in these replies, hence
 * `String(...)`, which gives 'true' for F1 and 'false' for F2.
 */
const addresses = ['F1', 'F2'].map((fromFieldId) => ({
  fromFieldId, email: 'shop@shop.example', name: 'Shop', isActive: 'true', isDefault: String(fromFieldId === 'F1'), createdOn,
  domain: { DKIMWarning: 'ok', hasDMARCWarning: 'false' },
}));
/**
 * Wraps a list as the one and only page of a paged reply, with its length as the total count.
 */
const paged = (body: unknown[]): Reply => ({ body, headers: { currentpage: '1', totalcount: String(body.length), totalpages: '1' } });

/**
 * The order matters: the replies must be set before anything is requested, and the campaigns are
 * loaded before the controller is made. It then waits for the sender addresses, because the tests
 * read and choose senders straight away.
 */
async function start(message?: OpenedMessage, design?: Design) {
  service.routes = [{ key: 'main', name: 'main' }, { key: 'wizard', name: 'createNewsletter' }];
  service.answer = ({ call }) => {
    if (call === 'GET /v3/campaigns') return paged(lists);
    return call === 'GET /v3/from-fields' ? paged(addresses) : { body: {} };
  };
  await register(CampaignsController, observed(new CampaignsController())).reload();
  const c = new Scope().put(MessageController, () => new MessageController('wizard', message, design));
  await expect.poll(() => c.senders.fromFields.state).toBe('done');
  return c;
}

test('a message tells of its tracking, and keeps what the app knows nothing of', async () => {
  // Without an opened message the list L1 and the default address F1 are filled in, F1 also for
  // replies.
  expect((await start()).sent()).toMatchObject({ campaignId: 'L1', fromFieldId: 'F1', replyToId: 'F1', flags: ['openrate'] });
  rights.permissions = ['email_marketing_google_analytics_tracking'];
  const c = await start({ ...opened, flags: [...opened.flags, 'ecommerce_tracking'] });
  // `toEqual` compares the order too: the unknown flag comes first, then those for clicks,
  // analytics and opens. 'ecommerce_tracking' was in the opened message but isn't sent.
  expect(c.sent().flags).toEqual(['own', 'clicktrack', 'google_analytics', 'openrate']);
  c.tracking.clicks = false;
  expect(c.sent().flags).toEqual(['own', 'google_analytics', 'openrate']);
});

// Each row gives an opened message, a design, one change and whether that change counts. A name
// alone doesn't count in a new message, but a subject does. Typing 'June' and then 'May' again
// ends at the opened name, so the comparison is with the starting values and not with a record of
// edits.
test.each<[what: string, opened: OpenedMessage | undefined, design: Design | undefined, change: (c: MessageController) => void, isChanged: boolean]>([
  ['nothing', opened, html, () => {}, false],
  ['only a name', undefined, undefined, (c) => (c.name = 'May'), false],
  ['a subject', undefined, undefined, (c) => (c.subject = 'Hi'), true],
  ['a text that is as it was again', opened, html, (c) => {
    c.name = 'June';
    c.name = 'May';
  }, false],
  ['the name that stands for none taken away', { ...opened, name: 'Untitled message' }, html, (c) => (c.name = ''), false],
  ['tracking', opened, undefined, (c) => (c.tracking.clicks = false), true],
  ['the sender', opened, undefined, (c) => c.senders.chooseFromField(c.senders.fromFields.value![1]!), true],
])('changed: %s', async (_, message, design, change, isChanged) => {
  const c = await start(message, design);
  change(c);
  expect(c.hasContentChanged).toBe(isChanged);
});

test('a save covers what was sent, and the next one waits for it', async () => {
  const c = await start(opened, html);
  const log: string[] = [];
  let end = () => {};
  // Notes the subject at the moment a send starts, then stays pending until the test calls `end`.
  // Each start puts its own resolver into `end`.
  const slow = () => new Promise<void>((resolve) => {
    log.push(c.subject);
    end = resolve;
  });
  c.subject = 'First';
  const first = c.saveWith(slow);
  await expect.poll(() => log).toEqual(['First']);
  c.subject = 'Second';
  const second = c.saveWith(slow);
  end();
  // The first save succeeded, but it covered 'First' while the subject is now 'Second', so there
  // is still a change. `isSaving` stays true because the second save is waiting. The array is
  // evaluated from left to right, so both flags are read after the first save has ended.
  expect([await first, c.hasContentChanged, c.isSaving]).toEqual([true, true, true]);
  // The second send has to start before `end` is called again. Called earlier, `end` would still
  // resolve the first promise, and the second save would never finish.
  await expect.poll(() => log).toEqual(['First', 'Second']);
  end();
  expect([await second, c.hasContentChanged]).toEqual([true, false]);
  c.subject = 'Third';
  // A failed save gives false instead of throwing, and the change stays unsaved.
  expect(await c.saveWith(() => Promise.reject(new Error('refused')))).toBe(false);
  expect(c.hasContentChanged).toBe(true);
});

test('once a draft is saved with the address that shows, its own one is another choice', async () => {
  // F3 isn't among the loaded addresses F1 and F2, so F1 shows in its place. That replacement
  // alone doesn't count as a change.
  const c = await start({ ...opened, fromField: { fromFieldId: 'F3' } }, html);
  expect(c.hasContentChanged).toBe(false);
  c.subject = 'Hello';
  await c.saveWith(async () => {});
  expect([c.sent().fromFieldId, c.hasContentChanged]).toEqual(['F1', false]);
  const own = { ...c.senders.fromFields.value![0]!, fromFieldId: 'F3' };
  // After the save F1 is the saved sender, so going back to F3, the draft's first address, now
  // differs from it.
  c.senders.chooseFromField(own);
  expect(c.hasContentChanged).toBe(true);
});

/**
 * The cast to `never` lets an object with just two fields pass where a full newsletter is
 * expected.
 */
const newsletter = (editor: string) => ({ newsletterId: 'M1', editor }) as never;
const details = (content: object) => ({
  newsletterId: 'M1', name: 'Old', subject: 'Old', editor: 'custom', campaign: { campaignId: 'L1', name: 'Shop' }, createdOn, type: 'broadcast',
  status: 'enabled', sendMetrics: { status: 'finished', sent: 1, total: 1 }, sendSettings: {}, clickTracks: [], content, fromField: {}, flags: [],
});

/**
 * Opens the picker, hands back a newsletter and waits until the two routes of `start` are left.
 * The promise is returned inside an object because an async function would otherwise wait for it,
 * and the caller couldn't look at the state while the message loads.
 */
async function takeExisting(c: MessageController, editor: string, answer?: Promise<Reply>) {
  // Emptied in place, so a test sees just the requests made from here on.
  service.sent.length = 0;
  if (answer) service.answer = () => answer;
  const taking = c.design.choose();
  Navigation.emailMarketing.back(newsletter(editor));
  await expect.poll(() => service.routes).toHaveLength(2);
  return { taking };
}

test.each<[what: string, reply: Reply, text: string]>([
  ['can\'t be loaded', { status: 500 }, 'We couldn\'t load this message'], ['says nothing', { body: details({ html: '', plain: null }) }, 'This message has no content'],
])('the content stays as it was when an existing message %s', async (_, reply, text) => {
  const c = await start(opened, html);
  // A placeholder until the promise below puts its resolver here; the test then decides when the
  // reply arrives.
  let answer = (_reply: Reply) => {};
  const { taking } = await takeExisting(c, 'custom', new Promise((resolve) => (answer = resolve)));
  // While the message loads, the earlier design stays chosen but the composer isn't valid. Both
  // kinds of failure must lead back to a valid composer with that same design.
  expect([c.design.isLoading, c.isValid, c.design.chosen]).toEqual([true, false, html]);
  answer(reply);
  await taking;
  expect([c.design.isLoading, c.isValid, c.design.chosen]).toEqual([false, true, html]);
  expect(overlays.snackBars[0]?.text).toContain(text);
});

test('what is written meanwhile is not taken away by an existing message that comes late', async () => {
  const c = await start(opened, html);
  let answer = (_reply: Reply) => {};
  const { taking } = await takeExisting(c, 'custom', new Promise((resolve) => (answer = resolve)));
  // Writing starts and ends while the existing message is still loading. Its reply arrives last
  // and must not win, so '<p>New' stays.
  const writing = c.design.write();
  Navigation.createNewsletterMessage.back('<p>New');
  await writing;
  answer({ body: details({ html: '<p>Old' }) });
  await taking;
  expect([c.design.chosen, c.isValid]).toEqual([{ content: { html: '<p>New' }, editor: 'custom' }, true]);
});

test('a design of the service\'s own editor is copied there', async () => {
  const c = await start(opened, html);
  await (await takeExisting(c, 'editor_v3')).taking;
  expect(c.design.chosen).toMatchObject({ content: { source: { resourceId: 'M1', resourceType: 'newsletter' } }, editor: 'editor_v3' });
  // No request was sent: the content is a reference to M1, not a copy of its HTML. With no text at
  // hand, `editable` is undefined.
  expect([service.sent, c.design.editable]).toEqual([[], undefined]);
});

test('what was written here gives way to an existing message without a question only once it is saved', async () => {
  const c = await start();
  const take = (id: string) => {
    const taking = c.design.choose();
    Navigation.emailMarketing.back({ newsletterId: id, editor: 'editor_v3' } as never);
    return taking;
  };
  // Waits until the question is on top before closing it, since it doesn't open at once.
  const answer = async (yes: boolean) => {
    await expect.poll(() => overlays.top).toBeDefined();
    overlays.close(overlays.top!.id, yes);
  };
  const write = async (text: string) => {
    const writing = c.design.write();
    Navigation.createNewsletterMessage.back(text);
    await writing;
  };
  const source = () => c.design.chosen?.content.source?.resourceId;
  await write('<p>New');
  // The two must run together: `take` waits for the question, and `answer` is what closes it.
  // Awaited one after the other, the first would never end.
  await Promise.all([take('M1'), answer(false)]);
  expect(c.design.chosen).toEqual({ content: { html: '<p>New' }, editor: 'custom' });
  await Promise.all([take('M1'), answer(true)]);
  expect(source()).toBe('M1');
  // Nobody answers here, so a question would leave this line waiting. M1 was taken and not
  // written, so M2 replaces it directly.
  await take('M2');
  expect(source()).toBe('M2');
  await write('<p>Newer');
  await c.saveWith(async () => {});
  // The newer text was written here too, but it has been saved, so again no question may come up.
  await take('M3');
  expect(source()).toBe('M3');
});

test('a plain text opens in the editor as it reads', async () => {
  const c = await start(opened, { content: { plain: 'Sale <50%\nBye' }, editor: '' });
  // The '<' is escaped so that it reads as text and not as a tag, and the line break becomes
  // '<br>'.
  expect(c.design.editable).toBe('Sale &lt;50%<br>Bye');
});
