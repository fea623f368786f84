/*
 * Ties the calls for stored contact searches to one client, with `Segment` as the model of a
 * search and `Contact` as that of its members. `contactCount` asks for a page of one contact and
 * takes the total from the pagination, so the members themselves aren't loaded.
 */
import type { ListFilter, Paging } from './listCalls';
import { Contact } from './models/Contact';
import { Segment } from './models/Segment';
import { path, type RestClient } from './RestClient';

export const segmentsApi = (client: RestClient) => ({
  // An empty name becomes undefined, so that a cleared search field isn't passed on as a filter by
  // ''.
  list: ({ name, ...paging }: ListFilter) => client.list(Segment, 'search-contacts', { ...paging, query: { name: name || undefined } }),
  get: (segmentId: string) => client.get(Segment, path`search-contacts/${segmentId}`),
  contacts: (segmentId: string, paging: Paging) => client.list(Contact, path`search-contacts/${segmentId}/contacts`, paging),
  /** How many contacts fit it just now. */
  contactCount: async (segmentId: string) =>
    (await client.list(Contact, path`search-contacts/${segmentId}/contacts`, { perPage: 1, sort: 'createdOnAsc' })).pagination.totalItems,
  delete: (segmentId: string) => client.delete(path`search-contacts/${segmentId}`),
});
