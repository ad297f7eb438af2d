import type { SoftKind } from '../wallet-core.ts';

/**
 * What the vault seals, as one run of bytes that can be overwritten after use: a key of 32 bytes for
 * each factor, zeros where there is none, then the phrase. With the keys inside, an open vault can be
 * sealed for another lock without asking for the entry again.
 */
export type Contents = Uint8Array;

type Factor = SoftKind | 'biometric';

const KEY_LENGTH = 32;
const OFFSETS: Readonly<Record<Factor, number>> = {
  pin: 0,
  pattern: KEY_LENGTH,
  biometric: 2 * KEY_LENGTH,
};
const PHRASE_OFFSET = 3 * KEY_LENGTH;

export function packPhrase(phrase: string): Contents {
  const words = new TextEncoder().encode(phrase);
  const contents = new Uint8Array(PHRASE_OFFSET + words.length);
  contents.set(words, PHRASE_OFFSET);
  words.fill(0);
  return contents;
}

/** Earlier releases stored wide letters as they were typed. */
export const phraseOf = (contents: Contents): string =>
  new TextDecoder().decode(contents.subarray(PHRASE_OFFSET)).normalize('NFKD');

export function keyOf(contents: Contents, factor: Factor): Uint8Array {
  const key = contents.subarray(OFFSETS[factor], OFFSETS[factor] + KEY_LENGTH);
  // Sealing with a missing key would look safe and open for everybody.
  if (key.every((byte) => byte === 0)) throw new Error(`The vault holds no ${factor} key`);
  return key;
}

/** A copy with another key for one factor; null takes it out. */
export function withKey(contents: Contents, factor: Factor, key: Uint8Array | null): Contents {
  const next = contents.slice();
  next.set(key ?? new Uint8Array(KEY_LENGTH), OFFSETS[factor]);
  return next;
}
