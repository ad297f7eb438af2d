import { createStore } from '../core/store.ts';
import type { AccountMap } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { gather } from './balance/gather.ts';
import { startRefresh } from './balance/refresh.ts';
import { type KeyedReading, lastGoodWallets, type ShownBalance } from './last-good.ts';
import { leavingFrom, takeOff } from './leaving.ts';
import { readCounted } from './read-counted.ts';
import { getWalletRegistry, type WalletEntry } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, isAtDefaultAddress } from './wallet-coins.ts';

/** An asset at a further account of the user, such as a token at his second Ethereum address. */
export type FurtherPlace = {
  readonly rowKey: string;
  readonly asset: SendAsset;
  readonly wallet: WalletEntry;
};

/** The row keys of balances whose latest read failed. */
const unread = createStore<ReadonlySet<string>>(new Set());
export const subscribeUnread = unread.subscribe;

/** The assets that may lie at the user's further accounts, except each account's own coin. */
export const listFurther = (
  wallets: readonly WalletEntry[],
  assets: readonly SendAsset[],
  accounts: AccountMap,
): readonly FurtherPlace[] =>
  wallets.flatMap((wallet) => {
    const own = assetForWallet(wallet, getSendAssets());
    // A watched address has no path, and its money isn't the user's.
    if (!own || !wallet.derivationPath || isAtDefaultAddress(wallet, accounts)) return [];
    return assets
      .filter(({ family, key }) => family === own.family && key !== own.key)
      .map((asset) => ({ rowKey: `${wallet.id} ${asset.key}`, asset, wallet }));
  });

/** Reads the balances at these places in the background. */
export async function readFurther(
  places: readonly FurtherPlace[],
  ordinary = startRefresh(),
): Promise<void> {
  const take = gather<KeyedReading>(keep);
  // Stock tokens that the user doesn't hold are read once an hour.
  const routine = ordinary.isQuiet ? ordinary : startRefresh(false, true);
  await Promise.all(
    places.map(async ({ rowKey, asset, wallet }) => {
      const saved = lastGoodWallets.get(rowKey);
      const read = await readCounted(asset, wallet.address, saved ? ordinary : routine, saved);
      if (!read && ordinary.isQuiet) return;
      // Most of the hundreds of balances are zero and needn't be saved.
      if (saved || (read && read.balance !== '0')) await take([rowKey, read]);
    }),
  );
}

function keep(reads: readonly KeyedReading[]): void {
  // The user may have removed the wallet meanwhile.
  const ids = new Set(getWalletRegistry().wallets.map(({ id }) => id));
  const wanted = reads.filter(([rowKey]) => ids.has(walletIdIn(rowKey)));
  const now = new Set(unread.get());
  for (const [rowKey, read] of wanted) read ? now.delete(rowKey) : now.add(rowKey);
  unread.set(now);
  lastGoodWallets.take(wanted);
}

/** The last known balance of an asset at a further account, in the form in which it is displayed. */
export function furtherBalance({ rowKey, asset, wallet }: FurtherPlace): ShownBalance | undefined {
  const reading = lastGoodWallets.get(rowKey);
  if (!reading) return undefined;
  const left = takeOff(reading, asset.key, leavingFrom(asset.key, wallet.address));
  return { ...left, stale: unread.get().has(rowKey) };
}

/** The wallet id in a row key. The balance of the wallet's own coin has the bare id as its key. */
export const walletIdIn = (rowKey: string): string => rowKey.replace(/ .*/, '');
