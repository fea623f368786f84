import { getLocales } from 'expo-localization';

/** The user's languages as tags such as "pt-BR", the preferred one first. */
export const preferredLanguages = (): string[] => getLocales().map(({ languageTag }) => languageTag);
