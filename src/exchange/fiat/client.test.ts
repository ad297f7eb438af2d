/*
 * Checks the requests that the fiat client sends and how it reads good, refused and damaged
 * answers. The platform's HTTP client is replaced by one that records each request and replies
 * with the shared `answer` and `status`, so a test sets these before it calls the client. The
 * client's caches outlive a single test, which matters for the order of steps in the list test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import {
  fetchFiatCurrencies,
  fetchFiatOffers,
  fetchSellCountries,
  fetchSellOffers,
  submitFiatBuy,
  submitFiatSell,
  validateFiatAddress,
} from './client.ts';

/** The answer of the simulated services, and the requests that they got. */
let answer: unknown;
/**
 * Goes back to 200 before each test, whereas `answer` keeps its last value until a test sets it.
 */
let status: number;
const asked: [url: string, body: unknown][] = [];

beforeEach(() => {
  asked.length = 0;
  status = 200;
  // Reads `answer` and `status` at the time of the request, so a test can change them between two
  // calls.
  replaceHttpClient(async (url, init) => {
    asked.push([url, init?.body]);
    return Response.json(answer, { status });
  });
});

const request = { fiat: 'EUR', crypto: 'REVIV', amount: '1.5', country: 'DE' };
const OFFER = { method: 'card', methodName: 'Card', fee: 1, amountExpectedTo: '2' };
/**
 * `submit` accepts a page only if its scheme equals that of the service's origin. Here that is
 * http, which is why the same address with https is refused further down.
 */
const PAGE = 'http://provider.example/pay/1';

test('the buy and the sell service get their own parameters, with ETHBASE in place of REVIV', async () => {
  answer = [{ providerCode: 'one', paymentMethodOffer: [OFFER] }];
  await fetchFiatOffers(request);
  await fetchSellOffers({ ...request, crypto: 'BTC', country: 'US', state: 'TX' });
  answer = { redirectUrl: PAGE };
  await submitFiatBuy({ ...request, walletAddress: 'a b', paymentMethod: 'card' });
  await submitFiatSell({ ...request, crypto: 'BTC', refundAddress: 'a', paymentMethod: 'card' });
  // The answer is still the one with `redirectUrl`. Anything but an explicit `result: false`
  // counts as a valid address.
  expect(await validateFiatAddress('REVIV', 'a b')).toBe(true);
  const [buy, sell] = [settings.buyOrigin, settings.sellOrigin].map((site) => `${site}/api/fiat`);
  const rest = '"amount":"1.5","country":"DE"';
  // Compared as exact text, so the order of the fields counts too. An undefined `state` is left
  // out, and "a b" is encoded in a query but not in a JSON body.
  expect(asked).toEqual([
    [`${buy}?op=offers&fiat=EUR&crypto=ETHBASE&amount=1.5&country=DE`, undefined],
    [`${sell}?op=sell-offers&crypto=BTC&fiat=EUR&amount=1.5&country=US&state=TX`, undefined],
    [
      `${buy}?op=buy`,
      `{"fiat":"EUR","crypto":"ETHBASE",${rest},"walletAddress":"a b","paymentMethod":"card"}`,
    ],
    [
      `${sell}?op=sell`,
      `{"crypto":"BTC","fiat":"EUR",${rest},"refundAddress":"a","paymentMethod":"card"}`,
    ],
    [`${buy}?op=validate&crypto=ETHBASE&walletAddress=a%20b`, undefined],
  ]);
});

// In the first case the country refusal must win over the limits. In the last one the reason comes
// from status 429 and not from the body.
test.each([
  [[{ errorType: 'country' }, { errorType: 'limits' }], 200, 'No provider serves that country'],
  [{ errorType: 'currency' }, 200, 'unavailable in your region'],
  [[], 200, 'No quote for that coin/amount/region'],
  ['busy', 429, 'Too many requests'],
])('an answer without offers (%j, status %i) explains the reason', async (said, code, reason) => {
  // Offer requests keep 1500 ms between them, so a case may have to wait for the one before. The
  // fake clock skips that wait.
  vi.useFakeTimers();
  answer = said;
  status = code;
  // The catch is attached before the clock moves; otherwise the rejection could go unhandled.
  const offers = fetchFiatOffers(request).catch((error) => error);
  await vi.advanceTimersByTimeAsync(1500);
  expect(await offers).toMatchObject({
    name: 'ExchangeError',
    message: expect.stringContaining(reason),
  });
  vi.useRealTimers();
});

// A `detail` is shown as the reason, and otherwise the listed offers are searched for one. The
// last two pages have the wrong scheme and bring no reason, so the general text appears.
test.each([
  [{ detail: 'Come back tomorrow' }, 'Come back tomorrow'],
  [{ offers: [{ errorType: 'state' }] }, 'No provider serves that US state'],
  [{ redirectUrl: 'javascript:alert(1)' }, 'No quote'],
  [{ redirectUrl: 'https://provider.example/pay/1' }, 'No quote'],
])('an order fails if the answer has no valid payment page: %j', async (said, reason) => {
  answer = said;
  const order = submitFiatBuy({ ...request, walletAddress: 'a', paymentMethod: 'card' });
  await expect(order).rejects.toThrow(reason);
});

test('an error with status 200 is not cached as a list of coins or countries', async () => {
  const lists = [fetchFiatCurrencies, fetchSellCountries];
  // The loop assigns to the shared `answer`, and every round must reach the service again because
  // failures aren't cached.
  for (answer of [{ error: 'Too many requests' }, [], [{ errorType: 'limits' }]]) {
    for (const fetchList of lists) await expect(fetchList()).rejects.toThrow('no list');
  }
  // This one entry has the fields that both readers need. It has to come last, since a success is
  // cached for an hour or longer and would hide later answers.
  answer = [{ type: 'crypto', ticker: 'BTC', code: 'de', name: 'x' }];
  for (const fetchList of lists) expect(await fetchList()).toHaveLength(1);
});

test('the address check returns null if the service does not answer', async () => {
  answer = { result: false };
  expect(await validateFiatAddress('BTC', 'a')).toBe(false);
  // A 503 makes the request throw, and the result is null: the address is unchecked, not wrong.
  status = 503;
  expect(await validateFiatAddress('BTC', 'a')).toBeNull();
});
