/*
 * Covers the pure helpers for borders and corner radii. Borders are first read through
 * CurrentElement with the real schema, so the helpers get what a control would get. The tables
 * then settle which colour wins when there are two, and which radii count as a named shape.
 */
import { expect, test } from 'vitest';
import { CurrentElement } from '../sidebar/CurrentElement';
import { Border } from '../sidebar/properties';
import { borderColor, shapeOf, shapes, withColor, withLineType, withWidth } from './border';

/**
 * The top differs from the other sides, so a helper that copied or skipped a side would be
 * noticed.
 */
const widths = { widthTop: 3, widthRight: 1, widthBottom: 1, widthLeft: 1 };
const lines = { styleTop: 'dashed', styleRight: 'none', styleBottom: 'solid', styleLeft: 'solid' };
const gray = { value: '#4F4F4F', origin: 'custom' };
const colors = { colorTop: gray, colorRight: gray, colorBottom: gray, colorLeft: gray };
const element = (properties: object) => CurrentElement.read({ id: 'e', properties }, 'yre-button');

test('a change of a border reaches all of its sides, and leaves the rest of it alone', () => {
  const border = element({ border: { isEnabled: true, ...widths, ...lines, ...colors } }).get('border', Border);
  if (!border) throw new Error('not read');
  const red = { value: '#FC5759' };
  // The new colour has no origin: each side's colour is replaced, not merged with the gray one.
  expect(withColor(border, '#FC5759')).toEqual({ isEnabled: true, ...widths, ...lines, colorTop: red, colorRight: red, colorBottom: red, colorLeft: red });
  expect(withWidth(border, 4)).toEqual({ isEnabled: true, widthTop: 4, widthRight: 4, widthBottom: 4, widthLeft: 4, ...lines, ...colors });
  expect(withLineType(border, 'dotted')).toEqual({
    isEnabled: true, ...widths, styleTop: 'dotted', styleRight: 'dotted', styleBottom: 'dotted', styleLeft: 'dotted', ...colors,
  });
});

// A colour inside the border goes before the one under the separate key, which counts when the
// border has none. With neither, the colour reader's own default, transparent, comes out.
test.each([
  ['in it', { border: { isEnabled: true, ...widths, ...colors }, 'border[colorTop]': { value: '#FFFFFF' } }, '#4F4F4F'],
  ['beside it', { border: { isEnabled: true, ...widths }, 'border[colorTop]': { value: '#FFFFFF' } }, '#FFFFFF'],
  ['nowhere', { border: { isEnabled: true, ...widths } }, 'transparent'],
])('the colour of a border stands %s', (_, properties, expected) => {
  expect(borderColor(element(properties), 'border')).toBe(expected);
});

// Corners that are off count as sharp even with a radius of 5, and isLocked plays no part. A
// single corner of 6 among fives is enough for no shape.
test.each([
  ['sharp', shapes.sharp, 'sharp'],
  ['sharp with corners that are off', { ...shapes.soft, isEnabled: false }, 'sharp'],
  ['soft', { ...shapes.soft, isLocked: true }, 'soft'],
  ['rounded', shapes.rounded, 'rounded'],
  ['none where one corner differs', { ...shapes.soft, bottomLeft: 6 }, undefined],
])('a shape is %s', (_, radius, expected) => {
  expect(shapeOf(radius)).toBe(expected);
});
