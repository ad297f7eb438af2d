/*
 * Checks the byte converters against Node's `Buffer`, then pins down by tables what they do with
 * irregular text. The two base64 readers differ: `b64decodeBytes` throws for a foreign character,
 * while `unb64url` stops reading or gives null.
 */
import { randomBytes } from 'node:crypto';
import { expect, test } from 'vitest';
import {
  asciiBytes,
  b64decodeBytes,
  b64encode,
  b64url,
  b64urlEncode,
  bytesToHex,
  equalBytes,
  hexToBytes,
  normHex,
  unb64url,
} from './bytes.ts';

test('arrays of every length survive hex, base64 and base64url', () => {
  // The lengths cover the empty array and all three remainders of base64's groups of three bytes.
  for (let length = 0; length < 70; length += 1) {
    const buffer = randomBytes(length);
    // The copy is a plain `Uint8Array`, because `toEqual` doesn't accept a `Buffer` in place of
    // one.
    const bytes = new Uint8Array(buffer);
    expect(bytesToHex(bytes)).toBe(buffer.toString('hex'));
    expect(hexToBytes(buffer.toString('hex').toUpperCase())).toEqual(bytes);
    expect(b64encode(bytes)).toBe(buffer.toString('base64'));
    expect(b64decodeBytes(buffer.toString('base64'))).toEqual(bytes);
    expect(b64urlEncode(bytes)).toBe(buffer.toString('base64url'));
    expect(unb64url(b64url(bytes))).toEqual(bytes);
  }
});

test.each(['0', '0x00', '0g', 'é0', ' 00 '])('%j is bad hex', (text) => {
  expect(() => hexToBytes(text)).toThrow(/^bad hex$/);
});

// Only one prefix is removed, so the second row still starts with 0x.
test.each([
  ['0XAB', 'ab'],
  ['0x0xAb', '0xab'],
  ['ab', 'ab'],
])('%s becomes %s', (text, hex) => {
  expect(normHex(text)).toBe(hex);
});

// A single character left over holds 6 bits, too few for a byte, and is dropped: "Zm9vY" gives
// "foo".
test.each([
  ['Zm8', 'fo'],
  ['Zm8====', 'fo'],
  ['Zm9vY', 'foo'],
  ['Zm9vYh', 'foob'],
  ['=', ''],
])('base64 %j is read as %j', (text, content) => {
  expect(b64decodeBytes(text)).toEqual(asciiBytes(content));
});

test.each(['Zm9 v', 'Zm-v', 'Z=9v', 'Zm9vé', 'Zm9v\n'])('%j is bad base64', (text) => {
  expect(() => b64decodeBytes(text)).toThrow(/^bad base64$/);
});

// In these rows a foreign character in the third or fourth place of a group of four ends the text,
// and the bytes before it count. In the second place, or in the first with more text after it, the
// result is null, as it is for a single character left over.
test.each([
  ['Zm9vYg', 'foob'],
  ['Zm9vYg==Zm9v', 'foob'],
  ['Zm8=Zm9v', 'fo'],
  ['Zm9vYm+v', 'foob'],
  ['', ''],
  ['Zm9vY', null],
  ['Zm9v+m9v', null],
  ['Zm9vZ m9', null],
])('base64url %j is read as %j', (text, content) => {
  expect(unb64url(text)).toEqual(content === null ? null : asciiBytes(content));
});

test('two arrays are equal only if all their bytes are', () => {
  expect(equalBytes(asciiBytes('abc'), asciiBytes('abc'))).toBe(true);
  expect(equalBytes(asciiBytes('abc'), asciiBytes('abd'))).toBe(false);
  expect(equalBytes(asciiBytes('abc'), asciiBytes('ab'))).toBe(false);
});
