/*
 * Checks full and short amounts side by side for several languages and currencies. Each row sets
 * the language in the shared `display`, and the original texts are put back after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { display } from './display';
import { getLocalizedAmount, getLocalizedCompactAmount } from './money';

/**
 * Rows assign a new object instead of changing this one, so it stays fit to restore.
 */
const { texts } = display;
afterEach(() => {
  display.texts = texts;
});

// Blanks are non-breaking ones, French groups stand apart by a narrow one.
test.each([
  ['en', 'USD', -1234.5, '-$1,234.50', '-$1.2K'],
  ['en', 'PLN', 0.05, 'zł 0.05', 'zł 0.05'],
  ['en', 'JPY', 999_999, '¥999,999', '¥1M'],
  ['de', 'EUR', 1234.5, '1.234,50 €', '1235 €'],
  ['es', 'EUR', 1234.5, '1234,50 €', '1,2 mil €'],
  ['fr', 'EUR', 1_234_567, '1 234 567,00 €', '1,2 M €'],
  ['pl', 'KWD', 12_345, '12 345,000 KWD', '12 tys. KWD'],
  ['pt', 'BRL', 1234.5, 'R$ 1.234,50', 'R$ 1,2 mil'],
])('%s shows %s %d as %s and %s', (localeName, code, amount, full, short) => {
  display.texts = { ...texts, localeName };
  const shown = [getLocalizedAmount(code, amount), getLocalizedCompactAmount(code, amount)];
  // Both kinds of special blank become plain ones, so that the expected texts can be typed and
  // read.
  expect(shown.map((text) => text.replace(/[\u00a0\u202f]/g, ' '))).toEqual([full, short]);
});

test('a missing amount is not available', () => expect(getLocalizedAmount('EUR', undefined)).toBe('n/a'));
