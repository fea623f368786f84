import { type Controller, find } from '../../navigation/scope';
import { autoresponderChanges, campaignChanges, contactChanges, newsletterChanges } from '../changes';
import { SettingsService } from '../settings/SettingsService';
import type { RecentActivityItem, RecentActivityType } from './RecentActivityItem';

/** Of what can be renamed or deleted on its page. */
export const visitedChanges = [autoresponderChanges, campaignChanges, contactChanges, newsletterChanges];

/** The details pages that the user opened last, newest first. */
export class RecentActivityController implements Controller {
  items: RecentActivityItem[] = [];

  onInit() {
    this.items = find(SettingsService).getRecentActivity();
    // The service still knows deleted contacts.
    return visitedChanges.map((one) => one.follow((change) => change.kind === 'deleted' && this.forget(change.id)));
  }

  /** Every details page calls it when it is ready. */
  addNewActivity(itemId: string, activityType: RecentActivityType) {
    const others = this.items.filter((item) => item.itemId !== itemId || item.activityType !== activityType);
    this.keep([{ itemId, activityType, timestamp: new Date() }, ...others].slice(0, 4));
  }

  /** For another user; the store is cleared with all else. */
  clear() {
    this.items = [];
  }

  private forget(itemId: string) {
    this.keep(this.items.filter((item) => item.itemId !== itemId));
  }

  private keep(items: RecentActivityItem[]) {
    this.items = items;
    find(SettingsService).setRecentActivity(items);
  }
}
