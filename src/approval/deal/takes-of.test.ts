/*
 * Checks that outgoing amounts are summed per balance key, whether the token is native, listed or
 * unknown to the app.
 */
import { expect, test } from 'vitest';
import type { Deal } from './deal.ts';
import { takesOf } from './takes-of.ts';

const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const STRANGE = `0x${'12'.repeat(20)}`;

test('adds up the leaving amounts by balance key, without NFTs', () => {
  const to = STRANGE;
  // The two USDC amounts go to different receivers but still add up to 7. The last item has a
  // piece, so STRANGE stays at 1.
  const gives = [
    { token: null, base: 5n, to },
    { token: USDC, base: 3n, to },
    { token: USDC, base: 4n, to: USDC },
    { token: STRANGE, base: 1n, to },
    { token: STRANGE, base: 1n, piece: 77n, to },
  ];
  const deal: Deal = {
    ...{ chainId: 1, own: null, gives, gets: [], allows: [] },
    ...{ isWhole: true, feeBase: null },
  };
  expect(takesOf(deal)).toEqual([
    { key: 'native-1', amountBase: '5' },
    { key: `1-${USDC}`, amountBase: '7' },
    { key: `custom-1-${STRANGE}`, amountBase: '1' },
  ]);
});
