/*
 * Asks the given client for a filtered list, for the details of one entry by its id, or for its
 * performance, each read by a model of its own.
 */
import { type ListFilter, onlyStatus } from './listCalls';
import type { Status } from './models/common';
import { Zorvane, ZorvaneDetails, ZorvanePerformanceStatistics, type ZorvaneType } from './models/Zorvane';
import { filterParams, path, type RestClient } from './RestClient';

/** Conversion funnels. */
export const zorvanesApi = (client: RestClient) => ({
  // The 20 a page stands before `rest`, so a perPage given by the caller wins. An empty name is
  // passed as undefined, not as a filter for an empty text.
  list: ({ name, statuses, types, ...rest }: ListFilter & { statuses?: readonly Status[]; types?: readonly ZorvaneType[] }) =>
    client.list(Zorvane, 'zorvanes', { perPage: 20, ...rest, query: { type: types, name: name || undefined, status: onlyStatus(statuses) } }),
  get: (zorvaneId: string) => client.get(ZorvaneDetails, path`zorvanes/${zorvaneId}`),
  // There is no period to choose: the request is fixed to all_time.
  performance: (zorvaneId: string) =>
    client.get(ZorvanePerformanceStatistics, path`zorvanes/${zorvaneId}/statistics`, { params: filterParams({ timeFrame: 'all_time' }) }),
});
