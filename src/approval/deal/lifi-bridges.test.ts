/*
 * Encodes bridge calls from a table of bridges and checks what readCall makes of them. For a
 * selector, findBridge supplies the ABI, `fill` completes the arguments with zeros, and the
 * encoded call goes through readCall, so the table's types and its terms are tested together. Each
 * row is run with and without a preceding swap, then with a changed recipient and a changed refund
 * address. The tests after the table cover single rules that need unusual arguments.
 */
import {
  type AbiParameter,
  encodeAbiParameters,
  type Hex,
  pad,
  toFunctionSelector,
  zeroAddress,
} from 'viem';
import { expect, test } from 'vitest';
import type { Incoming } from './deal.ts';
import { findBridge } from './lifi-bridges.ts';
import { readCall } from './read-call.ts';

const LIFI = '0x1231deb6f5749ef6ce6943a275a1d3e7486f4eae';
const USER = `0x${'ab'.repeat(20)}` as const;
/**
 * Put in place of the recipient or the refund address, so that its appearance in the result shows
 * which field was read.
 */
const THIEF = `0x${'66'.repeat(20)}` as const;
const USDC = `0x${'12'.repeat(20)}` as const;
const DAI = `0x${'13'.repeat(20)}` as const;
/**
 * The address of wrapped ether on OP Stack chains, which include the Optimism chain that `read`
 * sends to.
 */
const WETH_THERE = '0x4200000000000000000000000000000000000006';
/**
 * 0.9 as a fraction with 18 decimals. As Across's fee it leaves 1000 * (1 - 0.9) = 100; as
 * AcrossV4's multiplier it leaves 1000 * 0.9 = 900.
 */
const SHARE = 9n * 10n ** 17n;

type Values = Readonly<Record<string, unknown>>;

/** Fills every missing argument with zero. An address may be given where the type is bytes32. */
function fill(type: AbiParameter, value: unknown): unknown {
  // This has to come before the check for components, because an array of tuples has those too.
  // The elements of a given array aren't filled, so a step must be complete.
  if (type.type.endsWith(']')) return value ?? [];
  if ('components' in type) {
    const given = (value ?? {}) as Values;
    const parts = type.components.map((part) => [part.name, fill(part, given[part.name ?? ''])]);
    return Object.fromEntries(parts);
  }
  // Padding on the left turns a 20-byte address into the bytes32 form. Without this line a missing
  // bytes32 would become the number 0n, which can't be encoded as bytes.
  if (type.type === 'bytes32') return pad((value ?? '0x') as Hex);
  // Types that aren't listed here are integers and fall through to 0n. The `??` keeps an empty
  // string and false, which `||` would replace.
  const zeros = { string: '', bool: false, address: zeroAddress, bytes: '0x' };
  return value ?? zeros[type.type as keyof typeof zeros] ?? 0n;
}

/**
 * Pays 5 DAI and buys USDC, the token that the transfer then sends. A step that buys another token
 * makes the call unreadable as a whole.
 */
const STEP = {
  ...{ target: DAI, spender: DAI, token: DAI, bought: USDC },
  amount: 5n,
  call: '0x',
  isPaid: true,
};

/** Reads a transfer of 1000 USDC to Optimism. */
function read(
  selector: string,
  given: Values,
  receiver: string = USER,
  hasCall = false,
  step = STEP,
) {
  const bridge = findBridge(selector);
  // The selector covers the argument types, so the table's types must be those of the contract.
  if (!bridge || toFunctionSelector(bridge.abi) !== selector) throw new Error(`not ${selector}`);
  const { inputs } = bridge.abi;
  const transfer = { token: USDC, receiver, amount: 1000n, chain: 10n, hasCall };
  // The order must be that of the ABI, since values are matched to inputs by position. For a
  // bridge without a last argument, such as GnosisBridge, `given` has no input and is ignored.
  const values = [transfer, ...(bridge.hasSteps ? [[step]] : []), given];
  const args = inputs.map((type, at) => fill(type, values[at]));
  // The arguments follow the 4-byte selector directly, so their own 0x is cut off.
  const data = `${selector}${encodeAbiParameters(inputs, args).slice(2)}`;
  return readCall({ from: USER, to: LIFI, data }, 1);
}

/** The least that arrives, with its token and chain. `PROMISE` means that only the service's word counts. */
type Expected = Partial<Incoming>;
const PROMISE: Expected = { base: null, isPromise: true };
/**
 * The bridge names no other token, so the result refers to the sent one by its address on chain 1.
 * With `named`, the call itself gives the token on the other chain.
 */
const sent = (base: bigint): Expected => ({ token: USDC, tokenChainId: 1, base });
const named = (base: bigint): Expected => ({ token: DAI, base });

