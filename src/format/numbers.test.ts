/*
 * Pins down the rounding of the number formats by pairs of input and text, mostly at the edges
 * where decimals or units change, and what becomes of NaN and infinity.
 */
import { expect, test } from 'vitest';
import { formatFileSize, formatInt, formatPercent, formatRatio, toPercent, trend } from './numbers';

// Decimals shrink as the percentage grows: two below 10, one below 100, then none. The sign
// doesn't count for this, so -25 has one.
test.each([
  [0, '0%'], [0.05, '5.00%'], [0.1234, '12.3%'], [1, '100%'], [1.5, '150%'], [-0.25, '-25.0%'], [0 / 0, '0%'], [3 / 0, '0%'],
])('formatRatio(%d) is %s', (ratio, text) => expect(formatRatio(ratio)).toBe(text));

test('what is in percent already always has a decimal point', () => {
  expect([0, 12, 12.5].map(formatPercent)).toEqual(['0.0 %', '12.0 %', '12.5 %']);
});

test('a fraction in percent carries no noise', () => {
  expect([0.29, 0.57, 0.125, 1 / 0].map(toPercent)).toEqual([29, 57, 12.5, 0]);
});

// The division is by the size of the earlier figure, so a rise from -10 to -5 is +0.5. A current
// NaN counts as 0, which makes -1 from 0.4.
test.each([
  [1.5, 1, 0.5], [-5, -10, 0.5], [-15, -10, -0.5], [0 / 0, 0.4, -1], [3, 0, undefined], [3, undefined, undefined], [3, 0 / 0, undefined],
])('the trend to %d from %d is %d', (current, previous, change) => expect(trend(current, previous)).toBe(change));

// Digits are cut, not rounded, so 999,999 stays 999k and never shows as 1000k. An even 1000 has no
// fraction to cut and shows as 1k, while 1001 shows as 1.00k.
test.each([
  [0, '0'], [999, '999'], [1000, '1k'], [1001, '1.00k'], [1500, '1.5k'], [9999, '9.99k'], [10_000, '10k'],
  [12_345, '12.3k'], [20_050, '20.0k'], [99_999, '99.9k'], [100_000, '100k'], [123_456, '123k'], [999_999, '999k'],
  [1_000_000, '1m'], [1_234_567, '1.23m'], [12_345_678, '12.3m'], [-1500, '-1.5k'], [-42, '-42'],
])('formatInt(%d) is %s', (count, text) => expect(formatInt(count)).toBe(text));

// The unit is chosen before rounding, so one byte short of a megabyte shows as 1024.00 KB.
test.each([
  [0, '0 B'], [512, '512 B'], [1024, '1 KB'], [1536, '1.50 KB'], [1_048_575, '1024.00 KB'], [1_500_000, '1.43 MB'], [1_572_864, '2 MB'],
  [20_971_520, '20 MB'], [2 ** 50, '1 PB'],
])('a file of %d bytes is %s long', (bytes, text) => expect(formatFileSize(bytes)).toBe(text));
