/*
 * Runs the token refresh and the change of sessions against a stubbed service, whose answer
 * function the tests set and whose sent list records the requests. A get() that is refused with
 * 401 leads to POST /v3/token and is then repeated, and the counts of both calls show what was
 * shared, skipped or dropped. Another tab of the browser is played by writing straight into the
 * stores "session" and "secure", past the objects of this tab.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { QmApi } from '../../api/QmApi';
import { strings } from '../../l10n';
import { find } from '../../navigation/scope';
import { openStore } from '../../platform/store';
import { confirmDeletion, isDeleting } from '../data/deletion';
import { overlays } from '../overlays';
import { registerServices } from '../services';
import { SettingsService } from '../settings/SettingsService';
import { calls, type Reply, type Sent, signedInAs, startServices } from '../testServices';
import { AuthController } from './AuthController';
import { beginSession } from './inSession';
import { authHeaderFor } from './session';

const service = startServices();
const { phone } = service;
const store = find(SettingsService);
const token = (accessToken: string) => ({ access_token: accessToken, refresh_token: `refresh-${accessToken}`, expires_in: 3600 });
const later = () => new Promise((resolve) => setTimeout(resolve, 20));
const get = () => find(QmApi).client.send('get', 'anything');

/** Accepts the token "new"; what a refresh answers is up to the test. */
const acceptingNew = (refresh: () => Reply | Promise<Reply>) => (request: Sent) => {
  if (request.call === 'POST /v3/token') return refresh();
  return { status: request.headers.Authorization === 'Bearer new' ? 200 : 401 };
};

beforeEach(() => {
  service.sent.length = 0;
  service.routes = [];
  // phone was taken out of service once, so it is emptied in place; a new array in service would
  // leave this constant with the old one.
  phone.length = 0;
  overlays.snackBars = [];
  store.clear();
  signedInAs('old', 'https://eu.example');
});

test('requests that are refused together share one refresh and are each repeated once', async () => {
  service.answer = acceptingNew(() => ({ body: token('new') }));
  // Three requests are refused, one refresh runs and three are repeated: 3 + 3 = 6 calls of GET.
  await Promise.all([get(), get(), get()]);
  expect(calls(service.sent, 'POST /v3/token')).toBe(1);
  expect(calls(service.sent, 'GET /v3/anything')).toBe(6);
  expect(store.oAuthToken).toMatchObject({ accessToken: 'new', apiEndPoint: 'https://eu.example' });
});

test('a request that was sent with an older token just repeats', async () => {
  service.answer = (request) => {
    if (request.headers.Authorization === 'Bearer new') return {};
    // The token changes before the 401 arrives, so renewToken sees that the refused header is not
    // the stored one and returns without a refresh.
    signedInAs('new');
    return { status: 401 };
  };
  await get();
  expect(service.sent.map(({ call }) => call)).toEqual(['GET /v3/anything', 'GET /v3/anything']);
});

test('a refresh that fails signs nobody out', async () => {
  service.answer = acceptingNew(() => ({ status: 500 }));
  // refresh swallows an ApiException with a status other than 401, so the caller is left with the
  // refusal of its own request.
  await expect(get()).rejects.toMatchObject({ statusCode: 401 });
  expect(store.oAuthToken?.accessToken).toBe('old');
  expect(service.routes).toEqual([]);
});

test('a refresh that the service refuses signs out once, says so, and ends what waited without a word', async () => {
  service.answer = acceptingNew(() => ({ status: 401 }));
  const ended = vi.fn();
  for (let i = 0; i < 3; i++) void get().then(ended, ended);
  await expect.poll(() => store.oAuthToken).toBeUndefined();
  await later();
  // The sign-out begins another session, after which inSession settles nothing, neither with a
  // value nor with an error.
  expect(ended).not.toHaveBeenCalled();
  expect(overlays.snackBars.map(({ text }) => text)).toEqual([strings.loggedOut]);
  expect(service.routes.map(({ name }) => name)).toEqual(['login']);
  expect(phone.filter(([name, event]) => name === 'logEvent' && event === 'logout')).toHaveLength(1);
});

test('a refresh that comes too late, since another tab of the browser was quicker, takes over its token', async () => {
  service.answer = acceptingNew(() => {
    // The session count stays as it is, so after the refusal the stored token is read again, "new"
    // is found and the sign-out is left out.
    openStore('secure').set('accessToken', JSON.stringify(token('new')));
    return { status: 401 };
  });
  await get();
  expect(store.oAuthToken?.accessToken).toBe('new');
});

