/*
 * Writes amounts of money in the display language, in full or shortened to a unit. Both functions
 * turn the size without its sign into digits with a '.', and `money` then groups them, sets the
 * language's decimal point, adds unit and symbol and puts the minus in front. The currency code
 * decides the symbol and, for full amounts, the number of decimals.
 */
import { display } from './display';
import { formats } from './languages';

/** Symbols by currency code; all others show their code. */
const symbols: Record<string, string | undefined> = {
  AFN: '؋', AMD: '֏', AOA: 'Kz', ARS: '$', AUD: '$', AZN: '₼', BAM: 'KM', BBD: '$', BDT: '৳', BMD: '$', BND: '$', BOB: 'Bs', BRL: 'R$',
  BSD: '$', BWP: 'P', BZD: '$', CAD: '$', CLP: '$', CNY: '¥', COP: '$', CRC: '₡', CUP: '$', CZK: 'Kč', DKK: 'kr', DOP: '$', EGP: 'E£',
  EUR: '€', FJD: '$', FKP: '£', GBP: '£', GEL: '₾', GHS: 'GH₵', GIP: '£', GNF: 'FG', GTQ: 'Q', GYD: '$', HKD: '$', HNL: 'L', HUF: 'Ft',
  IDR: 'Rp', ILS: '₪', INR: '₹', ISK: 'kr', JMD: '$', JPY: '¥', KHR: '៛', KMF: 'CF', KPW: '₩', KRW: '₩', KYD: '$', KZT: '₸', LAK: '₭',
  LBP: 'L£', LKR: 'Rs', LRD: '$', MGA: 'Ar', MMK: 'K', MNT: '₮', MUR: 'Rs', MXN: '$', MYR: 'RM', NAD: '$', NGN: '₦', NIO: 'C$',
  NOK: 'kr', NPR: 'Rs', NZD: '$', PHP: '₱', PKR: 'Rs', PLN: 'zł', PYG: '₲', RON: 'lei', RUB: '₽', RWF: 'RF', SBD: '$', SEK: 'kr',
  SGD: '$', SHP: '£', SRD: '$', SSP: '£', STN: 'Db', SYP: '£', THB: '฿', TOP: 'T$', TRY: '₺', TTD: '$', TWD: '$', UAH: '₴', USD: '$',
  UYU: '$', VND: '₫', XAF: 'FCFA', XCD: '$', XCG: 'Cg.', XOF: 'F CFA', XPF: 'CFPF', ZAR: 'R', ZMW: 'ZK',
};

const withoutCents = (
  'AFN ALL BIF CLP COP DJF GNF HUF IDR IQD IRR ISK JPY KMF KPW KRW LAK LBP MGA MMK PKR PYG RWF SOS SYP UGX VND VUV XAF XOF XPF YER'
).split(' ');
const withThousandths = 'BHD JOD KWD LYD OMR TND'.split(' ');
/**
 * A code in neither list gets two decimals.
 */
const fractionDigits = (code: string) => (withoutCents.includes(code) ? 0 : withThousandths.includes(code) ? 3 : 2);

/**
 * `text` must be the size without a sign; `amount` is there only for the minus.
 */
function money(code: string, amount: number, text: string, groupFrom = formats().groupFrom, unit = '') {
  const { point, group, money: arrange } = formats();
  const [whole = '', fraction] = text.split('.');
  // Puts the separator wherever a multiple of three digits follows up to the end, but never in
  // front of the first digit. In Spanish, which groups from five digits, 1234 stays as it is.
  const grouped = whole.length < groupFrom ? whole : whole.replace(/\B(?=(\d{3})+$)/g, group);
  // The unit joins the number before the symbol is placed, so a symbol that follows comes after
  // both: 1,2 mil €.
  const shown = arrange((fraction ? grouped + point + fraction : grouped) + unit, symbols[code] ?? code);
  return amount < 0 ? `-${shown}` : shown;
}

/** $1,234.50, or that there is no amount. */
export function getLocalizedAmount(code: string, amount: number | undefined) {
  if (amount === undefined) return display.texts.notAvailableAbbr;
  return money(code, amount, Math.abs(amount).toFixed(fractionDigits(code)));
}

/**
 * Two significant digits below 100, whole numbers from there on: 1.2345 gives 1.2 and 123.4 gives
 * 123. Going back through Number drops a trailing zero, so 1.0 shows as 1.
 */
const twoDigits = (size: number) => (size < 100 ? Number(size.toPrecision(2)) : Math.round(size));
/**
 * Units stand largest first, so the first match is the largest one reached. A size below them all
 * keeps its value and gets no name.
 */
const unitOf = (size: number) => formats().units.find(([from]) => size >= from) ?? [0, 1, ''];

/** $1.2K */
export function getLocalizedCompactAmount(code: string, amount: number) {
  const size = Math.abs(amount);
  // Rounding can reach the next unit: 999,999 is 1M.
  const [, rough] = unitOf(size);
  // For 999,999 the rough unit is 1000; 999.999 rounds to 1000, and 1000 times 1000 finds M. The
  // original size is then divided by the final unit, so it is not rounded twice.
  const [, unit, name] = unitOf(twoDigits(size / rough) * rough);
  // Grouping starts at five digits here in every language, so German shows 1235 € and not 1.235 €.
  return money(code, amount, String(twoDigits(size / unit)), 5, name);
}
