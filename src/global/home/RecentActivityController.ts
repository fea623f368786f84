import { reaction } from 'mobx';
import { type Controller, find } from '../../navigation/scope';
import { contactChanges } from '../changes';
import { SettingsService } from '../settings/SettingsService';
import type { RecentActivityItem, RecentActivityType } from './RecentActivityItem';

/** The details pages that the user opened last, newest first. */
export class RecentActivityController implements Controller {
  items: RecentActivityItem[] = [];

  onInit() {
    const store = find(SettingsService);
    this.items = store.getRecentActivity();
    return [
      reaction(() => this.items, (items) => store.setRecentActivity(items)),
      // The service still knows deleted contacts.
      contactChanges.follow((change) => change.kind === 'deleted' && this.forget(change.id)),
    ];
  }

  /** Every details page calls it when it is ready. */
  addNewActivity(itemId: string, activityType: RecentActivityType) {
    const others = this.items.filter((item) => item.itemId !== itemId || item.activityType !== activityType);
    this.items = [{ itemId, activityType, timestamp: new Date() }, ...others].slice(0, 4);
  }

  private forget(itemId: string) {
    this.items = this.items.filter((item) => item.itemId !== itemId);
  }

  clear() {
    this.items = [];
  }
}
