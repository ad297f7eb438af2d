/*
 * Exercises the custom token list through its stored JSON as well as its add and remove calls. The
 * list is module state that carries over from the first test to the second, which replaces it by
 * hydrating.
 */
import { expect, test, vi } from 'vitest';
import {
  addCustomToken,
  customTokenKey,
  customTokensJson,
  getCustomTokens,
  hydrateCustomTokens,
  removeCustomToken,
  subscribeCustomTokens,
} from './custom-tokens.ts';

const token = { chainId: 1, contract: '0xAB', symbol: 'AB', decimals: 6 };
const keys = () => getCustomTokens().map((each) => customTokenKey(each.chainId, each.contract));

test('a token that is added twice is listed once, at its latest place, and is stored', () => {
  addCustomToken(token);
  addCustomToken({ ...token, chainId: 10 });
  // Differs from the first token only in letter case, so it replaces that entry and lands behind
  // chain 10.
  addCustomToken({ ...token, contract: '0xab', name: 'Ab' });
  expect(keys()).toEqual(['custom-10-0xab', 'custom-1-0xab']);

  const saved = customTokensJson();
  const listener = vi.fn();
  const stop = subscribeCustomTokens(listener);
  // Nothing from here to the next assertion alters the list, so listeners must stay silent.
  removeCustomToken(1, '0xcd');
  hydrateCustomTokens(saved);
  for (const text of [null, '{', '{}', '7']) hydrateCustomTokens(text);
  expect(listener).not.toHaveBeenCalled();
  removeCustomToken(1, '0xAB');
  expect(keys()).toEqual(['custom-10-0xab']);
  hydrateCustomTokens(saved);
  expect(customTokensJson()).toBe(saved);
  expect(listener).toHaveBeenCalledTimes(2);
  stop();
});

test('damaged entries are dropped, and all others kept', () => {
  const good = { ...token, contract: '0xab', addedAt: 5 };
  const bad = [{ chainId: '1' }, { symbol: 5 }, { decimals: null }, { decimals: 400 }];
  const damaged = bad.map((fields) => ({ ...good, ...fields }));
  // Kept, but without its name, which isn't a string, and with the contract in lower case.
  const odd = { ...good, contract: '0xCD', name: { en: 'Odd' } };
  hydrateCustomTokens(JSON.stringify([null, ...damaged, good, odd]));
  expect(getCustomTokens()).toEqual([good, { ...good, contract: '0xcd' }]);
});
