import { COINS, familyOfCoin } from '../chains/coins.ts';
import { isSameAddress } from '../chains/same-address.ts';
import { createStore } from '../core/store.ts';
import { type AccountMap, accountForFamily, evmAddress } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { createReadCycle, IDLE, type Progress } from './balance/cycle.ts';
import { gather } from './balance/gather.ts';
import { getAssetBalance } from './balance/read.ts';
import { type Refresh, startRefresh } from './balance/refresh.ts';
import {
  accountsKey,
  alsoReadAgain,
  ensureBalances,
  getBalanceOf,
  getBalanceState,
  readOwnAgain,
  subscribeBalance,
} from './balances.ts';
import { isSameBalance, lastGoodWallets, type ShownBalance } from './last-good.ts';
import type { WalletEntry } from './registry.ts';
import { assetForWallet, isTokenEntry, nameAddress } from './wallet-coins.ts';
import type { BalancesById } from './wallet-rows.ts';

export type WalletBalanceState = Progress & {
  /** A wallet that hasn't been read yet has no entry. */
  readonly byId: BalancesById;
  /** The balances of the own addresses are being read for the first time. */
  readonly mainLoading: boolean;
};

type Input = { readonly wallets: readonly WalletEntry[]; readonly accounts: AccountMap };
type Entry = readonly [walletId: string, balance: ShownBalance];
/** Null stands for a read that gave nothing. */
type WalletRead = readonly [walletId: string, read: string | null];

const RETRY_MS = 12_000;
const EMPTY: WalletBalanceState = { ...IDLE, byId: {}, mainLoading: false };
const ZERO: ShownBalance = { balance: '0', stale: false };
const UNKNOWN: ShownBalance = { balance: null, stale: false };

/** The balance of every wallet of the registry. */
const state = createStore(EMPTY);
let current: Input | null = null;
let retryTimer: ReturnType<typeof setTimeout> | undefined;
/** From a retry until all balances are there: a second one would hardly do better. */
let hasRetried = false;

const cycle = createReadCycle<Input, WalletBalanceState>({
  store: state,
  keyOf: ({ wallets, accounts }) =>
    evmAddress(accounts) && wallets.length > 0
      ? `${accountsKey(accounts)}|${JSON.stringify(wallets.map(identify))}`
      : null,
  begin(input) {
    if (current) keepLastGood(current.wallets, input.wallets);
    current = input;
    stopRetry();
    return { byId: {}, mainLoading: getBalanceState().loading };
  },
  isEmpty: ({ byId }) => Object.keys(byId).length === 0,
  standIn() {
    const { byId } = state.get();
    const unread = current?.wallets.filter(({ id }) => !byId[id]) ?? [];
    show(withBalances(unread.map(({ id }) => [id, null])).filter(([, { stale }]) => stale));
  },
  async read(input, refresh) {
    mirror();
    show(input.wallets.filter(isMonero).map(({ id }) => [id, ZERO]));
    await readOthers(input, refresh);
  },
  ended: retryOnce,
  isUrgent: true,
});

export const getWalletBalanceState = state.get;
export const subscribeWalletBalances = state.subscribe;

/** Reads the balances unless they are fresh. */
export function ensureWalletBalances(wallets: readonly WalletEntry[], accounts: AccountMap): void {
  ensureBalances(accounts);
  cycle.ensure({ wallets, accounts });
}

/** Reads them in any case, and settles when that has ended. */
export function refreshWalletBalances(
  wallets: readonly WalletEntry[],
  accounts: AccountMap,
): Promise<void> {
  ensureBalances(accounts);
  return cycle.refresh({ wallets, accounts });
}

/**
 * For a user who asks for it: reads the wallets anew and settles with that, while a round over the
 * whole catalogue takes most of a minute.
 */
export async function refreshShownWallets(
  wallets: readonly WalletEntry[],
  accounts: AccountMap,
): Promise<void> {
  const mirrored = wallets.filter((wallet) => isMirrored(wallet, accounts));
  await Promise.all([refreshWalletBalances(wallets, accounts), readMirrored(mirrored)]);
}

/**
 * The same without a user who waits, for balances that may have changed unseen. Nothing happens before
 * a screen has asked for any.
 */
