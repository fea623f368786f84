/*
 * Checks how rates are written for a push, how an answer of the push service becomes success or an
 * error message, and that listed settings hide tokens.
 */
import { beforeEach, expect, test } from 'vitest';
import { FcmApi } from '../../api/FcmApi';
import { serviceClient } from '../../global/session/session';
import { SettingsService } from '../../global/settings/SettingsService';
import { signedInAs, startServices } from '../../global/testServices';
import { find } from '../../navigation/scope';
import { percentage } from './DebugNotificationsController';

const service = startServices();
beforeEach(() => (service.sent.length = 0));

test.each([[0.25, '25.0'], [1 / 3, '33.33333333333333'], [0.125, '12.5'], [0 / 0, '0.0'], [2 / 0, '0.0']])('a rate of %d is sent as %s', (ratio, text) => {
  expect(percentage(ratio)).toBe(text);
});

// The second value is the expected error message, undefined where `send` succeeds. Status 200
// alone is not enough: the counts in the body decide.
test.each([
  [{ status: 200, body: { success: 1, failure: 0 } }, undefined],
  [{ status: 200, body: { success: 0, failure: 1, results: [{ error: 'NotRegistered' }] } }, 'NotRegistered'],
  [{ status: 200, body: { success: 0, failure: 0 } }, 'The push service refused the message'],
  [{ status: 401 }, ''],
])('the push service answers %o', async (answer, refusal) => {
  service.answer = () => answer;
  // Turns both outcomes into a value, so one comparison serves them all.
  const sent = new FcmApi(serviceClient()).send('phone', {}).then(() => undefined, (error: Error) => error.message);
  expect(await sent).toBe(refusal);
});

test('stored secrets are listed, but can\'t be read', () => {
  signedInAs('a-long-access-token');
  Object.assign(find(SettingsService), { fcmToken: 'a-long-push-token', parentLogin: 'anna' });
  // Just the last four characters of a token stay readable, while the login is listed whole.
  expect(find(SettingsService).allValues).toEqual({ accessToken: '••••oken', refreshToken: '••••oken', fcmToken: '••••oken', parentLogin: 'anna' });
});
