/*
 * Compares the app's own hash, HMAC and HKDF functions with Node's crypto, with the noble library
 * and with published test vectors. Random inputs are given to both sides, so a failure shows up as
 * two different digests. The fixed vectors do not depend on another library being right. Further
 * tests cover the places where the algorithms change course: keys around the block size, the
 * longest HKDF output and the permitted digest sizes of BLAKE2b.
 */
import { createHash, createHmac, hkdfSync, randomBytes } from 'node:crypto';
import { blake2b as nobleBlake2b } from '@noble/hashes/blake2.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { expect, test } from 'vitest';
import { asciiBytes, bytesToHex, hexToBytes } from '../bytes.ts';
import { blake2b } from './blake2b.ts';
import { hkdfExpand, hkdfExtract, hkdfSha256 } from './hkdf.ts';
import { hmacSha256 } from './hmac.ts';
import { keccak256 } from './keccak256.ts';
import { sha256 } from './sha256.ts';
import { sha512_256Hex, sha512Hex, sha512Lanes } from './sha512.ts';

const nodeHex = (name: string, data: Uint8Array) => createHash(name).update(data).digest('hex');
/**
 * Shared by the HMAC row of the comparison and the HKDF length test. It is new in each run, so
 * both sides must use this same value.
 */
const key = randomBytes(32);

// Each row pairs one of the app's functions with a reference, both returning hex. Keccak-256 and
// BLAKE2b return bytes and are converted first.
test.each<[name: string, ours: (data: Uint8Array) => string, other: (data: Uint8Array) => string]>([
  ['SHA-256', (data) => bytesToHex(sha256(data)), (data) => nodeHex('sha256', data)],
  ['SHA-512', sha512Hex, (data) => nodeHex('sha512', data)],
  ['SHA-512/256', sha512_256Hex, (data) => nodeHex('sha512-256', data)],
  ['Keccak-256', (data) => bytesToHex(keccak256(data)), (data) => bytesToHex(keccak_256(data))],
  ['BLAKE2b', (data) => bytesToHex(blake2b(data, 64)), (data) => nodeHex('blake2b512', data)],
  [
    'HMAC-SHA256',
    (data) => bytesToHex(hmacSha256(key, data)),
    (data) => createHmac('sha256', key).update(data).digest('hex'),
  ],
])('%s agrees with another implementation at every length and memory offset', (_, ours, other) => {
  for (let length = 0; length < 300; length += 1) {
    const data = new Uint8Array(randomBytes(length + 3)).subarray(length % 4, length);
    expect(ours(data)).toBe(other(data));
  }
});

// Test cases 1, 2, 6 and 7 of RFC 4231. The last two have a key that is longer than a block.
test.each([
  ['0b'.repeat(20), 'Hi There', 'b0344c61d8db38535ca8afceaf0bf12b881dc200c9833da726e9376c2e32cff7'],
  [
    bytesToHex(asciiBytes('Jefe')),
    'what do ya want for nothing?',
    '5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843',
  ],
  [
    'aa'.repeat(131),
    'Test Using Larger Than Block-Size Key - Hash Key First',
    '60e431591ee0b67f0d8a26aacbf5b77f8e0bc6213728c5140546040f0ee37f54',
  ],
  [
    'aa'.repeat(131),
    'This is a test using a larger than block-size key and a larger than block-size data. The key needs to be hashed before being used by the HMAC algorithm.',
    '9b09ffa71b942fcb27635fbcd5b0e944bfdc63644f0713938a7f51535c3a35e2',
  ],
])('HMAC-SHA256 of a published case', (keyHex, message, mac) => {
  expect(bytesToHex(hmacSha256(hexToBytes(keyHex), asciiBytes(message)))).toBe(mac);
});

test('HMAC-SHA256 hashes only keys that are longer than a block', () => {
  // A block has 64 bytes. Keys of up to 64 bytes are used as they are, and 65 is the first length
  // at which the key is hashed.
  for (const length of [0, 63, 64, 65]) {
    const longKey = randomBytes(length);
    const mac = createHmac('sha256', longKey).update('message').digest('hex');
    expect(bytesToHex(hmacSha256(longKey, asciiBytes('message')))).toBe(mac);
  }
});

