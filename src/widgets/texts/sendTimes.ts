import type { AutoresponderSendSettings } from '../../api/models/Autoresponder';
import { toHourFormat } from '../../format/dates';
import { strings } from '../../l10n';

/** When an autoresponder goes out once it has started. */
export function sendTimeText({ type, delayInHours, sendAtHour }: Pick<AutoresponderSendSettings, 'type' | 'delayInHours' | 'sendAtHour'>): string {
  switch (type) {
    case 'delay': return strings.sendSettingsTypeDelayTime(String(delayInHours));
    case 'signup': return strings.sendSettingsTypeSignup;
    case 'immediately': return strings.sendSettingsTypeImmediately;
    case 'custom': return strings.sendSettingsTypeCustomTime(toHourFormat(new Date(2000, 0, 1, sendAtHour)));
  }
}

/** The days on which it goes out, each by its first three letters unless the whole names are wanted. */
export function sendDaysText({ excludedDaysOfWeek }: Pick<AutoresponderSendSettings, 'excludedDaysOfWeek'>, { whole = false } = {}): string {
  if (excludedDaysOfWeek.length === 0) return strings.everyDayOfTheWeek;
  const { monday, tuesday, wednesday, thursday, friday, saturday, sunday } = strings;
  const days = { Monday: monday, Tuesday: tuesday, Wednesday: wednesday, Thursday: thursday, Friday: friday, Saturday: saturday, Sunday: sunday };
  const left = Object.entries(days).filter(([day]) => !excludedDaysOfWeek.some((excluded) => excluded === day));
  return left.map(([, name]) => (whole ? name : name.slice(0, 3))).join(', ');
}
