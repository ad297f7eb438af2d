/*
 * Checks that claim tokens, codes and MACs are built from exactly the bytes and texts passed in. A
 * fake random source returns fixed bytes, and Node's crypto computes the MAC a second time,
 * independently of the app's own digests.
 */
import { createHash, createHmac } from 'node:crypto';
import { expect, test } from 'vitest';
import {
  claimMac,
  claimMacMatches,
  formatCode,
  mintClaimCode,
  mintClaimToken,
  normalizeCode,
  randomHexFrom,
} from './claims.ts';

const token = `st_${'0a'.repeat(20)}`;
const address = '0x52908400098527886E0F7030069857D2E4169EE7';

test('tokens, codes and ids are made of bytes from the random source', async () => {
  const asked: number[] = [];
  const random = async (byteCount: number) => {
    asked.push(byteCount);
    return Uint8Array.from([0, 30, 31, 62, 255, 1, 2, 3, ...new Array(24).fill(10)]).slice(
      0,
      byteCount,
    );
  };
  expect(await mintClaimToken(random)).toBe(`st_001e1f3eff010203${'0a'.repeat(12)}`);
  // Each byte is taken modulo the 31 characters of the alphabet: 30 gives 9, 31 and 62 wrap around
  // to A, and 255 gives H, because 255 - 8 * 31 = 7.
  expect(await mintClaimCode(random)).toBe('A9AAHBCD');
  expect(await randomHexFrom(random, 8)).toBe('001e1f3eff010203');
  expect(asked).toEqual([20, 8, 8]);
});

test.each([
  ['abcd efgh', 'ABCDEFGH', 'ABCD-EFGH'],
  ['ABCD-EFGH', 'ABCDEFGH', 'ABCD-EFGH'],
  ['a0b1-ilo2', 'ABILO2', 'ABILO2'],
  ['abcdefg', 'ABCDEFG', 'ABCDEFG'],
  ['abcdefghj', 'ABCDEFGHJ', 'ABCDEFGHJ'],
])('the code %j is read as %s and shown as %s', (text, normal, shown) => {
  expect(normalizeCode(text)).toBe(normal);
  // The hyphen appears only at exactly eight characters, so six, seven or nine are shown unbroken.
  expect(formatCode(text)).toBe(shown);
});

test("the claim's HMAC depends on token, code and address", () => {
  const key = createHash('sha256').update(`${token}ABCDEFGH`).digest();
  const mac = createHmac('sha256', key)
    .update(address.toLowerCase() + token)
    .digest('hex');
  expect(claimMac(token, 'ABCDEFGH', address)).toBe(mac);
  expect(claimMacMatches(token, 'abcd-efgh', address.toLowerCase(), mac)).toBe(true);

  expect(claimMacMatches(`${token}0`, 'ABCDEFGH', address, mac)).toBe(false);
  expect(claimMacMatches(token, 'ABCDEFGJ', address, mac)).toBe(false);
  expect(claimMacMatches(token, 'ABCDEFGH', address.replace('5', '6'), mac)).toBe(false);
  // Only 64 lowercase hex digits get as far as the comparison. Without the m flag, `$` does not
  // match before a final line break, so that text fails too.
  for (const other of [undefined, '', mac.slice(1), `${mac}0`, `${mac}\n`, mac.toUpperCase()]) {
    expect(claimMacMatches(token, 'ABCDEFGH', address, other)).toBe(false);
  }
});
