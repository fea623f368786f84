import { settings } from '../settings';
import { OAuthToken } from './models/OAuthToken';
import { RestApi } from './RestClient';

/** The token endpoint. Its client sends no headers of its own. */
export class AuthQmApi extends RestApi {
  /** Signs in with the code of a sign-in page; an enterprise's page stands on its own domain. */
  loginByCode(code: string, domain: string): Promise<OAuthToken> {
    const headers = domain === settings.webAppHost ? undefined : { 'X-DOMAIN': domain };
    return this.token({ grant_type: 'authorization_code', code }, headers);
  }

  refresh(refreshToken: string): Promise<OAuthToken> {
    return this.token({ grant_type: 'refresh_token', refresh_token: refreshToken });
  }

  private token(body: Record<string, string>, headers?: { 'X-DOMAIN': string }) {
    const authorization = `Basic ${btoa(`${settings.clientId}:`)}`;
    return this.client.post(OAuthToken.schema, 'token', body, { headers: { Authorization: authorization, ...headers } });
  }
}
