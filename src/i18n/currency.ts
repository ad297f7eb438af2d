import { useSyncExternalStore } from 'react';
import { isFiniteNumber } from '../core/parse.ts';
import { createStore } from '../core/store.ts';

export type CurrencyEntry = {
  /** ISO 4217. */
  readonly code: string;
  /** The sign that stands in front of an amount. */
  readonly symbol: string;
  /** The currency's English name, shown untranslated. */
  readonly label: string;
  /** The id of the currency at the price service. */
  readonly cg: string;
};

const TABLE: readonly (readonly [code: string, symbol: string, label: string])[] = [
  ['USD', '$', 'US Dollar'],
  ['EUR', '€', 'Euro'],
  ['GBP', '£', 'British Pound'],
  ['CAD', 'C$', 'Canadian Dollar'],
  ['AUD', 'A$', 'Australian Dollar'],
  ['JPY', '¥', 'Japanese Yen'],
  ['CHF', 'Fr', 'Swiss Franc'],
  ['BRL', 'R$', 'Brazilian Real'],
  ['AED', 'د.إ', 'UAE Dirham'],
  ['ARS', '$', 'Argentine Peso'],
  ['CLP', '$', 'Chilean Peso'],
  ['CNY', '¥', 'Chinese Yuan'],
  ['COP', '$', 'Colombian Peso'],
  ['CZK', 'Kč', 'Czech Koruna'],
  ['DKK', 'kr', 'Danish Krone'],
  ['EGP', 'E£', 'Egyptian Pound'],
  ['HKD', 'HK$', 'Hong Kong Dollar'],
  ['HUF', 'Ft', 'Hungarian Forint'],
  ['IDR', 'Rp', 'Indonesian Rupiah'],
  ['ILS', '₪', 'Israeli Shekel'],
  ['INR', '₹', 'Indian Rupee'],
  ['KRW', '₩', 'South Korean Won'],
  ['MXN', 'MX$', 'Mexican Peso'],
  ['MYR', 'RM', 'Malaysian Ringgit'],
  ['NOK', 'kr', 'Norwegian Krone'],
  ['NZD', 'NZ$', 'New Zealand Dollar'],
  ['PHP', '₱', 'Philippine Peso'],
  ['PLN', 'zł', 'Polish Zloty'],
  ['RON', 'lei', 'Romanian Leu'],
  ['RUB', '₽', 'Russian Ruble'],
  ['SAR', 'SR', 'Saudi Riyal'],
  ['SEK', 'kr', 'Swedish Krona'],
  ['SGD', 'S$', 'Singapore Dollar'],
  ['THB', '฿', 'Thai Baht'],
  ['TRY', '₺', 'Turkish Lira'],
  ['TWD', 'NT$', 'Taiwan Dollar'],
  ['UAH', '₴', 'Ukrainian Hryvnia'],
  ['ZAR', 'R', 'South African Rand'],
];

/** In the order of the currency picker. The first one is the default. */
export const CURRENCIES: readonly CurrencyEntry[] = TABLE.map(([code, symbol, label]) => ({
  code,
  symbol,
  label,
  cg: code.toLowerCase(),
}));

const byCode = new Map(CURRENCIES.map((entry) => [entry.code, entry]));
const US_DOLLAR = byCode.get('USD') as CurrencyEntry;
const currency = createStore('USD');

export const getCurrency = currency.get;
export const subscribeCurrency = currency.subscribe;
export const useCurrency = () => useSyncExternalStore(subscribeCurrency, getCurrency);
export const getCurrencyInfo = (): CurrencyEntry => byCode.get(getCurrency()) ?? US_DOLLAR;

export function setCurrency(code: string): void {
  if (byCode.has(code)) currency.set(code);
}

/** Formats a value that is already in the display currency. Gives "-" if it isn't a finite number. */
export function fmtFiat(value: number | string | null | undefined, digits = 2): string {
  const number = readNumber(value);
  return number === null ? '-' : `${getCurrencyInfo().symbol}${formatNumber(number, digits)}`;
}

/** Formats a number with a fixed number of decimals. Anything but a finite number comes back unchanged. */
export function fmtNum(value: number | string, digits = 2): string {
  const number = readNumber(value);
  return number === null ? String(value) : formatNumber(number, digits);
}

/** Adds thousands separators to the integer part of a decimal text of any length. */
export const groupInt = (text: string): string =>
  text.replace(/^-?\d+/, (run) => run.replace(/\B(?=(?:\d{3})+$)/g, ','));

function readNumber(value: number | string | null | undefined): number | null {
  const number = typeof value === 'string' ? Number.parseFloat(value) : value;
  return isFiniteNumber(number) ? number : null;
}

const formatters = new Map<number, Intl.NumberFormat>();

function formatNumber(value: number, digits: number): string {
  let formatter = formatters.get(digits);
  if (!formatter) {
    formatter = new Intl.NumberFormat('en-US', {
      minimumFractionDigits: digits,
      maximumFractionDigits: digits,
    });
    formatters.set(digits, formatter);
  }
  // Adding 0 turns -0 into 0. Otherwise it would be shown with a minus sign.
  return formatter.format(value + 0);
}
