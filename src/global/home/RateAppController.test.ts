/*
 * Drives the rating prompt through its life on a fake clock, with newly registered controllers
 * standing for starts of the app. The counters pass from one to the next through the store.
 */
import { expect, test, vi } from 'vitest';
import { register, unregister } from '../../navigation/scope';
import { AnalyticsController } from '../reporting/AnalyticsController';
import { SettingsService } from '../settings/SettingsService';
import { RateAppController } from './RateAppController';

register(SettingsService, new SettingsService());
register(AnalyticsController, new AnalyticsController());
vi.useFakeTimers();

/**
 * Calls itself until times is 1: start(3) registers three controllers in a row, so saved launches
 * of 0 become 3, and gives the last.
 */
function start(times: number): RateAppController {
  unregister(RateAppController);
  const app = register(RateAppController, new RateAppController());
  return times > 1 ? start(times - 1) : app;
}
/**
 * The extra millisecond matters, because the controller compares with > and exactly three days
 * would not be enough.
 */
const pass = (days: number) => vi.advanceTimersByTime(days * 24 * 60 * 60 * 1000 + 1);

test('the prompt waits for three days and three starts, again after each "later", and ends after the third', () => {
  expect(start(3).shouldShowRateAppWidget()).toBe(false);
  pass(3);
  for (let asked = 0; asked < 3; asked++) {
    const app = start(3);
    expect(app.shouldShowRateAppWidget()).toBe(true);
    app.remindLater();
    pass(3);
    // Three days have passed again, but remindLater set launches back to 0 and nothing has started
    // since.
    expect(app.shouldShowRateAppWidget()).toBe(false);
  }
  expect(start(5).shouldShowRateAppWidget()).toBe(false);
});
