import { equalBytes } from '../../core/bytes.ts';
import { keccak256 } from '../../core/digest/keccak256.ts';

export const MONERO_PRIMARY_BYTES = 69;
export const MONERO_SUBADDRESS_BYTES = 69;
/** An integrated address also contains the payment id, which has eight bytes. */
export const MONERO_INTEGRATED_BYTES = 77;

/** The length by the address's tag. These are the tags of the main network. */
const ADDRESS_BYTES = new Map([
  [18, MONERO_PRIMARY_BYTES],
  [19, MONERO_INTEGRATED_BYTES],
  [42, MONERO_SUBADDRESS_BYTES],
]);
const CHECKSUM_BYTES = 4;

const ALPHABET = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz';
const BLOCK_BYTES = 8;
/** The number of characters for a block, by its number of bytes. */
const BLOCK_CHARACTERS = [0, 2, 3, 5, 6, 7, 9, 10, 11];
const FULL_BLOCK_CHARACTERS = 11;

export function isValidMoneroAddress(text: string): boolean {
  const bytes = moneroBase58Decode(text.trim());
  if (bytes === null || ADDRESS_BYTES.get(bytes[0] ?? 0) !== bytes.length) return false;
  const checksum = keccak256(bytes.subarray(0, -CHECKSUM_BYTES)).subarray(0, CHECKSUM_BYTES);
  return equalBytes(checksum, bytes.subarray(-CHECKSUM_BYTES));
}

/**
 * Monero encodes base58 in blocks, unlike Bitcoin. So the length in bytes determines the length of the
 * text.
 */
export function moneroBase58Encode(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += BLOCK_BYTES) {
    text += encodeBlock(bytes.subarray(at, at + BLOCK_BYTES));
  }
  return text;
}

export function moneroBase58Decode(text: string): Uint8Array<ArrayBuffer> | null {
  if (text === '') return null;
  const bytes: number[] = [];
  for (let at = 0; at < text.length; at += FULL_BLOCK_CHARACTERS) {
    const block = decodeBlock(text.slice(at, at + FULL_BLOCK_CHARACTERS));
    if (block === null) return null;
    bytes.push(...block);
  }
  return Uint8Array.from(bytes);
}

function encodeBlock(block: Uint8Array): string {
  let value = block.reduce((sum, byte) => (sum << 8n) | BigInt(byte), 0n);
  let text = '';
  for (let left = BLOCK_CHARACTERS[block.length] ?? 0; left > 0; left -= 1) {
    text = ALPHABET.charAt(Number(value % 58n)) + text;
    value /= 58n;
  }
  return text;
}

function decodeBlock(text: string): number[] | null {
  const byteCount = BLOCK_CHARACTERS.indexOf(text.length);
  if (byteCount < 1) return null;
  let value = 0n;
  for (const character of text) {
    const digit = ALPHABET.indexOf(character);
    if (digit < 0) return null;
    value = value * 58n + BigInt(digit);
  }
  if (value >> BigInt(8 * byteCount) !== 0n) return null;
  return Array.from({ length: byteCount }, (_, i) =>
    Number((value >> BigInt(8 * (byteCount - 1 - i))) & 0xffn),
  );
}
