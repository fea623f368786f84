/*
 * Tests the contact list controllers against a fake service: order, name rules, counters,
 * reloading and the saving of settings. Tests set `service.answer` to decide what the service
 * replies, then look at the controllers' state and at the requests kept in `service.sent`. The
 * later tests open the settings pages on one stored list, change that list behind their back and
 * check what is sent. One `CampaignsController` is shared by the whole file, so its lists last
 * from one test to the next.
 */
import { runInAction } from 'mobx';
import { afterEach, expect, test } from 'vitest';
import type { CampaignWithSummary } from '../../api/models/Campaign';
import type { CampaignDetails } from '../../api/models/CampaignDetails';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { overlays } from '../../global/overlays';
import { beginSession } from '../../global/session/inSession';
import { type Reply, startServices } from '../../global/testServices';
import { find, observed, register, Scope } from '../../navigation/scope';
import { CampaignGeneralInfoEditController } from './CampaignGeneralInfoEditController';
import { CampaignPostalAddressEditController } from './CampaignPostalAddressEditController';
import { CampaignSettingsController } from './CampaignSettingsController';
import { CampaignStatisticsController } from './CampaignStatisticsController';
import { sorted } from './CampaignsListController';
import { makeDefault, saveSettings } from './saveSettings';

const service = startServices();
// Snack bars are global and would otherwise show up in the next test.
afterEach(overlays.dismissSnackBar);
const controller = register(CampaignsController, observed(new CampaignsController()));
/**
 * Only `L1` is the default list. Months count from 0, so `day` falls in January.
 */
const list = (campaignId: string, name: string, day: number, totalSubscribers: number) => ({
  campaignId, name, isDefault: campaignId === 'L1', createdOn: new Date(2024, 0, day), languageCode: 'EN', campaignSummary: { totalSubscribers },
}) as CampaignWithSummary;
/**
 * Sizes 10, 9 and 100 tell numbers from text: as text, descending, 9 would come first.
 */
const lists = [list('L1', 'apples', 2, 10), list('L2', 'Beans', 3, 9), list('L3', 'Äpfel', 1, 100)];

test('lists are ordered as they are written, by size and by age', () => {
  const order = (sort: Parameters<typeof sorted>[1]) => sorted(lists, sort).map(({ name }) => name).join();
  // By character code B is 66, a is 97 and Ä is 196.
  expect(order('nameAsc')).toBe('Beans,apples,Äpfel');
  expect(order('numberOfContactsDesc')).toBe('Äpfel,apples,Beans');
  expect(order('createdOnAsc')).toBe('Äpfel,apples,Beans');
});

// ` ab ` is four characters long but counts as two without its spaces. `beans` passes beside
// `Beans` because case matters, and `apples` passes because it is the edited list's own name.
test.each([
  [' ab ', 'List name has to have at least 3 characters'], ['a-b_c 1', undefined], ['Gärten', 'Your list name cannot contain'],
  ['Beans', 'A list with this name already exists'], ['beans', undefined], ['apples', undefined], ['', 'List name has to have at least 3 characters'],
])('the name "%s" of a list: %s', (name, problem) => {
  runInAction(() => (controller.campaigns = lists));
  const details = { ...lists[0], profile: { title: '', description: '' } } as CampaignDetails;
  const c = new Scope().put(CampaignGeneralInfoEditController, () => new CampaignGeneralInfoEditController(details, 'route'));
  // The empty title is no error, and an untouched form counts as valid but unchanged.
  expect([c.isValid, c.isChanged, c.field('title').error]).toEqual([true, false, undefined]);
  c.field('name').text.set(name);
  // `problem` is just the start of the message. When it is undefined, `slice` keeps the whole
  // message, so an unexpected error still fails the test.
  expect(c.field('name').error?.slice(0, problem?.length)).toBe(problem);
  expect([c.isValid, c.isChanged]).toEqual([!problem, name !== 'apples']);
});

/**
 * Gives the flag and the paging headers as text, so reading them as boolean and numbers is tested
 * too.
 */
