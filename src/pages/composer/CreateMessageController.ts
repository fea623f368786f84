// The base of the wizards that make a message: what all messages have, how they are saved, and the way out.
//   class CreateAutoresponderController extends CreateMessageController {
//     constructor(args: CreateAutoresponderArgs | void, routeKey: string) { super(routeKey, args?.message, …); }
//     protected override get chosenFields() { return { ...super.chosenFields, sendSettings: this.sendSettings }; }    what else is saved
//   }
// Its page is a `ComposerPage` with <GeneralInfoCard message={c} />, <ContentCard design={c.design} /> and <TrackingCard tracking={c.tracking} />.
import { compareStructural, when } from 'mobx';
import { isUnanswered } from '../../api/ApiException';
import type { CampaignRef } from '../../api/models/Campaign';
import type { UnansweredMessage } from '../../api/models/UnansweredMessage';
import { CampaignsController } from '../../global/account/CampaignsController';
import type { autoresponderChanges, Change, newsletterChanges } from '../../global/changes';
import { tellIfDeleted } from '../../global/data/tellIfDeleted';
import { ask, showErrorSnackBar } from '../../global/overlays';
import { AnalyticsController } from '../../global/reporting/AnalyticsController';
import { ErrorController } from '../../global/reporting/ErrorController';
import { inSession } from '../../global/session/inSession';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { type Controller, find, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { onForeground } from '../../platform/foreground';
import { type Design, MessageDesign } from './MessageDesign';
import { Senders } from './Senders';
import { Submission } from './Submission';
import { Tracking } from './Tracking';

/** What the wizards take over from a message of any kind. */
export type OpenedMessage = Pick<UnansweredMessage, 'name' | 'subject' | 'campaignId' | 'fromField' | 'replyTo' | 'flags'>;

/** A draft that has no name or subject yet is saved under this text. */
const typed = (text = '') => (text === strings.untitledMessage ? '' : text);

export abstract class CreateMessageController implements Controller {
  name: string;
  subject: string;
  readonly senders: Senders;
  readonly design: MessageDesign;
  readonly tracking: Tracking;
  isSaving = false;
  protected readonly routeKey: string;
  protected readonly submission: Submission;
  protected campaignId?: string;
  /** Of the message that a save changes. */
  protected id?: string;
  /** The service has one of these: what it has taken last, or the wizard has started with, and what it hasn't answered for since. */
  protected stored: readonly object[] = [{}];
  private lastSave: Promise<unknown> = Promise.resolve();

  constructor(routeKey: string, opened?: OpenedMessage, design?: Design, unanswered?: UnansweredMessage) {
    const message = unanswered ?? opened;
    this.routeKey = routeKey;
    this.submission = observed(new Submission(unanswered));
    this.name = typed(message?.name);
    this.subject = typed(message?.subject);
    // Another list can become the default one meanwhile.
    this.campaignId = message?.campaignId ?? find(CampaignsController).defaultCampaign?.campaignId;
    this.senders = observed(new Senders(message?.fromField.fromFieldId, message?.replyTo?.fromFieldId));
    this.design = observed(new MessageDesign((chosen) => this.isStored({ chosen }), unanswered?.design ?? design));
    this.tracking = observed(new Tracking(message?.flags));
  }

  onInit(): (() => void)[] {
    // What comes from before the app's end may be saved nowhere.
    this.stored = this.isInDoubt ? [{}, this.choices] : [this.choices];
    const { fromFields } = this.senders;
    void fromFields.run();
    const forget = this.changes.follow((change: Change<unknown>) => change.kind === 'deleted' && change.id === this.id && this.beginAnew());
    // An address may just have been confirmed in a mail program.
    return [onForeground(fromFields.renew), forget];
  }

  /** The list that the message belongs to, which isn't always one of those that receive it. */
  get selectedCampaign(): CampaignRef | undefined {
    const { campaigns, defaultCampaign } = find(CampaignsController);
    return campaigns.find(({ campaignId }) => campaignId === this.campaignId) ?? defaultCampaign;
  }

  chooseCampaign({ campaignId }: CampaignRef) {
    this.campaignId = campaignId;
  }

  async openAiSubjectPicker() {
    const subject = await Navigation.aiSubjectPicker.push();
    if (subject) this.subject = subject;
  }

  /** The service has not answered, and may have taken the message all the same. */
  get isInDoubt(): boolean {
    return this.submission.isInDoubt;
  }

  /** Whether the message could go out. */
  get isValid(): boolean {
    const { name, subject, design: { chosen, isLoading }, senders: { isFromFieldBlocked, selectedReplyTo } } = this;
    return !this.isInDoubt && name !== '' && subject !== '' && chosen !== undefined && !isLoading && !isFromFieldBlocked && selectedReplyTo !== undefined;
  }

  /** Whether there is something to save: a name alone isn't worth it. */
  get hasContentChanged(): boolean {
    return (this.subject !== '' || this.design.chosen !== undefined) && !this.isStored(this.choices);
  }

  /** Leaves the wizard. The user can have changes saved before. */
  async leave() {
    const saves = this.hasContentChanged && await this.askToSave();
    if (saves) await this.saveAndLeave();
    else if (saves === false) this.close();
  }

  /** What changes while it is being saved is saved too. */
  async saveAndLeave() {
    while (this.hasContentChanged) if (!(await this.saveChanges())) return;
    this.close();
  }

  protected close() {
    // Who leaves while in doubt has been told.
    if (goBack(this.routeKey)) this.submission.end();
  }

  /** What the question at the way out is about: its events begin with it. */
  protected abstract readonly kind: 'draft' | 'autoresponder';
  protected abstract readonly saveQuestion: string;
  /** By which open pages follow. */
  protected abstract readonly changes: typeof autoresponderChanges | typeof newsletterChanges;
  /** Asks the service for the message with the id. */
  protected abstract get(id: string): Promise<unknown>;
  protected abstract saveChanges(): Promise<boolean>;

  /** What the service gets, and what the question at the way out is about. */
  protected get chosenFields() {
    const { name, subject, campaignId, senders: { fromFieldId, replyToId }, tracking: { flags } } = this;
    return { name, subject, campaignId, fromFieldId, replyToId, flags };
  }

  private get choices(): object {
    return { ...this.chosenFields, chosen: this.design.chosen };
  }

  /** Whether the service is sure to have these choices. */
  protected isStored(some: object): boolean {
    return this.stored.every((choices) => compareStructural({ ...choices, ...some }, choices));
  }

  /** The account's defaults stand in for a list and senders that nobody has chosen. */
  protected fields() {
    const { selectedCampaign, senders: { selectedFromField, selectedReplyTo } } = this;
    if (!selectedCampaign || !selectedFromField || !selectedReplyTo) throw new Error('A message needs a list and a sender');
    return {
      ...this.chosenFields, campaignId: selectedCampaign.campaignId, fromFieldId: selectedFromField.fromFieldId, replyToId: selectedReplyTo.fromFieldId,
    };
  }

  /** Saves when the save before is done, and so can go on from it. False when it has failed: the user is told. */
  protected save(send: () => Promise<void>, failed: string): Promise<boolean> {
    const run = async () => {
      const { fromFields } = this.senders;
      await inSession(when(() => !this.design.isLoading && fromFields.state !== 'loading'));
      if (fromFields.state === 'error') await fromFields.run();
      this.senders.chooseWhatShows();
      const { choices } = this;
      try {
        await send();
        this.stored = [choices];
        return true;
      } catch (error) {
        find(ErrorController).captureException(error);
        if (isUnanswered(error)) {
          // It may have been saved all the same.
          this.stored = [...this.stored, choices];
          this.changes.lookAnew(this.id);
        }
        this.tellFailure(await this.explain(error, await tellIfDeleted(error, this.id, this.get, this.changes) ? strings.messageIsGone : failed));
        return false;
      }
    };
    const saving = this.lastSave.then(run);
    this.lastSave = saving;
    this.isSaving = true;
    void saving.then(() => (this.isSaving = saving !== this.lastSave));
    return saving;
  }

  /** Hands a new message to the service, by a request that must not be made twice. */
  protected submit<T>(request: () => Promise<T>, time?: UnansweredMessage['time']): Promise<T> {
    const { fromFieldId, replyToId, ...fields } = this.fields();
    const message = { ...fields, fromField: { fromFieldId }, replyTo: { fromFieldId: replyToId }, design: this.design.chosen, time };
    return this.submission.run(message, request);
  }

  /** What to tell of a failed request: what the message needs may have been deleted meanwhile. */
  protected async explain(error: unknown, usual: string): Promise<string> {
    return this.senders.explain(error, await this.design.explain(error, usual));
  }

  protected tellFailure(text: string) {
    showErrorSnackBar(text);
  }

  /** The message was deleted: the next save makes a new one. */
  protected beginAnew() {
    this.id = undefined;
    this.stored = [{}];
  }

  private async askToSave(): Promise<boolean | undefined> {
    find(AnalyticsController).logEvent(`${this.kind}_save_action`);
    const saves = await ask({ title: strings.unsavedChanges, message: this.saveQuestion });
    if (saves) find(AnalyticsController).logEvent(`${this.kind}_save_confirmation`);
    return saves;
  }
}
