/*
 * Checks the order of `addUp`: one base unit of USDC is worth more than 0, the NFT 0, and an
 * unknown token less, even with 10^30 units.
 */
import { expect, test } from 'vitest';
import { addUp } from './add-up.ts';

const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const STRANGE = `0x${'12'.repeat(20)}`;
const NFT = `0x${'34'.repeat(20)}`;

test('an NFT stands below tokens with a price and above unknown tokens', () => {
  const to = STRANGE;
  const items = [
    { token: STRANGE, base: 10n ** 30n, to },
    { token: NFT, base: 1n, piece: 77n, to },
    { token: USDC, base: 1n, to },
  ];
  expect(addUp(items, 1, () => to).map(({ token }) => token)).toEqual([USDC, NFT, STRANGE]);
});
