import { cancelNewsletter } from '../../../global/data/cancelNewsletter';
import { load } from '../../../global/data/load';
import { NotificationsService } from '../../../global/push/NotificationsService';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { Navigation } from '../../../navigation/Navigation';
import { type Controller, find } from '../../../navigation/scope';
import { goBack, isShown } from '../../../navigation/stack';
import { openNewsletters } from './openNewsletters';

/** What follows a send: for a while it can still be cancelled. */
export class CreateNewsletterTimerPageController implements Controller {
  isCancelling = false;
  private isOver = false;
  private readonly statistics = load(() => find(NotificationsService).are24HMessageStatsEnabled());
  private readonly routeKey: string;

  constructor(routeKey: string) {
    this.routeKey = routeKey;
  }

  onInit() {
    void this.statistics.run();
  }

  /** Whether the user is known not to get the statistics of newsletters as push messages. */
  get offersNotifications(): boolean {
    return this.statistics.state !== 'loading' && !this.statistics.value;
  }

  enableNotifications() {
    find(AnalyticsController).logEvent('notification_enable_clicked');
    Navigation.main.backUntilMe();
    void Navigation.notifications.push();
  }

  async cancel(newsletterId: string) {
    if (this.isCancelling) return;
    find(AnalyticsController).logEvent('message_canceled');
    this.isCancelling = true;
    const status = await cancelNewsletter(newsletterId, 'scheduled');
    this.isCancelling = false;
    // Who has moved on meanwhile may be writing the next one.
    if (status && isShown(this.routeKey)) openNewsletters(status === 'draft' ? 'draftsTab' : undefined);
    else if (status || this.isOver) this.leave();
  }

  /** The time for cancelling is over. What is just being cancelled keeps the page open. */
  end() {
    this.isOver = true;
    if (!this.isCancelling) this.leave();
  }

  private leave() {
    goBack(this.routeKey);
  }
}
