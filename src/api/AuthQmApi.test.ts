/*
 * Checks sign-in and the magic link against a test server that gives prepared answers and records
 * what it was asked. The first test looks at the recorded requests, the second reads a token
 * without any server, and the third looks at the result as well.
 */
import { expect, test } from 'vitest';
import { settings } from '../settings';
import { AnonymousQmApi } from './AnonymousQmApi';
import { AuthQmApi } from './AuthQmApi';
import { OAuthToken } from './models/OAuthToken';
import { read } from './reading';
import { answer, connect } from './testServer';

const stored = { refresh_token: 'R-secret', access_token: 'A-secret', expires_in: 3600, apiEndPoint: null };

test('the token endpoint knows the app, and the enterprise that a code comes from', async () => {
  const { client, requests } = await connect(answer(stored));
  const api = new AuthQmApi(client);
  await api.loginByCode('c', settings.webAppHost);
  await api.loginByCode('c', 'mail.example.com');
  await api.refresh('r');
  // Only a domain other than `settings.webAppHost` brings the header. Node gives header names in
  // lower case, so `X-DOMAIN` is looked up as `x-domain`.
  expect(requests.map(({ url, headers }) => [url, headers['x-domain']])).toEqual([['/v3/token', undefined], ['/v3/token', 'mail.example.com'], ['/v3/token', undefined]]);
  expect(new Set(requests.map(({ headers }) => headers.authorization))).toEqual(new Set([`Basic ${Buffer.from(`${settings.clientId}:`).toString('base64')}`]));
});

test('a token is stored as it came, and shows no secret', () => {
  const token = read(OAuthToken.schema, stored);
  expect(token).toMatchObject({ accessToken: 'A-secret', refreshToken: 'R-secret', apiEndPoint: undefined });
  // Comparing the texts also fixes the names, their order and the null, which the token itself
  // shows as undefined.
  expect(JSON.stringify(token)).toBe(JSON.stringify(stored));
  expect(String(token)).not.toContain('secret');
});

test('a magic link gives the status of its answer, a refusal too', async () => {
  const refused = await connect(answer({}, 429));
  expect(await new AnonymousQmApi(refused.client).createMagicLink('anna@example.com')).toBe(429);
  expect(refused.requests[0]?.headers).toMatchObject({ authorization: 'Anonymous', 'x-client-id': settings.clientId });
  // This listener never answers, so the 50 ms limit ends the call and no status exists to return.
  const silent = await connect(() => {}, { timeout: 50 });
  expect(await new AnonymousQmApi(silent.client).createMagicLink('anna@example.com')).toBeUndefined();
});
