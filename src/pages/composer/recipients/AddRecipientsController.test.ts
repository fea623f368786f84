/*
 * Tests how a choice of recipients is counted, refreshed and handed back. By default, requests for
 * the size of a segment wait in `asked` until a test answers them by the segment's id, so that
 * answers can come late or out of order. Other requests get what `answerLists` gives, which is a
 * failure unless a test sets it. `open` puts the page above a wizard route and makes its
 * controller in a scope that a test can close.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import type { Campaign, CampaignWithSummary } from '../../../api/models/Campaign';
import type { Contact } from '../../../api/models/Contact';
import type { Segment } from '../../../api/models/Segment';
import { CampaignsController } from '../../../global/account/CampaignsController';
import { overlays } from '../../../global/overlays';
import { type Reply, type Sent, startServices } from '../../../global/testServices';
import type { AddRecipientsArguments } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { observed, register, Scope } from '../../../navigation/scope';
import { goBack } from '../../../navigation/stack';
import { AddRecipientsController } from './AddRecipientsController';

const service = startServices();
/**
 * One account serves the whole file, so its lists and its flag have to be set back before each
 * test.
 */
const account = register(CampaignsController, observed(new CampaignsController()));

const list = (campaignId: string, totalSubscribers: number) =>
  ({ campaignId, name: campaignId, campaignSummary: { totalSubscribers } }) as CampaignWithSummary;
const segment = (segmentId: string): Segment => ({ segmentId, name: segmentId, createdAt: new Date() });
/**
 * The sizes lie in different decimal places, so a total tells which lists are in it: 301 can only
 * be L1 and L3.
 */
const [one, two, three] = [list('L1', 1), list('L2', 20), list('L3', 300)] as const;
const [vip, quiet] = [segment('S1'), segment('S2')] as const;
/**
 * The number that counts is in the `totalcount` header; the body can stay empty.
 */
const counted = (count: number): Reply => ({ body: [], headers: { currentpage: '1', totalcount: String(count), totalpages: '1' } });
/**
 * A short real wait lets the promises that hang on an answer run out before a test looks at the
 * result.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

/** The requests that wait for an answer, by the segment that they count. */
const asked: [segmentId: string, answer: (reply: Reply) => void][] = [];

/** The account's lists as the service tells them: only the first one is left, with so many contacts. */
const lists = (totalSubscribers: string) => ({ call }: Sent): Reply => {
  const summary = { totalSubscribers, totalNewsletters: 0, totalLandingPages: 0, totalWebforms: 0, totalTriggers: 0 };
  // `satisfies` makes the type checker ask for each field of a campaign here, as a string, so a
  // field added to the model can't be forgotten.
  const told = { campaignId: 'L1', name: 'L1', isDefault: 'true', createdOn: '2024-05-01T10:00:00+0200', languageCode: 'EN' } satisfies Record<keyof Campaign, string>;
  return call.endsWith('campaigns') ? { ...counted(1), body: [told] } : { body: { L1: summary } };
};
/** How it answers for them. */
let answerLists: typeof service.answer;
async function answer(segmentId: string, reply: Reply) {
  // The segment must be waiting: for an unknown id the index is -1, and `splice` would take the
  // last request instead. An answered request leaves the array, so its length tells how many are
  // still open.
  const at = asked.findIndex(([id]) => id === segmentId);
  asked.splice(at, 1)[0]?.[1](reply);
  await settle();
}

beforeEach(() => {
  asked.length = 0;
  overlays.snackBars = [];
  runInAction(() => Object.assign(account, { campaigns: [one, two, three], hasSummaries: true }));
  // Opening the page starts a reload of the lists. As it fails by default, the lists set above
  // stay as they are.
  answerLists = () => ({ status: 500 });
  service.answer = (request) => {
    const [, segmentId] = /search-contacts\/(\w+)/.exec(request.call) ?? [];
    return segmentId ? new Promise((resolve) => void asked.push([segmentId, resolve])) : answerLists(request);
  };
});

/** The page is open above another one, and hands back what `result` waits for. */
function open(given: Partial<AddRecipientsArguments> = {}) {
  service.routes = [{ key: 'wizard', name: 'createNewsletter' }];
  const args = { campaigns: [], segments: [], contacts: [], ...given };
  const result = Navigation.addRecipients.push(args);
  const scope = new Scope();
  return { c: scope.put(AddRecipientsController, () => new AddRecipientsController(args)), result, scope };
}

