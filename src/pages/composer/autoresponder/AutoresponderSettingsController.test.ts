/*
 * Opens the settings controller with given settings or with none, changes it as the page would,
 * and checks what it hands back or whether it may be saved. The expected result is written as the
 * difference from what was opened, so whatever the user left alone is compared as well.
 */
import { expect, test } from 'vitest';
import type { AutoresponderSendSettings, TriggerSettings } from '../../../api/models/Autoresponder';
import { startServices } from '../../../global/testServices';
import { Navigation } from '../../../navigation/Navigation';
import { observed } from '../../../navigation/scope';
import { AutoresponderSettingsController } from './AutoresponderSettingsController';

const service = startServices();
const sent: AutoresponderSendSettings = { type: 'immediately', delayInHours: 0, sendAtHour: 0, recurrence: true, quenzo: true, excludedDaysOfWeek: ['Sunday'] };
const birthday: TriggerSettings = { type: 'birthday', dayOfCycle: 60, selectedCampaigns: ['L1', 'L2'] };

type Change = (c: AutoresponderSettingsController) => void;

// The last two columns are laid over `sent` and `birthday`. ' 61.' becomes 61, which differs from
// 60 and so turns the trigger into `onday`. A delay starts at 1 though 0 was opened, and the 5
// hours are dropped again because the type ends up as `custom`.
test.each<[what: string, change: Change, sendSettings: Partial<AutoresponderSendSettings>, triggerSettings: Partial<TriggerSettings>]>([
  ['nothing', () => {}, {}, {}],
  ['the day', (c) => c.setDayOfCycle(' 61.'), {}, { type: 'onday', dayOfCycle: 61 }],
  ['a delay', (c) => (c.type = 'delay'), { type: 'delay', delayInHours: 1 }, {}],
  ['an hour', (c) => Object.assign(c, { delayInHours: 5, type: 'custom', sendAtHour: 9 }), { type: 'custom', sendAtHour: 9 }, {}],
  ['days of the week', (c) => {
    c.allow('Sunday', true);
    c.allow('Friday', false);
  }, { excludedDaysOfWeek: ['Friday'] }, {}],
])('what the user doesn\'t touch stays: %s', async (_, change, sendSettings, triggerSettings) => {
  service.routes = [{ key: 'main', name: 'main' }];
  // Pushed before `save`, whose `back` settles this promise with the result.
  const saved = Navigation.createAutoresponderEditSettings.push({ sendSettings: sent, triggerSettings: birthday });
  const c = observed(new AutoresponderSettingsController({ sendSettings: sent, triggerSettings: birthday }));
  change(c);
  await c.save();
  expect(await saved).toEqual({ sendSettings: { ...sent, ...sendSettings }, triggerSettings: { ...birthday, ...triggerSettings } });
});

test('an autoresponder needs a day, and a day of the week', () => {
  const c = observed(new AutoresponderSettingsController());
  expect([c.dayOfCycle, c.type, c.isValid]).toEqual(['0', 'signup', true]);
  c.setDayOfCycle('');
  expect(c.isValid).toBe(false);
  c.setDayOfCycle('3');
  // Six excluded days still leave Sunday, so the settings stay valid; the seventh leaves no day to
  // send on.
  for (const day of ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'] as const) c.allow(day, false);
  expect(c.isValid).toBe(true);
  c.allow('Sunday', false);
  expect(c.isValid).toBe(false);
});
