/*
 * Runs the price store against a simulated price service, from conversion and caching to failures
 * and stored prices. Entries are kept by currency in one module-level store that outlives each
 * test, so the tests pick different currencies to start without a known entry. Each test sets its
 * currency before it fetches.
 */
import { afterEach, expect, test } from 'vitest';
import { setCurrency } from '../i18n/currency.ts';
import {
  arePricesOld,
  fetchPrices,
  getPrices,
  hydratePrices,
  pricesToJson,
  priceUsd,
} from './prices.ts';
import { hurry, passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';

const world = startTestWorld();
const countRequests = () => world.services.prices.requestCount;
const fetchNow = (force?: boolean) => hurry(fetchPrices(force));

afterEach(() => world.services.prices.behave('normal'));

test('prices are in the display currency, and a renamed coin has the price of its new id', async () => {
  setCurrency('EUR');
  const prices = await fetchNow();
  // The mixed spellings need the upper-casing in `priceUsd`. The euro rate is 0.9, so ether at
  // 3000 dollars gives 2700, and a stablecoin gives exactly 0.9.
  const symbols = ['ETH', 'btc', 'USDC.e', 'USDe', 'POL', 'BERA', 'LTC'];
  const read = symbols.map((symbol) => Number(priceUsd(symbol, prices).toFixed(4)));
  expect(read).toEqual([2700, 81_000, 0.9, 0.9, 0.225, 1.44, 85.5]);
});

test('prices are requested once a minute for each currency, and the last ones stay if that fails', async () => {
  setCurrency('USD');
  const dollars = await fetchNow();
  const before = countRequests();
  await passTime(59_000);
  // `toBe` compares identity: within the minute the very same table comes back.
  expect(await fetchNow()).toBe(dollars);
  expect(countRequests()).toBe(before);
  await fetchNow(true);
  expect(countRequests()).toBe(before + 1);

  world.services.prices.behave('gone');
  await passTime(61_000);
  expect(priceUsd('ETH', await fetchNow())).toBe(3000);
  setCurrency('GBP');
  // With no earlier pounds entry, a failure yields an empty table with a fetch time of 0, so the
  // next call asks again at once.
  expect(await fetchNow()).toEqual({});
  world.services.prices.behave('normal');
  expect(priceUsd('USDT', await fetchNow())).toBeCloseTo(0.77);
});

test('in a currency without quotes, no price is shown', async () => {
  setCurrency('EGP');
  // The fetched table falls back to dollars at rate 1, while `getPrices` hides it, so dollar
  // amounts don't appear as pounds.
  expect(priceUsd('ETH', await fetchNow())).toBe(3000);
  expect(getPrices('EGP')).toEqual({});
});

test('stored prices are used after a start, and count as old if no new ones can be loaded', async () => {
  const hour = 3_600_000;
  const saved = { table: { ETH: 7 }, fetchedAt: Date.now() - hour, isQuoted: true };
  hydratePrices(JSON.stringify({ CHF: saved, JPY: { ...saved, table: { ETH: 'x' } } }));
  expect([getPrices('CHF'), getPrices('JPY')]).toEqual([{ ETH: 7 }, null]);
  // An hour exceeds the ten-minute limit, but age alone isn't enough: a request must have failed,
  // too.
  expect(arePricesOld('CHF')).toBe(false);
  world.services.prices.behave('gone');
  setCurrency('CHF');
  expect(await fetchNow()).toEqual({ ETH: 7 });
  expect(arePricesOld('CHF')).toBe(true);
  expect(JSON.parse(pricesToJson())).toMatchObject({ CHF: saved });
});
