import type { MessageStatistics } from '../../api/models/MessageStatistics';
import { messageCondition, type MessageOperator } from '../../api/search/conditions';
import type { Sort } from '../../api/Sort';
import { keptChoice } from '../../global/data/keptChoice';
import { showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { strings } from '../../l10n';
import type { RecipientsArguments } from '../../navigation/arguments';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { isShown } from '../../navigation/stack';
import { ContactGroupController } from './ContactGroupController';

const order = keptChoice<{ sort: Sort }>({ sort: 'nameAsc' });

/** As many as a new message can be handed. */
const most = 1000;

const sizes: Record<MessageOperator, (statistics: MessageStatistics) => number> = {
  all: ({ sent }) => sent,
  opened: ({ uniqueOpened }) => uniqueOpened,
  clicked: ({ uniqueClicked }) => uniqueClicked,
  notOpened: ({ sent, uniqueOpened }) => sent - uniqueOpened,
  notClicked: ({ sent, uniqueClicked }) => sent - uniqueClicked,
};

/** Who got a message, by what they did with it. */
export class RecipientsController extends ContactGroupController {
  operator: MessageOperator = 'all';
  private readonly message: RecipientsArguments;
  private readonly routeKey: string;

  constructor(message: RecipientsArguments, routeKey: string) {
    super(order());
    this.message = message;
    this.routeKey = routeKey;
  }

  /** By the message's statistics. */
  size(operator: MessageOperator): number {
    return sizes[operator](this.message.messageStatistics);
  }

  /** While somebody is searched for, only those found count, once the service has said how many they are. */
  get canBeSentTo(): boolean {
    const size = this.search === '' ? this.size(this.operator) : this.contacts.total ?? 1;
    return size >= 1 && size <= most;
  }

  /** Starts a new message to the whole group, or to those of it who are searched for, however many of them show. */
  async sendMessage() {
    find(AnalyticsController).logEvent('sent_to_recipients');
    const { operator, search, message: { messageName } } = this;
    try {
      const { data: contacts, pagination: { totalItems } } = await this.load({ perPage: most }, search);
      if (!isShown(this.routeKey) || operator !== this.operator || search !== this.search) return;
      if (totalItems > contacts.length) showErrorSnackBar(strings.tooManyRecipients);
      else if (totalItems === 0) showErrorSnackBar(strings.noResultsText);
      else if (search === '') void Navigation.createNewsletter.push({ recipients: { operator, contacts, messageName } });
      else void Navigation.createNewsletter.push({ manuallySelectedContacts: contacts });
    } catch (error) {
      find(ErrorController).captureException(error);
      showErrorSnackBar(strings.recipientsDownloadError);
    }
  }

  protected get conditions() {
    const { operator, message: { messageTypeOperator, messageId } } = this;
    const condition = (group: MessageOperator) => messageCondition(group, messageTypeOperator, messageId);
    // Who never got the message hasn't opened it either.
    return operator === 'notOpened' || operator === 'notClicked' ? [condition(operator), condition('all')] : [condition(operator)];
  }
}
