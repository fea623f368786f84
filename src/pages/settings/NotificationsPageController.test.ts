/*
 * Runs the controller against a played phone and service. The probe sets the permission that the
 * phone has and the answer that a request for it gets, service.answer gives the permissions kept
 * by the service, and service.phone logs the calls, from which the analytics events are read. Each
 * test builds its own controller, because one remembers that it has asked the user.
 */
import { beforeEach, expect, test } from 'vitest';
import { signedInAs, startServices } from '../../global/testServices';
import { observed } from '../../navigation/scope';
import { probe } from '../../platform/probe';
import type { PushPermission } from '../../platform/push';
import { NotificationsPageController } from './NotificationsPageController';

const service = startServices();
const events = () => service.phone.filter(([call]) => call === 'logEvent').map(([, name]) => name);

// Two of the three kinds are on, and a change is answered with an empty success. The log is
// emptied after signing in, so nothing logged by that is counted.
beforeEach(() => {
  signedInAs('anna');
  service.phone.length = 0;
  service.answer = ({ call }) => (call.startsWith('GET') ? { body: { send_message_stats: true, daily_subscription_stats: true, marketing: false } } : {});
});

// An undefined answer leaves the permission as it was: 'undetermined' then logs no outcome, while
// 'denied' logs notify_disabled. A refusal still ends as 'done', with an undefined value, and not
// as an error.
test.each<[now: PushPermission, answer: PushPermission | undefined, isOn: boolean, events: string[]]>([
  ['granted', undefined, true, []],
  ['undetermined', 'granted', true, ['notify_ask_for_permission', 'notify_enabled']],
  ['undetermined', 'denied', false, ['notify_ask_for_permission', 'notify_disabled']],
  ['undetermined', undefined, false, ['notify_ask_for_permission']],
  ['denied', 'granted', true, ['notify_ask_for_permission', 'notify_enabled']],
  ['denied', undefined, false, ['notify_ask_for_permission', 'notify_disabled']],
])('notifications are %s, the answer is %s: on %s', async (now, answer, isOn, logged) => {
  Object.assign(probe(), { pushPermission: now, pushAnswer: answer });
  const page = observed(new NotificationsPageController());
  await page.enabled.run();
  expect([page.enabled.state, page.enabled.value !== undefined, events()]).toEqual(['done', isOn, logged]);
});

// The second load finds 'denied' again and adds no event, since the question has been put already.
// Once the phone says 'granted', the next refresh loads the list without asking.
test('a refusal is asked about once, and the phone\'s settings count when the user is back', async () => {
  Object.assign(probe(), { pushPermission: 'denied', pushAnswer: undefined });
  const page = observed(new NotificationsPageController());
  await page.enabled.run();
  await page.enabled.refresh();
  expect(events()).toEqual(['notify_ask_for_permission', 'notify_disabled']);
  probe().pushPermission = 'granted';
  await page.enabled.refresh();
  expect(page.enabled.value).toEqual(['send_message_stats', 'daily_subscription_stats']);
});

test('a change tells what is on now, and leaves the other kinds alone', async () => {
  Object.assign(probe(), { pushPermission: 'granted' });
  const page = observed(new NotificationsPageController());
  await page.enabled.run();
  // Both changes run at once, and each must build on the list as it is when its own request ends.
  // From stats and daily, either order of ending gives daily and marketing.
  await Promise.all([page.turn('marketing', true), page.turn('send_message_stats', false)]);
  expect(page.enabled.value).toEqual(['daily_subscription_stats', 'marketing']);
  expect(service.phone.filter(([call]) => call === 'logEvent')).toEqual([
    ['logEvent', 'notify_on', { type: 'marketing' }], ['logEvent', 'notify_off', { type: 'message_stats' }],
  ]);
  // A failed change keeps 'marketing' in the list and logs nothing, so the count of events stays
  // at two.
  service.answer = () => ({ status: 500 });
  await page.turn('marketing', false);
  expect(page.enabled.value).toContain('marketing');
  expect(events()).toHaveLength(2);
});
