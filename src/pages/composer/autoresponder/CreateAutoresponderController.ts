import { compareStructural } from 'mobx';
import { isUnanswered } from '../../../api/ApiException';
import type { AutoresponderDetails, AutoresponderSendSettings, TriggerSettings } from '../../../api/models/Autoresponder';
import type { CampaignRef } from '../../../api/models/Campaign';
import type { Status } from '../../../api/models/common';
import { bestContent } from '../../../api/models/Message';
import { QmApi } from '../../../api/QmApi';
import { autoresponderThumb } from '../../../api/thumbnails';
import { autoresponderChanges } from '../../../global/changes';
import { ask } from '../../../global/overlays';
import { AnalyticsController } from '../../../global/reporting/AnalyticsController';
import { strings } from '../../../l10n';
import type { CreateAutoresponderArgs, CreateAutoresponderSendSettingsEditPageControllerArgs } from '../../../navigation/arguments';
import { Navigation } from '../../../navigation/Navigation';
import { find } from '../../../navigation/scope';
import { CreateMessageController } from '../CreateMessageController';
import type { Design } from '../MessageDesign';

function designOf({ autoresponderId, content, editor }: AutoresponderDetails): Design | undefined {
  if (bestContent(content) === '') return undefined;
  return { content, editor, picture: { previewUrl: autoresponderThumb(autoresponderId, 'default'), thumbnailUrl: autoresponderThumb(autoresponderId) } };
}

/** What the service has of an autoresponder. Only what is different goes out again. */
interface Saved {
  id?: string;
  status?: Status;
  campaignId?: string;
  triggerSettings?: TriggerSettings;
  design?: Design;
}

/** Makes an autoresponder, or changes one. */
export class CreateAutoresponderController extends CreateMessageController {
  sendSettings?: AutoresponderSendSettings;
  triggerSettings?: TriggerSettings;
  isPublishing = false;
  protected readonly kind = 'autoresponder';
  private saved: Saved;

  constructor(args: CreateAutoresponderArgs | void, routeKey: string) {
    const { message, unanswered } = args ?? {};
    const design = message && designOf(message);
    super(routeKey, message, design, unanswered);
    this.sendSettings = (unanswered ?? message)?.sendSettings;
    this.triggerSettings = (unanswered ?? message)?.triggerSettings;
    const { autoresponderId: id, status, campaignId, triggerSettings } = message ?? {};
    this.saved = { id, status, campaignId, triggerSettings, design };
  }

  override onInit() {
    // It may just be being switched on or off.
    const follow = autoresponderChanges.followOne(() => this.saved.id, ({ status }) => (this.saved = { ...this.saved, status }));
    return [...super.onInit(), follow];
  }

  get isEnabled(): boolean {
    return this.saved.status === 'enabled';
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
    const autoresponder = await Navigation.autoresponders.push({ onSeen: this.submission.end, choice: { sort: 'createdOnDesc' } });
    if (autoresponder) void Navigation.autoresponderDetails.push({ autoresponder });
  }

  /** What can't be saved yet can only be given up. */
  override async leave() {
    if (!this.hasContentChanged || this.isValid) return super.leave();
    if (await ask({ title: strings.unsavedChanges, message: strings.youHaveUnsavedChanges })) this.close();
  }

  protected get saveQuestion() {
    return strings.saveAsAutoresponder;
  }

  protected override get choices() {
    return { ...super.choices, sendSettings: this.sendSettings, triggerSettings: this.triggerSettings };
  }

  protected saveChanges(): Promise<boolean> {
    find(AnalyticsController).logEvent('autoresponder_saved');
    return this.saveAs();
  }

  protected override tellFailure(error: unknown, text: string) {
    // It may have been saved, and be on, all the same.
    if (isUnanswered(error)) autoresponderChanges.reload();
    if (!this.isInDoubt) super.tellFailure(error, text);
  }

  /** Left out, the status stays as the service has it: somebody else may just have changed it. */
  private saveAs(chosenStatus?: Status): Promise<boolean> {
    return this.save(async () => {
      const { saved, sendSettings, triggerSettings, design: { chosen } } = this;
      const status = chosenStatus ?? saved.status ?? 'disabled';
      // The save before may have taken all of it along.
      if (!this.hasContentChanged && status === saved.status) return;
      if (!sendSettings || !triggerSettings || this.isInDoubt) throw new Error('The autoresponder can\'t be saved yet');
      const fields = this.fields();
      const selectedCampaigns = fields.campaignId === saved.campaignId ? saved.triggerSettings?.selectedCampaigns : undefined;
      const trigger = { ...triggerSettings, selectedCampaigns: selectedCampaigns ?? [fields.campaignId] };
      // Who tries to publish it, and then only saves it, wants it off: without an answer it may be on by then.
      if (status !== saved.status) this.saved = { ...saved, status: undefined };
      const save = () => find(QmApi).autoresponders.save({
        ...fields, sendSettings, status: status === saved.status ? undefined : status,
        triggerSettings: compareStructural(trigger, saved.triggerSettings) ? undefined : trigger,
        content: compareStructural(chosen, saved.design) ? undefined : chosen?.content,
      }, saved.id);
      const accepted = await (saved.id === undefined ? this.submit(save, { sendSettings, triggerSettings }) : save());
      this.saved = { id: accepted.id ?? saved.id, status, campaignId: fields.campaignId, triggerSettings: trigger, design: chosen };
      autoresponderChanges.accepted(accepted, saved.id === undefined);
    }, strings.saveMessageErrorSnackBarMessage);
  }

  private setSettings({ sendSettings, triggerSettings }: CreateAutoresponderSendSettingsEditPageControllerArgs) {
    this.sendSettings = sendSettings;
    this.triggerSettings = triggerSettings;
  }
}
