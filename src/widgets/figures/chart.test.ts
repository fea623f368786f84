/*
 * Checks the reckoning behind the line charts without drawing one: the ends and steps of the value
 * axis, the points and labels of the time axis, the filling of gaps and the shape of the curve.
 * The functions are pure, so each case is just input and expected output. Most dates are built in
 * local time.
 */
import { UTCDate } from '@date-fns/utc';
import { expect, test } from 'vitest';
import { axisMaximum, axisValues, chartSlots, curve, firstTwoWeeks, labelledSlots, slotValues } from './chart';

// Half steps come only from 100 on: 123 ends at 150, but 45 at 50 and 11 at 20.
test.each([
  [0, 1], [0.2, 1], [7, 7], [10, 10], [11, 20], [40, 40], [45, 50], [95, 100], [100, 100], [123, 150], [140, 150], [150, 200], [999, 1000],
  [1234, 1500], [3000, 3000], [99.5, 100], [1234.56, 1500],
])('an axis for values up to %d ends at %d', (largest, end) => expect(axisMaximum(largest)).toBe(end));

// For 700 no allowed step divides evenly, so the smallest that fits, 200, is taken and the last
// line stays below the end.
test.each([
  [7, 10, [0, 1, 2, 3, 4, 5, 6, 7]], [9, 5, [0, 3, 6, 9]], [150, 5, [0, 50, 100, 150]], [750, 5, [0, 250, 500, 750]], [700, 5, [0, 200, 400, 600]],
  [10, 0, [0, 10]],
])('an axis up to %d with room for %d steps', (maximum, room, values) => expect(axisValues(maximum, room)).toEqual(values));

// Hours turn to days at 25 hours, days to months at 61 days. An hourly chart has 25 points
// whatever the end is, even one before the start.
test.each([
  ['24 hours and 59 minutes', new Date(2024, 4, 1, 9, 30), new Date(2024, 4, 2, 10, 29), 25, 'May 1, 2024 9:00 AM', 'May 2, 2024 9:00 AM'],
  ['25 hours', new Date(2024, 4, 1, 9), new Date(2024, 4, 2, 10), 2, 'May 1 2024', 'May 2 2024'],
  ['the clock loses an hour', new Date(2024, 2, 25), new Date(2024, 3, 2), 9, 'Mar 25 2024', 'Apr 2 2024'],
  ['60 days', new Date(2024, 4, 1), new Date(2024, 5, 30), 61, 'May 1 2024', 'Jun 30 2024'],
  ['61 days', new Date(2024, 4, 1), new Date(2024, 6, 1), 3, 'May 2024', 'Jul 2024'],
  ['a year from its start in UTC to a phone’s date', new UTCDate(2024, 0, 1), new Date(2024, 11, 31, 23), 12, 'Jan 2024', 'Dec 2024'],
  ['an end before the start', new Date(2024, 4, 2), new Date(2024, 4, 1), 25, 'May 2, 2024 12:00 AM', 'May 3, 2024 12:00 AM'],
])('points of a chart: %s', (_, from, to, count, first, last) => {
  const { dates, long } = chartSlots({ from, to });
  expect([dates.length, long(dates[0]!), long(dates.at(-1)!)]).toEqual([count, first, last]);
});

test('each point has a value: a size lasts, what has not happened is not counted', () => {
  expect(slotValues([4, -2, 3], 5)).toEqual([4, 0, 3, 0, 0]);
  expect(slotValues([4, 6], 4, true)).toEqual([4, 6, 6, 6]);
  expect(slotValues([1, 2, 3], 2)).toEqual([1, 2]);
  expect(slotValues([], 2, true)).toEqual([0, 0]);
});

test('a few points are all labelled, of many three', () => {
  expect([2, 5, 14, 25].map((slots) => labelledSlots(slots, 5.2))).toEqual([[0, 1], [0, 1, 2, 3, 4], [0, 7, 13], [0, 12, 24]]);
  // Room for 4.9 labels is not room for five, so only three remain.
  expect(labelledSlots(5, 4.9)).toEqual([0, 2, 4]);
});

test('a newsletter is charted for two weeks, over a clock change too', () => {
  // April 3 is calendar day 14, so 23:00 is kept although it is past 14 times 24 hours. April 9 is
  // cut back to 18:00, the hour of the start.
  const from = new Date(2024, 2, 20, 18);
  const end = (to: Date) => firstTwoWeeks({ from, to }).to;
  expect(end(new Date(2024, 3, 3, 23))).toEqual(new Date(2024, 3, 3, 23));
  expect(end(new Date(2024, 3, 9))).toEqual(new Date(2024, 3, 3, 18));
});

test('the line never leaves the span between two values', () => {
  // Takes the y of the control points as well. A Bézier curve stays within the hull of its points,
  // so their bounds hold for the whole line.
  const heights = [...curve([0, 0, 10, 10, 2, 0], 100, 10, 1).matchAll(/,(-?[\d.]+)/g)].map(([, y]) => Number(y));
  expect(Math.min(...heights)).toBe(0);
  expect(Math.max(...heights)).toBe(10);
});