/**
 * `sendingAssetId` must equal the token of the transfer, or the call isn't whole.
 */
const across = { receiverAddress: USER, sendingAssetId: USDC, receivingAssetId: DAI };
const thereAs = (assetIdOnL2: string) => ({ assetIdOnL2 });
const order = { receivingAssetId: DAI, receiver: USER, minAmountOut: 900n };
/**
 * 30111 is LayerZero's endpoint ID for Optimism and so agrees with chain 10 in `read`.
 */
const route = { destEID: 30111n, offerAsset: USDC, wantAsset: DAI };
/**
 * The integrator fee is missing and becomes 0, so 1000 - 3 - 0 = 997 arrive.
 */
const quote = { route, offerAmount: 1000n, protocolFee: 3n };
const sendParams = { dstEid: 30111n };
/**
 * `refundAddress` stays with the caller, so that the row can vary `fallbackEoA` alone.
 */
const superset = { refundAddress: USER, toEid: 30111n };

type Row = [
  ...selectors: [name: string, start: string, withSteps: string],
  ...terms: [given: Values, expected: Expected, refundField?: string],
];
/**
 * Where a fee is a fixed amount, it comes off the 1000 sent: 1000 - 10 = 990 for CelerCircleBridge
 * and 1000 - 0 - 2 = 998 for PolymerCCTP.
 */
const ROWS: readonly Row[] = [
  ['Across', '0x1fd8010c', '0x3a3f7332', { relayerFeePct: SHARE }, sent(100n)],
  [
    ...(['AcrossV4', '0xa1f1ce43', '0x1794958f'] as const),
    { ...across, outputAmount: 900n, outputAmountMultiplier: SHARE },
    ...([named(900n), 'refundAddress'] as const),
  ],
  ['AcrossV4Swap', '0x6a90d66e', '0x9b054bc4', {}, PROMISE],
  ['AllBridge', '0x6a51e9a9', '0x63267469', { recipient: USER }, PROMISE],
  ['ArbitrumBridge', '0xc9851d0b', '0x3cc9517b', {}, { ...sent(1000n), chainId: 42161 }],
  ['CelerCircleBridge', '0xe0a4201c', '0x4f3b0759', { maxFee: 10n }, sent(990n)],
  ['Centrifuge', '0x0315138f', '0x8fd4d4dd', {}, PROMISE, 'refundRecipient'],
  ['Chainflip', '0x0ad553b3', '0xee3314a1', {}, PROMISE],
  ['DeBridgeDln', '0x4004633e', '0x2c7d2db0', order, named(900n), 'orderAuthorityDst'],
  ['Eco', '0xbff90b61', '0x762aea18', {}, PROMISE, 'refundRecipient'],
  ['older Eco', '0x7e56b7b0', '0x9e75aa95', {}, PROMISE, 'refundRecipient'],
  ['Frax', '0x678786ea', '0x07b8e4c7', { dstEid: 30111n }, PROMISE, 'refundRecipient'],
  ['Garden', '0x5f9af35d', '0x76ad76fe', { redeemer: DAI }, PROMISE, 'refundAddress'],
  ['GasZip', '0xfc5f1003', '0x606326ff', {}, PROMISE],
  ['Glacis', '0x6f9206ba', '0x9c4b6dd9', {}, PROMISE, 'refundAddress'],
  ['GnosisBridge', '0xf66fe519', '0x7bf96e0a', {}, { ...sent(1000n), chainId: 100 }],
  ['LayerSwap', '0xee9e98e0', '0x4c279d6b', {}, PROMISE, 'refundRecipient'],
  ['IntentEscrow', '0x7dbcf1d9', '0x6d21c5df', {}, PROMISE, 'depositAndRefundAddress'],
  ['Mayan', '0xb4875292', '0x80c65808', {}, PROMISE, 'refundRecipient'],
  ['MegaETHBridge', '0x4213dfff', '0x22256e89', thereAs(DAI), { ...named(1000n), chainId: 4326 }],
  ['NEARIntents', '0x4698f032', '0x02631b09', {}, PROMISE, 'refundRecipient'],
  ['older NEARIntents', '0x5cf8113b', '0x3110c7b9', {}, PROMISE, 'refundRecipient'],
  ['OmniBridge', '0x782621d8', '0x95726782', {}, { ...sent(1000n), chainId: 100 }],
  ['OptimismBridge', '0xce8a97a5', '0x5bb5d448', thereAs(DAI), named(1000n)],
  [
    'OptimismBridge for a token with its own bridge',
    ...(['0xce8a97a5', '0x5bb5d448', { ...thereAs(DAI), isSynthetix: true }, sent(1000n)] as const),
  ],
  ['PaxosTransit', '0x5080ffe2', '0x637f1d04', { quote }, named(997n), 'refundRecipient'],
  ['PolygonBridge', '0xaf62c7d6', '0xb4f37581', {}, { ...sent(1000n), chainId: 137 }],
  ['PolymerCCTP', '0xf434d6ca', '0x17917a4e', { maxCCTPFee: 2n }, sent(998n), 'refundRecipient'],
  ['RelayDepository', '0x092e8fa4', '0xa3443faa', {}, PROMISE, 'depositorAddress'],
  ['Squid', '0x3f313808', '0xa8f66666', { depositAssetId: USDC }, PROMISE],
  ['Stargate', '0x14d53077', '0xa6010a66', { sendParams }, PROMISE, 'refundAddress'],
  ['Superset', '0x0691ff78', '0xf26e657f', superset, PROMISE, 'fallbackEoA'],
  ['Symbiosis', '0xe23b7a08', '0xc46059b2', {}, PROMISE, 'refundRecipient'],
  ['older Symbiosis', '0xb70fb9a5', '0x6e067161', {}, PROMISE],
  ['ThorSwap', '0x2541ec57', '0xad673d88', { vault: DAI }, PROMISE],
  ['Unit', '0x64261d58', '0x21a3af52', { depositAddress: DAI }, PROMISE],
];

