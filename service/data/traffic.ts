// How many people came to a form or a page, and how many of them signed up there: those are the contacts that name it as their source.
import type { Context } from 'hono';
import { type Account, part } from '../account.ts';
import { asked } from '../collection.ts';
import { type Counter, DAY, gained, occurred, share, steady } from '../counters.ts';
import { bounds, iso, type Range } from '../dates.ts';
import type { Env } from '../env.ts';
import { hash } from '../random.ts';
import { contacts } from './contacts.ts';

export interface Traffic {
  createdOn: string;
  leads: Counter;
  visits: Counter;
  uniqueVisitors: Counter;
  pageViews: Counter;
}

const signUps = part((account) => {
  const times: Record<string, number[]> = {};
  for (const { source, state, createdOn } of contacts(account).items) {
    if (source && state !== 'unconfirmed') (times[source.id] ??= []).push(Date.parse(createdOn));
  }
  return times;
});

/** `rate` is the part of the visitors that signs up. Without sign-ups, `visitors` come each day. */
export function makeTraffic(account: Account, id: string, rate: number, { age = 100, visitors = 0 } = {}): Traffic {
  const times = signUps(account)[id] ?? [];
  const start = Math.min(account.ago(age).getTime(), ...times.map((time) => time - DAY));
  const days = (account.now.getTime() - start) / DAY;
  const leads = occurred(times);
  const others = steady(visitors || (times.length * (1 / rate - 1)) / days, start, hash(id));
  const withLeads = (of: Counter): Counter => (until) => leads(until) + of(until);
  const visits = withLeads(others);
  const again = share(visits, 0.45);
  return { createdOn: iso(new Date(start)), leads, visits, uniqueVisitors: withLeads(share(others, 0.78)),
    pageViews: (until) => visits(until) + again(until) };
}

export function figures(traffic: Traffic, range: Range = {}) {
  const [from, to] = bounds(range);
  const now = Date.now();
  const of = (counter: Counter) => gained(counter, from, to, now);
  const [visits, leads] = [of(traffic.visits), of(traffic.leads)];
  return { visits, leads, pageViews: of(traffic.pageViews), uniqueVisitors: of(traffic.uniqueVisitors) };
}

/** The versions of a form or page that are tried against each other. */
export interface Variants {
  /** The part of the visitors that each gets. */
  parts: readonly number[];
  /** The number of the one that has won, once the test is over. */
  winner?: number;
}

export const noTest: Variants = { parts: [1] };

/** What one of the variants has of all visitors, or of all sign-ups, of which a winner has more. Together they have all of them. */
export function portion(figure: number, { parts, winner }: Variants, index: number, favoursWinner = false) {
  const weights = parts.map((weight, i) => (favoursWinner && i === winner ? weight * 1.6 : weight));
  const sum = (end?: number) => weights.slice(0, end).reduce((all, one) => all + one, 0);
  const until = (end: number) => Math.round((figure * sum(end)) / sum());
  return until(index + 1) - until(index);
}

export const ratio = (some: number, all: number) => (all ? Math.round((some / all) * 10_000) / 10_000 : 0);

export const percent = (some: number, all: number) => (all ? Math.round((some / all) * 10_000) / 100 : 0);

/** The period of a performance call. */
export const askedDates = (c: Context<Env>): Range => asked(c).ranges.date ?? {};
