// Who is signed in: the accounts, their access tokens, the codes of the sign-in page.
import { randomBytes } from 'node:crypto';
import { Account, type Person, type SamplePerson } from './account.ts';
import { ServiceError } from './ServiceError.ts';

export const enterpriseDomain = 'team.quillmere.example';

export const people: readonly SamplePerson[] = [
  { login: 'olivia@fernandclay.example', kind: 'shop', firstName: 'Olivia', lastName: 'Marsh', company: 'Fern & Clay', shows: 'A busy plant shop' },
  { login: 'new@quillmere.example', kind: 'empty', firstName: 'Noah', lastName: 'Newman', company: 'Newman Bikes', shows: 'Free trial, new' },
  {
    login: 'team@northlight.example', kind: 'enterprise', firstName: 'Ines', lastName: 'Duarte', company: 'Northlight Group',
    shows: 'Enterprise edition', parents: [{ id: 'A1', login: 'northlight' }],
    owner: { firstName: 'Northlight', lastName: 'Group', email: 'team@northlight.example' },
  },
  {
    login: 'ben@fernandclay.example', kind: 'shop', firstName: 'Ben', lastName: 'Archer', company: 'Fern & Clay', shows: 'A helper, few rights',
    owner: { firstName: 'Olivia', lastName: 'Marsh', email: 'olivia@fernandclay.example' },
    rights: ['newsletter_select', 'newsletter_view', 'contacts_view_selected_lists'],
  },
  {
    login: 'hilda@canalgardeners.example', kind: 'trial', firstName: 'Hilda', lastName: 'Brooks', company: 'Canal Gardeners',
    shows: 'Trial at its limit',
  },
];

interface Session {
  login: string;
  /** The enterprise domain on which it began; its requests must name it. */
  domain?: string;
}

const hour = 3_600_000;
const secret = () => randomBytes(18).toString('base64url');
const unauthorized = (message: string) => new ServiceError(401, 1014, message);

export class Tokens {
  /** When set, every answer names this API address; else only those to enterprise accounts do, with the service's own. */
  endPoint?: string;
  private accounts = new Map<string, Account>();
  private readonly sessions = new Map<string, Session & { expires: number }>();
  private readonly codes = new Map<string, { login: string; expires: number }>();
  /** Refresh tokens of an earlier one are refused. */
  private era = 0;

  account(login: string): Account {
    const known = this.accounts.get(login);
    if (known) return known;
    // Any address signs in: an unknown one gets a shop of its own.
    const name = login.split(/[@.+]/)[0] || 'Quill';
    const account = new Account(people.find((person) => person.login === login) ?? {
      login, kind: 'shop', firstName: name[0]!.toUpperCase() + name.slice(1), lastName: 'Marsh', company: 'Fern & Clay',
    });
    this.accounts.set(login, account);
    return account;
  }

  /** What has been changed since the start is gone; without a login in every account. */
  reset(login?: string) {
    if (login) this.accounts.delete(login);
    else this.accounts = new Map();
  }

  /** The account behind a request's headers. */
  signedIn(authorization?: string, domain?: string, parentLogin?: string): Account {
    const session = this.sessions.get(authorization?.replace(/^Bearer /, '') ?? '');
    if (!session || session.expires < Date.now()) throw unauthorized('The access token is not valid');
    if (session.domain !== domain) throw new ServiceError(403, 1015, 'The account does not belong to this domain');
    const account = this.account(session.login);
    if (parentLogin !== undefined && !account.person.parents?.some(({ login }) => login === parentLogin)) {
      throw new ServiceError(403, 1015, 'The account does not belong to this parent');
    }
    return account;
  }

  /** A new account, unless there is one of this address. */
  register(person: Person) {
    if (!this.accounts.has(person.login)) this.accounts.set(person.login, new Account(person));
  }

  /** A code for the way back from the sign-in page. It can be redeemed once, within ten minutes. */
  code(login: string): string {
    const code = secret();
    this.codes.set(code, { login, expires: Date.now() + hour / 6 });
    return code;
  }

  redeem(code: string, domain?: string): Session {
    const given = this.codes.get(code);
    this.codes.delete(code);
    if (!given || given.expires < Date.now()) throw new ServiceError(400, 1000, 'The authorization code is not valid');
    if (domain !== undefined && domain !== enterpriseDomain) throw new ServiceError(403, 1015, 'The domain is not known');
    return { login: given.login, domain };
  }

  /** It holds its session itself, so that a browser stays signed in when the local service starts anew. */
  refreshToken({ login, domain }: Session): string {
    return Buffer.from(JSON.stringify([login, this.era, secret(), ...(domain ? [domain] : [])])).toString('base64url');
  }

  refresh(token: string): Session {
    try {
      const [login, era, , domain] = JSON.parse(Buffer.from(token, 'base64url').toString()) as [string, number, string, string?];
      if (era >= this.era) return { login, domain };
    } catch { /* not one of ours */ }
    throw unauthorized('The refresh token is not valid');
  }

  issue(session: Session, origin: string) {
    const accessToken = secret();
    this.sessions.set(accessToken, { ...session, expires: Date.now() + hour });
    const apiEndPoint = this.endPoint ?? (session.domain ? origin : undefined);
    return { access_token: accessToken, refresh_token: this.refreshToken(session), token_type: 'Bearer', expires_in: 3600, apiEndPoint };
  }

  expireAll() {
    this.sessions.clear();
  }

  /** Refuses every refresh token that has been given out so far. */
  refuseRefresh() {
    this.era++;
  }
}
