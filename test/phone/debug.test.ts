/*
 * Runs the app's bundle as a signed-in user against a local service, and checks two pages: the
 * debug page, which copies the installation's id, and the attribution page, which lists packages.
 */
import { expect, test } from 'vitest';
import { serviceControl } from '../../service/control.ts';
import { startService } from '../../service/server.ts';
import { startPhone } from './phone.ts';

test('copies the installation\'s name, and lists the packages that the app is made of', async () => {
  const service = await startService({ site: 'public', controls: true });
  try {
    const phone = startPhone({
      firebase: true, token: JSON.stringify(await serviceControl(service.url).signIn()), service: service.url,
      nativeModules: { RNFBInstallationsModule: { getId: async () => 'installation-1' } },
    });
    phone.open();
    await expect.poll(phone.texts).toContain('Last newsletter');
    phone.openPage('debug');
    await expect.poll(phone.texts).toContain('Copy device FID');
    phone.tap('Copy device FID');
    await expect.poll(phone.texts).toContain('FID copied to clipboard: installation-1');
    // An entry of `calls` is the function's name followed by its arguments, so [1] is the copied
    // text.
    expect(phone.calls.find(([name]) => name === 'ExpoClipboard.setStringAsync')?.[1]).toBe('installation-1');
    phone.openPage('attribution');
    // The list has no rows until it is told its size, so each try tells it again before reading
    // the texts.
    await expect.poll(() => (phone.showList(), phone.texts())).toContain('@amplitude/analytics-connector');
    expect([...phone.errors, ...phone.reports]).toEqual([]);
  } finally {
    await service.close();
  }
});
