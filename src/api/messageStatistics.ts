import { MessageStatistics } from './models/MessageStatistics';
import type { Filters, RestClient } from './RestClient';
import { dateBounds, type MessageStatisticsGrouping, timeBounds, type TimeRange } from './timeRange';

/** How messages of a kind did: one record for each step of the grouping, none where nothing is known. */
export function messageStatistics(client: RestClient, kind: 'newsletter' | 'autoresponder', recordsPerPage: number) {
  async function series(messages: Filters, perPage: number, groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) {
    // Totals go by dates, the others by moments.
    const query = { ...messages, groupBy, createdOn: groupBy === 'total' ? dateBounds(range) : timeBounds(range) };
    const records: MessageStatistics[] = [];
    for (let page = 1, last = 1; page <= last; page++) {
      const { data, pagination } = await client.list(MessageStatistics, `${kind}s/statistics`, { page, perPage, query });
      records.push(...data);
      last = pagination.totalPages;
    }
    return records;
  }

  return {
    statistics: (messageId: string, groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) =>
      series({ [`${kind}Id`]: messageId }, recordsPerPage, groupBy, range),
    statisticsByCampaigns: (campaignIds: readonly string[], groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) =>
      series({ campaignId: campaignIds.join(',') }, 1000, groupBy, range),
  };
}