test.each(ROWS)(
  '%s: reads the payment, the recipient and the refund address',
  (name, start, withSteps, terms, expected, refundField = 'none') => {
    // Without a refund field this adds a key named `none`, which no ABI has, so `fill` never reads
    // it.
    const given = { ...terms, [refundField]: USER };
    // `expected` comes last so that a bridge with a single destination can replace chain 10 by its
    // own.
    const toUser = { to: USER, chainId: 10, ...expected };
    const effect = { isWhole: true, gets: [toUser], allows: [] };
    expect(read(start, given)).toMatchObject({ ...effect, gives: [{ token: USDC, base: 1000n }] });
    // The swap changes only what the caller pays, 5 DAI. The least that arrives still follows from
    // the 1000 in the transfer.
    expect(read(withSteps, given)).toMatchObject({ ...effect, gives: [{ token: DAI, base: 5n }] });

    // DeBridgeDln takes the recipient from its last argument and ignores the one in the first, so
    // the other address has to be put there.
    const isFree = name === 'DeBridgeDln';
    const stolen = isFree ? read(start, { ...given, receiver: THIEF }) : read(start, given, THIEF);
    expect(stolen.gets).toMatchObject([{ to: THIEF }]);
    const refunded = read(start, { ...given, [refundField]: THIEF }).allows;
    // A refund address other than the caller's counts as an allowance over the full 1000 USDC.
    const refund = { token: USDC, base: 1000n, spender: THIEF, isRefund: true };
    expect(refunded).toMatchObject(refundField === 'none' ? [] : [refund]);
  },
);

test('reads the taken token from the last argument if the bridge uses that', () => {
  // The first argument still names USDC, so DAI can only come from `depositAssetId`.
  expect(read('0x3f313808', { depositAssetId: DAI }).gives).toMatchObject([{ token: DAI }]);
});

test('refuses a transfer whose endpoint ID belongs to another chain', () => {
  // The copy replaces 30111, while the first argument still says chain 10.
  const given = { refundAddress: USER, sendParams: { ...sendParams, dstEid: 30110n } };
  expect(read('0x14d53077', given).isWhole).toBe(false);
});

test("refuses a transfer that leaves the caller's tokens in LI.FI's contract", () => {
  const given = { ...across, refundAddress: USER };
  // Each check breaks one link only. Here the bridge would take DAI although USDC was paid in;
  // below, the swap buys DAI although USDC is sent on.
  const hasOther = { ...given, sendingAssetId: DAI };
  expect(read('0xa1f1ce43', hasOther).isWhole).toBe(false);
  const buysOther = { ...STEP, bought: DAI };
  expect(read('0x1794958f', given, USER, false, buysOther).isWhole).toBe(false);
});

test('a wrapped native coin arrives unwrapped if the bridge unwraps it', () => {
  const given = { ...across, receivingAssetId: WETH_THERE, outputAmount: 9n, refundAddress: USER };
  // A null token stands for the native coin.
  expect(read('0xa1f1ce43', given).gets).toMatchObject([{ token: null, base: 9n }]);
});

test('a transfer that a contract forwards has no known recipient and no minimum', () => {
  const given = { ...across, refundAddress: USER };
  // The last argument still names the user as recipient, but `hasCall` overrides that.
  expect(read('0xa1f1ce43', given, USER, true).gets).toMatchObject([{ to: null, base: null }]);
});
