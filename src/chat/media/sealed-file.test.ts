/*
 * Compares sealing with a second implementation made of Node's own primitives, so that a mistake
 * shared by sealing and decrypting can't cancel itself out. The fixed key, nonce and plaintext
 * make both results equal byte for byte. Decryption is then tried on files and keys with small
 * changes, and has to return null.
 */
import { createCipheriv, createHmac, hkdfSync } from 'node:crypto';
import { expect, test } from 'vitest';
import { fileDecrypt, fileSeal } from './sealed-file.ts';

const key = Uint8Array.from({ length: 32 }, (_, at) => at);
const nonce = Uint8Array.from({ length: 12 }, (_, at) => 200 + at);
const plain = Uint8Array.from({ length: 1000 }, (_, at) => at % 251);

/** Builds a sealed file with Node's own cryptography, as an independent implementation. */
function sealElsewhere(): Buffer {
  const keys = Buffer.from(hkdfSync('sha256', key, 'kemo-blob-w7', nonce, 64));
  // The nonce is preceded by a 4-byte counter.
  const start = Buffer.concat([Buffer.alloc(4), nonce]);
  const cipher = createCipheriv('chacha20', keys.subarray(0, 32), start).update(plain);
  const proven = Buffer.concat([nonce, cipher]);
  const tag = createHmac('sha256', keys.subarray(32)).update(proven).digest().subarray(0, 16);
  return Buffer.concat([Buffer.from('TFILE1'), proven, tag]);
}

test('a sealed file has the documented format, and can be decrypted', () => {
  const sealed = fileSeal(plain, key, nonce);
  expect(Buffer.from(sealed.blob).equals(sealElsewhere())).toBe(true);
  expect(fileDecrypt(sealed.blob, sealed.key)).toEqual(plain);
  const empty = fileSeal(new Uint8Array(), key, nonce);
  // Without content, the magic, nonce and tag remain: 6 + 12 + 16 = 34 bytes.
  expect(empty.blob).toHaveLength(34);
  expect(fileDecrypt(empty.blob, empty.key)).toHaveLength(0);
});

test('a changed file can’t be decrypted, and neither can one with a wrong key', () => {
  const { blob, key: text } = fileSeal(plain, key, nonce);
  const changed = (at: number) => blob.with(at, (blob[at] ?? 0) ^ 1);
  // These hit the magic, the nonce, the first and last encrypted bytes (18 and 18 + 999 = 1017),
  // and both ends of the tag.
  for (const at of [0, 6, 18, 1017, 1018, 1033]) expect(fileDecrypt(changed(at), text)).toBeNull();
  expect(fileDecrypt(blob.subarray(0, 33), text)).toBeNull();
  const [short, long] = [31, 33].map((length) => Buffer.alloc(length).toString('base64url'));
  // The first key byte is 0, so its text starts with A. B makes that byte 4 and keeps the length
  // valid, so only the MAC can reveal it.
  for (const other of [short, long, `B${text.slice(1)}`]) {
    expect(fileDecrypt(blob, other ?? '')).toBeNull();
  }
});
