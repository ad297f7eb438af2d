// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const BLOCK_BYTES = 64;

/** ChaCha20 (RFC 8439), the block counter beginning at 0; the same call encrypts and decrypts. */
export function chacha20(
  key: Uint8Array,
  nonce: Uint8Array,
  data: Uint8Array,
): Uint8Array<ArrayBuffer> {
  const start = startState(key, nonce);
  const output = new Uint8Array(data.length);
  const words = new Int32Array(16);
  const keyStream = new Uint8Array(words.buffer);
  for (let offset = 0; offset < data.length; offset += BLOCK_BYTES) {
    fillKeyStream(words, start);
    start[12]! += 1;
    const end = Math.min(offset + BLOCK_BYTES, data.length);
    for (let i = offset; i < end; i += 1) output[i] = data[i]! ^ keyStream[i - offset]!;
  }
  start.fill(0);
  words.fill(0);
  return output;
}

function startState(key: Uint8Array, nonce: Uint8Array): Int32Array {
  if (key.length !== 32 || nonce.length !== 12)
    throw new RangeError('chacha20: key or nonce length');
  const bytes = new Uint8Array(BLOCK_BYTES);
  const state = new Int32Array(bytes.buffer);
  state.set([0x61707865, 0x3320646e, 0x79622d32, 0x6b206574]);
  bytes.set(key, 16);
  bytes.set(nonce, 52);
  return state;
}

function fillKeyStream(x: Int32Array, start: Int32Array): void {
  x.set(start);
  for (let round = 0; round < 10; round += 1) {
    mix(x, 0, 4, 8, 12);
    mix(x, 1, 5, 9, 13);
    mix(x, 2, 6, 10, 14);
    mix(x, 3, 7, 11, 15);
    mix(x, 0, 5, 10, 15);
    mix(x, 1, 6, 11, 12);
    mix(x, 2, 7, 8, 13);
    mix(x, 3, 4, 9, 14);
  }
  for (let i = 0; i < 16; i += 1) x[i]! += start[i]!;
}

function mix(x: Int32Array, a: number, b: number, c: number, d: number): void {
  x[a]! += x[b]!;
  x[d] = turn(x[d]! ^ x[a]!, 16);
  x[c]! += x[d]!;
  x[b] = turn(x[b]! ^ x[c]!, 12);
  x[a]! += x[b]!;
  x[d] = turn(x[d]! ^ x[a]!, 8);
  x[c]! += x[d]!;
  x[b] = turn(x[b]! ^ x[c]!, 7);
}

const turn = (word: number, bits: number) => (word << bits) | (word >>> (32 - bits));
