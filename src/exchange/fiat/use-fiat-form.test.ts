// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { FIAT_CRYPTOS, SELL_CRYPTOS, tickerOf } from './coins.ts';
import { useFiatForm } from './use-fiat-form.ts';
import { BUY, type FiatWay, SELL } from './ways.ts';

const ACCOUNTS = {
  ethereum: `0x${'ab'.repeat(20)}`,
  bitcoin: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
};

/**
 * The answers of the simulated services by operation, and the requests that they got, without constant
 * fields.
 */
let answers: Record<string, unknown>;
/**
 * Bodies of requests that have one, otherwise query strings. Tests compare the list exactly, so
 * the requests for currencies and countries are left out.
 */
let asked: string[];

const offer = (method: string, amountExpectedTo: number) => ({ method, fee: 1, amountExpectedTo });
/**
 * All offers belong to the provider "one", so their keys read "one:bank" or "one:card".
 */
const offers = (...list: object[]) => [{ providerCode: 'one', paymentMethodOffer: list }];

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  // The bank gives 2 and the card 1, so the bank is the best offer at the start.
  const found = offers(offer('bank', 2), offer('card', 1));
  const order = { redirectUrl: 'http://provider.example/1' };
  answers = { offers: found, 'sell-offers': found, validate: {}, buy: order, sell: order };
  replaceHttpClient(async (url, init) => {
    const query = new URL(url).search;
    const op = /op=([\w-]+)/.exec(query)?.[1] ?? '';
    if (!['currencies', 'countries'].includes(op)) asked.push(String(init?.body ?? query));
    // An operation without an entry in "answers" fails with 503. That is the case for the currency
    // and country lists in each test, so the forms here work without them. Deleting an entry
    // simulates an outage of that operation.
    return op in answers ? Response.json(answers[op]) : new Response('', { status: 503 });
  });
});
afterEach(() => void vi.useRealTimers());
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

async function start(way: FiatWay, ticker: string) {
  const { result } = renderHook(() => useFiatForm(way, ACCOUNTS, ticker));
  // Long enough for the debounce and the first requests to finish.
  await pass(4000);
  // A function, because each render makes a new result. A form object kept from before a change
  // would show old values and call old handlers.
  return () => result.current;
}

test('the requests for offers, the address check and the order use the service’s ticker for the coin’s chain', async () => {
  const form = await start(SELL, 'USDT');
  act(() => form().change({ amount: '0.05' }));
  await pass(4000);
  expect(form().canOrder).toBe(true);
  await act(() => form().order());
  const sold = 'crypto=USDT20&fiat=USD&amount=0.05&country=US&state=TX';
  // Sorted, because the offers and the address check may be sent in either order. There is just
  // one request for offers, the one for 0.05, so the sell form sends none before the amount is
  // entered. The order is compared as JSON text, so the sequence of its fields counts too.
  expect(asked.toSorted()).toEqual([
    `?op=sell-offers&${sold}`,
    `?op=validate&crypto=USDT20&walletAddress=${ACCOUNTS.ethereum}`,
    JSON.stringify({
      ...Object.fromEntries(new URLSearchParams(sold)),
      ...{ refundAddress: ACCOUNTS.ethereum, paymentMethod: 'bank' },
    }),
  ]);
});

test('the selected offer stays selected, and another coin fills in its own address', async () => {
  const form = await start(BUY, 'ETH');
  // Set before the coin changes, because the next request reads it. The bank is now only second
  // best, which shows that the selection isn't moved to the best offer.
  answers.offers = offers(offer('wallet', 9), offer('bank', 8), offer('card', 7));
  act(() => form().pickCoin('BTC'));
  await pass(4000);
  // The form keeps the offer that it had selected by itself.
  expect(form().offer?.method).toBe('bank');
  act(() => form().change({ offerKey: 'one:card', country: 'DE' }));
  await pass(4000);
  await act(() => form().order());
  // The order carries the bitcoin address although the form started with ether, and it has no
  // state once the country is Germany.
  expect(JSON.parse(asked.at(-1) ?? '')).toEqual({
    ...{ fiat: 'USD', crypto: 'BTC', amount: '100', country: 'DE' },
    ...{ walletAddress: ACCOUNTS.bitcoin, paymentMethod: 'card' },
  });
});

