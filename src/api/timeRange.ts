// The reporting periods that the user picks from. Their bounds are taken from the clock whenever they are asked for.
import { UTCDateMini as UTCDate } from '@date-fns/utc/date/mini';
import { addDays } from 'date-fns/addDays';
import { addMonths } from 'date-fns/addMonths';
import { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays';
import { differenceInHours } from 'date-fns/differenceInHours';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfISOWeek } from 'date-fns/startOfISOWeek';
import { startOfMonth } from 'date-fns/startOfMonth';
import { subSeconds } from 'date-fns/subSeconds';
import { apiDateFormat, apiFormat } from './apiDates';

export const timeRangeDefs = [
  'today', 'yesterday', 'thisWeek', 'lastWeek', 'last7Days', 'last30Days', 'thisMonth', 'lastMonth', 'thisYear', 'lastYear', 'allTime',
] as const;
export type TimeRangeDef = (typeof timeRangeDefs)[number];
type Bounded = Exclude<TimeRangeDef, 'allTime'>;

/** The bounds of years are UTC dates, all others are local. */
export interface TimeRange {
  from: Date;
  to: Date;
}

/** The statistics of a period, one record for each interval. */
export interface TimeSeries<T> extends TimeRange {
  data: readonly T[];
}

/** How the records of a series are put together. */
export type MessageStatisticsGrouping = 'hour' | 'day' | 'month' | 'total';

/** Midnight so many days from now. */
const day = (now: Date, days = 0) => startOfDay(addDays(now, days));
/** The first of the month so many months from now. */
const month = (now: Date, months = 0) => startOfMonth(addMonths(now, months));
const newYear = (now: Date, years = 0) => new UTCDate(now.getFullYear() + years, 0, 1);
const monday = (now: Date, weeks = 0) => startOfISOWeek(addDays(now, weeks * 7));
/** The last second of a period that has ended, by where the next one begins. */
const endBefore = (next: Date) => subSeconds(next, 1);

const ranges: Record<Bounded, (now: Date) => TimeRange> = {
  today: (now) => ({ from: day(now), to: now }),
  yesterday: (now) => ({ from: day(now, -1), to: endBefore(day(now)) }),
  thisWeek: (now) => ({ from: monday(now), to: now }),
  lastWeek: (now) => ({ from: monday(now, -1), to: endBefore(monday(now)) }),
  last7Days: (now) => ({ from: day(now, -7), to: endBefore(day(now)) }),
  last30Days: (now) => ({ from: day(now, -30), to: endBefore(day(now)) }),
  thisMonth: (now) => ({ from: month(now), to: now }),
  lastMonth: (now) => ({ from: month(now, -1), to: endBefore(month(now)) }),
  thisYear: (now) => ({ from: newYear(now), to: now }),
  lastYear: (now) => ({ from: newYear(now, -1), to: endBefore(newYear(now)) }),
};

/** What a period is compared with: the same part of the one before it, up to a shorter month's last day. */
const previousRanges: Record<Bounded, (now: Date) => TimeRange> = {
  today: ranges.yesterday,
  yesterday: (now) => ranges.yesterday(addDays(now, -1)),
  thisWeek: (now) => ranges.thisWeek(addDays(now, -7)),
  lastWeek: (now) => ranges.lastWeek(addDays(now, -7)),
  last7Days: (now) => ranges.last7Days(addDays(now, -7)),
  last30Days: (now) => ranges.last30Days(addDays(now, -30)),
  thisMonth: (now) => ranges.thisMonth(addMonths(now, -1)),
  lastMonth: (now) => ranges.lastMonth(month(now, -1)),
  thisYear: (now) => {
    const from = newYear(now, -1);
    return { from, to: addDays(from, differenceInCalendarDays(now, new Date(now.getFullYear(), 0, 1))) };
  },
  lastYear: (now) => ({ from: newYear(now, -2), to: endBefore(newYear(now, -1)) }),
};

/** The bounds of a period; all time has none. */
export function timeRange(def: Bounded, now?: Date): TimeRange;
export function timeRange(def: TimeRangeDef, now?: Date): TimeRange | undefined;
export function timeRange(def: TimeRangeDef, now = new Date()) {
  return def === 'allTime' ? undefined : ranges[def](now);
}

/** The bounds for calls that want some for all time too. */
export const timeRangeAlwaysDefined = (def: TimeRangeDef): TimeRange => timeRange(def) ?? { from: new Date(1970, 0, 1), to: new Date() };

export const previousTimeRange = (def: TimeRangeDef, now = new Date()) => (def === 'allTime' ? undefined : previousRanges[def](now));

/** Yesterday for the list sizes, which are counted by whole hours. */
export const yesterdayForCampaigns = (now = new Date()): TimeRange => ({ from: day(now, -1), to: day(now) });

/** The grouping that gives a chart of this span a fitting number of points. */
export function countGrouping(from: Date, to: Date): Exclude<MessageStatisticsGrouping, 'total'> {
  const hours = differenceInHours(to, from);
  if (hours > 60 * 24) return 'month';
  return hours <= 24 ? 'hour' : 'day';
}

/** The bounds as a filter by moments, and by dates. */
export const timeBounds = (range?: Partial<TimeRange>) => bounds(apiFormat, range);
export const dateBounds = (range?: Partial<TimeRange>) => bounds(apiDateFormat, range);

const bounds = (write: (date: Date) => string, { from, to }: Partial<TimeRange> = {}) => ({ from: from && write(from), to: to && write(to) });
