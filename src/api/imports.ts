/*
 * Lists imports by their contact lists, whose identifiers go out joined by commas, and reads a
 * single import by its identifier.
 */
import type { CampaignListFilter } from './listCalls';
import { Import } from './models/Import';
import { path, type RestClient } from './RestClient';

export const importsApi = (client: RestClient) => ({
  list: ({ campaignIds, ...paging }: Omit<CampaignListFilter, 'name'>) =>
    client.list(Import, 'imports', { ...paging, query: { campaignId: campaignIds.join(',') } }),
  get: (importId: string) => client.get(Import, path`imports/${importId}`),
});
