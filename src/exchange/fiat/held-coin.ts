import { getCurrency } from '../../i18n/currency.ts';
import { lastKnownBalance } from '../../wallet/last-good.ts';
import { getPrices } from '../../wallet/prices.ts';
import { worthOf } from '../../wallet/wallet-totals.ts';
import type { FiatCoin } from './coins.ts';
import { assetOf } from './show-coin.ts';

/** The coin of which the user owns most by value. Undefined if he owns none of these coins. */
export function findHeldCoin(coins: readonly FiatCoin[]): FiatCoin | undefined {
  const prices = getPrices(getCurrency()) ?? {};
  const held = coins.flatMap((coin) => {
    const asset = assetOf(coin);
    const balance = asset && lastKnownBalance(asset.key);
    return balance && balance !== '0' ? [{ coin, worth: worthOf(balance, asset, prices) }] : [];
  });
  return held.toSorted((one, other) => other.worth - one.worth)[0]?.coin;
}
