/*
 * Runs AuthController against a fake service and a fake phone, from sign-in through preparation to
 * the end of a session. The tests share one controller and one store, which a sign-out before each
 * test resets. A test sets how the service answers, acts as the user, then looks at the route, the
 * stored values and the recorded calls. Many hold an answer back, so that something else can
 * overtake the request that waits for it.
 */
import { beforeEach, expect, test } from 'vitest';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find, findOrNull, observed } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { ACLController, allowed } from '../account/ACLController';
import { CampaignsController } from '../account/CampaignsController';
import { overlays } from '../overlays';
import { registerServices } from '../services';
import { SettingsService } from '../settings/SettingsService';
import { calls, type Reply, type Sent, signedInAs, startServices } from '../testServices';
import { AuthController } from './AuthController';

/**
 * Comes before the two lookups below, which need the services to be registered.
 */
const service = startServices();
const store = find(SettingsService);
const auth = find(AuthController);

/**
 * The owner of account a1, who can also work in the parent account p1, whose login is 'boss'.
 */
const account = {
  accountId: 'a1', accountTrackingId: 7, firstName: 'Anna', lastName: 'Nowak', email: 'anna@example.com', cryptoHash: 'x',
  parents: [{ id: 'p1', login: 'boss' }], subUser: [], timeZone: { name: 'Europe/Warsaw', offset: '+01:00' }, billing: { isFreeTrial: false },
  countryCode: { countryCodeId: '1', countryCode: 'PL' },
};
const list = (campaignId: string) => ({ campaignId, name: campaignId, isDefault: 'false', createdOn: '2026-01-01T00:00:00+0000', languageCode: 'EN' });
/**
 * What a healthy service says. The refused summary is part of it: the lists have to open without
 * their numbers.
 */
const answers: Record<string, Reply> = {
  'POST /v3/token': { body: { access_token: 'new', refresh_token: 'refresh-new', expires_in: 3600 } },
  'GET /v3/accounts/extended': { body: account },
  'GET /v3/accounts/permissions': { body: { campaignPermissions: [], newPermissions: ['contacts_view_all_lists', 'from_the_future'] } },
  'GET /v3/campaigns/statistics/summary': { status: 403 },
  'GET /v3/campaigns': { body: [list('A'), list('B')], headers: { currentpage: '1', totalcount: '2', totalpages: '1' } },
};
const healthy = ({ call }: Sent): Reply => answers[call] ?? { status: 404 };
/**
 * For checks that something did not happen, where there is no state to poll for.
 */
const later = () => new Promise((resolve) => setTimeout(resolve, 20));
const cleared = () => service.phone.filter(([call]) => call === 'clearCookies').length;
const route = () => service.routes.map(({ name }) => name).join();

beforeEach(() => {
  service.answer = healthy;
  // Signing out writes to the phone's log itself, so the logs are emptied after it.
  auth.logout();
  overlays.snackBars = [];
  service.sent.length = 0;
  service.phone.length = 0;
});

test('a stored session opens the main page with its lists and rights, and a sign-out leaves nothing of it', async () => {
  signedInAs('old');
  store.fcmToken = 'phone';
  // No right is granted before the account's permissions have been loaded.
  expect(allowed('contactsViewLists')).toBe(false);
  await auth.handleLoginProcess();
  expect(route()).toBe('main');
  expect(auth.isReady).toBe(true);
  expect(find(CampaignsController)).toMatchObject({ hasSummaries: false, totalSubscribers: undefined, campaigns: [{ campaignId: 'A' }, { campaignId: 'B' }] });
  // The unknown permission 'from_the_future' must neither fail the start nor grant anything.
  expect([allowed('contactsViewLists'), allowed('newsletterSelect')]).toEqual([true, false]);

  auth.logout();
  expect(route()).toBe('login');
  expect(findOrNull(ACLController)).toBeUndefined();
  expect(store.allValues).toEqual({});
  expect(auth).toMatchObject({ isLoading: false, hasError: false, isReady: false });
});

test('a start that fails shows the error, and the retry recovers', async () => {
  signedInAs('old');
  // One failed call out of several is enough to fail the whole preparation.
  service.answer = ({ call }) => (call.endsWith('permissions') ? { status: 500 } : healthy({ call } as Sent));
  await auth.handleLoginProcess();
  expect(auth).toMatchObject({ isLoading: false, hasError: true, isReady: false });
  service.answer = healthy;
  await auth.startupDownloadProcess();
  expect(route()).toBe('main');
});

test('a sign-out during a start ends on the welcome page', async () => {
  signedInAs('old');
  let answer!: (reply: Reply) => void;
  service.answer = ({ call }) => (call.endsWith('extended') ? new Promise((resolve) => (answer = resolve)) : healthy({ call } as Sent));
  void auth.handleLoginProcess();
  // Makes sure that the account request is under way, so that the sign-out falls in the middle of
  // the start.
  await expect.poll(() => service.sent.length).toBe(1);
  auth.logout();
  answer({ body: account });
  await later();
  expect(route()).toBe('login');
  // The one call without a user belongs to the sign-out; the account that came late was not
  // reported.
  expect(service.phone.filter(([name]) => name === 'setUser')).toEqual([['setUser', undefined]]);
});

