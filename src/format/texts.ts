import { display } from './display';

export const capitalized = (text: string) => text.replace(/^./u, (first) => first.toUpperCase());

/** What a reader takes for one character: a flag, or a letter with its accents, or a person of several signs. The phone's engine can't tell. */
const character = /^(?:[\u{1F1E6}-\u{1F1FF}]{2}|.(?:[\p{M}\u{1F3FB}-\u{1F3FF}\u{E0020}-\u{E007F}]|\u200D.)*)/su;
const first = (text: string) => character.exec(text)?.[0] ?? '';

/** The first letters of the first two words, as they are written, or else that of another text. */
export function initials(name: string, secondary: string) {
  const words = name.split(' ').filter((word) => word !== '');
  return words.slice(0, 2).map(first).join('') || first(secondary).toUpperCase();
}

export const orNotAvailable = (text: string | undefined) => text || display.texts.notAvailableAbbr;

/** A country's name by its two-letter code, or the code itself when it has none. */
export function localizedCountryName(code: string) {
  const name = display.texts.countries[code];
  if (name === undefined && code !== 'EU') display.report(new Error(`No country for code ${code}`));
  return name ?? code;
}

/** A secret as it may be shown: who knows it recognises it by its end. */
export const masked = (secret: string) => `••••${secret.length < 16 ? '' : secret.slice(-4)}`;

/** The message editor keeps link addresses between the marks "< and >". */
export const addHrefBrackets = (address: string) => `"<${address}>"`;
export const removeHrefBrackets = (text: string) => text.replace(/"<|>"/g, '');

/** A page of the service's own web site, in the form that the app shows. */
export const freeTrialPage = (address: string) =>
  address.replace(/^([^?#]*)(\?[^#]*)?/, (_, page: string, query = '') => `${page}${query ? `${query}&` : '?'}freeTrial`);
