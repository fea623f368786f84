/*
 * Adds to the shared e-commerce statistics what a card needs: it starts from the card's kept
 * stores and period, keeps later changes, and opens the full report.
 */
import { MainMenuController } from '../../../global/home/MainMenuController';
import { EcommerceStatisticsController } from '../../../global/statistics/EcommerceStatisticsController';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { keepSettings, keptSettings } from './cardSettings';

/** How the card's stores did in its period. */
export class EcommerceCardController extends EcommerceStatisticsController {
  private readonly cardId: string;

  constructor(cardId: string) {
    // Read into locals because super needs them and this can't be used before it. A card with
    // nothing kept starts with no stores listed and all time.
    const { shops = [], timeRange = 'allTime' } = keptSettings(cardId);
    super(shops, timeRange);
    this.cardId = cardId;
  }

  override onInit() {
    // The inherited reactions have to stay in the list, or the statistics would stop following the
    // choice.
    return [...super.onInit(), keepSettings(this.cardId, () => ({ shops: this.chosen, timeRange: this.timeRangeDef }))];
  }

  openReport() {
    const { shopIds, timeRangeDef } = this;
    find(MainMenuController).openPage(Navigation.reports, { listItems: shopIds, timeRangeDef, tabToOpen: 'reportsEcommerceTab' });
  }
}
