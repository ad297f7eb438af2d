import { createStore } from '../core/store.ts';
import { type AccountMap, accountForFamily, evmAddress } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { createReadCycle, IDLE, type Progress } from './balance/cycle.ts';
import { gather } from './balance/gather.ts';
import { type Refresh, startRefresh, urgentPart } from './balance/refresh.ts';
import { subscribeCustomTokens } from './custom-tokens.ts';
import { isSameBalance, lastGoodAssets, type ShownBalance, savedBalance } from './last-good.ts';
import { getLeaving, type Reading, subscribeLeaving } from './leaving.ts';
import { readCounted } from './read-counted.ts';
import { registryShowsAsset } from './registry.ts';
import type { SendAsset } from './send-asset.ts';

export type AssetBalance = SendAsset & ShownBalance;

export type BalanceState = Progress & {
  /** In the order of the catalogue. Assets are missing until the first round of reads has ended. */
  readonly list: readonly AssetBalance[];
};

/** Null for a failed read. */
type AssetRead = readonly [asset: SendAsset, read: Reading | null];

const EMPTY: BalanceState = { ...IDLE, list: [] };
const NOBODY: AccountMap = {};

/** The balance of each asset at the user's default addresses. */
const state = createStore(EMPTY);
/** The accounts whose balances these are, with the balances by asset key. */
let owner: { readonly accounts: AccountMap; readonly byKey: Map<string, AssetBalance> } | null =
  null;

const cycle = createReadCycle<AccountMap, BalanceState>({
  store: state,
  keyOf: (accounts) => (evmAddress(accounts) ? accountsKey(accounts) : null),
  begin(accounts) {
    // The saved balances belong to the first accounts of a run. Other accounts mean another wallet.
    if (owner) lastGoodAssets.keepOnly(() => false);
    owner = { accounts, byKey: new Map() };
    return { list: [] };
  },
  isEmpty: ({ list }) => list.length === 0,
  standIn() {
    const unread = getSendAssets().filter(({ key }) => !getBalanceOf(key));
    publish(withBalances(unread.map((asset) => [asset, null])).filter(({ stale }) => stale));
  },
  read: (_, refresh) => readAssets(getSendAssets(), refresh),
});

export const getBalanceState = state.get;
export const subscribeBalance = state.subscribe;
/** Reads the balances unless they are fresh. */
export const ensureBalances = cycle.ensure;
/** Reads the balances even if they are fresh. Resolves when the round has ended. */
export const refreshBalances = cycle.refresh;

/**
 * Looks for new money in the background. A running round may be waiting for a chain that doesn't answer, so
 * the coins are read at the same time. Stock tokens wait for the next round, because there are hundreds of
 * them.
 */
export function lookForMoney(): void {
  if (cycle.hasJustBegun()) return;
  const coins = getSendAssets().filter(({ category }) => category !== 'tokenized');
  if (cycle.isRunning()) void readOwnAgain(new Set(coins.map(({ key }) => key)));
  else cycle.startAgain();
}

/** The accounts whose balances these are; empty before the first read. */
export const getBalanceAccounts = (): AccountMap => owner?.accounts ?? NOBODY;

/** Undefined until the asset has been read for the current accounts. */
export const getBalanceOf = (assetKey: string): AssetBalance | undefined =>
  owner?.byKey.get(assetKey);

/** A key for a set of accounts that doesn't depend on the order of its entries. */
export const accountsKey = (accounts: AccountMap): string =>
  JSON.stringify(Object.entries(accounts).sort(([a], [b]) => (a < b ? -1 : 1)));

/** Reads only these assets, immediately, even during a running round. */
export const readOwnAgain = (
  assetKeys: ReadonlySet<string>,
  refresh = startRefresh(true),
): Promise<void> =>
  readAssets(
    getSendAssets().filter(({ key }) => assetKeys.has(key)),
    refresh,
  );

/** Reads all balances for a screen that stays open, which also finds coins without a row. */
export const lookQuietly = cycle.startQuietly;

type ReadAgain = (assetKeys: ReadonlySet<string>) => Promise<void>;

