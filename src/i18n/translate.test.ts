/*
 * Runs the translation functions against two small mocked tables, German and French. The chosen
 * language and the loaded tables are module state that the tests share: the language goes back to
 * English before each test, but a table stays loaded once a test has loaded it. Tables arrive
 * through dynamic imports, so a test has to wait before it can expect a translation.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { getLanguage, setLanguage, subscribeLanguage, t } from './translate.ts';

vi.mock('./tables/de.ts', () => ({
  TABLE: {
    'Sent {symbol}': '{symbol} gesendet',
    Balance: 'Guthaben',
    'Tried {count} times: {error}': '{count} Versuche: {error}',
    'Words {places} are not on the list (yet).': 'Nicht auf der Liste: {places}',
    'Words {places} are unknown.': 'Unbekannt: {places}',
  },
}));
vi.mock('./tables/fr.ts', () => ({ TABLE: { Balance: 'Solde' } }));

/**
 * Setting the language returns before its table has loaded, so this polls until 'Balance' shows
 * the sample.
 */
async function chooseLanguage(code: string, sample: string): Promise<void> {
  setLanguage(code);
  await vi.waitFor(() => expect(t('Balance')).toBe(sample));
}

beforeEach(() => setLanguage('en'));

test.each([
  ['Sent {symbol}', { symbol: 'BTC' }, 'Sent BTC'],
  ['{a} of {b}', { a: 1 }, '1 of {b}'],
  ['{a} of {b}', undefined, '{a} of {b}'],
  ['{} {a b} {a-b} {a.b}', { 'a b': 1, 'a-b': 1, 'a.b': 1 }, '{} {a b} {a-b} {a.b}'],
  ['{a}{b}', { a: '{b} $& $1', b: 'x' }, '{b} $& $1x'],
  ['{constructor}', { a: 1 }, '{constructor}'],
  ['{fee} {total}', { fee: 0.00000015, total: 1e21 }, '0.00000015 1000000000000000000000'],
])('fills %j', (text, variables, filled) => {
  expect(t(text, variables)).toBe(filled);
});

test('an exact text of the table is translated, an inherited property name is not', async () => {
  await chooseLanguage('de', 'Guthaben');
  expect(t('Sent {symbol}', { symbol: 'BTC' })).toBe('BTC gesendet');
  for (const text of ['Balance ', 'balance', 'constructor', 'toString']) expect(t(text)).toBe(text);
  expect(t('Missing {n}', { n: 2 })).toBe('Missing 2');
});

// Both 'Words' patterns begin alike, so the ending decides. In the second row, {error} takes
// 'Words 3 are unknown.', which is then translated itself, to 'Unbekannt: 3'.
test.each([
  ['Words 3, 7 are not on the list (yet).', 'Nicht auf der Liste: 3, 7'],
  ['Tried 5 times: Words 3 are unknown.', '5 Versuche: Unbekannt: 3'],
  ['Tried 5 times: no\nroute', '5 Versuche: no\nroute'],
  ['Tried 5 times', 'Tried 5 times'],
  ['Sent BTC', 'Sent BTC'],
])('translates %j, which was filled elsewhere', async (filled, shown) => {
  await chooseLanguage('de', 'Guthaben');
  expect(t(filled)).toBe(shown);
});

test('each listener is called once for each change, immediately', async () => {
  const heard: string[] = [];
  const stops = ['a', 'b'].map((name) =>
    subscribeLanguage(() => heard.push(`${name} ${getLanguage()}`)),
  );
  // 'en' is already chosen and the others match no language code exactly, so the store isn't set.
  for (const code of ['en', 'xx', 'DE', '', 'constructor']) setLanguage(code);
  expect(heard).toEqual([]);

  setLanguage('de');
  expect(heard).toEqual(['a de', 'b de']);
  await vi.waitFor(() => expect(t('Balance')).toBe('Guthaben'));
  expect(heard).toHaveLength(2);

  for (const stop of stops) stop();
  setLanguage('en');
  expect(heard).toHaveLength(2);
});

test('a table that loads late is used only if its language is still chosen', async () => {
  await chooseLanguage('de', 'Guthaben');
  setLanguage('fr');
  // The French table is still loading here. It arrives after the switch back to German, so it is
  // kept but not shown, and the last switch to French finds it at once.
  expect(t('Balance')).toBe('Balance');
  setLanguage('de');
  await vi.dynamicImportSettled();
  expect(t('Balance')).toBe('Guthaben');
  setLanguage('fr');
  expect(t('Balance')).toBe('Solde');
});
