/*
 * Checks SendTime and the time zones with a clock set by hand and mocked pickers. `later` prepares
 * a scheduled time, `pick` answers the pickers, and `shown` and `sendOn` read the outcome by the
 * zone's clocks and in UTC. The expected values include the 140 seconds that SendTime adds to the
 * present. They also need the tests to run in the Europe/Warsaw zone, which the last one asserts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { toLongDateTimeFormat } from '../../../format/dates';
import { observed } from '../../../navigation/scope';
import * as picker from '../../../platform/datePicker';
import { SendTime } from './SendTime';
import { phoneTimeZone, timeZones, timeZoneText } from './timeZones';

// Mocked pickers answer undefined until told otherwise, as if the user had closed them.
vi.mock('../../../platform/datePicker');
const pickDay = vi.mocked(picker.pickDay);
const pickTime = vi.mocked(picker.pickTime);

// Date alone is faked, so real timers still run and awaited work can't get stuck on them.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'] }));
afterEach(() => {
  vi.useRealTimers();
  vi.resetAllMocks();
});

/** A newsletter for later, by a phone in Warsaw. */
function later(now: string, timeZone = 'Europe/Warsaw') {
  // The clock has to be set first, since setSchedule derives the time from it. The zone comes
  // last, because setSchedule resets it to the phone's.
  vi.setSystemTime(now);
  const time = observed(new SendTime());
  time.setSchedule(true);
  time.setTimeZone(timeZone);
  return time;
}

async function pick(time: SendTime, day: Date, hours: number, minutes: number) {
  pickDay.mockResolvedValueOnce(day);
  pickTime.mockResolvedValueOnce({ hours, minutes });
  await time.pickTime();
}

const shown = (time: SendTime) => toLongDateTimeFormat(time.clock);
const sendOn = (time: SendTime) => time.moment().sendOn.toISOString();

test('the clocks show the same time when the zone changes', async () => {
  const time = later('2027-03-10T12:00:30Z');
  // 12:00:30 and 140 seconds make 12:02:50 UTC, which is 1:02 PM in Warsaw.
  expect(shown(time)).toBe('Mar 10, 2027 1:02 PM');
  await pick(time, new Date(2027, 2, 11), 18, 0);
  expect(time.moment()).toEqual({ isScheduled: true, sendOn: new Date('2027-03-11T17:00:00Z') });
  time.setTimeZone('Asia/Tokyo');
  // 6 PM stays on the clock, but in Tokyo it comes at 09:00 UTC instead of 17:00.
  expect([shown(time), sendOn(time)]).toEqual(['Mar 11, 2027 6:00 PM', '2027-03-11T09:00:00.000Z']);
});

test('a time that is over where the zone has changed to becomes the next possible one', async () => {
  const time = later('2027-03-11T12:00:30Z');
  await pick(time, new Date(2027, 2, 11), 18, 0);
  time.setTimeZone('Asia/Tokyo');
  // 6 PM in Tokyo was at 09:00 UTC and is over, so the soonest time is taken, with its seconds:
  // 12:02:50 UTC.
  expect([shown(time), time.scheduledTime.toISOString()]).toEqual(['Mar 11, 2027 9:02 PM', '2027-03-11T12:02:50.000Z']);
});

test('the days to pick from are those of the zone', async () => {
  const time = later('2027-03-11T20:00:00Z', 'Pacific/Auckland');
  await time.pickTime();
  // It is already March 12 in Auckland. The last day is 365 days on, March 10, 2028 at 20:00 UTC
  // because of the leap day, and that is March 11 there.
  expect(pickDay).toHaveBeenCalledWith({ value: new Date(2027, 2, 12), from: new Date(2027, 2, 12), to: new Date(2028, 2, 11) });
});

test('a time that is over is not taken', async () => {
  const time = later('2027-03-11T12:00:30Z');
  vi.setSystemTime('2027-03-11T12:30:10Z');
  await pick(time, new Date(2027, 2, 11), 13, 31);
  // 12:30:10 and 140 seconds make 12:32:30, cut to the minute 13:32 in Warsaw. The picker starts
  // there, as 13:02 is over; 13:31 is refused, and 13:32 itself is still taken.
  expect(pickTime).toHaveBeenLastCalledWith({ hours: 13, minutes: 32 });
  expect(shown(time)).toBe('Mar 11, 2027 1:02 PM');
  await pick(time, new Date(2027, 2, 11), 13, 32);
  expect(shown(time)).toBe('Mar 11, 2027 1:32 PM');
});

