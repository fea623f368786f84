import { compareStructural } from 'mobx';
import { hasStatus } from '../../api/ApiException';
import { type Campaign, type CampaignWithSummary, emptySummary } from '../../api/models/Campaign';
import { QmApi } from '../../api/QmApi';
import { type Controller, find } from '../../navigation/scope';
import { campaignChanges, type Change, contactChanges } from '../changes';
import { ErrorController } from '../reporting/ErrorController';
import { AccountController } from './AccountController';

/** The account's contact lists, which choosers, filters and counts read in place of asking the service. */
export class CampaignsController implements Controller {
  campaigns: CampaignWithSummary[] = [];
  /** Whether the service gave the lists' counters; without them they are 0. */
  hasSummaries = false;
  /** Whether it refused them: nobody can tell then how many contacts there are. */
  areCountersRefused = false;
  private asked = 0;
  /** The request whose answer is here. What was saved counts as one. */
  private heard = 0;

  onInit() {
    const countAnew = ({ kind }: Change<unknown>) => kind !== 'changed' && void this.refresh();
    return [campaignChanges.follow(countAnew), contactChanges.follow(countAnew)];
  }

  async reload(): Promise<void> {
    const asked = ++this.asked;
    const api = find(QmApi).campaigns;
    const [summaries, { data }] = await Promise.all([
      api.summaries().catch((error: unknown) => {
        if (hasStatus(error, 403)) return undefined;
        throw error;
      }),
      api.list(),
    ]);
    // The answer may be older than what is here.
    if (asked < this.heard) return this.reload();
    this.heard = asked;
    this.areCountersRefused = !summaries;
    this.setCampaigns(
      data.map((campaign) => ({ ...campaign, campaignSummary: summaries?.[campaign.campaignId] ?? emptySummary })),
      Object.keys(summaries ?? {}).length > 0,
    );
  }

  /** The same for who can't do anything about a failure: it is reported, and the lists stay as they are. */
  async refresh() {
    try {
      await this.reload();
    } catch (error) {
      find(ErrorController).captureException(error);
    }
  }

  get totalSubscribers(): number | undefined {
    return this.areCountersRefused ? undefined : this.campaigns.reduce((sum, { campaignSummary }) => sum + campaignSummary.totalSubscribers, 0);
  }

  get defaultCampaign(): CampaignWithSummary | undefined {
    return this.campaigns.find(({ isDefault }) => isDefault) ?? this.campaigns[0];
  }

  get shouldHideSorting(): boolean {
    return !this.totalSubscribers || this.totalSubscribers > find(AccountController).sortLimit;
  }

  /** Takes over a list as it was saved or created; its counters stay. A new default list takes the place of the old one. */
  updateCampaign({ campaignId, name, isDefault, createdOn, languageCode }: Campaign) {
    this.heard = ++this.asked;
    const saved = { campaignId, name, isDefault, createdOn, languageCode };
    const isIt = (old: Campaign) => old.campaignId === campaignId;
    const now = this.campaigns.map((old) => (isIt(old) ? { ...old, ...saved } : { ...old, isDefault: old.isDefault && !isDefault }));
    this.setCampaigns(now.some(isIt) ? now : [...now, { ...saved, campaignSummary: emptySummary }], this.hasSummaries);
  }

  private setCampaigns(campaigns: CampaignWithSummary[], hasSummaries: boolean) {
    this.hasSummaries = hasSummaries;
    if (!compareStructural(this.campaigns, campaigns)) this.campaigns = campaigns;
  }
}

const allCampaigns = () => find(CampaignsController).campaigns.map(({ campaignId }) => campaignId);

/** A page's choice of lists without those that are gone, for calls that take none as all lists. */
export function leftCampaigns(selection: readonly string[]): string[] {
  const all = allCampaigns();
  return selection.filter((id) => all.includes(id));
}

/** The same for all other calls: an empty choice becomes all lists, or those of `ids` that there are. */
export function preparedCampaigns(selection: readonly string[], ids?: readonly string[]): string[] {
  const left = leftCampaigns(selection);
  return left.length > 0 ? left : allCampaigns().filter((id) => ids?.includes(id) ?? true);
}
