// The page of one thing that the app only shows, such as a form: at once as the page before knows it, then as the service tells.
//   const c = useController(DetailsController<WebForm, WebFormDetails>, () => new DetailsController({
//     opened: form, activity: ['form', form.formId], get: () => find(QmApi).forms.get(form.formId),
//   }));
// The page reads `c.item`, which stays when it can't be loaded anew. Where the user picks the period of its figures, take a
// PeriodDetailsController: it also has `c.statistics` and `c.timeRangeDef`.
import { reaction } from 'mobx';
import { timeRange, type TimeRange, type TimeRangeDef } from '../../api/timeRange';
import { type Controller, find } from '../../navigation/scope';
import { RecentActivityController } from '../home/RecentActivityController';
import type { RecentActivityType } from '../home/RecentActivityItem';
import { type Load, load } from './load';
import { onNewDay } from './newDay';

interface Description<Known, Details extends Known> {
  opened: Known;
  /** How it is listed among what the user visited last, where it is. */
  activity?: [type: RecentActivityType, id: string];
  get: () => Promise<Details>;
  /** The page before has it as a whole: nothing loads until the user asks for it. */
  isWhole?: boolean;
}

export class DetailsController<Known, Details extends Known = Known> implements Controller {
  readonly details = load(() => this.of.get());
  private readonly of: Description<Known, Details>;

  constructor(of: Description<Known, Details>) {
    this.of = of;
  }

  onInit(): void | (() => void)[] {
    if (!this.of.isWhole) void this.details.run();
  }

  onReady() {
    const [type, id] = this.of.activity ?? [];
    if (type && id) find(RecentActivityController).addNewActivity(id, type);
  }

  get item(): Known | Details {
    return this.details.value ?? this.of.opened;
  }

  async refresh() {
    await this.details.refresh();
  }
}

interface PeriodDescription<Known, Statistics> extends Description<Known, Known> {
  count: (range?: TimeRange) => Promise<Statistics>;
  /** The period to start with. */
  timeRangeDef?: TimeRangeDef;
}

/** Takes what the page before knows for new until the user asks for more. */
export class PeriodDetailsController<Known, Statistics> extends DetailsController<Known> {
  timeRangeDef: TimeRangeDef;
  readonly statistics: Load<Statistics>;

  constructor({ count, timeRangeDef = 'last30Days', ...of }: PeriodDescription<Known, Statistics>) {
    super(of);
    this.timeRangeDef = timeRangeDef;
    this.statistics = load(() => count(timeRange(this.timeRangeDef)));
  }

  override onInit() {
    void this.statistics.run();
    const reload = () => void Promise.all([this.details.refresh(), this.countAnew()]);
    return [reaction(() => this.timeRangeDef, reload), onNewDay(reload)];
  }

  /** Where the figures of another period can't be loaded, those that were there don't stand in for them. */
  private async countAnew() {
    await this.statistics.run();
    if (this.statistics.state === 'error') this.statistics.value = undefined;
  }

  /** What can be shared: figures of another period than the chosen one can't. */
  get current(): Statistics | undefined {
    return this.statistics.state === 'done' ? this.statistics.value : undefined;
  }

  override async refresh() {
    await Promise.all([this.details.refresh(), this.statistics.refresh()]);
  }
}
