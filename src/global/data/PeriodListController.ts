// A list whose rows show the figures of a period, which each page starts anew:
//   const c = useOwnController(() => new PeriodListController(kept, (asked) => find(QmApi).websites.list(asked)));
// The page shows <TimeRangeChoiceWidget value={bound(c.period, 'timeRangeDef')} /> and hands `...c.period` on to the page of a row.
import { observable } from 'mobx';
import type { ApiListResult } from '../../api/RestClient';
import { timeRange, type TimeRange, type TimeRangeDef } from '../../api/timeRange';
import { ListController } from './ListController';
import { onNewDay } from './newDay';

interface Period {
  timeRangeDef: TimeRangeDef;
}

type Fetch<T, Choice> = (asked: Choice & { page: number; name: string; range?: TimeRange }) => Promise<ApiListResult<T>>;

export class PeriodListController<T, Choice extends object> extends ListController<T, Choice & Period> {
  readonly period: Period;

  constructor(choice: () => Choice, fetch: Fetch<T, Choice>) {
    const period = observable<Period>({ timeRangeDef: 'last30Days' });
    super(() => ({ ...choice(), ...period }), (asked) => fetch({ ...asked, range: timeRange(asked.timeRangeDef) }));
    this.period = period;
  }

  override onInit() {
    return [...super.onInit(), onNewDay(() => void this.list.renew(true))];
  }
}
