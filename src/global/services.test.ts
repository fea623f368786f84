/*
 * Checks that a second registerServices in one runtime, which keeps the existing AuthController,
 * still lets handleLoginProcess pick up a newly given link.
 */
import { expect, test, vi } from 'vitest';
import { find } from '../navigation/scope';
import { registerServices } from './services';
import { AuthController } from './session/AuthController';
import { SettingsService } from './settings/SettingsService';
import { startServices } from './testServices';

test('a screen that opens anew in the same run follows the link that opened it', async () => {
  const service = startServices();
  await find(AuthController).handleLoginProcess();
  expect(service.routes.map(({ name }) => name)).toEqual(['login']);

  // Encoded, because the link has a `?` and a `=` of its own.
  vi.stubGlobal('location', { search: `?link=${encodeURIComponent('quillmere://login?token=link')}` });
  vi.stubGlobal('history', { replaceState: () => {} });
  registerServices();
  await find(AuthController).handleLoginProcess();
  expect(find(SettingsService).oAuthToken?.refreshToken).toBe('link');
});
