import type { ListFilter } from './listCalls';
import { SuppressionList, SuppressionListDetails } from './models/SuppressionList';
import { path, type RestClient } from './RestClient';

export const suppressionListsApi = (client: RestClient) => ({
  list: ({ name, ...paging }: ListFilter) => client.list(SuppressionList, 'suppressions', { ...paging, query: { name: name || undefined } }),
  get: (suppressionId: string) => client.get(SuppressionListDetails, path`suppressions/${suppressionId}`),
  /** Takes all rules that the list is to have; status 400 refuses one of a wrong form. */
  updateRules: (suppressionId: string, masks: string[]) => client.post(SuppressionListDetails, path`suppressions/${suppressionId}`, { masks }),
});
