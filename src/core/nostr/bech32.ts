/**
 * Converts between bytes and bech32 text: a prefix, the separator "1", the data in groups of 5
 * bits and a checksum of six characters. `regroup` does the bit work for both directions. Encoding
 * and decoding both compute the checksum with `checksumOf`, and decoding compares it before the
 * data becomes bytes.
 */
const ALPHABET = 'qpzry9x8gf2tvdw0s3jn54khce6mua7l';
const GENERATOR = [0x3b6a57b2, 0x26508e6d, 0x1ea119fa, 0x3d4233dd, 0x2a1462b3];
const CHECKSUM_LENGTH = 6;

/** Encodes as BIP-173 does, but without its limit of 90 characters: LNURL texts are longer. */
export function bech32Encode(hrp: string, bytes: Uint8Array): string {
  const words = toWords(bytes);
  return `${hrp}1${[...words, ...checksumOf(hrp, words)].map((word) => ALPHABET[word]).join('')}`;
}

/** The caller has to check the number of bytes. */
export function bech32Decode(text: string): {
  readonly hrp: string;
  readonly bytes: Uint8Array<ArrayBuffer>;
} {
  const lower = text.toLowerCase();
  if (text !== lower && text !== text.toUpperCase()) fail('mixed case');
  // The last "1" counts, because the prefix may contain that character while the alphabet of the
  // data doesn't.
  const separator = lower.lastIndexOf('1');
  if (separator < 1 || lower.length - separator - 1 < CHECKSUM_LENGTH) fail('separator misplaced');
  const hrp = lower.slice(0, separator);
  const words = [...lower.slice(separator + 1)].map((character) => ALPHABET.indexOf(character));
  if (words.includes(-1)) fail('bad character');
  const data = words.slice(0, -CHECKSUM_LENGTH);
  if (checksumOf(hrp, data).join() !== words.slice(-CHECKSUM_LENGTH).join()) fail('bad checksum');
  return { hrp, bytes: fromWords(data) };
}

/** Splits bytes into groups of 5 bits. The last group is padded with zeros. */
export function toWords(bytes: Uint8Array): number[] {
  const { groups, rest, restBits } = regroup(bytes, 8, 5);
  // The byte 1 gives the group 0 and leaves the 3 bits 001. Shifted left by 2 they become 4, so
  // the result is [0, 4].
  return restBits > 0 ? [...groups, rest << (5 - restBits)] : groups;
}

export function fromWords(words: readonly number[]): Uint8Array<ArrayBuffer> {
  const { groups, rest, restBits } = regroup(words, 5, 8);
  // Padding is shorter than one group and consists of zeros. Otherwise several texts would stand
  // for the same bytes.
  if (restBits >= 5 || rest !== 0) fail('invalid padding');
  return Uint8Array.from(groups);
}

function regroup(values: Iterable<number>, fromBits: number, toBits: number) {
  const groups: number[] = [];
  let rest = 0;
  let restBits = 0;
  for (const value of values) {
    // Fewer than `toBits` bits are left from the previous round, so `rest` has at most 12 bits
    // here and can't overflow.
    rest = (rest << fromBits) | value;
    restBits += fromBits;
    while (restBits >= toBits) {
      restBits -= toBits;
      groups.push(rest >> restBits);
      rest &= (1 << restBits) - 1;
    }
  }
  return { groups, rest, restBits };
}

function checksumOf(hrp: string, words: readonly number[]): number[] {
  const codes = Array.from(hrp, (character) => character.charCodeAt(0));
  // The high bits of each prefix character, a zero, then the low 5 bits: "n" (110) gives 3 and 14.
  const expanded = [...codes.map((code) => code >> 5), 0, ...codes.map((code) => code & 31)];
  // The six zeros keep the place of the checksum.
  const sum = polymod([...expanded, ...words, 0, 0, 0, 0, 0, 0]) ^ 1;
  // Splits the 30 bits into six groups, the highest first.
  return [25, 20, 15, 10, 5, 0].map((shift) => (sum >> shift) & 31);
}

function polymod(values: readonly number[]): number {
  let sum = 1;
  for (const value of values) {
    const top = sum >> 25;
    // Masking to 25 bits before the shift keeps the sum within 30 bits, so the signed 32-bit
    // operators never see a negative number.
    sum = ((sum & 0x1ffffff) << 5) ^ value;
    for (const [bit, factor] of GENERATOR.entries()) if ((top >> bit) & 1) sum ^= factor;
  }
  return sum;
}

function fail(reason: string): never {
  throw new Error(`bech32: ${reason}`);
}
