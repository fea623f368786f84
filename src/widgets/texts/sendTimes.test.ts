/*
 * Calls the two text functions directly, without a page or a service.
 */
import { expect, test } from 'vitest';
import { sendDaysText, sendTimeText } from './sendTimes';

test('an autoresponder tells when it goes out', () => {
  const at = { delayInHours: 24, sendAtHour: 9 };
  expect([sendTimeText({ ...at, type: 'delay' }), sendTimeText({ ...at, type: 'custom' })]).toEqual([
    'Send with delay of 24', 'Send exactly at 9:00 AM',
  ]);
  expect(sendDaysText({ excludedDaysOfWeek: [] })).toBe('Every day of the week');
  // With three days excluded, four are left, in the order of the week and cut to three letters;
  // `whole` in the next check keeps the names uncut.
  expect(sendDaysText({ excludedDaysOfWeek: ['Saturday', 'Sunday', 'Monday'] })).toBe('Tue, Wed, Thu, Fri');
  expect(sendDaysText({ excludedDaysOfWeek: ['Saturday', 'Sunday', 'Monday', 'Tuesday', 'Friday'] }, { whole: true })).toBe('Wednesday, Thursday');
});
