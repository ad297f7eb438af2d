/*
 * Checks when readCall reports a call as whole, meaning that the app can read everything it does.
 * The tests encode calls with `write` and mostly compare two that differ in one detail, or send
 * the same data to a known and an unknown contract. The last test looks at the size of collection
 * approvals instead. The custom token added along the way isn't removed here, so a later test that
 * uses its address would find it known.
 */
import { encodeFunctionData, type Hex, pad, parseAbi } from 'viem';
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import { addCustomToken } from '../../wallet/custom-tokens.ts';
import type { Deal } from './deal.ts';
import { readCall } from './read-call.ts';

const OWN = `0x${'aa'.repeat(20)}` as const;
const THIEF = `0x${'bb'.repeat(20)}` as const;
/**
 * Trusted only where a test passes it in `trusted`. A later test registers the same address as a
 * custom token.
 */
const SETTLER = `0x${'cc'.repeat(20)}` as const;
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const WETH = '0xc02aaa39b223fe8d0a0e5c4f27ead9083c756cc2';
const ROUTER = '0x68b3465833fb72a70ecdf485e0e4c7bd8665fc45';
const ZEROX = '0x0000000000001ff3684f28c67538d4d072c22734';
const BASE_BRIDGE = '0x3154cf16ccdb4c6d922629664174b904d80f2c35';
const ADAPTER = settings.makerTokenAdapter;
/**
 * `makerToken` is keyed by chain ID, and the casts rely on entries for both 1 and 8453.
 */
const REVIV = settings.makerToken[1] as Hex;
const REVIV_THERE = settings.makerToken[8453] as Hex;

/**
 * A selector covers only the function's name and argument types, so the argument names are free,
 * but the types and their order must be those of the real contracts.
 */
const abi = parseAbi([
  'function multicall(bytes[] calls)',
  'function refundETH()',
  'function setApprovalForAll(address operator, bool approved)',
  'function approve(address token, address spender, uint160 amount, uint48 expiration)',
  'function execute((address recipient, address buyToken, uint256 least) slippage, bytes[] actions, bytes32 affiliate)',
  'function exec(address operator, address token, uint256 amount, address target, bytes data)',
  'function depositERC20To(address token, address tokenThere, address to, uint256 amount, uint32 gasThere, bytes data)',
  'function send((uint32 chain, bytes32 recipient, uint256 amount, uint256 least, bytes options, bytes message, bytes command) transfer, (uint256 coins, uint256 tokens) fee, address refund)',
]);
type Name = (typeof abi)[number]['name'];
/**
 * The cast switches off viem's check of arguments against the function, so a wrong argument shows
 * up only when the test runs.
 */
const write = (functionName: Name, ...args: readonly unknown[]): Hex =>
  encodeFunctionData({ abi, functionName, args } as never);

const trade = write('execute', { recipient: OWN, buyToken: USDC, least: 9n }, [], pad('0x'));
/**
 * Only the operator varies; the target and the trade inside stay the same.
 */
const exec = (operator: string) => write('exec', operator, WETH, 5n, SETTLER, trade);
/**
 * The token on the other chain is REVIV's in both calls, so only the deposited token differs.
 */
const deposit = (token: Hex) => write('depositERC20To', token, REVIV_THERE, OWN, 5n, 0, '0x');
/**
 * The recipient is the caller in every variant, so a refusal must come from the message or the
 * refund address.
 */
const omnichain = (message: Hex, refund: Hex = OWN) => {
  const transfer = { chain: 30111, recipient: pad(OWN), amount: 5n, least: 5n, message };
  const rest = { options: '0x', command: '0x' };
  return write('send', { ...transfer, ...rest }, { coins: 1n, tokens: 0n }, refund);
};
const refund = write('refundETH');

// The honest call of each row differs from the hostile one in a single detail. The nested
// multicall, for example, wraps the very same `refundETH`.
test.each<[string, string, honest: Hex, hostile: Hex]>([
  ['a 0x trade with an unknown operator', ZEROX, exec(SETTLER), exec(THIEF)],
  ['an official bridge with another token than REVIV', BASE_BRIDGE, deposit(REVIV), deposit(USDC)],
  [
    'a LayerZero transfer with a message for a contract',
    ADAPTER,
    omnichain('0x'),
    omnichain('0x1234'),
  ],
  [
    'a LayerZero transfer whose fee refund goes to another address',
    ADAPTER,
    omnichain('0x'),
    omnichain('0x', THIEF),
  ],
  [
    ...(['a nested multicall', ROUTER] as const),
    write('multicall', [refund]),
    write('multicall', [write('multicall', [refund])]),
  ],
])('%s may do more than the app can read', (_, to, honest, hostile) => {
  const isWhole = (data: Hex) =>
    readCall({ from: OWN, to, data }, 1, { trusted: [SETTLER] }).isWhole;
  // The honest call must pass as well; otherwise a row would succeed even if readCall couldn't
  // read that function at all.
  expect([isWhole(honest), isWhole(hostile)]).toEqual([true, false]);
});

test("a call of Permit2's function on another contract isn't trusted", () => {
  const data = write('approve', USDC, THIEF, 5n, 9);
  // The data is identical for both addresses, so only the contract decides.
  const read = (to: string) => readCall({ from: OWN, to, data }, 1).isWhole;
  expect(read('0x000000000022d473030f116ddee9f6b43ac78ba3')).toBe(true);
  expect(read(THIEF)).toBe(false);
});

test.each([
  ['an empty multicall', write('multicall', [])],
  ['revoking an approval', write('setApprovalForAll', THIEF, false)],
])('%s is harmless only if the app knows the contract', (_, data) => {
  const read = (to: string) => readCall({ from: OWN, to, data }, 1).isWhole;
  // The router counts as known for both calls, even though it is no collection whose approval
  // could be revoked.
  expect([read(ROUTER), read(THIEF)]).toEqual([true, false]);
});

test('a token that the user added is known for its payments, but not for an empty multicall', () => {
  // The chain ID must be the one passed to readCall below.
  addCustomToken({ chainId: 1, contract: SETTLER, symbol: 'TEA', decimals: 2 });
  const read = (data: Hex) => readCall({ from: OWN, to: SETTLER, data }, 1).isWhole;
  expect(read(write('setApprovalForAll', THIEF, false))).toBe(true);
  // Knowing a token doesn't extend to functions that a token isn't expected to have.
  expect(read(write('multicall', []))).toBe(false);
});

test('approving a collection counts as unlimited, and revoking it as 0', () => {
  const read = (isApproved: boolean): Deal['allows'] => {
    const data = write('setApprovalForAll', THIEF, isApproved);
    return readCall({ from: OWN, to: USDC, data }, 1).allows;
  };
  // Approval of a collection has no amount, so it is given the largest uint256. Revoking still
  // yields an entry, with 0, rather than an empty list.
  expect(read(true)).toMatchObject([{ isCollection: true, base: 2n ** 256n - 1n }]);
  expect(read(false)).toMatchObject([{ isCollection: true, base: 0n }]);
});
