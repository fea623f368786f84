// What the calls of lists share.
import { filterParams, type ListOptions } from './RestClient';
import { dateBounds, type TimeRange } from './timeRange';

export type Paging = Pick<ListOptions, 'page' | 'perPage' | 'sort'>;

/** What most lists are asked by. Empty texts and empty choices filter nothing. */
export interface ListFilter extends Paging {
  name?: string;
}

export interface CampaignListFilter extends ListFilter {
  campaignIds: readonly string[];
}

/** The service filters by one status. None or several chosen ones stand for all. */
export const onlyStatus = <S extends string>(statuses: readonly S[] = []) => (statuses.length === 1 ? statuses[0] : undefined);

/** The period of a performance call, which wants a date to start from for all time too. */
export const performanceParams = (range?: TimeRange) => filterParams({ date: range ? dateBounds(range) : { from: '1970-01-01' } });
