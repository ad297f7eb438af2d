/*
 * Checks how the proxy's fetchers build their requests and what they accept from an answer,
 * without a network. A stub takes the place of the HTTP client: it records each request's query
 * string in `asked` and replies with the current `answer` and `status`. A test therefore sets
 * these first, calls a fetcher, and compares its result, its error or the recorded query. The
 * fetchers' modules are loaded once for the file, so what they cache outlives a test, while
 * `beforeEach` renews only the stub, `asked` and `status`.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { fetchBridgeStatus, fetchConnections, fetchGasSuggestion } from './bridge-facts.ts';
import { fetchDexConfig } from './config.ts';
import { fetchBridgeQuoteReverse, fetchSameChainLifi, lifiReverseFromAmount } from './lifi.ts';
import { fetchVendingQuote } from './vending.ts';
import { fetchFirmQuote, fetchIndicativeQuote } from './zerox.ts';

/**
 * The cast hides the `undefined` that `find` gives for an unknown key. A wrong key thus shows up
 * only when an asset's field is read.
 */
const assetOf = (key: string) => getSendAssets().find((asset) => asset.key === key) as SendAsset;
const ETH = assetOf('native-8453');
const USDC = assetOf('8453-0x833589fcd6edb6e08f4c7c32d4f71b54bda02913');
/**
 * Mixed case, so that a query shows whether a fetcher passes the address on as given or in lower
 * case.
 */
const OWNER = `0x${'Ab'.repeat(20)}`;
const TO = `0x${'12'.repeat(20)}`;

/** The simulated proxy's answer, and the requests that it got. */
let answer: unknown = null;
let status = 200;
const asked: string[] = [];

// Only `Date` is faked: a test can move the clock past a cache's lifetime, while timers and
// promises run as usual.
vi.useFakeTimers({ toFake: ['Date'] });
afterAll(() => void vi.useRealTimers());
beforeEach(() => {
  asked.length = 0;
  status = 200;
  // The variables are read at the time of the request, so a test can change them between two
  // calls. Each request needs a new response, because a body can be read only once.
  replaceHttpClient(async (url) => {
    asked.push(new URL(url).search);
    return Response.json(answer, { status });
  });
});

const order = { sell: ETH, buy: USDC, sellAmount: '5' };
const firm = (permit2 = false) => fetchFirmQuote({ ...order, taker: OWNER, permit2 });
const tx = { to: TO, value: '16', data: '0x12', gas: '500000' };

test('a firm quote has its value and gas as hex quantities, as the signer needs them', async () => {
  answer = { ...tx, buyAmount: '70', minBuyAmount: '69', sources: ['One', 'Two'] };
  expect(await firm()).toMatchObject({ value: '0x10', gas: '0x7a120', sources: 'One, Two' });
  // A value that is already hex stays the same. Neither `gas` nor `gasLimit` holds a quantity
  // here, so the quote has no `gas` field at all, and a single market name is treated like a list
  // of one.
  answer = { ...tx, value: '0x10', gas: null, buyAmount: '70', minBuyAmount: '69', sources: 'One' };
  expect(await firm(true)).toEqual({
    ...{ to: TO, value: '0x10', data: '0x12', buyAmount: '70', minBuyAmount: '69' },
    ...{ sources: 'One', buyTokenAddress: '' },
  });
  const query = `chainId=8453&sellToken=ETH&buyToken=${USDC.contract}&sellAmount=5`;
  const rest = `&taker=${OWNER}&slippageBps=50`;
  expect(asked).toEqual([
    `?action=zerox-swap&${query}${rest}`,
    `?action=zerox-swap&${query}${rest}&allowance=permit2`,
  ]);
});

const NO_QUOTE = 'No quote (no liquidity or unsupported pair)';

// Each row must fail for both kinds of quote. The rows with a `buyAmount` of "7" matter most for
// the indicative quote: that amount is valid by itself, so only the `error` or `success` field can
// cause the rejection. An `error` that isn't text gives way to the general message.
test.each<[unknown, string, number?]>([
  [null, NO_QUOTE],
  [{ buyAmount: '' }, NO_QUOTE],
  [{ buyAmount: '7', error: { code: 1 } }, NO_QUOTE],
  [{ buyAmount: '7', success: false }, NO_QUOTE],
  [{ error: 'The pair is paused' }, 'The pair is paused'],
  [{ success: false, error: 'Too small' }, 'Too small', 400],
])('the answer %j is rejected as a quote: %s', async (said, text, code = 200) => {
  answer = said;
  status = code;
  await expect(fetchIndicativeQuote(order)).rejects.toThrow(text);
  await expect(firm()).rejects.toThrow(text);
});

/**
 * A change replaces a whole top-level field, without merging nested ones. The tool's name has a
 * line break and an invisible direction mark, which must not reach the user.
 */
const step = (changes: object = {}) => ({
  transactionRequest: { to: TO, value: '0x10', data: '0x', gasLimit: '0x5208', chainId: 8453 },
  estimate: { toAmount: '70', toAmountMin: '69' },
  tool: 'one',
  toolDetails: { name: 'One\nTwo\u202e' },
  ...changes,
});

