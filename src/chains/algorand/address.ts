import { base32nopad } from '@scure/base';
import { concatBytes, equalBytes, hexToBytes } from '../../core/bytes.ts';
import { sha512_256Hex } from '../../core/digest/sha512.ts';

const KEY_BYTES = 32;

/** The public key behind an address; null for an invalid address. */
export function decodeAlgoAddress(text: string): Uint8Array | null {
  const address = text.trim();
  if (!/^[A-Z2-7]{58}$/.test(address)) return null;
  try {
    const bytes = base32nopad.decode(address);
    const key = bytes.subarray(0, KEY_BYTES);
    return equalBytes(bytes.subarray(KEY_BYTES), checksum(key)) ? key : null;
  } catch {
    // The unused bits of the last letter aren't zero.
    return null;
  }
}

export const algoAddressFromKey = (key: Uint8Array): string =>
  base32nopad.encode(concatBytes(key, checksum(key)));

export const isValidAlgoAddress = (text: string): boolean => decodeAlgoAddress(text) !== null;

const checksum = (key: Uint8Array) => hexToBytes(sha512_256Hex(key)).subarray(-4);
