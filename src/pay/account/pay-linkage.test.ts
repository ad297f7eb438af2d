/*
 * Exercises the record of published wallets: restoring it from JSON, calling listeners and
 * deciding whether a wallet counts as published. The record is shared by the whole module, so it
 * is emptied before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  clearLinkage,
  getPayLinkage,
  hydratePayLinkage,
  isPushed,
  payLinkageToJson,
  recordAddressPresence,
  recordCoins,
  subscribePayLinkage,
} from './pay-linkage.ts';

beforeEach(() => void clearLinkage());

test('damaged fields are dropped, and the stored format stays', () => {
  const marks = { Ab: true, cd: 'true' };
  hydratePayLinkage(JSON.stringify({ pushedCoins: ['bitcoin', 5], pushedAddrs: marks, keys: '3' }));
  const text =
    '{"pushedCoins":["bitcoin"],"pushedAddrs":{"Ab":true},"keys":null,"lastPushAt":null}';
  expect(payLinkageToJson()).toBe(text);
  // Broken JSON and null keep the record instead of emptying it.
  hydratePayLinkage('[');
  hydratePayLinkage(null);
  expect(payLinkageToJson()).toBe(text);
});

test('listeners are called only for real changes', () => {
  recordCoins(['bitcoin', 'solana'], true, 2);
  const listener = vi.fn();
  const stop = subscribePayLinkage(listener);
  recordCoins([], true);
  // The set of coins is unchanged, and a null count falls back to the stored 2.
  recordCoins(['solana', 'bitcoin'], true, null);
  recordAddressPresence({});
  expect(listener).not.toHaveBeenCalled();
  // Zero isn't nullish, so it replaces the 2.
  recordCoins([], false, 0);
  expect(getPayLinkage()).toMatchObject({ pushedCoins: ['bitcoin', 'solana'], keys: 0 });
  expect(listener).toHaveBeenCalledOnce();
  stop();
});

test('if the service lists its addresses, the coin alone doesn’t count', () => {
  const wallets = [
    { coinId: 'bitcoin', address: 'bc1' },
    { coinId: 'bitcoin', address: 'constructor' },
    { coinId: 'ethereum', address: '0xab' },
    { coinId: 'tron', address: '__proto__' },
  ];
  // Passed directly, isPushed would get the array index as its second argument, the linkage.
  const states = () => wallets.map((wallet) => isPushed(wallet));
  recordCoins(['bitcoin'], true);
  expect(states()).toEqual([true, true, false, false]);
  recordAddressPresence({ BC1: false, '0xAB': true });
  expect(states()).toEqual([false, false, true, false]);
});
