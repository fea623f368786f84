// The base of pages that show statistics for a period that the user picks:
//   class AutoresponderDetailsController extends StatisticsController<MessageStatistics> {
//     protected readonly empty = emptyStatistics;
//     protected since() { return this.autoresponder.createdOn; }
//     protected records(groupBy, range) { return find(QmApi).autoresponders.statistics(this.id, groupBy, range); }
//   }
// The page reads `c.statistics.value?.current`, `c.statistics.value?.previous` and `c.chartStatistics.value`.
import { reaction } from 'mobx';
import {
  countGrouping, type MessageStatisticsGrouping, previousTimeRange, timeRange, type TimeRange, type TimeRangeDef, type TimeSeries,
} from '../../api/timeRange';
import type { Controller } from '../../navigation/scope';
import { type Load, load } from '../data/load';
import { onNewDay } from '../data/newDay';

export interface PeriodStatistics<T> {
  current: T;
  /** What to compare with; all time has nothing before it. */
  previous?: T;
}

export abstract class StatisticsController<T> implements Controller {
  timeRangeDef: TimeRangeDef = 'last30Days';
  readonly statistics = load(() => this.downloadStatistics());
  readonly chartStatistics = load(() => this.downloadChartStatistics());

  /** What the service counted, in all or for each interval. */
  protected abstract records(groupBy: MessageStatisticsGrouping, range?: TimeRange): Promise<readonly T[]>;
  /** Stands in where it has no record. */
  protected abstract empty(): T;
  /** Where the chart of all time starts. */
  protected abstract since(): Date;

  onInit(): (() => void)[] {
    const downloadAll = () => void this.downloadAll();
    return [reaction(() => this.timeRangeDef, downloadAll), onNewDay(downloadAll)];
  }

  /** All that belongs to the chosen period. A page that shows more of it adds that. */
  protected loads(): Load<unknown>[] {
    return [this.statistics, this.chartStatistics];
  }

  /** Runs for each period that is chosen, and on each new day. */
  async downloadAll() {
    await Promise.all(this.loads().map((one) => one.run()));
  }

  /** The same as the page's refresh: what shows stays until the new figures come. */
  async refresh() {
    await Promise.all(this.loads().map((one) => one.refresh()));
  }

  protected async downloadStatistics(): Promise<PeriodStatistics<T>> {
    const total = async (range?: TimeRange) => (await this.records('total', range))[0] ?? this.empty();
    const before = previousTimeRange(this.timeRangeDef);
    const [current, previous] = await Promise.all([total(timeRange(this.timeRangeDef)), before && total(before)]);
    return { current, previous };
  }

  protected async downloadChartStatistics(): Promise<TimeSeries<T>> {
    const range = timeRange(this.timeRangeDef);
    const { from, to } = range ?? { from: this.since(), to: new Date() };
    return { from, to, data: await this.records(countGrouping(from, to), range) };
  }
}
