type Category = 'one' | 'few' | 'many' | 'other';

/** The forms that a text has; "zero" serves only a count of 0. */
export type Forms = { other: string } & { [C in 'zero' | Category]?: string };

const million = (n: number) => n !== 0 && n % 1_000_000 === 0;
const few = (n: number) => n % 10 >= 2 && n % 10 <= 4 && !(n % 100 >= 12 && n % 100 <= 14);

// CLDR's cardinal rules for whole counts: Hermes has no Intl.PluralRules.
const rules = {
  en: (n: number): Category => (n === 1 ? 'one' : 'other'),
  de: (n: number): Category => (n === 1 ? 'one' : 'other'),
  es: (n: number): Category => (n === 1 ? 'one' : million(n) ? 'many' : 'other'),
  fr: (n: number): Category => (n <= 1 ? 'one' : million(n) ? 'many' : 'other'),
  it: (n: number): Category => (n === 1 ? 'one' : million(n) ? 'many' : 'other'),
  pl: (n: number): Category => (n === 1 ? 'one' : few(n) ? 'few' : 'many'),
  pt: (n: number): Category => (n <= 1 ? 'one' : million(n) ? 'many' : 'other'),
  ru: (n: number): Category => (n % 10 === 1 && n % 100 !== 11 ? 'one' : few(n) ? 'few' : 'many'),
};

/** Chooses a text's form in one language: `const plural = pluralOf('en')`, then `plural(count, { one: '1 list', other: `${count} lists` })`. */
export const pluralOf = (language: keyof typeof rules) => (count: number, forms: Forms) =>
  (count === 0 && forms.zero) || (count === 1 && forms.one) || (forms[rules[language](count)] ?? forms.other);
