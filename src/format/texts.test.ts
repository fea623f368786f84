/*
 * Pins down the text helpers by example: tables of input and expected output for the pure ones,
 * and a spy on `display.report` for the country name, whose fallback has a side effect.
 */
import { expect, test, vi } from 'vitest';
import { display } from './display';
import { addHrefBrackets, freeTrialPage, initials, localizedCountryName, removeHrefBrackets } from './texts';

test('a country without a name shows its code and is reported', () => {
  const report = vi.spyOn(display, 'report');
  expect(['EU', 'XX'].map(localizedCountryName)).toEqual(['EU', 'XX']);
  // One report for two codes: `EU` is exempt, while `XX` is reported and shown all the same.
  expect(report.mock.calls).toEqual([[new Error('No country for code XX')]]);
});

test.each([
  ['ann lee smith', 'al'], [' Łukasz', 'Ł'], ['', 'X'], ['🇵🇱 Klub', '🇵🇱K'], ['👩🏽‍💻 E\u0301mile', '👩🏽‍💻E\u0301'], ['🏴󠁧󠁢󠁳󠁣󠁴󠁿 1️⃣', '🏴󠁧󠁢󠁳󠁣󠁴󠁿1️⃣'],
])('the initials of "%s" are "%s"', (name, letters) => {
  expect(initials(name, 'x@y.z')).toBe(letters);
});

test('link marks come off again', () => {
  expect(addHrefBrackets('abc')).toBe('"<abc>"');
  expect(removeHrefBrackets('"<abc>"')).toBe('abc');
});

test.each([
  ['https://blog/post', 'https://blog/post?freeTrial'],
  ['https://blog/?p=5', 'https://blog/?p=5&freeTrial'],
  ['https://blog/post?p=5#end?', 'https://blog/post?p=5&freeTrial#end?'],
])('the page %s as the app shows it', (address, shown) => {
  expect(freeTrialPage(address)).toBe(shown);
});
