/*
 * Checks the encryption in three ways: against published payloads, against `nostr-tools` in both
 * directions, and against payloads that are damaged or built by hand. The published cases fix the
 * key and the nonce, so the output can be compared exactly; most of the others share one random
 * key and nonce. `seal` writes a correct MAC around any block, which lets a test reach the padding
 * and UTF-8 checks that lie behind the MAC check.
 */
import { randomBytes } from 'node:crypto';
import { decrypt, encrypt } from 'nostr-tools/nip44';
import { expect, test } from 'vitest';
import { asciiBytes, b64decodeBytes, b64encode, bytesToHex, hexToBytes } from './bytes.ts';
import { chacha20 } from './chacha20.ts';
import { hkdfExpand } from './digest/hkdf.ts';
import { hmacSha256 } from './digest/hmac.ts';
import { sha256 } from './digest/sha256.ts';
import { calcPaddedLen, conversationKeyFromEcdh, nip44Decrypt, nip44Encrypt } from './nip44.ts';

/**
 * Drawn anew in each run, so the tests that use it may compare lengths, texts and errors, but no
 * fixed payload.
 */
const key = new Uint8Array(randomBytes(32));
const nonce = new Uint8Array(randomBytes(32));

// Published with NIP-44 version 2.
test.each([
  {
    conversationKey: 'c41c775356fd92eadc63ff5a0dc1da211b268cbea22316767095b2871ea1412d',
    messageNonce: '0000000000000000000000000000000000000000000000000000000000000001',
    text: 'a',
    payload:
      'AgAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAABee0G5VSK0/9YypIObAtDKfYEAjD35uVkHyB0F4DwrcNaCXlCWZKaArsGrY6M9wnuTMxWfp1RTN9Xga8no+kF5Vsb',
  },
  {
    conversationKey: 'c41c775356fd92eadc63ff5a0dc1da211b268cbea22316767095b2871ea1412d',
    messageNonce: 'f00000000000000000000000000000f00000000000000000000000000000000f',
    text: '🍕🫃',
    payload:
      'AvAAAAAAAAAAAAAAAAAAAPAAAAAAAAAAAAAAAAAAAAAPSKSK6is9ngkX2+cSq85Th16oRTISAOfhStnixqZziKMDvB0QQzgFZdjLTPicCJaV8nDITO+QfaQ61+KbWQIOO2Yj',
  },
  {
    conversationKey: '3e2b52a63be47d34fe0a80e34e73d436d6963bc8f39827f327057a9986c20a45',
    messageNonce: 'b635236c42db20f021bb8d1cdff5ca75dd1a0cc72ea742ad750f33010b24f73b',
    text: '表ポあA鷗ŒéＢ逍Üßªąñ丂㐀𠀀',
    payload:
      'ArY1I2xC2yDwIbuNHN/1ynXdGgzHLqdCrXUPMwELJPc7s7JqlCMJBAIIjfkpHReBPXeoMCyuClwgbT419jUWU1PwaNl4FEQYKCDKVJz+97Mp3K+Q2YGa77B6gpxB/lr1QgoqpDf7wDVrDmOqGoiPjWDqy8KzLueKDcm9BVP8xeTJIxs=',
  },
])('"$text" has the published ciphertext', ({ conversationKey, messageNonce, text, payload }) => {
  const keyBytes = hexToBytes(conversationKey);
  // With a given nonce the encryption is deterministic, so the whole payload can be compared.
  expect(nip44Encrypt(text, keyBytes, hexToBytes(messageNonce))).toBe(payload);
  expect(nip44Decrypt(payload, keyBytes)).toBe(text);
});

test('the longest text of the published test vectors', () => {
  const payload = nip44Encrypt(
    'x'.repeat(65535),
    hexToBytes('8fc262099ce0d0bb9b89bac05bb9e04f9bc0090acc181fef6840ccee470371ed'),
    hexToBytes('326bcb2c943cd6bb717588c9e5a7e738edf6ed14ec5f5344caa6ef56f0b9cff7'),
  );
  // The payload has 87,472 characters, so only a digest is compared. It is taken over the base64
  // text, not over the decoded bytes.
  expect(bytesToHex(sha256(asciiBytes(payload)))).toBe(
    '90714492225faba06310bff2f249ebdc2a5e609d65a629f1c87f2d4ffc55330a',
  );
});

test('the conversation key of the secrets 1 and 2', () => {
  // The x coordinate of the curve's generator multiplied by 2.
  const sharedX = hexToBytes('c6047f9441ed7d6d3045406e95c07cd85c778e4b8cef3ca7abac09b95c709ee5');
  // The shared point of the secrets 1 and 2 is the generator times 1 × 2, so its x coordinate can
  // be given without any curve arithmetic. The result is the key of the first two published
  // payloads above.
  expect(bytesToHex(conversationKeyFromEcdh(sharedX))).toBe(
    'c41c775356fd92eadc63ff5a0dc1da211b268cbea22316767095b2871ea1412d',
  );
});

test.each([
  [1, 32],
  [32, 32],
  [33, 64],
  [65, 96],
  [100, 128],
  [257, 320],
  [1000, 1024],
  [65535, 65536],
  [65537, 81920],
  [100000, 114688],
])('%i bytes are padded to %i', (length, padded) => {
  // The pairs lie around the steps of the padding. For 257 the next power of two is 512, so the
  // chunk is 512 / 8 = 64, and five chunks make 320. For 100000 the chunk is 16384, and seven of
  // them make 114688.
  expect(calcPaddedLen(length)).toBe(padded);
});