export function followShownWallets(): void {
  if (!current) return;
  const { wallets, accounts } = current;
  void readMirrored(wallets.filter((wallet) => isMirrored(wallet, accounts)));
  cycle.readAnew();
  ensureBalances(accounts);
}

subscribeBalance(() => {
  mirror();
  if (!cycle.isRunning() && !hasRetried) retryOnce();
});

/** Of the assets that a payment changed, the wallets that no own default address stands for. */
alsoReadAgain(async (assetKeys) => {
  if (!current) return;
  const { wallets, accounts } = current;
  const isChanged = (wallet: WalletEntry) =>
    assetKeys.has(assetForWallet(wallet, getSendAssets())?.key ?? '');
  await readOthers({ wallets: wallets.filter(isChanged), accounts }, startRefresh(true));
});

lastGoodWallets.subscribeErase(() => {
  cycle.forget();
  current = null;
  stopRetry();
  state.set(EMPTY);
});

const identify = ({ id, coinId, chainId = 0, address }: WalletEntry) =>
  [id, coinId, chainId, address] as const;

/** A wallet that is new or has another address has no last balance. */
function keepLastGood(before: readonly WalletEntry[], now: readonly WalletEntry[]): void {
  const known = new Set(before.map((wallet) => identify(wallet).join()));
  const kept = now.filter((wallet) => known.has(identify(wallet).join()));
  lastGoodWallets.keepOnly(new Set(kept.map(({ id }) => id)));
}

/** Its balance can't be read anywhere. */
const isMonero = (wallet: WalletEntry) =>
  familyOfCoin(wallet.coinId) === 'monero' && !isTokenEntry(wallet);

/** Whether the user's own default address holds it, which the other store reads. */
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
        if (!asset) return [[wallet.id, UNKNOWN]];
        const found = getBalanceOf(asset.key);
        return found ? [[wallet.id, { balance: found.balance, stale: found.stale }]] : [];
      }),
  );
}

/** Wallets of one coin and address share a read. */
async function readOthers({ wallets, accounts }: Input, refresh: Refresh): Promise<void> {
  const asked = current;
  const groups = new Map<string, WalletEntry[]>();
  for (const wallet of wallets) {
    if (isMonero(wallet) || isMirrored(wallet, accounts)) continue;
    const name = nameAddress(wallet);
    groups.set(name, [...(groups.get(name) ?? []), wallet]);
  }
  const take = gather<WalletRead>((reads) => {
    if (current === asked) show(withBalances(reads));
  });
  await Promise.all(
    [...groups.values()].map(async (group) => {
      const balance = await readWallet(group[0], accounts, refresh);
      await Promise.all(group.map(({ id }) => take([id, balance])));
    }),
  );
}

const withBalances = (reads: readonly WalletRead[]): readonly Entry[] => {
  const shown = lastGoodWallets.take(reads);
  return reads.flatMap(([id], at): Entry[] => {
    const balance = shown[at];
    return balance ? [[id, balance]] : [];
  });
};

async function readWallet(
  wallet: WalletEntry | undefined,
  accounts: AccountMap,
  refresh: Refresh,
): Promise<string | null> {
  const asset = wallet && assetForWallet(wallet, getSendAssets());
  if (!asset || wallet.address === '') return null;
  const owner = { ...accounts, [COINS[asset.family].id]: wallet.address };
  return getAssetBalance(asset, owner, refresh);
}

/** Entries that didn't change stay the same objects; nobody hears of a change that is none. */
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

/** A balance that is missing is asked for once more after a while. */
function retryOnce(): void {
  clearTimeout(retryTimer);
  const isMissing = Object.values(state.get().byId).some(({ balance }) => balance === null);
  if (isMissing && !hasRetried) retryTimer = setTimeout(retry, RETRY_MS);
  hasRetried = isMissing;
}

function retry(): void {
  if (!current) return;
  const { wallets, accounts } = current;
  const { byId } = state.get();
  const missing = wallets.filter(({ id }) => byId[id]?.balance === null);
  void readMirrored(missing.filter((wallet) => isMirrored(wallet, accounts)));
  cycle.startAgain();
}

function readMirrored(wallets: readonly WalletEntry[]): Promise<void> {
  const keys = wallets.map((wallet) => assetForWallet(wallet, getSendAssets())?.key);
  return readOwnAgain(new Set(keys.filter((key) => key !== undefined)));
}
