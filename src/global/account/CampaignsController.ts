import { compareStructural } from 'mobx';
import { ApiException } from '../../api/ApiException';
import { type Campaign, type CampaignSummary, type CampaignWithSummary, emptySummary } from '../../api/models/Campaign';
import { QmApi } from '../../api/QmApi';
import { find } from '../../navigation/scope';
import { AccountController } from './AccountController';

/** The account's contact lists, which choosers, filters and counts read in place of asking the service. */
export class CampaignsController {
  campaigns: CampaignWithSummary[] = [];
  /** Whether the service gave the lists' counters; without them they are 0. */
  hasSummaries = false;

  async reload() {
    const api = find(QmApi).campaigns;
    const [summaries, { data }] = await Promise.all([
      api.summaries().catch((error: unknown): Record<string, CampaignSummary> => {
        if (error instanceof ApiException && error.statusCode === 403) return {};
        throw error;
      }),
      api.list(),
    ]);
    this.setCampaigns(
      data.map((campaign) => ({ ...campaign, campaignSummary: summaries[campaign.campaignId] ?? emptySummary })),
      Object.keys(summaries).length > 0,
    );
  }

  get totalSubscribers(): number {
    return this.campaigns.reduce((sum, { campaignSummary }) => sum + campaignSummary.totalSubscribers, 0);
  }

  get defaultCampaign(): CampaignWithSummary | undefined {
    return this.campaigns.find(({ isDefault }) => isDefault) ?? this.campaigns[0];
  }

  get shouldHideSorting(): boolean {
    return this.totalSubscribers === 0 || this.totalSubscribers > find(AccountController).sortLimit;
  }

  /** Takes over a list's saved settings; its counters stay. */
  updateCampaign(campaign: Campaign) {
    this.campaigns = this.campaigns.map((old) => (old.campaignId === campaign.campaignId ? { ...old, ...campaign } : old));
  }

  private setCampaigns(campaigns: CampaignWithSummary[], hasSummaries: boolean) {
    this.hasSummaries = hasSummaries;
    if (!compareStructural(this.campaigns, campaigns)) this.campaigns = campaigns;
  }
}

/**
 * A page's choice of lists without those that are gone. An empty choice becomes all lists, or those of `ids` that there are.
 */
export function preparedCampaigns(selection: readonly string[], ids?: readonly string[]): string[] {
  const all = find(CampaignsController).campaigns.map(({ campaignId }) => campaignId);
  const left = selection.filter((id) => all.includes(id));
  return left.length > 0 ? left : all.filter((id) => ids?.includes(id) ?? true);
}
