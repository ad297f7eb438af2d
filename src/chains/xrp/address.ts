/*
 * Converts classic XRP addresses to 20-byte account ids and back, with one checksum for both ways,
 * and tests an address by trying to decode it.
 */
import { base58xrp } from '@scure/base';
import { concatBytes, equalBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

const VERSION = Uint8Array.of(0);

/** The account id behind a classic address: 20 bytes. */
export function xrpAddressToAccountId(address: string): Uint8Array {
  if (!/^r[1-9A-HJ-NP-Za-km-z]{24,34}$/.test(address)) throw new Error('not an XRP address');
  const bytes = base58xrp.decode(address);
  // One version byte, 20 bytes of account id and 4 of checksum make 25.
  if (bytes.length !== 25) throw new Error('bad address length');
  if (bytes[0] !== 0) throw new Error('bad address version');
  if (!equalBytes(bytes.subarray(21), checksum(bytes.subarray(0, 21)))) {
    throw new Error('bad checksum');
  }
  // A view into the decoded bytes, not a copy.
  return bytes.subarray(1, 21);
}

export function xrpAddress(accountId: Uint8Array): string {
  const payload = concatBytes(VERSION, accountId);
  return base58xrp.encode(concatBytes(payload, checksum(payload)));
}

export function isValidXrpAddress(text: string): boolean {
  try {
    return xrpAddressToAccountId(text).length === 20;
  } catch {
    return false;
  }
}

const checksum = (payload: Uint8Array) => sha256(sha256(payload)).subarray(0, 4);
