/*
 * Checks the cipher against a published test vector and an independent library, then checks that
 * it rejects keys and nonces of the wrong size.
 */
import { randomBytes } from 'node:crypto';
import { chacha20 as nobleChacha20 } from '@noble/ciphers/chacha.js';
import { expect, test } from 'vitest';
import { bytesToHex } from './bytes.ts';
import { chacha20 } from './chacha20.ts';

test('the block counter starts at 0', () => {
  // Test vector 1 of RFC 8439, A.1.
  const stream = chacha20(new Uint8Array(32), new Uint8Array(12), new Uint8Array(64));
  expect(bytesToHex(stream)).toBe(
    '76b8e0ada0f13d90405d6ae55386bd28bdd219b8a08ded1aa836efcc8b770dc7' +
      'da41597c5157488d7724e03fb8d84a376a43b8f41518a11cc387b669b2ee6586',
  );
});

test('encrypts and decrypts as an independent library does, at every length and memory offset', () => {
  const key = randomBytes(32);
  const nonce = randomBytes(12);
  for (let length = 0; length < 300; length += 1) {
    // The copy has a buffer of its own, so the view's offset is exactly `length % 4`. Length 7,
    // for example, gives the four bytes from offset 3. Offsets 1 to 3 exercise the branch that
    // realigns the data.
    const data = new Uint8Array(randomBytes(length + 3)).subarray(length % 4, length);
    const cipher = chacha20(key, nonce, data);
    expect(cipher).toEqual(nobleChacha20(key, nonce, data));
    // Encrypting the cipher text again with the same key and nonce must restore the data.
    expect(chacha20(key, nonce, cipher)).toEqual(data);
  }
});

test('a key or nonce of another length is refused', () => {
  const data = new Uint8Array(1);
  expect(() => chacha20(new Uint8Array(16), new Uint8Array(12), data)).toThrow(RangeError);
  expect(() => chacha20(new Uint8Array(32), new Uint8Array(8), data)).toThrow(RangeError);
});
