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

/** What one of several variants has of a figure; the variants together have all of it. */
export function portion(figure: number, variants: readonly number[], index: number) {
  const until = (end: number) => Math.round(figure * variants.slice(0, end).reduce((sum, one) => sum + one, 0));
  return until(index + 1) - until(index);
}

export const ratio = (some: number, all: number) => (all ? Math.round((some / all) * 10_000) / 10_000 : 0);

export const percent = (some: number, all: number) => (all ? Math.round((some / all) * 10_000) / 100 : 0);

/** The period of a performance call. */
export const askedDates = (c: Context<Env>): Range => asked(c).ranges.date ?? {};