test('what has come too close is sent now', async () => {
  const time = later('2027-03-11T12:00:00Z');
  await pick(time, new Date(2027, 2, 11), 13, 10);
  vi.setSystemTime('2027-03-11T12:08:00Z');
  // The soonest time is now 12:10:20, 20 seconds past the chosen 12:10.
  expect(time.moment()).toEqual({ isScheduled: false, sendOn: new Date('2027-03-11T12:10:20Z') });
  time.setSchedule(false);
  time.setSchedule(true);
  expect(shown(time)).toBe('Mar 11, 2027 1:10 PM');
});

test('an hour that is skipped counts from its end, one that comes twice is the next', async () => {
  const spring = later('2027-03-27T12:00:00Z');
  await pick(spring, new Date(2027, 2, 28), 2, 30);
  // Clocks go from 2:00 to 3:00 that night, so 2:30 becomes 3:30.
  expect([shown(spring), sendOn(spring)]).toEqual(['Mar 28, 2027 3:30 AM', '2027-03-28T01:30:00.000Z']);

  const autumn = later('2027-10-30T12:00:00Z');
  await pick(autumn, new Date(2027, 9, 31), 2, 30);
  expect(sendOn(autumn)).toBe('2027-10-31T00:30:00.000Z');
  // The first 2:40 was at 00:40 UTC and is over by now, so the second one, an hour later, is
  // meant.
  vi.setSystemTime('2027-10-31T00:50:00Z');
  await pick(autumn, new Date(2027, 9, 31), 2, 40);
  expect([shown(autumn), sendOn(autumn)]).toEqual(['Oct 31, 2027 2:40 AM', '2027-10-31T01:40:00.000Z']);
});

// St John's has an offset with a half hour, and Lord Howe sets its clocks back by 30 minutes:
// there 1:40 comes at 14:40 and again at 15:10 UTC.
test.each([
  ['Europe/Warsaw', '2027-10-31T01:20:30Z', new Date(2027, 9, 31, 2, 30), '2027-10-31T01:30:00.000Z'],
  ['America/St_Johns', '2027-11-07T04:50:30Z', new Date(2027, 10, 7, 1, 30), '2027-11-07T05:00:00.000Z'],
  ['Australia/Lord_Howe', '2027-04-03T15:05:30Z', new Date(2027, 3, 4, 1, 40), '2027-04-03T15:10:00.000Z'],
])('in the second of two hours in %s, times are of that hour', async (timeZone, now, day, sent) => {
  const time = later(now, timeZone);
  await pick(time, day, day.getHours(), day.getMinutes());
  expect(time.moment()).toEqual({ isScheduled: true, sendOn: new Date(sent) });
});

test('time zones tell their clocks, and their abbreviation if it is one', () => {
  vi.setSystemTime('2027-01-10T12:00:00Z');
  // São Paulo has a number for an abbreviation, which is left out. The hour loses a leading zero,
  // so +01:00 becomes +1:00 while +13:00 stays.
  expect(['Europe/Warsaw', 'Asia/Kolkata', 'America/Sao_Paulo', 'America/St_Johns', 'Pacific/Auckland', 'UTC'].map(timeZoneText)).toEqual([
    'Europe/Warsaw CET (GMT+1:00)', 'Asia/Kolkata IST (GMT+5:30)', 'America/Sao Paulo (GMT-3:00)', 'America/St Johns NST (GMT-3:30)',
    'Pacific/Auckland NZDT (GMT+13:00)', 'UTC UTC (GMT+0:00)',
  ]);
  vi.setSystemTime('2027-07-10T12:00:00Z');
  expect(timeZoneText('Europe/Warsaw')).toBe('Europe/Warsaw CEST (GMT+2:00)');
  expect([phoneTimeZone(), timeZones()]).toEqual(['Europe/Warsaw', expect.arrayContaining(['Asia/Tokyo', 'UTC'])]);
});
