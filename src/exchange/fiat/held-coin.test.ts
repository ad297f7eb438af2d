/*
 * The test gives the wallet store balances in smallest units and checks which sellable coin is
 * picked by value.
 */
import { expect, test } from 'vitest';
import { lastGoodAssets } from '../../wallet/last-good.ts';
import { hydratePrices } from '../../wallet/prices.ts';
import { SELL_CRYPTOS } from './coins.ts';
import { findHeldCoin } from './held-coin.ts';
import { assetOf } from './show-coin.ts';

test('the sell form starts with the user’s most valuable coin', () => {
  const hold = (ticker: string, balance: string) => {
    const coin = SELL_CRYPTOS.find((each) => each.ticker === ticker);
    lastGoodAssets.take([[(coin && assetOf(coin)?.key) ?? '', { balance }]]);
  };
  hold('BTC', '0');
  expect(findHeldCoin(SELL_CRYPTOS)).toBeUndefined();
  const table = { BTC: 60_000, ETH: 3000, DOGE: 0.1 };
  hydratePrices(JSON.stringify({ USD: { table, fetchedAt: Date.now(), isQuoted: true } }));
  // 10^18 wei is 1 ETH, worth 3000, and 10^11 DOGE units are 1000 DOGE, worth 100. The larger raw
  // balance therefore wins here, but by value.
  hold('ETH', String(10n ** 18n));
  hold('DOGE', '100000000000');
  expect(findHeldCoin(SELL_CRYPTOS)?.ticker).toBe('ETH');
});
