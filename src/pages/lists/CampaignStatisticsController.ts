/*
 * Supplies the statistics of a single contact list by narrowing the base controller to its id. It
 * also loads the list's summary for the number of subscribers and records the visit as recent
 * activity.
 */
import type { CampaignWithSummary } from '../../api/models/Campaign';
import { QmApi } from '../../api/QmApi';
import { CampaignsController } from '../../global/account/CampaignsController';
import { load } from '../../global/data/load';
import { RecentActivityController } from '../../global/home/RecentActivityController';
import { CampaignsBaseStatisticsController } from '../../global/statistics/CampaignsBaseStatisticsController';
import { find } from '../../navigation/scope';

export class CampaignStatisticsController extends CampaignsBaseStatisticsController {
  private readonly opened: CampaignWithSummary;
  private readonly summary = load(() => find(QmApi).campaigns.summary(this.opened.campaignId));

  /**
   * `opened` is set only after `super()`, so the base constructor must not read `campaignIds`.
   */
  constructor(opened: CampaignWithSummary) {
    super();
    this.opened = opened;
  }

  override onInit() {
    void this.refresh();
    return super.onInit();
  }

  onReady() {
    find(RecentActivityController).addNewActivity(this.opened.campaignId, 'listStatistics');
  }

  /** Its name can change while the page is open. */
  get campaign(): CampaignWithSummary {
    // Taken from the shared lists when found there; a list that is no longer among them falls back
    // to the opened one.
    return find(CampaignsController).campaigns.find(({ campaignId }) => campaignId === this.opened.campaignId) ?? this.opened;
  }

  get totalSubscribers(): number | undefined {
    // The page's own summary wins. Until it is loaded the list's counter fills in, unless counters
    // are refused, which leaves the number undefined.
    const known = find(CampaignsController).areCountersRefused ? undefined : this.campaign.campaignSummary;
    return (this.summary.value ?? known)?.totalSubscribers;
  }

  override async refresh() {
    await Promise.all([this.summary.refresh(), super.refresh()]);
  }

  protected get campaignIds() {
    return [this.opened.campaignId];
  }
}
