import { schnorr, secp256k1 } from '@noble/curves/secp256k1.js';
import { bytesToHex, concatBytes } from '@noble/hashes/utils.js';
import { readHex, refuse } from './input.ts';

/** NIP-06. */
export const NOSTR_PATH = "m/44'/1237'/0'/0/0";

/** A BIP-340 (Schnorr) signature of the 32 bytes of an event id or another digest. */
export function signNostrId(privateKey: Uint8Array, idHex: string): string {
  return bytesToHex(schnorr.sign(readHex(idHex, 'the event id', 32), privateKey));
}

/** ECDH as NIP-44 needs it: the x coordinate of the shared point, unhashed. */
export function sharedNostrX(privateKey: Uint8Array, pubHex: string): string {
  const other = concatBytes(Uint8Array.of(2), readHex(pubHex, 'the public key', 32));
  if (!secp256k1.utils.isValidPublicKey(other)) refuse('the public key is invalid');
  return bytesToHex(secp256k1.getSharedSecret(privateKey, other).subarray(1));
}

export function nostrPublicKey(privateKey: Uint8Array): string {
  return bytesToHex(schnorr.getPublicKey(privateKey));
}

export function verifyNostrSignature(pub: string, idHex: string, sigHex: string): boolean {
  try {
    const signature = readHex(sigHex, 'the signature', 64);
    const id = readHex(idHex, 'the event id', 32);
    return schnorr.verify(signature, id, readHex(pub, 'the public key', 32));
  } catch {
    return false;
  }
}

export function makeNostrKey(): { priv: string; pub: string } {
  const { secretKey, publicKey } = schnorr.keygen();
  const pair = { priv: bytesToHex(secretKey), pub: bytesToHex(publicKey) };
  secretKey.fill(0);
  return pair;
}

/** Passes the bytes of a hex key to `use`, and overwrites them afterwards. */
export function withRawKey<T>(priv: string, use: (privateKey: Uint8Array) => T): T {
  const privateKey = readHex(priv, 'the private key', 32);
  try {
    if (!secp256k1.utils.isValidSecretKey(privateKey)) refuse('the private key is invalid');
    return use(privateKey);
  } finally {
    privateKey.fill(0);
  }
}
