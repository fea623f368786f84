/*
 * Holds the settings of one contact list and saves changes to them. It loads the details and the
 * active sender addresses, renews both when the app comes to the foreground, and follows changes
 * of the list. Every setter builds its request from the current settings it is handed, replacing
 * just its own part.
 */
import type { Campaign } from '../../api/models/Campaign';
import type { CampaignDetails, OptInTypes } from '../../api/models/CampaignDetails';
import type { Status } from '../../api/models/common';
import { QmApi } from '../../api/QmApi';
import { campaignChanges } from '../../global/changes';
import { load } from '../../global/data/load';
import { type Controller, find } from '../../navigation/scope';
import { onForeground } from '../../platform/foreground';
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
    // The page may be opened with a plain campaign or with full details; `optinTypes` exists only
    // in the latter, which can be shown at once while the refresh runs.
    if ('optinTypes' in this.opened) this.loading.set(this.opened);
    void this.refresh();
    return [campaignChanges.keepOne(this.loading, this.opened), onForeground(this.loading.renew), onForeground(this.fromFields.renew)];
  }

  get details(): CampaignDetails | undefined {
    return this.loading.value;
  }

  /**
   * Falls back to the opened campaign, so name and default mark are available before the details.
   */
  get campaign(): Campaign {
    return this.details ?? this.opened;
  }

  async refresh() {
    await Promise.all([this.loading.refresh(), this.fromFields.refresh()]);
  }

  setOptIn(way: keyof OptInTypes, confirmed: boolean) {
    // The whole object is sent, so the other way is copied along: from webform 'single' and api
    // 'double', confirming webform gives 'double' for both.
    return saveSettings(this.id, ({ optinTypes }, api) => api.updateOptInTypes(this.id, { ...optinTypes, [way]: confirmed ? 'double' : 'single' }));
  }

  setNotifications(status: Status) {
    return saveSettings(this.id, ({ subscriptionNotifications }, api) => api.updateNotifications(this.id, { ...subscriptionNotifications, status }));
  }

  /** Of those that were shown as recipients and those that are chosen now, only the difference is the user's own change. */
  setRecipients(shown: string[], chosen: string[]) {
    return saveSettings(this.id, ({ subscriptionNotifications }, api) => {
      // With a and b shown, b and c chosen, and a, b and d stored by now, b and d are left: a was
      // deselected, while d was never shown and survives.
      const left = subscriptionNotifications.recipients.map(({ fromFieldId }) => fromFieldId).filter((id) => chosen.includes(id) || !shown.includes(id));
      // Then c is added, giving b, d, c. A chosen id that was already shown isn't added again, so
      // one removed elsewhere stays removed.
      const all = new Set([...left, ...chosen.filter((id) => !shown.includes(id))]);
      return api.updateNotifications(this.id, { ...subscriptionNotifications, recipients: [...all].map((fromFieldId) => ({ fromFieldId })) });
    });
  }

  setPostalInMessages(addPostalToMessages: boolean) {
    return saveSettings(this.id, ({ postal }, api) => api.updatePostal(this.id, { ...postal, addPostalToMessages }));
  }

  private get id() {
    return this.opened.campaignId;
  }
}
