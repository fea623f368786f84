/*
 * Pins down how an element's answer is read and what each property schema makes of missing or odd
 * values. An unreadable answer throws, while an unreadable property gives undefined, so that one
 * odd value costs a control and not the sidebar.
 */
import { expect, test } from 'vitest';
import { type Schema } from '../../../api/reading';
import { CurrentElement } from './CurrentElement';
import { AlignType, Border, ColorQmEditor, ElementLink, Padding, PictureAddress } from './properties';

/**
 * The quote in the id checks that it comes through unchanged.
 */
const element = (properties: object) => CurrentElement.read({ id: 'e"1', properties }, 'yre-button');

test('an element is known by its type, and one that cannot be read says so', () => {
  expect(element({})).toMatchObject({ id: 'e"1', type: 'button' });
  // An unknown type is no failure: the element is read, just without a type.
  expect(CurrentElement.read({ id: 'e', properties: {} }, 'yre-carousel').type).toBeUndefined();
  expect(() => CurrentElement.read(null, 'yre-text')).toThrow('element');
  // The message names the part that is missing.
  expect(() => CurrentElement.read({ id: 'e' }, 'yre-text')).toThrow('element: properties');
});

const red = { value: '#FC2D31', origin: 'custom' };
const widths = { widthTop: 3, widthRight: 1, widthBottom: 1, widthLeft: 1 };

// Undefined as the result means that a control is left out. A missing colour or link gets a
// default instead, and an unknown line style, alignment or link type falls back without spoiling
// the rest. No picture stays null, which keeps it apart from an odd one.
test.each<[string, Schema<unknown>, unknown, unknown]>([
  ['a padding', Padding, { top: 8, bottom: 8, left: 12.5, right: 12 }, { top: 8, bottom: 8, left: 12.5, right: 12 }],
  ['a padding that lacks a side', Padding, { top: 8, bottom: 8, left: 12 }, undefined],
  ['no padding', Padding, undefined, undefined],
  ['no colour', ColorQmEditor, undefined, { value: 'transparent', origin: 'custom' }],
  ['an odd colour', ColorQmEditor, '#FFFFFF', undefined],
  ['an alignment that blocks lack', AlignType, 'justify', 'left'],
  ['a border with an unknown line', Border, { isEnabled: true, colorTop: red, styleTop: 'double', styleLeft: 'dotted', ...widths }, {
    isEnabled: true, colorTop: red, styleTop: 'none', styleRight: 'none', styleBottom: 'none', styleLeft: 'dotted', ...widths,
  }],
  ['no link', ElementLink, null, { href: '', id: null, target: '_self', type: 0 }],
  ['a link of an unknown type', ElementLink, { href: '"<x>"', type: 42 }, { href: '"<x>"', id: null, target: '_self', type: 0 }],
  ['a picture', PictureAddress, { type: 'storage', data: { src: 'https://a/b.png', id: '7' } }, 'https://a/b.png'],
  ['no picture', PictureAddress, null, null],
  ['an odd picture', PictureAddress, { type: 'storage' }, undefined],
])('reads %s', (_, schema, value, expected) => {
  expect(element({ it: value }).get('it', schema)).toEqual(expected);
});
