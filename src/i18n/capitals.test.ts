/*
 * Checks that capitals follow the rules of the language while names keep their plain I.
 */
import { expect, test } from 'vitest';
import { inCapitals } from './capitals.ts';
import { speak } from './translate.ts';

test.each([
  ['tr', 'Bildirim ve Lightning', 'BİLDİRİM VE LIGHTNING'],
  ['de', 'Lightning-Größe', 'LIGHTNING-GRÖSSE'],
  ['en', 'Bitcoin in Litecoin', 'BITCOIN IN LITECOIN'],
])('in the language %s, "%s" in capitals is "%s"', async (language, text, capitals) => {
  // inCapitals reads the current language, so it has to be set first.
  await speak(language);
  expect(inCapitals(text)).toBe(capitals);
});
