/*
 * Checks that a padding has a named size only when all four sides fit: S's height with M's width
 * gives undefined.
 */
import { expect, test } from 'vitest';
import { sizeOf } from './paddings';

test.each([
  [{ top: 8, bottom: 8, left: 12, right: 12 }, 'S'],
  [{ top: 12, bottom: 12, left: 20, right: 20 }, 'M'],
  [{ top: 18, bottom: 18, left: 44, right: 44 }, 'L'],
  [{ top: 8, bottom: 8, left: 12, right: 13 }, undefined],
  [{ top: 8, bottom: 8, left: 20, right: 20 }, undefined],
])('%o is of the size %s', (padding, size) => {
  expect(sizeOf(padding)).toBe(size);
});
