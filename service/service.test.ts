/*
 * Runs the service on a free port and talks to it over HTTP, mostly through the app's own client,
 * so that both sides are checked against each other. The tests cover the reading calls for the
 * sample accounts, the life of a sign-in from code to refused refresh, and the planted failures.
 * `control` steers the same service from outside and is bound to its address, so both are made
 * together before each test.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { AuthQmApi } from '../src/api/AuthQmApi';
import type { QmApi } from '../src/api/QmApi';
import { RestClient } from '../src/api/RestClient';
import { serviceControl } from './control.ts';
import { type RunningService, startService } from './server.ts';
import { signedInApi } from './testApi.ts';
import { enterpriseDomain, people } from './tokens.ts';

let service: RunningService;
let control: ReturnType<typeof serviceControl>;
// Expired tokens, planted failures and recorded requests belong to one service; a new one for each
// test keeps them from reaching the next.
beforeEach(async () => {
  service = await startService({ controls: true });
  control = serviceControl(service.url);
});
afterEach(() => service.close());

/**
 * The last 40 days, counted in milliseconds from the moment the file is loaded.
 */
const period = { from: new Date(Date.now() - 40 * 86_400_000), to: new Date() };
const chosen = { campaignIds: ['L1'], range: period };
const everywhere = { campaignIds: [] };

/** Each reads its answers strictly; a wrong field would fail the call. */
const calls: Record<string, (api: QmApi) => Promise<unknown>> = {
  account: ({ account }) => Promise.all([account.get(), account.permissions(), account.billing(), account.legal(), account.sendingLimits()]),
  lists: ({ campaigns }) => Promise.all([campaigns.list(), campaigns.summaries(), campaigns.summary('L1'), campaigns.get('L1')]),
  'list statistics': ({ campaigns }) => Promise.all([
    campaigns.sizes({ ...chosen, grouping: 'hour' }), campaigns.locations(chosen), campaigns.removals(chosen), campaigns.subscriptions(chosen),
  ]),
  'list tools': async (api) => {
    // Two rounds: the lists come first, as their ids are needed to read every entry singly in the
    // second. Tags and sender addresses are fetched too but not named, since reading them is the
    // whole check.
    const [{ data: segments }, { data: fields }, { data: imports }, { data: rules }, { data: consents }, { data: texts }] = await Promise.all([
      api.segments.list({}), api.customFields.all(), api.imports.list(everywhere), api.suppressionLists.list({}), api.consentFields.list({}),
      api.predefinedFields.list(everywhere), api.tags.all(), api.fromFields.list({ onlyActive: true }),
    ]);
    await Promise.all([
      ...segments.map(({ segmentId }) => api.segments.contacts(segmentId, {})), ...fields.map(({ customFieldId }) => api.customFields.get(customFieldId)),
      ...imports.map(({ importId }) => api.imports.get(importId)), ...rules.map(({ suppressionId }) => api.suppressionLists.get(suppressionId)),
      ...consents.map(({ gdprFieldId }) => api.consentFields.get(gdprFieldId)),
      ...texts.map(({ predefinedFieldId }) => api.predefinedFields.get(predefinedFieldId)),
    ]);
  },
  contacts: async ({ contacts, segments }) => {
    // A failed search counts as an empty one, so an account without segment S2 passes with no
    // contacts to read.
    const { data } = await segments.contacts('S2', { sort: 'nameAsc' }).catch(() => ({ data: [] }));
    await Promise.all(data.flatMap(({ contactId }) => [contacts.get(contactId), contacts.activities(contactId, { range: period })]));
  },
};

// People with `rights` are left out, as some of these calls would be refused to them. That leaves
// four of the five.
test.each(people.filter(({ rights }) => !rights))('the app reads all that the service answers for $company', async ({ login }) => {
  const api = await signedInApi(service.url, login);
  // The groups run one after the other, and the name goes along as the message, so a failure tells
  // which group it was.
  for (const [name, call] of Object.entries(calls)) await expect(call(api), name).resolves.not.toThrow();
});

test('a code signs in once, to the domain that it is redeemed for', async () => {
  const auth = new AuthQmApi(new RestClient({ address: () => `${service.url}/v3/` }));
  // The third person is the enterprise account, the one with a `parents` entry that the parent
  // check below needs.
  const answer = await fetch(`${service.url}/login`, { method: 'POST', body: JSON.stringify({ login: people[2]!.login, password: 'x' }) });
  const { code } = await answer.json() as { code: string };
  const token = await auth.loginByCode(code, enterpriseDomain);
  expect(token.apiEndPoint).toBe(service.url);
  // Redeeming deletes the code before it is judged, so the second attempt finds nothing and gets
  // 400.
  await expect(auth.loginByCode(code, enterpriseDomain)).rejects.toMatchObject({ statusCode: 400 });

  // Plain `fetch` leaves the headers to the test, which has to omit or falsify them.
  const status = async (accessToken: string, headers = {}) =>
    (await fetch(`${service.url}/v3/accounts/extended`, { headers: { authorization: `Bearer ${accessToken}`, ...headers } })).status;
  const domain = { 'x-domain': enterpriseDomain };
  // The session began on a domain, so a request that names none is refused, though its token is
  // valid.
  expect(await status(token.accessToken)).toBe(403);
  expect(await status(token.accessToken, domain)).toBe(200);
  expect(await status(token.accessToken, { ...domain, 'x-parent-login': 'somebody' })).toBe(403);

  await control.expireTokens();
  expect(await status(token.accessToken, domain)).toBe(401);
  // The refresh token carries login and domain itself and therefore outlives the expired sessions;
  // the renewed access token is bound to the same domain.
  const renewed = await auth.refresh(token.refreshToken);
  expect(await status(renewed.accessToken, domain)).toBe(200);
  await control.refuseRefresh();
  // A refresh token bears the era in which it was issued. Once the era has moved on, even this
  // fresh one is too old.
  await expect(auth.refresh(renewed.refreshToken)).rejects.toMatchObject({ statusCode: 401 });
});

test('a test can make requests fail, drop and wait, and see them', async () => {
  const api = await signedInApi(service.url);
  // With `times: 1` only the first reading fails, so the one after the dropped request gets its
  // data.
  await control.fail('GET', 'tags', 500, { times: 1 });
  await control.drop('POST', 'tags');
  await expect(api.tags.all()).rejects.toMatchObject({ statusCode: 500 });
  await expect(api.tags.create('new')).rejects.toMatchObject({ statusCode: undefined });
  const { data } = await api.tags.all();
  // The dropped request must not have created the tag: it is lost on the way in, not on the way
  // back.
  expect(data.map(({ name }) => name)).not.toContain('new');
  await control.calm();
  await control.slow('tags/*', 60);
  const start = performance.now();
  await api.tags.delete(data[0]!.tagId);
  // One millisecond of grace, since a timer may fire slightly before its time by this clock.
  expect(performance.now() - start).toBeGreaterThanOrEqual(59);
  // The dropped request is recorded as well, and the array must match in length: exactly one was
  // sent.
  expect(await control.seen('POST', 'tags')).toMatchObject([{ path: '/v3/tags/', body: { name: 'new' } }]);
});
