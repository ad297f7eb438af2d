import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { getSendAssets } from './assets.ts';
import { type AssetBalance, getBalanceOf, isSameAmount, subscribeBalance } from './balances.ts';
import { lastGoodAssets, savedBalance } from './last-good.ts';
import { subscribeLeaving } from './leaving.ts';
import {
  getWalletRegistry,
  registryShowsAsset,
  subscribeWalletRegistry,
  type WalletRegistry,
} from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, ownFamilyOf } from './wallet-coins.ts';

/**
 * What the user's own addresses hold besides the coins that his wallets are listed for: the tokens of
 * Solana and TRON, and the coins of further EVM chains. Until it is read, what was saved counts.
 */
const beside = createStore<readonly AssetBalance[]>([]);

export const useHeldBeside = () => useSyncExternalStore(beside.subscribe, beside.get);

/** What to read to find out; of the tokens on the EVM chains, which are many, only those that are held. */
export function assetsBeside(): readonly SendAsset[] {
  const held = new Set(beside.get().map(({ key }) => key));
  return listBeside().filter(
    ({ family, native, key }) => family !== 'evm' || native || held.has(key),
  );
}

let latest: {
  readonly registry: WalletRegistry;
  readonly assets: readonly SendAsset[];
  readonly beside: readonly SendAsset[];
} | null = null;

/** What the registry shows although none of its wallets is listed for it. */
function listBeside(): readonly SendAsset[] {
  const registry = getWalletRegistry();
  const assets = getSendAssets();
  // Every balance that arrives asks for the same list.
  if (latest?.registry === registry && latest.assets === assets) return latest.beside;
  const { wallets } = registry;
  const listed = new Set(wallets.map((wallet) => assetForWallet(wallet, assets)?.key));
  const own = new Set(wallets.map(ownFamilyOf));
  const found = assets.filter(
    (asset) =>
      !listed.has(asset.key) && own.has(asset.family) && registryShowsAsset(asset, registry),
  );
  latest = { registry, assets, beside: found };
  return found;
}

/** What didn't change stays the same object, so that its row isn't drawn again. */
function update(): void {
  const before = new Map(beside.get().map((asset) => [asset.key, asset]));
  const now = listBeside().flatMap((asset): AssetBalance[] => {
    const shown = getBalanceOf(asset.key) ?? savedBalance(asset.key);
    if (!shown?.balance || (shown.balance === '0' && !shown.pending)) return [];
    const next = { ...asset, ...shown };
    const known = before.get(asset.key);
    return [known && isSameAmount(known, next) ? known : next];
  });
  const isSame =
    now.length === before.size && now.every((asset) => before.get(asset.key) === asset);
  if (!isSame) beside.set(now);
}

subscribeBalance(update);
subscribeWalletRegistry(update);
subscribeLeaving(update);
lastGoodAssets.subscribe(update);
update();
