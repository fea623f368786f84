/*
 * Trades an authorization code or a refresh token for tokens, confirms the one known enterprise
 * domain, and makes magic links. Both grants end in `tokens.issue` and differ only in how the
 * account is found. A magic link carries a refresh token for the login. The times of recent tries
 * stay in the memory of one `signInApi` call, so they are gone after a restart.
 */
import type { Api } from '../env.ts';
import { notFound, ServiceError } from '../ServiceError.ts';
import { enterpriseDomain } from '../tokens.ts';

interface TokenRequest {
  grant_type: string;
  code?: string;
  refresh_token?: string;
}

/** Tries within a minute before the service asks for patience. */
const quickTries = 4;

export function signInApi(app: Api) {
  const tries = new Map<string, number[]>();

  app.post('/v3/token', async (c) => {
    if (!c.req.header('authorization')?.startsWith('Basic ')) throw new ServiceError(401, 1014, 'The client is not known');
    const { grant_type: grant, code = '', refresh_token: refresh = '' } = await c.req.json<TokenRequest>();
    const { tokens } = c.var;
    const { origin } = new URL(c.req.url);
    if (grant === 'authorization_code') return c.json(tokens.issue(tokens.redeem(code, c.req.header('x-domain')), origin));
    if (grant === 'refresh_token') return c.json(tokens.issue(tokens.refresh(refresh), origin));
    throw new ServiceError(400, 1000, 'Unknown grant type');
  });

  app.get('/v3/enterprise-domains/:domain', (c) => {
    if (c.req.param('domain') !== enterpriseDomain) throw notFound();
    return c.json({ apiEndpointUrl: new URL(c.req.url).origin });
  });

  app.post('/v3/magic-links', async (c) => {
    const { login } = await c.req.json<{ login: string }>();
    // Times older than sixty seconds drop out here, and a login not seen before starts with none.
    const recent = (tries.get(login) ?? []).filter((at) => at > Date.now() - 60_000);
    // The try is noted before the check, so refused ones count too: the fifth within a minute gets
    // 429, and whoever keeps asking at that pace stays refused.
    tries.set(login, [...recent, Date.now()]);
    if (recent.length >= quickTries) throw new ServiceError(429, 1017, 'Too many requests');
    const link = `quillmere://login?token=${c.var.tokens.refreshToken({ login })}`;
    // The link has a query of its own, so it is encoded to travel as one parameter.
    console.log(`Magic link for ${login}: ${link}\nIn the browser: ${new URL(c.req.url).origin}/?link=${encodeURIComponent(link)}`);
    return c.body(null, 202);
  });
}
