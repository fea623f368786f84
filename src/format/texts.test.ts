import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { display } from './display';
import { generateMd5 } from './md5';
import { addHrefBrackets, localizedCountryName, removeHrefBrackets } from './texts';

// Around the ends of blocks of 64 bytes, with letters of two bytes.
test.each(['', 'message digest', 'ż'.repeat(27), 'ż'.repeat(28), 'ż'.repeat(32), 'ż'.repeat(60)])('the MD5 digest of "%s"', (text) => {
  expect(generateMd5(text)).toBe(createHash('md5').update(text).digest('hex'));
});

test('a country without a name shows its code and is reported', () => {
  const report = vi.spyOn(display, 'report');
  expect(['EU', 'XX'].map(localizedCountryName)).toEqual(['EU', 'XX']);
  expect(report.mock.calls).toEqual([[new Error('No country for code XX')]]);
});

test('link marks come off again', () => {
  expect(addHrefBrackets('abc')).toBe('"<abc>"');
  expect(removeHrefBrackets('"<abc>"')).toBe('abc');
});
