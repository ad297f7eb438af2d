import { useMemo, useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { getSendAssets } from './assets.ts';
import { type AssetBalance, getBalanceOf, subscribeBalance } from './balances.ts';
import { isSameBalance, lastGoodAssets, lastKnownBalance } from './last-good.ts';
import {
  getWalletRegistry,
  registryShowsAsset,
  useWalletRegistry,
  type WalletRegistry,
} from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, ownFamilyOf } from './wallet-coins.ts';

/** All that the user's own addresses hold. Until an asset is read, what was saved of it counts. */
const held = createStore<readonly AssetBalance[]>([]);

subscribeBalance(update);
lastGoodAssets.subscribe(update);
update();

/**
 * What the user's wallets hold besides the coins that they are listed for: the tokens of Solana and TRON,
 * and the coins of further EVM chains.
 */
export function useHeldBeside(): readonly AssetBalance[] {
  const registry = useWalletRegistry();
  const all = useSyncExternalStore(held.subscribe, held.get);
  return useMemo(() => all.filter(isBeside(registry)), [all, registry]);
}

/** What to read to find out; of the tokens on the EVM chains, which are many, only those that are held. */
export function assetsBeside(): readonly SendAsset[] {
  const heldKeys = new Set(held.get().map(({ key }) => key));
  return getSendAssets()
    .filter(({ family, native, key }) => family !== 'evm' || native || heldKeys.has(key))
    .filter(isBeside(getWalletRegistry()));
}

/** Whether the registry shows an asset that none of its wallets is listed for. */
function isBeside(registry: WalletRegistry): (asset: SendAsset) => boolean {
  const { wallets } = registry;
  const listed = new Set(wallets.map((wallet) => assetForWallet(wallet, getSendAssets())?.key));
  const own = new Set(wallets.map(ownFamilyOf));
  return (asset) =>
    !listed.has(asset.key) &&
    (asset.family === 'evm' || own.has(asset.family)) &&
    registryShowsAsset(asset, registry);
}

/** What didn't change stays the same object, so that its row isn't drawn again. */
function update(): void {
  const before = new Map(held.get().map((asset) => [asset.key, asset]));
  const now = getSendAssets().flatMap((asset): AssetBalance[] => {
    const saved = lastKnownBalance(asset.key) ?? null;
    const { balance, stale } = getBalanceOf(asset.key) ?? { balance: saved, stale: false };
    if (balance === null || balance === '0') return [];
    const known = before.get(asset.key);
    const isKnown = known && isSameBalance(known, { balance, stale });
    return [isKnown ? known : { ...asset, balance, stale }];
  });
  const isSame =
    now.length === before.size && now.every((asset) => before.get(asset.key) === asset);
  if (!isSame) held.set(now);
}
