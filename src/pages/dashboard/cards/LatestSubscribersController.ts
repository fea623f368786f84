/*
 * Loads the three newest contacts of the card's lists and keeps them current. The frame starts the
 * first load; after that the reactions set up in onInit load again when the lists or the contacts
 * change.
 */
import { compareStructural, reaction } from 'mobx';
import { QmApi } from '../../../api/QmApi';
import { defaultSearch } from '../../../api/search/SearchEnvelope';
import { contactChanges } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { MainMenuController } from '../../../global/home/MainMenuController';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { keepSettings, keptSettings } from './cardSettings';
import { cardCampaigns } from './chooseCampaigns';

/** The newest contacts of the lists that were chosen for the card. */
export class LatestSubscribersController implements Controller {
  readonly contacts = load(async () => {
    // The choice is read on each run, so a later run searches the lists chosen by then.
    const search = defaultSearch({ campaignIds: cardCampaigns(this.campaigns), searchText: '' });
    const { data } = await find(QmApi).contacts.search(search, { page: 1, sort: 'createdOnDesc' });
    // The first page comes newest first, so its start is what is wanted. Fewer than three contacts
    // give a shorter list, and none an empty one.
    return data.slice(0, 3);
  });
  campaigns: string[];
  private readonly cardId: string;

  constructor(cardId: string) {
    this.cardId = cardId;
    this.campaigns = keptSettings(cardId).campaigns ?? [];
  }

  /**
   * Lists are compared by content, so a new array with the same ids doesn't load again.
   */
  onInit() {
    return [
      reaction(() => cardCampaigns(this.campaigns), this.contacts.run, { equals: compareStructural }),
      keepSettings(this.cardId, () => ({ campaigns: this.campaigns })),
      contactChanges.follow(({ id }) => {
        // Without an id any contact may have changed. With one, only a contact on show matters:
        // while 7, 8 and 9 are shown, a change to 12 does nothing.
        if (id === undefined) void this.contacts.renew();
        else if (this.contacts.value?.some(({ contactId }) => contactId === id)) void this.contacts.refresh();
      }),
    ];
  }

  showMore() {
    find(MainMenuController).openPage(Navigation.contacts, { campaigns: this.campaigns, sort: 'createdOnDesc' });
  }
}
