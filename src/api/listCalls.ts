// What the calls of lists share.
import type { Schema } from './reading';
import { filterParams, type ListOptions, type RestClient } from './RestClient';
import { dateBounds, type MessageStatisticsGrouping, timeBounds, type TimeRange } from './timeRange';

/** What every list is asked by. Empty texts and empty choices filter nothing. */
export interface ListFilter extends Pick<ListOptions, 'page' | 'perPage' | 'sort'> {
  name?: string;
}

export interface CampaignListFilter extends ListFilter {
  campaignIds: readonly string[];
}

/** The service filters by one status. None or several chosen ones stand for all. */
export const onlyStatus = <S extends string>(statuses: readonly S[] = []) => (statuses.length === 1 ? statuses[0] : undefined);

/** The steps of a series and its period. Totals go by dates, the others by moments. */
export const seriesQuery = (groupBy: MessageStatisticsGrouping, range?: Partial<TimeRange>) =>
  ({ groupBy, createdOn: groupBy === 'total' ? dateBounds(range) : timeBounds(range) });

/** The items of all pages. */
export async function listAll<T>(client: RestClient, item: Schema<T>, to: string, options: Omit<ListOptions, 'page'>): Promise<T[]> {
  const items: T[] = [];
  for (let page = 1, last = 1; page <= last; page++) {
    const { data, pagination } = await client.list(item, to, { ...options, page });
    items.push(...data);
    last = pagination.totalPages;
  }
  return items;
}

/** The period of a performance call, which wants a date to start from for all time too. */
export const performanceParams = (range?: TimeRange) => filterParams({ date: range ? dateBounds(range) : { from: '1970-01-01' } });
