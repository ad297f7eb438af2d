import { isSameAddress } from '../../chains/same-address.ts';
import { type AccountMap, accountForFamily } from '../../wallet/accounts.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { readAgain } from '../../wallet/balances.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { showAsset } from '../../wallet/show-asset.ts';
import { keysOf } from '../asset-keys.ts';
import { type FiatCoin, isCoin } from './coins.ts';

/** Reads the balance of a bought coin again, because it may have arrived. */
export function readCoin(coin: FiatCoin): void {
  const asset = assetOf(coin);
  if (asset) void readAgain(new Set(keysOf(asset)));
}

/** Gives a coin a row on the home tab if it was bought to the user's own address. */
export function showCoin(coin: FiatCoin, accounts: AccountMap, address: string): void {
  const own = accountForFamily(accounts, coin.family);
  const asset = assetOf(coin);
  if (asset && isSameAddress(coin.family, own, address)) showAsset(asset, own);
}

/** Undefined if the asset catalogue doesn't have the coin. */
export const assetOf = (coin: FiatCoin): SendAsset | undefined =>
  getSendAssets().find((asset) => isCoin(coin, asset));