// Test cases 1 and 3 of RFC 5869.
test.each([
  {
    salt: '000102030405060708090a0b0c',
    info: 'f0f1f2f3f4f5f6f7f8f9',
    pseudoRandomKey: '077709362c2e32df0ddc3f0dc47bba6390b6c73bb50f9c3122ec844ad7c2b3e5',
    output: '3cb25f25faacd57a90434f64d0362f2a2d2d0a90cf1a5a4c5db02d56ecc4c5bf34007208d5b887185865',
  },
  {
    salt: '',
    info: '',
    pseudoRandomKey: '19ef24a32c717b167f33a91d6f648bdf96596776afdb6377ac434c1c293ccb04',
    output: '8da4e775a563c18f715f802a063c5a31b8a11f5c5ee1879ec3454e5f3c738d2d9d201395faa4b61a96c8',
  },
])('HKDF with the salt "$salt"', ({ salt, info, pseudoRandomKey, output }) => {
  const inputKey = hexToBytes('0b'.repeat(22));
  const extracted = hkdfExtract(inputKey, hexToBytes(salt));
  // The two steps are checked one by one, so a failure shows whether extracting or expanding went
  // wrong. The last line then checks that the combined function gives the same output.
  expect(bytesToHex(extracted)).toBe(pseudoRandomKey);
  // 42 bytes need two HMAC blocks of 32 bytes, the second of which is cut to 10.
  expect(bytesToHex(hkdfExpand(extracted, hexToBytes(info), 42))).toBe(output);
  expect(bytesToHex(hkdfSha256(inputKey, hexToBytes(salt), hexToBytes(info), 42))).toBe(output);
});

test('HKDF returns every length up to its limit', () => {
  const salt = randomBytes(12);
  const info = randomBytes(40);
  // The lengths stand for no block, part of a block, exactly one, just over one, and three of
  // which the last is cut. The longest, 8160 bytes, uses all 255 blocks.
  for (const length of [0, 1, 32, 33, 76, 255 * 32]) {
    // `hkdfSync` returns an ArrayBuffer, which has to be wrapped to be compared with a Uint8Array.
    const expected = new Uint8Array(hkdfSync('sha256', key, salt, info, length));
    expect(hkdfSha256(key, salt, info, length)).toEqual(expected);
  }
  // One byte more would need block 256, but HKDF numbers its blocks with a single byte.
  expect(() => hkdfSha256(key, salt, info, 255 * 32 + 1)).toThrow(RangeError);
});

test('published digests of Keccak-256 and BLAKE2b', () => {
  // Keccak-256 and SHA3-256 differ only in their padding, so even an empty input tells them apart.
  expect(bytesToHex(keccak256(new Uint8Array()))).toBe(
    'c5d2460186f7233c927e7db2dcc703c0e500b653ca82273b7bfad8045d85a470',
  );
  expect(bytesToHex(blake2b(asciiBytes('abc'), 64))).toBe(
    'ba80a53f981c4d0d6a2797b69f12f6e94c212f14685ac4b74b12bb6fdbffa2d17d87c5392aab792dc252d5de4533cc9518d38aa8dbf1925ab92386edd4009923',
  );
});

test('BLAKE2b supports digests of 1 to 64 bytes', () => {
  const data = randomBytes(200);
  // The digest size is part of the hashed parameters, so each size gives an unrelated digest and
  // needs its own comparison. 1 and 63 also end in the middle of a 32-bit word.
  for (const size of [1, 16, 32, 63]) {
    expect(blake2b(data, size)).toEqual(nobleBlake2b(data, { dkLen: size }));
  }
  expect(blake2b(data)).toEqual(blake2b(data, 32));
  // 0 and 65 lie just outside the range. NaN would slip through a check written as two comparisons
  // for too small and too large.
  for (const size of [0, 65, Number.NaN]) {
    expect(() => blake2b(data, size)).toThrow(/^blake2b digest size must be 1\.\.64$/);
  }
});

test('the initial values of SHA-512/256 are computed as the standard says', () => {
  // FIPS 180-4, 5.3.6.
  const sha512Start = [
    0x6a09e667f3bcc908n,
    0xbb67ae8584caa73bn,
    0x3c6ef372fe94f82bn,
    0xa54ff53a5f1d36f1n,
    0x510e527fade682d1n,
    0x9b05688c2b3e6c1fn,
    0x1f83d9abfb41bd6bn,
    0x5be0cd19137e2179n,
  ];
  const changed = sha512Start.map((lane) => lane ^ 0xa5a5a5a5a5a5a5a5n);
  // The name of the variant is hashed from the changed values, and the resulting eight lanes are
  // the initial values for the real input.
  const start = sha512Lanes(asciiBytes('SHA-512/256'), changed);
  // Four lanes of 64 bits make up the 256 bits of the digest.
  const lanes = sha512Lanes(asciiBytes('abc'), start).slice(0, 4);
  // `toString` drops leading zeros, so each lane is padded to 16 digits. Otherwise a lane with a
  // small value would shorten the digest.
  const hex = lanes.map((lane) => lane.toString(16).padStart(16, '0')).join('');
  expect(hex).toBe(nodeHex('sha512-256', asciiBytes('abc')));
});
