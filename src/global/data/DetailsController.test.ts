/*
 * Checks what remains of a page's figures when loading fails: a refresh keeps them but withholds
 * them from `current`, while a change of period drops them.
 */
import { expect, test } from 'vitest';
import { observed } from '../../navigation/scope';
import { startServices } from '../testServices';
import { PeriodDetailsController } from './DetailsController';

startServices();

test('figures that can\'t be loaded anew stay, but not below the name of another period', async () => {
  let count = async () => 7;
  const c = observed(new PeriodDetailsController({ opened: {}, get: async () => ({}), count: () => count() }));
  c.onInit();
  await expect.poll(() => c.current).toBe(7);
  count = () => Promise.reject(new Error());
  await c.refresh();
  expect([c.statistics.value, c.current]).toEqual([7, undefined]);
  // The reaction that `onInit` set up loads the new period; without it, nothing would happen here.
  c.timeRangeDef = 'today';
  await expect.poll(() => c.statistics.value).toBeUndefined();
  expect(c.statistics.state).toBe('error');
});
