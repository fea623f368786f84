/*
 * Checks the periods against a given now, written out with their offsets, so that a bound on the
 * wrong side of a clock change shows. Each case runs through both `timeRange` and
 * `previousTimeRange`. The expected offsets hold only in the Warsaw zone; the bounds of years have
 * +0000, as they are UTC dates, but a `to` that is now itself stays local.
 */
import { describe, expect, test } from 'vitest';
import { countGrouping, dateBounds, previousTimeRange, timeBounds, timeRange, type TimeRangeDef } from './timeRange';

/**
 * With a T in place of the space the text is an ISO date-time without an offset, which is parsed
 * as local time.
 */
const local = (text: string) => new Date(text.replace(' ', 'T'));
/**
 * All time has no bounds; `join` writes undefined as nothing, which leaves the ' - ' of its case.
 */
const shown = (range?: Parameters<typeof timeBounds>[0]) => Object.values(timeBounds(range)).map((x) => x?.replace('T', ' ')).join(' - ');

// The tests run in Warsaw, whose clocks go forward on 31 March 2024 and back on 27 October 2024.
const cases: [now: string, def: TimeRangeDef, range: string, previous: string][] = [
  ['2024-04-01 09:30', 'today', '2024-04-01 00:00:00+0200 - 2024-04-01 09:30:00+0200', '2024-03-31 00:00:00+0100 - 2024-03-31 23:59:59+0200'],
  ['2024-04-01 09:30', 'yesterday', '2024-03-31 00:00:00+0100 - 2024-03-31 23:59:59+0200', '2024-03-30 00:00:00+0100 - 2024-03-30 23:59:59+0100'],
  ['2024-03-10 15:00', 'thisWeek', '2024-03-04 00:00:00+0100 - 2024-03-10 15:00:00+0100', '2024-02-26 00:00:00+0100 - 2024-03-03 15:00:00+0100'],
  ['2024-04-03 15:00', 'lastWeek', '2024-03-25 00:00:00+0100 - 2024-03-31 23:59:59+0200', '2024-03-18 00:00:00+0100 - 2024-03-24 23:59:59+0100'],
  ['2024-10-30 12:00', 'last7Days', '2024-10-23 00:00:00+0200 - 2024-10-29 23:59:59+0100', '2024-10-16 00:00:00+0200 - 2024-10-22 23:59:59+0200'],
  ['2024-03-05 12:00', 'last30Days', '2024-02-04 00:00:00+0100 - 2024-03-04 23:59:59+0100', '2024-01-05 00:00:00+0100 - 2024-02-03 23:59:59+0100'],
  ['2024-01-15 12:00', 'thisMonth', '2024-01-01 00:00:00+0100 - 2024-01-15 12:00:00+0100', '2023-12-01 00:00:00+0100 - 2023-12-15 12:00:00+0100'],
  ['2025-03-31 12:00', 'thisMonth', '2025-03-01 00:00:00+0100 - 2025-03-31 12:00:00+0200', '2025-02-01 00:00:00+0100 - 2025-02-28 12:00:00+0100'],
  ['2024-01-31 12:00', 'lastMonth', '2023-12-01 00:00:00+0100 - 2023-12-31 23:59:59+0100', '2023-11-01 00:00:00+0100 - 2023-11-30 23:59:59+0100'],
  ['2025-03-10 12:00', 'thisYear', '2025-01-01 00:00:00+0000 - 2025-03-10 12:00:00+0100', '2024-01-01 00:00:00+0000 - 2024-03-09 00:00:00+0000'],
  ['2024-01-01 00:10', 'thisYear', '2024-01-01 00:00:00+0000 - 2024-01-01 00:10:00+0100', '2023-01-01 00:00:00+0000 - 2023-01-01 00:00:00+0000'],
  ['2024-06-15 12:00', 'lastYear', '2023-01-01 00:00:00+0000 - 2023-12-31 23:59:59+0000', '2022-01-01 00:00:00+0000 - 2022-12-31 23:59:59+0000'],
  ['2024-06-15 12:00', 'allTime', ' - ', ' - '],
];

test.each(cases)('%s: %s', (now, def, range, previous) => {
  expect(shown(timeRange(def, local(now)))).toBe(range);
  // The previous part of a year is counted in days: 10 March 2025 is 68 days after New Year, and
  // 68 days after 1 January 2024 is 9 March, because of the leap day.
  expect(shown(previousTimeRange(def, local(now)))).toBe(previous);
});

test('dates are those of the bounds themselves, whatever the zone', () => {
  // Half past midnight in Warsaw is still 4 March in UTC, so writing this local date in UTC would
  // give the wrong day.
  expect(dateBounds(timeRange('today', local('2024-03-05 00:30')))).toEqual({ from: '2024-03-05', to: '2024-03-05' });
  // The year is taken from the local clock, already 2024 here though UTC is still in 2023, and its
  // bounds are then written in UTC.
  expect(dateBounds(timeRange('lastYear', local('2024-01-01 00:30')))).toEqual({ from: '2023-01-01', to: '2023-12-31' });
});

describe('the grouping of a span', () => {
  // Hours are cut to whole ones before they are compared: 24.9 counts as 24 and stays 'hour',
  // 1440.9 as 1440, which is 60 days and still 'day'. A span that runs backwards falls under
  // 'hour'.
  test.each([[0, 'hour'], [24.9, 'hour'], [25, 'day'], [1440.9, 'day'], [1441, 'month'], [-5, 'hour']])('of %s hours', (hours, grouping) => {
    const from = new Date(2024, 0, 1);
    expect(countGrouping(from, new Date(from.getTime() + hours * 3_600_000))).toBe(grouping);
  });
});