// A block is the header plus the padded text. 65535 is the last length that fits into the header
// of 2 bytes; from 65536 on the header has 6.
test.each([
  [1, 2 + 32],
  [65535, 2 + 65536],
  [65536, 6 + 65536],
  [65537, 6 + 81920],
])('a text of %i bytes becomes a block of %i, and others read it', (length, blockBytes) => {
  const text = 'x'.repeat(length);
  const payload = nip44Encrypt(text, key, nonce);
  // Version byte, nonce, block and MAC. The cipher doesn't change the length of the block.
  expect(b64decodeBytes(payload).length).toBe(1 + 32 + blockBytes + 32);
  // Comparing first and expecting `true` keeps texts of 65,000 characters out of a failure
  // message.
  expect(decrypt(payload, key) === text).toBe(true);
  expect(nip44Decrypt(encrypt(text, key, nonce), key) === text).toBe(true);
});

test('a leading byte order mark (U+FEFF) is kept', () => {
  expect(nip44Decrypt(nip44Encrypt('\uFEFFhi', key, nonce), key)).toBe('\uFEFFhi');
});

test('an empty text is refused', () => {
  expect(() => nip44Encrypt('', key, nonce)).toThrow(/^nip44: invalid plaintext length$/);
});

// The numbers are positions in the decoded payload: 0 is the version, 1 to 32 the nonce, and the
// ciphertext starts at 33. A negative number counts from the end, where the MAC is.
test.each([
  ['the version', 0, 'nip44: version not supported'],
  ['the nonce', 1, 'nip44: invalid mac'],
  ['the text', 40, 'nip44: invalid mac'],
  ['the MAC', -1, 'nip44: invalid mac'],
])('a change of %s is detected', (_, at, message) => {
  const bytes = b64decodeBytes(nip44Encrypt('hello', key, nonce));
  const index = at < 0 ? bytes.length + at : at;
  // Flips the lowest bit, so the version 2 becomes 3. The version is compared before the MAC,
  // hence its different message.
  bytes[index] = (bytes[index] ?? 0) ^ 1;
  expect(() => nip44Decrypt(b64encode(bytes), key)).toThrow(message);
});

// The "#" is noticed before any base64 is decoded. The 96 bytes start with the right version but
// are one byte short of the minimum, so only the length check can refuse them.
test.each([
  ['#AgAA', 'nip44: version not supported'],
  ['Ag A', 'bad base64'],
  [b64encode(new Uint8Array(96).fill(2)), 'nip44: payload too short'],
])('%s is refused', (payload, message) => {
  expect(() => nip44Decrypt(payload, key)).toThrow(message);
});

/**
 * Encrypts a padded block as it is, so that a test can use headers and padding that the encryption never
 * writes.
 */
function seal(header: readonly number[], text: readonly number[], blockBytes: number): string {
  // The bytes after the text stay 0, as in real padding.
  const block = new Uint8Array(blockBytes);
  block.set([...header, ...text]);
  // The same split as in `messageKeys`: 32 bytes for the cipher, 12 for its nonce and 32 for the
  // MAC.
  const keys = hkdfExpand(key, nonce, 76);
  const cipher = chacha20(keys.subarray(0, 32), keys.subarray(32, 44), block);
  const sealed = Uint8Array.of(...nonce, ...cipher);
  // The MAC covers the nonce and the ciphertext but not the version byte in front of them.
  return b64encode(Uint8Array.of(2, ...sealed, ...hmacSha256(keys.subarray(44), sealed)));
}

test('a short text with a long header is read, if its padded block fits', () => {
  const hello = [...asciiBytes('hello')];
  // Two zero bytes announce the long header, and the next four hold the length 5. The block must
  // then have 6 + 32 = 38 bytes.
  expect(nip44Decrypt(seal([0, 0, 0, 0, 0, 5], hello, 38), key)).toBe('hello');
  // In turn: a long header in a block of the short form's size, a short header in a block of the
  // long form's size, a length of 33 that would need 2 + 64 bytes, and the largest length that the
  // long header can express.
  for (const payload of [
    seal([0, 0, 0, 0, 0, 5], hello, 34),
    seal([0, 5], hello, 38),
    seal([0, 33], hello, 34),
    seal([0, 0, 255, 255, 255, 255], hello, 38),
  ]) {
    expect(() => nip44Decrypt(payload, key)).toThrow(/^nip44: invalid padding$/);
  }
});

test.each([
  ['an overlong form', [0xc0, 0x80]],
  ['an encoded surrogate', [0xed, 0xa0, 0x80]],
  ['a first byte past the last character', [0xf5, 0x80, 0x80, 0x80]],
  ['an incomplete sequence at the end', [0x61, 0xe2, 0x82]],
])('%s is refused as invalid UTF-8', (_, bytes) => {
  // Header and block size are correct here, so MAC and padding pass and only the decoder can fail.
  expect(() => nip44Decrypt(seal([0, bytes.length], bytes, 34), key)).toThrow(
    /^nip44: invalid utf8$/,
  );
});
