import { getCalendars, getLocales, useCalendars, useLocales } from 'expo-localization';

/** The user's languages as tags such as "pt-BR", the preferred one first. */
export const preferredLanguages = (): string[] => getLocales().map(({ languageTag }) => languageTag);

/** Whether the phone is set to 24-hour time. */
export const isHour24 = (): boolean => getCalendars()[0]?.uses24hourClock ?? false;

/** Another value after each change of the phone's languages or clock. */
export const useRegion = (): string => `${useLocales().map(({ languageTag }) => languageTag).join()} ${useCalendars()[0]?.uses24hourClock}`;
