/*
 * Checks the block-wise base58 code and the address validation built on it. Published addresses
 * test both against real data, generated ones combine tags and lengths freely, and malformed texts
 * must decode to null instead of throwing.
 */
import { randomBytes } from 'node:crypto';
import { expect, test } from 'vitest';
import { concatBytes } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';
import { isValidMoneroAddress, moneroBase58Decode, moneroBase58Encode } from './address.ts';

// Published addresses: two standard ones, a subaddress and an integrated address.
const published = [
  '44AFFq5kSiGBoZ4NMDwYtN18obc8AemS33DBLWs3H7otXft3XjrpDtQGv7SqSsaBYBb98uNbr2VBBEt7f2wfn3RVGQBEP3A',
  '4AdUndXHHZ6cfufTMvppY6JwXNouMBzSkbLYfpAV5Usx3skxNgYeYTRj5UzqtReoS44qo9mtmXCqY45DJ852K5Jv2684Rge',
  '888tNkZrPN6JsEgekjMnABU4TBzc2Dt29EPAvkRxbANsAnjyPbb3iQ1YBRk1UXcdRsiKc9dhwMVgN5S9cQUiyoogDavup3H',
  '4LL9oSLmtpccfufTMvppY6JwXNouMBzSkbLYfpAV5Usx3skxNgYeYTRj5UzqtReoS44qo9mtmXCqY45DJ852K5Jv2bYXZKKQePHES9khPK',
];

test.each(published)('%s is valid, but not with one character changed', (address) => {
  expect(isValidMoneroAddress(` ${address}\n`)).toBe(true);
  const bytes = moneroBase58Decode(address);
  expect(bytes && moneroBase58Encode(bytes)).toBe(address);
  for (let at = 0; at < address.length; at += 1) {
    // Both replacements are in the alphabet, so a change is caught by the block's range, the tag
    // or the checksum, not as a foreign character.
    const other = address[at] === '2' ? '3' : '2';
    expect(isValidMoneroAddress(address.slice(0, at) + other + address.slice(at + 1))).toBe(false);
  }
});

/** Creates an address with a valid checksum, from any tag and length. */
function makeAddress(tag: number, byteCount: number): string {
  // The tag takes one byte and the checksum four: for 69 bytes, 64 random ones remain.
  const body = concatBytes(Uint8Array.of(tag), randomBytes(byteCount - 5));
  return moneroBase58Encode(concatBytes(body, keccak256(body).subarray(0, 4)));
}

// The checksum is right in each case, so only the pairing of tag and length decides.
test.each([
  [18, 69, true],
  [42, 69, true],
  [19, 77, true],
  [19, 69, false],
  [18, 77, false],
  [53, 69, false],
  [24, 69, false],
])('an address with the tag %i and %i bytes is valid: %s', (tag, byteCount, isValid) => {
  expect(isValidMoneroAddress(makeAddress(tag, byteCount))).toBe(isValid);
});

test('data of every length survives encoding and decoding', () => {
  for (let length = 1; length < 30; length += 1) {
    // Zeros show that leading zero bytes aren't lost; the lengths up to 29 cover each size of the
    // last block.
    for (const bytes of [new Uint8Array(length), new Uint8Array(randomBytes(length))]) {
      expect(moneroBase58Decode(moneroBase58Encode(bytes))).toEqual(bytes);
    }
  }
  expect(moneroBase58Encode(new Uint8Array(8))).toBe('11111111111');
  expect(moneroBase58Encode(new Uint8Array(1))).toBe('11');
  expect(moneroBase58Encode(new Uint8Array())).toBe('');
});

// "zz" is 57 * 58 + 57 = 3363, but two characters stand for one byte, at most 255. No block has
// one or eight characters, so such a rest can't be decoded.
test.each([
  ['nothing', ''],
  ['a value past eight bytes', 'z'.repeat(11)],
  ['a value past one byte', 'zz'],
  ['a letter outside the alphabet', '1l'],
  ['one character left over', '1'.repeat(12)],
  ['eight characters left over', '1'.repeat(8)],
])('%s isn’t valid base58', (_, text) => {
  expect(moneroBase58Decode(text)).toBeNull();
});
