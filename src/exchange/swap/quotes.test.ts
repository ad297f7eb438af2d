/*
 * Tests how the best estimate is chosen between two simulated services, and which assets the swap
 * form pairs up. No request leaves the process: a fake HTTP client answers by URL from the
 * variables below, which a test sets before it asks. The pairing tests use the real asset
 * catalogue, so they depend on its contents and order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { estimateSwap, type SwapEstimate } from './quotes.ts';
import { findPartner, pickAsset, startPair } from './swap-assets.ts';

const assets = getSendAssets();
/**
 * The cast hides a missing asset from the compiler, so the keys used here must exist in the
 * catalogue.
 */
const assetOf = (key: string) => assets.find((asset) => asset.key === key) as SendAsset;
const [ETH, SOL, BASE_ETH] = ['native-1', 'native-solana', 'native-8453'].map(assetOf) as [
  SendAsset,
  SendAsset,
  SendAsset,
];
const USDC = assetOf('1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48');
const BASE_USDC = assetOf('8453-0x833589fcd6edb6e08f4c7c32d4f71b54bda02913');

/**
 * A well-formed address: "12" repeated 20 times gives 40 hex digits.
 */
const TO = `0x${'12'.repeat(20)}`;
/** The amount that each simulated service offers; null for no offer. */
let zerox: string | null;
let lifi: string | null;
/**
 * The answer from 0x waits for this promise, which lets a test decide which service answers first.
 */
let zeroxGate: Promise<void>;

// Renews the gate and the client, since tests below replace them.
beforeEach(() => {
  zeroxGate = Promise.resolve();
  replaceHttpClient(async (url) => {
    if (url.includes('zerox')) {
      await zeroxGate;
      return Response.json({ buyAmount: zerox });
    }
    const transactionRequest = { to: TO, value: '0', data: '0x', chainId: 1 };
    const estimate = { toAmount: lifi, toAmountMin: lifi };
    return Response.json(lifi ? { transactionRequest, estimate } : { message: 'none' });
  });
});

// Equal offers go to 0x. With an empty address LI.FI isn't asked at all, so 0x wins with 5
// although LI.FI would offer 9.
test.each<[string | null, string | null, string, string | undefined]>([
  ['1000', '1000', TO, 'zerox'],
  ['1000', '1001', TO, 'lifi'],
  ['999', '1000', TO, 'lifi'],
  [null, '5', TO, 'lifi'],
  ['5', null, TO, 'zerox'],
  ['5', '9', '', 'zerox'],
  [null, null, TO, undefined],
])(
  'if 0x offers %s and LI.FI %s for the address "%s", the best estimate is from %s',
  async (first, second, address, best) => {
    [zerox, lifi] = [first, second];
    const order = { sell: ETH, buy: USDC, sellAmount: '7', address, config: null };
    const told: SwapEstimate[] = [];
    await estimateSwap(
      order,
      () => true,
      (estimate) => told.push(estimate),
    );
    // An estimate is told only if it improves on the last, so the final one is the best. With no
    // offers nothing is told, and both sides are undefined.
    expect(told.at(-1)).toEqual(
      best && { aggregator: best, buyAmount: best === 'lifi' ? second : first },
    );
  },
);

test('the first estimate is shown at once, and only a better one replaces it', async () => {
  [zerox, lifi] = ['1000', '900'];
  let answerZerox = () => {};
  // The executor runs at once, so `answerZerox` is the real resolver before the estimate starts.
  zeroxGate = new Promise((resolve) => {
    answerZerox = resolve;
  });
  const order = { sell: ETH, buy: USDC, sellAmount: '7', address: TO, config: null };
  const told: string[] = [];
  // Not awaited yet: it can't settle before the gate opens, and the gate is opened further down.
  const end = estimateSwap(
    order,
    () => true,
    ({ buyAmount }) => told.push(buyAmount),
  );
  // LI.FI's 900 must be heard before 0x is released; otherwise 1000 could come first and 900 would
  // never be told.
  await vi.waitFor(() => expect(told).toEqual(['900']));
  answerZerox();
  await end;
  expect(told).toEqual(['900', '1000']);
});

test.each([
  [undefined, ETH, USDC],
  [USDC, USDC, ETH],
  // On this chain, the catalogue lists stocks before the stablecoin.
  [BASE_ETH, BASE_ETH, BASE_USDC],
  [BASE_USDC, BASE_USDC, BASE_ETH],
  [SOL, SOL, assetOf('solana-usdc')],
])(
  'the swap form suggests a stablecoin on the same chain, and for a stablecoin the chain’s coin (%#)',
  (wanted, sell, buy) => {
    expect(startPair(assets, wanted)).toEqual({ sell, buy });
  },
);

test('the swap service suggests a token to buy on a chain with a single known asset', async () => {
  const cronos = { decimals: 18, symbol: 'CRO', address: '' };
  // Only the first "1" is replaced, which makes a different address of the same length. The
  // expected token comes last, so taking the first token with an address would fail.
  const tokens = [cronos, { ...cronos, symbol: 'X', address: TO.replace('1', '3') }];
  tokens.push({ decimals: 6, symbol: 'USDC', address: TO, featured: true } as typeof cronos);
  replaceHttpClient(async () => Response.json({ tokens }));
  expect(await findPartner(assetOf('native-25'))).toMatchObject({ chainId: 25, contract: TO });
});

test('choosing the asset of the other side reverses the swap', () => {
  const pair = { sell: ETH, buy: USDC };
  expect(pickAsset(pair, 'sell', USDC)).toEqual({ sell: USDC, buy: ETH });
  expect(pickAsset(pair, 'buy', SOL)).toEqual({ sell: ETH, buy: SOL });
  // The catalogue has no other asset on this chain.
  const cronos = assetOf('native-25');
  // The reversal is kept here even though the pair then spans two chains.
  expect(pickAsset({ sell: ETH, buy: cronos }, 'sell', cronos)).toEqual({ sell: cronos, buy: ETH });
});

// In the third case the sold asset equals the one to buy, but its chain offers a partner, so the
// pair moves there instead of reversing. In the last, the asset to buy is already on the right
// chain and stays.
test.each([
  [{ sell: ETH, buy: USDC }, BASE_ETH, BASE_USDC],
  [{ sell: ETH, buy: USDC }, BASE_USDC, BASE_ETH],
  [{ sell: ETH, buy: BASE_ETH }, BASE_ETH, BASE_USDC],
  [{ sell: ETH, buy: BASE_ETH }, BASE_USDC, BASE_ETH],
])('the asset to buy follows the sold asset to its chain (%#)', (pair, sell, buy) => {
  expect(pickAsset(pair, 'sell', sell)).toEqual({ sell, buy });
});
