import { familyOfCoin } from '../chains/coins.ts';
import { isSameAddress } from '../chains/same-address.ts';
import { createStore } from '../core/store.ts';
import { type AccountMap, accountForFamily, evmAddress } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { createReadCycle, IDLE, type Progress } from './balance/cycle.ts';
import { gather } from './balance/gather.ts';
import { type Refresh, startQuietRefresh, startRefresh } from './balance/refresh.ts';
import {
  accountsKey,
  alsoReadAgain,
  ensureBalances,
  getBalanceOf,
  getBalanceState,
  lookForMoney,
  lookQuietly,
  readOwnAgain,
  subscribeBalance,
} from './balances.ts';
import { readFurther, walletIdIn } from './further-balances.ts';
import { getHeld, placesAt } from './held-assets.ts';
import { isSameBalance, lastGoodWallets, type ShownBalance } from './last-good.ts';
import { isBeingLearned, learnTokens } from './learn-tokens.ts';
import { leavingFrom, type Reading, subscribeLeaving, takeOff } from './leaving.ts';
import { readCounted } from './read-counted.ts';
import type { WalletEntry } from './registry.ts';
import { assetForWallet, isTokenEntry, nameAddress } from './wallet-coins.ts';
import type { BalancesById } from './wallet-rows.ts';

export type WalletBalanceState = Progress & {
  /** A wallet has no entry until it has been read. */
  readonly byId: BalancesById;
  /** True during the first read of the default addresses. */
  readonly mainLoading: boolean;
};

type Input = { readonly wallets: readonly WalletEntry[]; readonly accounts: AccountMap };
type Entry = readonly [walletId: string, balance: ShownBalance];
/** Null for a failed read. */
type WalletRead = readonly [wallet: WalletEntry, read: Reading | null];

const RETRY_MS = 12_000;
const EMPTY: WalletBalanceState = { ...IDLE, byId: {}, mainLoading: false };
const ZERO: ShownBalance = { balance: '0', stale: false };
const UNKNOWN: ShownBalance = { balance: null, stale: false };

/** The balances of all wallets in the list. */
const state = createStore(EMPTY);
let current: Input | null = null;
/** By wallet id: the wallet's `identify` text, which shows whether the wallet has changed. */
let listed: ReadonlyMap<string, string> = new Map();
let retryTimer: ReturnType<typeof setTimeout> | undefined;
/** Prevents a second automatic retry before all balances are there. */
let hasRetried = false;

const cycle = createReadCycle<AccountMap, WalletBalanceState>({
  store: state,
  keyOf: (accounts) => (evmAddress(accounts) ? accountsKey(accounts) : null),
  begin() {
    stopRetry();
    return { byId: {}, mainLoading: getBalanceState().loading };
  },
  isEmpty: ({ byId }) => Object.keys(byId).length === 0,
  standIn() {
    const { byId } = state.get();
    const unread = current?.wallets.filter(({ id }) => !byId[id]) ?? [];
    show(withBalances(unread.map((wallet) => [wallet, null])).filter(([, { stale }]) => stale));
  },
  read: (_, refresh) => readWallets(current?.wallets ?? [], refresh),
  ended: retryOnce,
  isUrgent: true,
});

export const getWalletBalanceState = state.get;
export const subscribeWalletBalances = state.subscribe;

/** Reads the balances unless they are fresh. If only the list has changed, it reads only new wallets. */
export function ensureWalletBalances(wallets: readonly WalletEntry[], accounts: AccountMap): void {
  const before = current;
  const isFollowed = follow({ wallets, accounts });
  if (before && before.accounts === accounts && before.wallets !== wallets) return;
  ensureBalances(accounts);
  if (isFollowed) cycle.ensure(accounts);
}

/** Reads the balances even if they are fresh. Resolves when the round has ended. */
export async function refreshWalletBalances(
  wallets: readonly WalletEntry[],
  accounts: AccountMap,
): Promise<void> {
  ensureBalances(accounts);
  if (follow({ wallets, accounts })) await cycle.refresh(accounts);
}

/**
 * A refresh that the user has asked for. It resolves as soon as the visible rows are read. The round over the
 * whole catalogue, which finds new money, takes up to a minute if a chain is slow.
 */
export async function refreshShownWallets(
  wallets: readonly WalletEntry[],
  accounts: AccountMap,
): Promise<void> {
  const mirrored = wallets.filter((wallet) => isMirrored(wallet, accounts));
  const shown = Promise.all([refreshWalletBalances(wallets, accounts), readMirrored(mirrored)]);
  lookForMoney();
  await shown;
}

