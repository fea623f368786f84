/*
 * Checks the contact search and the figures built on the same contacts, first in process and then
 * over HTTP. The table of conditions runs `searchContacts` on an `Account` made here and compares
 * the result with a plain predicate applied to that account's contacts. The later tests talk
 * through a signed-in client to a service started once for the file, so what one of them changes
 * there is seen by those after it. A mailing is registered while the module loads, because the
 * conditions about messages refer to it.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { QmApi } from '../src/api/QmApi';
import {
  basicCondition, customFieldDateCondition, messageCondition, resourceCondition, type SearchCondition, subscriptionMethodCondition,
  subscriptionPeriodCondition,
} from '../src/api/search/conditions';
import { defaultSearch, unsubscribedSearch } from '../src/api/search/SearchEnvelope';
import { timeRange } from '../src/api/timeRange';
import { Account } from './account.ts';
import { type Contact, contacts, subscribedAt } from './data/contacts.ts';
import { mailings, responses } from './data/responses.ts';
import { type Envelope, searchContacts } from './data/search.ts';
import { iso, slots, two } from './dates.ts';
import { type RunningService, startService } from './server.ts';
import { signedInApi } from './testApi.ts';
import { people } from './tokens.ts';

const account = new Account(people[0]!);
const all = contacts(account).items;
const sentOn = account.ago(3);
const letter = {
  messageId: 'M', type: 'newsletter', subject: 'Hello', appeal: 0.6,
  // A time means that the contact was sent the letter, `undefined` that it was not. Only those on
  // L1 who were subscribed three days ago get it, so the L2 contacts in the search below never
  // did.
  sentAt: (contact: Contact) => (contact.campaign.campaignId === 'L1' && subscribedAt(contact, iso(sentOn)) ? sentOn.getTime() : undefined),
} as const;
// The list takes functions from an account to its mailings, not mailings themselves. Without this
// entry the id `M` would exist only in this test.
mailings.push(() => [letter]);

const value = (contact: Contact, name: string) => contact.customFieldValues.find((field) => field.name === name)?.values[0];
/**
 * Takes the id from a contact that has a value in the field, so the sample must hold at least one;
 * otherwise this throws while the module loads.
 */
const field = (name: string) => all.flatMap((contact) => contact.customFieldValues).find((one) => one.name === name)!.customFieldId;
const custom = { conditionType: 'custom', operatorType: 'string_operator' } as const;
const midnight = new Date(new Date().setHours(0, 0, 0, 0));
/**
 * Steps back by calendar days rather than by 168 hours, so it stays at midnight when the clocks
 * change in between. The inner copy keeps `midnight` itself unchanged.
 */
const weekAgo = new Date(new Date(midnight).setDate(midnight.getDate() - 7));
/**
 * Keyed by the contact object, not its id, so a lookup works only with the very objects that
 * `responses` went through.
 */
const did = new Map(responses(account, letter).map((answer) => [answer.contact, answer]));

// Each row pairs a condition with the contacts it must find. Missing values are where the rows
// differ: no city passes `not_contains`, no score fails `numeric_gt`, and someone who was never
// sent the letter counts as `notClicked`. `BRIST` shows that case is ignored. The last seven days
// end at today's midnight, so whoever joined today is left out.
test.each<[SearchCondition, (contact: Contact) => boolean]>([
  [basicCondition({ conditionType: 'tag', operator: 'exists', value: 'T1' }), ({ tags }) => tags.some(({ name }) => name === 'vip')],
  [basicCondition({ conditionType: 'tag', operator: 'not_exists', value: 'T1' }), ({ tags }) => !tags.some(({ name }) => name === 'vip')],
  [basicCondition({ conditionType: 'score', operator: 'numeric_gt', value: 50 }), ({ scoring }) => scoring !== null && scoring > 50],
  [basicCondition({ conditionType: 'score', operator: 'not_exists' }), ({ scoring }) => scoring === null],
  [basicCondition({ ...custom, scope: field('city'), operator: 'not_contains', value: 'BRIST' }), (contact) => value(contact, 'city') !== 'Bristol'],
  [basicCondition({ ...custom, scope: field('phone'), operator: 'not_assigned' }), (contact) => value(contact, 'phone') === undefined],
  [customFieldDateCondition(field('birthdate'), { operator: 'custom', from: new Date(1980, 0, 1), to: new Date(1989, 11, 31) }),
    (contact) => value(contact, 'birthdate')?.startsWith('198') ?? false],
  [subscriptionPeriodCondition('last7Days'), ({ createdOn }) => new Date(createdOn) >= weekAgo && new Date(createdOn) < midnight],
  [subscriptionMethodCondition('import'), ({ origin }) => origin === 'import'],
  [resourceCondition('popup', 'P1'), ({ source }) => source?.kind === 'popups' && source.id === 'P1'],
  [messageCondition('opened', 'newsletter', 'M'), (contact) => did.get(contact)?.openedAt !== undefined],
  [messageCondition('notClicked', 'newsletter', 'M'), (contact) => did.get(contact)?.clickedAt === undefined],
])('the search finds exactly the contacts that fit %j', (condition, fits) => {
  const search = defaultSearch({ campaignIds: ['L1', 'L2'], searchText: 'a', conditions: [condition] });
  // Joining name and email without a space is harmless for a search text of one letter, which
  // cannot span the seam.
  const expected = all.filter((contact) =>
    contact.state === 'subscribed' && ['L1', 'L2'].includes(contact.campaign.campaignId) && /a/i.test(contact.name + contact.email) && fits(contact));
  // Without this, a condition that fits nobody would pass with a search that finds nothing.
  expect(expected.length).toBeGreaterThan(0);
  // The round trip through JSON gives the search the form it has on the wire, with dates as texts
  // and undefined properties gone. Comparing arrays also checks the order, newest first.
  expect(searchContacts(account, JSON.parse(JSON.stringify(search)) as Envelope)).toEqual(expected);
});

