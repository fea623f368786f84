/*
 * Checks `pagedList` against a small service that cuts its rows into pages and notes which pages
 * were asked for. The tests change the service's rows behind the list's back, between requests or
 * during one, then load to the end and compare the rows shown with those expected. The recorded
 * page numbers also show that no request is made without need. Timers stand for the network, so
 * the order in which a test waits and changes things matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { ApiListResult } from '../../api/RestClient';
import { register, unregister } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';
import { onlyPage, type PagedList, pagedList } from './pagedList';

const captureException = vi.fn();
// Some tests count the reports, so each one starts with none.
beforeEach(() => {
  captureException.mockReset();
  unregister(ErrorController);
  register(ErrorController, { captureException } as unknown as ErrorController);
});

const settle = () => new Promise((resolve) => setTimeout(resolve));
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i + 1);

/** A service with these rows, five a page; `asked` are the requests so far. */
function serviceOf<T>(rows: T[]) {
  const service = { rows, asked: [] as number[], fails: false };
  const list = pagedList(async (page) => {
    service.asked.push(page);
    // The rows are cut when the page is asked for, but `fails` is read after the wait. A change of
    // the rows during a request therefore doesn't reach its answer, while a change of `fails`
    // does.
    const data = service.rows.slice((page - 1) * 5, page * 5);
    const pagination = { currentPage: page, totalItems: service.rows.length, totalPages: Math.ceil(service.rows.length / 5) };
    await settle();
    if (service.fails) throw new Error('offline');
    return { data, pagination };
  });
  return { service, list };
}

/**
 * Asks on until a round brings no more rows, be it for the end or a failure. The second wait
 * leaves time for a further request that the first answer has led to.
 */
async function loadAll(list: PagedList<unknown>) {
  let before: number;
  do {
    before = list.items.length;
    list.more();
    await settle();
    await settle();
  } while (list.items.length > before);
}

test('loads page after page up to the last one, each once', async () => {
  const { service, list } = serviceOf(numbers(12));
  list.more();
  // Asks for nothing, since page 1 is still on its way: `asked` has it once in the end.
  list.more();
  expect([list.state, list.isFirst]).toEqual(['loading', true]);
  await loadAll(list);
  await loadAll(list);
  expect(list.items).toEqual(numbers(12));
  expect(list.total).toBe(12);
  expect(service.asked).toEqual([1, 2, 3]);
});

test('keeps the rows when a later page fails, and tries that page again only when told', async () => {
  const { service, list } = serviceOf(numbers(12));
  await list.run();
  service.fails = true;
  await list.run();
  // After a failure `more` does nothing; only the `run` below asks for page 2 again.
  list.more();
  expect([list.state, list.isFirst, list.items.length]).toEqual(['error', false, 5]);
  service.fails = false;
  await list.run();
  expect([list.state, list.items.length]).toEqual(['done', 10]);
  expect(service.asked).toEqual([1, 2, 2]);
  expect(captureException).toHaveBeenCalledOnce();
});

test('drops what was asked for before a reload, but reports its failure', async () => {
  const answers: { resolve: (page: ApiListResult<string>) => void; reject: (error: Error) => void }[] = [];
  const list = pagedList<string>(() => new Promise((resolve, reject) => answers.push({ resolve, reject })));
  list.more();
  void list.reload();
  const newest = list.reload();
  // The newest of three requests is answered first, so both of the others come too late to change
  // the list.
  answers[2]!.resolve(onlyPage(['new']));
  await newest;
  answers[0]!.resolve(onlyPage(['old']));
  answers[1]!.reject(new Error('late'));
  await settle();
  expect([list.state, list.items]).toEqual(['done', ['new']]);
  expect(captureException).toHaveBeenCalledOnce();
});

test('a refresh keeps the rows until the new ones are there', async () => {
  const { service, list } = serviceOf(numbers(7));
  await loadAll(list);
  service.rows = [100, ...numbers(3)];
  const refreshed = list.refresh();
  expect(list.items).toEqual(numbers(7));
  await refreshed;
  expect(list.items).toEqual([100, 1, 2, 3]);
});

