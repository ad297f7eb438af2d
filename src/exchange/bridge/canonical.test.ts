/*
 * Compares the calls built for the official bridges with what viem encodes for the same
 * signatures, and the routes with a fixed list of chain pairs.
 */
import { type Abi, encodeFunctionData, pad, parseAbiItem, toHex } from 'viem';
import { expect, test } from 'vitest';
import {
  buildOpDeposit,
  buildOpWithdraw,
  buildPosBurn,
  buildPosDeposit,
  buildPosExit,
  canonicalRouteFor,
  REVIV_ADDRESSES,
} from './canonical.ts';

/**
 * 20 bytes of 0xab. An address in lower case carries no checksum that viem could reject.
 */
const OWNER = `0x${'ab'.repeat(20)}`;
const { ethereum, base, polygon } = REVIV_ADDRESSES;

// A row holds the built call, the expected contract, the signature and the arguments for viem. The
// amount goes in as the text '250' and is expected as 250n, or as a 32-byte word inside the bytes
// of depositFor.
test.each([
  [
    buildOpDeposit(OWNER, '250'),
    '0x3154Cf16ccdb4C6d922629664174b904d80F2C35',
    'depositERC20To(address,address,address,uint256,uint32,bytes)',
    [ethereum, base, OWNER, 250n, 200_000, '0x'],
  ],
  [
    buildOpWithdraw(OWNER, '250'),
    '0x4200000000000000000000000000000000000010',
    'withdrawTo(address,address,uint256,uint32,bytes)',
    [base, OWNER, 250n, 0, '0x'],
  ],
  [
    buildPosDeposit(OWNER, '250'),
    '0xA0c68C638235ee32657e8f720a23ceC1bFc77C77',
    'depositFor(address,address,bytes)',
    [OWNER, ethereum, pad(toHex(250))],
  ],
  [buildPosBurn('250'), polygon, 'withdraw(uint256)', [250n]],
  [
    buildPosExit('0xc0ffee'),
    '0xA0c68C638235ee32657e8f720a23ceC1bFc77C77',
    'exit(bytes)',
    ['0xc0ffee'],
  ],
])(
  'builds the same call of the official bridge as an independent library (%#)',
  (call, to, signature, args) => {
    const abi = [parseAbiItem(`function ${signature}` as string)] as Abi;
    expect(call).toEqual({ to, value: '0x0', data: encodeFunctionData({ abi, args }) });
  },
);

test('official bridges connect Ethereum with Polygon and Base, in both directions', () => {
  // 42161 has no route, so it must not turn up. Of the 16 pairs, which include each chain with
  // itself, four remain.
  const chains = [1, 137, 8453, 42161];
  const ways = chains.flatMap((from) =>
    chains.flatMap((to) => (canonicalRouteFor(from, to) ? [`${from}>${to}`] : [])),
  );
  expect(ways).toEqual(['1>137', '1>8453', '137>1', '8453>1']);
});
