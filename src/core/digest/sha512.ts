// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

import { bytesToHex } from '../bytes.ts';

const ROUNDS = 80;
const BLOCK_BYTES = 128;

/**
 * The constant of round r is at 2 * r, high half first, so 80 rounds take 160 words.
 */
const ROUND_CONSTANTS = new Int32Array([
  0x428a2f98, 0xd728ae22, 0x71374491, 0x23ef65cd, 0xb5c0fbcf, 0xec4d3b2f, 0xe9b5dba5, 0x8189dbbc,
  0x3956c25b, 0xf348b538, 0x59f111f1, 0xb605d019, 0x923f82a4, 0xaf194f9b, 0xab1c5ed5, 0xda6d8118,
  0xd807aa98, 0xa3030242, 0x12835b01, 0x45706fbe, 0x243185be, 0x4ee4b28c, 0x550c7dc3, 0xd5ffb4e2,
  0x72be5d74, 0xf27b896f, 0x80deb1fe, 0x3b1696b1, 0x9bdc06a7, 0x25c71235, 0xc19bf174, 0xcf692694,
  0xe49b69c1, 0x9ef14ad2, 0xefbe4786, 0x384f25e3, 0x0fc19dc6, 0x8b8cd5b5, 0x240ca1cc, 0x77ac9c65,
  0x2de92c6f, 0x592b0275, 0x4a7484aa, 0x6ea6e483, 0x5cb0a9dc, 0xbd41fbd4, 0x76f988da, 0x831153b5,
  0x983e5152, 0xee66dfab, 0xa831c66d, 0x2db43210, 0xb00327c8, 0x98fb213f, 0xbf597fc7, 0xbeef0ee4,
  0xc6e00bf3, 0x3da88fc2, 0xd5a79147, 0x930aa725, 0x06ca6351, 0xe003826f, 0x14292967, 0x0a0e6e70,
  0x27b70a85, 0x46d22ffc, 0x2e1b2138, 0x5c26c926, 0x4d2c6dfc, 0x5ac42aed, 0x53380d13, 0x9d95b3df,
  0x650a7354, 0x8baf63de, 0x766a0abb, 0x3c77b2a8, 0x81c2c92e, 0x47edaee6, 0x92722c85, 0x1482353b,
  0xa2bfe8a1, 0x4cf10364, 0xa81a664b, 0xbc423001, 0xc24b8b70, 0xd0f89791, 0xc76c51a3, 0x0654be30,
  0xd192e819, 0xd6ef5218, 0xd6990624, 0x5565a910, 0xf40e3585, 0x5771202a, 0x106aa070, 0x32bbd1b8,
  0x19a4c116, 0xb8d2d0c8, 0x1e376c08, 0x5141ab53, 0x2748774c, 0xdf8eeb99, 0x34b0bcb5, 0xe19b48a8,
  0x391c0cb3, 0xc5c95a63, 0x4ed8aa4a, 0xe3418acb, 0x5b9cca4f, 0x7763e373, 0x682e6ff3, 0xd6b2b8a3,
  0x748f82ee, 0x5defb2fc, 0x78a5636f, 0x43172f60, 0x84c87814, 0xa1f0ab72, 0x8cc70208, 0x1a6439ec,
  0x90befffa, 0x23631e28, 0xa4506ceb, 0xde82bde9, 0xbef9a3f7, 0xb2c67915, 0xc67178f2, 0xe372532b,
  0xca273ece, 0xea26619c, 0xd186b8c7, 0x21c0c207, 0xeada7dd6, 0xcde0eb1e, 0xf57d4f7f, 0xee6ed178,
  0x06f067aa, 0x72176fba, 0x0a637dc5, 0xa2c898a6, 0x113f9804, 0xbef90dae, 0x1b710b35, 0x131c471b,
  0x28db77f5, 0x23047d84, 0x32caab7b, 0x40c72493, 0x3c9ebe0a, 0x15c9bebc, 0x431d67c4, 0x9c100d4c,
  0x4cc5d4be, 0xcb3e42b6, 0x597f299c, 0xfc657e2a, 0x5fcb6fab, 0x3ad6faec, 0x6c44198c, 0x4a475817,
]);

/**
 * Pairs of a high and a low half, as in the state. digest works on a copy, so the values last for
 * all calls.
 */
const SHA512_START = new Int32Array([
  0x6a09e667, 0xf3bcc908, 0xbb67ae85, 0x84caa73b, 0x3c6ef372, 0xfe94f82b, 0xa54ff53a, 0x5f1d36f1,
  0x510e527f, 0xade682d1, 0x9b05688c, 0x2b3e6c1f, 0x1f83d9ab, 0xfb41bd6b, 0x5be0cd19, 0x137e2179,
]);

