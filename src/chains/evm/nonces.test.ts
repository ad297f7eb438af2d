/*
 * Checks which nonces remain when nodes disagree. Each node gets its own pair of counts, chosen by
 * its place in the chain's list.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { countNonces } from './nonces.ts';
import { CHAIN_RPC } from './rpc.ts';

/** Sets each node's counts of mined and of all transactions. */
function answer(chainId: number, mined: readonly number[], waiting: readonly number[]): void {
  replaceHttpClient(async (url, init) => {
    const at = CHAIN_RPC[chainId]?.indexOf(url) ?? -1;
    const counts = JSON.parse(String(init?.body)).params[1] === 'latest' ? mined : waiting;
    return Response.json({ jsonrpc: '2.0', id: 1, result: `0x${counts[at]?.toString(16)}` });
  });
}

// With four nodes the second highest mined count is the minimum: 5 for 5, 5, 5, 9, so 9 stays,
// while a 0 is dropped. With two nodes it is the highest, so 4 is dropped.
test.each([
  ['all nodes agree', 1, [5, 5, 5, 5], [6, 6, 6, 6], [6n]],
  ['one of four counts too many', 1, [5, 5, 5, 9], [5, 5, 5, 9], [5n, 5n, 5n, 9n]],
  ['one of four has just started', 1, [5, 0, 5, 5], [5, 0, 5, 5], [5n, 5n, 5n]],
  ['one of two is behind', 10, [4, 5], [4, 5], [5n]],
] as const)('%s', async (_, chainId, mined, waiting, nonces) => {
  answer(chainId, mined, waiting);
  expect(await countNonces(chainId, `0x${'12'.repeat(20)}`)).toEqual(nonces);
});
