import { EXPLORER } from '../../chains/explorer.ts';
import { askExplorer } from '../../chains/explorer-api/client.ts';
import { readMany } from '../../chains/explorer-api/read-many.ts';
import { fetchJson } from '../../core/http.ts';
import { msSince } from '../../core/ms-since.ts';
import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { settings } from '../../settings.ts';
import { EVM_CHAIN_IDS } from '../assets.ts';
import { hiddenNfts } from '../detected/hidden-list.ts';
import { type NftItem, type NftMeta, netTransfers, readNftMeta } from './nft-item.ts';

export type NftState = {
  /** Whose NFTs these are. */
  readonly owner: string;
  /** Without those that the user has hidden. */
  readonly items: readonly NftItem[];
  /** Those that the user has hidden. */
  readonly hidden: readonly NftItem[];
  readonly loading: boolean;
  readonly error: string | null;
  /** When the last sweep ended, in ms. */
  readonly sweptAt: number | null;
};

/** Chain 1 comes before chain 10. */
const ORDER = new Intl.Collator('en');
const FRESH_MS = 600_000;
const TRANSFERS = 100;

const EMPTY: NftState = {
  owner: '',
  items: [],
  hidden: [],
  loading: false,
  error: null,
  sweptAt: null,
};
const state = createStore(EMPTY);
/** By chain, hidden ones included. */
let found = new Map<number, readonly NftItem[]>();
let metas = new Map<string, NftMeta>();
/** Keys of items that somebody is being asked about. */
const asked = new Set<string>();
let sweep = Promise.resolve();

/** The owner's alone: in the same run another wallet may have been open. */
export const getNftState = (owner = state.get().owner): NftState =>
  state.get().owner === owner ? state.get() : EMPTY;
export const subscribeNft = state.subscribe;

/** Looks for the NFTs of an EVM address on all chains, unless that was done a short while ago. */
export function ensureNftSweep(owner: string, isForced = false): Promise<void> {
  const now = state.get();
  const isKnown = now.owner === owner;
  if (!owner || (isKnown && (now.loading || (!isForced && isFresh(now))))) return sweep;
  if (!isKnown) {
    found = new Map();
    metas = new Map();
  }
  state.set({ ...(isKnown ? now : EMPTY), owner, loading: true, error: null });
  sweep = sweepAll(owner, found);
  return sweep;
}

const isFresh = ({ sweptAt, error }: NftState): boolean =>
  sweptAt !== null && error === null && msSince(sweptAt) < FRESH_MS;

/** A chain that can't be read keeps what was found there before. */
async function sweepAll(owner: string, chains: typeof found): Promise<void> {
  const failed = await readMany(EVM_CHAIN_IDS, async (chainId, isReachable) => {
    const query = {
      chainId,
      address: owner,
      count: TRANSFERS,
      urgency: 'asked',
      isWanted: () => chains === found && isReachable(),
    } as const;
    const rows = await askExplorer({ ...query, action: 'tokennfttx' });
    chains.set(chainId, netTransfers(rows, chainId, owner));
    if (chains === found) show();
  });
  // Another owner's NFTs may have taken the place of these.
  if (chains !== found) return;
  const hasFailed = failed.length === EVM_CHAIN_IDS.length;
  show({
    loading: false,
    ...(hasFailed ? { error: en('NFT sweep failed') } : { sweptAt: Date.now() }),
  });
}

/** Asks for the name and the picture of an item that has none yet. */
export async function ensureNftMeta({ key, chainId, contract, tokenId }: NftItem): Promise<void> {
  if (!settings.nftMetadata || metas.has(key) || asked.has(key)) return;
  asked.add(key);
  const asker = metas;
  const query = new URLSearchParams({ chain: String(chainId), contract, id: tokenId });
  const answer = await fetchJson({
    hosts: [settings.nftMetadata],
    path: `/meta?${query}`,
    timeoutMs: 10_000,
  }).catch(() => null);
  asked.delete(key);
  const meta = readNftMeta(answer);
  if (!meta || asker !== metas) return;
  metas.set(key, meta);
  show();
}

export const hideNft = hiddenNfts.hide;
export const showNft = hiddenNfts.show;

/** The item's page in an explorer; null for a chain without one. */
export function nftItemUrl({ chainId, contract, tokenId }: NftItem): string | null {
  const site = EXPLORER[chainId];
  return site ? `${site}/token/${contract}/${tokenId}` : null;
}

hiddenNfts.subscribe(() => show());

/** Items that didn't change stay the same objects. */
function show(change: Partial<NftState> = {}): void {
  const now = state.get();
  const before = new Map([...now.items, ...now.hidden].map((item) => [item.key, item]));
  const hiddenKeys = new Set(hiddenNfts.get());
  const all = [...found.values()]
    .flat()
    .sort((a, b) => ORDER.compare(a.key, b.key))
    .map((item) => {
      const known = before.get(item.key);
      const meta = metas.get(item.key) ?? null;
      return known?.meta === meta ? known : { ...item, meta };
    });
  const isHidden = ({ key }: NftItem) => hiddenKeys.has(key);
  const hidden = all.filter(isHidden);
  state.set({ ...now, ...change, items: all.filter((item) => !isHidden(item)), hidden });
}