const SHA512_256_START = new Int32Array([
  0x22312194, 0xfc2bf72c, 0x9f555fa3, 0xc84c64c2, 0x2393b86b, 0x6f53b151, 0x96387719, 0x5940eabd,
  0x96283ee2, 0xa88effe3, 0xbe5e1e25, 0x53863992, 0x2b0199fc, 0x2c85b8aa, 0x0eb72ddc, 0x81c52ca2,
]);

// Shared by all calls, and wiped after each one, because the input may be a key.
const schedule = new Int32Array(2 * ROUNDS);
/**
 * Has to be zero when digest starts, since the padding is only partly written.
 */
const tail = new Uint8Array(2 * BLOCK_BYTES);

export function sha512Hex(bytes: Uint8Array): string {
  return bytesToHex(digest(bytes, SHA512_START));
}

/** SHA-512/256. It has initial values of its own, so it isn't a shortened SHA-512. */
export function sha512_256Hex(bytes: Uint8Array): string {
  // The first four of the eight words, in full.
  return bytesToHex(digest(bytes, SHA512_256_START).subarray(0, 32));
}

/** The eight words of a SHA-512 digest that starts from the caller's initial values. */
export function sha512Lanes(bytes: Uint8Array, start: readonly bigint[]): bigint[] {
  // Has room for exactly eight lanes; a ninth would throw a RangeError. Written and read as
  // big-endian, each lane splits into its high half and then its low one: 0x100000002n becomes 1
  // and 2.
  const view = new DataView(new ArrayBuffer(64));
  start.forEach((lane, i) => void view.setBigUint64(8 * i, lane));
  const halves = Int32Array.from({ length: 16 }, (_, i) => view.getInt32(4 * i));
  // The buffer can be read from its start, because digest returns an array that fills a buffer of
  // its own.
  const output = new DataView(digest(bytes, halves).buffer);
  return start.map((_, i) => output.getBigUint64(8 * i));
}

/**
 * SHA-512 (FIPS 180-4) from the given initial values. Each 64-bit word is stored as two 32-bit words, the
 * high one first, because JavaScript has no fast 64-bit integers.
 */
function digest(bytes: Uint8Array, start: Int32Array): Uint8Array {
  const state = start.slice();
  const wholeBytes = bytes.length - (bytes.length % BLOCK_BYTES);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  for (let offset = 0; offset < wholeBytes; offset += BLOCK_BYTES) compress(state, view, offset);

  const restBytes = bytes.length - wholeBytes;
  // The padding needs at least 17 bytes: the 0x80 and a length of 16. A rest of 111 bytes fits
  // into one block, one of 112 takes two.
  const tailBytes = restBytes + 17 > BLOCK_BYTES ? 2 * BLOCK_BYTES : BLOCK_BYTES;
  tail.set(bytes.subarray(wholeBytes));
  tail[restBytes] = 0x80;
  const tailView = new DataView(tail.buffer);
  // Only the lower 8 of the length's 16 bytes are written. The upper ones stay zero, as a byte
  // count in JavaScript never reaches them.
  tailView.setUint32(tailBytes - 8, Math.floor(bytes.length / 2 ** 29));
  tailView.setUint32(tailBytes - 4, bytes.length << 3);
  for (let offset = 0; offset < tailBytes; offset += BLOCK_BYTES) compress(state, tailView, offset);
  // The zeros are also the padding of the next call.
  tail.fill(0);
  schedule.fill(0);

  const output = new Uint8Array(64);
  const outputView = new DataView(output.buffer);
  for (let i = 0; i < 16; i += 1) outputView.setInt32(4 * i, state[i]!);
  return output;
}

/**
 * Works one block of 128 bytes into the state, in place. Word t of the schedule is at w[2 * t] and
 * w[2 * t + 1], so a step of 2 in the loops is one 64-bit word.
 */
