import { isSameDay } from 'date-fns/isSameDay';
import { reaction } from 'mobx';
import { type Controller, find } from '../../navigation/scope';
import { CampaignsController } from '../account/CampaignsController';
import { load } from '../data/load';
import { NotificationsService } from '../push/NotificationsService';
import { type DashboardItem, SettingsService } from '../settings/SettingsService';
import { isStatisticsOfferDue } from './statisticsOffer';

/** What shows until the user changes something. Their ids are fixed, so that these cards find their settings again at the next start. */
const firstItems: DashboardItem[] = ['lastNewsletter', 'listTrends', 'newContacts', 'latestBlogPost'].map((type) => ({ id: type, type }));

/** Who comes back to figures as old as this finds newer ones, in milliseconds. */
const oldAge = 60 * 60_000;

/** The layout of the dashboard: all of its cards, also those that the user's rights hide. There is one while somebody is signed in. */
export class DashboardController implements Controller {
  items: DashboardItem[] = firstItems;
  /** Counts the user's pulls to refresh, the new days and the returns after a long time, which every card follows. */
  refreshes = 0;
  /** Counts the other returns, for what may have gone out meanwhile. */
  returns = 0;
  private refreshedAt = Date.now();
  /** Whether the dashboard offers the statistics of newsletters as push messages. */
  readonly statisticsOffer = load(isStatisticsOfferDue);

  onInit() {
    const store = find(SettingsService);
    this.items = store.dashboardItems ?? firstItems;
    return [
      reaction(() => this.items, (items) => (store.dashboardItems = items)),
      reaction(() => find(NotificationsService).changes, this.statisticsOffer.refresh, { fireImmediately: true }),
    ];
  }

  add(item: DashboardItem) {
    this.items = [...this.items, item];
  }

  remove(id: string) {
    this.items = this.items.filter((item) => item.id !== id);
  }

  /** Puts these cards into this order. The others keep their places. */
  arrange(ids: readonly string[]) {
    const arranged = ids.flatMap((id) => this.items.find((item) => item.id === id) ?? []);
    this.items = this.items.map((item) => (ids.includes(item.id) ? arranged.shift() ?? item : item));
  }

  refresh() {
    // Cards of all lists are about new ones too.
    void find(CampaignsController).refresh();
    this.refreshCards();
  }

  /** On a return to the app and a new day, once the lists were loaded anew: without a connection what is there is better than nothing. */
  refreshOld() {
    if (Date.now() - this.refreshedAt >= oldAge || !isSameDay(Date.now(), this.refreshedAt)) this.refreshCards();
    else this.returns++;
  }

  private refreshCards() {
    this.refreshedAt = Date.now();
    this.refreshes++;
  }
}
