// Lets a test steer the service that it has started with `controls: true`:
//   const control = serviceControl(service.url);
//   await control.fail('GET', 'accounts/extended', 500);
//   await control.seen('POST', 'token');

/** A path under `/v3/`, or a whole one that starts with "/"; "*" stands for any text. */
type PathPattern = string;

export interface Rule {
  method?: string;
  path: PathPattern;
  /** How many requests it applies to; without it, all until `calm`. */
  times?: number;
  delay?: number;
  status?: number;
  body?: unknown;
  drop?: boolean;
  /** Does what it is asked, and never answers. */
  silent?: boolean;
}

export interface SeenRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  /** Parsed when it is JSON; left out when it is long. */
  body?: unknown;
}

export interface Token {
  access_token: string;
  refresh_token: string;
  expires_in: number;
  apiEndPoint?: string;
}

export function covers(pattern: PathPattern, path: string): boolean {
  const whole = pattern.startsWith('/') ? pattern : `/v3/${pattern}`;
  const source = whole.split('*').map((text) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')).join('.*');
  return new RegExp(`^${source}/?$`).test(path);
}

export function serviceControl(url: string) {
  const send = async (method: string, what: string, body?: unknown) => {
    const answer = await fetch(`${url}/_control/${what}`, { method, body: JSON.stringify(body), headers: { 'content-type': 'application/json' } });
    if (!answer.ok) throw new Error(`The service refused ${method} ${what}: ${answer.status}`);
    return answer;
  };
  const rule = (one: Rule) => send('POST', 'rules', one);
  return {
    slow: (path: PathPattern, delay: number, times?: number) => rule({ path, delay, times }),
    fail: (method: string, path: PathPattern, status: number, { times, body }: { times?: number; body?: unknown } = {}) =>
      rule({ method, path, status, times, body }),
    drop: (method: string, path: PathPattern, times?: number) => rule({ method, path, drop: true, times }),
    /** Lets the service do what it is asked, and say nothing. */
    silence: (method: string, path: PathPattern, times?: number) => rule({ method, path, silent: true, times }),
    /** Ends every slowness, failure, drop and silence. */
    calm: () => send('DELETE', 'rules'),
    /** A token as `POST token` answers it, for a test that starts signed in; without a login that of the sample shop. */
    signIn: async (login?: string) => (await send('POST', 'sign-in', { login })).json() as Promise<Token>,
    expireTokens: () => send('POST', 'expire-tokens'),
    /** Refuses the refresh tokens given out so far. */
    refuseRefresh: () => send('POST', 'refuse-refresh'),
    /** The API address that the next tokens name; none gives the usual answer back. */
    endPoint: (address?: string) => send('POST', 'end-point', { address }),
    /** Forgets all changes in the account, or in every account. */
    reset: (login?: string) => send('POST', 'reset', { login }),
    /** The requests since the start or the last `forget`, oldest first. */
    async seen(method = '', path: PathPattern = '/*'): Promise<SeenRequest[]> {
      const all = await (await send('GET', 'requests')).json() as SeenRequest[];
      return all.filter((one) => (!method || one.method === method) && covers(path, one.path));
    },
    forget: () => send('DELETE', 'requests'),
  };
}
