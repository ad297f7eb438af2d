/*
 * Encodes calls with viem, passes them to `readLifi` as raw hex, and compares the result with the
 * expected amounts and arrival, or with null for a refusal. The fixtures are shared by the rows of
 * one table, so changing one shifts several expectations. Some rows append a well-formed transfer
 * behind the real arguments and use an ID that doubles as an offset, to show that the function's
 * selector decides how the bytes are read.
 */
import { concat, encodeFunctionData, type Hex, pad, parseAbi, slice } from 'viem';
import { expect, test } from 'vitest';
import { readLifi } from './read-lifi.ts';

/**
 * Lower case matters: viem decodes addresses with checksum capitals, and `readLifi` lowers the
 * receiver before it is compared with this text.
 */
const USER = `0x${'ab'.repeat(20)}` as const;
const USDC = `0x${'12'.repeat(20)}` as const;
const DAI = `0x${'13'.repeat(20)}` as const;
const COIN = `0x${'0'.repeat(40)}` as const;
const ID = `0x${'77'.repeat(32)}` as const;

/**
 * Selectors depend on function names and parameter types, not on parameter names. The last
 * function only supplies the bytes of an encoded `Transfer`; its selector is cut off.
 */
const abi = parseAbi([
  'struct Step { address callTo; address approveTo; address token; address bought; uint256 amount; bytes data; bool isPaid; }',
  'struct Transfer { bytes32 id; string bridge; string integrator; address referrer; address token; address receiver; uint256 amount; uint256 chain; bool hasSteps; bool hasCall; }',
  'function swapTokensSingleV3ERC20ToERC20(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step step)',
  'function swapTokensMultipleV3ERC20ToNative(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step[] steps)',
  'function swapTokensGeneric(bytes32 id, string integrator, string referrer, address receiver, uint256 least, Step[] steps)',
  'function startBridgeTokensViaSomebody(Transfer transfer, uint256 fee)',
]);
const write = (functionName: string, ...args: readonly unknown[]): Hex =>
  encodeFunctionData({ abi, functionName, args } as never);

/**
 * `isPaid` marks a step that the caller funds. A step with false spends earlier proceeds and must
 * not show up in `taken`, except in the single-swap function, where `readLifi` sets it to true.
 */
const step = (token: Hex, amount: bigint, isPaid = true) => ({
  ...{ callTo: DAI, approveTo: DAI, bought: DAI, data: COIN },
  ...{ token, amount, isPaid },
});
const rest = ['x', USER, USER, 9n] as const;
const terms = [ID, ...rest] as const;
const transfer = {
  ...{ id: ID, bridge: 'x', integrator: 'x', referrer: USER, token: DAI, receiver: USER },
  ...{ amount: 7n, chain: 10n, hasSteps: false, hasCall: false },
};
/** A harmless transfer, placed where a decoder would look if it took the call's ID for an ABI offset. */
const decoy = slice(write('startBridgeTokensViaSomebody', transfer, 3n), 4 + 2 * 32);
/** Functions with packed arguments. Their caller freely chooses the token, the amount and the recipient. */
const PACKED = ['0x36b92404', '0xc5d60e97', '0x7260352d', '0x72dd147e'] as const;
/**
 * ABI offsets count bytes after the selector. In the `swapTokensGeneric` row the head takes 6
 * words, the integrator 2, the referrer 3 and the array with one step 11. That makes 22, so
 * `idOf(22)`, or 0x2c0, points exactly at the appended decoy. Longer texts or more steps need
 * another number.
 */
const idOf = (word: number): Hex => pad(`0x${(32 * word).toString(16)}`);
const sum = (token: string | null, base: bigint) => ({ token, base });

test.each<[string, Hex, object | null]>([
  [
    'a swap',
    write('swapTokensSingleV3ERC20ToERC20', ...terms, step(USDC, 5n, false)),
    { taken: [sum(USDC, 5n)], arrival: { token: DAI, base: 9n, to: USER, chainId: 1 } },
  ],
  [
    'a fee and a swap into the native coin, though the last step names a token',
    write('swapTokensMultipleV3ERC20ToNative', ...terms, [step(USDC, 5n), step(DAI, 9999n, false)]),
    { taken: [sum(USDC, 5n)], arrival: { token: null, base: 9n, to: USER, chainId: 1 } },
  ],
  [
    'two tokens taken from the caller',
    write('swapTokensMultipleV3ERC20ToNative', ...terms, [step(USDC, 5n), step(DAI, 1n)]),
    { taken: [sum(USDC, 5n), sum(DAI, 1n)] },
  ],
  [
    'an older swap function, whose ID looks like an offset to a harmless transfer',
    concat([write('swapTokensGeneric', idOf(22), ...rest, [step(USDC, 999n)]), decoy]),
    { taken: [sum(USDC, 999n)], arrival: { token: DAI, base: 9n, to: USER, chainId: 1 } },
  ],
  [
    'a swap without steps is refused',
    write('swapTokensMultipleV3ERC20ToNative', ...terms, []),
    null,
  ],
  ...PACKED.map((selector): [string, Hex, null] => [
    `the packed function ${selector}, whose ID looks like an offset to a harmless transfer, is refused`,
    concat([selector, idOf(5), DAI, pad(DAI), pad(USDC), pad('0x999'), decoy]),
    null,
  ]),
  ['an unknown function is refused', `0x12345678${'66'.repeat(64)}`, null],
])('%s', (_, data, expected) => {
  const call = readLifi(data, 1);
  // `toMatchObject` ignores fields that a row leaves out, such as `refunds`, or the arrival in the
  // row with two tokens.
  if (expected) expect(call).toMatchObject(expected);
  else expect(call).toBeNull();
});
