import { display } from './display';

export const capitalized = (text: string) => text.replace(/^./u, (first) => first.toUpperCase());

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
