/*
 * Compares the characters that the app needs with the Unicode ranges declared in `fonts.css`, for
 * each family in `FONT`. The font files themselves aren't opened.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { FONT } from './tokens.ts';

const rules = readFileSync(new URL('./fonts.css', import.meta.url), 'utf8').split('@font-face');

/** True if one of the family's files contains this character. */
const hasLetter = (family: string, letter: string): boolean =>
  rules
    .filter((rule) => rule.includes(`"${family}"`))
    .flatMap((rule) => [...rule.matchAll(/U\+([0-9A-F]+)(?:-([0-9A-F]+))?/g)])
    .some(([, from = '', to = from]) => {
      const code = letter.codePointAt(0) as number;
      // A range of one character, such as U+20AC, has no second number, so `to` equals `from`.
      return code >= Number.parseInt(from, 16) && code <= Number.parseInt(to, 16);
    });

test.each(Object.values(FONT))('%s has all characters that the app shows', (family) => {
  const letters = [...'Aéñß·…–İığşĞçПривётłč$€£¥₽₺₹₪₩₱₴'];
  expect(letters.filter((letter) => !hasLetter(family, letter))).toEqual([]);
});
