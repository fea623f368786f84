/*
 * Tests how the controller of a webinar loads the newsletters that belong to it, when it keeps the
 * old ones, and when it asks for none. A fake service answers the requests according to the
 * variables broken, deleted, late and now, which beforeEach resets and a test changes midway to
 * steer the next answers. Each test starts a controller with opened, then reads it through told,
 * which reduces the newsletters to pairs of name and sent count.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, test } from 'vitest';
import { emptyStatistics } from '../../api/models/MessageStatistics';
import type { Webinar } from '../../api/models/Webinar';
import { ACLController } from '../../global/account/ACLController';
import { newsletterChanges } from '../../global/changes';
import { type Reply, startServices } from '../../global/testServices';
import { observed, register } from '../../navigation/scope';
import { WebinarDetailsController } from './WebinarDetailsController';

const service = startServices();
const rights = register(ACLController, observed(new ACLController()));

const day = '2026-03-07T10:30:00+0000';
const webinar = (...newsletters: string[]) => ({
  webinarId: 'B1', name: 'Balcony', webinarUrl: '', status: 'upcoming', type: 'live', startsOn: day, createdOn: day, campaigns: [],
  statistics: { registrants: 0, visitors: 0, attendees: 0 }, newsletters: newsletters.map((newsletterId) => ({ newsletterId })),
});
const newsletter = (newsletterId: string) => ({
  newsletterId, name: newsletterId, subject: '', campaign: { campaignId: 'L1', name: '' }, createdOn: day, type: 'broadcast', status: 'enabled',
  sendMetrics: { status: 'finished', sent: 1, total: 1 }, sendSettings: {}, clickTracks: [], content: {}, fromField: {}, flags: [],
});
/**
 * M3 has no entry, so its statistics come as an empty list. The controller then falls back to
 * emptyStatistics(), which is why the tests expect 0 for it.
 */
const sent: Record<string, number> = { M1: 10, M2: 20 };
const records = (id = ''): Reply => ({
  body: sent[id] === undefined ? [] : [{ ...emptyStatistics(), timeInterval: day, sent: sent[id] }], headers: { currentpage: '1', totalcount: '1', totalpages: '1' },
});

let broken: string[];
let deleted: string[];
let late: Promise<void> | undefined;
let now: Webinar;

beforeEach(() => {
  [broken, deleted, late, now] = [[], [], undefined, webinar('M2', 'M3', 'M1') as unknown as Webinar];
  runInAction(() => (rights.permissions = ['newsletter_select']));
  service.sent.length = 0;
  service.answer = async ({ call, query }) => {
    const asked = call.split('/').at(-1)!;
    // A request for statistics names its newsletter in the query, any other one at the end of its
    // path. So both requests for M2 get the id M2, and fail, vanish or wait together.
    const id = query['query[newsletterId]'] ?? asked;
    if (broken.includes(id)) return { status: 500 };
    if (deleted.includes(id)) return { status: 404 };
    if (id === 'M2') await late;
    if (asked === 'statistics') return records(id);
    return { body: asked === 'B1' ? now : newsletter(id) };
  };
});

const opened = () => {
  const c = observed(new WebinarDetailsController(now));
  // This starts the load without waiting for it, so the tests poll for the result.
  c.onInit();
  return c;
};
const told = (c: WebinarDetailsController) => c.newsletters.value?.map((one) => [one.newsletter.name, one.statistics.sent]);

test('its newsletters come together with their figures, in its own order', async () => {
  let arrive = () => {};
  late = new Promise((resolve) => (arrive = resolve));
  const c = opened();
  // Three newsletters with two requests each make six. M2 is still held back here, and the other
  // two must not show before it.
  await expect.poll(() => service.sent.length).toBe(6);
  expect(told(c)).toBeUndefined();
  arrive();
  await expect.poll(() => told(c)).toEqual([['M2', 20], ['M3', 0], ['M1', 10]]);
});

test('what was there stays when it can\'t be loaded anew', async () => {
  const c = opened();
  await expect.poll(() => told(c)).toHaveLength(3);
  now = webinar('M1', 'M2') as unknown as Webinar;
  // The webinar itself loads and now names two newsletters, but the 500 for M1 fails their load as
  // a whole, so the three old ones stay.
  broken = ['M1'];
  await c.refresh();
  expect(told(c)).toHaveLength(3);
  broken = [];
  await c.refresh();
  expect(told(c)).toEqual([['M1', 10], ['M2', 20]]);
  broken = ['B1'];
  await c.refresh();
  expect([told(c)?.length, c.item.name]).toEqual([2, 'Balcony']);
});

test('a newsletter that its own page has deleted is left out, and hides none of the others', async () => {
  const c = opened();
  await expect.poll(() => told(c)).toHaveLength(3);
  deleted = ['M3'];
  // The webinar still names M3, so the renewed load asks for it again, and the 404 drops it alone.
  newsletterChanges.deleted('M3');
  await expect.poll(() => told(c)).toEqual([['M2', 20], ['M1', 10]]);
});

test('who may not see newsletters causes no request for them', async () => {
  // Without the right the list of ids is empty, both at the start and on a refresh. Only the
  // request for the webinar remains.
  runInAction(() => (rights.permissions = ['webinar_modify']));
  await opened().refresh();
  expect(service.sent.map(({ call }) => call)).toEqual(['GET /v3/webinars/B1']);
});
