import { differenceInHours } from 'date-fns/differenceInHours';
import { min } from 'date-fns/min';
import type { CampaignListSize } from '../../api/models/CampaignStatistics';
import { QmApi } from '../../api/QmApi';
import { countGrouping, timeRange, type TimeRange, type TimeRangeDef, type TimeSeries, yesterdayForCampaigns } from '../../api/timeRange';
import { startOfHour } from '../../format/startOf';
import { find } from '../../navigation/scope';
import { CampaignsController } from '../account/CampaignsController';

/** When the oldest of these contact lists was made, or of all lists when none is named; without any it is now. */
export function campaignsSince(campaignIds: readonly string[]): Date {
  const lists = find(CampaignsController).campaigns.filter(({ campaignId }) => campaignIds.length === 0 || campaignIds.includes(campaignId));
  return min([new Date(), ...lists.map(({ createdOn }) => createdOn)]);
}

/** How the size of these contact lists changed over a period, for a chart. All time starts at `since`. */
export async function listSizes(period: TimeRangeDef, campaignIds: string[], since: Date): Promise<TimeSeries<CampaignListSize>> {
  const range = timeRange(period);
  const { from, to } = range ?? { from: since, to: new Date() };
  // Years begin in UTC, but hours are those of the phone's clock.
  const start = period === 'thisYear' ? new Date(to.getFullYear(), 0) : from;
  const grouping = countGrouping(start, to);
  const sizes = (asked?: TimeRange) => find(QmApi).campaigns.sizes({ campaignIds, grouping, range: asked });
  if (period === 'yesterday') {
    const day = yesterdayForCampaigns();
    // The hour that begins at midnight is today's.
    return { from, to, data: (await sizes(day)).slice(0, differenceInHours(day.to, day.from)) };
  }
  if (grouping === 'hour') return { from: start, to, data: await sizes({ from: startOfHour(start), to: startOfHour(to) }) };
  return { from, to, data: await sizes(range) };
}
