/*
 * Pins the fallback of explorerTxUrl: chain 8453 has its own entry in EXPLORER, chain 3 hasn't.
 */
import { expect, test } from 'vitest';
import { EXPLORER, explorerTxUrl } from './explorer.ts';

test('a chain without its own explorer site links to the one of chain 1', () => {
  expect(explorerTxUrl(8453, '0xab')).toBe(`${EXPLORER[8453]}/tx/0xab`);
  expect(explorerTxUrl(3, '0xab')).toBe(`${EXPLORER[1]}/tx/0xab`);
});
