// Whatever the user does to a list while answers are on their way: in the end each row shows once, and none is missing.
import { expect, test } from 'vitest';
import type { ApiListResult } from '../../api/RestClient';
import { pagedList } from './pagedList';

interface Row {
  tagId: string;
  name: number;
}

/** The same numbers below a limit at every run. */
function randomFrom(seed: number) {
  // The product stays below 2 ** 53, so it is exact. Seed 1 gives 48271 first, and with a limit of
  // 40 that makes 31 rows to begin with. A seed of 0 would stay 0 for good, so the seeds start at
  // 1.
  let state = seed;
  return (limit: number) => {
    state = (state * 48_271) % 2_147_483_647;
    return state % limit;
  };
}

async function use(seed: number) {
  const random = randomFrom(seed);
  let made = 0;
  const make = (): Row => ({ tagId: `T${++made}`, name: random(10_000) });
  let rows = Array.from({ length: random(40) }, make);
  const waiting: (() => void)[] = [];
  // A request only queues here. Its page is cut from `rows` when it is answered, not when it is
  // asked for, so it may already contain later changes.
  const list = pagedList<Row>((page) => new Promise<ApiListResult<Row>>((resolve) => waiting.push(() => {
    const data = rows.toSorted((one, other) => one.name - other.name).slice((page - 1) * 5, page * 5);
    resolve({ data, pagination: { currentPage: page, totalItems: rows.length, totalPages: Math.ceil(rows.length / 5) } });
  })));
  const answer = async (count: number) => {
    for (let i = 0; i < count && waiting.length > 0; i++) {
      // Answers come in random order, so an older request may be answered after a newer one.
      waiting.splice(random(waiting.length), 1)[0]?.();
      // Lets the list take in the answer, and queue what it asks for next, before another is
      // picked.
      await new Promise(setImmediate);
    }
  };

  const actions: ((row: Row) => void)[] = [
    list.more,
    () => {
      rows = [...rows, make()];
      void list.renew(false, true);
    },
    ({ tagId }) => {
      rows = rows.filter((one) => one.tagId !== tagId);
      list.remove((one) => one.tagId === tagId);
    },
    ({ tagId }) => {
      const renamed = { tagId, name: random(10_000) };
      rows = rows.map((one) => (one.tagId === tagId ? renamed : one));
      list.change((one) => one.tagId === tagId, renamed);
    },
  ];
  list.more();
  await answer(1);
  for (let i = 0; i < 30; i++) {
    // One place past the end is allowed: it gives no row, so that round does nothing, and the
    // limit is never 0.
    const row = list.items[random(list.items.length + 1)];
    if (row) actions[random(actions.length)]?.(row);
    await answer(random(4));
  }
  // Goes on until a further `more` brings no new rows; starting at -1 makes sure of one round even
  // for an empty list.
  for (let shown = -1; shown < list.items.length;) {
    await answer(100);
    shown = list.items.length;
    list.more();
    await answer(100);
  }
  // Sorted, since only lost or repeated ids matter here, not the order.
  const ids = (some: readonly Row[]) => some.map(({ tagId }) => tagId).sort();
  expect(ids(list.items), `seed ${seed}`).toEqual(ids(rows));
}

test('neither loses nor repeats a row', async () => {
  for (let seed = 1; seed <= 300; seed++) await use(seed);
});
