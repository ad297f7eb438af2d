import { asciiBytes } from '../../core/bytes.ts';
import { sha256 } from '../../core/digest/sha256.ts';

type IdenticonPattern = {
  /** Five rows of five cells, from the top left. True means filled. */
  readonly cells: readonly boolean[];
  /** The hue of the outer columns, in degrees. */
  readonly hue: number;
  /** The hue of the middle column, in degrees. */
  readonly accentHue: number;
};

/** Derives the pattern from the key alone, so that it is the same on every phone. */
export function identiconOf(key: string): IdenticonPattern {
  const digest = sha256(asciiBytes(key));
  const byte = (at: number) => digest[at] as number;
  const cells = Array.from({ length: 25 }, (_, cell) => {
    const row = Math.floor(cell / 5);
    const column = cell % 5;
    return byte(3 * row + Math.min(column, 4 - column)) % 2 === 1;
  });
  const hue = (byte(15) * 256 + byte(16)) % 360;
  return { cells, hue, accentHue: (hue + 150 + (byte(17) % 60)) % 360 };
}
