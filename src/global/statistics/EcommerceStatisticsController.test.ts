import { expect, test, vi } from 'vitest';
import type { Shop } from '../../api/models/Shop';
import { QmApi } from '../../api/QmApi';
import { dateBounds, type TimeRange, type TimeRangeDef } from '../../api/timeRange';
import { observed, register } from '../../navigation/scope';
import { ErrorController } from '../reporting/ErrorController';
import { EcommerceStatisticsController } from './EcommerceStatisticsController';

const shop = (shopId: string, createdOn: Date) => ({ shopId, createdOn }) as Shop;
const all = [shop('newest', new Date(2024, 8, 2)), shop('new', new Date(2024, 6, 12)), shop('old', new Date(2021, 4, 20))];
const shops = vi.fn(async () => ({ data: all }));
const asked: string[] = [];
/**
 * Notes days without the time, since a store's date is midnight here and the end of the period is
 * 15:00.
 */
const note = (what: string, ids: readonly string[], range: TimeRange) => {
  const { from, to } = dateBounds(range);
  asked.push(`${what} of ${ids} from ${from} to ${to}`);
};
/** Answers by months, from January 2021 on. They begin in UTC, which is the evening before west of Greenwich. */
const months = Array.from({ length: 45 }, (_, i) => ({ timeInterval: new Date(2021, i, 1, -5), revenue: i, orders: 1 }));
register(QmApi, {
  ecommerce: {
    shops,
    performance: async (ids: string[], range: TimeRange) => note('performance', ids, range),
    revenue: async (ids: string[], range: TimeRange) => {
      note('revenue', ids, range);
      return { timeSeries: months };
    },
  },
} as unknown as QmApi);
const captureException = vi.fn();
register(ErrorController, { captureException } as unknown as ErrorController);

async function statistics(chosen: string[], period: TimeRangeDef) {
  asked.length = 0;
  const { statistics: loaded } = observed(new EcommerceStatisticsController(chosen, period));
  await loaded.run();
  return loaded;
}

// The clock decides the expected dates: 61 days back is 13 July 2024, twelve months back 12
// September 2023, and last month is August.
vi.useFakeTimers({ now: new Date(2024, 8, 12, 15) });

// For `newest`, performance starts with the store on 2 September, revenue is asked for a full
// year, and the chart starts on 13 July. Months from 30 June on are kept, so July, which begins
// that evening in the answer, counts: three points. For `old`, May 2021 is the fifth of 45 months,
// which leaves 41.
test.each([
  ['a store of ten days, which has only one', ['newest'], 'newest', '2024-09-02', '2023-09-12', '2024-07-13', 3],
  ['a store of two months', ['new'], 'new', '2024-07-12', '2023-09-12', '2024-07-12', 3],
  ['a store of three years', ['new', 'old'], 'new,old', '2021-05-20', '2021-05-20', '2021-05-20', 41],
  ['stores that are gone stand for all', ['gone'], 'newest,new,old', '2021-05-20', '2021-05-20', '2021-05-20', 41],
])('all time begins with the oldest store and is charted by months: %s', async (_, chosen, ids, since, askedFrom, from, points) => {
  const { value } = await statistics(chosen, 'allTime');
  expect(asked).toEqual([`performance of ${ids} from ${since} to 2024-09-12`, `revenue of ${ids} from ${askedFrom} to 2024-09-12`]);
  expect([dateBounds(value?.series).from, value?.series.data.length]).toEqual([from, points]);
});

test('without the list of stores only chosen ones show, and a retry loads it', async () => {
  shops.mockRejectedValue(new Error('offline'));
  expect((await statistics(['new'], 'lastMonth')).state).toBe('done');
  expect(asked).toContain('performance of new from 2024-08-01 to 2024-08-31');
  expect((await statistics([], 'lastMonth')).state).toBe('error');
  const failed = await statistics(['new'], 'allTime');
  // All time needs the date of the oldest store, so the failed list ends the run before anything
  // else is asked.
  expect([failed.state, asked]).toEqual(['error', []]);
  shops.mockResolvedValue({ data: all });
  // The same controller still has no stores, so this run fetches them again.
  await failed.run();
  expect(failed.state).toBe('done');
});
