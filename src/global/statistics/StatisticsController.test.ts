/*
 * Checks which requests a statistics page makes and what it makes of the answers. A small subclass
 * logs each request as text and answers from fixed rules, so the tests can compare both the log
 * and the loaded values. The scope that holds the page matters too: a changed period downloads
 * again only until that scope is closed. The clock is faked, because the periods are reckoned from
 * the present day.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { TimeRange } from '../../api/timeRange';
import { Scope } from '../../navigation/scope';
import { StatisticsController } from './StatisticsController';

/**
 * Its records are the lengths of the grouping's name, so a value tells which request it came from:
 * "total" gives 5 and "day" gives 3.
 */
class Sales extends StatisticsController<number> {
  asked: string[] = [];
  empty = () => 0;
  since = () => new Date(2024, 0, 10);
  async records(groupBy: string, range?: TimeRange) {
    // getMonth counts from 0, hence the 1 added to it. Without a range the request is for all
    // time.
    const period = range ? `${range.from.getMonth() + 1}/${range.from.getDate()}-${range.to.getMonth() + 1}/${range.to.getDate()}` : 'always';
    this.asked.push(`${groupBy} ${period}`);
    // A period that begins before 10 January has no record, which makes the base class fall back
    // on empty().
    return range && range.from < this.since() ? [] : [groupBy.length];
  }
}

// Otherwise the fake clock would stay for the tests that follow.
afterEach(() => void vi.useRealTimers());

test('a period is compared with the one before it, and charted from the start', async () => {
  // From 31 January the last 30 days are 1/1 to 1/30, without the present day, and the 30 days
  // before them are 12/2 to 12/31.
  vi.useFakeTimers({ now: new Date(2024, 0, 31, 12) });
  const page = new Scope();
  const sales = page.put(Sales, () => new Sales());
  await sales.downloadAll();
  // splice(0) also empties the log, so that the next check sees only later requests.
  expect(sales.asked.splice(0)).toEqual(['total 1/1-1/30', 'total 12/2-12/31', 'day 1/1-1/30']);
  // Both periods begin before 10 January and get no record, so these zeros come from empty().
  expect(sales.statistics.value).toEqual({ current: 0, previous: 0 });

  // Nothing is called here by hand: the reaction on timeRangeDef starts the download, so the test
  // has to wait for its result.
  sales.timeRangeDef = 'allTime';
  // The earlier chart began on 1 January, so this start date shows that the new one has arrived.
  await vi.waitFor(() => expect(sales.chartStatistics.value?.from).toEqual(new Date(2024, 0, 10)));
  // All time has no period before it, so there is one request for a total instead of two.
  expect(sales.asked.splice(0)).toEqual(['total always', 'day always']);
  expect(sales.statistics.value).toEqual({ current: 5, previous: undefined });

  // Closing ends the reaction, so the change of period below asks for nothing.
  page.close();
  sales.timeRangeDef = 'today';
  expect(sales.asked).toEqual([]);
});
