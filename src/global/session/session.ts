// How the service's clients reach the signed-in user's API. They read the address and the headers at every request, so a
// new sign-in, a refreshed token and a sign-out hold from the next request on.
import { ApiException } from '../../api/ApiException';
import { AuthQmApi } from '../../api/AuthQmApi';
import { OAuthToken } from '../../api/models/OAuthToken';
import { type ClientOptions, type Headers, RestClient } from '../../api/RestClient';
import { find } from '../../navigation/scope';
import { appVersion } from '../../platform/appVersion';
import { settings } from '../../settings';
import { type Session, SettingsService } from '../settings/SettingsService';
import { inTurnOfTabs, isOverElsewhere } from './inSession';

const defaultApiAddress = () => `${settings.apiHost}/v3/`;

export function apiAddress({ oAuthToken }: Session = find(SettingsService)): string {
  const own = oAuthToken?.apiEndPoint;
  return own ? `${own}/v3/` : defaultApiAddress();
}

const userAgent = () => `Quillmere Mobile Android ${appVersion.name} (${appVersion.build})`;

/** A client of the signed-in user's API, unless the options say otherwise. */
export const serviceClient = (options: Partial<ClientOptions> = {}) => new RestClient({ address: () => apiAddress(), userAgent, ...options });

/** Nobody's session yet, so it asks at the default address, whatever is stored. */
export const signInApi = () => new AuthQmApi(serviceClient({ address: defaultApiAddress }));

/** The token that takes the place of an earlier one of the same session. */
export async function renewed(token: OAuthToken): Promise<OAuthToken> {
  const fresh = await new AuthQmApi(serviceClient({ address: () => apiAddress({ oAuthToken: token }) })).refresh(token.refreshToken);
  return new OAuthToken({ ...fresh, apiEndPoint: fresh.apiEndPoint ?? token.apiEndPoint });
}

const bearer = (token: OAuthToken) => `Bearer ${token.accessToken}`;

/** What tells the service who asks. Pictures, files and web views that need a signed-in user take it too. */
export function authHeader({ oAuthToken, xDomain, parentLogin }: Session = find(SettingsService)): Headers {
  return {
    ...(oAuthToken && { Authorization: bearer(oAuthToken) }),
    ...(oAuthToken && xDomain && { 'X-DOMAIN': xDomain }),
    ...(oAuthToken && parentLogin && { 'X-PARENT-LOGIN': parentLogin }),
  };
}

/** The same for one address: nothing unless it is the API's own, so that nobody else hears them. */
export function authHeaderFor(address: string): Headers | undefined {
  const own = /^https?:\/\/[^/]+\//.exec(apiAddress())?.[0];
  return own !== undefined && address.startsWith(own) ? authHeader() : undefined;
}

let running: { sent: string; done: Promise<void> } | undefined;

/** Obtains a new access token in place of the refused one; requests that are refused together share one refresh. */
export async function renewToken(refused: Headers, signOut: () => void): Promise<void> {
  const token = find(SettingsService).oAuthToken;
  if (!token || refused.Authorization !== bearer(token)) return;
  if (running?.sent !== token.refreshToken) {
    const mine = { sent: token.refreshToken, done: refresh(token, signOut) };
    running = mine;
    const clear = () => {
      if (running === mine) running = undefined;
    };
    mine.done.then(clear, clear);
  }
  await running?.done;
}

async function refresh(token: OAuthToken, signOut: () => void): Promise<void> {
  const store = find(SettingsService);
  const isReplaced = () => isOverElsewhere() || store.oAuthToken?.accessToken !== token.accessToken;
  const isReplacedElsewhere = () => {
    if (!isOverElsewhere()) store.readToken();
    return isReplaced();
  };
  await inTurnOfTabs(isReplacedElsewhere, async () => {
    try {
      const fresh = await renewed(token);
      if (!isReplaced()) store.oAuthToken = fresh;
    } catch (error) {
      if (!(error instanceof ApiException)) throw error;
      // Without turns another tab of the browser may just have used it.
      if (error.statusCode === 401 && !isReplacedElsewhere()) signOut();
    }
  });
}
