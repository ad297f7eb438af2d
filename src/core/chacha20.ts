// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const BLOCK_BYTES = 64;

/** ChaCha20 (RFC 8439) with a block counter that starts at 0. The same call encrypts and decrypts. */
export function chacha20(
  key: Uint8Array,
  nonce: Uint8Array,
  data: Uint8Array,
): Uint8Array<ArrayBuffer> {
  const state = startState(key, nonce);
  const output = new Uint8Array(data.length);
  // The part that fills whole blocks: for 150 bytes it is 128, which leaves 22 for the last step.
  const wholeBytes = data.length - (data.length % BLOCK_BYTES);
  // The loop reads 32-bit words, and an Int32Array has to start at a multiple of 4 bytes.
  const aligned = data.byteOffset % 4 === 0 ? data : data.slice();
  // May be a view of the caller's own memory, so it must only be read.
  const source = new Int32Array(aligned.buffer, aligned.byteOffset, wholeBytes / 4);
  // Shares its memory with `output`, so the words written here need no copying.
  const target = new Int32Array(output.buffer, 0, wholeBytes / 4);
  // 16 words are one block of 64 bytes: 128 bytes take two passes, at 0 and 16.
  for (let at = 0; at < source.length; at += 16) mixBlock(state, source, target, at);

  if (wholeBytes < data.length) {
    // `mixBlock` handles 16 words at a time, so the rest is padded with zeros to a full block.
    const last = new Uint8Array(BLOCK_BYTES);
    last.set(data.subarray(wholeBytes));
    const words = new Int32Array(last.buffer);
    // Source and target may be the same array, because each word is read before it is overwritten.
    mixBlock(state, words, words, 0);
    // Only the real bytes are copied: 22 of 64 in the example. The whole block wouldn't fit in
    // `output`, and `set` would throw.
    output.set(last.subarray(0, data.length - wholeBytes), wholeBytes);
  }
  // Wipes the copy of the key in the state. The caller's key is untouched.
  state.fill(0);
  return output;
}

/**
 * Lays out the 16 state words: constants in 0 to 3, the key in 4 to 11, the block counter in 12
 * and the nonce in 13 to 15. The counter's four bytes, 48 to 51, are left at zero.
 */
function startState(key: Uint8Array, nonce: Uint8Array): Int32Array {
  // A short key would silently be padded with zeros.
  if (key.length !== 32 || nonce.length !== 12) throw new RangeError('chacha20: key or nonce');
  const bytes = new Uint8Array(BLOCK_BYTES);
  bytes.set(key, 16);
  bytes.set(nonce, 52);
  // A view of the same bytes, so key and nonce are already in place as words.
  const state = new Int32Array(bytes.buffer);
  state.set([0x61707865, 0x3320646e, 0x79622d32, 0x6b206574]);
  return state;
}

