import { useEffect, useRef, useSyncExternalStore } from 'react';
import { createStore, type Store } from '../../../core/store.ts';
import { withLimit } from '../../../core/with-limit.ts';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { useWhileSeen } from '../../../ui/use-while-seen.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { startQuietRefresh } from '../../../wallet/balance/refresh.ts';
import {
  alsoReadAgain,
  getBalanceOf,
  readOwnAgain,
  subscribeBalance,
} from '../../../wallet/balances.ts';
import { usePullRefresh, useWalletBalances } from '../../../wallet/hooks.ts';
import { lastGoodAssets, type ShownBalance, savedBalance } from '../../../wallet/last-good.ts';
import { getLeaving, leavingFrom, subscribeLeaving, takeOff } from '../../../wallet/leaving.ts';
import { readCounted } from '../../../wallet/read-counted.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { assetForWallet } from '../../../wallet/wallet-coins.ts';
import { COIN_FAMILIES } from './coin-families.tsx';
import type { HistoryEntry } from './coin-family.ts';
import type { CoinPage, Holding } from './coin-page.ts';
import type { CoinWallet } from './use-coin-wallet.ts';

const REFRESH_LIMIT_MS = 10_000;
/** How often the open page looks for new money. */
const WATCH_EVERY_MS = 15_000;
/** How often the history is read after a new balance, because servers count a payment before they list it. */
const MOST_HISTORY_READS = 4;

/** Increases whenever a payment has landed. */
const landings = createStore(0);
alsoReadAgain(async () => landings.set(landings.get() + 1));

/** The balance and history of the displayed wallet. Both are read when the page opens. */
export function useHolding(
  page: Store<CoinPage>,
  asset: SendAsset,
  wallet: CoinWallet,
  accounts: AccountMap,
) {
  const { address, isOwnDefault } = wallet;
  const listed = useListedBalance(asset, wallet, accounts);
  /** True if the app-wide store has this balance, so that the page doesn't read its own. */
  const isInStore = isOwnDefault && getSendAssets().some(({ key }) => key === asset.key);
  const latestRead = useRef({});
  const historyReadsLeft = useRef(0);
  /** The balance as it was last read, without the payments that are on their way. */
  const getRead = () =>
    isInStore
      ? lastGoodAssets.get(asset.key)?.balance
      : page.get().holdings[address]?.reading?.balance;
  /** The balance when the history was last read. Other screens may have read a newer balance since. */
  const balanceBefore = useRef<string>(undefined);
  const noteChange = () => {
    const before = balanceBefore.current;
    balanceBefore.current = getRead();
    if (before !== undefined && getRead() !== before) historyReadsLeft.current = MOST_HISTORY_READS;
  };

  async function read(): Promise<void> {
    const thisRead = {};
    latestRead.current = thisRead;
    balanceBefore.current = getRead();
    // The user may have opened the page because of a payment that isn't listed yet.
    historyReadsLeft.current = 1;
    const show = (part: Partial<Holding>) => {
      if (latestRead.current === thisRead) keep(page, address, part);
    };
    await Promise.all([
      isInStore
        ? readOwnAgain(new Set([asset.key]))
        : readCounted(asset, address).then((reading) =>
            show(reading ? { reading, isStale: false } : { isStale: true }),
          ),
      readEntries(asset, address).then(show),
    ]);
    noteChange();
  }

  /** Looks for new money while the page is open, and for its entry in the history. */
  async function watch(): Promise<void> {
    const thisRead = latestRead.current;
    const refresh = startQuietRefresh();
    if (isInStore) await readOwnAgain(new Set([asset.key]), refresh);
    else {
      const reading = await readCounted(asset, address, refresh);
      if (reading && latestRead.current === thisRead)
        keep(page, address, { reading, isStale: false });
    }
    noteChange();
    if (historyReadsLeft.current === 0) return;
    historyReadsLeft.current -= 1;
    const { entries } = await readEntries(asset, address);
    if (!entries || latestRead.current !== thisRead) return;
    if (newestOf(entries) !== newestOf(page.get().holdings[address]?.entries)) {
      historyReadsLeft.current = 0;
    }
    keep(page, address, { entries, isUnread: false });
  }
  useWhileSeen(() => void watch(), WATCH_EVERY_MS);

  const reconnects = useReconnects();
  const landed = useSyncExternalStore(landings.subscribe, landings.get);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reads again only when one of these changes
  useEffect(() => void read(), [asset.key, address, reconnects, landed]);
  // Requests that take too long continue in the background.
  const pull = usePullRefresh(() => withLimit(read(), REFRESH_LIMIT_MS, 'late'));
  // Signed payments are subtracted from the balance at once.
  useSyncExternalStore(subscribeLeaving, getLeaving);
  if (isInStore) return { balance: listed, ...pull };

  const { reading, isStale = false } = page.get().holdings[address] ?? {};
  const left = reading && takeOff(reading, asset.key, leavingFrom(asset.key, address));
  const nobodyTold = isStale ? { balance: null } : undefined;
  const known = left ?? listed ?? nobodyTold;
  const balance = known && { ...known, stale: isStale && known.balance !== null };
  return { balance, ...pull };
}

/** The id of the newest transaction. */
function newestOf(entries: readonly HistoryEntry[] = []): string | undefined {
  const [newest] = entries;
  return newest && ('hash' in newest ? newest.hash : newest.txid);
}

/** The balance that the wallet list shows for this wallet and asset. */
function useListedBalance(
  asset: SendAsset,
  { entry, isOwnDefault }: CoinWallet,
  accounts: AccountMap,
): ShownBalance | undefined {
  const { byId } = useWalletBalances(accounts);
  const own = useSyncExternalStore(subscribeBalance, () => getBalanceOf(asset.key));
  if (!isOwnDefault) {
    const isShown = entry && assetForWallet(entry, getSendAssets())?.key === asset.key;
    return isShown ? byId[entry.id] : undefined;
  }
  return own ?? savedBalance(asset.key);
}

async function readEntries(asset: SendAsset, address: string): Promise<Partial<Holding>> {
  try {
    const entries = await COIN_FAMILIES[asset.family].history?.read(address, asset);
    return entries ? { entries, isUnread: false } : {};
  } catch {
    return { isUnread: true };
  }
}

function keep(page: Store<CoinPage>, address: string, part: Partial<Holding>): void {
  const now = page.get();
  const holdings = { ...now.holdings, [address]: { ...now.holdings[address], ...part } };
  page.set({ ...now, holdings });
}
