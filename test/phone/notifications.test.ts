/*
 * Opens the notifications page as a signed-in user and checks that the app asks for permission and
 * then registers with the service once.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

test('registers for push messages once the system lets the app notify', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const control = serviceControl(service.url);
    // Android says so before it was ever asked, too.
    const permissions = { getPermissionsAsync: async () => ({ status: 'denied' }), requestPermissionsAsync: async () => ({ status: 'granted' }) };
    // The permission reads as denied even after it is granted, so the app has to go by the answer
    // to its request. No `pushToken` is given, so the phone starts out unregistered.
    const phone = startPhone({
      firebase: true, token: JSON.stringify(await control.signIn()), service: service.url, nativeModules: { ExpoNotificationPermissionsModule: permissions },
    });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('notifications');
    await expect.poll(phone.texts).toContain('Summary statistics');
    // Counted once, without polling: the registration must have arrived by the time the page shows
    // its content.
    expect(await control.seen('POST', 'mobile/push-token/notification')).toHaveLength(1);
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});
