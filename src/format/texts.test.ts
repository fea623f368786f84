import { expect, test, vi } from 'vitest';
import { display } from './display';
import { addHrefBrackets, localizedCountryName, removeHrefBrackets } from './texts';

test('a country without a name shows its code and is reported', () => {
  const report = vi.spyOn(display, 'report');
  expect(['EU', 'XX'].map(localizedCountryName)).toEqual(['EU', 'XX']);
  expect(report.mock.calls).toEqual([[new Error('No country for code XX')]]);
});

test('link marks come off again', () => {
  expect(addHrefBrackets('abc')).toBe('"<abc>"');
  expect(removeHrefBrackets('"<abc>"')).toBe('abc');
});
