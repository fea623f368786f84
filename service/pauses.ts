import { iso } from './dates.ts';

/** When something that can be switched off did not run, as the service writes moments; the last pause may still be going on. */
export type Pauses = readonly (readonly [from: string, to?: string])[];

export const ranAt = (pauses: Pauses, moment: string) => !pauses.some(([from, to]) => moment > from && (to === undefined || moment <= to));

/** The pauses once it has been switched on or off now. */
export function switched(pauses: Pauses, on: boolean): Pauses {
  const last = pauses.at(-1);
  const now = iso(new Date());
  if (last && !last[1]) return on ? [...pauses.slice(0, -1), [last[0], now]] : pauses;
  return on ? pauses : [...pauses, [now]];
}
