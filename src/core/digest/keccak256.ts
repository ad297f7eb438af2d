// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const ROUNDS = 24;
/**
 * The other 64 of the state's 200 bytes never meet the input directly. The rate is 17 lanes, which
 * is 34 words of the state.
 */
const RATE_BYTES = 136;

/**
 * The 25 lanes of 64 bits in bit-interleaved form: one word holds a lane's even bits, the next one its odd
 * bits. A rotation of the lane is then two rotations of 32-bit words.
 */
const state = new Int32Array(50);
/**
 * Each round of permute reads one of the two arrays and writes the other.
 */
const scratch = new Int32Array(50);
/**
 * Has to be all zero between calls: only the rest of the input and two padding bits are written to
 * it, and the zeros between them belong to the padding.
 */
const lastBlock = new Uint8Array(RATE_BYTES);
/**
 * Computed while the module loads, so ROUNDS has to stand above this line.
 */
const ROUND_CONSTANTS = roundConstants();

/** Keccak-256 as Ethereum uses it, with the original padding, which differs from SHA-3's. */
export function keccak256(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  // 300 bytes give 272 whole ones and a rest of 28. With 136 bytes the rest is empty, and a block
  // of mere padding still follows.
  const wholeBytes = bytes.length - (bytes.length % RATE_BYTES);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  for (let offset = 0; offset < wholeBytes; offset += RATE_BYTES) absorb(view, offset);

  lastBlock.set(bytes.subarray(wholeBytes));
  lastBlock[bytes.length - wholeBytes] = 0x01;
  // ORed, because a rest of 135 bytes puts both ends of the padding into this one byte, which then
  // becomes 0x81.
  lastBlock[RATE_BYTES - 1]! |= 0x80;
  absorb(new DataView(lastBlock.buffer), 0);

  const digest = new Uint8Array(32);
  const digestView = new DataView(digest.buffer);
  // The digest is the first four lanes, eight words. Each pass merges the two halves of a lane
  // again: the lower 16 bits of both words make its low 32 bits, the upper 16 its high ones. Lanes
  // are little-endian, so i = 2 fills bytes 8 to 15.
  for (let i = 0; i < 8; i += 2) {
    const even = state[i]!;
    const odd = state[i + 1]!;
    digestView.setInt32(4 * i, spreadBits(even) | (spreadBits(odd) << 1), true);
    digestView.setInt32(4 * i + 4, spreadBits(even >>> 16) | (spreadBits(odd >>> 16) << 1), true);
  }
  // The input may have been a secret.
  state.fill(0);
  // Still holds the state before the last round. The zeros in `state` matter to the next call too,
  // because absorb XORs into whatever is there.
  scratch.fill(0);
  lastBlock.fill(0);
  return digest;
}

/**
 * XORs one block into the first 34 words and permutes. The last 16 words change only through the
 * permutation.
 */
function absorb(view: DataView, offset: number): void {
  for (let i = 0; i < RATE_BYTES / 4; i += 2) {
    const low = view.getInt32(offset + 4 * i, true);
    const high = view.getInt32(offset + 4 * i + 4, true);
    // The low word's bits go to the lower 16 and the high word's to the upper 16. If low is
    // 0b0110, its even bits gather to 0b10, and after the shift by one its odd bits gather to
    // 0b01.
    state[i]! ^= gatherBits(low) | (gatherBits(high) << 16);
    state[i + 1]! ^= gatherBits(low >>> 1) | (gatherBits(high >>> 1) << 16);
  }
  permute();
}

