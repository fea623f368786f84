import { when } from 'mobx';
import { QmApi } from '../../../api/QmApi';
import { serviceNow } from '../../../api/serviceClock';
import { reachedSendingLimit } from '../../../global/account/AccountController';
import { newsletterChanges } from '../../../global/changes';
import { load } from '../../../global/data/load';
import { overlays, showErrorSnackBar, showSuccessSnackBar } from '../../../global/overlays';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { ErrorController } from '../../../global/reporting/ErrorController';
import { strings } from '../../../l10n';
import type { CreateNewsletterArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find, observed } from '../../../navigation/scope';
import { onForeground } from '../../../platform/foreground';
import { CreateMessageController } from '../CreateMessageController';
import { designOf } from '../MessageDesign';
import { NewsletterRecipients } from '../recipients/NewsletterRecipients';
import { SendTime } from '../sendTime/SendTime';
import { findMade, fromNowOn } from '../Submission';

/** How long a send can be cancelled on the page that confirms it, in milliseconds. */
const countdown = 60_000;

interface Sent {
  newsletterId?: string;
  isScheduled: boolean;
  sendOn: Date;
}

/** Makes a newsletter, which is sent or kept as a draft. */
export class CreateNewsletterController extends CreateMessageController {
  readonly recipients: NewsletterRecipients;
  readonly time = observed(new SendTime());
  /** Where it is used up, a newsletter can only be saved. */
  readonly sendingLimit = load(reachedSendingLimit);
  isSending = false;
  protected readonly kind = 'draft';
  protected readonly changes = newsletterChanges;
  private sent?: Sent;
  private readonly onSent?: () => void;
  /** The new draft that the service was asked for last, and since when it may be there. Without an answer nobody knows its id. */
  private asked?: { name: string; subject: string; campaignId: string; since: Date };

  constructor(args: CreateNewsletterArgs | void, routeKey: string) {
    const { message, unanswered } = args ?? {};
    super(routeKey, message && { ...message, campaignId: message.campaign.campaignId }, message && designOf(message), unanswered);
    this.recipients = observed(new NewsletterRecipients(args));
    this.onSent = args?.onSent;
    Object.assign(this.time, unanswered?.time);
    if (message?.type === 'draft') this.id = message.newsletterId;
  }

  override onInit() {
    void this.sendingLimit.run();
    // A link may have opened another page above this one.
    const confirm = when(() => this.sent !== undefined && overlays.topRoute === this.routeKey, () => this.sent && this.confirm(this.sent));
    // The next day has a new limit, and so has another plan.
    const askAgain = onForeground(() => this.sendingLimit.value && void this.sendingLimit.refresh());
    return [...super.onInit(), confirm, askAgain];
  }

  override get isValid(): boolean {
    return this.recipients.isChosen && super.isValid;
  }

  /** It may have been sent while its draft was being saved: the answer leads to where it can be cancelled. */
  protected override close() {
    if (!this.isSending) super.close();
  }

  async send() {
    if (this.isSending || !this.isValid) return;
    this.isSending = true;
    const { editor } = this.design.chosen ?? {};
    find(AnalyticsController).logEvent('message_send', { time: this.time.moment().isScheduled ? 'Scheduled' : 'Now', editor_type: editor });
    const created = await this.create();
    if (!created) return;
    const { accepted, moment } = created;
    this.sent = { newsletterId: accepted.id, ...moment };
    this.onSent?.();
    newsletterChanges.accepted(accepted);
  }

  /** Lets the user see whether the newsletter is there. */
  async lookForIt() {
    const newsletter = await Navigation.emailMarketing.push({
      // A new one stands on top, also where others go out later.
      choice: { sort: 'createdOnDesc' },
      onSeen: (newest) => {
        this.submission.end();
        if (findMade(this.submission.asked, newest)) this.onSent?.();
      },
    });
    if (newsletter) void Navigation.newsletterDetails.push({ newsletter });
  }

  /** Saves without leaving. */
  async saveDraft() {
    find(AnalyticsController).logEvent('draft_saved');
    if (await this.saveChanges()) showSuccessSnackBar(strings.draftSuccessfullySaved);
  }

  protected get saveQuestion() {
    return strings.saveAsDraft;
  }

  protected saveChanges(): Promise<boolean> {
    return this.save(async () => {
      // The save before may have taken all of it along.
      if (!this.hasContentChanged) return;
      const { name, subject, ...fields } = this.fields();
      const { chosen } = this.design;
      const draft = { ...fields, name: name || strings.untitledMessage, subject: subject || strings.untitledMessage };
      this.id ??= await this.findAsked();
      const isNew = this.id === undefined;
      if (isNew) this.asked = { ...draft, since: fromNowOn() };
      // What the user hasn't changed stays as it was designed.
      const isKept = !isNew && (!chosen || this.isStored({ chosen }));
      const design = isKept ? {} : { content: chosen?.content, editor: chosen ? chosen.editor : 'custom' };
      const accepted = await find(QmApi).newsletters.saveDraft({ ...draft, ...design }, this.id);
      this.id = accepted.id ?? this.id;
      newsletterChanges.accepted(accepted, isNew ? undefined : this.id);
    }, strings.saveDraftErrorSnackBarMessage);
  }

  protected get(id: string) {
    return find(QmApi).newsletters.get(id);
  }

  protected override beginAnew() {
    super.beginAnew();
    // A colleague's copy isn't taken for it.
    this.asked = undefined;
  }

  /** Beside a second draft the first one would stay as it was, and could be sent by mistake. */
  private async findAsked(): Promise<string | undefined> {
    if (!this.asked) return undefined;
    const { name, campaignId } = this.asked;
    const { data } = await find(QmApi).newsletters.list({ type: 'draft', name, campaignIds: [campaignId], sort: 'createdOnDesc' });
    return findMade(this.asked, data)?.newsletterId;
  }

  private async create() {
    const { design, time: { schedule, timeZone, scheduledTime, quenzo, kelvix }, recipients: { ids } } = this;
    try {
      if (!design.chosen) throw new Error('A newsletter needs a content');
      const { content, editor } = design.chosen;
      const newsletter = { ...this.fields(), content, editor, sendSettings: { ...ids, quenzo, kelvix } };
      return await this.submit(async () => {
        // Only now that the service has been reached is its time known for sure.
        const moment = this.time.moment();
        return { moment, accepted: await find(QmApi).newsletters.create({ ...newsletter, sendOn: moment.sendOn }) };
      }, { schedule, timeZone, scheduledTime, quenzo, kelvix });
    } catch (error) {
      find(ErrorController).captureException(error);
      this.endSending(await this.explain(error, strings.addMessageErrorSnackBarMessage));
      return undefined;
    }
  }

  private confirm({ newsletterId, isScheduled, sendOn }: Sent) {
    // The page counts down only where that ends in time.
    const isLate = sendOn.getTime() - serviceNow().getTime() < countdown;
    void Navigation.createNewsletterTimer.replace({ newsletterId, sendAsSchedule: isScheduled || isLate });
  }

  private endSending(failure: string) {
    this.isSending = false;
    if (this.isInDoubt) newsletterChanges.lookAnew();
    else showErrorSnackBar(failure);
  }
}
