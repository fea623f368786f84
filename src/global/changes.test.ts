/*
 * Follows a change from whoever tells it to the lists and pages that keep up with it. Fake timers
 * cover the waits for the contact queue and for a newsletter's sending, and a counted `fetch` or
 * `get` shows how often something was loaded. The lists of one test go on following in the next,
 * so each test counts the calls of its own `fetch`.
 */
import { expect, test, vi } from 'vitest';
import { ApiException } from '../api/ApiException';
import type { Contact, ContactDetails } from '../api/models/Contact';
import type { NewsletterDetails } from '../api/models/Newsletter';
import { contactChanges, newsletterChanges } from './changes';
import { load } from './data/load';
import { pagedList } from './data/pagedList';
import { beginSession } from './session/inSession';
import { startServices } from './testServices';

vi.useFakeTimers();
startServices();

/** A list of contacts on three pages, of which the user has seen so many. */
async function scrolled(pages: number) {
  const fetch = vi.fn(async (page: number) => (
    { data: [{ contactId: `C${page}`, name: '', email: '' }], pagination: { currentPage: page, totalItems: 3, totalPages: 3 } }
  ));
  const list = pagedList<Contact>(fetch);
  contactChanges.keep(list);
  for (let page = 0; page < pages; page++) await list.run();
  // Forgets the scrolling, so that only loads caused by a change are counted.
  fetch.mockClear();
  return { list, fetch };
}
const loads = ({ fetch }: Awaited<ReturnType<typeof scrolled>>) => fetch.mock.calls.length;

test('lists load anew when contacts are added, and once more when the service is done with its queue', async () => {
  const list = await scrolled(1);
  for (let i = 0; i < 3; i++) {
    contactChanges.lookAnew();
    await vi.advanceTimersByTimeAsync(1000);
  }
  expect(loads(list)).toBe(3);
  await vi.advanceTimersByTimeAsync(60_000);
  // Each call starts a wait of 5 s, here at 0, 1 and 2 s. Only the last still finds its own number
  // in `queues`, so a single load is added, at 7 s.
  expect(loads(list)).toBe(4);
});

test('nobody loses their place by it', async () => {
  const { list } = await scrolled(2);
  contactChanges.lookAnew();
  // Long enough for both looks, the one at once and the one after the queue.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(list.items.map(({ contactId }) => contactId)).toEqual(['C1', 'C2']);
});

test('what was saved shows far down the list too when the answer can\'t be read', async () => {
  const { list, fetch } = await scrolled(3);
  contactChanges.accepted({ problem: new Error('Unreadable') }, 'C3');
  await vi.advanceTimersByTimeAsync(1000);
  // With an id, `accepted` looks anew for that contact alone, and `keep` answers with a plain
  // `renew()`: all three pages are fetched again, as C3 stands on the last.
  expect(fetch.mock.calls).toEqual([[1], [2], [3]]);
  expect(list.items).toHaveLength(3);
});

test('a newsletter is looked for once more when it goes out, and its page stays as it is without a connection', async () => {
  const newsletter = { newsletterId: 'M1', sendOn: new Date(Date.now() + 140_000) } as NewsletterDetails;
  const get = vi.fn(async () => newsletter);
  const details = load(get);
  const end = newsletterChanges.keepOne(details, newsletter);
  await details.run();
  newsletterChanges.added(newsletter);
  await vi.advanceTimersByTimeAsync(139_000);
  // The one call is that of `run`: `added` hands its newsletter to the page without asking. The
  // wait ends 1 s after the sending, at 141 s, so 139 s is too early and 3 s more are enough.
  expect(get).toHaveBeenCalledTimes(1);
  get.mockRejectedValue(new ApiException({ message: 'Offline' }));
  await vi.advanceTimersByTimeAsync(3_000);
  expect(get).toHaveBeenCalledTimes(2);
  expect(details).toMatchObject({ state: 'done', isInDoubt: false });
  end();
});

test('a contact shows as well that was added without an answer; after a refusal there is none to look for', async () => {
  const list = await scrolled(1);
  contactChanges.alreadyExists(new ApiException({ message: 'Offline' }));
  await vi.advanceTimersByTimeAsync(1000);
  expect(loads(list)).toBe(1);
  await vi.advanceTimersByTimeAsync(60_000);
  contactChanges.alreadyExists(new ApiException({ message: 'Refused', statusCode: 400 }));
  await vi.advanceTimersByTimeAsync(60_000);
  // Both loads come from the error without a status, one at once and one after the queue; the 400
  // tells the followers nothing.
  expect(loads(list)).toBe(2);
});

test('the next session hears nothing of it', async () => {
  const list = await scrolled(1);
  contactChanges.lookAnew();
  // The wait for the queue belongs to the session before, so its load never comes; the one counted
  // below was asked for earlier.
  beginSession();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(loads(list)).toBe(1);
});

test('a page tells what it has found only where that is new, and only once', async () => {
  const known = { contactId: 'C1', name: 'Ann', email: '' } as ContactDetails;
  let found = { ...known, note: 'Only its page knows this' };
  const details = load(async () => found);
  const told = vi.fn();
  contactChanges.follow(told);
  contactChanges.keepOne(details, known);
  await details.run();
  // `known` has no `note`, and `isSame` compares only the fields that both have.
  expect(told).not.toHaveBeenCalled();
  found = { ...found, name: 'Anna' };
  await details.refresh();
  await details.refresh();
  // The page hears its own message too and takes `found` for what it knows, so the second refresh
  // finds nothing new.
  expect(told.mock.calls).toEqual([[{ kind: 'changed', id: 'C1', now: found }]]);
});
