/*
 * Checks how a language is chosen, how the shown texts change with it, and which plural form a
 * count gets. Some tests go through setLanguages and the shared `strings`, others fetch one
 * language with stringsFor and leave what is shown alone. The expected plural forms are written
 * out by language, with counts picked from the edges of the rules. The shown language is state of
 * the module, so it goes back to English after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { display } from '../format/display';
import { parseMarkup } from '../format/markup';
import { localizedCountryName } from '../format/texts';
import { setLanguages, strings, stringsFor } from '.';
import { pluralOf } from './plural';

// The promise is returned so that the next test starts only once English shows again.
afterEach(() => setLanguages(['en']));

test('the first language that there is serves', async () => {
  // "uk" has no texts and is passed over. "PT-br" is cut at the hyphen and put in lower case, so
  // it finds "pt" before "en" has its turn.
  expect((await stringsFor(['uk', 'PT-br', 'en'], 'de')).localeName).toBe('pt');
  // The fallback is tried as the last of the preferred languages.
  expect((await stringsFor(['uk'], 'de')).localeName).toBe('de');
  // Not even the fallback has texts here, so English steps in.
  expect((await stringsFor(['uk'], 'xx')).localeName).toBe('en');
  // The tag shrinks to "zh", which has no texts, so the fallback "en" of setLanguages is used.
  await setLanguages(['zh-Hant-TW']);
  expect(strings.refresh).toBe('Refresh');
  // The same object, not merely equal texts: `strings` looks up the shown language at each read,
  // so whoever holds it follows a later change.
  expect(display.texts).toBe(strings);
  expect(localizedCountryName('PL')).toBe('Poland');
});

/**
 * Each form is the name of its own category, so the text that comes back tells which category was
 * chosen.
 */
const forms = { one: 'one', few: 'few', many: 'many', other: 'other' };

// Polish and Russian look at the last digits: 22 ends in 2 and is "few", but 112 ends in 12 and is
// "many". They part at 21, which is "one" in Russian and "many" in Polish. French counts 0 as
// "one", and whole millions have a form of their own there and in Italian.
test.each([
  ['en', { 0: 'other', 1: 'one', 2: 'other', 1_000_000: 'other' }],
  ['fr', { 0: 'one', 1: 'one', 2: 'other', 2_000_000: 'many' }],
  ['it', { 0: 'other', 1: 'one', 2_000_000: 'many' }],
  ['pl', { 0: 'many', 1: 'one', 2: 'few', 5: 'many', 12: 'many', 21: 'many', 22: 'few', 112: 'many' }],
  ['ru', { 0: 'many', 1: 'one', 3: 'few', 11: 'many', 21: 'one', 111: 'many', 122: 'few' }],
] as const)('plural forms in %s', (language, expected) => {
  // Object.keys gives the counts as strings, so they become numbers again before the rule sees
  // them.
  const chosen = Object.keys(expected).map((count) => [count, pluralOf(language)(Number(count), forms)]);
  expect(Object.fromEntries(chosen)).toEqual(expected);
});

test('a form that a text lacks falls back to "other", "zero" and "one" go by the count itself', () => {
  const plural = pluralOf('pl');
  // All three counts are "many" in Polish. That form isn't given, and neither is "zero", so
  // "other" serves.
  expect([5, 25, 0].map((count) => plural(count, { one: 'one', few: 'few', other: 'other' }))).toEqual(['other', 'other', 'other']);
  // English puts 0 under "other" by its rule, but a "zero" form is looked at first.
  expect([0, 1, 7].map(strings.nProducts)).toEqual(['No products', '1 product', '7 products']);
});

test('the language that was asked for last shows, however long its texts take', async () => {
  // Both calls start at once, and each notes its own promise as the wanted one before it first
  // waits. English is noted last, so the Russian texts are dropped whether they arrive before or
  // after it.
  await Promise.all([setLanguages(['ru']), setLanguages(['en'])]);
  expect(strings.localeName).toBe('en');
});

test.each([
  ['en', '0 lists, 1 list, 2 lists, 5 lists, 21 lists', '26% used'],
  ['de', '0 Listen, 1 Liste, 2 Listen, 5 Listen, 21 Listen', '26\u00a0% verwendet'],
  ['es', '0 listas, 1 lista, 2 listas, 5 listas, 21 listas', '26\u00a0% usado'],
  ['fr', '0\u00a0liste, 1\u00a0liste, 2 listes, 5 listes, 21 listes', '26\u00a0% utilisé(s)'],
  ['it', '0 liste, 1 lista, 2 liste, 5 liste, 21 liste', '26% utilizzato'],
  ['pl', '0 list, 1 lista, 2 listy, 5 list, 21 list', 'Użyto 26% '],
  ['pt', '0 lista, 1 lista, 2 listas, 5 listas, 21 listas', '26% utilizada'],
  ['ru', '0 списков, 1 список, 2 списка, 5 списков, 21 список', '26\u00a0% использовано'],
])('%s counts and tells percentages', async (language, lists, usage) => {
  const texts = await stringsFor([language], 'en');
  // map also passes the index and the whole array, so these texts must go by their first argument
  // alone.
  expect([0, 1, 2, 5, 21].map(texts.newsletterSentToLists).join(', ')).toBe(lists);
  // The text takes a share of 1 and rounds it to whole percents: 0.256 shows as 26.
  expect(texts.percentageUsage(0.256)).toBe(usage);
});

// In Russian 1 and 21 both fall under "one", so the category alone doesn't say that there is a
// single thing. A text that leaves out the number has to look at the count itself.
test('a form without a number serves exactly one thing', async () => {
  const ru = await stringsFor(['ru'], 'en');
  expect([1, 21].map(ru.selectedDeviceContactsTooltip)).toEqual([
    'Вы выбрали контакт для добавления в свой список.', 'Вы выбрали 21 контакт для добавления в свой список.',
  ]);
  // The Russian words here are plural, although the rule counts 21 as "one".
  expect(ru.iHavePermissionToAddContacts(21)).toContain('этих контактов');
});

test('a searched text shows as typed', () => {
  // This text goes through the markup parser, so "<" and "&" from the user must come out as plain
  // characters and not be taken for a tag or an entity. The search is the last part, in bold.
  expect(parseMarkup(strings.noResultsSearchTextContacts('a<b & c')).at(-1)).toEqual({ text: 'a<b & c', bold: true });
  // This one is shown without the parser, so it must hold the characters just as they were typed.
  expect(strings.addNewTag('a<b & c')).toBe('Add new tag: a<b & c');
});
