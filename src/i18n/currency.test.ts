/*
 * Checks how amounts are formatted and grouped and how the display currency is chosen. That choice
 * is shared by the whole module, so it is set back to USD before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  CURRENCIES,
  fmtFiat,
  fmtNum,
  getCurrency,
  getCurrencyInfo,
  groupInt,
  setCurrency,
  subscribeCurrency,
} from './currency.ts';

beforeEach(() => setCurrency('USD'));

// Texts go through parseFloat, so blanks in front and words behind are ignored, but "about 5"
// doesn't start with a number. "1e999" overflows to Infinity and gives a dash, too.
test.each([
  [1234.5, undefined, '$1,234.50'],
  [1234.5, 0, '$1,235'],
  ['  -1234567.891 USD', undefined, '$-1,234,567.89'],
  ['1e3', 1, '$1,000.0'],
  ['.5', undefined, '$0.50'],
  [-0, undefined, '$0.00'],
  ['about 5', undefined, '-'],
  ['', undefined, '-'],
  [Number.POSITIVE_INFINITY, undefined, '-'],
  ['1e999', undefined, '-'],
  [undefined, undefined, '-'],
  [null, undefined, '-'],
])('fiat %j with %j digits is %s', (value, digits, text) => {
  expect(fmtFiat(value, digits)).toBe(text);
});

test.each([
  [1234.5, '1,234.50'],
  ['-0.129', '-0.13'],
  ['n/a', 'n/a'],
  [Number.NaN, 'NaN'],
])('number %j is %s', (value, text) => {
  expect(fmtNum(value)).toBe(text);
});

// Just the digits at the start are grouped, and as text, so even 21 of them lose no precision.
test.each([
  ['1234567', '1,234,567'],
  ['1234.123456', '1,234.123456'],
  ['-1234', '-1,234'],
  ['-123', '-123'],
  ['123456789012345678901 ETH 1000', '123,456,789,012,345,678,901 ETH 1000'],
  ['.1234', '.1234'],
  ['ETH 1234', 'ETH 1234'],
])('groups %s as %s', (text, grouped) => {
  expect(groupInt(text)).toBe(grouped);
});

test('choosing an unknown currency changes nothing', () => {
  const listener = vi.fn();
  const unsubscribe = subscribeCurrency(listener);
  // USD is known but already chosen; the others fail the lookup, which is case-sensitive.
  for (const code of ['USD', 'eur', 'XXX', '']) setCurrency(code);
  expect(listener).not.toHaveBeenCalled();

  // The amount isn't converted: 1234.5 merely gets another sign.
  setCurrency('EUR');
  expect(listener).toHaveBeenCalledTimes(1);
  expect([getCurrency(), getCurrencyInfo().cg, fmtFiat(1234.5)]).toEqual([
    'EUR',
    'eur',
    '€1,234.50',
  ]);
  unsubscribe();
  setCurrency('USD');
  expect(listener).toHaveBeenCalledTimes(1);
});

test('the picker offers every currency once', () => {
  // A repeated code would make the set smaller than the 38 rows of the table.
  expect(new Set(CURRENCIES.map((entry) => entry.code)).size).toBe(38);
  // The runtime knows all ISO codes, so a mistyped one is found here.
  const known = Intl.supportedValuesOf('currency');
  expect(CURRENCIES.filter((entry) => !known.includes(entry.code))).toEqual([]);
});
