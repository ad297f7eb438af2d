/*
 * Feeds hand-made deals to `checkTrade` and `checkBridge`, without decoding any calldata. One
 * valid deal serves as the base, and each table row changes a few of its fields, so a refusal can
 * be traced to that change. The bridge rows also pin down what `leastHeld` returns, because
 * `checkBridge` accepts an unknown minimum but refuses one that is too low.
 */
import { expect, test } from 'vitest';
import type { Deal, Incoming } from '../../approval/deal/deal.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { checkBridge, checkTrade, leastHeld } from './check-call.ts';

const OWN = `0x${'aa'.repeat(20)}`;
const THIEF = `0x${'bb'.repeat(20)}`;
const LIFI = `0x${'cc'.repeat(20)}`;
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const DAI = '0x6b175474e89094c44da98b954eedeac495271d0f';
const USDC_THERE = '0xaf88d065e77c8cc2239327c5edb3a432268e5831';

/**
 * The cast leaves out the fields of `SendAsset` that these checks don't read.
 */
const asset = (symbol: string, chainId: number, contract: string, decimals = 6) =>
  ({ symbol, chainId, contract, decimals, native: false }) as SendAsset;
const sold = asset('USDC', 1, USDC);
const there = asset('USDC', 42161, USDC_THERE);
const call = { to: LIFI, value: '0x0', data: '0x12345678' };

/**
 * A valid trade: 100 base units of USDC go out, and at least 95 of DAI come back to the user's own
 * address.
 */
const deal: Deal = {
  ...{ chainId: 1, own: OWN, allows: [], isWhole: true, feeBase: null },
  gives: [{ token: USDC, base: 100n, to: LIFI }],
  gets: [{ token: DAI, base: 95n, to: OWN, chainId: 1 }],
};
const sale = { sold, amountBase: '100', address: OWN, leastBase: '95' };
const tradeFor = (change: Partial<Deal>) =>
  checkTrade(call, { ...deal, ...change }, { ...sale, bought: asset('DAI', 1, DAI, 18) });

const [paid, arrival] = [deal.gives[0], deal.gets[0]] as const;
/**
 * Parts of the two error texts. `toThrow` looks for a substring, so they must stay contained in
 * the messages of `check-call.ts`.
 */
const OTHER = 'another trade than the one';
const UNREADABLE = "can't check what this route takes";

test.each<[string, Partial<Deal>, string]>([
  [
    'gives another address an allowance',
    { allows: [{ token: USDC, base: 1n, spender: THIEF, untilSec: null }] },
    OTHER,
  ],
  ['takes more than the sold amount', { gives: [{ ...paid, base: 101n }] as Deal['gives'] }, OTHER],
  ['takes another token', { gives: [{ ...paid, token: DAI }] as Deal['gives'] }, OTHER],
  ['delivers less', { gets: [{ ...arrival, base: 94n }] as Deal['gets'] }, OTHER],
  ['pays another address', { gets: [{ ...arrival, to: THIEF }] as Deal['gets'] }, OTHER],
  ["can't be read completely", { isWhole: false }, UNREADABLE],
  ['delivers nothing', { gets: [] }, UNREADABLE],
])('a trade is refused if it %s', (_, change, reason) => {
  // The unchanged deal must pass first. Otherwise a row could succeed because the base deal is
  // refused anyway.
  tradeFor({});
  expect(() => tradeFor(change)).toThrow(reason);
});

// The columns after the name are the changed arrival, the expected `leastHeld` and whether the
// bridge is accepted. With a minimum of 950 and 1 % of tolerance, 945 passes, as 94500 >= 94050,
// but 900 gives 90000 and fails. A `tokenChainId` marks an amount in a token of the sending chain:
// USDC converts to the bought USDC, while DAI yields null, which is no reason to refuse.
test.each<[string, Partial<Incoming>, bigint | null, boolean]>([
  ['the bought token, with a rounded amount', { token: USDC_THERE, base: 945n }, 945n, true],
  ['the bought token, but far too little', { token: USDC_THERE, base: 900n }, 900n, false],
  ['another token', { token: DAI, base: 9999n }, 9999n, false],
  ['the token that was sent', { token: USDC, tokenChainId: 1, base: 950n }, 950n, true],
  [
    'far too little of the token that was sent',
    { token: USDC, tokenChainId: 1, base: 5n },
    5n,
    false,
  ],
  [
    'a token that it swaps on the other chain',
    { token: DAI, tokenChainId: 1, base: 1n },
    null,
    true,
  ],
  ['an amount that only the service knows', { base: null, isPromise: true }, null, true],
])('checks a bridge that promises %s', (_, promised, least, isTaken) => {
  const gets = [{ token: null, base: null, to: OWN, chainId: 42161, ...promised }];
  const purchase = { ...sale, bought: there, leastBase: '950' };
  const check = () => checkBridge(call, { ...deal, gets }, purchase, 42161);
  expect(leastHeld({ ...deal, gets }, purchase)).toBe(least);
  // An accepted bridge needs no `expect`, since an error thrown here fails the test.
  if (isTaken) check();
  else expect(check).toThrow(OTHER);
});
