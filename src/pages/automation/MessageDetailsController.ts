/*
 * Backs the details page of one automation message with its record, its picture and its figures.
 * It fills in what the shared message controller leaves open: where the details come from, where
 * the statistics come from, and which loads the page has. Every request goes to the newsletters
 * service under the newsletterId of the opened message.
 */
import type { Newsletter, NewsletterDetails } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import { type MessageStatisticsGrouping, timeRange, type TimeRange } from '../../api/timeRange';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { MessageController } from '../../global/statistics/MessageController';
import { find } from '../../navigation/scope';
import { followContent, messagePicture, unsentThumb } from '../../widgets/pictures/messagePicture';

/** A message that a workflow sends. The service keeps it among the newsletters. */
export class MessageDetailsController extends MessageController<Newsletter, NewsletterDetails> {
  readonly hasFigures = true;

  override onInit() {
    return [...super.onInit(), followContent(this.message.newsletterId, () => this.details)];
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.message.newsletterId, 'automationMessage');
  }

  get picture() {
    return messagePicture(unsentThumb, this.message.newsletterId);
  }

  protected get() {
    return find(QmApi).newsletters.get(this.message.newsletterId);
  }

  protected records(groupBy: MessageStatisticsGrouping, range?: TimeRange) {
    return find(QmApi).newsletters.statistics(this.message.newsletterId, groupBy, range);
  }

  /**
   * Leaves out `chartStatistics`, because the page of these messages draws no chart.
   */
  protected override loads() {
    return [this.statistics];
  }

  /** The page compares them with nothing. */
  protected override async downloadStatistics() {
    // An empty answer falls back to `this.empty()`, so a period without records still gives
    // figures to show.
    const [current = this.empty()] = await this.records('total', timeRange(this.timeRangeDef));
    return { current };
  }
}
