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
  /** In the order of the catalogue. Until the first round has ended, assets are missing. */
  readonly list: readonly AssetBalance[];
};

/** Null stands for a read that gave nothing. */
type AssetRead = readonly [asset: SendAsset, read: Reading | null];

const EMPTY: BalanceState = { ...IDLE, list: [] };

/** The balance of every asset at the user's own default addresses. */
const state = createStore(EMPTY);
/** Whose balances these are, and the same balances by asset key. */
let owner: { readonly accounts: AccountMap; readonly byKey: Map<string, AssetBalance> } | null =
  null;

const cycle = createReadCycle<AccountMap, BalanceState>({
  store: state,
  keyOf: (accounts) => (evmAddress(accounts) ? accountsKey(accounts) : null),
  begin(accounts) {
    // The first accounts of a run are those that the saved balances belong to.
    if (owner) lastGoodAssets.keepOnly(new Set());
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
/** Reads them in any case, and settles when that has ended. */
export const refreshBalances = cycle.refresh;

/** Nothing while the asset hasn't been read for these accounts. */
export const getBalanceOf = (assetKey: string): AssetBalance | undefined =>
  owner?.byKey.get(assetKey);

/** Tells accounts apart, whatever the order of their entries. */
export const accountsKey = (accounts: AccountMap): string =>
  JSON.stringify(Object.entries(accounts).sort(([a], [b]) => (a < b ? -1 : 1)));

/** Reads only these, and at once, whatever else is going on. */
export const readOwnAgain = (assetKeys: ReadonlySet<string>): Promise<void> =>
  readAssets(
    getSendAssets().filter(({ key }) => assetKeys.has(key)),
    startRefresh(true),
  );

type ReadAgain = (assetKeys: ReadonlySet<string>) => Promise<void>;

/** What reads the same assets at further addresses. */
const others = new Set<ReadAgain>();
export function alsoReadAgain(read: ReadAgain): () => void {
  others.add(read);
  return () => void others.delete(read);
}

/** After a payment: reads these assets at once, wherever the user has or watches them. */
export async function readAgain(assetKeys: ReadonlySet<string>): Promise<void> {
  await Promise.all([readOwnAgain, ...others].map((read) => read(assetKeys)));
}

/** Those that the user sees come first: a chain that tells one balance at a time may take a minute. */
async function readAssets(assets: readonly SendAsset[], refresh: Refresh): Promise<void> {
  const asked = owner;
  if (!asked) return;
  const isSeen = (asset: SendAsset) => registryShowsAsset(asset);
  const seen = assets.filter(isSeen);
  const unseen = assets.filter((asset) => !isSeen(asset));
  const take = gather<AssetRead>((reads) => {
    if (owner === asked) publish(withBalances(reads));
  });
  const read = async (asset: SendAsset, part: Refresh) => {
    const address = accountForFamily(asked.accounts, asset.family);
    const saved = lastGoodAssets.get(asset.key);
    await take([asset, await readCounted(asset, address, part, saved)]);
  };
  await Promise.all([
    ...seen.map((asset) => read(asset, urgentPart(refresh))),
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
/** A payment is off the balance as soon as it is signed. */
subscribeLeaving(() => {
  const changed = [...leavingBefore, ...getLeaving()].flatMap(({ takes }) => takes);
  leavingBefore = getLeaving();
  const keys = new Set(changed.map(({ key }) => key));
  const known = [...keys].flatMap((key) => getBalanceOf(key) ?? []);
  // What is pending no longer must not stay behind.
  publish(known.map(({ pending: _, ...asset }) => showAsset(asset, asset.stale)));
});

/** What didn't change stays the same object, so that its row isn't drawn again. */
function publish(balances: readonly AssetBalance[]): void {
  const byKey = owner?.byKey ?? new Map();
  const changed = balances.filter((next) => !isSameAmount(byKey.get(next.key), next));
  if (changed.length === 0) return;
  for (const next of changed) byKey.set(next.key, next);
  const list = getSendAssets().flatMap(({ key }) => byKey.get(key) ?? []);
  state.set({ ...state.get(), list });
}

/** A token that was added anew may count in other units than before. */
export const isSameAmount = (one: AssetBalance | undefined, other: AssetBalance): boolean =>
  one?.decimals === other.decimals && isSameBalance(one, other);

let catalogue = getSendAssets();
/** A token that the user adds has its balance at once. */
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
