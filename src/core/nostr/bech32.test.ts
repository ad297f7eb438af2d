import { bech32 } from '@scure/base';
import { expect, test } from 'vitest';
import { bech32Decode, bech32Encode, fromWords, toWords } from './bech32.ts';

// The test vectors of NIP-19.
const NPUB = 'npub10elfcs4fr0l0r8af98jlmgdh9c8tcxjvz9qkw038js35mp4dma8qzvjptg';
const KEY = '7e7e9c42a91bfef19fa929e5fda1b72e0ebc1a4c1141673e2794234d86addf4e';

test('keys and long texts are encoded and decoded as other software does', () => {
  expect(bech32Encode('npub', Buffer.from(KEY, 'hex'))).toBe(NPUB);
  for (const text of [NPUB, NPUB.toUpperCase()]) {
    const { hrp, bytes } = bech32Decode(text);
    expect([hrp, Buffer.from(bytes).toString('hex')]).toEqual(['npub', KEY]);
  }
  // These lengths cover every possible number of left-over bits. Many of the texts exceed 90
  // characters, so the other library gets `false`, which turns its limit off.
  for (let length = 0; length < 400; length += 1) {
    const bytes = Uint8Array.from({ length }, (_, at) => (at * 31 + length) & 255);
    const text = bech32Encode('lnurl', bytes);
    expect(text).toBe(bech32.encode('lnurl', bech32.toWords(bytes), false));
    expect(bech32Decode(text)).toEqual({ hrp: 'lnurl', bytes });
  }
});

// "b" is not in the alphabet, while "9" is, so only the checksum notices the latter. It covers the
// prefix too, as "nsec" shows.
test.each([
  ['mixed case', NPUB.replace('p', 'P')],
  ['separator misplaced', 'npub'],
  ['separator misplaced', `1${NPUB.slice(5)}`],
  ['separator misplaced', 'npub1qqqqq'],
  ['bad character', NPUB.replace('8', 'b')],
  ['bad checksum', NPUB.replace('8', '9')],
  ['bad checksum', NPUB.replace('npub', 'nsec')],
])('decoding fails with "%s" for %s', (reason, text) => {
  expect(() => bech32Decode(text)).toThrow(`bech32: ${reason}`);
});

// One group leaves 5 bits, a whole group too many. The other two give one byte and leave 2 bits
// that aren't 0.
test.each([[[0]], [[31, 31]], [[0, 1]]])('invalid padding is refused: %j', (words) => {
  expect(() => fromWords(words)).toThrow('bech32: invalid padding');
  expect(toWords(Uint8Array.of(255))).toEqual([31, 28]);
});
