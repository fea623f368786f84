import type { Autoresponder, AutoresponderDetails, AutoresponderSendSettings, TriggerSettings } from '../../../api/models/Autoresponder';
import type { CampaignRef } from '../../../api/models/Campaign';
import type { Status } from '../../../api/models/common';
import { bestContent } from '../../../api/models/Message';
import { QmApi } from '../../../api/QmApi';
import { autoresponderChanges } from '../../../global/changes';
import { askToGiveUp } from '../../../global/overlays';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { strings } from '../../../l10n';
import type { CreateAutoresponderArgs, CreateAutoresponderSendSettingsEditPageControllerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { autoresponderThumb, picturesOf } from '../../../widgets/pictures/messagePicture';
import { CreateMessageController } from '../CreateMessageController';
import type { Design } from '../MessageDesign';
import { findMade } from '../Submission';

function designOf({ autoresponderId, content, editor }: AutoresponderDetails): Design | undefined {
  if (bestContent(content) === '') return undefined;
  return { content, editor, picture: picturesOf(autoresponderThumb, autoresponderId) };
}

/** Makes an autoresponder, or changes one. */
export class CreateAutoresponderController extends CreateMessageController {
  sendSettings?: AutoresponderSendSettings;
  triggerSettings?: TriggerSettings;
  isPublishing = false;
  protected readonly kind = 'autoresponder';
  protected readonly changes = autoresponderChanges;
  /** None while nobody knows whether it is on. */
  private status?: Status;
  /** With another list it doesn't hold any more for those that it was opened with. */
  private readonly openedCampaignId?: string;

  constructor(args: CreateAutoresponderArgs | void, routeKey: string) {
    const { message, unanswered } = args ?? {};
    super(routeKey, message, message && designOf(message), unanswered);
    this.sendSettings = (unanswered ?? message)?.sendSettings;
    this.triggerSettings = (unanswered ?? message)?.triggerSettings;
    this.id = message?.autoresponderId;
    this.status = message?.status;
    this.openedCampaignId = message?.campaignId;
  }

  override onInit() {
    // It may just be being switched on or off.
    const follow = autoresponderChanges.followOne(() => this.id, ({ status }) => (this.status = status));
    return [...super.onInit(), follow];
  }

  get isEnabled(): boolean {
    return this.status === 'enabled';
  }

  override get isValid(): boolean {
    return this.sendSettings !== undefined && this.triggerSettings !== undefined && super.isValid;
  }

  /** A list that the user may not see stays the autoresponder's. */
  override get selectedCampaign(): CampaignRef | undefined {
    const { campaignId } = this;
    const known = super.selectedCampaign;
    return campaignId === undefined || known?.campaignId === campaignId ? known : { campaignId, name: '-' };
  }

  async openEditSendSettings() {
    find(AnalyticsController).logEvent('autoresponder_settings_clicked');
    const { sendSettings, triggerSettings } = this;
    const chosen = await Navigation.createAutoresponderEditSettings.push({ sendSettings, triggerSettings });
    if (chosen) this.setSettings(chosen);
  }

  async saveAndPublish() {
    find(AnalyticsController).logEvent('autoresponder_saved_and_published');
    this.isPublishing = true;
    const saved = await this.saveAs('enabled');
    this.isPublishing = false;
    if (saved) await this.saveAndLeave();
  }

  async saveAndExit() {
    if (await this.saveChanges()) await this.saveAndLeave();
  }

  /** Lets the user see whether the autoresponder is there. */
  async lookForIt() {
    // A new one stands on top.
    const autoresponder = await Navigation.autoresponders.push({ onSeen: this.see, choice: { sort: 'createdOnDesc' } });
    if (autoresponder) void Navigation.autoresponderDetails.push({ autoresponder });
  }

  /** What can't be saved yet can only be given up. */
  override async leave() {
    if (!this.hasContentChanged || this.isValid) return super.leave();
    if (await askToGiveUp()) this.close();
  }

  protected get saveQuestion() {
    return strings.saveAsAutoresponder;
  }

  protected override get chosenFields() {
    return { ...super.chosenFields, sendSettings: this.sendSettings, triggerSettings: this.triggerSettings };
  }

  protected saveChanges(): Promise<boolean> {
    find(AnalyticsController).logEvent('autoresponder_saved');
    return this.saveAs();
  }

  protected get(id: string) {
    return find(QmApi).autoresponders.get(id);
  }

  protected override tellFailure(text: string) {
    if (!this.isInDoubt) super.tellFailure(text);
  }

  protected override beginAnew() {
    super.beginAnew();
    this.status = undefined;
  }

  /** The user knows by now whether it is there. If so, the wizard goes on with it: people would get a second one too. */
  private see(newest: readonly Autoresponder[]) {
    this.submission.end();
    const made = findMade(this.submission.asked, newest);
    if (made) Object.assign(this, { id: made.autoresponderId, status: made.status, stored: this.stored.slice(-1) });
  }

  /** Left out, the status stays as the service has it: somebody else may just have changed it. */
  private saveAs(chosenStatus?: Status): Promise<boolean> {
    return this.save(async () => {
      const { id, campaignId, sendSettings, triggerSettings, design: { chosen } } = this;
      const status = chosenStatus ?? this.status ?? 'disabled';
      const isSwitched = status !== this.status;
      // The save before may have taken all of it along.
      if (!this.hasContentChanged && !isSwitched) return;
      if (!sendSettings || !triggerSettings || this.isInDoubt) throw new Error('The autoresponder can\'t be saved yet');
      const fields = this.fields();
      const selectedCampaigns = fields.campaignId === this.openedCampaignId ? triggerSettings.selectedCampaigns : [fields.campaignId];
      // The list goes along with those that it goes out to.
      const trigger = !this.isStored({ campaignId, triggerSettings })
        && { campaignId: fields.campaignId, triggerSettings: { ...triggerSettings, selectedCampaigns } };
      // Who tries to publish it, and then only saves it, wants it off: without an answer it may be on by then.
      if (isSwitched) this.status = undefined;
      const save = () => find(QmApi).autoresponders.save({
        ...(id === undefined ? fields : this.changesOf(fields)), ...trigger, status: isSwitched ? status : undefined,
        content: this.isStored({ chosen }) ? undefined : chosen?.content,
      }, id);
      const accepted = await (id === undefined ? this.submit(save) : save());
      this.id = accepted.id ?? id;
      this.status = status;
      autoresponderChanges.accepted(accepted, id);
    }, strings.saveMessageErrorSnackBarMessage);
  }

  /** Somebody else may have changed the rest meanwhile. */
  private changesOf<T extends object>(fields: T): Partial<T> {
    return Object.fromEntries(Object.entries(fields).filter(([name, value]) => !this.isStored({ [name]: value }))) as Partial<T>;
  }

  private setSettings({ sendSettings, triggerSettings }: CreateAutoresponderSendSettingsEditPageControllerArgs) {
    this.sendSettings = sendSettings;
    this.triggerSettings = triggerSettings;
  }
}
