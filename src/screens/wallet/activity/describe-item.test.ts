/*
 * Checks the texts of native transactions and token transfers, from an explorer's raw row to the
 * finished label. The rows pass through the real readers first, so the tests also cover how
 * direction, missing input and decimals are read.
 */
import { encodeFunctionData, erc20Abi } from 'viem';
import { expect, test } from 'vitest';
import { readNativeItem, readTokenItem } from '../../../wallet/activity/activity-item.ts';
import { describeAmount, describeItem } from './describe-item.ts';

const OWN = `0x${'1a'.repeat(20)}`;
const FRIEND = `0x${'2b'.repeat(20)}`;
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
/**
 * An outgoing transaction without value or input; the cases override single fields. The first one
 * leaves the input out and still expects a plain transfer.
 */
const ROW = { hash: `0x${'1'.repeat(64)}`, timeStamp: '1', from: OWN, to: FRIEND, value: '0' };
/**
 * 1.5 coins with 18 decimals.
 */
const COINS = '1500000000000000000';

const approve = encodeFunctionData({
  abi: erc20Abi,
  functionName: 'approve',
  args: [FRIEND as `0x${string}`, 5n],
});

// The last two texts are the amounts of describeItem and describeAmount, which must agree. A call
// without coins gives “-”, and 1200 coins show the grouping.
test.each([
  [56, { value: COINS }, ['Sent BNB', 'native transfer', '1.5 BNB', '1.5 BNB']],
  [
    1,
    { value: COINS, input: '0x', to: OWN, from: FRIEND },
    ['Received ETH', 'native transfer', '1.5 ETH', '1.5 ETH'],
  ],
  [1, { input: approve }, ['Token approval', 'contract call', '-', '-']],
  [
    1,
    { input: '0xd0e30db0', value: COINS },
    ['Wrap / Unwrap', 'contract call · 1.5 ETH', '1.5 ETH', '1.5 ETH'],
  ],
  [1, { input: '0x12345678' }, ['Contract call', 'contract call', '-', '-']],
  [
    1,
    { value: `1200${'0'.repeat(18)}` },
    ['Sent ETH', 'native transfer', '1,200 ETH', '1,200 ETH'],
  ],
])('describes a transaction on chain %i with %o', (chainId, fields, texts) => {
  const item = readNativeItem({ ...ROW, ...fields }, chainId, OWN);
  if (!item) throw new Error('no item');
  const { label, details, amount } = describeItem(item);
  expect([label, details, amount, describeAmount(item)]).toEqual(texts);
});

// 2500000 with 6 decimals is 2.5. The same symbol at another address is quoted, and an empty one
// leaves no trailing space.
test.each([
  [USDC, 'USDC', 'Sent USDC', '2.5 USDC'],
  [FRIEND, 'USDC', 'Sent “USDC”', '2.5 “USDC”'],
  [FRIEND, '', 'Sent token', '2.5'],
])('a transfer of the token %s named %j', (contractAddress, tokenSymbol, label, amount) => {
  const row = { ...ROW, value: '2500000', contractAddress, tokenSymbol, tokenDecimal: '6' };
  const item = readTokenItem(row, 1, OWN);
  if (!item) throw new Error('no item');
  expect(describeItem(item)).toMatchObject({ label, amount });
});
