/*
 * Puts values into the stores, some of them broken, and checks what a `SettingsService` makes of
 * them. The tests share the stores, so the later two begin with `clear()`. The first fills them
 * before it builds the service, which reads the token once, at construction.
 */
import { expect, test } from 'vitest';
import { openStore } from '../../platform/store';
import { DashboardItem, SettingsService } from './SettingsService';

test('a value that can not be read counts as absent, is reported, and its text is not', () => {
  const calls: unknown[][] = [];
  Object.assign(globalThis, { quillmereTest: { calls } });
  openStore('secure').set('accessToken', '{"refresh_token":"secret"');
  const store = openStore('settings');
  // The schema takes no type `gone`, so this record drops out alone and unreported, while the
  // second stays.
  store.set('recent_activity', '[{"itemId":"1","activityType":"gone","timestamp":1},{"itemId":"2","activityType":"form","timestamp":1}]');
  store.set('dashboardItems', '{}');
  store.set('themeMode', 'pink');
  const settings = new SettingsService();
  expect([settings.oAuthToken, settings.getRecentActivity(), settings.dashboardItems, settings.themeMode])
    .toEqual([undefined, [{ itemId: '2', activityType: 'form', timestamp: new Date(1) }], undefined, 'system']);
  // One report is for the token, whose JSON is cut short, one for `dashboardItems`, an object
  // where a list belongs. An unknown theme becomes `system` without a report.
  expect(calls).toHaveLength(2);
  expect(JSON.stringify(calls)).not.toContain('secret');
});

test('what is stored reads back the same', () => {
  const settings = new SettingsService();
  settings.clear();
  expect(settings.flag('showUnknownEditorElements')).toBe(true);
  settings.setFlag('showUnknownEditorElements', false);
  settings.dashboardItems = [];
  settings.setDashboardItemData('c1', { id: '1', type: 'x' });
  const visit = { itemId: '1', activityType: 'form', timestamp: new Date(1_700_000_000_123) } as const;
  settings.setRecentActivity([visit]);
  const next = new SettingsService();
  expect(next.flag('showUnknownEditorElements')).toBe(false);
  expect(next.dashboardItems).toEqual([]);
  expect(next.getDashboardItemData(DashboardItem, 'c1')).toEqual({ id: '1', type: 'x' });
  expect(next.getRecentActivity()).toEqual([visit]);
});

test('whoever signs in next finds only what is of the phone and of their session', () => {
  const settings = new SettingsService();
  settings.clear();
  settings.updateThemeMode('dark');
  settings.setFlag('isAccessToCameraKey', true);
  Object.assign(settings, { xDomain: 'acme.example', parentLogin: 'boss', parentId: 'p1' });
  // Taken before the account's own values are added, so it holds just what `clearAccount` must
  // leave.
  const staying = settings.allValues;
  settings.setFlag('hideDashboardNotificationsPrompt', true);
  settings.setDashboardItemData('c1', {});
  // `clearAccount` goes by a list of keys to keep, so a key it doesn't know is removed too.
  openStore('settings').set('of a later version', 'x');
  settings.clearAccount();
  expect(settings.allValues).toEqual(staying);
});
