/*
 * Asks the given client for websites, for one of them or for its statistics. A time range goes
 * through dateBounds both times, but as `stats` for the list and as a date filter for the
 * statistics.
 */
import { type ListFilter, onlyStatus } from './listCalls';
import { Website, WebsiteStatistics, type WebsiteStatus } from './models/Website';
import { filterParams, path, type RestClient } from './RestClient';
import { dateBounds, type TimeRange } from './timeRange';

export const websitesApi = (client: RestClient) => ({
  /** The statistics of each are those of the period. */
  list: ({ name, statuses, range, ...rest }: ListFilter & { statuses?: readonly WebsiteStatus[]; range?: TimeRange }) =>
    client.list(Website, 'websites', { ...rest, query: { name, status: onlyStatus(statuses) }, stats: dateBounds(range) }),
  get: (websiteId: string) => client.get(Website, path`websites/${websiteId}`),
  // Without a range no date is sent: for the id w the address is just
  // statistics/yre/w/performance.
  statistics: (websiteId: string, range?: TimeRange) =>
    client.get(WebsiteStatistics, path`statistics/yre/${websiteId}/performance`, { params: filterParams({ date: dateBounds(range) }) }),
});
