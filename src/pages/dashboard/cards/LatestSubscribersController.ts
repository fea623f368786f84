import { compareStructural, reaction } from 'mobx';
import { QmApi } from '../../../api/QmApi';
import { defaultSearch } from '../../../api/search/SearchEnvelope';
import { preparedCampaigns } from '../../../global/account/CampaignsController';
import { contactChanges } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { MainMenuController } from '../../../global/home/MainMenuController';
import { SettingsService } from '../../../global/settings/SettingsService';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { CampaignsSettings } from './cardSettings';

/** The newest contacts of the lists that were chosen for the card. */
export class LatestSubscribersController implements Controller {
  readonly contacts = load(async () => {
    const search = defaultSearch({ campaignIds: this.campaigns, searchText: '' });
    const { data } = await find(QmApi).contacts.search(search, { page: 1, sort: 'createdOnDesc' });
    return data.slice(0, 3);
  });
  private readonly cardId: string;
  /** Without a choice the card is for all lists. */
  private chosen?: string[];

  constructor(cardId: string) {
    this.cardId = cardId;
    this.chosen = find(SettingsService).getDashboardItemData(CampaignsSettings, cardId)?.campaigns;
  }

  onInit() {
    return [
      reaction(() => this.campaigns, this.contacts.run, { equals: compareStructural }),
      contactChanges.follow((id) => {
        if (this.contacts.value?.some(({ contactId }) => contactId === id)) void this.contacts.refresh();
      }),
    ];
  }

  /** The chosen lists that there still are. */
  get campaigns(): string[] {
    return preparedCampaigns([], this.chosen);
  }

  choose(campaigns: string[]) {
    this.chosen = campaigns;
    find(SettingsService).setDashboardItemData(this.cardId, { campaigns });
  }

  showMore() {
    find(MainMenuController).openPage(Navigation.contacts, { campaigns: this.campaigns, sort: 'createdOnDesc' });
  }
}
