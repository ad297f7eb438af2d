/*
 * Compares the translation tables with the texts of the app, then tries the fault finder on small
 * examples. The tables are imported before the tests are declared, because test.each needs its
 * rows at that point. Faults are gathered as readable lines and compared with an empty list, so a
 * failure names all of them at once.
 */
import { expect, test } from 'vitest';
import { findFaults, hasWords } from '../../scripts/texts/translation-faults.ts';
import { listTexts } from '../../scripts/texts.ts';
import { LANGUAGES, type LanguageCode, type TranslationTable } from './translate.ts';

type TableFile = { readonly TABLE: TranslationTable; readonly SAME: readonly string[] };

/**
 * An array, because it is gone through again for each table, and an iterator would be used up
 * after the first.
 */
const texts = [...listTexts().keys()];
/**
 * English needs no table, as its texts are the keys of the others.
 */
const codes = LANGUAGES.map(({ code }) => code).filter((code) => code !== 'en');
const tables = await Promise.all(
  codes.map(
    async (code): Promise<[LanguageCode, TableFile]> => [code, await import(`./tables/${code}.ts`)],
  ),
);

test('every table translates all texts of the app, and no others', () => {
  const gaps = tables.flatMap(([code, { TABLE }]) => [
    ...texts.filter((text) => !Object.hasOwn(TABLE, text)).map((text) => `${code} lacks "${text}"`),
    ...Object.keys(TABLE)
      .filter((text) => !texts.includes(text))
      .map((text) => `${code} has "${text}", which the app doesn't show`),
  ]);
  expect(gaps).toEqual([]);
});

test.each(tables)(
  'the translations in %s keep placeholders, numbers and names',
  (code, { TABLE, SAME }) => {
    const faults = Object.entries(TABLE).flatMap(([text, translation]) => {
      // A translation equal to its English text counts as forgotten, unless the text has no words
      // or SAME lists it.
      const isForgotten = text === translation && hasWords(text) && !SAME.includes(text);
      return [
        ...findFaults(code, text, translation),
        ...(isForgotten ? ['is English; if that is right, SAME has to hold it'] : []),
      ].map((fault) => `${code}: "${text}": "${translation}" ${fault}`);
    });
    expect(faults).toEqual([]);
  },
);

// The last column holds the expected faults. Turning 6-8 into 6-9 gives two, one for the lost
// range and one for the added one. A digit in place of the word "Six" is a fault in Spanish but
// not in Japanese.
test.each<[LanguageCode, string, string, readonly string[]]>([
  ['de', 'Sent {amount} to {name}', '{name} hat {amount} bekommen', []],
  ['de', 'Sent {amount}', '{betrag} gesendet', ['has {amount} 0 times, not 1', 'adds {betrag}']],
  ['it', 'Enter a 6-8 digit PIN', 'Un PIN di 6-9 cifre', ['has 6-8 0 times, not 1', 'adds 6-9']],
  ['nl', 'Two NFTs on Base', 'Twee NFT op Base', []],
  ['es', 'Six digits', '6 cifras', ['adds 6']],
  ['ja', 'Six digits', '6桁', []],
  ['ja', 'The REVIV is on Base', 'REVIVはBaseにあります', []],
  ['zh', 'No XMR on this phone', '这部手机上没有XMR', []],
  ['ko', 'Lightning invoice', '라이트닝 인보이스', []],
  ['ru', 'Lightning invoice', 'Молния', ['has Lightning 0 times, not 1']],
  ['pt', 'Paste the tls.cert file', 'Cole o certificado', ['has tls.cert 0 times, not 1']],
  ['tr', 'APP LOCK', 'Uygulama KİLİDİ', ['is not in capitals']],
  ['tr', 'APP LOCK', 'UYGULAMA KİLİDİ', []],
  ['zh', 'APP LOCK', '应用锁', []],
  ['de', ' (last known)', '(zuletzt)\n', ['breaks the line', 'has other blanks at its ends']],
])('%s: the faults in translating %j as %j are %j', (language, text, translation, faults) => {
  expect(findFaults(language, text, translation)).toEqual(faults);
});
