/*
 * Checks which order comes out when a box is held at a height, with the fixed box staying third.
 */
import { expect, test } from 'vitest';
import { arranged, type Box } from './arrangement';

const boxes: Box[] = [{ id: 'a', height: 100 }, { id: 'b', height: 400 }, { id: 'asked', height: 200, fixed: true }, { id: 'c', height: 300 }];

// At 250, a is 250 away from top 0 but 150 from top 400, so b goes first.
test.each([
  ['a', 0, 'a b asked c'],
  ['a', 90, 'a b asked c'],
  ['a', 250, 'b a asked c'],
  // Past what keeps its place.
  ['a', 800, 'b c asked a'],
  ['c', 380, 'a c asked b'],
  ['c', -50, 'c a asked b'],
  ['b', 5000, 'a c asked b'],
])('%s held at %i stands so: %s', (id, top, order) => {
  expect(arranged(boxes, id, top).map((box) => box.id).join(' ')).toBe(order);
});
