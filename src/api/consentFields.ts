/*
 * Reads consent fields through the given client: a page of them, or one by its identifier with a
 * schema of its own.
 */
import type { Paging } from './listCalls';
import { ConsentField, ConsentFieldDetails } from './models/ConsentField';
import { path, type RestClient } from './RestClient';

export const consentFieldsApi = (client: RestClient) => ({
  list: (paging: Paging) => client.list(ConsentField, 'gdpr-fields', paging),
  get: (gdprFieldId: string) => client.get(ConsentFieldDetails, path`gdpr-fields/${gdprFieldId}`),
});
