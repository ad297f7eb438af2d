import { encodeFunctionData, erc20Abi, type Hex, parseAbi } from 'viem';
import { expect, test } from 'vitest';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { checkCall, checkLifiCall } from './check-call.ts';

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

const lifi = parseAbi([
  'struct Step { address callTo; address approveTo; address token; address bought; uint256 amount; bytes data; bool isPaid; }',
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }',
  'function swapTokensSingleV3ERC20ToERC20(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step step)',
  'function swapTokensMultipleV3ERC20ToNative(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step[] steps)',
  'function startBridgeTokensViaSomebody(Transfer transfer, uint256 fee)',
  'function swapAndStartBridgeTokensViaSomebody(Transfer transfer, Step[] steps, uint256 fee)',
]);
const ID = `0x${'77'.repeat(32)}` as const;
const step = (token: Hex, amount = AMOUNT, isPaid = true) => {
  const target = { callTo: THIEF, approveTo: THIEF, bought: COIN, data: COIN };
  return { ...target, token, amount, isPaid };
};
const transfer = {
  id: ID,
  bridge: 'somebody',
  integrator: 'x',
  referrer: USER,
  amount: AMOUNT,
  chain: 10n,
};
const trade = (paid: ReturnType<typeof step>, receiver: Hex = USER) =>
  encodeFunctionData({
    ...{ abi: lifi, functionName: 'swapTokensSingleV3ERC20ToERC20' },
    args: [ID, 'x', USER, receiver, 1n, paid],
  });
const trades = (...steps: ReturnType<typeof step>[]) =>
  encodeFunctionData({
    ...{ abi: lifi, functionName: 'swapTokensMultipleV3ERC20ToNative' },
    args: [ID, 'x', USER, USER, 1n, steps],
  });
const bridge = (changes: { token?: Hex; receiver?: Hex; amount?: bigint; hasCall?: boolean }) =>
  encodeFunctionData({
    ...{ abi: lifi, functionName: 'startBridgeTokensViaSomebody' },
    args: [
      {
        ...transfer,
        token: tokenOf('USDC'),
        receiver: USER,
        hasSteps: false,
        hasCall: false,
        ...changes,
      },
      7n,
    ],
  });
const tradeAndBridge = (...steps: ReturnType<typeof step>[]) =>
  encodeFunctionData({
    ...{ abi: lifi, functionName: 'swapAndStartBridgeTokensViaSomebody' },
    args: [
      { ...transfer, token: tokenOf('DAI'), receiver: USER, hasSteps: true, hasCall: false },
      steps,
      7n,
    ],
  });

test.each<[string, boolean, Hex]>([
  ['a trade', true, trade(step(tokenOf('USDC')))],
  [
    'a fee, and then a trade',
    true,
    trades(step(tokenOf('USDC')), step(tokenOf('DAI'), 9999n, false)),
  ],
  ['a transfer', true, bridge({})],
  ['a transfer that a contract passes on', true, bridge({ receiver: THIEF, hasCall: true })],
  [
    'a transfer of what was bought',
    true,
    tradeAndBridge(step(tokenOf('USDC')), step(COIN, 10n ** 18n)),
  ],
  ['a trade of another token', false, trade(step(tokenOf('DAI')))],
  ['a trade of more', false, trade(step(tokenOf('USDC'), AMOUNT + 1n))],
  ['a trade for somebody else', false, trade(step(tokenOf('USDC')), THIEF)],
  ['a second token', false, trades(step(tokenOf('USDC')), step(tokenOf('DAI'), 1n))],
  ['the same token twice', false, trades(step(tokenOf('USDC')), step(tokenOf('USDC')))],
  ['a transfer of another token', false, bridge({ token: tokenOf('DAI') })],
  ['a transfer of more', false, bridge({ amount: AMOUNT + 1n })],
  ['a transfer to somebody else', false, bridge({ receiver: THIEF })],
  ['another token ahead of a transfer', false, tradeAndBridge(step(tokenOf('DAI')))],
  ['what nobody can read', false, pay(USER)],
])('LI.FI: %s: %s', (_, isFine, data) => {
  const sale = { sold: assetOf('USDC'), amountBase: String(AMOUNT), address: USER };
  const check = () => checkLifiCall({ to: MARKET, value: '0x0', data }, sale);
  if (isFine) check();
  else expect(check).toThrow(/another trade|can't check/);
});
