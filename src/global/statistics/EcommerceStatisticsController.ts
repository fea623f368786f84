import { min } from 'date-fns/min';
import { startOfMonth } from 'date-fns/startOfMonth';
import { subDays } from 'date-fns/subDays';
import { subMonths } from 'date-fns/subMonths';
import { reaction } from 'mobx';
import type { EcommercePerformanceStatistics, EcommerceStatistics, Shop } from '../../api/models/Shop';
import { QmApi } from '../../api/QmApi';
import { timeRange, type TimeRange, type TimeRangeDef, type TimeSeries } from '../../api/timeRange';
import { type Controller, find } from '../../navigation/scope';
import { load } from '../data/load';
import { ErrorController } from '../reporting/ErrorController';

interface ShopsStatistics {
  performance: EcommercePerformanceStatistics;
  /** Revenue and orders over time. */
  series: TimeSeries<EcommerceStatistics>;
}

export const allShops = async () => (await find(QmApi).ecommerce.shops({ perPage: 1000 })).data;

/** How the chosen stores did in the chosen period. */
export class EcommerceStatisticsController implements Controller {
  /** Every store of the account, once they are known. */
  shops?: readonly Shop[];
  timeRangeDef: TimeRangeDef;
  /** Nothing when there is no store. */
  readonly statistics = load(async (): Promise<ShopsStatistics | undefined> => {
    if (!this.shops?.length) await this.loadShops();
    return this.shopIds.length > 0 ? this.download() : undefined;
  });
  protected chosen: string[];

  constructor(chosen: string[], period: TimeRangeDef) {
    this.chosen = chosen;
    this.timeRangeDef = period;
  }

  onInit(): (() => void)[] {
    return [reaction(() => [this.chosen, this.timeRangeDef], this.statistics.run)];
  }

  /** The chosen stores that there still are. Without any it is all of them. */
  get shopIds(): string[] {
    if (!this.shops) return this.chosen;
    const all = this.shops.map(({ shopId }) => shopId);
    const left = all.filter((id) => this.chosen.includes(id));
    return left.length > 0 ? left : all;
  }

  choose(shopIds: string[]) {
    this.chosen = shopIds;
  }

  private async loadShops() {
    try {
      this.shops = await allShops();
    } catch (error) {
      // Chosen stores can be asked for by their ids alone, but not where all time starts.
      if (this.chosen.length === 0 || this.timeRangeDef === 'allTime') throw error;
      find(ErrorController).captureException(error);
    }
  }

  private async download(): Promise<ShopsStatistics> {
    const { shopIds } = this;
    const { ecommerce } = find(QmApi);
    const revenue = async (range: TimeRange) => (await ecommerce.revenue(shopIds, range)).timeSeries;
    const period = timeRange(this.timeRangeDef);
    if (period) {
      const [performance, data] = await Promise.all([ecommerce.performance(shopIds, period), revenue(period)]);
      return { performance, series: { ...period, data } };
    }
    const to = new Date();
    const since = min((this.shops ?? []).filter(({ shopId }) => shopIds.includes(shopId)).map(({ createdOn }) => createdOn));
    // All time is charted by months. The service counts by them when it is asked for a year, and the chart when it covers more than 60 days.
    const from = min([since, subDays(to, 61)]);
    const [performance, months] = await Promise.all([
      ecommerce.performance(shopIds, { from: since, to }), revenue({ from: min([since, subMonths(to, 12)]), to }),
    ]);
    // The service may begin its months in another time zone.
    const first = subDays(startOfMonth(from), 1);
    return { performance, series: { from, to, data: months.filter(({ timeInterval }) => timeInterval >= first) } };
  }
}
