/*
 * Runs `countDown` on fake timers with the foreground module mocked. The tests hold its listener
 * in `move` and use it to say when the app leaves and comes back.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import * as foreground from '../../platform/foreground';
import { countDown } from './countDown';

vi.mock('../../platform/foreground');
let move = (_inForeground: boolean) => {};
const [show, end] = [vi.fn(), vi.fn()];

beforeEach(() => {
  vi.useFakeTimers();
  vi.mocked(foreground.followForeground).mockImplementation((listener) => {
    move = listener;
    return () => {};
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.resetAllMocks();
});

test.each([1, -1])('a clock that is set changes nothing: by %i hours', (hours) => {
  countDown(60, show, end);
  vi.advanceTimersByTime(5000);
  vi.setSystemTime(Date.now() + hours * 3_600_000);
  // The clock was set while the app was in sight. Leaving notes the new distance between the
  // clocks, so coming back finds no time to take off.
  move(false);
  move(true);
  vi.advanceTimersByTime(5000);
  expect([show.mock.lastCall, end.mock.calls.length]).toEqual([[50], 0]);
  vi.advanceTimersByTime(60_000);
  expect([show.mock.lastCall, end.mock.calls.length]).toEqual([[0], 1]);
});

test('the phone’s sleep counts', () => {
  countDown(60, show, end);
  vi.advanceTimersByTime(5000);
  move(false);
  // The system time jumps without the timers running, as in a sleep: 60 - 5 - 20 - 5 leaves 30.
  vi.setSystemTime(Date.now() + 20_000);
  move(true);
  vi.advanceTimersByTime(5000);
  expect(show).toHaveBeenLastCalledWith(30);
});