/** The permutation Keccak-f[1600], unrolled: loops over tables take several times as long. */
function permute(): void {
  let a = state;
  let next = scratch;
  let b0: number;
  let b1: number;
  let b2: number;
  let b3: number;
  let b4: number;
  // biome-ignore format: the columns, then a paragraph for either half of each row.
  for (let round = 0; round < ROUNDS; round += 1) {
    // The parity of each of the five columns. Lane x of row y is at words 2 * (x + 5 * y) and one
    // above, so c0 and c1 are the even and odd halves of column 0.
    const c0 = a[0]! ^ a[10]! ^ a[20]! ^ a[30]! ^ a[40]!;
    const c1 = a[1]! ^ a[11]! ^ a[21]! ^ a[31]! ^ a[41]!;
    const c2 = a[2]! ^ a[12]! ^ a[22]! ^ a[32]! ^ a[42]!;
    const c3 = a[3]! ^ a[13]! ^ a[23]! ^ a[33]! ^ a[43]!;
    const c4 = a[4]! ^ a[14]! ^ a[24]! ^ a[34]! ^ a[44]!;
    const c5 = a[5]! ^ a[15]! ^ a[25]! ^ a[35]! ^ a[45]!;
    const c6 = a[6]! ^ a[16]! ^ a[26]! ^ a[36]! ^ a[46]!;
    const c7 = a[7]! ^ a[17]! ^ a[27]! ^ a[37]! ^ a[47]!;
    const c8 = a[8]! ^ a[18]! ^ a[28]! ^ a[38]! ^ a[48]!;
    const c9 = a[9]! ^ a[19]! ^ a[29]! ^ a[39]! ^ a[49]!;
    // Each column takes the parity of its left neighbour and that of its right one rotated by one
    // bit. That rotation makes odd bits even, so d0 uses the odd half c3, turned by one, while d1
    // takes the even half c2 unturned.
    const d0 = c8 ^ turn(c3, 1); const d1 = c9 ^ c2;
    const d2 = c0 ^ turn(c5, 1); const d3 = c1 ^ c4;
    const d4 = c2 ^ turn(c7, 1); const d5 = c3 ^ c6;
    const d6 = c4 ^ turn(c9, 1); const d7 = c5 ^ c8;
    const d8 = c6 ^ turn(c1, 1); const d9 = c7 ^ c0;

    // Each paragraph collects the five lanes of a new row from their old places. A lane rotated by
    // 44 turns both halves by 22. One rotated by 43 swaps them: the even half comes from the odd
    // word a[25] turned by 22, the odd half from a[24] turned by 21.
    b0 = a[0]! ^ d0; b1 = turn(a[12]! ^ d2, 22); b2 = turn(a[25]! ^ d5, 22);
    b3 = turn(a[37]! ^ d7, 11); b4 = turn(a[48]! ^ d8, 7);
    // Every lane is mixed with the next two of its row. Only the first lane of the first row also
    // gets the round constant, one word for each half.
    next[0] = b0 ^ (~b1 & b2) ^ ROUND_CONSTANTS[2 * round]!;
    next[2] = b1 ^ (~b2 & b3); next[4] = b2 ^ (~b3 & b4);
    next[6] = b3 ^ (~b4 & b0); next[8] = b4 ^ (~b0 & b1);

    b0 = a[1]! ^ d1; b1 = turn(a[13]! ^ d3, 22); b2 = turn(a[24]! ^ d4, 21);
    b3 = turn(a[36]! ^ d6, 10); b4 = turn(a[49]! ^ d9, 7);
    next[1] = b0 ^ (~b1 & b2) ^ ROUND_CONSTANTS[2 * round + 1]!;
    next[3] = b1 ^ (~b2 & b3); next[5] = b2 ^ (~b3 & b4);
    next[7] = b3 ^ (~b4 & b0); next[9] = b4 ^ (~b0 & b1);

    b0 = turn(a[6]! ^ d6, 14); b1 = turn(a[18]! ^ d8, 10); b2 = turn(a[21]! ^ d1, 2);
    b3 = turn(a[33]! ^ d3, 23); b4 = turn(a[45]! ^ d5, 31);
    next[10] = b0 ^ (~b1 & b2); next[12] = b1 ^ (~b2 & b3);
    next[14] = b2 ^ (~b3 & b4); next[16] = b3 ^ (~b4 & b0);
    next[18] = b4 ^ (~b0 & b1);

    b0 = turn(a[7]! ^ d7, 14); b1 = turn(a[19]! ^ d9, 10); b2 = turn(a[20]! ^ d0, 1);
    b3 = turn(a[32]! ^ d2, 22); b4 = turn(a[44]! ^ d4, 30);
    next[11] = b0 ^ (~b1 & b2); next[13] = b1 ^ (~b2 & b3);
    next[15] = b2 ^ (~b3 & b4); next[17] = b3 ^ (~b4 & b0);
    next[19] = b4 ^ (~b0 & b1);

    b0 = turn(a[3]! ^ d3, 1); b1 = turn(a[14]! ^ d4, 3); b2 = turn(a[27]! ^ d7, 13);
    b3 = turn(a[38]! ^ d8, 4); b4 = turn(a[40]! ^ d0, 9);
    next[20] = b0 ^ (~b1 & b2); next[22] = b1 ^ (~b2 & b3);
    next[24] = b2 ^ (~b3 & b4); next[26] = b3 ^ (~b4 & b0);
    next[28] = b4 ^ (~b0 & b1);

    // A rotation by one leaves the new odd half equal to the old even one, so a[2] isn't turned
    // here, though a[3] is turned by one above.
    b0 = a[2]! ^ d2; b1 = turn(a[15]! ^ d5, 3); b2 = turn(a[26]! ^ d6, 12);
    b3 = turn(a[39]! ^ d9, 4); b4 = turn(a[41]! ^ d1, 9);
    next[21] = b0 ^ (~b1 & b2); next[23] = b1 ^ (~b2 & b3);
    next[25] = b2 ^ (~b3 & b4); next[27] = b3 ^ (~b4 & b0);
    next[29] = b4 ^ (~b0 & b1);

    b0 = turn(a[9]! ^ d9, 14); b1 = turn(a[10]! ^ d0, 18); b2 = turn(a[22]! ^ d2, 5);
    b3 = turn(a[35]! ^ d5, 8); b4 = turn(a[46]! ^ d6, 28);
    next[30] = b0 ^ (~b1 & b2); next[32] = b1 ^ (~b2 & b3);
    next[34] = b2 ^ (~b3 & b4); next[36] = b3 ^ (~b4 & b0);
    next[38] = b4 ^ (~b0 & b1);

    b0 = turn(a[8]! ^ d8, 13); b1 = turn(a[11]! ^ d1, 18); b2 = turn(a[23]! ^ d3, 5);
    b3 = turn(a[34]! ^ d4, 7); b4 = turn(a[47]! ^ d7, 28);
    next[31] = b0 ^ (~b1 & b2); next[33] = b1 ^ (~b2 & b3);
    next[35] = b2 ^ (~b3 & b4); next[37] = b3 ^ (~b4 & b0);
    next[39] = b4 ^ (~b0 & b1);

    b0 = turn(a[4]! ^ d4, 31); b1 = turn(a[17]! ^ d7, 28); b2 = turn(a[29]! ^ d9, 20);
    b3 = turn(a[31]! ^ d1, 21); b4 = turn(a[42]! ^ d2, 1);
    next[40] = b0 ^ (~b1 & b2); next[42] = b1 ^ (~b2 & b3);
    next[44] = b2 ^ (~b3 & b4); next[46] = b3 ^ (~b4 & b0);
    next[48] = b4 ^ (~b0 & b1);

    b0 = turn(a[5]! ^ d5, 31); b1 = turn(a[16]! ^ d6, 27); b2 = turn(a[28]! ^ d8, 19);
    b3 = turn(a[30]! ^ d0, 20); b4 = turn(a[43]! ^ d3, 1);
    next[41] = b0 ^ (~b1 & b2); next[43] = b1 ^ (~b2 & b3);
    next[45] = b2 ^ (~b3 & b4); next[47] = b3 ^ (~b4 & b0);
    next[49] = b4 ^ (~b0 & b1);

    // The roles swap after each round. As the number of rounds is even, the last one writes to
    // `state`, where keccak256 and absorb expect the result.
    const done = next; next = a; a = done;
  }
}

