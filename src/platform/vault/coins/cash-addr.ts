/*
 * Encodes and decodes CashAddr, the address format of Bitcoin Cash. A version byte with type and
 * size code goes before the hash, the bytes are regrouped into 5-bit values, and a 40-bit checksum
 * over prefix and values is appended. Decoding verifies the checksum first and then undoes these
 * steps, so the version and length are read from text without typing errors.
 */
import { hexToBytes } from '@noble/hashes/utils.js';

export const BCH_PREFIX = 'bitcoincash';

const CHARSET = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l';
const GENERATORS = [0x98f2bc8e61n, 0x79b76d99e2n, 0xf33e5fb3c4n, 0xae2eabe2a8n, 0x1e4f43e470n];
/** Possible lengths of a hash in bytes. The index is the size code. */
const HASH_SIZES = [20, 24, 28, 32, 40, 48, 56, 64];

/** Type 0 is the hash of a public key, type 1 that of a script. Spaces, letter case and prefix may vary. */
export function cashAddrDecode(
  text: string,
  prefix = BCH_PREFIX,
): { version: number; hash: number[] } {
  const parts = text.toLowerCase().replace(/[\s_]/g, '').split(':');
  if (parts.length > 2) throw new Error('bad CashAddr');
  if (parts.length === 2 && parts[0] !== prefix) throw new Error(`expected prefix '${prefix}'`);
  const values = Array.from(parts.at(-1) ?? '', (character) => CHARSET.indexOf(character));
  if (values.includes(-1)) throw new Error('bad CashAddr character');
  // Eight values are the checksum, so at least one more must carry data.
  if (values.length < 9) throw new Error('CashAddr too short');
  if (polymod([...prefixValues(prefix), ...values]) !== 0n)
    throw new Error('bad CashAddr checksum');
  const [versionByte = 0, ...hash] = regroup(values.slice(0, -8), 5, 8, false);
  const version = (versionByte >> 3) & 15;
  if (version > 1) throw new Error('unsupported CashAddr version');
  if (HASH_SIZES[versionByte & 7] !== hash.length) throw new Error('hash length mismatch');
  return { version, hash };
}

/** P2PKH addresses only. */
export function isValidBchCashAddr(text: string): boolean {
  // Whatever makes decoding throw, such as another prefix, counts as an invalid address.
  try {
    return cashAddrDecode(text).version === 0;
  } catch {
    return false;
  }
}

export function cashAddrEncode(
  prefix: string,
  type: number,
  hash: ArrayLike<number> | string,
  withPrefix = true,
): string {
  const digits = typeof hash === 'string' ? hash.replace(/^0x/i, '') : '';
  if (digits.length % 2 === 1) throw new Error('odd hex length');
  const bytes = typeof hash === 'string' ? hexToBytes(digits) : Array.from(hash);
  const size = HASH_SIZES.indexOf(bytes.length);
  if (size < 0) throw new Error(`unsupported hash length: ${bytes.length}`);
  // For type 1 and 20 bytes the version byte is 8. These 21 bytes, 168 bits, become 34 values with
  // 2 bits of padding; the checksum makes it 42 characters.
  const values = regroup([(type << 3) | size, ...bytes], 8, 5, true);
  // The eight zeros hold the place of the checksum. With the real values there, `polymod` gives 0,
  // which is what decoding tests.
  const checksum = polymod([...prefixValues(prefix), ...values, 0, 0, 0, 0, 0, 0, 0, 0]);
  for (let shift = 35n; shift >= 0n; shift -= 5n) values.push(Number((checksum >> shift) & 31n));
  const payload = values.map((value) => CHARSET[value]).join('');
  return withPrefix ? `${prefix}:${payload}` : payload;
}

const prefixValues = (prefix: string) => [
  ...Array.from(prefix, (character) => character.charCodeAt(0) & 31),
  0,
];

function polymod(values: readonly number[]): bigint {
  let checksum = 1n;
  for (const value of values) {
    const top = checksum >> 35n;
    // Keeping 35 bits before the shift by 5 limits the state to 40 bits.
    checksum = ((checksum & 0x07ffffffffn) << 5n) ^ BigInt(value);
    GENERATORS.forEach((generator, bit) => {
      if ((top >> BigInt(bit)) & 1n) checksum ^= generator;
    });
  }
  return checksum ^ 1n;
}

/** Converts between 8-bit and 5-bit groups. Leftover bits are dropped unless `pad` is set. */
function regroup(values: readonly number[], from: number, to: number, pad: boolean): number[] {
  const out: number[] = [];
  let held = 0;
  let bits = 0;
  for (const value of values) {
    if (value >> from !== 0) throw new Error('input value out of range');
    // 12 bits are enough: at most 7 are left over before 5 come in, or 4 before 8 come in.
    held = ((held << from) | value) & 0xfff;
    bits += from;
    while (bits >= to) {
      bits -= to;
      out.push((held >> bits) & ((1 << to) - 1));
    }
  }
  if (pad && bits > 0) out.push((held << (to - bits)) & ((1 << to) - 1));
  return out;
}
