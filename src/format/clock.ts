// What a calendar and a clock show is a UTCDate: it is in no zone, and the formats write it as it stands. The pickers take it apart.
import { UTCDateMini as UTCDate } from '@date-fns/utc/date/mini';

export interface TimeOfDay {
  hours: number;
  minutes: number;
}

/** Its date, as a day of the phone's own calendar. */
export const dayOn = (clock: Date) => new Date(clock.getFullYear(), clock.getMonth(), clock.getDate());

export const timeOn = (clock: Date): TimeOfDay => ({ hours: clock.getHours(), minutes: clock.getMinutes() });

export const clockAt = (day: Date, { hours, minutes }: TimeOfDay) =>
  new UTCDate(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
