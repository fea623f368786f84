// Where hours and minutes start. Those of date-fns go back to the first of the two hours when the clocks have been set back.
import { subMilliseconds } from 'date-fns/subMilliseconds';
import { subMinutes } from 'date-fns/subMinutes';

export const startOfMinute = (date: Date) => subMilliseconds(date, date.getTime() % 60_000);
export const startOfHour = (date: Date) => subMinutes(startOfMinute(date), date.getMinutes());