test('renews its rows by itself as far as the user has come, and takes none away when that fails', async () => {
  const { service, list } = serviceOf(numbers(12));
  await list.run();
  await list.run();
  service.rows = [100, ...numbers(12)];
  await list.renew();
  // Two pages were loaded, so ten rows are renewed: 100 at the top pushes row 10 out to page 3.
  expect(list.items).toEqual([100, ...numbers(9)]);
  service.fails = true;
  await list.renew();
  expect([list.state, list.items.length]).toEqual(['done', 10]);
  // With `true` the failure shows, and the list stands as if its first page had failed.
  await list.renew(true);
  expect([list.state, list.isFirst]).toEqual(['error', true]);
});

test('a row that new ones have moved on to the next page shows once', async () => {
  const { service, list } = serviceOf(numbers(12));
  await list.run();
  // Page 2 now holds 4 to 8, of which 4 and 5 are there already and must be left out. The new rows
  // at the top don't show, as nothing has renewed the first page.
  service.rows = [102, 101, ...service.rows];
  await loadAll(list);
  expect(list.items).toEqual(numbers(12));
});

test('what comes while the rows are renewed is neither lost nor repeated', async () => {
  const { service, list } = serviceOf(numbers(12));
  await list.run();
  service.rows = [100, ...numbers(12)];
  const renewed = list.renew();
  list.more();
  await renewed;
  await loadAll(list);
  expect(list.items).toEqual(service.rows);

  service.rows = service.rows.filter((row) => row !== 7);
  void list.renew();
  // The renewal has asked before row 3 goes, so its answer can still hold that row and must not
  // bring it back.
  service.rows = service.rows.filter((row) => row !== 3);
  list.remove((row) => row === 3);
  await expect.poll(() => list.items).toEqual(service.rows);
});

/** A list of which the user has seen so many pages. */
async function scrolled(pages: number) {
  const made = serviceOf(numbers(100));
  for (let page = 0; page < pages; page++) await made.list.run();
  // Empties the record, so that the tests see only the requests made after the scrolling.
  made.service.asked.length = 0;
  return made;
}

test('of several renewals the newest goes on, until the page closes', async () => {
  const { service, list } = await scrolled(4);
  service.rows = [100, ...service.rows];
  for (let i = 0; i < 3; i++) void list.renew();
  await expect.poll(() => list.items[0]).toBe(100);
  await settle();
  // Each renewal has asked for page 1, but only the last goes on to pages 2 to 4.
  expect(service.asked).toEqual([1, 1, 1, 2, 3, 4]);
  const closing = list.renew();
  list.end();
  await closing;
  // Six requests came before; the closed list adds page 1 and then stops, though four pages were
  // loaded.
  expect(service.asked).toHaveLength(7);
});

// The list knows 20 of 100 rows. With 0 at the top the count is 101, and the one new row on page 1
// explains it. In the last case the count stays 100 despite a new row, so the search goes on until
// page 3 shows that 12 is missing.
test.each<[what: string, now: (rows: number[]) => number[], asked: number[]]>([
  ['one at the top', (rows) => [0, ...rows], [1]],
  ['one in the middle', (rows) => rows.toSpliced(7, 0, 0), [1, 2]],
  ['more than a page', (rows) => [...numbers(7).map((n) => -n), ...rows], [1, 2]],
  ['none', (rows) => rows, [1]],
  ['one, and one has gone', (rows) => [0, ...rows.filter((row) => row !== 12)], [1, 2, 3]],
])('looks for those that were added only as far as they explain the service\'s count: %s', async (_, now, asked) => {
  const { service, list } = await scrolled(4);
  service.rows = now(service.rows);
  await list.renew(false, true);
  expect(service.asked).toEqual(asked);
  await loadAll(list);
  expect(list.items).toEqual(service.rows);
});

test('one lost answer doesn\'t hide what was added', async () => {
  const { service, list } = await scrolled(1);
  service.rows = [100, ...service.rows];
  service.fails = true;
  const renewed = list.renew(false, true);
  await settle();
  // Set after the first answer has failed, so that a further request can bring row 100.
  service.fails = false;
  await renewed;
  expect(list.items[0]).toBe(100);
});

