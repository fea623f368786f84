/*
 * Runs the dashboard controller against a stubbed service and the settings store: first how the
 * layout outlives a restart, then when the statistics are offered as push messages. Each test
 * registers a fresh controller, which reads the stored layout and loads the offer at once, so the
 * store and the service's answers have to be in place before `start`.
 */
import { beforeEach, expect, test } from 'vitest';
import { find, observed, register, unregister } from '../../navigation/scope';
import { NotificationsService } from '../push/NotificationsService';
import { SettingsService } from '../settings/SettingsService';
import { signedInAs, startServices } from '../testServices';
import { DashboardController } from './DashboardController';

const service = startServices();
const store = find(SettingsService);
const start = () => register(DashboardController, observed(new DashboardController()));
/**
 * The new controller knows only what the store holds, so this shows what was really saved.
 */
const restart = () => {
  unregister(DashboardController);
  return start().items;
};
/**
 * Makes one card of each character, so 'aXb' stands for three cards.
 */
const cards = (ids: string) => [...ids].map((id) => ({ id, type: `type ${id}` }));

beforeEach(() => {
  unregister(DashboardController);
  store.clear();
  signedInAs('anna');
});

test('the first cards keep their ids, and with them their settings, before the layout is ever stored', () => {
  expect(start().items.map(({ type }) => type)).toEqual(['lastNewsletter', 'listTrends', 'newContacts', 'latestBlogPost']);
  expect(restart()).toEqual(find(DashboardController).items);
  // The controller writes the layout only when its items change after the start, so two starts
  // alone store nothing.
  expect(store.dashboardItems).toBeUndefined();
});

test('an emptied dashboard stays empty', () => {
  const dashboard = start();
  // `remove` puts a new array in place, so the loop still runs through all the cards of the old
  // one. What is stored then is an empty array, which `??` doesn't replace with the first cards.
  for (const { id } of dashboard.items) dashboard.remove(id);
  expect(restart()).toEqual([]);
});

// The cards a, b and c hold places 0, 2 and 3. These are filled with c, a and b in turn, while X
// stays at 1 and Y at 4.
test('moving the cards that show leaves the hidden ones in their places', () => {
  store.dashboardItems = cards('aXbcY');
  start().arrange(['c', 'a', 'b']);
  expect(restart()).toEqual(cards('cXabY'));
});

const hours = (ago: number) => new Date(Date.now() - ago * 3_600_000).toISOString();
const newsletter = (sendOn: string | null) => ({
  newsletterId: 'M1', name: 'News', subject: 'News', campaign: { campaignId: 'L1', name: 'List' }, sendOn, createdOn: hours(99), type: 'broadcast',
  sendMetrics: { status: 'finished', sent: 1, total: 1 }, sendSettings: {}, status: 'enabled',
});

/** A service with these newsletters, and a phone that gets the statistics or doesn't. */
function serve(newsletters: object[], on = false) {
  // Only the statistics of messages follow `on`; the other two stay off.
  const permissions = { send_message_stats: on, daily_subscription_stats: false, marketing: false };
  service.answer = ({ call }) => {
    if (call === 'GET /v3/newsletters') return { body: newsletters, headers: { currentpage: '1', totalpages: '1', totalcount: '1' } };
    return call.startsWith('GET /v3/mobile/') ? { body: permissions } : {};
  };
}

// The 23 and 25 hours lie on either side of the limit for a fresh newsletter. A failing service
// leaves the value undefined, which is neither an offer nor a refusal.
test.each([
  ['the newest newsletter is fresh', () => serve([newsletter(hours(23)), newsletter(hours(99))]), true],
  ['there is no newsletter yet', () => serve([]), true],
  ['the newest newsletter is older', () => serve([newsletter(hours(25))]), false],
  ['it has no time of sending', () => serve([newsletter(null)]), false],
  ['they come already', () => serve([], true), false],
  ['the user has declined', () => { serve([]); store.setFlag('hideDashboardNotificationsPrompt', true); }, false],
  ['the service fails', () => { service.answer = () => ({ status: 500 }); }, undefined],
])('whether the statistics are offered as push messages when %s', async (_, prepare, offered) => {
  prepare();
  const { statisticsOffer } = start();
  // Waits for the end of loading rather than for success, since one case fails.
  await expect.poll(() => statisticsOffer.state).not.toBe('loading');
  expect(statisticsOffer.value).toBe(offered);
});

test('the offer goes when the user has switched the statistics on', async () => {
  serve([]);
  const { statisticsOffer } = start();
  await expect.poll(() => statisticsOffer.value).toBe(true);
  store.fcmToken = 'phone';
  // The service has to answer anew before the update: the offer is loaded again when the
  // notifications change, and would otherwise still find the statistics off.
  serve([], true);
  await find(NotificationsService).updateStatus('send_message_stats', true);
  await expect.poll(() => statisticsOffer.value).toBe(false);
});