test('the count is that of the latest selection, in whichever order the answers come', async () => {
  const { c } = open({ campaigns: [one] });
  expect([c.count, c.isCounting]).toEqual([1, false]);
  c.segments.tick(vip, true);
  c.segments.tick(quiet, true);
  c.tickLists([two], true);
  await answer('S2', counted(5000));
  // The answer for S2 is in, but S1 is still open, and one unknown size is enough.
  expect(c.isCounting).toBe(true);
  c.segments.tick(quiet, false);
  await answer('S1', counted(40000));
  // 1 + 20 for the lists and 40000 for S1. The 5000 of S2 don't count, as it is no longer ticked.
  expect([c.count, c.isCounting]).toEqual([40021, false]);
  // The size of S2 was kept when it was unticked. Ticking it again adds 5000 at once, and no new
  // request is waiting.
  c.segments.tick(quiet, true);
  expect([c.count, c.isCounting, asked.length]).toEqual([45021, false, 0]);
});

test('a refresh counts anew, and a late answer from before it is dropped', async () => {
  const { c } = open({ campaigns: [one, two], segments: [vip] });
  const [[, answerLate]] = asked as [(typeof asked)[number]];
  // The old request has to leave the array, or the answer for S1 below would find it first and
  // never reach the new one.
  asked.length = 0;
  answerLists = lists('7');
  await c.refresh();
  answerLate(counted(9));
  await settle();
  expect(c.isCounting).toBe(true);
  await answer('S1', counted(100));
  // 7 from the reloaded list and 100 from the new count; the late 9 is in neither. L2 is still
  // ticked, but the account no longer has it.
  expect([c.count, c.selectedCampaigns.map(({ campaignId }) => campaignId)]).toEqual([107, ['L1']]);
});

test('people who have joined an empty list since can be written to', async () => {
  runInAction(() => (account.campaigns = [list('L1', 0)]));
  answerLists = lists('3');
  const { c } = open({ campaigns: [one] });
  // Before the reload has come the list is known to be empty, and there is nobody to pick.
  expect([c.count, c.canSelectManually]).toEqual([0, false]);
  await settle();
  expect([c.count, c.canSelectManually]).toEqual([3, true]);
});

test('a refresh that fails keeps everything as it was', async () => {
  const { c } = open({ campaigns: [one], segments: [vip] });
  await answer('S1', counted(10));
  service.answer = () => ({ status: 500 });
  await c.refresh();
  // 1 + 10 as before: sizes are thrown away only after a reload that worked. The failure is
  // reported, but not shown to the user.
  expect([c.count, c.isCounting, overlays.snackBars.length]).toEqual([11, false, 0]);
});

test('a segment that can\'t be counted leaves the selection, unless the user has left first', async () => {
  const { c } = open({ segments: [vip, quiet] });
  await answer('S1', { status: 500 });
  await answer('S2', counted(3));
  // S1 is unticked with one message, and the 3 of S2 are what remains.
  expect([c.segments.items, c.count, overlays.snackBars.length]).toEqual([[quiet], 3, 1]);

  const left = open({ segments: [vip] });
  left.scope.close();
  await answer('S1', { status: 500 });
  // Still the one message from the first part: closing has forgotten the sizes, so the failed
  // count no longer belongs to anything.
  expect(overlays.snackBars.length).toBe(1);
});

test('without the lists\' counters nothing is counted, and segments can be applied at once', () => {
  runInAction(() => (account.hasSummaries = false));
  const { c } = open();
  expect(c.canApply).toBe(false);
  c.segments.tick(vip, true);
  // A total can't be told here, so the segment's size isn't even asked for.
  expect([c.canApply, c.isCounting, c.count, asked.length]).toEqual([true, false, 0, 0]);
  c.tickLists([one], true);
  c.segments.tick(vip, false);
  // The list is ticked, but without counters the count is 0, which rules out picking people.
  expect([c.canApply, c.canSelectManually]).toEqual([true, false]);
});

test('exactly what is ticked goes back, and nothing that the caller handed over has changed', async () => {
  const campaigns = [two];
  const segments = [vip];
  const { c, result } = open({ campaigns, segments });
  await answer('S1', counted(4));
  c.tickLists([one, two, three], true);
  c.tickLists([two], false);
  c.apply();
  // 1 + 300 for the two lists left and 4 for the segment.
  expect(await result).toEqual({ campaigns: [one, three], segments: [vip], contacts: [], count: 305 });
  expect([campaigns, segments]).toEqual([[two], [vip]]);
  expect(service.phone).toContainEqual(['logEvent', 'message_select_recipients', { type: 'campaigns_and_segments' }]);
});

test('people of the chosen lists go back without segments; leaving them keeps the page open', async () => {
  const { c, result } = open({ campaigns: [one, two] });
  const left = c.selectManually();
  // Going back without a result must not close the page for choosing recipients as well.
  goBack();
  await left;
  expect(service.routes.at(-1)?.name).toBe('addRecipients');
  const ann: Contact = { contactId: 'C1', name: 'Ann', email: 'ann@example.com' };
  const chosen = c.selectManually();
  Navigation.selectRecipientsManually.back([ann]);
  await chosen;
  // The count is that of the people picked, not the 21 contacts of the two lists.
  expect(await result).toEqual({ campaigns: [one, two], segments: [], contacts: [ann], count: 1 });
});
