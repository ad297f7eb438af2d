import { concat, encodeFunctionData, type Hex, pad, parseAbi, slice } from 'viem';
import { expect, test } from 'vitest';
import { readLifi } from './read-lifi.ts';

const USER = `0x${'ab'.repeat(20)}` as const;
const USDC = `0x${'12'.repeat(20)}` as const;
const DAI = `0x${'13'.repeat(20)}` as const;
const COIN = `0x${'0'.repeat(40)}` as const;
const ID = `0x${'77'.repeat(32)}` as const;

const abi = parseAbi([
  'struct Step { address callTo; address approveTo; address token; address bought; uint256 amount; bytes data; bool isPaid; }',
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }',
  'function swapTokensSingleV3ERC20ToERC20(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step step)',
  'function swapTokensMultipleV3ERC20ToNative(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step[] steps)',
  'function swapTokensGeneric(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step[] steps)',
  'function startBridgeTokensViaSomebody(Transfer transfer, uint256 fee)',
  'struct Optimism { address token; uint32 gas; bool isSynthetic; }',
  'function startBridgeTokensViaOptimismBridge(Transfer transfer, Optimism way)',
  'struct Hop { uint256 fee; uint256 least; uint256 deadline; uint256 leastThere; uint256 deadlineThere; address bridge; address relayer; uint256 relayerFee; uint256 coins; }',
  'function startBridgeTokensViaHopL2ERC20(Transfer transfer, Hop way)',
  'function startBridgeTokensViaSomebodyMin(bytes32 id, address receiver, uint64 chain, address token, uint256 amount)',
  'function startBridgeCoinsViaSomebodyMin(bytes32 id, address receiver, uint64 chain, uint64 nonce, uint32 slippage)',
  'function swapAndStartBridgeTokensViaSomebody(Transfer transfer, Step[] steps, uint256 fee)',
]);
const write = (functionName: string, ...args: readonly unknown[]): Hex =>
  encodeFunctionData({ abi, functionName, args } as never);

const step = (token: Hex, amount: bigint, isPaid = true) => ({
  ...{ callTo: DAI, approveTo: DAI, bought: DAI, data: COIN },
  ...{ token, amount, isPaid },
});
const rest = ['x', USER, USER, 9n] as const;
const terms = [ID, ...rest] as const;
const transfer = (hasSteps: boolean, hasCall = false) => ({
  ...{ id: ID, bridge: 'x', integrator: 'x', referrer: USER, token: DAI, receiver: USER },
  ...{ amount: 7n, chain: 10n, hasSteps, hasCall },
});
/** A transfer that nobody makes, where the id of another function leads. */
const decoy = slice(write('startBridgeTokensViaSomebody', transfer(false), 3n), 4 + 2 * 32);
const idOf = (word: number): Hex => pad(`0x${(32 * word).toString(16)}`);
const sum = (token: string | null, base: bigint) => ({ token, base });
const arrival = { token: null, base: null, to: USER, chainId: 10 };

test.each<[string, Hex, object | null]>([
  [
    'a trade',
    write('swapTokensSingleV3ERC20ToERC20', ...terms, step(USDC, 5n, false)),
    { taken: [sum(USDC, 5n)], arrival: { token: DAI, base: 9n, to: USER, chainId: 1 } },
  ],
  [
    'a fee, and then a trade that pays coins, whatever its steps name',
    write('swapTokensMultipleV3ERC20ToNative', ...terms, [step(USDC, 5n), step(DAI, 9999n, false)]),
    { taken: [sum(USDC, 5n)], arrival: { token: null, base: 9n, to: USER, chainId: 1 } },
  ],
  [
    'a second token',
    write('swapTokensMultipleV3ERC20ToNative', ...terms, [step(USDC, 5n), step(DAI, 1n)]),
    { taken: [sum(USDC, 5n), sum(DAI, 1n)] },
  ],
  [
    'a transfer',
    write('startBridgeTokensViaSomebody', transfer(false), 3n),
    { taken: [sum(DAI, 7n)], arrival },
  ],
  [
    'a transfer by a bridge that wants to know an address',
    write('startBridgeTokensViaOptimismBridge', transfer(false), {
      ...{ token: DAI, gas: 200_000, isSynthetic: false },
    }),
    { taken: [sum(DAI, 7n)], arrival },
  ],
  [
    'a transfer by a bridge that wants to know numbers first, and then addresses',
    write('startBridgeTokensViaHopL2ERC20', transfer(false), {
      ...{ fee: 10n ** 24n, least: 6n, deadline: 9n, leastThere: 5n, deadlineThere: 9n },
      ...{ bridge: USDC, relayer: USER, relayerFee: 0n, coins: 0n },
    }),
    { taken: [sum(DAI, 7n)], arrival },
  ],
  [
    'a transfer that a contract passes on',
    write('startBridgeTokensViaSomebody', transfer(false, true), 3n),
    { taken: [sum(DAI, 7n)], arrival: { ...arrival, to: null } },
  ],
  [
    'a transfer of what was bought, with a fee in coins',
    write(
      'swapAndStartBridgeTokensViaSomebody',
      transfer(true),
      [step(USDC, 5n), step(COIN, 2n)],
      3n,
    ),
    { taken: [sum(USDC, 5n), sum(null, 2n)], arrival },
  ],
  [
    'an older trade, whose id leads to a small transfer behind it',
    concat([write('swapTokensGeneric', idOf(22), ...rest, [step(USDC, 999n)]), decoy]),
    { taken: [sum(USDC, 999n)], arrival: { token: DAI, base: 9n, to: USER, chainId: 1 } },
  ],
  ['a trade without a step', write('swapTokensMultipleV3ERC20ToNative', ...terms, []), null],
  [
    'all of a token to somebody else, with a small transfer behind it',
    concat([write('startBridgeTokensViaSomebodyMin', idOf(5), DAI, 10n, USDC, 999n), decoy]),
    null,
  ],
  [
    'coins to somebody else, whose last values are the first ones of such a transfer',
    concat([
      write('startBridgeCoinsViaSomebodyMin', idOf(2), DAI, 10n, 0x140n, 0x180),
      slice(decoy, 96),
    ]),
    null,
  ],
  [
    'coins to somebody else, of which such a transfer is made up but for its end',
    concat([
      write('startBridgeCoinsViaSomebodyMin', idOf(1), DAI, 0x140n, 0x180n, 5),
      slice(decoy, 128),
    ]),
    null,
  ],
  ['what nobody can read', `0x12345678${'66'.repeat(64)}`, null],
])('%s', (_, data, expected) => {
  const call = readLifi(data, 1);
  if (expected) expect(call).toMatchObject(expected);
  else expect(call).toBeNull();
});
