/*
 * Checks `campaignsApi` against a test client that answers with a fixed value and records each
 * request in `sent`. The tests look both ways: at the addresses and bodies that go out, and at
 * what becomes of the answers, such as text turned into numbers and dates, and counters added up
 * over lists.
 */
import { expect, test } from 'vitest';
import { campaignsApi } from './campaigns';
import { noRemovals } from './models/CampaignStatistics';
import { testClient } from './testClient';
import { timeRange } from './timeRange';

const details = {
  campaignId: 'L1', name: 'Shop', isDefault: 'true', createdOn: '2024-03-01T10:00:00+0000', languageCode: 'EN',
  profile: { industryTagId: null, description: '', logo: '', logoLinkUrl: 'https://example.com', title: 'Shop' },
  postal: { city: 'Gdynia', companyName: null, country: 'Poland', design: '', state: '', street: '', zipCode: '', addPostalToMessages: 'false' },
  optinTypes: { api: 'single', webform: 'double', email: 'single', import: 'single' },
  subscriptionNotifications: { status: 'disabled', recipients: [] },
};

test('settings go out as the service takes them', async () => {
  const { client, sent } = testClient(() => details);
  const api = campaignsApi(client);
  const { profile, postal } = await api.get('L1');
  await api.updateDetails('L1', 'Store', profile);
  await api.updatePostal('L1', { ...postal, addPostalToMessages: true });
  // The first request is the `get`, so it is skipped. An empty text in the profile is left out of
  // the body, while one in the postal address goes out as null.
  expect(sent.slice(1).map(({ to, body }) => [to, body])).toEqual([
    ['campaigns/L1', { name: 'Store', profile: { industryTagId: null, logoLinkUrl: 'https://example.com', title: 'Shop' } }],
    ['campaigns/L1', { postal: {
      city: 'Gdynia', companyName: null, country: 'Poland', design: null, state: null, street: null, zipCode: null, addPostalToMessages: 'true',
    } }],
  ]);
});

test('statistics of several lists are added up', async () => {
  // `compliant` and `complaint` end up under one key: 1 from L1 and 4 from L2 make 5. The null
  // `bounce` adds nothing.
  const { client, sent } = testClient(() => ({ L1: { total: { user: 2, compliant: 1 } }, L2: { total: { user: 3, bounce: null, complaint: 4 } } }));
  const range = timeRange('lastYear', new Date(2024, 5, 15));
  expect(await campaignsApi(client).removals({ campaignIds: ['L1', 'L2'], range })).toEqual({ ...noRemovals, user: 5, complaint: 5 });
  expect(sent[0]?.to).toBe('campaigns/statistics/removals?query[campaignId]=L1,L2&query[groupBy]=total'
    + '&query[createdOn][from]=2023-01-01T00:00:00+0000&query[createdOn][to]=2023-12-31T23:59:59+0000&page=1&perPage=1000');

  // An empty array in place of an object keyed by list must still give zeros.
  const none = campaignsApi(testClient(() => []).client);
  expect(await none.removals({ campaignIds: [] })).toEqual(noRemovals);
  expect((await none.subscriptions({ campaignIds: [] })).summary).toBe(0);
  expect((await none.summary('L1')).totalSubscribers).toBe(0);
});

test('the sizes of all lists have a date in every form that a series uses', async () => {
  const size = { totalSubscribers: '250', addedSubscribers: 3, removedSubscribers: 1 };
  // 'total' is no date and reads as undefined. The forms without an offset are local time, a bare
  // month being its first day.
  const dates = ['total', '2024-05', '2024-05-02', '2024-05-01 13:00:00', '2024-05-01T13:00:00+0000'];
  const { client, sent } = testClient(() => dates.map((createdOn) => ({ ...size, createdOn })));
  const sizes = await campaignsApi(client).sizes({ campaignIds: [], grouping: 'day' });
  expect(sizes.map(({ createdOn }) => createdOn)).toEqual([
    undefined, new Date(2024, 4, 1), new Date(2024, 4, 2), new Date(2024, 4, 1, 13), new Date(Date.UTC(2024, 4, 1, 13)),
  ]);
  expect(sizes[0]?.totalSubscribers).toBe(250);
  // With no list chosen, `campaignId` is missing from the address altogether, which asks for all
  // lists.
  expect(sent[0]?.to).toBe('campaigns/statistics/list-size?query[groupBy]=day&page=1&perPage=1000');
});
