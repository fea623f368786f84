/*
 * Checks which records the chart asks for and where it ends, for one sending time and several
 * later moments.
 */
import { format } from 'date-fns/format';
import { expect, test } from 'vitest';
import { chartWindow } from './chartWindow';

// After 24 hours and 59 minutes the chart still goes by the hour, after 25 hours by the day. On
// 03-22 at 00:00, 15 days have passed since the start of 03-07, so the request ends 14 days after
// that start.
test.each([
  ['2024-03-07 10:30', '2024-03-07 20:40', 'hour 03-07 10:00 - 03-09 10:00, to 03-07 20:40'],
  ['2024-03-07 10:30', '2024-03-08 11:29', 'hour 03-07 10:00 - 03-09 10:00, to 03-08 11:29'],
  ['2024-03-07 10:30', '2024-03-08 11:30', 'day 03-07 00:00 - 03-09 00:00, to 03-08 11:30'],
  ['2024-03-07 10:30', '2024-03-10 09:00', 'day 03-07 00:00 - 03-11 00:00, to 03-10 09:00'],
  ['2024-03-07 10:30', '2024-03-21 23:00', 'day 03-07 00:00 - 03-22 00:00, to 03-21 23:00'],
  ['2024-03-07 10:30', '2024-03-22 00:00', 'day 03-07 00:00 - 03-21 00:00, to 03-21 10:30'],
])('sent %s, looked at %s: %s', (sendOn, now, expected) => {
  const { groupBy, asked, shown } = chartWindow(new Date(sendOn), new Date(now));
  const [from, to, end] = [asked.from, asked.to, shown.to].map((date) => format(date, 'MM-dd HH:mm'));
  expect(`${groupBy} ${from} - ${to}, to ${end}`).toBe(expected);
});
