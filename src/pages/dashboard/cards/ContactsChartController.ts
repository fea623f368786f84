import { compareStructural, reaction } from 'mobx';
import type { TimeRangeDef } from '../../../api/timeRange';
import { preparedCampaigns } from '../../../global/account/CampaignsController';
import { campaignsSince, listSizes } from '../../../global/data/listSizes';
import { load } from '../../../global/data/load';
import { MainMenuController } from '../../../global/home/MainMenuController';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { CampaignsPeriodSettings, keepSettings, keptSettings } from './cardSettings';

/** How the contacts of the card's lists changed over its period. */
export class ContactsChartController implements Controller {
  /** None stand for all lists. */
  campaigns: string[];
  timeRangeDef: TimeRangeDef;
  readonly sizes = load(() => {
    const ids = preparedCampaigns(this.campaigns);
    return listSizes(this.timeRangeDef, ids, campaignsSince(ids));
  });
  private readonly cardId: string;

  constructor(cardId: string) {
    this.cardId = cardId;
    const kept = keptSettings(CampaignsPeriodSettings, cardId);
    this.campaigns = kept?.campaigns ?? [];
    this.timeRangeDef = kept?.timeRange ?? 'allTime';
  }

  onInit() {
    return [
      reaction(() => [this.timeRangeDef, preparedCampaigns(this.campaigns)], this.sizes.run, { equals: compareStructural }),
      keepSettings(this.cardId, () => ({ campaigns: this.campaigns, timeRange: this.timeRangeDef })),
    ];
  }

  openReport() {
    const { campaigns, timeRangeDef } = this;
    find(MainMenuController).openPage(Navigation.reports, { listItems: campaigns, timeRangeDef, tabToOpen: 'reportsContactsTab' });
  }
}
