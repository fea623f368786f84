/*
 * Checks how raw counters are read and how each rate comes out of them. Both tests start from
 * `emptyStatistics`, so a case names just the counters that matter to it and the others stay 0.
 */
import { expect, test } from 'vitest';
import { read } from '../reading';
import { emptyStatistics, MessageStatistics, rates } from './MessageStatistics';

/**
 * The interval is taken off because `emptyStatistics` fills it with the current time, while the
 * reading test passes and expects an interval of its own.
 */
const { timeInterval: _, ...zeros } = emptyStatistics();

test('counters arrive as numbers or texts, the interval by its start', () => {
  const statistics = read(MessageStatistics, { ...zeros, sent: '120', timeInterval: '2024-05-01T00:00:00+0000/2024-05-02T00:00:00+0000' });
  expect(statistics).toEqual({ ...zeros, sent: 120, timeInterval: new Date(Date.UTC(2024, 4, 1)) });
  // A counter has to be whole: 12.5 is refused, and the error names the field.
  expect(() => read(MessageStatistics, { ...zeros, sent: 12.5, timeInterval: '2024-05-01' })).toThrow(/sent/);
});

// Rates over delivered messages divide by sent minus bounced, so the first row is 100 / (500 -
// 100) = 0.25. The last rows pin the odd divisors: more bounces than sends gives 5 / -10 = -0.5, a
// zero divisor gives Infinity, and 0 / 0 gives NaN.
test.each([
  ['open', { sent: 500, bounced: 100, uniqueOpened: 100 }, 0.25],
  ['click', { sent: 500, bounced: 100, uniqueClicked: 10 }, 0.025],
  ['unsubscribe', { sent: 50, bounced: 10, unsubscribed: 4 }, 0.1],
  ['spamComplain', { sent: 50, bounced: 10, complaints: 2 }, 0.05],
  ['bounce', { sent: 100, bounced: 100 }, 1],
  ['delivery', { sent: 200, bounced: 50 }, 0.75],
  ['clickToOpen', { uniqueOpened: 8, uniqueClicked: 2 }, 0.25],
  ['open', { sent: 10, bounced: 20, uniqueOpened: 5 }, -0.5],
  ['open', { sent: 10, bounced: 10, uniqueOpened: 5 }, Infinity],
  ['clickToOpen', { uniqueClicked: 5 }, Infinity],
  ['bounce', {}, NaN],
] as const)('the %s rate of %o', (rate, counted, expected) => {
  // `toBe` compares with `Object.is`, so the NaN row can match.
  expect(rates[rate]({ ...emptyStatistics(), ...counted })).toBe(expected);
});
