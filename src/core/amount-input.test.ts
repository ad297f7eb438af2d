import { expect, test } from 'vitest';
import { parseDecimalToBaseUnits } from './amount-input.ts';

test.each([
  ['1.5', 6, '1500000'],
  ['.5', 18, '500000000000000000'],
  ['5.', 2, '500'],
  ['007', 0, '7'],
  [' 0.00 ', 2, '0'],
  // A number would make ...992 of both.
  ['9007.199254740993', 12, '9007199254740993'],
  ['123456789012345678901234.000000000000000001', 18, '123456789012345678901234000000000000000001'],
])('%s with %i decimals', (text, decimals, base) => {
  expect(parseDecimalToBaseUnits(text, decimals)).toBe(base);
});

test.each([
  ['1', -1, 'decimals must be a non-negative integer'],
  ['1', 1.5, 'decimals must be a non-negative integer'],
  [undefined, 2, 'empty amount'],
  [' ', 2, 'empty amount'],
  ['.', 2, 'empty amount'],
  ['-1', 2, 'negative amount'],
  ['1e3', 2, 'non-numeric amount'],
  ['+1', 2, 'non-numeric amount'],
  ['1,5', 2, 'non-numeric amount'],
  ['1.2.3', 2, 'non-numeric amount'],
  ['1 000', 2, 'non-numeric amount'],
  ['٣', 2, 'non-numeric amount'],
  ['1.0', 0, 'too many decimal places for this token'],
])('%j with %d decimals: %s', (text, decimals, message) => {
  expect(() => parseDecimalToBaseUnits(text, decimals)).toThrow(new Error(message));
});
