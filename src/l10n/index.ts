// import { strings } from '../l10n'; strings.refresh; strings.numberOfContacts(3)
// Read a text while a view renders, never keep it: start-up and a change of the phone's language set `strings`.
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
}
