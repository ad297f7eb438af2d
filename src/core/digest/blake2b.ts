// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const BLOCK_BYTES = 128;
/**
 * Twelve rounds with sixteen word indexes each, so `at` in `compress` takes the values 0, 16 and
 * so on up to 176.
 */
const ORDER_LENGTH = 12 * 16;

/** The message schedule: one row of word indexes for each round. The last two rounds repeat the first two. */
const ORDER = new Uint8Array(
  [
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
    [14, 10, 4, 8, 9, 15, 13, 6, 1, 12, 0, 2, 11, 7, 5, 3],
    [11, 8, 12, 0, 5, 2, 15, 13, 10, 14, 3, 6, 7, 1, 9, 4],
    [7, 9, 3, 1, 13, 12, 11, 14, 2, 6, 5, 10, 4, 0, 15, 8],
    [9, 0, 5, 7, 2, 4, 10, 15, 14, 1, 11, 12, 6, 8, 3, 13],
    [2, 12, 6, 10, 0, 11, 8, 3, 4, 13, 7, 5, 15, 14, 1, 9],
    [12, 5, 1, 15, 14, 13, 4, 10, 0, 7, 6, 3, 9, 2, 8, 11],
    [13, 11, 7, 14, 12, 1, 3, 9, 5, 0, 15, 4, 8, 6, 2, 10],
    [6, 15, 14, 9, 11, 3, 0, 8, 12, 2, 13, 7, 1, 4, 10, 5],
    [10, 2, 8, 4, 7, 6, 1, 5, 15, 11, 9, 14, 3, 12, 13, 0],
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15],
    [14, 10, 4, 8, 9, 15, 13, 6, 1, 12, 0, 2, 11, 7, 5, 3],
  ]
    .flat()
    .map((word) => 2 * word),
);

// Each 64-bit word is stored as two 32-bit words, the low one first.
const START = new Int32Array([
  0xf3bcc908, 0x6a09e667, 0x84caa73b, 0xbb67ae85, 0xfe94f82b, 0x3c6ef372, 0x5f1d36f1, 0xa54ff53a,
  0xade682d1, 0x510e527f, 0x2b3e6c1f, 0x9b05688c, 0xfb41bd6b, 0x1f83d9ab, 0x137e2179, 0x5be0cd19,
]);

/** BLAKE2b without a key (RFC 7693). */
export function blake2b(bytes: Uint8Array, digestBytes = 32): Uint8Array<ArrayBuffer> {
  // The condition is negated so that NaN is rejected too: every comparison with NaN is false.
  if (!(digestBytes >= 1 && digestBytes <= 64)) {
    throw new RangeError('blake2b digest size must be 1..64');
  }
  // A copy, because `compress` changes the state in place and also reads `START` for every block.
  const state = START.slice();
  // The digest size is mixed into the first word, 0x01010020 for 32 bytes. A short digest is
  // therefore not the beginning of a longer one of the same input.
  state[0]! ^= 0x01010000 ^ digestBytes;

  // Whole blocks are read in place as 32-bit words, and an Int32Array has to start at a multiple of 4 bytes.
  const aligned = bytes.byteOffset % 4 === 0 ? bytes : bytes.slice();
  // The shift rounds down, so one to three bytes at the end may be missing from this view. They
  // are never read through it, because the rest of the input goes through `last`. BLAKE2b reads
  // words with the low byte first, so the view relies on a little-endian machine.
  const words = new Int32Array(aligned.buffer, aligned.byteOffset, aligned.length >> 2);
  let offset = 0;
  // The comparison is strict because the last block needs the final mask, even if it is full. An
  // input of 128 bytes skips the loop, and one of 256 bytes runs it once.
  for (; bytes.length - offset > BLOCK_BYTES; offset += BLOCK_BYTES) {
    // `first` counts 32-bit words, hence the division by 4. The byte count includes the block
    // being compressed.
    compress(state, words, offset / 4, offset + BLOCK_BYTES, 0);
  }
  // The new array is filled with zeros, which pad a short last block. An empty input is compressed
  // as one block of zeros.
  const last = new Uint8Array(BLOCK_BYTES);
  last.set(bytes.subarray(offset));
  // The count is the true length of the input, without the padding. For 130 bytes the loop passes
  // 128 and this call passes 130.
  compress(state, new Int32Array(last.buffer), 0, bytes.length, -1);
  // The low halves come first in the state, so its bytes are already in the order of the digest.
  // `slice` copies, so the result has a buffer of exactly `digestBytes` bytes.
  return new Uint8Array(state.buffer).slice(0, digestBytes);
}

