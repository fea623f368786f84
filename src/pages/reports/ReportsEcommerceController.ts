/*
 * Loads store statistics when the tab opens and again on each new day, starting from the choices
 * it was opened with.
 */
import { onNewDay } from '../../global/data/newDay';
import { EcommerceStatisticsController } from '../../global/statistics/EcommerceStatisticsController';
import type { ReportsPageArguments } from '../../navigation/arguments';

export class ReportsEcommerceController extends EcommerceStatisticsController {
  constructor(opened: ReportsPageArguments | void) {
    // What another tab is opened with isn't about stores.
    const own = opened?.tabToOpen === 'reportsEcommerceTab' ? opened : undefined;
    // Opened for another tab, it starts with no shops chosen and the last 30 days.
    super(own?.listItems ?? [], own?.timeRangeDef ?? 'last30Days');
  }

  override onInit() {
    void this.statistics.run();
    return [...super.onInit(), onNewDay(this.statistics.run)];
  }
}
