/*
 * Encodes nested lists of byte strings and numbers by recursion, with the length of each content
 * written before it.
 */
import { concatBytes, hexToBytes } from '@noble/hashes/utils.js';

type RlpItem = Uint8Array | bigint | readonly RlpItem[];

/** Recursive Length Prefix, the serialisation of EVM transactions. */
export function encodeRlp(item: RlpItem): Uint8Array {
  if (typeof item === 'bigint') return encodeRlp(shortestBytes(item));
  if (item instanceof Uint8Array) {
    // A single byte below 0x80 stands for itself. Empty bytes do get a prefix, 0x80 alone.
    const isOwnPrefix = item.length === 1 && (item[0] ?? 0) < 0x80;
    return isOwnPrefix ? item : concatBytes(lengthPrefix(0x80, item.length), item);
  }
  const body = concatBytes(...item.map(encodeRlp));
  return concatBytes(lengthPrefix(0xc0, body.length), body);
}

function lengthPrefix(base: number, length: number): Uint8Array {
  if (length < 56) return Uint8Array.of(base + length);
  const size = shortestBytes(BigInt(length));
  // From 56 bytes on, the prefix gives the size of the length: 1024 bytes under base 0x80 start
  // with b9 04 00.
  return concatBytes(Uint8Array.of(base + 55 + size.length), size);
}

/** A number without leading zeros, so zero has no bytes. */
function shortestBytes(value: bigint): Uint8Array {
  const digits = value === 0n ? '' : value.toString(16);
  return hexToBytes(digits.length % 2 === 1 ? `0${digits}` : digits);
}
