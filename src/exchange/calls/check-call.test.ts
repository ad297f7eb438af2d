import { encodeFunctionData, erc20Abi, type Hex, parseAbi } from 'viem';
import { expect, test } from 'vitest';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { checkCall } from './check-call.ts';

const assetOf = (symbol: string) =>
  getSendAssets().find((asset) => asset.symbol === symbol && asset.chainId === 1) as SendAsset;
const tokenOf = (symbol: string) => assetOf(symbol).contract as Hex;

const USER = `0x${'ab'.repeat(20)}` as const;
const THIEF = `0x${'13'.repeat(20)}` as const;
const MARKET = `0x${'12'.repeat(20)}`;
const AMOUNT = 500n;
const COIN = `0x${'0'.repeat(40)}` as const;

const abi = parseAbi([
  'function exec(address operator, address token, uint256 amount, address target, bytes data)',
  'function swapTokens(address receiver)',
  'function withdraw(uint256 amount)',
]);
const pay = (receiver: Hex) =>
  encodeFunctionData({ abi, functionName: 'swapTokens', args: [receiver] });
const pass = (token: Hex, amount: bigint) =>
  encodeFunctionData({ abi, functionName: 'exec', args: [THIEF, token, amount, THIEF, pay(USER)] });
const give = (functionName: 'transfer' | 'approve') =>
  encodeFunctionData({ abi: erc20Abi, functionName, args: [THIEF, AMOUNT] });

const isSale = (symbol: string, to: string, value: bigint, data: Hex): boolean => {
  const sale = { sold: assetOf(symbol), amountBase: String(AMOUNT), address: USER };
  try {
    checkCall({ to, value: `0x${value.toString(16)}`, data }, sale);
    return true;
  } catch {
    return false;
  }
};

test.each<[string, string, string, bigint, Hex]>([
  ['a token for whatever comes to the user', 'USDC', MARKET, 0n, pay(USER)],
  ['a bridge with a fee in coins', 'USDC', MARKET, 7n, pay(USER)],
  ['the sold amount of an allowance', 'USDC', MARKET, 0n, pass(tokenOf('USDC'), AMOUNT)],
  ['coins by the same way', 'ETH', MARKET, AMOUNT, pass(COIN, AMOUNT)],
  ['coins as a token', 'ETH', tokenOf('WETH'), AMOUNT, '0xd0e30db0'],
  [
    'and back',
    ...(['WETH', tokenOf('WETH'), 0n] as const),
    encodeFunctionData({ abi, functionName: 'withdraw', args: [AMOUNT] }),
  ],
])('lets through %s', (_, ...call) => expect(isSale(...call)).toBe(true));

test.each<[string, string, string, bigint, Hex]>([
  ['pays somebody else', 'USDC', MARKET, 0n, pay(THIEF)],
  ['pays less than is sold', 'ETH', MARKET, AMOUNT - 1n, pay(USER)],
  ['gives another token away', 'USDC', tokenOf('DAI'), 0n, give('transfer')],
  ['allows a token that nobody knows', 'USDC', MARKET, 0n, give('approve')],
  ['calls a token by a name of its own', 'USDC', tokenOf('REVIV'), 0n, pay(USER)],
  ['takes what was allowed for another sale', 'USDC', MARKET, 0n, pass(tokenOf('DAI'), 1n)],
  ['takes more than is sold', 'USDC', MARKET, 0n, pass(tokenOf('USDC'), AMOUNT + 1n)],
  ['takes tokens where coins are sold', 'ETH', MARKET, AMOUNT, pass(tokenOf('USDC'), 1n)],
])('refuses what %s', (_, ...call) => expect(isSale(...call)).toBe(false));
