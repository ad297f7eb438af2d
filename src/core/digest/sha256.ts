// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const ROUND_CONSTANTS = new Int32Array([
  0x428a2f98, 0x71374491, 0xb5c0fbcf, 0xe9b5dba5, 0x3956c25b, 0x59f111f1, 0x923f82a4, 0xab1c5ed5,
  0xd807aa98, 0x12835b01, 0x243185be, 0x550c7dc3, 0x72be5d74, 0x80deb1fe, 0x9bdc06a7, 0xc19bf174,
  0xe49b69c1, 0xefbe4786, 0x0fc19dc6, 0x240ca1cc, 0x2de92c6f, 0x4a7484aa, 0x5cb0a9dc, 0x76f988da,
  0x983e5152, 0xa831c66d, 0xb00327c8, 0xbf597fc7, 0xc6e00bf3, 0xd5a79147, 0x06ca6351, 0x14292967,
  0x27b70a85, 0x2e1b2138, 0x4d2c6dfc, 0x53380d13, 0x650a7354, 0x766a0abb, 0x81c2c92e, 0x92722c85,
  0xa2bfe8a1, 0xa81a664b, 0xc24b8b70, 0xc76c51a3, 0xd192e819, 0xd6990624, 0xf40e3585, 0x106aa070,
  0x19a4c116, 0x1e376c08, 0x2748774c, 0x34b0bcb5, 0x391c0cb3, 0x4ed8aa4a, 0x5b9cca4f, 0x682e6ff3,
  0x748f82ee, 0x78a5636f, 0x84c87814, 0x8cc70208, 0x90befffa, 0xa4506ceb, 0xbef9a3f7, 0xc67178f2,
]);

/** The eight working words between two blocks. */
export type Sha256State = Int32Array;

/**
 * Shared by all digests. absorbSha256 writes to the state it is given, so pass it a copy.
 */
export const SHA256_START: Sha256State = new Int32Array([
  0x6a09e667, 0xbb67ae85, 0x3c6ef372, 0xa54ff53a, 0x510e527f, 0x9b05688c, 0x1f83d9ab, 0x5be0cd19,
]);

const BLOCK_BYTES = 64;

// Shared by all calls, and wiped after each one, because the input may be a key.
const schedule = new Int32Array(64);
/**
 * Two blocks, because the padding can spill into a second one.
 */
const tail = new Uint8Array(2 * BLOCK_BYTES);

/** SHA-256 (FIPS 180-4). */
export function sha256(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  return finishSha256(SHA256_START, 0, bytes);
}

/**
 * Finishes a digest whose first `bytesBefore` bytes, which are whole blocks, have led to the state `start`.
 */
export function finishSha256(
  start: Sha256State,
  bytesBefore: number,
  rest: Uint8Array,
): Uint8Array<ArrayBuffer> {
  // A copy, because hmacWith passes the state of a prepared key, which has to serve for further
  // messages.
  const state = start.slice();
  const wholeBytes = rest.length - (rest.length % BLOCK_BYTES);
  absorbSha256(state, rest, wholeBytes);

  const restBytes = rest.length - wholeBytes;
  // The padding needs at least 9 bytes: the 0x80 and a length of 8. A rest of 55 bytes still fits
  // into one block, one of 56 takes two.
  const tailBytes = restBytes + 9 > BLOCK_BYTES ? 2 * BLOCK_BYTES : BLOCK_BYTES;
  tail.set(wholeBytes === 0 ? rest : rest.subarray(wholeBytes));
  tail[restBytes] = 0x80;
  // The length covers the bytes before as well: an HMAC over 32 bytes counts 64 + 32 = 96.
  const totalBytes = bytesBefore + rest.length;
  const tailView = new DataView(tail.buffer);
  // The length is in bits, as a big-endian number of 64 bits. Its high word is bytes * 8 / 2 **
  // 32, hence the 2 ** 29; the shift below keeps just the low 32 bits.
  tailView.setUint32(tailBytes - 8, Math.floor(totalBytes / 2 ** 29));
  tailView.setUint32(tailBytes - 4, totalBytes << 3);
  absorbSha256(state, tail, tailBytes);
  // The next call relies on these zeros too, as it doesn't write the padding between 0x80 and the
  // length.
  tail.fill(0);
  schedule.fill(0);

  const digest = new Uint8Array(32);
  const view = new DataView(digest.buffer);
  for (let i = 0; i < 8; i += 1) view.setInt32(4 * i, state[i]!);
  return digest;
}

/** Processes the first `length` bytes, a multiple of 64. */
export function absorbSha256(state: Sha256State, bytes: Uint8Array, length: number): void {
  // The offset matters, because `bytes` may be a view into a larger buffer.
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  const w = schedule;
  for (let offset = 0; offset < length; offset += BLOCK_BYTES) {
    for (let i = 0; i < 16; i += 1) w[i] = view.getInt32(offset + 4 * i);
    for (let i = 16; i < 64; i += 1) {
      const x = w[i - 15]!;
      const y = w[i - 2]!;
      const s0 = ((x >>> 7) | (x << 25)) ^ ((x >>> 18) | (x << 14)) ^ (x >>> 3);
      const s1 = ((y >>> 17) | (y << 15)) ^ ((y >>> 19) | (y << 13)) ^ (y >>> 10);
      // The sum of four words is still exact as a double, so one cut to 32 bits at the end is
      // enough.
      w[i] = (w[i - 16]! + s0 + w[i - 7]! + s1) | 0;
    }

    let a = state[0]!;
    let b = state[1]!;
    let c = state[2]!;
    let d = state[3]!;
    let e = state[4]!;
    let f = state[5]!;
    let g = state[6]!;
    let h = state[7]!;
    for (let i = 0; i < 64; i += 1) {
      const s1 = ((e >>> 6) | (e << 26)) ^ ((e >>> 11) | (e << 21)) ^ ((e >>> 25) | (e << 7));
      // The term with g, e and f picks the bit of f where e has a one, and that of g where it has
      // a zero.
      const t1 = (h + s1 + (g ^ (e & (f ^ g))) + ROUND_CONSTANTS[i]! + w[i]!) | 0;
      const s0 = ((a >>> 2) | (a << 30)) ^ ((a >>> 13) | (a << 19)) ^ ((a >>> 22) | (a << 10));
      // The second term is the majority of a, b and c, bit by bit.
      const t2 = (s0 + ((a & b) | (c & (a | b)))) | 0;
      // The order counts: each word has to be passed on before it is overwritten.
      h = g;
      g = f;
      f = e;
      e = (d + t1) | 0;
      d = c;
      c = b;
      b = a;
      a = (t1 + t2) | 0;
    }
    // The Int32Array wraps these sums to 32 bits when they are stored.
    state[0] = state[0]! + a;
    state[1] = state[1]! + b;
    state[2] = state[2]! + c;
    state[3] = state[3]! + d;
    state[4] = state[4]! + e;
    state[5] = state[5]! + f;
    state[6] = state[6]! + g;
    state[7] = state[7]! + h;
  }
}