test('a LI.FI route contains its transaction and the amount that it takes', async () => {
  answer = step();
  const route = await fetchSameChainLifi({ ...order, address: OWNER, slippage: 0.01 });
  expect(route).toMatchObject({ toolName: 'One Two', transactionRequest: { gas: '0x5208' } });
  expect(asked[0]).toBe(
    '?action=lifi-quote&fromChain=8453&fromToken=0x0000000000000000000000000000000000000000' +
      `&fromAmount=5&toChain=8453&toToken=${USDC.contract}&fromAddress=${OWNER}&toAddress=${OWNER}&slippage=0.01`,
  );
  // Neither `estimate` nor `action` tells an amount here, so the transaction's value counts: 0x10
  // is 16.
  expect(lifiReverseFromAmount(route)).toBe('16');
  // The transaction's chain id is optional.
  answer = step({ action: { fromAmount: '20' }, transactionRequest: tx });
  const wish = { from: ETH, toChain: 1, toToken: TO, toAmount: '9' };
  const reverse = { ...wish, fromAddress: OWNER, toAddress: OWNER };
  expect(lifiReverseFromAmount(await fetchBridgeQuoteReverse(reverse))).toBe('20');
  expect(asked[1]).toContain(`&toAmount=9&fromAddress=${OWNER.toLowerCase()}&`);
});

// The rows fail at different steps: no transaction but a message to pass on, no transaction and no
// message, a transaction for chain 1 although ETH is sold on 8453, and an error beside an
// otherwise complete route.
test.each([
  [{ message: 'None of the bridges can do that' }, 'None of the bridges can do that'],
  [step({ transactionRequest: undefined }), 'No bridge route found'],
  [step({ transactionRequest: { ...tx, chainId: 1 } }), 'No bridge route found'],
  [step({ error: 'Paused' }), 'Paused'],
])('the answer %j is rejected as a route', async (said, text) => {
  answer = said;
  await expect(fetchSameChainLifi({ ...order, address: OWNER })).rejects.toThrow(text);
});

test('the configuration has defaults for missing fields, and is cached for five minutes', async () => {
  // This has to be the file's first call of `fetchDexConfig`, as an earlier one would have filled
  // the cache.
  answer = {};
  expect(await fetchDexConfig()).toEqual({ feeBps: 30, permit2Enabled: false });
  answer = { feeBps: '25', permit2Enabled: 1 };
  vi.setSystemTime(Date.now() + 299_000);
  await fetchDexConfig();
  expect(asked).toHaveLength(1);
  // The faked clock stands still between the calls, so the age is now exactly 299,000 + 1,000 =
  // 300,000 ms. The cache needs an age below that, so the second answer is read.
  vi.setSystemTime(Date.now() + 1000);
  expect(await fetchDexConfig()).toEqual({ feeBps: 25, permit2Enabled: true });
});

test('the connections of two chains are requested once, also by parallel calls', async () => {
  answer = { connections: [{}] };
  expect(await fetchConnections(8453, 8453)).toBe(true);
  expect(asked).toHaveLength(0);
  expect(await Promise.all([fetchConnections(1, 10), fetchConnections(1, 10)])).toEqual([
    true,
    true,
  ]);
  // A new pair of chains is needed, since the answer for 1 and 10 is remembered. The null result
  // is remembered too: four calls for two pairs make two requests.
  answer = {};
  expect(await fetchConnections(1, 56)).toBeNull();
  expect(await fetchConnections(1, 56)).toBeNull();
  expect(asked).toHaveLength(2);
});

test('a gas suggestion without a token is ignored, and a failed request is repeated', async () => {
  status = 400;
  answer = { error: 'Too many requests' };
  // The same arguments are used again below, which shows that a failure isn't kept as the answer.
  expect(await fetchGasSuggestion(1, 10, TO)).toBeNull();
  status = 200;
  const token = { symbol: 'ETH', decimals: 18 };
  answer = { recommended: { amount: '12', token } };
  expect(await fetchGasSuggestion(1, 10, TO)).toEqual({ amount: '12', token });
  answer = { recommended: { amount: '12', token: { symbol: '' } } };
  expect(await fetchGasSuggestion(1)).toBeNull();
  expect(asked.at(-1)).toBe('?action=lifi-gas-suggestion&chain=1');
});

test('a bridge status contains only the fields that the service has filled in', async () => {
  const query = { txHash: '0x1', fromChain: 1, toChain: 10 };
  answer = { status: 'PENDING', substatusMessage: '', sending: { txLink: 'a' }, receiving: {} };
  expect(await fetchBridgeStatus(query)).toEqual({ status: 'PENDING', sendingTxLink: 'a' });
  // With this code the answer is a status of its own, despite the HTTP error. The code 1 below is
  // an error, despite the HTTP status 200.
  answer = { code: 1003, message: 'Not found' };
  status = 404;
  expect(await fetchBridgeStatus(query)).toEqual({ status: 'NOT_FOUND' });
  status = 200;
  answer = { code: 1 };
  await expect(fetchBridgeStatus(query)).rejects.toThrow('status unavailable');
});

test('a purchase of REVIV gets a quote, or an error if the amount is missing', async () => {
  // The number becomes text before it is checked as an amount. The missing fee turns into 0 and
  // the missing payment into empty text.
  answer = { revivOut: 700 };
  expect(await fetchVendingQuote('ETH', '0.5')).toEqual({
    ...{ revivOut: '700', feeBps: 0, payAmount: '' },
  });
  answer = { revivOut: '' };
  await expect(fetchVendingQuote('ETH', '0.5')).rejects.toThrow('Vending quote unavailable');
});
