/*
 * Converts between the 32-byte account id and its SS58 text, which is the base58 form of 35 bytes:
 * the prefix, the id and a two-byte checksum. Encoding and decoding share one checksum function,
 * and the validity test simply tries to decode.
 */
import { asciiBytes, concatBytes, equalBytes } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { base58Decode, base58Encode } from '../../core/format/base58.ts';

/** The SS58 prefix of Polkadot. Other networks have other prefixes. */
const PREFIX = Uint8Array.of(0);

/** The account id of a Polkadot address (SS58): 32 bytes. */
export function dotAccountId(address: string): Uint8Array {
  const bytes = base58Decode(address.trim());
  // On short input `subarray` gives shorter views and doesn't throw, so the length can be checked
  // afterwards.
  const [payload, sum] = [bytes.subarray(0, 33), bytes.subarray(33)];
  if (bytes.length !== 35 || bytes[0] !== PREFIX[0]) {
    throw new Error('not a Polkadot network address (prefix 0)');
  }
  if (!equalBytes(sum, checksum(payload))) throw new Error('bad SS58 checksum');
  return payload.subarray(1);
}

/**
 * The length of the id isn't checked here. Any other than 32 bytes gives a text that
 * `dotAccountId` refuses.
 */
export function dotAddress(accountId: Uint8Array): string {
  const payload = concatBytes(PREFIX, accountId);
  return base58Encode(concatBytes(payload, checksum(payload)));
}

export function isValidDotAddress(text: string): boolean {
  try {
    return dotAccountId(text).length === 32;
  } catch {
    return false;
  }
}

const checksum = (payload: Uint8Array) =>
  blake2b(concatBytes(asciiBytes('SS58PRE'), payload), 64).subarray(0, 2);
