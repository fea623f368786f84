/*
 * Adds a period and the statistics for it to the picked website. The base class loads the website
 * and stores the settings, and this class loads the figures anew whenever the website, the period
 * or the dashboard's refresh count changes.
 */
import { reaction } from 'mobx';
import type { Website } from '../../../api/models/Website';
import { QmApi } from '../../../api/QmApi';
import { timeRange, type TimeRangeDef } from '../../../api/timeRange';
import { load } from '../../../global/data/load';
import { DashboardController } from '../../../global/home/DashboardController';
import { find } from '../../../navigation/scope';
import { keptSettings } from './cardSettings';
import { ObjectController } from './ObjectController';

/** The website that was picked for the card, and how it did in the card's period. */
export class WebsiteController extends ObjectController<Website> {
  timeRangeDef: TimeRangeDef;
  readonly statistics = load(() => find(QmApi).websites.statistics(this.itemId, timeRange(this.timeRangeDef)));

  constructor(cardId: string) {
    super(cardId, (api, id) => api.websites.get(id));
    this.timeRangeDef = keptSettings(cardId).timeRange ?? 'last30Days';
  }

  override onInit() {
    const refreshed = () => find(DashboardController).refreshes;
    // The base's reactions have to stay in the list, or a new pick would neither load nor be
    // stored.
    return [
      ...super.onInit(),
      reaction(() => [this.itemId, this.timeRangeDef, refreshed()], this.statistics.run, { fireImmediately: true }),
    ];
  }

  /**
   * The reaction in the base class stores whatever this returns, so a field left out here would
   * not be kept.
   */
  override get settings() {
    return { itemId: this.itemId, timeRange: this.timeRangeDef };
  }
}
