import { compareStructural, reaction } from 'mobx';
import type { TimeRangeDef } from '../../../api/timeRange';
import { CampaignsController, leftCampaigns, preparedCampaigns } from '../../../global/account/CampaignsController';
import { load } from '../../../global/data/load';
import { MainMenuController } from '../../../global/home/MainMenuController';
import { campaignsSince, listSizes } from '../../../global/statistics/listSizes';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { keepSettings, keptSettings } from './cardSettings';

const asked = new Map<string, ReturnType<typeof listSizes>>();

/** "List trends" and "New contacts" show the same sizes, and ask for them at the same moment. */
function sharedSizes(period: TimeRangeDef, campaignIds: string[]) {
  const key = [period, ...campaignIds].join();
  const sizes = asked.get(key) ?? listSizes(period, campaignIds, campaignsSince(campaignIds));
  asked.set(key, sizes);
  setTimeout(() => asked.delete(key));
  return sizes;
}

/** How the contacts of the card's lists changed over its period. */
export class ContactsChartController implements Controller {
  /** None stand for all lists. */
  campaigns: string[];
  timeRangeDef: TimeRangeDef;
  readonly sizes = load(() => sharedSizes(this.timeRangeDef, leftCampaigns(this.campaigns)));
  private readonly cardId: string;

  constructor(cardId: string) {
    this.cardId = cardId;
    const { campaigns = [], timeRange = 'allTime' } = keptSettings(cardId);
    this.campaigns = campaigns;
    this.timeRangeDef = timeRange;
  }

  onInit() {
    return [
      reaction(() => [this.timeRangeDef, preparedCampaigns(this.campaigns)], this.sizes.run, { equals: compareStructural }),
      // They follow what is added or deleted elsewhere in the app.
      reaction(() => find(CampaignsController).totalSubscribers, this.sizes.renew),
      keepSettings(this.cardId, () => ({ campaigns: this.campaigns, timeRange: this.timeRangeDef })),
    ];
  }

  openReport() {
    const { campaigns, timeRangeDef } = this;
    find(MainMenuController).openPage(Navigation.reports, { listItems: campaigns, timeRangeDef, tabToOpen: 'reportsContactsTab' });
  }
}
