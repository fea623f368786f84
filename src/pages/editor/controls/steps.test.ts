/*
 * Checks the limits of a single step and the pace of a held button. Values outside the limits
 * matter most: they may come back, but go no further out.
 */
import { expect, test } from 'vitest';
import { stepAfter, stepped } from './steps';

test.each([
  ['down from nothing', 0, -1, 15, 0],
  ['up from nothing', 0, 1, 15, 1],
  ['up at the limit', 15, 1, 15, 15],
  ['far down', 3, -6, 15, 0],
  ['far up', 12, 6, 15, 15],
  ['up from beyond the limit', 20, 1, 15, 20],
  ['down from beyond the limit', 20, -1, 15, 19],
  ['down from below nothing', -4, -1, 15, -4],
  ['up from below nothing', -4, 1, 15, -3],
  ['up from a part', 10.5, 1, 15, 11.5],
])('steps %s', (_, value, by, maximum, expected) => {
  expect(stepped(value, by, maximum)).toBe(expected);
});

test('a hold speeds up', () => {
  // The times are multiples of the stepper's 300 milliseconds, on both sides of each threshold.
  expect([0, 900, 1200, 2700, 3000, 4800, 5100].map(stepAfter)).toEqual([1, 1, 6, 6, 16, 16, 46]);
});
