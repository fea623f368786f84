import * as v from 'valibot';
import { listOf, text } from './reading';
import { RestApi } from './RestClient';

const industry = v.object({ id: text, languageCode: text, name: text, parent: text });
const Industries = v.object({ businessTypes: listOf(industry), suggestions: listOf(industry) });

/** A kind of business: one that matches a search text, or one that the service suggests beside them. */
export interface BusinessType extends v.InferOutput<typeof industry> {
  isSuggestion: boolean;
}

/** The web editor's own service. */
export class YreApi extends RestApi {
  async industries(lang: string, searchText: string): Promise<BusinessType[]> {
    const { businessTypes, suggestions } = await this.client.post(Industries, 'industries', { lang, searchText });
    return [...businessTypes.map((one) => ({ ...one, isSuggestion: false })), ...suggestions.map((one) => ({ ...one, isSuggestion: true }))];
  }
}