test('a refresh that is refused after another tab has signed somebody else in takes over nothing, and asks nothing for them', async () => {
  service.answer = acceptingNew(() => {
    // A count of 1,000 differs from this tab's own number, so isOverElsewhere holds and the stored
    // token is not even read.
    openStore('session').set('count', 1_000);
    openStore('secure').set('accessToken', JSON.stringify(token('new')));
    return { status: 401 };
  });
  const ended = vi.fn();
  void get().then(ended, ended);
  await later();
  expect(store.oAuthToken?.accessToken).toBe('old');
  expect(new SettingsService().oAuthToken?.accessToken).toBe('new');
  expect(calls(service.sent, 'GET /v3/anything')).toBe(1);
  expect(ended).not.toHaveBeenCalled();
  // Brings this tab's number and the stored count together again, at 1,001; left apart, nothing
  // that later tests await through inSession would come back.
  beginSession();
});

test('a tab that was starting while another one signed somebody in starts anew', () => {
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  vi.stubGlobal('document', { body: {} });
  openStore('session').set('count', 1_000);
  registerServices();
  expect(reload).toHaveBeenCalledOnce();
  vi.stubGlobal('document', undefined);
  beginSession();
});

type Turn = (name: string, options: object, work: () => Promise<void>) => Promise<void>;
const other = () => openStore('secure').set('accessToken', JSON.stringify(token('new')));

// The number is how often the service is asked for a token. In the first row the new token is
// stored before the work runs, so the check for a finished renewal spares the request; in the last
// two no turn is granted and the refresh goes ahead without one.
test.each<[string, Turn | undefined, number]>([
  ['comes after another tab has renewed it', async (_name, _options, work) => Promise.resolve(other()).then(work), 0],
  ['comes at once', async (_name, _options, work) => work(), 1],
  ['does not come, since another tab holds on to it', async () => Promise.reject(new DOMException('', 'TimeoutError')), 1],
  ['does not come in this browser', undefined, 1],
])('a token is renewed once by all tabs, where the turn of this one %s', async (_, request, asked) => {
  vi.stubGlobal('navigator', { locks: request && { request } });
  service.answer = acceptingNew(() => ({ body: token('new') }));
  await get();
  expect(store.oAuthToken?.accessToken).toBe('new');
  expect(calls(service.sent, 'POST /v3/token')).toBe(asked);
});

test('a sign-out during a refresh stays signed out, and the next session does not wait for it', async () => {
  let answer!: (reply: Reply) => void;
  service.answer = acceptingNew(() => new Promise((resolve) => (answer = resolve)));
  void get();
  await expect.poll(() => calls(service.sent, 'POST /v3/token')).toBe(1);
  find(AuthController).logout();
  // The stored token is gone by now, so isReplaced holds and the fresh one is dropped.
  answer({ body: token('new') });
  await later();
  expect(store.oAuthToken).toBeUndefined();
  expect(new SettingsService().oAuthToken).toBeUndefined();

  signedInAs('old');
  void get();
  await expect.poll(() => calls(service.sent, 'POST /v3/token')).toBe(2);
  // This second refresh never gets an answer, and the request of "other" must finish all the same.
  find(AuthController).logout();
  signedInAs('other');
  service.answer = acceptingNew(() => ({ body: token('new') }));
  await get();
  expect(store.oAuthToken?.accessToken).toBe('new');
});

test.each([200, 401, 500])('what one session has asked is not answered in the next, nor asked again there: %s', async (status) => {
  let answer!: (reply: Reply) => void;
  service.answer = ({ call }) => (call === 'GET /v3/anything' ? new Promise((resolve) => (answer = resolve)) : {});
  const ended = vi.fn();
  void get().then(ended, ended);
  find(AuthController).loginAccessToken('other');
  // answer is set when the request reaches the service, which has to happen within get() itself,
  // as nothing is awaited in between.
  answer({ status });
  await later();
  expect(ended).not.toHaveBeenCalled();
  expect(service.sent.filter(({ call }) => call === 'GET /v3/anything').map(({ headers }) => headers.Authorization)).toEqual(['Bearer old']);
});

test('what one session was deleting can be deleted in the next', async () => {
  const remove = () => confirmDeletion({ kind: 'list', id: 'L1', title: '', message: '', failed: '', dialog: async () => true, run: get });
  // The deletion never ends, so its mark on "L1" can go only with the session.
  service.answer = () => new Promise(() => {});
  void remove();
  await expect.poll(() => service.sent.length).toBe(1);
  find(AuthController).logout();
  signedInAs('old');
  service.answer = () => ({});
  expect(isDeleting('L1')).toBe(false);
  expect(await remove()).toBe(true);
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