/** XORs the next 16 words of the key stream with the words of `source` that start at `at`. */
function mixBlock(state: Int32Array, source: Int32Array, target: Int32Array, at: number): void {
  // biome-ignore format: four words per line.
  let x0 = state[0]!, x1 = state[1]!, x2 = state[2]!, x3 = state[3]!,
    x4 = state[4]!, x5 = state[5]!, x6 = state[6]!, x7 = state[7]!,
    x8 = state[8]!, x9 = state[9]!, x10 = state[10]!, x11 = state[11]!,
    x12 = state[12]!, x13 = state[13]!, x14 = state[14]!, x15 = state[15]!;

  // biome-ignore format: two lines per column, then per diagonal.
  for (let round = 0; round < 20; round += 2) {
    // Two lines make one quarter round, with rotations by 16, 12, 8 and 7. `| 0` wraps each sum to
    // 32 bits. Without it, the sums could outgrow the range in which numbers are exact.
    x0 = (x0 + x4) | 0; x12 = turn(x12 ^ x0, 16); x8 = (x8 + x12) | 0; x4 = turn(x4 ^ x8, 12);
    x0 = (x0 + x4) | 0; x12 = turn(x12 ^ x0, 8); x8 = (x8 + x12) | 0; x4 = turn(x4 ^ x8, 7);
    x1 = (x1 + x5) | 0; x13 = turn(x13 ^ x1, 16); x9 = (x9 + x13) | 0; x5 = turn(x5 ^ x9, 12);
    x1 = (x1 + x5) | 0; x13 = turn(x13 ^ x1, 8); x9 = (x9 + x13) | 0; x5 = turn(x5 ^ x9, 7);
    x2 = (x2 + x6) | 0; x14 = turn(x14 ^ x2, 16); x10 = (x10 + x14) | 0; x6 = turn(x6 ^ x10, 12);
    x2 = (x2 + x6) | 0; x14 = turn(x14 ^ x2, 8); x10 = (x10 + x14) | 0; x6 = turn(x6 ^ x10, 7);
    x3 = (x3 + x7) | 0; x15 = turn(x15 ^ x3, 16); x11 = (x11 + x15) | 0; x7 = turn(x7 ^ x11, 12);
    x3 = (x3 + x7) | 0; x15 = turn(x15 ^ x3, 8); x11 = (x11 + x15) | 0; x7 = turn(x7 ^ x11, 7);
    // The diagonals combine words from four different columns, here 0, 5, 10 and 15, so that
    // changes spread over the whole block.
    x0 = (x0 + x5) | 0; x15 = turn(x15 ^ x0, 16); x10 = (x10 + x15) | 0; x5 = turn(x5 ^ x10, 12);
    x0 = (x0 + x5) | 0; x15 = turn(x15 ^ x0, 8); x10 = (x10 + x15) | 0; x5 = turn(x5 ^ x10, 7);
    x1 = (x1 + x6) | 0; x12 = turn(x12 ^ x1, 16); x11 = (x11 + x12) | 0; x6 = turn(x6 ^ x11, 12);
    x1 = (x1 + x6) | 0; x12 = turn(x12 ^ x1, 8); x11 = (x11 + x12) | 0; x6 = turn(x6 ^ x11, 7);
    x2 = (x2 + x7) | 0; x13 = turn(x13 ^ x2, 16); x8 = (x8 + x13) | 0; x7 = turn(x7 ^ x8, 12);
    x2 = (x2 + x7) | 0; x13 = turn(x13 ^ x2, 8); x8 = (x8 + x13) | 0; x7 = turn(x7 ^ x8, 7);
    x3 = (x3 + x4) | 0; x14 = turn(x14 ^ x3, 16); x9 = (x9 + x14) | 0; x4 = turn(x4 ^ x9, 12);
    x3 = (x3 + x4) | 0; x14 = turn(x14 ^ x3, 8); x9 = (x9 + x14) | 0; x4 = turn(x4 ^ x9, 7);
  }

  // Adding the starting words back keeps the rounds from being run backwards to the key. The sum
  // needs no `| 0`, since `^` reduces it to 32 bits.
  target[at] = source[at]! ^ (x0 + state[0]!);
  target[at + 1] = source[at + 1]! ^ (x1 + state[1]!);
  target[at + 2] = source[at + 2]! ^ (x2 + state[2]!);
  target[at + 3] = source[at + 3]! ^ (x3 + state[3]!);
  target[at + 4] = source[at + 4]! ^ (x4 + state[4]!);
  target[at + 5] = source[at + 5]! ^ (x5 + state[5]!);
  target[at + 6] = source[at + 6]! ^ (x6 + state[6]!);
  target[at + 7] = source[at + 7]! ^ (x7 + state[7]!);
  target[at + 8] = source[at + 8]! ^ (x8 + state[8]!);
  target[at + 9] = source[at + 9]! ^ (x9 + state[9]!);
  target[at + 10] = source[at + 10]! ^ (x10 + state[10]!);
  target[at + 11] = source[at + 11]! ^ (x11 + state[11]!);
  target[at + 12] = source[at + 12]! ^ (x12 + state[12]!);
  target[at + 13] = source[at + 13]! ^ (x13 + state[13]!);
  target[at + 14] = source[at + 14]! ^ (x14 + state[14]!);
  target[at + 15] = source[at + 15]! ^ (x15 + state[15]!);
  // Moves the shared state on to the next block. Blocks must therefore be mixed in order, with the
  // partial one last.
  state[12]! += 1;
}

/**
 * Rotates left. `>>>` fills with zeros where `>>` would copy the sign bit: 0x80000001 turned by 8
 * gives 0x100 | 0x80 = 0x180.
 */
const turn = (word: number, bits: number) => (word << bits) | (word >>> (32 - bits));
