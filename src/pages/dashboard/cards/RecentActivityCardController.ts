import { reaction } from 'mobx';
import { isRefusal } from '../../../api/ApiException';
import type { Change } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { RecentActivityController, visitedChanges } from '../../../global/home/RecentActivityController';
import type { RecentActivityItem } from '../../../global/home/RecentActivityItem';
import { type Controller, find } from '../../../navigation/scope';
import { loadActivity } from './recentActivities';

/** What the user visited last, loaded anew: names change, and things are deleted. */
export class RecentActivityCardController implements Controller {
  readonly activities = load(async () => {
    const loads = await Promise.allSettled(find(RecentActivityController).items.map(this.loadOne));
    const found = loads.flatMap((one) => (one.status === 'fulfilled' ? one.value ?? [] : []));
    // What is deleted or forbidden is left out, but a service that fails doesn't look like somebody who has visited nothing.
    const failure = loads.find((one) => one.status === 'rejected' && !isRefusal(one.reason));
    if (found.length === 0 && failure?.status === 'rejected') throw failure.reason;
    return found;
  });

  onInit() {
    return [reaction(() => find(RecentActivityController).items, this.activities.renew), ...visitedChanges.map((one) => one.follow(this.followChange))];
  }

  /** What can't be asked for stays as it was known. */
  private async loadOne(item: RecentActivityItem): ReturnType<typeof loadActivity> {
    const known = this.activities.value?.find((one) => one.item.itemId === item.itemId);
    return loadActivity(item).catch((error: unknown) => (known && !isRefusal(error) ? known : Promise.reject(error)));
  }

  private followChange(change: Change<unknown>) {
    if (change.id === undefined || this.activities.value?.some(({ item }) => item.itemId === change.id)) void this.activities.renew();
  }
}
