import { beforeEach, expect, test } from 'vitest';
import { find, observed, register, unregister } from '../../navigation/scope';
import { SettingsService } from '../settings/SettingsService';
import { DashboardController } from './DashboardController';

const start = () => register(DashboardController, observed(new DashboardController()));
const restart = () => {
  unregister(DashboardController);
  return start().items;
};
const cards = (ids: string) => [...ids].map((id) => ({ id, type: `type ${id}` }));

register(SettingsService, new SettingsService());
beforeEach(() => {
  find(SettingsService).clear();
  unregister(DashboardController);
});

test('the first cards keep their ids, and with them their settings, before the layout is ever stored', () => {
  expect(start().items.map(({ type }) => type)).toEqual(['latestSubscribers', 'recentActivity']);
  expect(restart()).toEqual(find(DashboardController).items);
  expect(find(SettingsService).dashboardItems).toBeUndefined();
});

test('an emptied dashboard stays empty', () => {
  const dashboard = start();
  for (const { id } of dashboard.items) dashboard.remove(id);
  expect(restart()).toEqual([]);
});

test('moving the cards that show leaves the hidden ones in their places', () => {
  find(SettingsService).dashboardItems = cards('aXbcY');
  start().arrange(['c', 'a', 'b']);
  expect(restart()).toEqual(cards('cXabY'));
});