/** Other stores that read the same assets at further addresses. */
const others = new Set<ReadAgain>();
export function alsoReadAgain(read: ReadAgain): () => void {
  others.add(read);
  return () => void others.delete(read);
}

/** Reads these assets again after a payment, at every address that the user has or watches. */
export async function readAgain(assetKeys: ReadonlySet<string>): Promise<void> {
  await Promise.all([readOwnAgain, ...others].map((read) => read(assetKeys)));
}

/**
 * Reads the visible assets first, because a chain that returns one balance per request can take a minute.
 * Assets that the user holds are visible even without a wallet in the list.
 */
async function readAssets(assets: readonly SendAsset[], refresh: Refresh): Promise<void> {
  const asked = owner;
  if (!asked) return;
  const isSeen = (asset: SendAsset) =>
    registryShowsAsset(asset) || (lastGoodAssets.get(asset.key)?.balance ?? '0') !== '0';
  const seen = assets.filter(isSeen);
  const unseen = assets.filter((asset) => !isSeen(asset));
  const take = gather<AssetRead>((reads) => {
    if (owner === asked) publish(withBalances(reads));
  });
  const read = async (asset: SendAsset, part: Refresh) => {
    const address = accountForFamily(asked.accounts, asset.family);
    const saved = lastGoodAssets.get(asset.key);
    const reading = await readCounted(asset, address, part, saved);
    if (reading || !part.isQuiet) await take([asset, reading]);
  };
  const first = refresh.isQuiet ? refresh : urgentPart(refresh);
  await Promise.all([
    ...seen.map((asset) => read(asset, first)),
    ...unseen.map((asset) => read(asset, refresh)),
  ]);
}

function withBalances(reads: readonly AssetRead[]): readonly AssetBalance[] {
  lastGoodAssets.take(reads.map(([{ key }, read]) => [key, read]));
  return reads.map(([asset, read]) => showAsset(asset, read === null));
}

function showAsset(asset: SendAsset, isUnread: boolean): AssetBalance {
  const known = savedBalance(asset.key);
  if (!known) return { ...asset, balance: null, stale: false };
  return { ...asset, ...known, stale: isUnread };
}

let leavingBefore = getLeaving();
/** A payment is subtracted from the balance as soon as it is signed. */
subscribeLeaving(() => {
  const changed = [...leavingBefore, ...getLeaving()].flatMap(({ takes }) => takes);
  leavingBefore = getLeaving();
  const keys = new Set(changed.map(({ key }) => key));
  const known = [...keys].flatMap((key) => getBalanceOf(key) ?? []);
  // `pending` is left out, so that an ended payment doesn't stay behind.
  publish(known.map(({ pending: _, ...asset }) => showAsset(asset, asset.stale)));
});

/** Keeps the objects of unchanged balances, so that React doesn't render their rows again. */
function publish(balances: readonly AssetBalance[]): void {
  const byKey = owner?.byKey ?? new Map();
  const changed = balances.filter((next) => !isSameAmount(byKey.get(next.key), next));
  if (changed.length === 0) return;
  for (const next of changed) byKey.set(next.key, next);
  const list = getSendAssets().flatMap(({ key }) => byKey.get(key) ?? []);
  state.set({ ...state.get(), list });
}

/** The decimals are compared too, because the user may have added the token again with other decimals. */
export const isSameAmount = (one: AssetBalance | undefined, other: AssetBalance): boolean =>
  one?.decimals === other.decimals && isSameBalance(one, other);

let catalogue = getSendAssets();
/** Reads the balance of a token as soon as the user adds it. */
subscribeCustomTokens(() => {
  const before = new Map(catalogue.map(({ key, decimals }) => [key, decimals]));
  catalogue = getSendAssets();
  const added = catalogue.filter(({ key, decimals }) => before.get(key) !== decimals);
  if (added.length > 0) void readAssets(added, startRefresh(true));
});

lastGoodAssets.subscribeErase(() => {
  cycle.forget();
  owner = null;
  state.set(EMPTY);
});