/**
 * The compression function, for the 32 half words of `m` from `first` on. `lastMask` is -1 for the last
 * block, else 0. It is unrolled, with a variable for every half word: a loop over arrays takes 50 % longer.
 */
function compress(
  state: Int32Array,
  m: Int32Array,
  first: number,
  bytesSoFar: number,
  lastMask: number,
): void {
  // biome-ignore format: a word per line.
  let l0 = state[0]!, h0 = state[1]!,
    l1 = state[2]!, h1 = state[3]!,
    l2 = state[4]!, h2 = state[5]!,
    l3 = state[6]!, h3 = state[7]!,
    l4 = state[8]!, h4 = state[9]!,
    l5 = state[10]!, h5 = state[11]!,
    l6 = state[12]!, h6 = state[13]!,
    l7 = state[14]!, h7 = state[15]!,
    l8 = START[0]!, h8 = START[1]!,
    l9 = START[2]!, h9 = START[3]!,
    l10 = START[4]!, h10 = START[5]!,
    l11 = START[6]!, h11 = START[7]!,
    l12 = START[8]! ^ bytesSoFar, h12 = START[9]! ^ (bytesSoFar / 2 ** 32),
    l13 = START[10]!, h13 = START[11]!,
    l14 = START[12]! ^ lastMask, h14 = START[13]! ^ lastMask,
    l15 = START[14]!, h15 = START[15]!;
  // Index in `m` of the low half of the current message word. The high half follows at `w + 1`.
  let w: number;
  // Holds either a sum before the message word is added, or a low half that is about to be
  // overwritten.
  let t: number;

  // biome-ignore format: a paragraph per column, then per diagonal.
  for (let at = 0; at < ORDER_LENGTH; at += 16) {
    // A round consists of eight groups of the same steps, each using two message words. The first
    // four groups mix the columns and share no variables. The other four mix the diagonals and
    // need the results of all columns. `ORDER` already holds doubled indexes: the second round
    // starts with word 14, so `w` is `first + 28`.
    w = first + ORDER[at]!;
    // A 64-bit addition in halves. If `l0` is 0xffffffff and `l4` is 1, `t` becomes 0, which is
    // below 1 unsigned, so 1 is carried into `h0`.
    t = (l0 + l4) | 0; h0 = (((h0 + h4) | 0) + carry(t, l4)) | 0;
    // The message word is added separately because the sum of three low halves can carry 2, while
    // one comparison detects only 1.
    l0 = (t + m[w]!) | 0; h0 = (((h0 + m[w + 1]!) | 0) + carry(l0, t)) | 0;
    // XOR, then a rotation by 32 bits, which only swaps the halves. `t` keeps the new high half
    // while `l12` is overwritten.
    t = l12 ^ l0; l12 = h12 ^ h0; h12 = t;
    l8 = (l8 + l12) | 0; h8 = (((h8 + h12) | 0) + carry(l8, l12)) | 0;
    // XOR, then a rotation to the right by 24 bits. The bits that leave one half enter the other,
    // so both results need both old halves: `t` keeps the low one, and `h4` is assigned last.
    t = l4 ^ l8; h4 ^= h8; l4 = (t >>> 24) | (h4 << 8); h4 = (h4 >>> 24) | (t << 8);
    // The second half of the group repeats the steps with the next message word and rotates by 16
    // and 63 bits instead of 32 and 24.
    w = first + ORDER[at + 1]!;
    t = (l0 + l4) | 0; h0 = (((h0 + h4) | 0) + carry(t, l4)) | 0;
    l0 = (t + m[w]!) | 0; h0 = (((h0 + m[w + 1]!) | 0) + carry(l0, t)) | 0;
    t = l12 ^ l0; h12 ^= h0; l12 = (t >>> 16) | (h12 << 16); h12 = (h12 >>> 16) | (t << 16);
    l8 = (l8 + l12) | 0; h8 = (((h8 + h12) | 0) + carry(l8, l12)) | 0;
    // A rotation to the right by 63 bits, written as one to the left by 1 bit.
    t = l4 ^ l8; h4 ^= h8; l4 = (t << 1) | (h4 >>> 31); h4 = (h4 << 1) | (t >>> 31);

    // The second column: words 1, 5, 9 and 13.
    w = first + ORDER[at + 2]!;
    t = (l1 + l5) | 0; h1 = (((h1 + h5) | 0) + carry(t, l5)) | 0;
    l1 = (t + m[w]!) | 0; h1 = (((h1 + m[w + 1]!) | 0) + carry(l1, t)) | 0;
    t = l13 ^ l1; l13 = h13 ^ h1; h13 = t;
    l9 = (l9 + l13) | 0; h9 = (((h9 + h13) | 0) + carry(l9, l13)) | 0;
    t = l5 ^ l9; h5 ^= h9; l5 = (t >>> 24) | (h5 << 8); h5 = (h5 >>> 24) | (t << 8);
    w = first + ORDER[at + 3]!;
    t = (l1 + l5) | 0; h1 = (((h1 + h5) | 0) + carry(t, l5)) | 0;
    l1 = (t + m[w]!) | 0; h1 = (((h1 + m[w + 1]!) | 0) + carry(l1, t)) | 0;
    t = l13 ^ l1; h13 ^= h1; l13 = (t >>> 16) | (h13 << 16); h13 = (h13 >>> 16) | (t << 16);
    l9 = (l9 + l13) | 0; h9 = (((h9 + h13) | 0) + carry(l9, l13)) | 0;
    t = l5 ^ l9; h5 ^= h9; l5 = (t << 1) | (h5 >>> 31); h5 = (h5 << 1) | (t >>> 31);

    w = first + ORDER[at + 4]!;
    t = (l2 + l6) | 0; h2 = (((h2 + h6) | 0) + carry(t, l6)) | 0;
    l2 = (t + m[w]!) | 0; h2 = (((h2 + m[w + 1]!) | 0) + carry(l2, t)) | 0;
    t = l14 ^ l2; l14 = h14 ^ h2; h14 = t;
    l10 = (l10 + l14) | 0; h10 = (((h10 + h14) | 0) + carry(l10, l14)) | 0;
    t = l6 ^ l10; h6 ^= h10; l6 = (t >>> 24) | (h6 << 8); h6 = (h6 >>> 24) | (t << 8);
    w = first + ORDER[at + 5]!;
    t = (l2 + l6) | 0; h2 = (((h2 + h6) | 0) + carry(t, l6)) | 0;
    l2 = (t + m[w]!) | 0; h2 = (((h2 + m[w + 1]!) | 0) + carry(l2, t)) | 0;
    t = l14 ^ l2; h14 ^= h2; l14 = (t >>> 16) | (h14 << 16); h14 = (h14 >>> 16) | (t << 16);
    l10 = (l10 + l14) | 0; h10 = (((h10 + h14) | 0) + carry(l10, l14)) | 0;
    t = l6 ^ l10; h6 ^= h10; l6 = (t << 1) | (h6 >>> 31); h6 = (h6 << 1) | (t >>> 31);

    w = first + ORDER[at + 6]!;
    t = (l3 + l7) | 0; h3 = (((h3 + h7) | 0) + carry(t, l7)) | 0;
    l3 = (t + m[w]!) | 0; h3 = (((h3 + m[w + 1]!) | 0) + carry(l3, t)) | 0;
    t = l15 ^ l3; l15 = h15 ^ h3; h15 = t;
    l11 = (l11 + l15) | 0; h11 = (((h11 + h15) | 0) + carry(l11, l15)) | 0;
    t = l7 ^ l11; h7 ^= h11; l7 = (t >>> 24) | (h7 << 8); h7 = (h7 >>> 24) | (t << 8);
    w = first + ORDER[at + 7]!;
    t = (l3 + l7) | 0; h3 = (((h3 + h7) | 0) + carry(t, l7)) | 0;
    l3 = (t + m[w]!) | 0; h3 = (((h3 + m[w + 1]!) | 0) + carry(l3, t)) | 0;
    t = l15 ^ l3; h15 ^= h3; l15 = (t >>> 16) | (h15 << 16); h15 = (h15 >>> 16) | (t << 16);
    l11 = (l11 + l15) | 0; h11 = (((h11 + h15) | 0) + carry(l11, l15)) | 0;
    t = l7 ^ l11; h7 ^= h11; l7 = (t << 1) | (h7 >>> 31); h7 = (h7 << 1) | (t >>> 31);

    // The first diagonal: words 0, 5, 10 and 15. From here on each group takes one word from each
    // of the four columns.
    w = first + ORDER[at + 8]!;
    t = (l0 + l5) | 0; h0 = (((h0 + h5) | 0) + carry(t, l5)) | 0;
    l0 = (t + m[w]!) | 0; h0 = (((h0 + m[w + 1]!) | 0) + carry(l0, t)) | 0;
    t = l15 ^ l0; l15 = h15 ^ h0; h15 = t;
    l10 = (l10 + l15) | 0; h10 = (((h10 + h15) | 0) + carry(l10, l15)) | 0;
    t = l5 ^ l10; h5 ^= h10; l5 = (t >>> 24) | (h5 << 8); h5 = (h5 >>> 24) | (t << 8);
    w = first + ORDER[at + 9]!;
    t = (l0 + l5) | 0; h0 = (((h0 + h5) | 0) + carry(t, l5)) | 0;
    l0 = (t + m[w]!) | 0; h0 = (((h0 + m[w + 1]!) | 0) + carry(l0, t)) | 0;
    t = l15 ^ l0; h15 ^= h0; l15 = (t >>> 16) | (h15 << 16); h15 = (h15 >>> 16) | (t << 16);
    l10 = (l10 + l15) | 0; h10 = (((h10 + h15) | 0) + carry(l10, l15)) | 0;
    t = l5 ^ l10; h5 ^= h10; l5 = (t << 1) | (h5 >>> 31); h5 = (h5 << 1) | (t >>> 31);

    // The second diagonal wraps around in its last word: 1, 6, 11 and 12.
    w = first + ORDER[at + 10]!;
    t = (l1 + l6) | 0; h1 = (((h1 + h6) | 0) + carry(t, l6)) | 0;
    l1 = (t + m[w]!) | 0; h1 = (((h1 + m[w + 1]!) | 0) + carry(l1, t)) | 0;
    t = l12 ^ l1; l12 = h12 ^ h1; h12 = t;
    l11 = (l11 + l12) | 0; h11 = (((h11 + h12) | 0) + carry(l11, l12)) | 0;
    t = l6 ^ l11; h6 ^= h11; l6 = (t >>> 24) | (h6 << 8); h6 = (h6 >>> 24) | (t << 8);
    w = first + ORDER[at + 11]!;
    t = (l1 + l6) | 0; h1 = (((h1 + h6) | 0) + carry(t, l6)) | 0;
    l1 = (t + m[w]!) | 0; h1 = (((h1 + m[w + 1]!) | 0) + carry(l1, t)) | 0;
    t = l12 ^ l1; h12 ^= h1; l12 = (t >>> 16) | (h12 << 16); h12 = (h12 >>> 16) | (t << 16);
    l11 = (l11 + l12) | 0; h11 = (((h11 + h12) | 0) + carry(l11, l12)) | 0;
    t = l6 ^ l11; h6 ^= h11; l6 = (t << 1) | (h6 >>> 31); h6 = (h6 << 1) | (t >>> 31);

    // Words 2, 7, 8 and 13.
    w = first + ORDER[at + 12]!;
    t = (l2 + l7) | 0; h2 = (((h2 + h7) | 0) + carry(t, l7)) | 0;
    l2 = (t + m[w]!) | 0; h2 = (((h2 + m[w + 1]!) | 0) + carry(l2, t)) | 0;
    t = l13 ^ l2; l13 = h13 ^ h2; h13 = t;
    l8 = (l8 + l13) | 0; h8 = (((h8 + h13) | 0) + carry(l8, l13)) | 0;
    t = l7 ^ l8; h7 ^= h8; l7 = (t >>> 24) | (h7 << 8); h7 = (h7 >>> 24) | (t << 8);
    w = first + ORDER[at + 13]!;
    t = (l2 + l7) | 0; h2 = (((h2 + h7) | 0) + carry(t, l7)) | 0;
    l2 = (t + m[w]!) | 0; h2 = (((h2 + m[w + 1]!) | 0) + carry(l2, t)) | 0;
    t = l13 ^ l2; h13 ^= h2; l13 = (t >>> 16) | (h13 << 16); h13 = (h13 >>> 16) | (t << 16);
    l8 = (l8 + l13) | 0; h8 = (((h8 + h13) | 0) + carry(l8, l13)) | 0;
    t = l7 ^ l8; h7 ^= h8; l7 = (t << 1) | (h7 >>> 31); h7 = (h7 << 1) | (t >>> 31);

    // Words 3, 4, 9 and 14. This group changes `l4` and `h4`, which the first column of the next
    // round reads.
    w = first + ORDER[at + 14]!;
    t = (l3 + l4) | 0; h3 = (((h3 + h4) | 0) + carry(t, l4)) | 0;
    l3 = (t + m[w]!) | 0; h3 = (((h3 + m[w + 1]!) | 0) + carry(l3, t)) | 0;
    t = l14 ^ l3; l14 = h14 ^ h3; h14 = t;
    l9 = (l9 + l14) | 0; h9 = (((h9 + h14) | 0) + carry(l9, l14)) | 0;
    t = l4 ^ l9; h4 ^= h9; l4 = (t >>> 24) | (h4 << 8); h4 = (h4 >>> 24) | (t << 8);
    w = first + ORDER[at + 15]!;
    t = (l3 + l4) | 0; h3 = (((h3 + h4) | 0) + carry(t, l4)) | 0;
    l3 = (t + m[w]!) | 0; h3 = (((h3 + m[w + 1]!) | 0) + carry(l3, t)) | 0;
    t = l14 ^ l3; h14 ^= h3; l14 = (t >>> 16) | (h14 << 16); h14 = (h14 >>> 16) | (t << 16);
    l9 = (l9 + l14) | 0; h9 = (((h9 + h14) | 0) + carry(l9, l14)) | 0;
    t = l4 ^ l9; h4 ^= h9; l4 = (t << 1) | (h4 >>> 31); h4 = (h4 << 1) | (t >>> 31);
  }
  // Both halves of the working words are folded into the old state, which then serves as input for
  // the next block. Entries with an even index are low halves, the others high halves.
  state[0]! ^= l0 ^ l8;
  state[1]! ^= h0 ^ h8;
  state[2]! ^= l1 ^ l9;
  state[3]! ^= h1 ^ h9;
  state[4]! ^= l2 ^ l10;
  state[5]! ^= h2 ^ h10;
  state[6]! ^= l3 ^ l11;
  state[7]! ^= h3 ^ h11;
  state[8]! ^= l4 ^ l12;
  state[9]! ^= h4 ^ h12;
  state[10]! ^= l5 ^ l13;
  state[11]! ^= h5 ^ h13;
  state[12]! ^= l6 ^ l14;
  state[13]! ^= h6 ^ h14;
  state[14]! ^= l7 ^ l15;
  state[15]! ^= h7 ^ h15;
}

/** The carry of an addition of two low halves. Either of the two addends can be passed. */
const carry = (sum: number, addend: number) => +(sum >>> 0 < addend >>> 0);
