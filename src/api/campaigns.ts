import * as v from 'valibot';
import { Campaign, CampaignSummary, emptySummary } from './models/Campaign';
import {
  CampaignDetails, type OptInTypes, type Postal, postalBody, type Profile, profileBody, type SubscriptionNotifications,
} from './models/CampaignDetails';
import { CampaignListSize, Location, noRemovals, noSubscriptions, RemovalStatistics, SubscriptionStatistics } from './models/CampaignStatistics';
import type { Schema } from './reading';
import { filterParams, listParams, path, type RestClient } from './RestClient';
import { type MessageStatisticsGrouping, timeBounds, type TimeRange } from './timeRange';

interface Selection {
  campaignIds: string[];
  /** Without one the statistics are those of all time. */
  range?: Partial<TimeRange>;
}

const statistics = ({ campaignIds, range }: Selection, groupBy?: MessageStatisticsGrouping) => ({
  params: listParams({ perPage: 1000, query: { campaignId: campaignIds.join(','), groupBy, createdOn: timeBounds(range) } }),
});

/** The contact lists, which the service calls campaigns. */
export function campaignsApi(client: RestClient) {
  const update = (campaignId: string, change: object) => client.post(CampaignDetails, path`campaigns/${campaignId}`, change);

  /** The service counts for each list; the app shows the chosen ones together. */
  async function totals<T extends Record<string, number>>(counters: Schema<T>, zero: T, to: string, selection: Selection): Promise<T> {
    const lists = Object.values(await client.map(v.object({ total: counters }), to, statistics(selection, 'total')));
    const sum = (key: string) => lists.reduce((all, { total }) => all + (total[key] ?? 0), 0);
    return Object.fromEntries(Object.keys(zero).map((key) => [key, sum(key)])) as T;
  }

  return {
    /** The app knows the first 1,000 lists. */
    list: () => client.list(Campaign, 'campaigns', { perPage: 1000, sort: 'nameAsc' }),
    /** The counters of every list, by its identifier. */
    summaries: () => client.map(CampaignSummary, 'campaigns/statistics/summary'),
    summary: async (campaignId: string): Promise<CampaignSummary> => {
      const lists = await client.map(CampaignSummary, 'campaigns/statistics/summary', { params: filterParams({ campaignId }) });
      return Object.values(lists)[0] ?? emptySummary;
    },
    get: (campaignId: string) => client.get(CampaignDetails, path`campaigns/${campaignId}`),
    create: (name: string) => {
      const optinTypes: OptInTypes = { api: 'single', webform: 'single', email: 'single', import: 'single' };
      return client.post(CampaignDetails, 'campaigns', { name, optinTypes });
    },

    // Each of these gives the whole changed list.
    setDefault: (campaignId: string) => update(campaignId, { isDefault: 'true' }),
    updateOptInTypes: (campaignId: string, optinTypes: OptInTypes) => update(campaignId, { optinTypes }),
    updateDetails: (campaignId: string, name: string, profile: Profile) => update(campaignId, { name, profile: profileBody(profile) }),
    updateNotifications: (campaignId: string, subscriptionNotifications: SubscriptionNotifications) => update(campaignId, { subscriptionNotifications }),
    updatePostal: (campaignId: string, postal: Postal) => update(campaignId, { postal: postalBody(postal) }),

    /** The sizes of the chosen lists together, or of all lists when none is chosen: one record for each step of the grouping. */
    sizes: ({ campaignIds, range, grouping }: Selection & { grouping: MessageStatisticsGrouping }) => client.get(
      v.array(CampaignListSize), 'campaigns/statistics/list-size',
      { params: listParams({ perPage: 1000, query: { campaignId: campaignIds.join(',') || undefined, groupBy: grouping, createdOn: timeBounds(range) } }) },
    ),
    locations: async (selection: Selection) => Object.values(await client.map(Location, 'campaigns/statistics/locations', statistics(selection))),
    removals: (selection: Selection) => totals(RemovalStatistics, noRemovals, 'campaigns/statistics/removals', selection),
    subscriptions: (selection: Selection) => totals(SubscriptionStatistics, noSubscriptions, 'campaigns/statistics/subscriptions', selection),
  };
}
