import { type AutoresponderSendSettings, DayOfWeek } from '../../api/models/Autoresponder';
import { toHourFormat } from '../../format/dates';
import { strings } from '../../l10n';
import { labels } from './labels';

/** An hour of the day as a time: 9:00 AM. */
export const hourText = (hour: number) => toHourFormat(new Date(2000, 0, 1, hour));

/** When an autoresponder goes out once it has started. */
export function sendTimeText({ type, delayInHours, sendAtHour }: Pick<AutoresponderSendSettings, 'type' | 'delayInHours' | 'sendAtHour'>): string {
  switch (type) {
    case 'delay': return strings.sendSettingsTypeDelayTime(String(delayInHours));
    case 'signup': return strings.sendSettingsTypeSignup;
    case 'immediately': return strings.sendSettingsTypeImmediately;
    case 'custom': return strings.sendSettingsTypeCustomTime(hourText(sendAtHour));
  }
}

export const dayText = labels<DayOfWeek>({
  Monday: 'monday', Tuesday: 'tuesday', Wednesday: 'wednesday', Thursday: 'thursday', Friday: 'friday', Saturday: 'saturday', Sunday: 'sunday',
});

/** The days on which it goes out, each by its first three letters unless the whole names are wanted. */
export function sendDaysText({ excludedDaysOfWeek }: Pick<AutoresponderSendSettings, 'excludedDaysOfWeek'>, { whole = false } = {}): string {
  if (excludedDaysOfWeek.length === 0) return strings.everyDayOfTheWeek;
  const left = DayOfWeek.options.filter((day) => !excludedDaysOfWeek.includes(day)).map(dayText);
  return left.map((name) => (whole ? name : name.slice(0, 3))).join(', ');
}
