import { sha256, sha512 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, hexToBytes } from '@noble/hashes/utils.js';
import { signDer, signRecoverable } from './ecdsa.ts';
import { readHex } from './input.ts';

/** Signs a serialised XRP Ledger transaction as a single signer. */
export function signXrp(txHex: string, privateKey: Uint8Array): { readonly der: string } {
  const prefixed = concatBytes(hexToBytes('53545800'), readHex(txHex, 'the transaction'));
  return { der: bytesToHex(signDer(sha512(prefixed).subarray(0, 32), privateKey)) };
}

/** Signs the raw data of a transaction that a node built. */
export function signTron(
  rawDataHex: string,
  privateKey: Uint8Array,
): { readonly signature: string } {
  const digest = sha256(readHex(rawDataHex, 'the transaction'));
  return { signature: bytesToHex(signRecoverable(digest, privateKey)) };
}
