/*
 * Derives a Monero address and its recovery phrase from one secret key. Both functions start from
 * the same spend key, the hash of `seedKey` reduced to a scalar, so the phrase belongs to the
 * address. The view key is the hash of the spend key, which is why the phrase needs to hold only
 * the spend key.
 */
import { ed25519 } from '@noble/curves/ed25519.js';
import { keccak_256 } from '@noble/hashes/sha3.js';
import { concatBytes } from '@noble/hashes/utils.js';
import { base58xmr } from '@scure/base';
import { MONERO_WORDS } from './monero-words.ts';

/** The wallet has one Monero account. It is derived from the secp256k1 key at this path. */
export const MONERO_PATH = "m/44'/128'/0'/0/0";

export function moneroAddress(seedKey: Uint8Array): string {
  const spendKey = hashToScalar(seedKey);
  const viewKey = hashToScalar(spendKey);
  const payload = concatBytes(Uint8Array.of(18), publicKey(spendKey), publicKey(viewKey));
  spendKey.fill(0);
  viewKey.fill(0);
  // The first four hash bytes are a checksum over the leading byte and both public keys.
  return base58xmr.encode(concatBytes(payload, keccak_256(payload).subarray(0, 4)));
}

/** 24 words for the spend key, then a checksum word, which repeats one of them. */
export function moneroPhrase(seedKey: Uint8Array): string {
  const spendKey = hashToScalar(seedKey);
  const view = new DataView(spendKey.buffer, spendKey.byteOffset);
  const count = MONERO_WORDS.length;
  const words: string[] = [];
  for (let at = 0; at < spendKey.length; at += 4) {
    const value = view.getUint32(at, true);
    // Each 4 bytes give three words, so 32 bytes give 24. Every index is shifted by the one before
    // it. With a list of 10 words, 345 would give 5, then (34 + 5) % 10 = 9, then (3 + 9) % 10 =
    // 2.
    const first = value % count;
    const second = (Math.floor(value / count) + first) % count;
    const third = (Math.floor(value / count / count) + second) % count;
    for (const index of [first, second, third]) words.push(MONERO_WORDS[index] ?? '');
  }
  spendKey.fill(0);
  // The checksum covers only the first three letters of each word.
  const beginnings = words.map((word) => word.slice(0, 3)).join('');
  return [...words, words[crc32(beginnings) % words.length]].join(' ');
}

/** Keccak-256 as a little-endian number, modulo the order of the Ed25519 group. */
function hashToScalar(bytes: Uint8Array): Uint8Array {
  const { Fn } = ed25519.Point;
  const hash = keccak_256(bytes);
  const scalar = Fn.toBytes(Fn.create(littleEndian(hash)));
  hash.fill(0);
  return scalar;
}

function littleEndian(bytes: Uint8Array): bigint {
  // Starts at the last byte, the most significant one: the bytes 1, 2 give 2 * 256 + 1 = 513.
  return bytes.reduceRight((value, byte) => (value << 8n) | BigInt(byte), 0n);
}

/**
 * Multiplies by the scalar itself. `ed25519.getPublicKey` would hash and clamp it first, and so
 * give another key.
 */
const publicKey = (scalar: Uint8Array) =>
  ed25519.Point.BASE.multiply(littleEndian(scalar)).toBytes();

function crc32(text: string): number {
  let crc = 0xffffffff;
  for (const character of text) {
    crc ^= character.charCodeAt(0);
    for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >>> 1) ^ 0xedb88320 : crc >>> 1;
  }
  // The shift makes the result unsigned. A negative one could give a negative remainder, and so no
  // checksum word.
  return ~crc >>> 0;
}
