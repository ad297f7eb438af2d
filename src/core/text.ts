/**
 * Marks English texts that reach `t` by another way than as its argument: in tables, in errors that
 * users read. It changes nothing; `npm run texts` lists what it holds.
 */
export const en = <Texts>(texts: Texts): Texts => texts;
