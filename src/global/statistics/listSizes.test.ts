/*
 * Checks which grouping and range listSizes asks the service for, and how many records it passes
 * on. Each case sets the clock, asks for one period and then reads the last call of a mocked
 * service that returns the same 30 records to everyone. The expected ranges are in local time, and
 * the last test depends on the time zone that the tests run in.
 */
import { format } from 'date-fns/format';
import { afterEach, expect, test, vi } from 'vitest';
import { QmApi } from '../../api/QmApi';
import type { TimeRange, TimeRangeDef } from '../../api/timeRange';
import { register } from '../../navigation/scope';
import { listSizes } from './listSizes';

/**
 * More than the hours of a day, so that a cut to 24 or 23 shows in the length.
 */
const records = Array.from({ length: 30 }, (_, i) => i);
const sizes = vi.fn<(asked: { grouping: string; range?: TimeRange }) => Promise<number[]>>(async () => records);
register(QmApi, { campaigns: { sizes } } as unknown as QmApi);
afterEach(() => void vi.useRealTimers());

/**
 * `since` counts only for all time, so the other periods can leave it out. The times name no zone
 * and are read as local.
 */
function ask(now: string, period: TimeRangeDef, since = now) {
  // The clock must be set before listSizes runs, as both the range and the grouping follow from
  // the present time.
  vi.useFakeTimers({ now: new Date(now) });
  return listSizes(period, ['L1'], new Date(since));
}

// On a Monday, the next day and the day after it.
test.each<[now: string, period: TimeRangeDef, asked: string, since?: string]>([
  ['2024-03-04 09:30', 'today', 'hour 03-04 00:00 - 03-04 09:00'],
  ['2024-03-04 09:30', 'thisWeek', 'hour 03-04 00:00 - 03-04 09:00'],
  ['2024-03-05 00:30', 'thisWeek', 'hour 03-04 00:00 - 03-05 00:00'],
  ['2024-03-06 09:30', 'thisWeek', 'day 03-04 00:00 - 03-06 09:30'],
  ['2024-03-06 09:30', 'yesterday', 'hour 03-05 00:00 - 03-06 00:00'],
  ['2024-03-06 09:30', 'last30Days', 'day 02-05 00:00 - 03-05 23:59'],
  ['2024-01-01 00:30', 'thisYear', 'hour 01-01 00:00 - 01-01 00:00'],
  ['2024-03-06 09:30', 'lastYear', 'month 01-01 00:00 - 12-31 23:59'],
  ['2024-03-06 09:30', 'allTime', 'hour 03-05 20:00 - 03-06 09:00', '2024-03-05 20:17'],
  ['2024-03-06 09:30', 'allTime', 'day', '2024-03-01 12:00'],
  ['2024-03-06 09:30', 'allTime', 'month', '2023-03-01 12:00'],
])('%s, %s: %s', async (now, period, asked, since) => {
  // Only yesterday is cut to its hours, 24 on 5 March. For the other periods all 30 records come
  // through.
  expect((await ask(now, period, since)).data).toHaveLength(period === 'yesterday' ? 24 : 30);
  // The mock is never reset, but its last call is the one just made.
  const { grouping, range } = sizes.mock.lastCall![0];
  // All time by day or month is asked without a range, which leaves the grouping alone. Hourly
  // requests have both ends set back to the full hour: 20:17 to 09:30 becomes 20:00 to 09:00,
  // while a daily one keeps its 09:30.
  expect([grouping, ...(range ? [format(range.from, 'MM-dd HH:mm'), '-', format(range.to, 'MM-dd HH:mm')] : [])].join(' ')).toBe(asked);
});

// The length has to come from the real distance between the two midnights, not from a fixed 24.
test('yesterday ends at midnight, also when the clocks went forward', async () => {
  // Yesterday is 31 March 2024, when European clocks skipped an hour, so 23 records stay. In a
  // zone without that change, such as UTC, the day has 24 hours and the check fails.
  expect((await ask('2024-04-01 09:30', 'yesterday')).data).toHaveLength(23);
});
