/*
 * Compares exact decimal text for strings and bigints, then checks that malformed units and
 * decimals are refused.
 */
import { expect, test } from 'vitest';
import { formatAmount } from './amount.ts';

test.each([
  ['0', 18, '0'],
  ['1', 18, '0.000000000000000001'],
  ['1500000000000000000', 18, '1.5'],
  ['123456789012345678901234567890', 18, '123456789012.34567890123456789'],
  [100000000n, 8, '1'],
  [1200n, 0, '1200'],
  ['007', 1, '0.7'],
  ['-50', 2, '-0.5'],
])('%s with %i decimals is %s', (base, decimals, text) => {
  expect(formatAmount(base, decimals)).toBe(text);
});

test.each([
  ['', 2],
  ['1.5', 2],
  ['0x10', 2],
  ['1e3', 2],
  ['1', -1],
  ['1', 1.5],
  ['1', 1e9],
])('refuses %j with %d decimals', (base, decimals) => {
  // A string matches any message that contains it, so this prefix covers both of formatAmount's
  // errors.
  expect(() => formatAmount(base, decimals)).toThrow('amount: ');
});