const paged = (name: string): Reply => ({
  body: [{ ...list('L1', name, 1, 0), isDefault: 'true' }], headers: { currentpage: '1', totalcount: '1', totalpages: '1' },
});
const counters = { totalSubscribers: 7, totalNewsletters: 0, totalLandingPages: 0, totalWebforms: 0, totalTriggers: 0 };

// Without counters the body is an array instead of an object keyed by list ID, and the size is 0.
// After a 403 the size is unknown, hence undefined, not 0.
test.each<[string, Reply, size?: number]>([
  ['with counters', { body: { L1: counters } }, 7], ['an empty account', { body: [] }, 0], ['who may not see them', { status: 403 }],
])('how many contacts a list and all lists have: %s', async (_, summary, size) => {
  service.answer = ({ call }) => (call === 'GET /v3/campaigns' ? paged('apples') : summary);
  await controller.reload();
  const [opened] = controller.campaigns as [CampaignWithSummary];
  const page = observed(new CampaignStatisticsController(opened));
  expect([controller.totalSubscribers, page.totalSubscribers]).toEqual([size, size]);
});

// `answers` collects the resolvers of the open requests, so the test decides when each reply
// arrives. The first one is older than the change and has to be dropped and asked for again.
test('an answer from before a change doesn\'t take it back', async () => {
  const answers: ((reply: Reply) => void)[] = [];
  service.answer = ({ call }) => (call === 'GET /v3/campaigns' ? new Promise((resolve) => answers.push(resolve)) : { body: {} });
  runInAction(() => (controller.campaigns = lists));
  const reloading = controller.reload();
  // Making `L2` the default also has to take the mark from `L1`.
  controller.updateCampaign({ ...lists[1]!, name: 'Peas', isDefault: true });
  expect(controller.campaigns.map(({ name, isDefault }) => [name, isDefault])).toEqual([['apples', false], ['Peas', true], ['Äpfel', false]]);
  answers[0]?.(paged('old'));
  // A second request shows that the outdated reply was not accepted.
  await expect.poll(() => answers.length).toBe(2);
  expect(controller.campaigns[1]?.name).toBe('Peas');
  answers[1]?.(paged('new'));
  await reloading;
  expect(controller.campaigns[0]?.name).toBe('new');
});

// The first change never gets an answer and holds up the queue. If the new session didn't free it,
// the last `await` would never end; `false` shows that the second change had its turn and failed.
test('a change of settings goes out, whatever the session before still waits for', async () => {
  service.answer = () => new Promise(() => {});
  void makeDefault('L1');
  beginSession();
  service.answer = () => ({ status: 500 });
  expect(await saveSettings('L1', (_, api) => api.setDefault('L1'))).toBe(false);
});

const postal = { companyName: 'Fern', street: 'Canal Street', city: 'Bath', zipCode: 'BA1', state: null, country: 'UK', design: null, addPostalToMessages: 'true' };
const profile = { industryTagId: null, title: 'Fruit', description: 'Of the garden', logo: 'a.png', logoLinkUrl: 'a.example' };
const optinTypes = { api: 'single', webform: 'single', email: 'single', import: 'single' };
const notifications = (status: string, ...ids: string[]) => ({ subscriptionNotifications: { status, recipients: ids.map((fromFieldId) => ({ fromFieldId })) } });

/** The pages that change a list, as they open. What is done to `stored` then is a colleague's work. */
async function openSettings() {
  const stored = { ...lists[0], isDefault: 'true', profile, postal, optinTypes, ...notifications('enabled', 'F1', 'F2') };
  // The merge is shallow: a posted `postal` replaces the stored one whole, so fields missing from
  // the request would be lost.
  service.answer = ({ call, body }) => ({ body: call.startsWith('POST') ? Object.assign(stored, body) : stored });
  const known = await find(QmApi).campaigns.get('L1');
  // Forgets the opening read, so that later counts cover the save alone.
  service.sent.length = 0;
  return {
    stored, settings: observed(new CampaignSettingsController(known)),
    info: observed(new CampaignGeneralInfoEditController(known, 'route')), address: observed(new CampaignPostalAddressEditController(known, 'route')),
  };
}
const saved = () => service.sent.filter(({ call }) => call.startsWith('POST')).map(({ body }) => body);

