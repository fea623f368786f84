import * as v from 'valibot';
import { anyText } from './reading';
import type { RestClient } from './RestClient';

// A direction without entries comes as an empty array.
const ids = v.fallback(v.record(v.string(), anyText), {});
const Translation = v.object({ yreToApi: ids, apiToYre: ids });

export const idTranslatorApi = (client: RestClient) => ({
  /** The web editor's id of a file of the library, as far as the service knows one. */
  storageId: async (fileId: string): Promise<string | undefined> => {
    const { yreToApi, apiToYre } = await client.post(Translation, 'id-translator', { apiToYre: [fileId], yreToApi: [] });
    return yreToApi[fileId] ?? apiToYre[fileId];
  },
});
