/*
 * Lists and fetches predefined fields. The list call joins the chosen list ids with commas, so `a`
 * and `b` go out as `a,b`, and passes the paging on unchanged.
 */
import type { CampaignListFilter } from './listCalls';
import { PredefinedField } from './models/PredefinedField';
import { path, type RestClient } from './RestClient';

export const predefinedFieldsApi = (client: RestClient) => ({
  list: ({ name, campaignIds, ...paging }: CampaignListFilter) =>
    client.list(PredefinedField, 'predefined-fields', { ...paging, query: { name, campaignId: campaignIds.join(',') } }),
  get: (predefinedFieldId: string) => client.get(PredefinedField, path`predefined-fields/${predefinedFieldId}`),
});
