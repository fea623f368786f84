import { FromField } from './models/FromField';
import { path, type RestClient } from './RestClient';

/** The addresses that messages are sent from. */
export const fromFieldsApi = (client: RestClient) => ({
  list: ({ onlyActive = false } = {}) =>
    client.list(FromField, 'from-fields', { perPage: 1000, query: { isActive: onlyActive ? 'true' : undefined } }),
  /** The service asks the address for a confirmation. A refusal's body reads with `contactApiError`. */
  create: (email: string, name: string) => client.submit(FromField, 'fromFieldId', 'from-fields/', { email, name }),
  /** Another address can take the deleted one's place. */
  delete: (fromFieldId: string, replacementId?: string) =>
    client.delete(path`from-fields/${fromFieldId}`, replacementId === undefined ? undefined : { fromFieldIdToReplaceWith: replacementId }),
  setDefault: (fromFieldId: string) => client.command(path`from-fields/${fromFieldId}/default`, { isDefault: 'true' }),
});
