import { readMany } from '../../chains/explorer-api/read-many.ts';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import { EVM_CHAIN_IDS, getSendAssets } from '../assets.ts';
import type { ActivityItem } from './activity-item.ts';
import { mergeActivity } from './merge.ts';
import { fetchTokenTransfers, readTransactions } from './read-activity.ts';

export type ActivityState = {
  /** Whose history this is. */
  readonly owner: string;
  /** Of all EVM chains, newest first: as much as has arrived. */
  readonly items: readonly ActivityItem[];
  /** The chains that the last load could not read, or not whole. */
  readonly failedChains: readonly number[];
  /** The chains whose history the first load has yet to bring. */
  readonly awaitedChains: readonly number[];
  readonly isLoading: boolean;
  /** When the last load ended, in ms. */
  readonly loadedAt: number | null;
};

/** One chain gives its history in two answers. */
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
/** Each arrival may move a long list's rows apart. */
const SHOW_EVERY_MS = 1000;

/** In the order in which they are asked for, and merged. */
const PARTS: readonly Part[] = EVM_CHAIN_IDS.flatMap((chainId) => [
  { chainId, read: readTransactions },
  { chainId, read: fetchTokenTransfers },
]);

const state = createStore(EMPTY);
let arrived = new Map<Part, readonly ActivityItem[]>();
let load = Promise.resolve();

/** The owner's alone: in the same run another wallet may have been open. */
export const getActivity = (owner = state.get().owner): ActivityState =>
  state.get().owner === owner ? state.get() : EMPTY;
export const subscribeActivity = state.subscribe;

/**
 * Reads the history of an EVM address on all chains: 52 requests, of which the service takes three a
 * second. Nothing is read while it is fresh, unless the user asks for it. Never rejects.
 */
export function fetchActivity(owner: string, isForced = false): Promise<void> {
  // The app has just been opened: its addresses are still being derived.
  if (!owner) return Promise.resolve();
  const now = state.get();
  const isKnown = now.owner === owner;
  if (isKnown && !isForced && (now.isLoading || isFresh(now))) return load;
  // Whatever a running load still brings is older than this one.
  arrived = new Map(isKnown ? arrived : []);
  state.set({ ...(isKnown ? now : EMPTY), owner, isLoading: true });
  load = readAll(owner, arrived);
  return load;
}

/** After a payment: only what its chains tell, as all of them take a while. Never rejects. */
export async function readActivityOf(assetKeys: ReadonlySet<string>): Promise<void> {
  const paid = getSendAssets().filter(({ key, family }) => family === 'evm' && assetKeys.has(key));
  const chainIds = new Set(paid.map(({ chainId }) => chainId));
  // It may have asked these chains before the payment landed.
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
  /** A later load, or another owner's history, may have taken the place of this one. */
  const isShown = () => parts === arrived;
  const show = (change: Partial<ActivityState>) =>
    isShown() && state.set({ ...state.get(), ...change, items: merge(parts) });

  let shownAtMs = 0;
  const failed = await readMany(PARTS, async (part, isReachable) => {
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

const listAwaited = (parts: typeof arrived): readonly number[] => [
  ...new Set(PARTS.filter((part) => !parts.has(part)).map(({ chainId }) => chainId)),
];

const merge = (parts: typeof arrived) => mergeActivity(PARTS.map((part) => parts.get(part) ?? []));
