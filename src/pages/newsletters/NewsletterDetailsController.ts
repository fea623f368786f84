/*
 * Keeps the state of the page of one newsletter or draft and carries out what the user does there.
 * It supplies MessageController with the newsletter's own requests and dates, and onInit ties the
 * page to changes made elsewhere. Reusing, cancelling and deleting wait for an answer first, so
 * they go on only after a confirmation or while the route is still shown.
 */
import { reaction } from 'mobx';
import type { Newsletter, NewsletterDetails } from '../../api/models/Newsletter';
import { QmApi } from '../../api/QmApi';
import type { MessageStatisticsGrouping, TimeRange, TimeRangeDef } from '../../api/timeRange';
import { allowed } from '../../global/account/ACLController';
import { newsletterChanges } from '../../global/changes';
import { cancelNewsletter } from '../../global/data/cancelNewsletter';
import { confirmDeletion } from '../../global/data/deletion';
import { load } from '../../global/data/load';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { ask } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { MessageController } from '../../global/statistics/MessageController';
import { strings } from '../../l10n';
import type { NewsletterDetailsPageArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { goBack, isShown } from '../../navigation/stack';
import { followContent, messagePicture, thumbOf } from '../../widgets/pictures/messagePicture';
import { chartWindow } from './chartWindow';

/** A newsletter or a draft. */
export class NewsletterDetailsController extends MessageController<Newsletter, NewsletterDetails> {
  override timeRangeDef: TimeRangeDef = 'allTime';
  isCancelling = false;
  /**
   * Reads onlySegment anew at each run, so the same loader serves after the choice has changed;
   * without a single segment its value is undefined and no request is made.
   */
  private readonly segment = load(async () => (this.onlySegment === undefined ? undefined : find(QmApi).segments.get(this.onlySegment)));
  private readonly previewTagId?: string;
  private readonly routeKey: string;

  constructor({ newsletter, previewTagId }: NewsletterDetailsPageArgs, routeKey: string) {
    super(newsletter);
    this.routeKey = routeKey;
    this.previewTagId = previewTagId;
  }

  override onInit() {
    // The reaction runs at once for the segment known at the start, then whenever another one is
    // chosen. Its disposer is handed back with the others, and those of the base class have to
    // stay among them.
    return [
      ...super.onInit(),
      reaction(() => this.onlySegment, () => void this.segment.run(), { fireImmediately: true }),
      followContent(this.opened.newsletterId, () => this.details),
      newsletterChanges.keepOne(this.loading, this.opened, this.routeKey),
    ];
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.message.newsletterId, this.status === 'draft' ? 'draft' : 'newsletter');
  }

  get picture() {
    return messagePicture(thumbOf(this.message), this.message.newsletterId, this.previewTagId);
  }

  get status() {
    return this.message.sendMetrics.status;
  }

  /** Whether it has reached anybody. */
  get isSent() {
    return this.status === 'finished' || this.status === 'in_progress';
  }

  get hasFigures() {
    return this.isSent && allowed('emailMarketingStatistics');
  }

  get segmentName() {
    return this.segment.value?.name;
  }

  showRecipients() {
    const { newsletterId, name } = this.message;
    const messageStatistics = this.statistics.value?.current;
    // Until the statistics are there, a tap does nothing.
    if (messageStatistics) void Navigation.recipientsList.push({ messageStatistics, messageTypeOperator: 'newsletter', messageId: newsletterId, messageName: name });
  }

  async reuse() {
    find(AnalyticsController).logEvent('message_reuse');
    // A draft is awaited from latest(), anything else is taken as already loaded. The user can
    // leave during that wait, and the wizard then stays closed.
    const message = this.status === 'draft' ? await this.latest() : this.details;
    if (message && isShown(this.routeKey)) void Navigation.createNewsletter.push({ message });
  }

  async cancel() {
    // Kept from before the question, so that its message and its button speak of the same status.
    const isScheduled = this.status === 'scheduled';
    // Counts the tap; the second event below counts only those who confirm.
    find(AnalyticsController).logEvent('message_cancel_action');
    const confirmed = await ask({
      title: strings.cancelNewsletterTitle, message: isScheduled ? strings.cancelNewsletterInfo : strings.cancelNewsletterInProgressInfo,
      yes: isScheduled ? strings.cancelScheduleButton : strings.cancel, no: strings.noCancel,
    });
    if (!confirmed) return;
    find(AnalyticsController).logEvent('message_cancel_confirmation');
    this.isCancelling = true;
    // The status is read again here, because sending may have begun while the question was open.
    await cancelNewsletter(this.message.newsletterId, this.status);
    this.isCancelling = false;
  }

  async delete() {
    // Taken once, so the request and the notice to others name the same draft.
    const { newsletterId } = this.message;
    const deleted = await confirmDeletion({
      kind: 'draft', id: newsletterId, title: strings.deleteDraftTitle, message: strings.deleteDraftInfo, failed: strings.deleteDraftError,
      run: () => find(QmApi).newsletters.delete(newsletterId),
    });
    // Unless the deletion went through, the draft stays in the lists and the page stays open.
    if (!deleted) return;
    newsletterChanges.deleted(newsletterId);
    goBack(this.routeKey);
  }

  protected get() {
    return find(QmApi).newsletters.get(this.message.newsletterId);
  }

  protected records(groupBy: MessageStatisticsGrouping, range?: TimeRange) {
    return find(QmApi).newsletters.statistics(this.message.newsletterId, groupBy, range);
  }

  protected override since() {
    // A newsletter without a send date falls back on the date of the base class.
    return this.message.sendOn ?? super.since();
  }

  protected override async downloadChartStatistics() {
    const { shown, asked, groupBy } = chartWindow(this.since());
    // The two ranges have separate uses: asked goes to the service, shown is returned with the
    // data.
    return { ...shown, data: await this.records(groupBy, asked) };
  }

  /** The segment that the page calls by its name. */
  private get onlySegment() {
    const { selectedCampaigns, selectedSegments } = this.message.sendSettings;
    // One segment and no list gives that segment. A list beside it, or a second segment, gives
    // undefined, and then segmentName is undefined too.
    return selectedCampaigns.length === 0 && selectedSegments.length === 1 ? selectedSegments[0] : undefined;
  }
}
