// import { strings } from '../l10n'; strings.refresh; strings.numberOfContacts(3)
// Read a text where it is shown, never keep it in a constant: `strings` changes when start-up sets the language.
// A language is one more file, which gives all of AppLocalizations, and its name in the table below.
import { display } from '../format/display';
import { en, type AppLocalizations } from './en';

export type { AppLocalizations };

const languages: Record<string, AppLocalizations | undefined> = { en };

/** The texts in the first of the preferred languages (tags such as "pt-BR") that there is. */
export function stringsFor(preferredTags: readonly string[], fallback: string): AppLocalizations {
  const codes = [...preferredTags, fallback].map((tag) => tag.split(/[-_]/, 1)[0]!.toLowerCase());
  return codes.map((code) => languages[code]).find((texts) => texts !== undefined) ?? en;
}

export let strings = en;

export function setLanguages(preferredTags: readonly string[]) {
  strings = stringsFor(preferredTags, 'en');
  display.texts = strings;
}
