/*
 * Checks the AES-256-CBC functions against published vectors, and the text encryption built on
 * them against nostr-tools in both directions. The last tests feed nip04Decrypt malformed payloads
 * and expect the message of the check that should stop them.
 */
import { decrypt, encrypt } from 'nostr-tools/nip04';
import { expect, test } from 'vitest';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { aes256CbcDecrypt, aes256CbcEncrypt } from './aes256.ts';
import { nip04Decrypt, nip04Encrypt } from './nip04.ts';

const bytes = (hex: string) => Uint8Array.from(Buffer.from(hex.replaceAll(' ', ''), 'hex'));

test.each([
  [
    'FIPS-197, C.3',
    '000102030405060708090a0b0c0d0e0f101112131415161718191a1b1c1d1e1f',
    '00'.repeat(16),
    '00112233445566778899aabbccddeeff',
    '8ea2b7ca516745bfeafc49904b496089',
  ],
  [
    'SP 800-38A, F.2.5 and F.2.6',
    '603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4',
    '000102030405060708090a0b0c0d0e0f',
    '6bc1bee22e409f96e93d7e117393172a ae2d8a571e03ac9c9eb76fac45af8e51 30c81c46a35ce411e5fbc1191a0a52ef f69f2445df4f9b17ad2b417be66c3710',
    'f58c4c04d6e5f1ba779eabfb5f7bfbd6 9cfc4e967edb808d679f777bc6702c7d 39f23369a9d9bacfa530e26304231461 b2eb05e2c39be9fcda6c19078c6a9d1b',
  ],
])('AES-256-CBC as published in %s', (_, key, iv, plain, cipher) => {
  const encrypted = aes256CbcEncrypt(bytes(key), bytes(iv), bytes(plain));
  // The published vectors have no padding, but here a whole padding block follows.
  expect(encrypted.slice(0, -16)).toEqual(bytes(cipher));
  expect(aes256CbcDecrypt(bytes(key), bytes(iv), encrypted)).toEqual(bytes(plain));
});

test('an independent library decrypts our texts, and we decrypt its texts', async () => {
  // One key serves both directions: the library derives it from the wallet's secret and the app's
  // key, ecdh from the app's side.
  const [app, wallet] = [await testPerson(), await testPerson()];
  const key = await app.ecdh(wallet.key);
  // The byte lengths 0, 16 and 480 fill whole blocks, so 16 bytes of padding follow; the JSON text
  // has 24 bytes and gets 8. One "Grüße 😀" has 8 UTF-16 units but 12 bytes.
  for (const text of ['', 'x'.repeat(16), '{"method":"pay_invoice"}', 'Grüße 😀'.repeat(40)]) {
    const payload = nip04Encrypt(text, key, crypto.getRandomValues(new Uint8Array(16)));
    expect(decrypt(wallet.secret, app.key, payload)).toBe(text);
    expect(nip04Decrypt(encrypt(wallet.secret, app.key, text), key)).toBe(text);
  }
});

const KEY = new Uint8Array(32).fill(7);
const [IV, SHORT_IV] = [16, 12].map((length) => Buffer.alloc(length).toString('base64'));
/**
 * For example, block(3, 2) ends in 2, 2, 3: the last byte claims three bytes of padding, but the
 * two before it disagree.
 */
const block = (last: number, before = last) =>
  // The padding block that follows is cut off, so the text's own last bytes are read as the padding.
  Buffer.from(
    aes256CbcEncrypt(KEY, new Uint8Array(16), new Uint8Array(16).fill(before).with(15, last)),
  )
    .subarray(0, 16)
    .toString('base64');

// The first separator counts, so a second one lands in the iv, where "?" isn't base64. "AAAA"
// decodes to 3 bytes, which is no whole block. Padding lengths of 0 and 17 lie outside 1 to 16.
test.each([
  ['nip04: no iv', block(1)],
  ['nip04: bad iv', `${block(1)}?iv=${SHORT_IV}`],
  ['bad base64', `${block(1)}?iv=${IV}?iv=${IV}`],
  ['nip04: bad ciphertext length', `?iv=${IV}`],
  ['nip04: bad ciphertext length', `AAAA?iv=${IV}`],
  ['nip04: bad padding', `${block(0)}?iv=${IV}`],
  ['nip04: bad padding', `${block(17)}?iv=${IV}`],
  ['nip04: bad padding', `${block(3, 2)}?iv=${IV}`],
])('an invalid text is refused with "%s"', (reason, payload) => {
  expect(() => nip04Decrypt(payload, KEY)).toThrow(reason);
});
