/*
 * Backs the details page of one autoresponder: its record, picture and statistics, and the actions
 * to switch, edit and delete it or to open its recipients. The base class runs the loads through
 * `get` and `records`, which both ask by the id taken from the opened autoresponder. Changes of
 * status and deletions go through `autoresponderChanges`, which the list of autoresponders uses
 * too. Actions that wait for the service use the route key to tell whether their page is still the
 * one shown.
 */
import type { Autoresponder, AutoresponderDetails } from '../../api/models/Autoresponder';
import { bestContent } from '../../api/models/Message';
import { QmApi } from '../../api/QmApi';
import type { MessageStatisticsGrouping, TimeRange } from '../../api/timeRange';
import { allowed } from '../../global/account/ACLController';
import { autoresponderChanges } from '../../global/changes';
import { confirmDeletion } from '../../global/data/deletion';
import { changeStatus } from '../../global/data/statusChange';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { MessageController } from '../../global/statistics/MessageController';
import { strings } from '../../l10n';
import type { AutoresponderDetailsPageArgs } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { goBack, isShown } from '../../navigation/stack';
import { autoresponderThumb, followContent, messagePicture } from '../../widgets/pictures/messagePicture';

export class AutoresponderDetailsController extends MessageController<Autoresponder, AutoresponderDetails> {
  private readonly id: string;
  private readonly previewTagId?: string;
  /**
   * Names the page that this controller belongs to. `showRecipients` and `edit` check it after
   * their waits, and `delete` uses it to go back.
   */
  private readonly routeKey: string;

  constructor({ autoresponder, previewTagId }: AutoresponderDetailsPageArgs, routeKey: string) {
    super(autoresponder);
    this.id = autoresponder.autoresponderId;
    this.routeKey = routeKey;
    this.previewTagId = previewTagId;
  }

  override onInit() {
    return [
      ...super.onInit(),
      followContent(this.id, () => this.details),
      autoresponderChanges.keepOne(this.loading, this.opened, this.routeKey),
    ];
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.id, 'autoresponder');
  }

  get picture() {
    return messagePicture(autoresponderThumb, this.id, this.previewTagId);
  }

  /**
   * Asked anew at each read, so the page follows the right to statistics rather than a value fixed
   * at the start.
   */
  get hasFigures() {
    return allowed('emailMarketingStatistics');
  }

  /** One that says nothing can't be switched on. The list doesn't tell what they say. */
  get canSwitch() {
    // Until the details are loaded the right alone decides. After that the content counts too: if
    // `bestContent` gives an empty string, this is false even for a user with the right.
    return allowed('autoresponderModify') && (!this.details || bestContent(this.details.content) !== '');
  }

  /** The list that opens is of all time, whatever period shows here, and so are the numbers above it. */
  async showRecipients() {
    try {
      // No range is passed, which makes the figures cover all time. An empty answer becomes
      // `this.empty()`, so the next page gets a statistics object in that case as well.
      const [messageStatistics = this.empty()] = await this.records('total');
      // The request takes time, and the user may have moved on. Without this check the list of
      // recipients would open on top of some other page.
      if (!isShown(this.routeKey)) return;
      void Navigation.recipientsList.push({ messageStatistics, messageTypeOperator: 'autoresponder', messageId: this.id, messageName: this.message.name });
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.recipientsDownloadError);
    }
  }

  async edit() {
    // The editor gets what `latest` gives after the wait, not the record that the page was opened
    // with. If that yields nothing, or this page is no longer shown, no editor opens.
    const message = await this.latest();
    if (message && isShown(this.routeKey)) void Navigation.createAutoresponder.push({ message });
  }

  async setEnabled(enabled: boolean) {
    find(AnalyticsController).logEvent('autoresponder_change_status');
    const wanted = enabled ? 'enabled' : 'disabled';
    // `run` sends the change and `get` reads the autoresponder again. `isDone` accepts a record
    // only when its status equals the wanted one, so switching on is done at 'enabled' and not
    // before.
    await changeStatus({
      changes: autoresponderChanges, id: this.id, run: () => find(QmApi).autoresponders.setStatus(this.id, wanted), get: this.get,
      isDone: ({ status }) => status === wanted, failed: strings.autoresponderUpdateStatusError,
    });
  }

  async delete() {
    const deleted = await confirmDeletion({
      kind: 'autoresponder', id: this.id, title: strings.deleteAutoresponderTitle, message: strings.deleteAutoresponderInfo,
      failed: strings.deleteAutoresponderError, run: () => find(QmApi).autoresponders.delete(this.id),
    });
    // If the deletion isn't confirmed or doesn't succeed, the page stays open and nothing is
    // announced.
    if (!deleted) return;
    autoresponderChanges.deleted(this.id);
    goBack(this.routeKey);
  }

  protected get() {
    return find(QmApi).autoresponders.get(this.id);
  }

  protected records(groupBy: MessageStatisticsGrouping, range?: TimeRange) {
    return find(QmApi).autoresponders.statistics(this.id, groupBy, range);
  }
}
