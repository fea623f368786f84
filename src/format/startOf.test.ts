import { afterEach, expect, test, vi } from 'vitest';
import { startOfHour, startOfMinute } from './startOf';

afterEach(() => void vi.unstubAllEnvs());

// In the second of two hours, and where the hour starts at half past by UTC.
test.each([
  ['Europe/Warsaw', '2027-10-31T01:20:30.500Z', '2027-10-31T01:00:00.000Z'],
  ['America/St_Johns', '2027-11-07T04:50:30.500Z', '2027-11-07T04:30:00.000Z'],
  ['Asia/Kolkata', '2027-10-31T01:20:30.500Z', '2027-10-31T00:30:00.000Z'],
])('in %s the hour of %s starts at %s', (zone, time, start) => {
  vi.stubEnv('TZ', zone);
  expect(startOfHour(new Date(time)).toISOString()).toBe(start);
  expect(startOfMinute(new Date(time)).toISOString()).toBe(time.replace('30.500', '00.000'));
});
