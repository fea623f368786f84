/*
 * Checks that stored settings are read one by one: the unreadable timeRange is dropped, the absent
 * ones stay absent, and campaigns survives.
 */
import { expect, test } from 'vitest';
import { SettingsService } from '../../../global/settings/SettingsService';
import { startServices } from '../../../global/testServices';
import { find } from '../../../navigation/scope';
import { keptSettings } from './cardSettings';

startServices();

test('a setting that is missing or can\'t be read takes no other one along', () => {
  find(SettingsService).setDashboardItemData('c1', { campaigns: ['L1'], timeRange: 'soon' });
  expect(keptSettings('c1')).toEqual({ campaigns: ['L1'] });
});
