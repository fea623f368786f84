import * as v from 'valibot';
import { settings } from '../settings';
import { ApiException } from './ApiException';
import { text } from './reading';
import { path, RestApi } from './RestClient';

const ApiDomain = v.object({ apiEndpointUrl: text });
type ApiDomain = v.InferOutput<typeof ApiDomain>;

const headers = { Authorization: 'Anonymous', 'X-Client-id': settings.clientId };

/** The calls that are made before anybody is signed in. Its client sends no headers of its own. */
export class AnonymousQmApi extends RestApi {
  /** Fails with the service's status when it doesn't know the enterprise domain. */
  checkDomain(domain: string): Promise<ApiDomain> {
    return this.client.get(ApiDomain, path`enterprise-domains/${domain}`, { headers });
  }

  /** Asks for a sign-in e-mail. Gives the answer's status, a refusal's too, and nothing when no answer came. */
  async createMagicLink(login: string): Promise<number | undefined> {
    try {
      return (await this.client.send('post', 'magic-links', { body: { login }, headers })).status;
    } catch (error) {
      if (error instanceof ApiException) return error.statusCode;
      throw error;
    }
  }
}
