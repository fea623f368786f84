// import { strings } from '../l10n'; strings.refresh; strings.numberOfContacts(3)
// Read a text where it is shown, never keep it: observers, and views that ask for their looks, follow the phone's language.
// A language is one more file, which gives all of AppLocalizations, and its line in the table below.
import { observable, runInAction } from 'mobx';
import { display } from '../format/display';
import { en, type AppLocalizations } from './en';

export type { AppLocalizations };

// English is there from the start: it shows when another language can't be fetched.
const languages: Record<string, (() => Promise<AppLocalizations>) | undefined> = {
  en: async () => en,
  de: () => import('./de').then((m) => m.de),
  es: () => import('./es').then((m) => m.es),
  fr: () => import('./fr').then((m) => m.fr),
  it: () => import('./it').then((m) => m.it),
  pl: () => import('./pl').then((m) => m.pl),
  pt: () => import('./pt').then((m) => m.pt),
  ru: () => import('./ru').then((m) => m.ru),
};

/** The texts in the first of the preferred languages (tags such as "pt-BR") that there is. */
export async function stringsFor(preferredTags: readonly string[], fallback: string): Promise<AppLocalizations> {
  const codes = [...preferredTags, fallback].map((tag) => tag.split(/[-_]/, 1)[0]!.toLowerCase());
  const load = codes.map((code) => languages[code]).find((language) => language !== undefined);
  return load ? load() : en;
}

const shown = observable.box(en, { deep: false });

export const strings = new Proxy(en, { get: (_, name) => Reflect.get(shown.get(), name) });

let wanted: Promise<AppLocalizations> | undefined;

/** Shows the app in the user's language once its texts are there. Never fails: without them the language stays. */
export async function setLanguages(preferredTags: readonly string[]) {
  const loading = stringsFor(preferredTags, 'en');
  wanted = loading;
  const texts = await loading.catch(display.report);
  if (!texts || loading !== wanted) return;
  runInAction(() => {
    shown.set(texts);
    display.texts = strings;
  });
  // Screen readers pronounce a browser's page by it.
  if (typeof document !== 'undefined') document.documentElement.lang = texts.localeName;
}
