// One kind of thing that an account holds, listed the way the service lists: filters, orders, pages with their headers.
//   const tags = held('tagId', (account) => [...]);                      (account.ts)
//   api.get('/tags', (c) => tags(c).list(c));
//   api.get('/tags/:id', (c) => c.json(tags(c).get(c.req.param('id'))));
import type { Context } from 'hono';
import { bounds, type Range, type Step, steps } from './dates.ts';
import { invalid, notFound } from './ServiceError.ts';

/** What a list was asked for. Empty filters are none. */
export interface Asked {
  /** `query[status]=a,b` and `query[status][]=a` as lists of texts. */
  filters: Record<string, string[]>;
  /** `query[createdOn][from]` and `[to]`. */
  ranges: Record<string, Range>;
  /** `stats[from]` and `stats[to]`. */
  stats: Range;
  sort: [field: string, direction: string][];
  page: number;
  perPage: number;
}

export function asked(c: Context): Asked {
  const params = new URL(c.req.url).searchParams;
  const result: Asked = {
    filters: {}, ranges: {}, stats: {}, sort: [], page: Number(params.get('page')) || 1, perPage: Number(params.get('perPage')) || 50,
  };
  for (const [key, value] of params) {
    const [, kind, name = '', inner] = /^(query|sort|stats)\[(\w+)\](?:\[(\w*)\])?$/.exec(key) ?? [];
    if (!kind || value === '') continue;
    if (kind === 'sort') result.sort.push([name, value.toLowerCase()]);
    else if (kind === 'stats') Object.assign(result.stats, { [name]: value });
    else if (inner) result.ranges[name] = { ...result.ranges[name], [inner]: value };
    else (result.filters[name] ??= []).push(value);
  }
  return result;
}

/** The values of a filter that may name several at once: `query[campaignId]=L1,L2`. */
export const separated = (values: readonly string[] = []) => values.flatMap((one) => one.split(','));

/** How a statistics call wants its records put together. */
export function askedStep(c: Context): Step {
  const [wanted = 'total'] = asked(c).filters.groupBy ?? [];
  const step = steps.find((one) => one === wanted);
  if (!step) throw invalid('groupBy', `Expected ${steps.join(', ')}`);
  return step;
}

interface ListRules<T> {
  /** For filters that are not simply a field of the item. They get the values as asked for, not split at commas. */
  filters?: Record<string, (item: T, wanted: string[]) => boolean>;
  /** For orders that are neither a field of the item nor one of the `statistics` that the list shows of it. */
  orders?: Record<string, (item: T) => unknown>;
  /** The item as the list shows it, when that is less (or other) than the item itself. */
  show?: (item: T, asked: Asked) => unknown;
}

const field = (item: object, name: string): unknown => (item as Record<string, unknown>)[name];

/** Fields that are searched for a part of their text; others must be equal to one of the wanted values. */
const searched = new Set(['name', 'metaTitle']);

export const contains = (text: unknown, part: string) => String(text ?? '').toLowerCase().includes(part.toLowerCase());

function matches(item: object, name: string, wanted: string[]): boolean {
  if (searched.has(name)) return wanted.every((part) => contains(field(item, name), part));
  const value = name === 'campaignId' ? field(field(item, 'campaign') as object ?? item, name) : field(item, name);
  return separated(wanted).includes(String(value));
}

function within(item: object, name: string, range: Range): boolean {
  const [from, to] = bounds(range);
  const at = Date.parse(String(field(item, name)));
  return at >= from && at <= to;
}

const plain = (value: unknown) => String(value ?? '').normalize('NFD').toLowerCase();

/** Sorted by a value: as numbers when all of them are, else as texts without regard to case. */
export function sorted<T>(items: T[], by: (item: T) => unknown, direction: string): T[] {
  const values = items.map(by);
  const numeric = values.every((value) => value === undefined || (value !== '' && Number.isFinite(Number(value))));
  const keyed = items.map((item, i) => ({ item, key: numeric ? Number(values[i] ?? -Infinity) : plain(values[i]) }));
  const sign = direction === 'desc' ? -1 : 1;
  return keyed.toSorted((a, b) => (a.key < b.key ? -sign : a.key > b.key ? sign : 0)).map(({ item }) => item);
}

/** The answer with one page of the items that were asked for. */
export function listed<T extends object>(c: Context, items: readonly T[], { filters = {}, orders = {}, show }: ListRules<T> = {}) {
  const request = asked(c);
  let found = items.filter((item) =>
    Object.entries(request.filters).every(([name, wanted]) => filters[name]?.(item, wanted) ?? matches(item, name, wanted))
    && Object.entries(request.ranges).every(([name, range]) => within(item, name, range)));
  const shown = show ? (item: T) => show(item, request) : (item: T) => item;
  for (const [name, direction] of request.sort.toReversed()) {
    const by = orders[name] ?? ((item: T) => field(item, name) ?? field(field(shown(item) as object, 'statistics') as object ?? {}, name));
    found = sorted(found, by, direction);
  }
  return paged(c, found, shown);
}

/** The answer with the page that was asked for of items that need neither filter nor order. */
export function paged<T>(c: Context, found: readonly T[], show: (item: T) => unknown = (item) => item) {
  const { page, perPage } = asked(c);
  c.header('currentpage', String(page));
  c.header('totalcount', String(found.length));
  c.header('totalpages', String(Math.ceil(found.length / perPage)));
  return c.json(found.slice((page - 1) * perPage, page * perPage).map((item) => show(item)));
}

export class Collection<T extends object> {
  /** In the order of a list that asks for none. */
  readonly items: readonly T[];
  private readonly byId: Map<string, T>;
  private readonly id: keyof T;

  constructor(id: keyof T, items: readonly T[]) {
    this.id = id;
    this.items = [...items];
    this.byId = new Map(items.map((item) => [String(item[id]), item]));
  }

  find(id: string): T | undefined {
    return this.byId.get(id);
  }

  /** Answers 404 when there is none. */
  get(id: string): T {
    const item = this.byId.get(id);
    if (!item) throw notFound();
    return item;
  }

  /** Puts it first. */
  add(item: T): T {
    this.byId.set(String(item[this.id]), item);
    (this.items as T[]).unshift(item);
    return item;
  }

  change(id: string, changes: Partial<T>): T {
    return Object.assign(this.get(id), changes);
  }

  remove(id: string): void {
    (this.items as T[]).splice(this.items.indexOf(this.get(id)), 1);
    this.byId.delete(id);
  }

  list(c: Context, rules?: ListRules<T>) {
    return listed(c, this.items, rules);
  }
}
