/*
 * Checks the written dates against fixed texts, in English, in other languages, in 24-hour time
 * and for UTC dates. The formats read the shared `display`, so tests set its fields and each test
 * ends by putting them back.
 */
import { UTCDate } from '@date-fns/utc';
import { afterEach, expect, test } from 'vitest';
import * as dates from './dates';
import { display } from './display';

/**
 * A shallow copy is enough, because the tests replace `texts` and `hour24` whole and never change
 * what is inside them.
 */
const initial = { ...display };
afterEach(() => {
  Object.assign(display, initial);
});

const afternoon = new Date(2024, 2, 5, 17, 8, 9);

test('dates show in English', () => {
  expect([
    dates.toMonthYearShortFormat(afternoon), dates.toMonthYearFormat(afternoon), dates.toMonthYearNumberFormat(afternoon),
    dates.toMonthDayFormat(afternoon), dates.toMonthDayYearFormat(afternoon), dates.toLongDateTimeFormat(afternoon),
  ]).toEqual(["Mar '24", 'Mar 2024', '3/2024', 'Mar 5', 'Mar 5 2024', 'Mar 5, 2024 5:08 PM']);
});

test.each([
  ['de', '5. März 2024 5:08 PM'], ['es', '5 mar 2024 5:08 PM'], ['pt', '5 de mar. de 2024 5:08 PM'], ['ru', '5 мар. 2024 г. 5:08 PM'],
])('the date follows the language %s, the time stays English', (localeName, text) => {
  // Only the name changes; the spread keeps the other texts, which the formats may read too.
  display.texts = { ...display.texts, localeName };
  expect(dates.toLongDateTimeFormat(afternoon)).toBe(text);
});

test('the phone can be set to 24-hour time', () => {
  display.hour24 = () => true;
  expect([afternoon, new Date(2024, 2, 5, 0, 5)].map(dates.toHourFormat)).toEqual(['17:08', '00:05']);
});

test('a UTC date keeps its day in every zone', () => {
  const newYear = new UTCDate(2024, 0, 1);
  const lateEvening = new UTCDate(2024, 11, 31, 23, 30);
  expect(dates.toLongDateFormat(newYear)).toBe('Jan 1, 2024');
  expect(dates.toLongDateFormat(lateEvening)).toBe('Dec 31, 2024');
  expect(dates.toMonthYearShortFormat(lateEvening)).toBe("Dec '24");
  // The same instant as a plain Date shows in the local zone. The expected 12:30 AM of the next
  // day holds where the clock is one hour ahead of UTC in winter, so the tests need such a zone.
  expect(dates.toLongDateTimeFormat(new Date(lateEvening))).toBe('Jan 1, 2025 12:30 AM');
});
