/**
 * The words of a recovery phrase as people write it down: in any case, with commas between them or a number
 * before each. Some keyboards write wide letters, and what is copied from a page may hold signs that nobody sees.
 */
export const phraseWords = (text: string): readonly string[] =>
  text
    .normalize('NFKD')
    .replace(/\p{Cf}/gu, '')
    .toLowerCase()
    .split(/[\s\p{P}]+/u)
    .filter((word) => !/^\d*$/.test(word));
