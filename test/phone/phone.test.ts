/*
 * Starts the whole bundle and follows the app's main paths: without Firebase, in another language,
 * on the dashboard, by a sign-in link, and from a push message with no screen. Each test makes its
 * own phone, so stored sign-ins and noted calls are not shared. Those that need data also start a
 * local service, and close it even when a check fails.
 */
import { expect, test, vi } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

test('starts without Firebase, and again when Android opens another screen in the same run', async () => {
  const phone = startPhone();
  phone.open();
  await expect.poll(phone.texts).toContain('Log in');
  phone.tap('Log in');
  await expect.poll(phone.texts).toContain('Use magic link');
  phone.back();
  await expect.poll(phone.texts).not.toContain('Use magic link');
  phone.tap('Log in');
  await expect.poll(phone.texts).toContain('Use magic link');
  // The phone keeps just the root that was drawn last, so from here on the texts are those of the
  // new screen, which must begin at the start and not where the first one was.
  phone.open(11);
  await expect.poll(phone.texts).not.toContain('Use magic link');
  await expect.poll(phone.texts).toContain('Log in');
  expect(phone.errors).toEqual([]);
});

test('speaks the language of the phone', async () => {
  // This replaces the built-in answers of the module as a whole, so the calendars have to be given
  // along with the language.
  const german = { getLocales: () => [{ languageTag: 'de-CH' }], getCalendars: () => [{ uses24hourClock: true }] };
  const phone = startPhone({ nativeModules: { ExpoLocalization: german } });
  phone.open();
  await expect.poll(phone.texts).toContain('Anmelden');
  expect(phone.errors).toEqual([]);
});

test('shows the dashboard to who is signed in, tells Firebase, adds a card, leads to a contact, to the last newsletter and back, and is pulled down', async () => {
  const service = await startService({ site: 'public', controls: true });
  const control = serviceControl(service.url);
  try {
    const phone = startPhone({ firebase: true, token: JSON.stringify(await control.signIn()), service: service.url });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    await expect.poll(() => phone.calls).toContainEqual(['RNFBAnalyticsModule.logEvent', 'screen_view', { screen_name: 'Dashboard', screen_class: 'Dashboard' }]);

    phone.tap('Add new widget');
    await expect.poll(phone.texts).toContain('Find out who joined your lists.');
    phone.tap('Latest subscribers');
    await expect.poll(phone.texts).toContain('Apply (6)');
    phone.tap('Apply (6)');
    // The address comes from the service's data, so it is found by its "@" and kept, to be tapped
    // now and looked for again after going back.
    const subscriber = await vi.waitUntil(() => phone.texts().find((text) => text.includes('@')), { timeout: 10_000 });
    phone.tap(subscriber);
    await expect.poll(phone.texts).toContain('Contact information');
    phone.back();
    await expect.poll(phone.texts).not.toContain('Contact information');
    expect(phone.texts()).toContain(subscriber);

    phone.tap('Early birds: customer offer');
    await expect.poll(phone.texts).toContain('Links clicked');
    phone.back();
    await expect.poll(phone.texts).not.toContain('Links clicked');

    // The card has loaded contacts already; without this, those earlier requests would pass the
    // check below even if pulling down did nothing.
    await control.forget();
    phone.tell('AndroidSwipeRefreshLayout', 'topRefresh');
    await expect.poll(() => control.seen('POST', 'search-contacts/contacts')).not.toEqual([]);
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});

test('signs in by the link that opens the app, and asks the service about it once for all of its screens', async () => {
  const service = await startService({ site: 'public', controls: true });
  const control = serviceControl(service.url);
  try {
    // Nothing is stored, so the refresh token in the link is the only way in. The phone gives the
    // same link to each screen that asks for it.
    const phone = startPhone({ link: `quillmere://login?token=${(await control.signIn()).refresh_token}`, service: service.url });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.open(11);
    // One request for each screen. Waiting for the second makes sure that the new screen has got
    // going before the sign-ins are counted, since "Last newsletter" may still be the first
    // screen's text.
    await expect.poll(async () => (await control.seen('GET', 'accounts/extended')).length).toBe(2);
    await expect.poll(phone.texts).toContain('Last newsletter');
    expect(await control.seen('POST', 'token')).toHaveLength(1);
    expect(phone.errors).toEqual([]);
  } finally {
    await service.close();
  }
});

test('shows a push message while the app has no screen', async () => {
  // `open` is not called in this test: the message has to be handled by the background task alone.
  const phone = startPhone({ firebase: true, pushToken: 'push-token', token: '{"access_token":"a","refresh_token":"r","expires_in":3600}' });
  const stats = { id: 'n1', subject: 'Spring', open_percentage: '40', click_percentage: '7' };
  phone.push({ 'loc-key': 'SEND_MESSAGE_STATS_IN_24H', 'loc-args': JSON.stringify(stats) });
  // The task reports its end last, so the notification has been scheduled by the time this passes.
  await expect.poll(() => phone.calls.at(-1)?.[0]).toBe('HeadlessJsTaskSupport.notifyTaskFinished');
  // The second entry is the notification's identifier, made of the four values in `stats` joined
  // by commas. The body must name the opens, 40%, before the clicks, 7%.
  expect(phone.calls).toContainEqual([
    'ExpoNotificationScheduler.scheduleNotificationAsync', 'n1,Spring,40,7',
    expect.objectContaining({ body: expect.stringMatching(/40%.*7%/) }), { type: 'channel', channelId: 'app.quillmere.newsletter_stats' },
  ]);
});
