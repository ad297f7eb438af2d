import type { SoftKind } from '../wallet-core.ts';

/**
 * The decrypted contents of the vault: a key of 32 bytes for each factor (zeros if it isn't set), then the
 * phrase. They are one byte array, so that they can be overwritten after use. Because the keys are inside,
 * an open vault can be sealed for another lock without asking for the entry again.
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

/** Earlier releases stored full-width letters as they were typed; NFKD turns them into plain ones. */
export const phraseOf = (contents: Contents): string =>
  new TextDecoder().decode(contents.subarray(PHRASE_OFFSET)).normalize('NFKD');

export function keyOf(contents: Contents, factor: Factor): Uint8Array {
  const key = contents.subarray(OFFSETS[factor], OFFSETS[factor] + KEY_LENGTH);
  // A seal with a missing key would look safe, but anybody could open it.
  if (key.every((byte) => byte === 0)) throw new Error(`The vault holds no ${factor} key`);
  return key;
}

/** Returns a copy with another key for one factor. Null removes the key. */
export function withKey(contents: Contents, factor: Factor, key: Uint8Array | null): Contents {
  const next = contents.slice();
  next.set(key ?? new Uint8Array(KEY_LENGTH), OFFSETS[factor]);
  return next;
}