const address = { fromFieldId: 'F1' };
const message = { id: '1', name: 'May', subject: 'Hi', campaignId: 'A', fromField: address, replyTo: address, flags: [] };

test('a message that may have been sent waits for its user, also when they give up a start that fails', async () => {
  signedInAs('old');
  await auth.startupDownloadProcess();
  store.unanswered = [message];
  service.answer = () => Promise.reject(new Error('No connection'));
  await auth.startupDownloadProcess();
  // The second start has set `isReady` to false and failed, so this sign-out keeps the unanswered
  // message together with its account id.
  auth.logout();
  service.answer = healthy;
  signedInAs('again');
  await auth.startupDownloadProcess();
  expect(store.unanswered).toEqual([message]);
  store.unanswered = [];
});

/**
 * An owner's answer has an empty array as `subUser`, a helper's has an object with their email.
 */
const helper = (email: string) => ({ subUser: { firstName: 'Ben', lastName: 'Helper', email } });

test.each([
  ['another account', {}, { accountId: 'a2' }],
  ['a helper', {}, helper('ben@example.com')],
  ['the owner', helper('ben@example.com'), {}],
  ['another helper', helper('ben@example.com'), helper('eve@example.com')],
])('what was under way when the service ended the session waits for its user, and not for %s', async (_, own, others) => {
  // Who signs in is decided by the account answer alone; the token names passed to signedInAs play
  // no part in it.
  const as = (person: object) => (service.answer = (request) => (request.call.endsWith('extended') ? { body: { ...account, ...person } } : healthy(request)));
  as(own);
  signedInAs('old');
  await auth.startupDownloadProcess();
  Object.assign(store, { fcmToken: 'phone', unanswered: [message] });
  auth.endSession();
  signedInAs('again');
  await auth.startupDownloadProcess();
  expect(store).toMatchObject({ fcmToken: 'phone', unanswered: [message] });
  // Keeps the registration and the message once more, this time for somebody else to meet them.
  auth.endSession();
  signedInAs('other');
  as(others);
  await auth.startupDownloadProcess();
  expect(store).toMatchObject({ fcmToken: undefined, unanswered: [] });
});

test.each([
  ['their own account', undefined, 'a1'],
  ['a parent account', 'boss', 'a1 boss'],
])('what was kept for an account, before its people were told apart, stays for a helper in %s', async (_, parentLogin, accountId) => {
  service.answer = (request) => (request.call.endsWith('extended') ? { body: { ...account, ...helper('ben@example.com') } } : healthy(request));
  signedInAs('ben');
  // This id has no part after a slash, unlike 'a2/owner' in a later test, so it can't tell a
  // helper from the owner and has to match both.
  Object.assign(store, { parentLogin, accountId, fcmToken: 'phone' });
  await auth.startupDownloadProcess();
  expect(store.fcmToken).toBe('phone');
});

test('what was kept for a user does not show in a parent account, nor the other way round', async () => {
  await auth.login('code', 'acme.example');
  // Each round ends the session of the round before. From the own account into p1 the registration
  // is gone, from p1 into p1 it is still there, and from p1 back into the own account it is gone
  // again.
  for (const [parent, now] of [['p1', undefined], ['p1', 'phone'], [undefined, undefined]]) {
    store.fcmToken = 'phone';
    auth.endSession();
    await auth.login('code', 'acme.example', parent);
    expect(store.fcmToken).toBe(now);
  }
});

test('a new sign-in carries nothing of the one before', async () => {
  // The parent is given by its id, p1; the login 'boss' that the headers need comes from the
  // `parents` of the account answer.
  await auth.login('code', 'acme.example', 'p1');
  expect(store).toMatchObject({ xDomain: 'acme.example', parentLogin: 'boss' });
  // The exchange of the code already carries the domain, though no session exists yet.
  expect(service.sent[0]?.headers['X-DOMAIN']).toBe('acme.example');
  expect(service.sent.at(-1)?.headers).toMatchObject({ 'X-DOMAIN': 'acme.example', 'X-PARENT-LOGIN': 'boss' });
  // The service's own pages know who has just signed in on them.
  expect(cleared()).toBe(0);
  auth.loginAccessToken('pasted');
  // Both were set by the sign-in before, and a pasted token brings neither.
  expect(store).toMatchObject({ xDomain: undefined, parentLogin: undefined });
  expect(cleared()).toBe(1);
  auth.logout();
  expect(cleared()).toBe(2);
});

test('a sign-in whose parent account could not be read enters it after a restart', async () => {
  // The code is accepted, as that is a POST, but the account can't be read: the session stands
  // with a parent id that has no login yet.
  service.answer = ({ call }) => (call.startsWith('GET') ? { status: 500 } : healthy({ call } as Sent));
  await auth.login('code', 'acme.example', 'p1');
  expect(auth.hasError).toBe(true);
  service.answer = healthy;
  // A fresh controller over the same store plays the restart, so the parent id has to come from
  // what was stored.
  await observed(new AuthController()).startupDownloadProcess();
  expect(store).toMatchObject({ parentLogin: 'boss', parentId: undefined });
});

