import type { Campaign } from '../../api/models/Campaign';
import type { CampaignDetails, OptInTypes, SubscriptionNotifications } from '../../api/models/CampaignDetails';
import { QmApi } from '../../api/QmApi';
import { campaignChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { type Controller, find } from '../../navigation/scope';
import { saveSettings } from './saveSettings';

/** The settings of one contact list, as the service answered last. */
export class CampaignSettingsController implements Controller {
  private readonly opened: Campaign | CampaignDetails;
  readonly loading = load(() => find(QmApi).campaigns.get(this.id));
  /** The addresses that can hear of new subscribers. */
  readonly fromFields = load(async () => (await find(QmApi).fromFields.list({ onlyActive: true })).data);

  constructor(opened: Campaign | CampaignDetails) {
    this.opened = opened;
  }

  onInit() {
    if ('optinTypes' in this.opened) this.loading.set(this.opened);
    void this.refresh();
    return [campaignChanges.followOne(() => this.id, (now) => this.loading.set(now))];
  }

  get details(): CampaignDetails | undefined {
    return this.loading.value;
  }

  get campaign(): Campaign {
    return this.details ?? this.opened;
  }

  async refresh() {
    await Promise.all([this.loading.refresh(), this.fromFields.refresh()]);
  }

  setOptIn(way: keyof OptInTypes, confirmed: boolean) {
    return saveSettings((api) => api.updateOptInTypes(this.id, { ...this.now.optinTypes, [way]: confirmed ? 'double' : 'single' }));
  }

  setNotifications(change: Partial<SubscriptionNotifications>) {
    return saveSettings((api) => api.updateNotifications(this.id, { ...this.now.subscriptionNotifications, ...change }));
  }

  setPostalInMessages(addPostalToMessages: boolean) {
    return saveSettings((api) => api.updatePostal(this.id, { ...this.now.postal, addPostalToMessages }));
  }

  private get id() {
    return this.opened.campaignId;
  }

  /** Only settings that show can be changed. */
  private get now() {
    return this.details as CampaignDetails;
  }
}