test('an order is possible only after the service has checked the address', async () => {
  // Without its entry the address check gets a 503 while offers still arrive. The form then has a
  // selected offer but can't order.
  const { validate, ...others } = answers;
  answers = others;
  const form = await start(BUY, 'BTC');
  expect(form().offer?.method).toBe('bank');
  expect(form().canOrder).toBe(false);
  // Nothing in the form changes from here on, so the failed check has to be repeated by itself.
  answers = { ...others, validate };
  // The first step ends the debounce, the second one the request.
  await pass(5000);
  await pass(1000);
  expect(form().canOrder).toBe(true);
});

test('only one order can run at a time, and none can start offline', async () => {
  const form = await start(BUY, 'BTC');
  for (const _ of [1, 2]) act(() => recordSweepFailure(2, false));
  expect(form().canOrder).toBe(false);
  act(recordNetSuccess);
  // Back online, the offers and the address check from before still count, so no time has to pass.
  expect(form().canOrder).toBe(true);
  // The promise isn't awaited, so the next line sees the form while the order is still under way.
  act(() => void form().order());
  expect(form().canOrder).toBe(false);
  // Lets the pending promises finish without moving the clock.
  await pass(0);
  expect(form().step.kind).toBe('ordered');
  act(() => form().startOver());
  await pass(4000);
  expect(form().canOrder).toBe(false);
});

test('the reason for a refused order disappears when the user changes the form', async () => {
  // An answer with a detail and no redirectUrl is a refusal, and its detail becomes the reason.
  answers.buy = { detail: 'Minimum amount is 200.' };
  const form = await start(BUY, 'BTC');
  await act(() => form().order());
  expect(form().step).toEqual({ kind: 'edit', reason: 'Minimum amount is 200.' });
  act(() => form().change({ amount: '200' }));
  // toEqual ignores undefined properties, so a reason that is present but undefined would pass as
  // well.
  expect(form().step).toEqual({ kind: 'edit' });
});

const crypto = (ticker: string) => ({ type: 'crypto', ticker, name: ticker });

// Without a list the form offers all seven coins. With one, it keeps its own order, so ETH comes
// before XRP, and skips PEPE, which it doesn't know. REVIV stays although no list names it. An
// entry of type "fiat" doesn't count as a coin, even with the ticker BTC.
test.each([
  [null, 'BTC,ETH,USDT,USDC,SOL,XRP,REVIV'],
  [[crypto('XRP'), crypto('ETH'), crypto('PEPE')], 'ETH,XRP,REVIV'],
  [[{ ...crypto('BTC'), type: 'fiat' }], 'REVIV'],
])('if the service lists %j, the form offers %s', (currencies, tickers) => {
  expect(BUY.listCoins(currencies).map(({ ticker }) => ticker)).toEqual(tickers.split(','));
});

// The chain matters as much as the symbol: ether on chain 8453 can be sold as ETHBASE, but the buy
// form doesn't have it and starts with BTC. USDC on chain 137 is in neither list, so both forms
// fall back to BTC.
test.each([
  ['ETH', 1, 'ETH', 'ETH'],
  ['ETH', 8453, 'BTC', 'ETHBASE'],
  ['USDC', 8453, 'BTC', 'USDCBASE'],
  ['USDC', 137, 'BTC', 'BTC'],
  ['USDT', 0, 'BTC', 'USDTRX'],
])(
  'from the page of %s on chain %i, the buy form starts with %s and the sell form with %s',
  (symbol, chain, buys, sells) => {
    const asset = getSendAssets().find((each) => each.symbol === symbol && each.chainId === chain);
    // Without this check, an asset missing from the catalogue could pass for the fallback in the
    // row that expects BTC twice.
    expect(asset).toBeDefined();
    expect([tickerOf(FIAT_CRYPTOS, asset), tickerOf(SELL_CRYPTOS, asset)]).toEqual([buys, sells]);
  },
);
