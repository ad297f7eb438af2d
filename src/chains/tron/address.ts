import { base58 } from '@scure/base';
import { bytesToHex, equalBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

/** The account id behind an address, as 40 hex digits. */
export function trxAddressToHex(address: string): string {
  if (!/^T[1-9A-HJ-NP-Za-km-z]{33}$/.test(address)) throw new Error('not a Tron address');
  const bytes = base58.decode(address);
  if (bytes.length !== 25 || bytes[0] !== 0x41) throw new Error('bad Tron address');
  const payload = bytes.subarray(0, 21);
  if (!equalBytes(bytes.subarray(21), sha256(sha256(payload)).subarray(0, 4))) {
    throw new Error('bad Tron address checksum');
  }
  return bytesToHex(payload.subarray(1));
}

/** Checks the format and the checksum, like nodes do. */
export function isValidTrxAddress(text: string): boolean {
  try {
    return trxAddressToHex(text) !== '';
  } catch {
    return false;
  }
}
