// The time-zone database, by the names of its zones. What the clocks of a zone show is a UTCDate, which the formats write as it stands.
// Only the newsletter wizard's page may import it: what several pages share loads as the app starts.
import { UTCDate } from '@date-fns/utc';
import moment from 'moment-timezone/builds/moment-timezone-with-data-10-year-range';

export const timeZones = (): string[] => moment.tz.names();

/** The phone's own; UTC where it has one that nobody knows. */
export function phoneTimeZone(): string {
  const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
  return moment.tz.zone(timeZone) ? timeZone : 'UTC';
}

/** Europe/Warsaw CET (GMT+1:00). Many zones have a number for an abbreviation, which says nothing new. */
export function timeZoneText(zone: string): string {
  const now = moment.tz(zone);
  const abbreviation = /[A-Z]/.test(now.zoneAbbr()) ? ` ${now.zoneAbbr()}` : '';
  return `${zone.replaceAll('_', ' ')}${abbreviation} (GMT${now.format('Z').replace(/^(.)0/, '$1')})`;
}

export const clockIn = (zone: string, time: Date): UTCDate => new UTCDate(time.getTime() + moment.tz(time, zone).utcOffset() * 60_000);

/**
 * When the clocks of a zone show this hour and minute. Where they skip it, it is as much later; where they show it twice,
 * it is the first time that isn't before `from`.
 */
export function timeOf(zone: string, clock: UTCDate, from: Date): Date {
  const first = moment.tz(clock.toISOString().slice(0, 16), zone);
  // The clocks may be set back within a day, not everywhere by an hour.
  const offset = first.clone().add(1, 'day').utcOffset();
  const second = first.clone().add(first.utcOffset() - offset, 'minutes');
  return (first.isBefore(from) && second.utcOffset() === offset ? second : first).toDate();
}
