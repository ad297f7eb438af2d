import { readMany } from '../../chains/explorer-api/read-many.ts';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import { EVM_CHAIN_IDS, getSendAssets } from '../assets.ts';
import { getHeld } from '../held-assets.ts';
import type { ActivityItem } from './activity-item.ts';
import { mergeActivity } from './merge.ts';
import { fetchTokenTransfers, readTransactions } from './read-activity.ts';

export type ActivityState = {
  /** The address to which this history belongs. */
  readonly owner: string;
  /** The entries of all EVM chains that have loaded so far, newest first. */
  readonly items: readonly ActivityItem[];
  /** Chains that the last load couldn't read completely. */
  readonly failedChains: readonly number[];
  /** Chains whose history is still being loaded for the first time. */
  readonly awaitedChains: readonly number[];
  readonly isLoading: boolean;
  /** When the last load ended, in ms. */
  readonly loadedAt: number | null;
};

/** One of the two requests that make up a chain's history. */
type Part = { readonly chainId: number; readonly read: typeof readTransactions };

const EMPTY: ActivityState = {
  owner: '',
  items: [],
  failedChains: [],
  awaitedChains: EVM_CHAIN_IDS,
  isLoading: false,
  loadedAt: null,
};
const FRESH_MS = 30_000;
/** Updates are bundled, because each one can move the rows of a long list. */
const SHOW_EVERY_MS = 1000;

/** The order in which the parts are merged. */
const PARTS: readonly Part[] = EVM_CHAIN_IDS.flatMap((chainId) => [
  { chainId, read: readTransactions },
  { chainId, read: fetchTokenTransfers },
]);

const state = createStore(EMPTY);
let arrived = new Map<Part, readonly ActivityItem[]>();
let load = Promise.resolve();

/** Empty if the loaded history belongs to another address, for example of a wallet that was open before. */
export const getActivity = (owner = state.get().owner): ActivityState =>
  state.get().owner === owner ? state.get() : EMPTY;
export const subscribeActivity = state.subscribe;

/**
 * Loads the history of an EVM address on all chains. That takes 52 requests at a service that allows three a
 * second, so fresh data is reused unless the user asks for a reload. It never rejects.
 */
export function fetchActivity(owner: string, isForced = false): Promise<void> {
  // Right after the app has opened, the addresses are still being derived.
  if (!owner) return Promise.resolve();
  const now = state.get();
  const isKnown = now.owner === owner;
  if (isKnown && !isForced && (now.isLoading || isFresh(now))) return load;
  // Results of a load that is still running are older than the results of this one, and are dropped.
  arrived = new Map(isKnown ? arrived : []);
  state.set({ ...(isKnown ? now : EMPTY), owner, isLoading: true });
  load = readAll(owner, arrived);
  return load;
}

/** Reloads only the chains of these assets, for example after a payment. It never rejects. */
export async function readActivityOf(assetKeys: ReadonlySet<string>): Promise<void> {
  const paid = getSendAssets().filter(({ key, family }) => family === 'evm' && assetKeys.has(key));
  const chainIds = new Set(paid.map(({ chainId }) => chainId));
  // The running load may have asked these chains before the payment landed.
  await load;
  const parts = arrived;
  const { owner } = state.get();
  if (!owner) return;
  await readMany(
    PARTS.filter(({ chainId }) => chainIds.has(chainId)),
    async (part) => {
      const query = { chainId: part.chainId, address: owner, urgency: 'shown' } as const;
      parts.set(part, await part.read(query));
    },
  );
  if (parts === arrived) state.set({ ...state.get(), items: merge(parts) });
}

const isFresh = ({ loadedAt, failedChains }: ActivityState): boolean =>
  loadedAt !== null && failedChains.length === 0 && msSince(loadedAt) < FRESH_MS;

async function readAll(owner: string, parts: typeof arrived): Promise<void> {
  /** False if a newer load or another address has replaced this load. */
  const isShown = () => parts === arrived;
  const show = (change: Partial<ActivityState>) =>
    isShown() && state.set({ ...state.get(), ...change, items: merge(parts) });

  let shownAtMs = 0;
  const failed = await readMany(likeliestFirst(), async (part, isReachable) => {
    const { chainId, read } = part;
    const isWanted = () => isShown() && isReachable();
    parts.set(part, await read({ chainId, address: owner, urgency: 'long', isWanted }));
    if (Date.now() - shownAtMs < SHOW_EVERY_MS) return;
    shownAtMs = Date.now();
    show(state.get().loadedAt === null ? { awaitedChains: listAwaited(parts) } : {});
  });
  for (const part of failed) parts.delete(part);
  const failedChains = [...new Set(failed.map(({ chainId }) => chainId))];
  show({ failedChains, awaitedChains: [], isLoading: false, loadedAt: Date.now() });
}

/** Starts with Ethereum and the chains where the user holds most, because the whole load takes 18 seconds. */
function likeliestFirst(): readonly Part[] {
  const held = getHeld().shown.filter(({ family }) => family === 'evm');
  const order = [...new Set([1, ...held.map(({ chainId }) => chainId), ...EVM_CHAIN_IDS])];
  return order.flatMap((chainId) => PARTS.filter((part) => part.chainId === chainId));
}

const listAwaited = (parts: typeof arrived): readonly number[] => [
  ...new Set(PARTS.filter((part) => !parts.has(part)).map(({ chainId }) => chainId)),
];

const merge = (parts: typeof arrived) => mergeActivity(PARTS.map((part) => parts.get(part) ?? []));