function compress(state: Int32Array, view: DataView, offset: number): void {
  const w = schedule;
  for (let i = 0; i < 32; i += 1) w[i] = view.getInt32(offset + 4 * i);
  // In 64-bit words, the offsets 30, 4, 32 and 14 reach back by 15, 2, 16 and 7.
  for (let i = 32; i < 2 * ROUNDS; i += 2) {
    const xh = w[i - 30]!;
    const xl = w[i - 29]!;
    const yh = w[i - 4]!;
    const yl = w[i - 3]!;
    // In a rotation, the bits that leave one half enter the other. The last term is a shift, so
    // nothing enters the high half from above.
    const s0h = ((xh >>> 1) | (xl << 31)) ^ ((xh >>> 8) | (xl << 24)) ^ (xh >>> 7);
    const s0l = ((xl >>> 1) | (xh << 31)) ^ ((xl >>> 8) | (xh << 24)) ^ ((xl >>> 7) | (xh << 25));
    // The middle term rotates by 61, which is more than 32: the halves change places and the other
    // 29 bits are rotated.
    const s1h = ((yh >>> 19) | (yl << 13)) ^ ((yl >>> 29) | (yh << 3)) ^ (yh >>> 6);
    const s1l = ((yl >>> 19) | (yh << 13)) ^ ((yh >>> 29) | (yl << 3)) ^ ((yl >>> 6) | (yh << 26));
    // Unsigned halves, so that whatever exceeds 32 bits is the carry. Four of them stay below 2 **
    // 34, which a double holds exactly, and carry at most 3.
    const low = (s0l >>> 0) + (s1l >>> 0) + (w[i - 31]! >>> 0) + (w[i - 13]! >>> 0);
    w[i + 1] = low;
    // The array cuts both halves to 32 bits, so the carry has to come from `low` and not from w[i
    // + 1].
    w[i] = s0h + s1h + w[i - 32]! + w[i - 14]! + Math.floor(low / 2 ** 32);
  }

  let ah = state[0]!;
  let al = state[1]!;
  let bh = state[2]!;
  let bl = state[3]!;
  let ch = state[4]!;
  let cl = state[5]!;
  let dh = state[6]!;
  let dl = state[7]!;
  let eh = state[8]!;
  let el = state[9]!;
  let fh = state[10]!;
  let fl = state[11]!;
  let gh = state[12]!;
  let gl = state[13]!;
  let hh = state[14]!;
  let hl = state[15]!;
  for (let i = 0; i < 2 * ROUNDS; i += 2) {
    // Rotations by 14, 18 and 41. The last one swaps the halves and rotates by 9.
    const s1h = ((eh >>> 14) | (el << 18)) ^ ((eh >>> 18) | (el << 14)) ^ ((el >>> 9) | (eh << 23));
    const s1l = ((el >>> 14) | (eh << 18)) ^ ((el >>> 18) | (eh << 14)) ^ ((eh >>> 9) | (el << 23));
    // Kept uncut, because its part above 32 bits, at most 4, is added to t1h below.
    const t1l =
      (hl >>> 0) +
      (s1l >>> 0) +
      ((gl ^ (el & (fl ^ gl))) >>> 0) +
      (ROUND_CONSTANTS[i + 1]! >>> 0) +
      (w[i + 1]! >>> 0);
    const t1h =
      (hh + s1h + (gh ^ (eh & (fh ^ gh))) + ROUND_CONSTANTS[i]! + w[i]! + ((t1l / 2 ** 32) | 0)) |
      0;
    // Rotations by 28, 34 and 39; the last two swap the halves and rotate by 2 and 7.
    const s0h = ((ah >>> 28) | (al << 4)) ^ ((al >>> 2) | (ah << 30)) ^ ((al >>> 7) | (ah << 25));
    const s0l = ((al >>> 28) | (ah << 4)) ^ ((ah >>> 2) | (al << 30)) ^ ((ah >>> 7) | (al << 25));
    // The majority works bit by bit, so the halves need no carry between them.
    const mh = (ah & bh) | (ch & (ah | bh));
    const ml = (al & bl) | (cl & (al | bl));
    // From the last word to the first, so that each value moves on before it is replaced.
    hh = gh;
    hl = gl;
    gh = fh;
    gl = fl;
    fh = eh;
    fl = el;
    // The carry in t1l is already part of t1h, so only the one of this addition is missing. With
    // dl = 0xffffffff and t1l = 2, el is 1, which is less than dl, so 1 is carried. Both lines
    // have to run before dh and dl are replaced.
    el = (dl + t1l) | 0;
    eh = (dh + t1h + carry(el, dl)) | 0;
    dh = ch;
    dl = cl;
    ch = bh;
    cl = bl;
    bh = ah;
    bl = al;
    // `t1l >>> 0` drops the carry that t1h already has; otherwise it would count twice. Three
    // halves carry at most 2.
    const low = (t1l >>> 0) + (s0l >>> 0) + (ml >>> 0);
    al = low | 0;
    ah = (t1h + s0h + mh + ((low / 2 ** 32) | 0)) | 0;
  }
  addTo(state, 0, ah, al);
  addTo(state, 2, bh, bl);
  addTo(state, 4, ch, cl);
  addTo(state, 6, dh, dl);
  addTo(state, 8, eh, el);
  addTo(state, 10, fh, fl);
  addTo(state, 12, gh, gl);
  addTo(state, 14, hh, hl);
}

/**
 * Adds a 64-bit word to the one at `at` and `at + 1`, modulo 2 ** 64. If the low half is
 * 0xffffffff and `low` is 1, the sum is 0, less than 1, and the high half gets the carry.
 */
function addTo(state: Int32Array, at: number, high: number, low: number): void {
  const sum = (state[at + 1]! + low) | 0;
  state[at]! += high + carry(sum, low);
  state[at + 1] = sum;
}

/** The carry of an addition of two low halves. Either of the two addends can be passed. */
const carry = (sum: number, addend: number) => +(sum >>> 0 < addend >>> 0);
