/**
 * Splits a typed recovery phrase into words. It accepts capitals, commas, numbers before the words,
 * full-width letters from some keyboards, and invisible characters in copied text.
 */
export const phraseWords = (text: string): readonly string[] =>
  text
    .normalize('NFKD')
    .replace(/\p{Cf}/gu, '')
    .toLowerCase()
    .split(/[\s\p{P}]+/u)
    .filter((word) => !/^\d*$/.test(word));
