/*
 * Reads custom fields sorted by name: a page that can be searched, up to 1,000 in one request, or
 * a single one by its identifier.
 */
import type { ListFilter } from './listCalls';
import { CustomFieldValue } from './models/CustomField';
import { path, type RestClient } from './RestClient';

export const customFieldsApi = (client: RestClient) => ({
  // An empty search text becomes undefined, so that it doesn't filter.
  list: ({ name, page }: Pick<ListFilter, 'name' | 'page'>) =>
    client.list(CustomFieldValue, 'custom-fields', { page, sort: 'nameAsc', query: { name: name || undefined } }),
  all: () => client.list(CustomFieldValue, 'custom-fields', { perPage: 1000, sort: 'nameAsc' }),
  get: (customFieldId: string) => client.get(CustomFieldValue, path`custom-fields/${customFieldId}`),
});