/**
 * Reads the visible wallets in the background, because their balances may have changed. It does nothing
 * before a screen has asked for balances.
 */
export function followShownWallets(): void {
  if (!current) return;
  const { wallets, accounts } = current;
  void readMirrored(wallets.filter((wallet) => isMirrored(wallet, accounts)));
  cycle.readAnew();
  ensureBalances(accounts);
}

/** Reads the rows of the home tab again while it stays open. */
export function watchShownWallets(): void {
  if (!current) return;
  const { wallets, accounts } = current;
  const refresh = startQuietRefresh();
  void readMirrored(
    wallets.filter((wallet) => isMirrored(wallet, accounts)),
    refresh,
  );
  void readOthers(wallets, refresh);
}

/** Reads everything again while the home tab stays open, because money may arrive in a coin without a row. */
export function watchAllWallets(): void {
  cycle.startQuietly();
  lookQuietly();
}

/** Reads only wallets whose balance is missing or outdated. */
export async function readMissingWallets(): Promise<void> {
  if (!current || cycle.isRunning()) return;
  const { wallets, accounts } = current;
  const { byId } = state.get();
  const missing = wallets.filter(({ id }) => byId[id]?.balance === null || byId[id]?.stale);
  await Promise.all([
    readMirrored(missing.filter((wallet) => isMirrored(wallet, accounts))),
    readWallets(missing, startRefresh(true)),
  ]);
  if (!cycle.isRunning()) retryOnce();
}

/**
 * Takes over a new list of wallets, and drops only the balances of wallets that have changed. False if
 * there is nothing to read.
 */
function follow(next: Input): boolean {
  const before = current;
  const isNothing = next.wallets.length === 0 && !before;
  if (isNothing || evmAddress(next.accounts) === '') return false;
  current = next;
  if (next.wallets === before?.wallets) return true;
  const known = listed;
  listed = new Map(next.wallets.map((wallet) => [wallet.id, identify(wallet)]));
  if (!before) return true;
  const added = next.wallets.filter((wallet) => known.get(wallet.id) !== identify(wallet));
  const kept = new Set(listed.keys());
  for (const { id } of added) kept.delete(id);
  lastGoodWallets.keepOnly((key) => kept.has(walletIdIn(key)));
  const now = state.get();
  const balances = Object.entries(now.byId).filter(([id]) => kept.has(id));
  state.set({ ...now, byId: Object.fromEntries(balances) });
  if (added.length > 0) void readAdded(added);
  return true;
}

async function readAdded(wallets: readonly WalletEntry[]): Promise<void> {
  stopRetry();
  await readWallets(wallets, startRefresh(true));
  if (!cycle.isRunning()) retryOnce();
}

subscribeBalance(() => {
  mirror();
  if (!cycle.isRunning() && !hasRetried) retryOnce();
});

/** After a payment, reads the affected wallets that aren't at a default address. */
alsoReadAgain(async (assetKeys) => {
  if (!current) return;
  const { wallets } = current;
  const isChanged = (wallet: WalletEntry) =>
    assetKeys.has(assetForWallet(wallet, getSendAssets())?.key ?? '');
  await Promise.all([
    readOthers(wallets.filter(isChanged), startRefresh(true)),
    readFurther(placesAt(wallets).filter(({ asset }) => assetKeys.has(asset.key))),
  ]);
});

lastGoodWallets.subscribeErase(() => {
  cycle.forget();
  current = null;
  listed = new Map();
  stopRetry();
  state.set(EMPTY);
});

const identify = ({ id, coinId, chainId = 0, address }: WalletEntry): string =>
  JSON.stringify([id, coinId, chainId, address]);

/** The app can't read Monero balances. */
const isMonero = (wallet: WalletEntry) =>
  familyOfCoin(wallet.coinId) === 'monero' && !isTokenEntry(wallet);

/** Whether the wallet is at the user's default address, whose balances `balances.ts` reads. */
function isMirrored(wallet: WalletEntry, accounts: AccountMap): boolean {
  if (isTokenEntry(wallet)) return true;
  const family = familyOfCoin(wallet.coinId);
  if (!family || family === 'monero') return false;
  const own = accountForFamily(accounts, family);
  return own !== '' && isSameAddress(family, wallet.address, own);
}

function mirror(): void {
  if (!current) return;
  const { wallets, accounts } = current;
  show(
    wallets
      .filter((wallet) => isMirrored(wallet, accounts))
      .flatMap((wallet): Entry[] => {
        const asset = assetForWallet(wallet, getSendAssets());
        if (!asset) return isBeingLearned(wallet) ? [] : [[wallet.id, UNKNOWN]];
        const found = getBalanceOf(asset.key);
        if (!found) return [];
        const { balance, stale, pending } = found;
        return [[wallet.id, { balance, stale, ...(pending && { pending }) }]];
      }),
  );
}