test('of two starts that ask for the parent account at once, both enter it', async () => {
  service.answer = ({ call }) => (call.startsWith('GET') ? { status: 500 } : healthy({ call } as Sent));
  await auth.login('code', 'acme.example', 'p1');
  const waiting: (() => void)[] = [];
  // Holds the first two account requests and answers later ones at once; a third one held would
  // never be released.
  service.answer = (request) =>
    (request.call.endsWith('extended') && waiting.length < 2 ? new Promise((resolve) => waiting.push(() => resolve({ body: account }))) : healthy(request));
  const starts = [auth.startupDownloadProcess(), auth.startupDownloadProcess()];
  await expect.poll(() => waiting.length).toBe(2);
  waiting[0]?.();
  // Lets the first start go on alone, so that the second gets its answer from a store that the
  // first may have changed already.
  await later();
  waiting[1]?.();
  await Promise.all(starts);
  expect(store).toMatchObject({ parentLogin: 'boss', parentId: undefined });
});

// Without an answer or with a 503 the code may be sent again, and `hasError` stays set for a
// retry. A 400 is a refusal: the code is spent, and login tells so in a snack bar instead.
test.each([
  [undefined, false, { hasError: true, isLoading: false }],
  [503, false, { hasError: true, isLoading: false }],
  [400, true, { hasError: false, isLoading: false }],
])('a sign-in whose code is answered by %s has used it up: %s', async (status, used, state) => {
  service.answer = () => (status ? { status } : Promise.reject(new Error('No connection')));
  expect(await auth.login('code', 'acme.example')).toBe(used);
  expect(auth).toMatchObject(state);
  expect(store.oAuthToken).toBeUndefined();
});

/** On the page of a sign-in that waits for the answer to this call. */
async function signInUpTo(call: string) {
  // The two pages give the user something to go back to; leaving the second is what gives the
  // sign-in up.
  void Navigation.loginMethod.push();
  void Navigation.loginPageWebView.push();
  const held = Promise.withResolvers<Reply | undefined>();
  // Without a reply, the held request falls through to the healthy answer.
  service.answer = async (request) => (request.call === call && (await held.promise)) || healthy(request);
  void auth.login('code', 'acme.example', 'p1');
  await expect.poll(() => calls(service.sent, call)).toBe(1);
  // The first call settles the answer; a later one changes nothing and just waits.
  return (reply?: Reply) => {
    held.resolve(reply);
    return later();
  };
}

// The three stages of a sign-in: before there is a session, while the account is read, and while
// the lists are loaded.
test.each(['POST /v3/token', 'GET /v3/accounts/extended', 'GET /v3/campaigns'])(
  'who goes back from a sign-in that waits for %s, or that has failed there, was never signed in', async (call) => {
    // The service has ended the session of somebody who may come back.
    Object.assign(store, { accountId: 'a2/owner', fcmToken: 'phone', unanswered: [message] });
    // Values of another user, which the given-up sign-in has to leave as they were.
    const before = store.allValues;
    // First the user goes back while the call still waits, then after it has failed.
    for (const reply of [undefined, { status: 500 }]) {
      const answer = await signInUpTo(call);
      if (reply) void answer(reply);
      await expect.poll(() => auth).toMatchObject({ isLoading: !reply, hasError: Boolean(reply) });
      // Drops the report of the failure itself, so that the check below sees just what going back
      // causes.
      service.phone.length = 0;
      goBack();
      // In the first round the healthy answer arrives only now, after the user has left, and must
      // not revive the sign-in.
      await answer();
      expect(route()).toBe('login,loginMethod');
      expect(auth).toMatchObject({ isLoading: false, hasError: false });
      // A left registration would have the phone's registration removed, but it belongs to the
      // user who may come back.
      expect([store.allValues, store.leftRegistration]).toEqual([before, undefined]);
      expect([cleared(), service.phone.filter(([name]) => name === 'captureException')]).toEqual([1, []]);
      // signInUpTo waits for exactly one such call, so the next round has to start from zero.
      service.sent.length = 0;
    }
  },
);

// One message is told for either failure, by different ways: login tells a refusal itself, while
// after a 500 handleLoginProcess finds `hasError` set and tells it.
test.each([
  ['is accepted', undefined, 'main', []],
  ['is refused', { status: 400 }, 'login', [strings.loginError]],
  ['fails', { status: 500 }, 'login', [strings.loginError]],
])('a sign-in that %s after Android has opened another screen is answered there', async (_, reply, page, told) => {
  const answer = await signInUpTo('POST /v3/token');
  // Keeps the controller whose exchange is still open, as a new one would know nothing of it.
  registerServices();
  auth.start();
  await later();
  // The new start waits in stillCounts: going to the sign-in page now would overtake an answer
  // that may open a session.
  expect([route(), auth.isLoading]).toEqual(['splash', true]);
  await answer(reply);
  // An accepted code moves `latest` on, so the waiting start returns and the sign-in opens the
  // main page itself.
  await expect.poll(route).toBe(page);
  expect(overlays.snackBars.map(({ text }) => text)).toEqual(told);
});
