import { bytesToHex } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';

/** The Keccak-256 digest as hex digits without "0x". */
export const keccak_256 = (data: string | Uint8Array): string =>
  bytesToHex(keccak256(typeof data === 'string' ? new TextEncoder().encode(data) : data));
