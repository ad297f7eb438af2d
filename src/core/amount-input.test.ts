/*
 * Checks the path of a typed amount: text becomes base units, invalid text becomes an error or
 * "0", and the result is compared with the balance. The tables hold the cases where floating point
 * or comparing texts would give a wrong answer.
 */
import { expect, test } from 'vitest';
import { amountIsValid, parseAmountInput, parseDecimalToBaseUnits } from './amount-input.ts';

test.each([
  ['1.5', 6, '1500000'],
  ['.5', 18, '500000000000000000'],
  ['5.', 2, '500'],
  ['007', 0, '7'],
  [' 0.00 ', 2, '0'],
  // Both texts would be the same floating-point number.
  ['9007.199254740993', 12, '9007199254740993'],
  ['123456789012345678901234.000000000000000001', 18, '123456789012345678901234000000000000000001'],
])('the amount %s with %i decimals is %s base units', (text, decimals, base) => {
  expect(parseDecimalToBaseUnits(text, decimals)).toBe(base);
  expect(parseAmountInput(text, decimals)).toBe(base);
});

// The last row is refused although its fraction is zero, because the digits are counted and not
// their value. The Arabic digit is refused because `\d` matches only 0 to 9.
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
])('the amount %j with %d decimals is refused: %s', (text, decimals, message) => {
  // Given an Error, `toThrow` compares the whole message. A string would also accept a part of it.
  expect(() => parseDecimalToBaseUnits(text, decimals)).toThrow(new Error(message));
  expect(parseAmountInput(text, decimals)).toBe('0');
});

// A null balance sets no limit, but an empty or fractional one refuses the amount.
test.each([
  ['5', null, true],
  ['5', '5', true],
  ['6', '5', false],
  // Compared as texts or as floating-point numbers, these two would be in the wrong order.
  ['100000000000000000001', '100000000000000000000', false],
  ['9', '10', true],
  ['0', null, false],
  ['-1', null, false],
  ['', null, false],
  ['5', '', false],
  ['5', '5.5', false],
])('the amount %j can be sent from a balance of %j: %s', (amount, balance, isValid) => {
  expect(amountIsValid(amount, balance)).toBe(isValid);
});
