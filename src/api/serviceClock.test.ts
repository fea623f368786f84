/*
 * Plays a row of answers to the service clock under fake timers and measures how far its idea of
 * now is from the true time. True time is the fake clock less the lead given to the phone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

// The 400 ms matter: a `Date` header names whole seconds, so the written time is behind the true
// one.
beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-03-11T12:00:00.400Z') }));
afterEach(() => void vi.useRealTimers());

const second = 1000;
const hour = 3600 * second;

/** What the app takes for now, less what it is, after answers that each took some time by a phone's clock that is so far ahead. */
async function error(...answers: [ahead: number, took: number, date?: (now: Date) => string | null][]) {
  // The module keeps its bounds between calls, so each run imports a fresh copy that has heard
  // nothing yet.
  vi.resetModules();
  const { hearServiceTime, serviceNow } = await import('./serviceClock');
  let last = 0;
  for (const [ahead, took, date = (now: Date) => now.toUTCString()] of answers) {
    // Takes off the previous lead before adding the new one, so a changed lead acts as a clock
    // that was set between two answers.
    vi.setSystemTime(Date.now() - last + ahead);
    last = ahead;
    const setOut = Date.now();
    const written = date(new Date(setOut - ahead));
    vi.advanceTimersByTime(took);
    hearServiceTime(written, setOut);
  }
  // For a day ahead with an answer after 100 ms, `most` is 600 ms short of the full day, so the
  // result is 600, within the 1100 allowed.
  return serviceNow().getTime() - (Date.now() - last);
}

test.each<[what: string, most: number, ...answers: Parameters<typeof error>]>([
  ['right', 0, [0, 100]],
  ['right, with slow answers', 0, [0, 15 * second], [0, 9 * second]],
  ['a day ahead', 1100, [24 * hour, 100]],
  ['ten minutes slow', 1100, [-600 * second, 100]],
  ['wrong, with a slow answer after a quick one', 1100, [hour, 100], [hour, 15 * second]],
  ['wrong, with a quick answer after a slow one', 1100, [-hour, 15 * second], [-hour, 100]],
  ['set right', 0, [hour, 100], [0, 100]],
  ['set back since the last answer', 1100, [24 * hour, 100], [0, 100, () => null]],
  ['set wrong', 1100, [0, 100], [hour, 100]],
  ['right, while the service tells nothing', 0, [0, 100, () => null], [0, 100, () => 'soon']],
])('the time is the service’s where the phone’s clock is %s', async (_, most, ...answers) => {
  expect(Math.abs(await error(...answers))).toBeLessThanOrEqual(most);
});
