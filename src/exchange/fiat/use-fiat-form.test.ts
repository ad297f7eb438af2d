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
let asked: string[];

const offer = (method: string, amountExpectedTo: number) => ({ method, fee: 1, amountExpectedTo });
const offers = (...list: object[]) => [{ providerCode: 'one', paymentMethodOffer: list }];

beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  const found = offers(offer('bank', 2), offer('card', 1));
  const order = { redirectUrl: 'http://provider.example/1' };
  answers = { offers: found, 'sell-offers': found, validate: {}, buy: order, sell: order };
  replaceHttpClient(async (url, init) => {
    const query = new URL(url).search;
    const op = /op=([\w-]+)/.exec(query)?.[1] ?? '';
    if (!['currencies', 'countries'].includes(op)) asked.push(String(init?.body ?? query));
    return op in answers ? Response.json(answers[op]) : new Response('', { status: 503 });
  });
});
afterEach(() => void vi.useRealTimers());
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

async function start(way: FiatWay, ticker: string) {
  const { result } = renderHook(() => useFiatForm(way, ACCOUNTS, ticker));
  await pass(4000);
  return () => result.current;
}

test('offers, address check and order name a sold coin by its chain', async () => {
  const form = await start(SELL, 'USDT');
  act(() => form().change({ amount: '0.05' }));
  await pass(4000);
  expect(form().canOrder).toBe(true);
  await act(() => form().order());
  const sold = 'crypto=USDT20&fiat=USD&amount=0.05&country=US&state=TX';
  expect(asked.toSorted()).toEqual([
    `?op=sell-offers&${sold}`,
    `?op=validate&crypto=USDT20&walletAddress=${ACCOUNTS.ethereum}`,
    JSON.stringify({
      ...Object.fromEntries(new URLSearchParams(sold)),
      ...{ refundAddress: ACCOUNTS.ethereum, paymentMethod: 'bank' },
    }),
  ]);
});

test('the chosen offer stays chosen, and a coin brings its own address', async () => {
  const form = await start(BUY, 'ETH');
  answers.offers = offers(offer('wallet', 9), offer('bank', 8), offer('card', 7));
  act(() => form().pickCoin('BTC'));
  await pass(4000);
  // The form keeps the offer that it had selected by itself.
  expect(form().offer?.method).toBe('bank');
  act(() => form().change({ offerKey: 'one:card', country: 'DE' }));
  await pass(4000);
  await act(() => form().order());
  expect(JSON.parse(asked.at(-1) ?? '')).toEqual({
    ...{ fiat: 'USD', crypto: 'BTC', amount: '100', country: 'DE' },
    ...{ walletAddress: ACCOUNTS.bitcoin, paymentMethod: 'card' },
  });
});

test('nothing is ordered to an address that nobody has checked', async () => {
  const { validate, ...others } = answers;
  answers = others;
  const form = await start(BUY, 'BTC');
  expect(form().offer?.method).toBe('bank');
  expect(form().canOrder).toBe(false);
  answers = { ...others, validate };
  // The first step ends the debounce, the second one the request.
  await pass(5000);
  await pass(1000);
  expect(form().canOrder).toBe(true);
});

test('there is one order at a time, and none without a network', async () => {
  const form = await start(BUY, 'BTC');
  for (const _ of [1, 2]) act(() => recordSweepFailure(2, false));
  expect(form().canOrder).toBe(false);
  act(recordNetSuccess);
  expect(form().canOrder).toBe(true);
  act(() => void form().order());
  expect(form().canOrder).toBe(false);
  await pass(0);
  expect(form().step.kind).toBe('ordered');
  act(() => form().startOver());
  await pass(4000);
  expect(form().canOrder).toBe(false);
});

test('the reason of a refused order goes with what was refused', async () => {
  answers.buy = { detail: 'Minimum amount is 200.' };
  const form = await start(BUY, 'BTC');
  await act(() => form().order());
  expect(form().step).toEqual({ kind: 'edit', reason: 'Minimum amount is 200.' });
  act(() => form().change({ amount: '200' }));
  expect(form().step).toEqual({ kind: 'edit' });
});

const crypto = (ticker: string) => ({ type: 'crypto', ticker, name: ticker });

test.each([
  [null, 'BTC,ETH,USDT,USDC,SOL,XRP,REVIV'],
  [[crypto('XRP'), crypto('ETH'), crypto('PEPE')], 'ETH,XRP,REVIV'],
  [[{ ...crypto('BTC'), type: 'fiat' }], 'REVIV'],
])('when the service lists %j, there is %s to buy', (currencies, tickers) => {
  expect(BUY.listCoins(currencies).map(({ ticker }) => ticker)).toEqual(tickers.split(','));
});

test.each([
  ['ETH', 1, 'ETH', 'ETH'],
  ['ETH', 8453, 'BTC', 'ETHBASE'],
  ['USDC', 8453, 'BTC', 'USDCBASE'],
  ['USDC', 137, 'BTC', 'BTC'],
  ['USDT', 0, 'BTC', 'USDTRX'],
])(
  'the page of %s on chain %i starts with buying %s and selling %s',
  (symbol, chain, buys, sells) => {
    const asset = getSendAssets().find((each) => each.symbol === symbol && each.chainId === chain);
    expect(asset).toBeDefined();
    expect([tickerOf(FIAT_CRYPTOS, asset), tickerOf(SELL_CRYPTOS, asset)]).toEqual([buys, sells]);
  },
);