test('whoever is added gets an id that no sample has', () => {
  // Sample ids count up from `C1` in base 36, so drawing as many new ids as there are contacts
  // would expose a counter that starts in the same place.
  const added = new Set(all.map(() => account.newId('C')));
  expect(all.filter(({ contactId }) => added.has(contactId))).toEqual([]);
});

let service: RunningService;
let api: QmApi;
beforeAll(async () => {
  service = await startService({ controls: true });
  api = await signedInApi(service.url);
});
afterAll(() => service.close());

test('pages follow one another in the order that was asked for', async () => {
  const search = defaultSearch({ campaignIds: ['L3'], searchText: '' });
  // Two full pages of 50 and one far past the end: the 100 emails expected below leave none for
  // page 99, which still reports its own number and the full total.
  const pages = await Promise.all([1, 2, 99].map((page) => api.contacts.search(search, { page, sort: 'emailDesc' })));
  const emails = pages.flatMap(({ data }) => data.map(({ email }) => email));
  expect(emails).toHaveLength(100);
  expect(emails).toEqual(emails.toSorted().toReversed());
  const { totalItems, totalPages } = pages[0]!.pagination;
  expect(totalPages).toBe(Math.ceil(totalItems / 50));
  expect(pages[2]!.pagination).toMatchObject({ currentPage: 99, totalItems });
});

test('list sizes, their series, removals and the search count the same contacts', async () => {
  const lists = Object.values(await api.campaigns.summaries());
  const total = lists.reduce((sum, list) => sum + list.totalSubscribers, 0);
  const sizes = (grouping: 'day' | 'month' | 'total') => api.campaigns.sizes({ campaignIds: [], grouping });
  const [sum] = await sizes('total');
  for (const series of [await sizes('month'), await sizes('day')]) {
    expect(series.at(-1)!.totalSubscribers).toBe(total);
    // Starting from zero, gains less losses must add up to the present size, so the series has to
    // reach back to the first subscriber.
    expect(series.reduce((size, { addedSubscribers, removedSubscribers }) => size + addedSubscribers - removedSubscribers, 0)).toBe(total);
  }
  expect(sum!.totalSubscribers).toBe(total);
  expect((await api.contacts.search(defaultSearch({ campaignIds: [], searchText: '' }), {})).pagination.totalItems).toBe(total);
  // `reduce` has no starting value here, so an answer without any reason would throw rather than
  // count as 0.
  const gone = Object.values(await api.campaigns.removals({ campaignIds: [] })).reduce((a, b) => a + b);
  expect(gone).toBe(sum!.removedSubscribers);

  const range = timeRange('lastWeek');
  const [week] = await api.campaigns.sizes({ campaignIds: [], grouping: 'total', range });
  const days = await api.campaigns.sizes({ campaignIds: [], grouping: 'day', range });
  expect(days.reduce((size, { addedSubscribers }) => size + addedSubscribers, 0)).toBe(week!.addedSubscribers);
  expect((await api.campaigns.subscriptions({ campaignIds: [], range })).summary).toBe(week!.addedSubscribers);
});

test('a period is that of the clock that wrote its bounds', () => {
  // The first bound is 15:00 on 31 December 2023 in UTC. Read by the clock of a machine there, the
  // series would begin with `2023-12`; by the offset in the text it begins with `2024-01`.
  const year = slots('month', { from: '2024-01-01T00:00:00+0900', to: '2024-12-31T00:00:00+0900' }, new Date());
  expect(year.map(({ name }) => name)).toEqual(Array.from({ length: 12 }, (_, i) => `2024-${two(i + 1)}`));
});

test('a contact is added once to a list, changed and removed', async () => {
  const body = { email: 'ada@sunmail.example', name: 'Ada', campaign: { campaignId: 'L1' }, scoring: '7' };
  await api.contacts.create(body);
  // The same address in capitals is the same contact on that list, hence 409. A text without "@"
  // is turned down as malformed with 400.
  await expect(api.contacts.create({ ...body, email: 'ADA@sunmail.example' })).rejects.toMatchObject({ statusCode: 409 });
  await expect(api.contacts.create({ ...body, email: 'ada' })).rejects.toMatchObject({ statusCode: 400 });
  const { data: [ada] } = await api.contacts.byEmail('ada@sunmail.example');
  const { contactId } = ada!;
  // The tag is named by its id alone; the service fills in `wholesale`. Name and score must
  // survive the call, and the score sent as the text `7` comes back as a number.
  const tagged = await api.contacts.updateTags(contactId, [{ tagId: 'T2', name: '' }]);
  expect(tagged).toMatchObject({ name: 'Ada', scoring: 7, tags: [{ name: 'wholesale' }] });
  await api.contacts.delete(contactId);
  expect((await api.contacts.byEmail('ada@sunmail.example')).data).toEqual([]);
  // Removal hides the contact from the lookup by email but keeps it among the removed ones under
  // its old id. It was created moments ago, so it leads the list.
  const { data: [newest] } = await api.contacts.search(unsubscribedSearch(['L1'], 'removed'), { sort: 'createdOnDesc' });
  expect(newest).toMatchObject({ contactId, reason: 'user' });
});
