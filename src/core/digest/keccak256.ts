// biome-ignore-all lint/style/noNonNullAssertion: every index is below the length of its table.

const ROUNDS = 24;
const RATE_BYTES = 136;

// A lane of 64 bits is two words, the low one first.
const state = new Int32Array(50);
const block = new Uint8Array(RATE_BYTES);
const columns = new Int32Array(10);

/** Where the lane that moves next goes, and by how many bits it turns on the way. */
const LANES = new Uint8Array(ROUNDS);
const TURNS = new Uint8Array(ROUNDS);
const ROUND_CONSTANTS = new Int32Array(2 * ROUNDS);
fillTables();

/** Keccak-256 as Ethereum uses it: padded as Keccak was before it became SHA-3. */
export function keccak256(bytes: Uint8Array): Uint8Array<ArrayBuffer> {
  const wholeBytes = bytes.length - (bytes.length % RATE_BYTES);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.length);
  for (let offset = 0; offset < wholeBytes; offset += RATE_BYTES) absorb(view, offset);

  block.set(bytes.subarray(wholeBytes));
  block[bytes.length - wholeBytes] = 0x01;
  block[RATE_BYTES - 1]! |= 0x80;
  absorb(new DataView(block.buffer), 0);

  const digest = new Uint8Array(32);
  const digestView = new DataView(digest.buffer);
  for (let i = 0; i < 8; i += 1) digestView.setInt32(4 * i, state[i]!, true);
  state.fill(0);
  block.fill(0);
  return digest;
}

function absorb(view: DataView, offset: number): void {
  for (let i = 0; i < RATE_BYTES / 4; i += 1) state[i]! ^= view.getInt32(offset + 4 * i, true);
  permute(state);
}

/** Keccak-f[1600]. */
function permute(s: Int32Array): void {
  for (let round = 0; round < ROUNDS; round += 1) {
    for (let i = 0; i < 10; i += 1) {
      columns[i] = s[i]! ^ s[i + 10]! ^ s[i + 20]! ^ s[i + 30]! ^ s[i + 40]!;
    }
    for (let x = 0; x < 10; x += 2) {
      const left = (x + 8) % 10;
      const right = (x + 2) % 10;
      const low = columns[right]!;
      const high = columns[right + 1]!;
      const changeLow = columns[left]! ^ ((low << 1) | (high >>> 31));
      const changeHigh = columns[left + 1]! ^ ((high << 1) | (low >>> 31));
      for (let y = 0; y < 50; y += 10) {
        s[x + y]! ^= changeLow;
        s[x + y + 1]! ^= changeHigh;
      }
    }

    let low = s[2]!;
    let high = s[3]!;
    for (let i = 0; i < ROUNDS; i += 1) {
      const turn = TURNS[i]! & 31;
      const swap = TURNS[i]! >= 32;
      const a = swap ? high : low;
      const b = swap ? low : high;
      const lane = LANES[i]!;
      low = s[lane]!;
      high = s[lane + 1]!;
      // Shifts count modulo 32: in two steps, a turn by 0 brings in nothing.
      s[lane] = (a << turn) | ((b >>> 1) >>> (31 - turn));
      s[lane + 1] = (b << turn) | ((a >>> 1) >>> (31 - turn));
    }

    for (let y = 0; y < 50; y += 10) {
      const s0 = s[y]!;
      const s1 = s[y + 1]!;
      const s2 = s[y + 2]!;
      const s3 = s[y + 3]!;
      for (let x = 0; x < 6; x += 1) s[y + x]! ^= ~s[y + x + 2]! & s[y + x + 4]!;
      s[y + 6]! ^= ~s[y + 8]! & s0;
      s[y + 7]! ^= ~s[y + 9]! & s1;
      s[y + 8]! ^= ~s0 & s2;
      s[y + 9]! ^= ~s1 & s3;
    }
    s[0]! ^= ROUND_CONSTANTS[2 * round]!;
    s[1]! ^= ROUND_CONSTANTS[2 * round + 1]!;
  }
}

function fillTables(): void {
  let x = 1;
  let y = 0;
  let register = 1;
  for (let i = 0; i < ROUNDS; i += 1) {
    [x, y] = [y, (2 * x + 3 * y) % 5];
    LANES[i] = 2 * (x + 5 * y);
    TURNS[i] = (((i + 1) * (i + 2)) / 2) % 64;
    for (let bit = 0; bit < 7; bit += 1) {
      const position = 2 ** bit - 1;
      if (register & 1) ROUND_CONSTANTS[2 * i + (position >> 5)]! |= 1 << (position & 31);
      register = (register << 1) ^ ((register >> 7) * 0x171);
    }
  }
}
