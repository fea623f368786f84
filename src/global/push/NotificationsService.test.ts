/*
 * Follows the phone's push registration through sign-in, renewed tokens, sign-out and failures,
 * and checks when a message becomes a notification. The tests set the stored token and the
 * service's answers, then compare the requests sent with those expected, order included. The store
 * and the services are shared by the tests, so the preparation before each one matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { find } from '../../navigation/scope';
import { probe } from '../../platform/probe';
import { AuthController } from '../session/AuthController';
import { SettingsService } from '../settings/SettingsService';
import { type Reply, type Sent, signedInAs, startServices } from '../testServices';
import { showPush } from './messageStatsPush';
import { NotificationsService } from './NotificationsService';

const service = startServices();
const store = find(SettingsService);
const notifications = find(NotificationsService);

const kinds = ['send_message_stats', 'daily_subscription_stats', 'marketing'];
/**
 * Gives a value for each kind: choices(['marketing']) answers true for marketing and false for the
 * other two.
 */
const choices = (on: string[]): Reply => ({ body: Object.fromEntries(kinds.map((kind) => [kind, on.includes(kind)])) });
/**
 * Gives the prepared reply for the permissions of the token "old". Other reads find everything
 * off, and changes succeed with an empty answer.
 */
const answering = (old: Reply) => ({ call }: Sent): Reply => (call === 'GET /v3/mobile/old/permissions' ? old : call.startsWith('GET') ? choices([]) : {});
/**
 * The arguments are JSON text inside the message, so replacing loc-args replaces them as a whole.
 */
const stats = { 'loc-key': 'SEND_MESSAGE_STATS_IN_24H', 'loc-args': JSON.stringify({ id: 'n1', subject: 'Spring', open_percentage: '40', click_percentage: '7' }) };
const notes = () => service.phone.filter(([name]) => name === 'showNotification');
/**
 * Leaves out the reads and shortens the rest to a line such as "POST new/permissions add
 * marketing". A request without a body keeps just its call.
 */
const changes = () =>
  service.sent.filter(({ call }) => !call.startsWith('GET'))
    .map(({ call, body }) => [call.replace('/v3/mobile/', ''), body?.action, body?.permission].filter(Boolean).join(' '));

// The order counts. The answer is reset first, so that the sign-out doesn't meet the refusals of
// the test before, and the logs are emptied last, so that requests logged until then don't show up
// in the expectations.
beforeEach(async () => {
  service.answer = () => ({});
  find(AuthController).logout();
  signedInAs('anna');
  probe().pushToken = 'new';
  service.sent.length = 0;
  service.phone.length = 0;
});

// A new registration starts with the statistics on. Moving the choice "marketing" therefore takes
// one delete and one add before the old registration goes. A 404 for the old token means there are
// no choices to carry over and nothing to delete, and an equal token ends the work before any
// change.
test.each([
  ['the first registration', undefined, choices([]), ['POST new/notification add send_message_stats']],
  ['a renewed token keeps the choices', 'old', choices(['marketing']), [
    'POST new/notification add send_message_stats', 'POST new/permissions delete send_message_stats',
    'POST new/permissions add marketing', 'DELETE old/notification',
  ]],
  ['an old token that the service has forgotten', 'old', { status: 404 }, ['POST new/notification add send_message_stats']],
  ['an unchanged token', 'new', choices([]), []],
])('%s', async (_, stored, old, expected) => {
  store.fcmToken = stored;
  service.answer = answering(old);
  await notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded();
  expect(changes()).toEqual(expected);
  expect(store.fcmToken).toBe('new');
});

// The stored token equals the phone's, so the first pass sends no change. The 404 on its
// permissions then clears the stored token, which makes the second pass register.
test('a registration that the service has forgotten is made again', async () => {
  store.fcmToken = 'new';
  const known = new Set<string>();
  service.answer = ({ call }) => {
    if (call.startsWith('POST')) known.add(call);
    // Reads fail until the first POST has arrived, as for a phone that the service doesn't know.
    return call.startsWith('GET') && known.size === 0 ? { status: 404 } : choices(['marketing']);
  };
  expect(await notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded()).toEqual(['marketing']);
  expect(changes()).toEqual(['POST new/notification add send_message_stats']);
});

