// The rows of a `PagedList`. While the user reads them page by page, others add, delete and rename: each page may begin with rows that
// are here, or behind some that aren't.
import type { ApiListResult } from '../../api/RestClient';

export interface Rows<T> {
  items: readonly T[];
  /** How many there are in all, once the service has said so. */
  total?: number;
  /** How many the service had behind these when it gave the first of them. */
  rest: number;
  /** Where the next ones begin, so many rows from the top; nowhere after the last one. */
  next?: number;
  perPage: number;
  /** Whether a page was left out, since others had gone, and nothing further has come yet. */
  isBehind?: boolean;
}

export const none: Rows<never> = { items: [], rest: 0, next: 0, perPage: 1 };

export const nextPage = ({ next, perPage }: Rows<unknown>): number | undefined =>
  (next === undefined ? undefined : Math.floor(Math.max(next, 0) / perPage) + 1);

/** The service names the id of a thing first, and so do the models. What has none is another one as soon as anything differs. */
function idOf(row: unknown): string {
  const [name] = Object.keys(Object(row));
  return name?.endsWith('Id') ? `${name} ${(row as Record<string, unknown>)[name]}` : JSON.stringify(row);
}

/** What tells the rows of two lists apart. An id that several rows of one list share is that of something else. */
const keyFor = (...lists: (readonly unknown[])[]): (row: unknown) => string =>
  (lists.every((rows) => new Set(rows.map(idOf)).size === rows.length) ? idOf : (row) => JSON.stringify(row));

/** The rows with those of the next page. Where others have gone, that page began too late: the one before has to be read again. */
export function joined<T>(before: Rows<T>, { data, pagination: { currentPage, totalItems, totalPages } }: ApiListResult<T>): Rows<T> {
  const { items, total, rest, next = 0, isBehind } = before;
  // Only once, as a service may count differently at every answer.
  if (total !== undefined && totalItems < total && !isBehind) return { ...before, total: totalItems, next: next - total + totalItems, isBehind: true };
  const keyOf = keyFor(items, data);
  const known = new Set(items.map(keyOf));
  const added = known.size === 0 ? data : data.filter((row) => !known.has(keyOf(row)));
  const end = currentPage * data.length;
  const isLast = data.length === 0 || currentPage === totalPages || (currentPage > totalPages && total !== undefined)
    // It would be asked for without end.
    || (added.length === 0 && end === next);
  return {
    items: [...items, ...added], total: totalItems, rest: (total === undefined ? totalItems : rest) - added.length,
    next: isLast ? undefined : end, perPage: data.length, isBehind: isBehind && added.length === 0,
  };
}

/** The first rows as they are now, and behind them those that were here: if that is all that the service counts by now. */
export function followed<T>(first: Rows<T>, before: Rows<T>): Rows<T> | undefined {
  const keyOf = keyFor(first.items, before.items);
  const places = new Map(before.items.map((row, place) => [keyOf(row), place]));
  const keys = first.items.map(keyOf);
  const last = keys.map((key) => places.get(key)).findLast((place) => place !== undefined) ?? -1;
  const known = new Set(keys);
  const items = [...first.items, ...before.items.slice(last + 1).filter((row) => !known.has(keyOf(row)))];
  const { total = 0 } = first;
  if (items.length + before.rest !== total) return undefined;
  return { ...before, items, total, next: before.next === undefined ? undefined : before.next + total - (before.total ?? 0) };
}

/** The rows with `others` in place of one. Those behind it may have moved up. */
export function replaced<T>(before: Rows<T>, isIt: (item: T) => boolean, others: T[]): Rows<T> {
  const { items, total, next } = before;
  const count = items.filter(isIt).length;
  if (count === 0) return before;
  const gone = count - count * others.length;
  return {
    ...before, items: items.flatMap((item) => (isIt(item) ? others : item)),
    total: total === undefined ? undefined : total - gone, next: next === undefined ? undefined : next - count,
  };
}
