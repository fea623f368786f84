// Days are those of the computer that runs the service: for a developer and for the tests the same as the app's.
import { parseISO } from 'date-fns/parseISO';

export interface Range {
  from?: string;
  to?: string;
}

/** As the service writes a moment. Texts in this form sort by time. */
export const iso = (date: Date) => `${date.toISOString().slice(0, 19)}+0000`;

export const two = (n: number) => String(n).padStart(2, '0');
/** "yyyy-MM-dd" */
export const day = (date: Date) => `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;

/** The time, in ms, of a bound as it was asked for; a bare day as an upper bound includes the whole day. */
function time(bound: string, upper: boolean): number {
  const date = parseISO(bound);
  if (upper && bound.length <= 10) date.setHours(23, 59, 59, 999);
  return date.getTime();
}

/** Both bounds as times; a missing or empty one leaves its side open. */
export const bounds = ({ from, to }: Range): [from: number, to: number] =>
  [from ? time(from, false) : -Infinity, to ? time(to, true) : Infinity];

/** The days that a period touches, by its bounds' own dates. */
export const wholeDays = ({ from, to }: Range): Range => ({ from: from?.slice(0, 10), to: to?.slice(0, 10) });

/** When the oldest of some things was made, or now. */
export const oldest = (moments: readonly string[]) => new Date(Math.min(Date.now(), ...moments.map((moment) => Date.parse(moment))));

export const steps = ['hour', 'day', 'month', 'total'] as const;
export type Step = (typeof steps)[number];

interface Slot {
  start: Date;
  /** The start of the next slot. */
  end: Date;
  /** How a series by `createdOn` names it: "yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd", "yyyy-MM" or "total". */
  name: string;
}

/** Every hour, day or month that the range touches, oldest first, or its days as one. `since` is where a range without a start begins. */
export function slots(step: Step, range: Range, since: Date, now = new Date()): Slot[] {
  if (step === 'total') {
    const [from, to] = bounds(wholeDays(range));
    return [{ start: Number.isFinite(from) ? new Date(from) : since, end: Number.isFinite(to) ? new Date(to + 1) : now, name: step }];
  }
  // By the clock that wrote the bounds: those of a year are UTC, and it begins with January west of Greenwich too.
  const [from, to] = bounds({ from: range.from?.slice(0, 19), to: range.to?.slice(0, 19) });
  const last = Number.isFinite(to) ? to : now.getTime();
  let start = new Date(Number.isFinite(from) ? from : since.getTime());
  start = new Date(start.getFullYear(), start.getMonth(), step === 'month' ? 1 : start.getDate(), step === 'hour' ? start.getHours() : 0);
  const made: Slot[] = [];
  while (start.getTime() <= last && made.length < 10_000) {
    const end = new Date(start);
    if (step === 'hour') end.setTime(start.getTime() + 3_600_000);
    else if (step === 'day') end.setDate(start.getDate() + 1);
    else end.setMonth(start.getMonth() + 1);
    const name = step === 'hour' ? `${day(start)} ${two(start.getHours())}:00:00` : day(start).slice(0, step === 'day' ? 10 : 7);
    made.push({ start, end, name });
    start = end;
  }
  return made;
}
