const BASE64 = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';
const BASE64_URL = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-_';

const BASE64_CODES = asciiBytes(BASE64);
const BASE64_URL_CODES = asciiBytes(BASE64_URL);
const BASE64_VALUES = digitValues(BASE64);
const BASE64_URL_VALUES = digitValues(BASE64_URL);
const HEX_VALUES = digitValues('0123456789abcdef');
HEX_VALUES.copyWithin('A'.charCodeAt(0), 'a'.charCodeAt(0), 'g'.charCodeAt(0));
const HEX_PAIRS = Array.from({ length: 256 }, (_, byte) => byte.toString(16).padStart(2, '0'));

const asciiDecoder = new TextDecoder();

export function bytesToHex(bytes: Uint8Array): string {
  let hex = '';
  for (let i = 0; i < bytes.length; i += 1) hex += HEX_PAIRS[bytes[i] as number];
  return hex;
}

export function hexToBytes(hex: string): Uint8Array<ArrayBuffer> {
  const bytes = parseHex(hex);
  if (bytes === null) throw new Error('bad hex');
  return bytes;
}

/** Null for invalid hex, so that each caller can throw its own error. A leading "0x" is invalid, too. */
export function parseHex(hex: string): Uint8Array<ArrayBuffer> | null {
  if (hex.length % 2 !== 0) return null;
  const bytes = new Uint8Array(hex.length / 2);
  for (let i = 0; i < bytes.length; i += 1) {
    const byte = (digitAt(HEX_VALUES, hex, 2 * i) << 4) | digitAt(HEX_VALUES, hex, 2 * i + 1);
    if (byte < 0) return null;
    bytes[i] = byte;
  }
  return bytes;
}

/** Converts hex from the wallet core to the app's form: lower case, without "0x". */
export function normHex(hex: string): string {
  const lower = hex.toLowerCase();
  return lower.startsWith('0x') ? lower.slice(2) : lower;
}

export function b64encode(bytes: Uint8Array): string {
  const padding = '='.repeat((3 - (bytes.length % 3)) % 3);
  return encodeBase64(bytes, BASE64_CODES) + padding;
}

export function b64urlEncode(bytes: Uint8Array): string {
  return encodeBase64(bytes, BASE64_URL_CODES);
}

export const b64url = b64urlEncode;

/** Decodes base64 with any number of "=" at the end. Trailing bits that fill no byte are dropped. */
export function b64decodeBytes(text: string): Uint8Array<ArrayBuffer> {
  let length = text.length;
  while (text[length - 1] === '=') length -= 1;
  const bytes = new Uint8Array(Math.floor((length * 3) / 4));
  let at = 0;
  for (let i = 0; i < length; i += 4) {
    let group = 0;
    for (let place = 0; place < 4; place += 1) {
      const digit = i + place < length ? digitAt(BASE64_VALUES, text, i + place) : 0;
      if (digit < 0) throw new Error('bad base64');
      group = (group << 6) | digit;
    }
    // Writes past the end of a typed array are ignored.
    bytes[at] = group >> 16;
    bytes[at + 1] = group >> 8;
    bytes[at + 2] = group;
    at += 3;
  }
  return bytes;
}

/**
 * Decodes base64url without padding, up to the first incomplete group. Null if that group holds less than
 * one byte.
 */
export function unb64url(text: string): Uint8Array<ArrayBuffer> | null {
  const bytes = new Uint8Array(Math.ceil(text.length / 4) * 3);
  let length = 0;
  for (let i = 0; i < text.length; i += 4) {
    const first = digitAt(BASE64_URL_VALUES, text, i);
    const second = digitAt(BASE64_URL_VALUES, text, i + 1);
    if (first < 0 || second < 0) return null;
    bytes[length++] = (first << 2) | (second >> 4);
    const third = digitAt(BASE64_URL_VALUES, text, i + 2);
    if (third < 0) break;
    bytes[length++] = (second << 4) | (third >> 2);
    const fourth = digitAt(BASE64_URL_VALUES, text, i + 3);
    if (fourth < 0) break;
    bytes[length++] = (third << 6) | fourth;
  }
  return bytes.slice(0, length);
}

/** One byte for each character: the low 8 bits of its character code. */
export function asciiBytes(text: string): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(text.length);
  for (let i = 0; i < text.length; i += 1) bytes[i] = text.charCodeAt(i);
  return bytes;
}

export function concatBytes(...parts: readonly Uint8Array[]): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    bytes.set(part, at);
    at += part.length;
  }
  return bytes;
}

/** Constant-time comparison: its duration doesn't tell an attacker where the first difference is. */
export function equalBytes(a: Uint8Array, b: Uint8Array): boolean {
  if (a.length !== b.length) return false;
  let difference = 0;
  for (let i = 0; i < a.length; i += 1) difference |= (a[i] as number) ^ (b[i] as number);
  return difference === 0;
}

function encodeBase64(bytes: Uint8Array, alphabet: Uint8Array): string {
  const codes = new Uint8Array(Math.ceil((bytes.length * 4) / 3));
  let at = 0;
  for (let i = 0; i < bytes.length; i += 3) {
    const group = ((bytes[i] ?? 0) << 16) | ((bytes[i + 1] ?? 0) << 8) | (bytes[i + 2] ?? 0);
    for (let shift = 18; shift >= 0; shift -= 6) {
      // Writes past the end of a typed array are ignored.
      codes[at++] = alphabet[(group >> shift) & 63] as number;
    }
  }
  return asciiDecoder.decode(codes);
}

/** The digit value of each character code, or -1 for a character outside the alphabet. */
function digitValues(alphabet: string): Int8Array {
  const values = new Int8Array(128).fill(-1);
  for (let i = 0; i < alphabet.length; i += 1) values[alphabet.charCodeAt(i)] = i;
  return values;
}

/** The digit value of one character, or -1 outside the alphabet and past the end of the text. */
function digitAt(values: Int8Array, text: string, index: number): number {
  return values[text.charCodeAt(index)] ?? -1;
}
