import { hexToBytes } from '@noble/hashes/utils.js';
import { base64 } from '@scure/base';
import { en, fillText } from '../../../core/text.ts';

/** Callers take "cannot sign" to mean that nothing was signed and that trying again won't help. */
export function refuse(reason: string): never {
  throw new Error(fillText(en('Cannot sign: {error}'), { error: reason }));
}

/** The bytes of a hex text, with or without "0x". The text may be a secret, so no error repeats it. */
export function readHex(text: unknown, name: string, length?: number): Uint8Array {
  if (typeof text !== 'string' || !/^(0x)?([0-9a-f]{2})*$/i.test(text)) {
    return refuse(`${name} is not hexadecimal`);
  }
  const bytes = hexToBytes(text.replace(/^0x/i, ''));
  if (length !== undefined && bytes.length !== length) refuse(`${name} has the wrong length`);
  return bytes;
}

export function readBase64(text: string, name: string): Uint8Array {
  try {
    return base64.decode(text);
  } catch {
    return refuse(`${name} is not base64`);
  }
}

export function readJson(text: string, name: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return refuse(`${name} is not JSON`);
  }
}

export function isRecord(value: unknown): value is Readonly<Record<string, unknown>> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
