import type { Locale } from 'date-fns';
import { makeObservable, observableRef } from 'mobx';

/** What the formats take from the display language's texts. */
interface LanguageTexts {
  localeName: string;
  notAvailableAbbr: string;
  /** Names by two-letter code. */
  countries: Record<string, string | undefined>;
  dateLocale?: Locale;
}

/** What every format goes by: the look-up of the texts sets `texts`, start-up the rest. */
export const display = makeObservable({
  texts: { localeName: 'en', notAvailableAbbr: 'n/a', countries: {} } as LanguageTexts,
  /** Whether the phone is set to 24-hour time. */
  hour24: (): boolean => false,
  /** Takes what can't be shown as it should. */
  report: (_error: Error) => {},
}, { texts: observableRef, hour24: observableRef });
