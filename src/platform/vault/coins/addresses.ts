import { blake2b } from '@noble/hashes/blake2.js';
import { ripemd160 } from '@noble/hashes/legacy.js';
import { sha256, sha512_256 } from '@noble/hashes/sha2.js';
import { bytesToHex, concatBytes, hexToBytes, utf8ToBytes } from '@noble/hashes/utils.js';
import { base32, base32nopad, base58, base58xrp, base64url, createBase58check } from '@scure/base';
import { crc16 } from './crc16.ts';
import { evmAccount } from './evm.ts';

const base58check = createBase58check(sha256);

/** HASH160 of a public key: the account id in P2PKH, P2WPKH and XRP addresses. */
export const hash160 = (bytes: Uint8Array) => ripemd160(sha256(bytes));

export function xrpAddress(publicKey: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(0), hash160(publicKey));
  return base58xrp.encode(concatBytes(payload, sha256(sha256(payload)).subarray(0, 4)));
}

export const tronAddress = (publicKey: Uint8Array) =>
  base58check.encode(concatBytes(Uint8Array.of(0x41), evmAccount(publicKey)));

export const solanaAddress = (publicKey: Uint8Array) => base58.encode(publicKey);

/** SEP-23. The version byte gives the leading "G". */
export function stellarAddress(publicKey: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(6 << 3), publicKey);
  return base32.encode(concatBytes(payload, crc16(payload).reverse()));
}

export const algorandAddress = (publicKey: Uint8Array) =>
  base32nopad.encode(concatBytes(publicKey, sha512_256(publicKey).subarray(-4)));

/** The prefix bytes give the leading "tz1". */
export const tezosAddress = (publicKey: Uint8Array) =>
  base58check.encode(concatBytes(hexToBytes('06a19f'), blake2b(publicKey, { dkLen: 20 })));

/** SS58 with the relay chain's prefix 0. */
export function polkadotAddress(publicKey: Uint8Array): string {
  const payload = concatBytes(Uint8Array.of(0), publicKey);
  const checksum = blake2b(concatBytes(utf8ToBytes('SS58PRE'), payload)).subarray(0, 2);
  return base58.encode(concatBytes(payload, checksum));
}

/** The first hashed byte, 0, stands for an Ed25519 key. */
export const suiAddress = (publicKey: Uint8Array) =>
  `0x${bytesToHex(blake2b(concatBytes(Uint8Array.of(0), publicKey), { dkLen: 32 }))}`;

/**
 * The hash of the initial state of wallet contract version 4, as a non-bounceable address. Both cells have
 * a fixed layout: descriptor bytes, data, then the depth and hash of each reference.
 */
export function tonAddress(publicKey: Uint8Array): string {
  const walletId = hexToBytes('29a9a317');
  // Sequence number 0, wallet id, key, no plugins. A final 1 bit completes the last byte.
  const data = sha256(
    concatBytes(Uint8Array.of(0, 81), new Uint8Array(4), walletId, publicKey, Uint8Array.of(0x40)),
  );
  const codeHash = hexToBytes('feb5ff6820e2ff0d9483e7e0d62c817d846789fb4ae580c878866d959dabd5c0');
  const [codeDepth, dataDepth] = [Uint8Array.of(0, 7), Uint8Array.of(0, 0)];
  const stateInit = sha256(
    concatBytes(Uint8Array.of(2, 1, 0x34), codeDepth, dataDepth, codeHash, data),
  );
  const payload = concatBytes(Uint8Array.of(0x51, 0), stateInit);
  return base64url.encode(concatBytes(payload, crc16(payload)));
}
