import { isSameAddress } from '../../chains/same-address.ts';
import { type AccountMap, accountForFamily, DERIVABLE } from '../../wallet/accounts.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { readAgain } from '../../wallet/balances.ts';
import { addWallet, registryShowsAsset } from '../../wallet/registry.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { keysOf, showBought } from '../show-bought.ts';
import { type FiatCoin, isCoin } from './coins.ts';

/** What was bought may have come meanwhile. */
export function readCoin(coin: FiatCoin): void {
  const asset = assetOf(coin);
  if (asset) void readAgain(new Set(keysOf(asset)));
}

/** Without a row on the home tab, what is bought to the user's own address would seem lost. */
export function showCoin(coin: FiatCoin, accounts: AccountMap, address: string): void {
  const { family } = coin;
  const asset = assetOf(coin);
  if (!asset || !isSameAddress(family, accountForFamily(accounts, family), address)) return;
  showBought(asset);
  const own = asset.native && DERIVABLE.find((each) => each.family === family);
  if (!own || registryShowsAsset(asset)) return;
  addWallet({ coinId: own.id, label: null, address, derivationPath: own.path });
}

const assetOf = (coin: FiatCoin): SendAsset | undefined =>
  getSendAssets().find((asset) => isCoin(coin, asset));