test('a registration that a sign-out could not remove is removed before the next user has one, and tells nobody anything', async () => {
  store.fcmToken = 'new';
  service.answer = () => Promise.reject(new Error('No connection'));
  find(AuthController).logout();
  signedInAs('ben');
  // Removing Anna's registration comes first in Ben's, so its failure stops his before a token is
  // stored for him.
  await expect(notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded()).rejects.toThrow('No connection');
  await showPush(stats);
  expect(notes()).toEqual([]);

  service.sent.length = 0;
  // Anna's kept access token has expired: her removal gets a 401, fetches a new token and is tried
  // again with that.
  service.answer = ({ call, headers }) => {
    if (call === 'POST /v3/token') return { body: { access_token: 'anna again', refresh_token: 'r', expires_in: 3600 } };
    return headers.Authorization === 'Bearer anna' ? { status: 401 } : choices([]);
  };
  await notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded();
  // Shows the order: both attempts to remove Anna's registration come before Ben's is made, and
  // each goes out under its own user's token.
  expect(service.sent.filter(({ call }) => call.endsWith('/notification')).map(({ call, headers }) => [call.split(' ')[0], headers.Authorization]))
    .toEqual([['DELETE', 'Bearer anna'], ['DELETE', 'Bearer anna again'], ['POST', 'Bearer ben']]);
  await showPush(stats);
  expect(notes()).toHaveLength(1);
});

// The phone's token is read after the removal has ended, so both cases end with "newer". Without a
// stored token that is a plain registration. With "new" stored it is a move, whose last step
// deletes the old one.
test.each([
  ['the first registration', undefined, 'POST newer/notification add send_message_stats'],
  ['a known one', 'new', 'DELETE new/notification'],
])('%s waits for a removal that costs the phone its token', async (_, stored, last) => {
  store.fcmToken = 'new';
  const refusal = Promise.withResolvers<Reply>();
  // Ben's requests are answered at once; the others hang on one promise until the test refuses
  // them.
  service.answer = ({ headers }) => (headers.Authorization === 'Bearer ben' ? choices([]) : refusal.promise);
  find(AuthController).logout();
  signedInAs('ben');
  store.fcmToken = stored;
  // followToken registers just when a token is stored, so the first case has to go through the
  // other method.
  const registered = stored ? notifications.followToken() : notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded();
  await new Promise((resolve) => setTimeout(resolve, 5));
  // Changed while the removal still hangs. Had the token been read before it, "new" would be
  // registered.
  probe().pushToken = 'newer';
  refusal.resolve({ status: 401 });
  await registered;
  expect([store.fcmToken, changes().at(-1)]).toEqual(['newer', last]);
});

test('messages of a session that the service has ended, and whose registration it does not remove, no longer reach the phone', async () => {
  store.fcmToken = 'new';
  service.answer = () => ({ status: 401 });
  find(AuthController).endSession();
  // The removal runs on after endSession has returned, so its end shows in the store.
  await expect.poll(() => store.leftRegistration).toBeUndefined();
  expect(service.phone).toContainEqual(['giveUpPushToken']);
});

test('a registration that fails is made again, and only then do messages come in', async () => {
  service.answer = ({ call }) => ({ status: call.startsWith('POST') ? 500 : 200 });
  await expect(notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded()).rejects.toMatchObject({ statusCode: 500 });
  // The failed POST comes before the token is stored and the listeners are connected, so neither
  // has happened and the next call starts afresh.
  expect([store.fcmToken, probe().deliverPush]).toEqual([undefined, undefined]);
  service.answer = answering({});
  await notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded();
  expect(probe().deliverPush).toBeDefined();
  // Reaches the listener that the successful registration connected, which moves the registration
  // to the new token.
  probe().renewPushToken?.('newer');
  await expect.poll(() => store.fcmToken).toBe('newer');
});

// The first object replaces fields of the message, the second fields of the store after
// registration; the number is how many notifications should appear.
test.each([
  ['of the statistics', {}, {}, 1],
  ['of another kind', { 'loc-key': 'OTHER' }, {}, 0],
  ['with a field missing', { 'loc-args': '{"id":"n1"}' }, {}, 0],
  ['while nobody is signed in', {}, { oAuthToken: undefined }, 0],
  ['for an earlier user, while this one gets none', {}, { fcmToken: undefined }, 0],
])('a message %s', async (_, data, missing, shown) => {
  service.answer = answering({});
  await notifications.getTokenAndPermissionsAndUpdateInQmIfNeeded();
  Object.assign(store, missing);
  probe().deliverPush?.({ ...stats, ...data });
  // Delivery returns nothing to wait for, and most cases expect no notification, so a short pause
  // takes the place of polling.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(notes()).toHaveLength(shown);
  if (shown) expect(notes()[0]?.[1]).toMatchObject({ payload: '24hNewsletterStats_n1', body: expect.stringMatching(/40.*7/) });
});

test('a message speaks German on a phone with none of the languages', async () => {
  // Set directly instead of registering: without a stored token the message would not be shown at
  // all.
  store.fcmToken = 'new';
  vi.stubGlobal('navigator', { languages: ['uk'] });
  try {
    await showPush(stats);
  } finally {
    // Also after a failure, or later tests would see the replaced navigator.
    vi.unstubAllGlobals();
  }
  const body = 'Nach 24 Stunden liegt die Öffnungsrate bei 40 % und die Klickrate bei 7 %';
  expect(notes()[0]?.[1]).toMatchObject({ body });
});