/** Moves the even bits of a word into its lower half. */
function gatherBits(word: number): number {
  // Each step closes gaps twice as wide as the last. 0x50 has bits 4 and 6 set and goes through
  // 0x30 to 0x0c, which is bits 2 and 3.
  let bits = word & 0x55555555;
  bits = (bits | (bits >>> 1)) & 0x33333333;
  bits = (bits | (bits >>> 2)) & 0x0f0f0f0f;
  bits = (bits | (bits >>> 4)) & 0x00ff00ff;
  return (bits | (bits >>> 8)) & 0x0000ffff;
}

/** Spreads the bits of the lower half over the even bits of a word. */
function spreadBits(half: number): number {
  // The steps of gatherBits backwards: 0x0c becomes 0x30 and then 0x50.
  let bits = half & 0x0000ffff;
  bits = (bits | (bits << 8)) & 0x00ff00ff;
  bits = (bits | (bits << 4)) & 0x0f0f0f0f;
  bits = (bits | (bits << 2)) & 0x33333333;
  return (bits | (bits << 1)) & 0x55555555;
}

/**
 * Derives the constants from a shift register of eight bits, in the interleaved form of the state.
 */
function roundConstants(): Int32Array {
  const constants = new Int32Array(2 * ROUNDS);
  let register = 1;
  for (let round = 0; round < ROUNDS; round += 1) {
    for (let i = 0; i < 7; i += 1) {
      // The register decides on bits 0, 1, 3, 7, 15, 31 and 63 of the lane. Only bit 0 is even;
      // the others go to the odd word at half their position, so 63 becomes bit 31.
      const bit = 2 ** i - 1;
      if (register & 1) constants[2 * round + (bit & 1)]! |= 1 << (bit >> 1);
      // If bit 7 is set, the XOR removes the ninth bit and feeds 0x71 back: 0x80 becomes 0x71. The
      // register so stays within eight bits.
      register = (register << 1) ^ ((register >> 7) * 0x171);
    }
  }
  return constants;
}

/**
 * Rotates left. As a const it has no value until the module has loaded, so roundConstants couldn't
 * call it.
 */
const turn = (word: number, bits: number) => (word << bits) | (word >>> (32 - bits));