type Pages = Awaited<ReturnType<typeof openSettings>>;

function saveTitle({ info }: Pages) {
  info.field('title').text.set('Sweet fruit');
  return info.save();
}

function saveCity({ address }: Pages, city = 'Bristol') {
  address.field('city').text.set(city);
  return address.save();
}

// In the last case the user goes from F1, F2 to F2, F4 while a colleague has added F3. F1 leaves,
// F4 joins and F3 stays, which gives F2, F3, F4; the colleague's `disabled` stays as well.
test.each<[what: string, colleague: object, save: (pages: Pages) => Promise<unknown>, sent: object]>([
  ['name', { name: 'pears' }, saveTitle, { name: 'pears', profile: { ...profile, title: 'Sweet fruit' } }],
  ['street', { postal: { ...postal, street: 'Mill Lane' } }, saveCity, { postal: { ...postal, street: 'Mill Lane', city: 'Bristol' } }],
  ['city', { postal: { ...postal, city: 'Wells' } }, ({ settings }) => settings.setPostalInMessages(false),
    { postal: { ...postal, city: 'Wells', addPostalToMessages: 'false' } }],
  ['confirmation', { optinTypes: { ...optinTypes, api: 'double' } }, ({ settings }) => settings.setOptIn('webform', true),
    { optinTypes: { ...optinTypes, api: 'double', webform: 'double' } }],
  ['recipients', notifications('enabled', 'F3'), ({ settings }) => settings.setNotifications('disabled'), notifications('disabled', 'F3')],
  ['further recipient', notifications('disabled', 'F1', 'F2', 'F3'), ({ settings }) => settings.setRecipients(['F1', 'F2'], ['F2', 'F4']),
    notifications('disabled', 'F2', 'F3', 'F4')],
])('what a colleague has changed meanwhile stays when another setting of the list is saved: %s', async (_, colleague, save, sent) => {
  const pages = await openSettings();
  Object.assign(pages.stored, colleague);
  await save(pages);
  expect(saved()).toEqual([sent]);
  // One read of the current list, then one write.
  expect(service.sent).toHaveLength(2);
});

// The page opened with Bath and the user types Bristol, but the service has Wells by now. Such a
// clash in the same field asks first.
test('the city that a colleague has written is replaced only by who wants to', async () => {
  const pages = await openSettings();
  pages.stored.postal = { ...postal, city: 'Wells' };
  const saveAnd = async (answer: boolean) => {
    // Not awaited yet: the save goes on only after the dialog below is closed.
    const saving = saveCity(pages);
    await expect.poll(() => overlays.top?.content).toMatchObject({ message: expect.stringContaining('<b>Wells</b>') });
    overlays.close(overlays.top!.id, answer);
    await saving;
  };
  await saveAnd(false);
  expect(saved()).toEqual([]);
  await saveAnd(true);
  expect(saved()).toEqual([{ postal: { ...postal, city: 'Bristol' } }]);
});

// Goes through a failed read, a write whose answer is lost, another failed read and at last a save
// that works.
test('nothing is sent while the list can\'t be read; a change without an answer goes out again, also when it is put back', async () => {
  const pages = await openSettings();
  const { answer } = service;
  service.answer = () => ({ status: 404 });
  await saveCity(pages);
  expect([saved(), overlays.snackBars[0]?.text]).toEqual([[], "We couldn't update the address"]);
  // Applies the change to the stored list before it throws, so the service has Bristol although
  // the app sees a failure.
  service.answer = (request) => {
    const reply = answer(request);
    if (request.call.startsWith('POST')) throw new Error('Offline');
    return reply;
  };
  await saveCity(pages);
  service.answer = () => ({ status: 500 });
  await saveCity(pages, 'Bath');
  // Bath is what the page opened with, yet it counts as a change because Bristol may have been
  // saved.
  expect(pages.address.isChanged).toBe(true);
  service.answer = answer;
  await saveCity(pages, 'Bath');
  expect(saved()).toEqual([{ postal: { ...postal, city: 'Bristol' } }, { postal }]);
});
