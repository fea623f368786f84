// The phone's script engine lacks parts of Intl, and phones differ in what they have. So the formats of the app's languages stand here.
import { display } from './display';

/**
 * What one language needs: dates.ts takes the months and the long date, money.ts the rest.
 */
interface Formats {
  /**
   * Twelve names from January on, split at each blank and picked by getMonth(). A name with a
   * blank inside would shift all those after it.
   */
  months: string;
  /**
   * The month comes in as its name from `months`, with any dot it has there.
   */
  longDate: (day: number, month: string, year: number) => string;
  point: string;
  /**
   * Stands between groups of three digits in the whole part: '.' makes 1234567 into 1.234.567.
   */
  group: string;
  /** The number of digits from which whole numbers are grouped. */
  groupFrom: number;
  /**
   * The amount comes without a sign, already grouped and with its unit. money.ts puts the minus
   * before the result, so it precedes the symbol too: -$1,234.50.
   */
  money: (amount: string, symbol: string) => string;
  /** Short forms of large numbers, largest first: from which number on, the unit's size, what stands behind. */
  units: [from: number, size: number, name: string][];
}

/**
 * The blank is a non-breaking one, so that amount and symbol stay on one line.
 */
const after = (amount: string, symbol: string) => `${amount}\u00a0${symbol}`;
const dayFirst = (day: number, month: string, year: number) => `${day} ${month} ${year}`;

/**
 * The type demands en but lets any other name be missing, so the fallback in `formats` has
 * something to return. In units, the first number can differ from the size: in es 2,000,000,000 is
 * still 2000 M, but 10,000,000,000 is 10 mil M. German has no unit for thousands, so 1234.5 shows
 * as 1235.
 */
const languages: Record<string, Formats | undefined> & { en: Formats } = {
  en: {
    months: 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec',
    longDate: (day, month, year) => `${month} ${day}, ${year}`,
    point: '.', group: ',', groupFrom: 4,
    // A symbol that ends in a letter or a dot would run into the digits, so it gets a blank: zł
    // 0.05, but $1,234.50. Currency codes without a symbol, such as KWD, end in a letter too.
    money: (amount, symbol) => (/[a-zčł.]$/i.test(symbol) ? `${symbol}\u00a0${amount}` : symbol + amount),
    units: [[1e12, 1e12, 'T'], [1e9, 1e9, 'B'], [1e6, 1e6, 'M'], [1e3, 1e3, 'K']],
  },
  de: {
    months: 'Jan. Feb. März Apr. Mai Juni Juli Aug. Sept. Okt. Nov. Dez.',
    longDate: (day, month, year) => `${day}. ${month} ${year}`,
    point: ',', group: '.', groupFrom: 4, money: after,
    units: [[1e12, 1e12, '\u00a0Bio.'], [1e9, 1e9, '\u00a0Mrd.'], [1e6, 1e6, '\u00a0Mio.']],
  },
  es: {
    months: 'ene feb mar abr may jun jul ago sept oct nov dic',
    longDate: dayFirst,
    point: ',', group: '.', groupFrom: 5, money: after,
    units: [[1e12, 1e12, '\u00a0B'], [1e10, 1e9, '\u00a0mil\u00a0M'], [1e6, 1e6, '\u00a0M'], [1e3, 1e3, '\u00a0mil']],
  },
  fr: {
    months: 'janv. févr. mars avr. mai juin juil. août sept. oct. nov. déc.',
    longDate: dayFirst,
    point: ',', group: '\u202f', groupFrom: 4, money: after,
    units: [[1e12, 1e12, '\u00a0Bn'], [1e9, 1e9, '\u00a0Md'], [1e6, 1e6, '\u00a0M'], [1e3, 1e3, '\u00a0k']],
  },
  it: {
    months: 'gen feb mar apr mag giu lug ago set ott nov dic',
    longDate: dayFirst,
    point: ',', group: '.', groupFrom: 5, money: after,
    units: [[1e12, 1e12, '\u00a0Bln'], [1e9, 1e9, '\u00a0Mld'], [1e6, 1e6, '\u00a0Mln'], [1e3, 1e3, 'K']],
  },
  pl: {
    months: 'sty lut mar kwi maj cze lip sie wrz paź lis gru',
    longDate: dayFirst,
    point: ',', group: '\u00a0', groupFrom: 5, money: after,
    units: [[1e12, 1e12, '\u00a0bln'], [1e9, 1e9, '\u00a0mld'], [1e6, 1e6, '\u00a0mln'], [1e3, 1e3, '\u00a0tys.']],
  },
  pt: {
    months: 'jan. fev. mar. abr. mai. jun. jul. ago. set. out. nov. dez.',
    longDate: (day, month, year) => `${day} de ${month} de ${year}`,
    point: ',', group: '.', groupFrom: 4,
    // Here the blank follows every symbol, unlike in English: R$ 1.234,50.
    money: (amount, symbol) => `${symbol}\u00a0${amount}`,
    units: [[1e12, 1e12, '\u00a0tri'], [1e9, 1e9, '\u00a0bi'], [1e6, 1e6, '\u00a0mi'], [1e3, 1e3, '\u00a0mil']],
  },
  ru: {
    months: 'янв. февр. мар. апр. мая июн. июл. авг. сент. окт. нояб. дек.',
    longDate: (day, month, year) => `${day} ${month} ${year} г.`,
    point: ',', group: '\u00a0', groupFrom: 4, money: after,
    units: [[1e12, 1e12, '\u00a0трлн'], [1e9, 1e9, '\u00a0млрд'], [1e6, 1e6, '\u00a0млн'], [1e3, 1e3, '\u00a0тыс.']],
  },
};

/** The formats of the display language. */
export const formats = () => languages[display.texts.localeName] ?? languages.en;
