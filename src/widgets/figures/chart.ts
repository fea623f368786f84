// What a line chart shows, reckoned without a view.
import { addDays } from 'date-fns/addDays';
import { addHours } from 'date-fns/addHours';
import { addMonths } from 'date-fns/addMonths';
import { startOfDay } from 'date-fns/startOfDay';
import { startOfMonth } from 'date-fns/startOfMonth';
import { countGrouping, type TimeRange } from '../../api/timeRange';
import {
  toHourFormat, toLongDateTimeFormat, toMonthDayFormat, toMonthDayYearFormat, toMonthYearFormat, toMonthYearShortFormat,
} from '../../format/dates';
import { startOfHour } from '../../format/startOf';

// Counted by the calendar's own numbers: a day may have 23 hours, and one bound may be a UTC date.
const dayNumber = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
const monthNumber = (date: Date) => date.getFullYear() * 12 + date.getMonth();

interface Step {
  start: (date: Date) => Date;
  add: (date: Date, count: number) => Date;
  count: (from: Date, to: Date) => number;
  /** How a point is called below the axis, and by itself. */
  short: (date: Date) => string;
  long: (date: Date) => string;
}

const steps: Record<ReturnType<typeof countGrouping>, Step> = {
  hour: { start: startOfHour, add: addHours, count: () => 25, short: toHourFormat, long: toLongDateTimeFormat },
  day: {
    start: startOfDay, add: addDays, count: (from, to) => dayNumber(to) - dayNumber(from) + 1,
    short: toMonthDayFormat, long: toMonthDayYearFormat,
  },
  month: {
    start: startOfMonth, add: addMonths, count: (from, to) => monthNumber(to) - monthNumber(from) + 1,
    short: toMonthYearShortFormat, long: toMonthYearFormat,
  },
};

/** The points of the time axis. The service groups its records in the same way, so that the first record belongs to the first point. */
export function chartSlots({ from, to }: TimeRange) {
  const { start, add, count, short, long } = steps[countGrouping(from, to)];
  const first = start(from);
  return { dates: Array.from({ length: count(from, to) }, (_, i) => add(first, i)), short, long };
}

/** One value for each point. Where the records end, a size lasts and a count is 0. */
export function slotValues(values: readonly number[], slots: number, lasting = false) {
  const rest = (lasting && values.at(-1)) || 0;
  return Array.from({ length: slots }, (_, i) => Math.max(0, values[i] ?? rest));
}

/** The points that have a label: all of a few that there is room for; else the first, the middle and the last. */
export function labelledSlots(slots: number, room: number) {
  const last = slots - 1;
  return slots <= Math.min(5, room) ? Array.from({ length: slots }, (_, i) => i) : [0, Math.round(last / 2), last];
}

/** The upper end of the value axis: a round number at or above the largest value. */
export function axisMaximum(largest: number) {
  const value = Math.ceil(largest);
  if (value < 10) return Math.max(1, value);
  const unit = 10 ** (String(value).length - 1);
  const whole = Math.floor(value / unit) * unit;
  if (value === whole) return whole;
  return unit >= 100 && value < whole + unit / 2 ? whole + unit / 2 : whole + unit;
}

/** The values that have a line and a label: round steps, no more than there is room for, that end with the axis where they can. */
export function axisValues(maximum: number, room: number) {
  const unit = 10 ** (String(maximum).length - 1);
  const sizes = [0.1, 0.2, 0.25, 0.5, 1, 2, 2.5, 3, 5].map((part) => part * unit)
    .filter((size) => Number.isInteger(size) && size <= maximum && maximum / size <= room);
  const step = sizes.find((size) => maximum % size === 0) ?? sizes[0] ?? maximum;
  return Array.from({ length: Math.floor(maximum / step) + 1 }, (_, i) => i * step);
}

/** A newsletter is charted for the 14 days after it was sent. */
export const firstTwoWeeks = ({ from, to }: TimeRange): TimeRange =>
  ({ from, to: dayNumber(to) - dayNumber(from) > 14 ? addDays(from, 14) : to });

/** A place in the drawing, to a tenth of a point. */
function place(x: number, y: number) {
  'worklet';
  return `${Math.round(x * 10) / 10},${Math.round(y * 10) / 10}`;
}

/**
 * The line through the values as an SVG path, `unit` high for each 1. It is curved, but never leaves the span between two neighbours.
 * Runs for each frame of an animation.
 */
export function curve(values: readonly number[], width: number, height: number, unit: number) {
  'worklet';
  const step = width / (values.length - 1);
  const y = (i: number) => height - values[i]! * unit;
  const slope = (i: number) => {
    const before = i > 0 ? y(i) - y(i - 1) : y(1) - y(0);
    const after = i < values.length - 1 ? y(i + 1) - y(i) : before;
    return before * after > 0 ? (2 * before * after) / (before + after) : 0;
  };
  let path = `M${place(0, y(0))}`;
  for (let i = 1; i < values.length; i++) {
    const x = i * step;
    path += `C${place(x - (step * 2) / 3, y(i - 1) + slope(i - 1) / 3)} ${place(x - step / 3, y(i) - slope(i) / 3)} ${place(x, y(i))}`;
  }
  return path;
}
