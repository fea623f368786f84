import { reaction } from 'mobx';
import { EcommerceStatisticsController } from '../../../global/data/EcommerceStatisticsController';
import { MainMenuController } from '../../../global/home/MainMenuController';
import { SettingsService } from '../../../global/settings/SettingsService';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { ShopsSettings } from './cardSettings';

/** How the card's stores did in its period. */
export class EcommerceCardController extends EcommerceStatisticsController {
  private readonly cardId: string;

  constructor(cardId: string) {
    const kept = find(SettingsService).getDashboardItemData(ShopsSettings, cardId);
    super(kept?.shops ?? [], kept?.timeRange ?? 'allTime');
    this.cardId = cardId;
  }

  override onInit() {
    const keep = (settings: object) => find(SettingsService).setDashboardItemData(this.cardId, settings);
    return [...super.onInit(), reaction(() => ({ shops: this.chosen, timeRange: this.timeRangeDef }), keep)];
  }

  openReport() {
    const { shopIds, timeRangeDef } = this;
    find(MainMenuController).openPage(Navigation.reports, { listItems: shopIds, timeRangeDef, tabToOpen: 'reportsEcommerceTab' });
  }
}
