import { beforeEach, expect, test } from 'vitest';
import { QmApi } from '../../api/QmApi';
import { find } from '../../navigation/scope';
import { SettingsService } from '../settings/SettingsService';
import { calls, type Reply, type Sent, signedInAs, startServices } from '../testServices';
import { AuthController } from './AuthController';
import { authHeaderFor } from './session';

const service = startServices();
const { phone } = service;
const store = find(SettingsService);
const token = (accessToken: string) => ({ access_token: accessToken, refresh_token: `refresh-${accessToken}`, expires_in: 3600 });
const get = () => find(QmApi).client.send('get', 'anything');

/** Accepts the token "new"; what a refresh answers is up to the test. */
const acceptingNew = (refresh: () => Reply | Promise<Reply>) => (request: Sent) => {
  if (request.call === 'POST /v3/token') return refresh();
  return { status: request.headers.Authorization === 'Bearer new' ? 200 : 401 };
};

beforeEach(() => {
  service.sent.length = 0;
  service.routes = [];
  phone.length = 0;
  store.clear();
  signedInAs('old', 'https://eu.example');
});

test('requests that are refused together share one refresh and are each repeated once', async () => {
  service.answer = acceptingNew(() => ({ body: token('new') }));
  await Promise.all([get(), get(), get()]);
  expect(calls(service.sent, 'POST /v3/token')).toBe(1);
  expect(calls(service.sent, 'GET /v3/anything')).toBe(6);
  expect(store.oAuthToken).toMatchObject({ accessToken: 'new', apiEndPoint: 'https://eu.example' });
});

test('a request that was sent with an older token just repeats', async () => {
  service.answer = (request) => {
    if (request.headers.Authorization === 'Bearer new') return {};
    signedInAs('new');
    return { status: 401 };
  };
  await get();
  expect(service.sent.map(({ call }) => call)).toEqual(['GET /v3/anything', 'GET /v3/anything']);
});

test('a refresh that fails signs nobody out', async () => {
  service.answer = acceptingNew(() => ({ status: 500 }));
  await expect(get()).rejects.toMatchObject({ statusCode: 401 });
  expect(store.oAuthToken?.accessToken).toBe('old');
  expect(service.routes).toEqual([]);
});

test('a refresh that the service refuses signs out once, however many requests waited', async () => {
  service.answer = acceptingNew(() => ({ status: 401 }));
  const results = await Promise.allSettled([get(), get(), get()]);
  expect(results.map((r) => r.status === 'rejected' && r.reason.statusCode)).toEqual([401, 401, 401]);
  await expect.poll(() => store.oAuthToken).toBeUndefined();
  expect(service.routes.map(({ name }) => name)).toEqual(['login']);
  expect(phone.filter(([name, event]) => name === 'logEvent' && event === 'logout')).toHaveLength(1);
});

test('a sign-out during a refresh stays signed out', async () => {
  let answer!: (reply: Reply) => void;
  service.answer = acceptingNew(() => new Promise((resolve) => (answer = resolve)));
  const refused = get();
  await expect.poll(() => calls(service.sent, 'POST /v3/token')).toBe(1);
  await find(AuthController).logout();
  answer({ body: token('new') });
  await expect(refused).rejects.toMatchObject({ statusCode: 401 });
  expect(store.oAuthToken).toBeUndefined();
  expect(new SettingsService().oAuthToken).toBeUndefined();
});

test.each([
  ['https://eu.example/v3/newsletters/1/thumbnail', true],
  ['https://eu.example/files/1.png', true],
  ['https://eu.example.evil/v3/x', false],
  ['https://eu.example@evil.example/v3/x', false],
  ['http://eu.example/v3/x', false],
  ['data:image/png;base64,', false],
])('pictures at %s hear who is signed in: %s', (address, hear) => {
  expect(authHeaderFor(address)?.Authorization).toBe(hear ? 'Bearer old' : undefined);
});
