// A sign-in link counts once, ever. The system hands the one that started the app over again with every new screen, and from
// the list of recent apps long after: it must neither open an account that was left nor take the place of another.
import { isRefusal } from '../../api/ApiException';
import type { OAuthToken } from '../../api/models/OAuthToken';
import { find } from '../../navigation/scope';
import { digest } from '../../platform/digest';
import { startLink } from '../../platform/links';
import { openStore } from '../../platform/store';
import { ErrorController } from '../reporting/ErrorController';
import { signInApi } from './session';

/** A session; 'used' when the link has opened one before or is refused; 'lost' when no answer came: then it still counts. */
type LinkAnswer = OAuthToken | 'used' | 'lost';

/** By the digest of a link, since the link itself signs in: true once it is answered, false when it opens nothing any more unless it is tapped again. */
const past = openStore('signInLinks');

const running = new Map<string, Promise<LinkAnswer>>();
const unanswered = new Set<string>();

/** The refresh token that a sign-in link ends with. */
export const magicLinkToken = (link: string): string | undefined =>
  (/^quillmere:/i.test(link) && link.includes('=') && link.slice(link.lastIndexOf('=') + 1)) || undefined;

/** The token of the link that started the app, if it is new, or if nobody can tell. */
export async function newStartLink(): Promise<string | undefined> {
  let token: string | undefined;
  try {
    token = magicLinkToken((await startLink()) ?? '');
    return token && past.getBoolean(await digest(token)) === undefined ? token : undefined;
  } catch (error) {
    find(ErrorController).captureException(error);
    return token;
  }
}

/** Asks the service about a link. Who asks meanwhile gets the same answer. */
export function redeem(token: string): Promise<LinkAnswer> {
  const answer = running.get(token) ?? ask(token).finally(() => running.delete(token));
  running.set(token, answer);
  return answer;
}

async function ask(token: string): Promise<LinkAnswer> {
  try {
    const key = await digest(token);
    if (past.getBoolean(key)) return 'used';
    unanswered.add(key);
    const session = await signInApi().refresh(token).catch((error: unknown) => {
      if (isRefusal(error)) return 'used' as const;
      throw error;
    });
    unanswered.delete(key);
    past.set(key, true);
    return session;
  } catch (error) {
    find(ErrorController).captureException(error);
    return 'lost';
  }
}

/** For a sign-in or sign-out in another way, or a link given up: what has had no answer by then must not come back by itself. */
export function leaveLinks() {
  unanswered.forEach((key) => past.set(key, false));
  unanswered.clear();
}
