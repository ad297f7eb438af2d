/*
 * Checks which differences in spelling `isSameAddress` ignores for a family, and where a change of
 * case makes another address.
 */
import { expect, test } from 'vitest';
import type { Family } from '../wallet/send-asset.ts';
import { isSameAddress } from './same-address.ts';

const CASH = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';
const SEGWIT = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';

// The short texts needn't be real addresses, because these families only have their spelling
// normalized, not validated. In the rows with old addresses only one letter changes its case,
// which must be enough to tell them apart.
test.each<[Family, string, string, boolean]>([
  ['evm', '0xABcd', '0xabCD', true],
  ['bitcoin', SEGWIT, SEGWIT.toUpperCase(), true],
  ['bitcoin', '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', '1bvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', false],
  ['litecoin', 'ltc1qab', 'LTC1QAB', true],
  ['bitcoincash', CASH, `bitcoincash:${CASH}`, true],
  ['bitcoincash', CASH, `BITCOINCASH:${CASH.toUpperCase()}`, true],
  [
    'bitcoincash',
    '1BpEi6DfDAUFd7GtittLSdBeYJvcoaVggu',
    '1bpEi6DfDAUFd7GtittLSdBeYJvcoaVggu',
    false,
  ],
  ['stellar', 'GAB2', 'gab2', true],
  ['solana', 'AbC', 'abc', false],
])('%s: %s and %s are the same address: %s', (family, one, other, isSame) => {
  expect(isSameAddress(family, one, other)).toBe(isSame);
});