test.each(['is on its way', 'has failed'])('a renewed list that has become shorter ends with its last row while the next page %s', async (next) => {
  const { service, list } = serviceOf(numbers(11));
  await list.run();
  await list.run();
  service.fails = next === 'has failed';
  if (service.fails) await list.run();
  service.fails = false;
  // With eleven rows the last one stood alone on page 3; with ten there is no such page any more.
  service.rows = numbers(10);
  const renewed = list.renew();
  list.more();
  await renewed;
  await loadAll(list);
  expect([list.state, list.items]).toEqual(['done', numbers(10)]);
});

// A removal moves later rows up at the service. With ten rows loaded and row 2 gone, row 11 stands
// at the end of page 2, so asking for page 3 next would miss it.
test.each([
  { when: 'between two pages', gone: [2] },
  { when: 'more than a page at once', gone: [1, 2, 3, 4, 5, 6, 7] },
  { when: 'all that is loaded', gone: numbers(10) },
  { when: 'while a page is on its way', gone: [1, 4], loading: true },
])('neither loses nor repeats a row after a removal: $when', async ({ gone, loading }) => {
  const { service, list } = serviceOf(numbers(23));
  await list.run();
  await list.run();
  if (loading) list.more();
  service.rows = service.rows.filter((row) => !gone.includes(row));
  list.remove((row) => gone.includes(row));
  // The total falls at once, before anything is loaded again.
  expect(list.total).toBe(23 - gone.length);
  await loadAll(list);
  expect(list.items).toEqual(service.rows);
});

test('a row that was renamed has let others move up, and shows once also where it stands now', async () => {
  const row = (n: number) => ({ tagId: `T${n}`, name: `${n}` });
  const { service, list } = serviceOf(numbers(23).map(row));
  await list.run();
  const renamed = { ...row(2), name: '17b' };
  // Row 2 goes from page 1 to a place behind row 17, which moves row 6 up to page 1. The list
  // keeps row 2 where it was and must leave it out when page 4 brings it again.
  service.rows = service.rows.filter(({ tagId }) => tagId !== 'T2').toSpliced(16, 0, renamed);
  list.change(({ tagId }) => tagId === 'T2', renamed);
  await loadAll(list);
  expect(list.items.map(({ tagId }) => tagId)).toEqual(numbers(23).map((n) => `T${n}`));
});

test('rows that name first what they belong to are not taken for one another', async () => {
  // Twelve rows share three values of `shopId`; told apart by that, most would be dropped as
  // repeated.
  const { service, list } = serviceOf(numbers(12).map((n) => ({ shopId: `S${n % 3}`, couponId: `C${n}` })));
  await loadAll(list);
  expect(list.items).toEqual(service.rows);
});

test('rows that a colleague has deleted hide none behind them', async () => {
  const { service, list } = await scrolled(2);
  // The list isn't told of this. Rows 11 and 12 move up to page 2, which is already loaded, and
  // must still be found, while 3 and 4 go on showing.
  service.rows = service.rows.filter((row) => row !== 3 && row !== 4);
  await loadAll(list);
  expect(list.items).toEqual(numbers(100));
});

test.each([
  { answer: 'an empty list', page: 1, pages: 0, rows: [], asksOn: false },
  { answer: 'the last page', page: 3, pages: 3, rows: [1], asksOn: false },
  { answer: 'a page beyond a list that has become shorter', page: 4, pages: 3, rows: [1], asksOn: false },
  { answer: 'a page before the last', page: 2, pages: 3, rows: [1], asksOn: true },
])('knows the end: $answer', async ({ page, pages, rows, asksOn }) => {
  const asked: number[] = [];
  // Beyond page 1, the first answer only leads up to the page in question. `totalItems` is 9
  // throughout, so the end has to show in the page numbers: page 4 of 3 is one, and so is page 1
  // of 0.
  const list = pagedList(async (n) => {
    asked.push(n);
    return asked.length === 1 && page > 1
      ? { data: [0], pagination: { currentPage: page - 1, totalItems: 9, totalPages: 9 } }
      : { data: rows, pagination: { currentPage: page, totalItems: 9, totalPages: pages } };
  });
  await list.run();
  if (page > 1) await list.run();
  const before = asked.length;
  list.more();
  // `more` asks at once or not at all, so there is nothing to wait for.
  expect(asked.slice(before)).toEqual(asksOn ? [page + 1] : []);
});
