import { afterEach, expect, test } from 'vitest';
import { display } from '../format/display';
import { parseMarkup } from '../format/markup';
import { localizedCountryName } from '../format/texts';
import { setLanguages, strings, stringsFor } from '.';
import { pluralOf } from './plural';

afterEach(() => setLanguages(['en']));

test('the first language that there is serves', async () => {
  expect((await stringsFor(['uk', 'EN-gb'], 'de')).localeName).toBe('en');
  expect((await stringsFor(['uk'], 'xx')).localeName).toBe('en');
  await setLanguages(['zh-Hant-TW']);
  expect(strings.refresh).toBe('Refresh');
  expect(display.texts).toBe(strings);
  expect(localizedCountryName('PL')).toBe('Poland');
});

const forms = { one: 'one', few: 'few', many: 'many', other: 'other' };

test.each([
  ['en', { 0: 'other', 1: 'one', 2: 'other', 1_000_000: 'other' }],
  ['fr', { 0: 'one', 1: 'one', 2: 'other', 2_000_000: 'many' }],
  ['it', { 0: 'other', 1: 'one', 2_000_000: 'many' }],
  ['pl', { 0: 'many', 1: 'one', 2: 'few', 5: 'many', 12: 'many', 21: 'many', 22: 'few', 112: 'many' }],
  ['ru', { 0: 'many', 1: 'one', 3: 'few', 11: 'many', 21: 'one', 111: 'many', 122: 'few' }],
] as const)('plural forms in %s', (language, expected) => {
  const chosen = Object.keys(expected).map((count) => [count, pluralOf(language)(Number(count), forms)]);
  expect(Object.fromEntries(chosen)).toEqual(expected);
});

test('a form that a text lacks falls back to "other", "zero" and "one" go by the count itself', () => {
  const plural = pluralOf('pl');
  expect([5, 25, 0].map((count) => plural(count, { one: 'one', few: 'few', other: 'other' }))).toEqual(['other', 'other', 'other']);
  expect([0, 1, 7].map(strings.nProducts)).toEqual(['No products', '1 product', '7 products']);
});

test('a searched text shows as typed', () => {
  expect(parseMarkup(strings.noResultsSearchTextContacts('a<b & c')).at(-1)).toEqual({ text: 'a<b & c', bold: true });
  expect(strings.addNewTag('a<b & c')).toBe('Add new tag: a<b & c');
});
