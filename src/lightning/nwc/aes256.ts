// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const BLOCK_BYTES = 16;
const ROUNDS = 14;
const KEY_WORDS = 8;

/** The powers of 3 in the finite field of FIPS-197, which are all bytes except 0, and their logarithms. */
const POWERS = new Uint8Array(255);
const LOGARITHMS = new Uint8Array(256);
const SBOX = new Uint8Array(256);
const INVERSE_SBOX = new Uint8Array(256);
fillTables();

/** AES-256 (FIPS-197) in CBC mode with PKCS #7 padding. */
export function aes256CbcEncrypt(
  key: Uint8Array,
  iv: Uint8Array,
  data: Uint8Array,
): Uint8Array<ArrayBuffer> {
  const roundKeys = expandKey(key);
  const missing = BLOCK_BYTES - (data.length % BLOCK_BYTES);
  const output = new Uint8Array(data.length + missing).fill(missing);
  output.set(data);
  let before = iv;
  for (let at = 0; at < output.length; at += BLOCK_BYTES) {
    const block = output.subarray(at, at + BLOCK_BYTES);
    addTo(block, before);
    encryptBlock(block, roundKeys);
    before = block;
  }
  return output;
}

export function aes256CbcDecrypt(
  key: Uint8Array,
  iv: Uint8Array,
  cipher: Uint8Array,
): Uint8Array<ArrayBuffer> {
  if (cipher.length === 0 || cipher.length % BLOCK_BYTES !== 0) {
    throw new Error('nip04: bad ciphertext length');
  }
  const roundKeys = expandKey(key);
  const output = Uint8Array.from(cipher);
  let before = iv;
  for (let at = 0; at < output.length; at += BLOCK_BYTES) {
    const block = output.subarray(at, at + BLOCK_BYTES);
    decryptBlock(block, roundKeys);
    addTo(block, before);
    before = cipher.subarray(at, at + BLOCK_BYTES);
  }
  const padding = output.at(-1)!;
  const isPadded =
    padding >= 1 &&
    padding <= BLOCK_BYTES &&
    output.subarray(-padding).every((byte) => byte === padding);
  if (!isPadded) throw new Error('nip04: bad padding');
  return output.slice(0, -padding);
}

/** The keys of all rounds, one after the other. */
function expandKey(key: Uint8Array): Uint8Array {
  // Without this check, a shorter key would silently be filled up with zeros.
  if (key.length !== 4 * KEY_WORDS) throw new RangeError('aes256: key');
  const keys = new Uint8Array(BLOCK_BYTES * (ROUNDS + 1));
  keys.set(key);
  for (let at = key.length; at < keys.length; at += 4) {
    const place = (at / 4) % KEY_WORDS;
    let word = [...keys.subarray(at - 4, at)];
    if (place === 0) word = [...word.slice(1), word[0]!];
    if (place === 0 || place === 4) word = word.map((byte) => SBOX[byte]!);
    if (place === 0) word[0]! ^= 2 ** (at / key.length - 1);
    for (const [offset, byte] of word.entries()) {
      keys[at + offset] = keys[at + offset - key.length]! ^ byte;
    }
  }
  return keys;
}

/** Encrypts a block in place. Its 16 bytes are a matrix of four columns, stored column by column. */
function encryptBlock(block: Uint8Array, roundKeys: Uint8Array): void {
  addTo(block, roundKeys);
  for (let round = 1; round <= ROUNDS; round += 1) {
    substitute(block, SBOX);
    shiftRows(block, 1);
    if (round < ROUNDS) mixColumns(block, [2, 3, 1, 1]);
    addTo(block, roundKeys.subarray(round * BLOCK_BYTES));
  }
}

function decryptBlock(block: Uint8Array, roundKeys: Uint8Array): void {
  for (let round = ROUNDS; round >= 1; round -= 1) {
    addTo(block, roundKeys.subarray(round * BLOCK_BYTES));
    if (round < ROUNDS) mixColumns(block, [14, 11, 13, 9]);
    shiftRows(block, -1);
    substitute(block, INVERSE_SBOX);
  }
  addTo(block, roundKeys);
}

function addTo(block: Uint8Array, other: Uint8Array): void {
  for (let at = 0; at < BLOCK_BYTES; at += 1) block[at]! ^= other[at]!;
}

function substitute(block: Uint8Array, box: Uint8Array): void {
  for (let at = 0; at < BLOCK_BYTES; at += 1) block[at] = box[block[at]!]!;
}

/** Rotates row n by n places, to the left or, with -1, to the right. */
function shiftRows(block: Uint8Array, direction: 1 | -1): void {
  const from = block.slice();
  for (let at = 0; at < BLOCK_BYTES; at += 1) {
    const row = at % 4;
    block[at] = from[(at + 4 * direction * row + BLOCK_BYTES) % BLOCK_BYTES]!;
  }
}

/**
 * Replaces each byte of a column by a weighted sum of all four. The first factor belongs to the byte
 * itself.
 */
function mixColumns(block: Uint8Array, factors: readonly number[]): void {
  const from = block.slice();
  for (let at = 0; at < BLOCK_BYTES; at += 1) {
    const column = at - (at % 4);
    block[at] = factors.reduce(
      (sum, factor, offset) => sum ^ multiply(factor, from[column + ((at + offset) % 4)]!),
      0,
    );
  }
}

function multiply(factor: number, byte: number): number {
  return byte === 0 ? 0 : POWERS[(LOGARITHMS[factor]! + LOGARITHMS[byte]!) % 255]!;
}

function fillTables(): void {
  let power = 1;
  for (let exponent = 0; exponent < 255; exponent += 1) {
    POWERS[exponent] = power;
    LOGARITHMS[power] = exponent;
    power ^= (power << 1) ^ (power & 0x80 ? 0x11b : 0);
  }
  for (let byte = 0; byte < 256; byte += 1) {
    const inverse = byte === 0 ? 0 : POWERS[(255 - LOGARITHMS[byte]!) % 255]!;
    // The sum of five copies, each rotated left by one more bit. Bits that leave on the left return on the
    // right.
    const copies = [0, 1, 2, 3, 4].reduce((sum, bits) => sum ^ (inverse << bits), 0);
    const substitute = (copies & 0xff) ^ (copies >> 8) ^ 0x63;
    SBOX[byte] = substitute;
    INVERSE_SBOX[substitute] = byte;
  }
}
