/*
 * Plays sign-in links through AuthController from both ways in: in the address of a screen that
 * opens, and as a tap while the app runs. The stubbed service answers POST /v3/token with an
 * access token equal to the link's own, so signedIn() names the link whose session is open. Tests
 * hold back answers to place a tap, a sign-out or a step back while a request is on its way, then
 * check the token, the routes, the number of requests and the messages.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { strings } from '../../l10n';
import { Navigation } from '../../navigation/Navigation';
import { find } from '../../navigation/scope';
import { goBack } from '../../navigation/stack';
import { giveUpUnsaved, keepUnsaved } from '../../navigation/unsaved';
import { probe } from '../../platform/probe';
import { CampaignsController } from '../account/CampaignsController';
import { DashboardController } from '../home/DashboardController';
import { RecentActivityController } from '../home/RecentActivityController';
import { overlays } from '../overlays';
import { registerServices } from '../services';
import { SettingsService } from '../settings/SettingsService';
import { calls, type Reply, type Sent, signedInAs, startServices } from '../testServices';
import { AuthController } from './AuthController';

const service = startServices();
const store = find(SettingsService);
/**
 * openScreen registers the services again, yet the tests go on with this one object, so what it
 * remembers of a link outlasts the screen.
 */
const auth = find(AuthController);

const account = {
  accountId: 'a1', accountTrackingId: 7, firstName: 'Anna', lastName: 'Nowak', email: 'anna@example.com', cryptoHash: 'x', parents: [], subUser: [],
  timeZone: { name: 'Europe/Warsaw', offset: '+01:00' }, billing: { isFreeTrial: false }, countryCode: { countryCodeId: '1', countryCode: 'PL' },
};
/**
 * The list takes the Authorization header it was asked with as its name, so a test can tell for
 * which session it was loaded.
 */
const listOf = (owner = '') =>
  ({ body: [{ campaignId: owner, name: owner, isDefault: 'false', createdOn: '2026-01-01T00:00:00+0000', languageCode: 'EN' }], headers: { currentpage: '1', totalcount: '1', totalpages: '1' } });

/** Opens a session for each link; its access token is the link's own token. */
const healthy = ({ call, headers, body }: Sent): Reply => {
  switch (call) {
    // Any token that ends in "spent" brings a 400, so "welcome and spent" fails just as "spent"
    // does.
    case 'POST /v3/token': return body?.refresh_token?.endsWith('spent') ? { status: 400 } : { body: { access_token: body?.refresh_token, refresh_token: 'r', expires_in: 3600 } };
    case 'GET /v3/accounts/extended': return { body: account };
    case 'GET /v3/accounts/permissions': return { body: { campaignPermissions: [], newPermissions: [] } };
    case 'GET /v3/campaigns': return listOf(headers.Authorization);
    default: return {};
  }
};
const asked = () => calls(service.sent, 'POST /v3/token');
const shown = () => service.routes.map(({ name }) => name).join();
const signedIn = () => store.oAuthToken?.accessToken;
const told = () => overlays.snackBars.map(({ text }) => text).join();
const later = () => new Promise((resolve) => setTimeout(resolve, 20));