async function readWallets(wallets: readonly WalletEntry[], refresh: Refresh): Promise<void> {
  void learnTokens(wallets).then(mirror);
  mirror();
  show(wallets.filter(isMonero).map(({ id }) => [id, ZERO]));
  void readFurther(placesAt(wallets), refresh.isQuiet ? refresh : undefined);
  await readOthers(wallets, refresh);
}

/**
 * Reads the wallets that aren't at a default address. Wallets with the same coin and address share one
 * read.
 */
async function readOthers(wallets: readonly WalletEntry[], refresh: Refresh): Promise<void> {
  const { accounts = {} } = current ?? {};
  const groups = new Map<string, WalletEntry[]>();
  for (const wallet of wallets) {
    if (isMonero(wallet) || isMirrored(wallet, accounts)) continue;
    const name = nameAddress(wallet);
    groups.set(name, [...(groups.get(name) ?? []), wallet]);
  }
  const isListed = ([wallet]: WalletRead) => listed.get(wallet.id) === identify(wallet);
  const take = gather<WalletRead>((reads) => {
    if (!refresh.isAbandoned) show(withBalances(reads.filter(isListed)));
  });
  await Promise.all(
    [...groups.values()].map(async (group) => {
      const balance = await readWallet(group[0], refresh);
      if (!balance && refresh.isQuiet) return;
      await Promise.all(group.map((wallet) => take([wallet, balance])));
    }),
  );
}

function withBalances(reads: readonly WalletRead[]): readonly Entry[] {
  lastGoodWallets.take(reads.map(([{ id }, read]) => [id, read]));
  return reads.map(([wallet, read]) => [
    wallet.id,
    savedWalletBalance(wallet, read === null) ?? UNKNOWN,
  ]);
}

/** The last known balance of a wallet, in the form in which it is displayed. */
export function savedWalletBalance(wallet: WalletEntry, stale = false): ShownBalance | undefined {
  const reading = lastGoodWallets.get(wallet.id);
  const key = assetForWallet(wallet, getSendAssets())?.key;
  if (!reading || key === undefined) return reading && { balance: reading.balance, stale };
  return { ...takeOff(reading, key, leavingFrom(key, wallet.address)), stale };
}

subscribeLeaving(() => {
  if (!current) return;
  const { wallets, accounts } = current;
  const { byId } = state.get();
  show(
    wallets.flatMap((wallet): Entry[] => {
      const shown = isMirrored(wallet, accounts) ? undefined : byId[wallet.id];
      const balance = shown && savedWalletBalance(wallet, shown.stale);
      return balance ? [[wallet.id, balance]] : [];
    }),
  );
});

async function readWallet(
  wallet: WalletEntry | undefined,
  refresh: Refresh,
): Promise<Reading | null> {
  const asset = wallet && assetForWallet(wallet, getSendAssets());
  if (!asset || wallet.address === '') return null;
  return readCounted(asset, wallet.address, refresh, lastGoodWallets.get(wallet.id));
}

/** Keeps the objects of unchanged entries, and notifies nobody if nothing has changed. */
function show(entries: readonly Entry[]): void {
  const now = state.get();
  const changed = entries.filter(([id, balance]) => !isSameBalance(now.byId[id], balance));
  const mainLoading = getBalanceState().loading;
  if (changed.length === 0 && mainLoading === now.mainLoading) return;
  const byId = changed.length === 0 ? now.byId : { ...now.byId, ...Object.fromEntries(changed) };
  state.set({ ...now, byId, mainLoading });
}

function stopRetry(): void {
  clearTimeout(retryTimer);
  hasRetried = false;
}

/** Schedules a single retry for missing balances. */
function retryOnce(): void {
  clearTimeout(retryTimer);
  const isMissing = Object.values(state.get().byId).some(({ balance }) => balance === null);
  if (isMissing && !hasRetried) retryTimer = setTimeout(readMissingWallets, RETRY_MS);
  hasRetried = isMissing;
}

/** Reads the balances at the default addresses, for these wallets and for all other assets with a row. */
function readMirrored(wallets: readonly WalletEntry[], refresh?: Refresh): Promise<void> {
  const coins = wallets.flatMap((wallet) => assetForWallet(wallet, getSendAssets()) ?? []);
  return readOwnAgain(new Set([...coins, ...getHeld().shown].map(({ key }) => key)), refresh);
}
