/*
 * Passes a text full of URL syntax to the functions that put a user's input into a request, and
 * checks that it arrives as one escaped value. Unescaped, "../" could change the path, "?" and "&"
 * would add parameters, and "#" would cut off the rest. The replaced HTTP client records the URLs,
 * and the name lookup gets a function that records its form.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../platform/http.ts';
import { fetchChainTokens } from '../wallet/chain-tokens.ts';
import { lookUpWeb3Name } from './names.ts';
import { getBtcActivity, getBtcBalance, getBtcUtxos } from './utxo/bitcoin.ts';
import { getBchActivity, getBchBalance, getBchUtxos } from './utxo/bitcoin-cash.ts';
import { getDogeActivity, getDogeBalance, getDogeUtxos } from './utxo/dogecoin.ts';

/** Users can type any text as a watched address. */
const TYPED = '../x?a=1&b=2#c/d %e';

test.each<[string, (typed: string) => Promise<unknown>]>([
  ['Bitcoin balance', getBtcBalance],
  ['Bitcoin outputs', getBtcUtxos],
  ['Bitcoin history', getBtcActivity],
  ['Dogecoin balance', getDogeBalance],
  ['Dogecoin outputs', getDogeUtxos],
  ['Dogecoin history', getDogeActivity],
  ['Bitcoin Cash balance', getBchBalance],
  ['Bitcoin Cash outputs', getBchUtxos],
  ['Bitcoin Cash history', getBchActivity],
  ['token list', fetchChainTokens],
])('%s: a typed address is escaped in the URL', async (_, ask) => {
  const asked: string[] = [];
  replaceHttpClient(async (url) => {
    asked.push(url);
    return new Response('', { status: 404 });
  });
  await expect(ask(TYPED)).rejects.toThrow('HTTP 404');
  // Requests that only compare the newest blocks don't contain the address.
  const about = asked.filter((url) => !/height|getBlockCount|stats$/.test(url));
  // Without this check the loop below would pass even if no request had contained the address.
  expect(about).not.toEqual([]);
  for (const url of about) expect(url).toContain(encodeURIComponent(TYPED));
});

test('a typed name is escaped in the form for the pay service', async () => {
  const forms: string[] = [];
  const ask = async (form: string) => {
    forms.push(form);
    return '';
  };
  await lookUpWeb3Name('pay.alice.crypto', TYPED, ask);
  // Parsing the form reverses the escaping. A raw text would end at its "&", and `code` would be
  // only "../x?a=1".
  expect(new URLSearchParams(forms[0]).get('code')).toBe(TYPED);
});
