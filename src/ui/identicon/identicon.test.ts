/*
 * Pins the 25 cells and both hues that `identiconOf` derives from two fixed keys, one of them
 * empty, so that a changed derivation fails here.
 */
import { expect, test } from 'vitest';
import { identiconOf } from './identicon.ts';

test.each([
  ['abc', 136, 289, '..... ##### #.#.# #...# #...#'],
  ['', 255, 99, '#...# ..... ..... #...# #####'],
])('%j has the pattern that all phones show', (key, hue, accentHue, picture) => {
  const pattern = identiconOf(key);
  const rows = pattern.cells.map((isFilled) => (isFilled ? '#' : '.')).join('');
  expect(rows).toBe(picture.replaceAll(' ', ''));
  expect(pattern).toMatchObject({ hue, accentHue });
});
