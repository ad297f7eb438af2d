import { secp256k1 } from '@noble/curves/secp256k1.js';
import { ripemd160 } from '@noble/hashes/legacy.js';
import { concatBytes, hexToBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';
import { sha512Hex } from '../../core/digest/sha512.ts';
import { xrpAddress } from './address.ts';
import { readSignedPayment } from './codec.ts';

/** The prefix "STX" and a zero byte, for the bytes that are signed. */
const SIGNED_PREFIX = Uint8Array.of(0x53, 0x54, 0x58, 0x00);

/**
 * True if the payment is signed with the key of its sender. The sender's account id is the hash of this
 * key.
 */
export function isSignedBySender(payment: Uint8Array): boolean {
  const { account, key, signature, unsigned } = readSignedPayment(payment);
  if (xrpAddress(ripemd160(sha256(key))) !== account) return false;
  const digest = hexToBytes(sha512Hex(concatBytes(SIGNED_PREFIX, unsigned)).slice(0, 64));
  return secp256k1.verify(signature, digest, key, { prehash: false, format: 'der' });
}
