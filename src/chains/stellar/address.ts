import { base32 } from '@scure/base';
import { concatBytes, equalBytes } from '../../core/bytes.ts';
import { crc16 } from '../../platform/vault/coins/crc16.ts';

/** The version byte of a public key. It leads to the first letter "G". */
const PUBLIC_KEY = 6 << 3;

/** The Ed25519 public key of an account (SEP-23). */
export function strkeyToKey(text: string): Uint8Array {
  if (!/^G[A-Z2-7]{55}$/.test(text)) throw new Error('not a Stellar G... address');
  const bytes = base32.decode(text);
  if (bytes[0] !== PUBLIC_KEY) {
    throw new Error('strkey is not an ed25519 public key (version 6 << 3)');
  }
  if (!equalBytes(bytes.subarray(33), crc16(bytes.subarray(0, 33)).reverse())) {
    throw new Error('bad strkey checksum');
  }
  return bytes.subarray(1, 33);
}

export function keyToStrkey(key: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(PUBLIC_KEY), key);
  return base32.encode(concatBytes(payload, crc16(payload).reverse()));
}

export function isValidXlmAddress(text: string): boolean {
  try {
    return strkeyToKey(text.trim().toUpperCase()).length === 32;
  } catch {
    return false;
  }
}
