import { reaction } from 'mobx';
import { isRefusal } from '../../../api/ApiException';
import { autoresponderChanges, campaignChanges, type Change, contactChanges, newsletterChanges } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { RecentActivityController } from '../../../global/home/RecentActivityController';
import { type Controller, find } from '../../../navigation/scope';
import { loadActivity } from './recentActivities';

/** What can be renamed or deleted on the page that it opens. */
const changes = [autoresponderChanges, campaignChanges, contactChanges, newsletterChanges];

/** What the user visited last, loaded anew: names change, and things are deleted. */
export class RecentActivityCardController implements Controller {
  readonly activities = load(async () => {
    const loads = await Promise.allSettled(find(RecentActivityController).items.map(loadActivity));
    const found = loads.flatMap((one) => (one.status === 'fulfilled' ? one.value ?? [] : []));
    // What is deleted or forbidden is left out, but a service that fails doesn't look like somebody who has visited nothing.
    const failure = loads.find((one) => one.status === 'rejected' && !isRefusal(one.reason));
    if (found.length === 0 && failure?.status === 'rejected') throw failure.reason;
    return found;
  });

  onInit() {
    return [reaction(() => find(RecentActivityController).items, this.activities.renew), ...changes.map((one) => one.follow(this.followChange))];
  }

  private followChange({ id }: Change<unknown>) {
    if (id === undefined) void this.activities.renew();
    else if (this.activities.value?.some(({ item }) => item.itemId === id)) void this.activities.refresh();
  }
}