/** Android opens a screen, in a run that may have begun long before. */
function openScreen(link = '') {
  // Encoding keeps the link's own "?" and "=" inside the one parameter.
  vi.stubGlobal('location', { search: link && `?link=${encodeURIComponent(`quillmere://login?token=${link}`)}` });
  registerServices();
  return auth.handleLoginProcess();
}
const tap = (token: string) => probe().openLink?.(`quillmere://login?a=b&token=${token}`);

/** Holds back the answers to one call. */
function hold(held: string) {
  const waiting: (() => void)[] = [];
  // Other calls are answered at once. The hold stays in place after a release, so a later request
  // to the held call waits until the returned function is called again.
  service.answer = (request) => (request.call === held ? new Promise((resolve) => waiting.push(() => resolve(healthy(request)))) : healthy(request));
  // splice(0) empties the list as it hands it over, so no request is answered twice.
  return () => waiting.splice(0).forEach((answer) => answer());
}

beforeEach(async () => {
  vi.stubGlobal('history', { replaceState: () => {} });
  service.answer = healthy;
  // The sign-out comes before the records are emptied, so that nothing it sends or shows counts in
  // the test.
  auth.logout();
  giveUpUnsaved();
  service.sent.length = 0;
  overlays.snackBars = [];
});

test('the link that started the app opens one session, whoever is signed in when it is handed over again', async () => {
  await openScreen('once');
  expect([signedIn(), shown()]).toEqual(['once', 'main']);
  auth.logout();
  await openScreen('once');
  expect([signedIn(), shown()]).toEqual([undefined, 'login']);
  signedInAs('other');
  await openScreen('once');
  expect([signedIn(), shown()]).toEqual(['other', 'main']);
  // One request for three openings: a link that has opened its session is not followed by a screen
  // again, even after a sign-out.
  expect([asked(), told()]).toEqual([1, '']);
});

test('a link that had no answer is tried again, until the user has signed in in another way', async () => {
  service.answer = ({ call }) => ({ status: call === 'POST /v3/token' ? 500 : 200 });
  await openScreen('lost');
  expect(auth).toMatchObject({ hasError: true, isLoading: false });
  service.answer = healthy;
  // The failed link is still remembered, so a second run succeeds without a new tap or screen.
  await auth.handleLoginProcess();
  expect([signedIn(), shown()]).toEqual(['lost', 'main']);

  auth.logout();
  service.answer = ({ call }) => ({ status: call === 'POST /v3/token' ? 500 : 200 });
  await openScreen('late');
  service.answer = healthy;
  // Signing in in another way settles the matter for the remembered link: the next screen with it
  // does nothing, while a tap counts as a new wish.
  auth.loginAccessToken('other');
  await openScreen('late');
  expect(signedIn()).toBe('other');
  tap('late');
  await expect.poll(() => [signedIn(), shown()]).toEqual(['late', 'main']);
});

test('a link that had no answer is not followed by the next screen once the main page stands', async () => {
  signedInAs('old');
  service.answer = (request) => (request.call === 'POST /v3/token' ? { status: 500 } : healthy(request));
  await openScreen('unheard');
  // The old session still holds, so the failed link ends at its main page, and from there only a
  // tap takes the link up again.
  expect([signedIn(), shown()]).toEqual(['old', 'main']);
  service.answer = healthy;
  await openScreen('unheard');
  expect([asked(), signedIn()]).toEqual([1, 'old']);
  tap('unheard');
  await expect.poll(() => [signedIn(), shown()]).toEqual(['unheard', 'main']);
});

test('two taps on a link, and a screen that opens meanwhile, ask the service once', async () => {
  const answer = hold('POST /v3/token');
  const first = openScreen('twice');
  await expect.poll(asked).toBe(1);
  tap('twice');
  const second = openScreen('twice');
  await later();
  answer();
  await Promise.all([first, second]);
  expect([signedIn(), shown()]).toEqual(['twice', 'main']);
  // Once the link's session is open, another tap on it neither asks the service nor moves the
  // page.
  tap('twice');
  await later();
  expect([asked(), shown(), told()]).toEqual([1, 'main', '']);
});

test.each([
  ['old', 'early', ['early', 'main']],
  ['old', 'early and spent', ['old', 'main']],
  [undefined, 'welcome', ['welcome', 'main']],
  [undefined, 'welcome and spent', [undefined, 'login']],
])('a start as %s waits for the answer to a link that is tapped meanwhile: %s', async (before, link, after) => {
  if (before) signedInAs(before);
  const answer = hold('POST /v3/token');
  auth.start();
  tap(link);
  await expect.poll(asked).toBe(1);
  await later();
  // With the start first and the tap second, two splash pages stand; in the next test the tap
  // comes first and there is one.
  expect(shown()).toBe('splash,splash');
  answer();
  await expect.poll(() => [signedIn(), shown()]).toEqual(after);
  expect(told()).toBe(link.endsWith('spent') ? strings.magicLinkUsed : '');
});

test('a link that is tapped just before Android opens another screen is answered there', async () => {
  signedInAs('old');
  await openScreen();
  const answer = hold('POST /v3/token');
  tap('moved');
  await expect.poll(asked).toBe(1);
  auth.start();
  await later();
  expect(shown()).toBe('splash');
  answer();
  await expect.poll(() => [signedIn(), shown()]).toEqual(['moved', 'main']);
});

test('who goes back from a link while the app starts need not wait for its answer', async () => {
  signedInAs('old');
  // The release function is not kept, so the answer never comes and only the step back can lead to
  // the main page.
  hold('POST /v3/token');
  auth.start();
  tap('given up');
  await expect.poll(asked).toBe(1);
  goBack();
  await expect.poll(() => [signedIn(), shown()]).toEqual(['old', 'main']);
});

test.each([
  ['', 'old', ''],
  ['spent', 'old', 'This link has expired'],
  ['broken', 'old', 'Please try again'],
  ['good', 'good', ''],
])('after a tap on a link with the token "%s" the session is the %s one', async (token, now, text) => {
  signedInAs('old', 'https://eu.example');
  service.answer = (request) => {
    // The two failures differ in their message: a 503 asks the user to try again, the 400 for
    // "spent" says that the link has expired.
    return request.body?.refresh_token === 'broken' ? { status: 503 } : healthy(request);
  };
  tap(token);
  await expect.poll(signedIn).toBe(now);
  await expect.poll(told).toContain(text);
  // Where no message is expected, the check above passes with any text, so this count is what
  // proves the silence.
  expect(overlays.snackBars).toHaveLength(text ? 1 : 0);
  // The link's token is exchanged at the default address, though the session before has an address
  // of its own.
  expect(service.sent.some(({ origin }) => origin === 'https://eu.example')).toBe(false);
});

test('of a link and a sign-out, the later one decides', async () => {
  signedInAs('old');
  auth.logout();
  tap('after');
  await expect.poll(signedIn).toBe('after');

  const answer = hold('POST /v3/token');
  tap('before');
  await expect.poll(asked).toBe(2);
  auth.logout();
  answer();
  await later();
  expect([signedIn(), shown()]).toEqual([undefined, 'login']);
});

test('who goes back from a link stays signed in, and another tap takes the link up again', async () => {
  signedInAs('old');
  await openScreen();
  void Navigation.contactAdd.push({ source: 'manually' });
  const answer = hold('POST /v3/token');
  tap('left');
  await expect.poll(asked).toBe(1);
  // A quick second press closes the page below too.
  goBack();
  goBack();
  answer();
  await later();
  expect([signedIn(), shown()]).toEqual(['old', 'main']);

  tap('taken');
  await expect.poll(asked).toBe(2);
  goBack();
  await later();
  // The request for "taken" is still on its way and this tap joins it, so the count stays at 2:
  // one for "left" and one for "taken".
  tap('taken');
  answer();
  await expect.poll(() => [signedIn(), shown()]).toEqual(['taken', 'main']);
  expect(asked()).toBe(2);
});

test('a link that is tapped while the service ends the session before opens the new one', async () => {
  signedInAs('old');
  await openScreen();
  const answer = hold('POST /v3/token');
  tap('meanwhile');
  await expect.poll(asked).toBe(1);
  auth.endSession();
  await later();
  answer();
  await expect.poll(() => [signedIn(), shown()]).toEqual(['meanwhile', 'main']);
  expect(told()).toBe('');
});

test('a link asks once before it closes something unsaved, and then opens the one that was tapped last', async () => {
  const questions = () => overlays.list.filter(({ open }) => open);
  const answer = (yes?: boolean) => questions().forEach(({ id }) => overlays.close(id, yes));
  signedInAs('old');
  await openScreen();
  keepUnsaved(() => true);
  // An explicit no and a question closed without an answer both leave the link alone: no request
  // goes out.
  for (const isStaying of [false, undefined]) {
    tap('first');
    expect(questions()).toMatchObject([{ content: { type: 'question', title: strings.unsavedChanges } }]);
    answer(isStaying);
    await later();
  }
  expect([asked(), signedIn(), shown()]).toEqual([0, 'old', 'main']);

  // The three taps share one question, and the yes holds for the link tapped last, so "first" is
  // never sent to the service.
  ['first', 'first', 'last'].forEach(tap);
  expect(questions()).toHaveLength(1);
  const release = hold('POST /v3/token');
  answer(true);
  await expect.poll(asked).toBe(1);
  tap('last');
  release();
  await expect.poll(() => [signedIn(), shown()]).toEqual(['last', 'main']);
  tap('last');
  await later();
  expect([asked(), questions(), shown()]).toEqual([1, [], 'main']);
});

test.each([
  ['the service ends the session', 'ended', () => auth.endSession()],
  ['what was under way is done, and its page closes', 'done', () => {
    giveUpUnsaved();
    goBack();
  }],
])('a link that asks is followed without an answer when %s', async (_, link, happen) => {
  signedInAs('old');
  await openScreen();
  void Navigation.contactAdd.push({ source: 'manually' });
  keepUnsaved(() => true);
  tap(link);
  await later();
  expect(asked()).toBe(0);
  // Nobody answers the question; the event alone lets the link go on, with a single request.
  happen();
  await expect.poll(() => [signedIn(), shown()]).toEqual([link, 'main']);
  expect([asked(), told()]).toEqual([1, '']);
});

test('a late answer to the old session does not reach the new one', async () => {
  signedInAs('old');
  await openScreen();
  const answer = hold('GET /v3/campaigns');
  void find(CampaignsController).reload();
  await expect.poll(() => calls(service.sent, 'GET /v3/campaigns')).toBe(2);
  // The new session's lists must come through at once, while the reload that is already held still
  // waits for answer().
  service.answer = healthy;
  tap('new');
  await expect.poll(signedIn).toBe('new');
  await auth.handleLoginProcess();
  answer();
  await later();
  expect(find(CampaignsController).campaigns).toMatchObject([{ name: 'Bearer new' }]);
});

test('a link into another account shows nothing that was kept for the one before', async () => {
  const visits = () => find(RecentActivityController).items.map(({ itemId }) => itemId);
  const opened = async (token: string, accountId: string) => {
    service.answer = (request) => (request.call === 'GET /v3/accounts/extended' ? { body: { ...account, accountId } } : healthy(request));
    tap(token);
    // The main page is the sign that enterSession has run, which decides what is kept and what is
    // cleared.
    await expect.poll(() => [signedIn(), shown()]).toEqual([token, 'main']);
  };
  await opened('first', 'a1');
  find(RecentActivityController).addNewActivity('n1', 'newsletter');
  find(DashboardController).add({ id: 'c1', type: 'form' });
  store.setDashboardItemData('c1', { itemId: 'f1' });
  store.fcmToken = 'browser';
  const sender = { fromFieldId: 'F1' };
  store.unanswered = [{ id: '1', name: 'May', subject: 'Hi', campaignId: 'L1', fromField: sender, replyTo: sender, flags: [] }];
  const removed = () => service.sent.filter(({ call }) => call === 'DELETE /v3/mobile/browser/notification').map(({ headers }) => headers.Authorization);

  // The same account under a new token: the owner stays "a1/owner", so keepOnlyFor clears nothing.
  await opened('again', 'a1');
  expect([visits(), find(DashboardController).items.at(-1)?.id, store.unanswered.length, removed()]).toEqual([['n1'], 'c1', 1, []]);
  await opened('other', 'a2');
  // The phone's registration is withdrawn with the header of the session that is left, not with
  // that of the new one.
  expect(removed()).toEqual(['Bearer again']);
  expect([visits(), find(DashboardController).items.at(-1)?.id]).toEqual([[], 'latestBlogPost']);
  // The owner "a2/owner" differs from the stored "a1/owner", so the phone's token, the dashboard
  // data and the unanswered messages are gone, and only the new session's own values remain.
  expect(store.allValues).toEqual({ accountId: 'a2/owner', accessToken: expect.anything(), refreshToken: expect.anything() });
});
