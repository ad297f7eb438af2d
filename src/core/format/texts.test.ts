/*
 * Checks the helpers that shorten addresses, write balances as decimals and convert base58, mostly
 * at the edges of their rules.
 */
import { expect, test } from 'vitest';
import { formatAmountFixed, formatEth } from './balance.ts';
import { base58Decode, base58Encode } from './base58.ts';
import { shortAddr } from './short-address.ts';

// With the default ends, 13 characters stay as they are, since 6 + 1 + 6 is no shorter. A tail of
// 0 must give no ending at all.
test.each([
  ['0x1234567890abcdef', undefined, undefined, '0x1234…abcdef'],
  ['0x1234567890abcdef', 8, 6, '0x123456…abcdef'],
  ['0x1234567890abcdef', 10, 4, '0x12345678…cdef'],
  ['123456789abcd', undefined, undefined, '123456789abcd'],
  ['123456789abcde', undefined, undefined, '123456…9abcde'],
  ['abc', 1, 0, 'a…'],
  ['', undefined, undefined, ''],
])('%j is shortened to %s and %s at its ends', (text, head, tail, short) => {
  expect(shortAddr(text, head, tail)).toBe(short);
});

// Surplus decimals are cut and not rounded, but a tiny amount keeps its first digit other than
// zero.
test.each([
  ['1999999999999999999', 18, '1.99999999'],
  ['1000000000000000001', 18, '1'],
  ['1', 18, '0.000000000000000001'],
  ['0', 18, '0'],
  ['12345678', 8, '0.12345678'],
  ['-1500000000', 9, '-1.5'],
])('a balance of %s with %i decimals reads %s', (base, decimals, text) => {
  expect(formatAmountFixed(base, decimals)).toBe(text);
});

test('ether has 18 decimals', () => {
  expect(formatEth(21_000_000_000_000n)).toBe('0.000021');
});

test('base58 keeps leading zero bytes and refuses characters outside its alphabet', () => {
  // Each of the two leading zero bytes becomes a "1" in the text.
  const bytes = new Uint8Array([0, 0, 0x28, 0x7f, 0xb4, 0xcd]);
  expect(base58Encode(bytes)).toBe('11233QC4');
  expect(base58Decode('11233QC4')).toEqual(bytes);
  expect(base58Decode('So11111111111111111111111111111111111111112')).toHaveLength(32);
  expect(() => base58Decode('0OIl')).toThrow();
});
