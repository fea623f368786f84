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

export type Step = 'hour' | 'day' | 'month';

export interface Slot {
  start: Date;
  /** The start of the next slot. */
  end: Date;
  /** How a series by `createdOn` names it: "yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd" or "yyyy-MM". */
  name: string;
}

/** Every hour, day or month that the range touches, oldest first. `since` is where a range without a start begins. */
export function slots(step: Step, range: Range, since: Date, now = new Date()): Slot[] {
  const [from, to] = bounds(range);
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
