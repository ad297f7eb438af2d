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
  /** The address to which these NFTs belong. */
  readonly owner: string;
  /** Without the NFTs that the user has hidden. */
  readonly items: readonly NftItem[];
  /** The NFTs that the user has hidden. */
  readonly hidden: readonly NftItem[];
  readonly loading: boolean;
  readonly error: string | null;
  /** When the last search ended, in ms. */
  readonly sweptAt: number | null;
};

/** Sorts the keys as text, but puts chain 1 before chain 10. A plain sort would compare ":" with "0". */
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
/** By chain id, including hidden NFTs. */
let found = new Map<number, readonly NftItem[]>();
let metas = new Map<string, NftMeta>();
/** The keys of items whose metadata is being loaded. */
const asked = new Set<string>();
let sweep = Promise.resolve();

/** Empty if the loaded NFTs belong to another address, for example of a wallet that was open before. */
export const getNftState = (owner = state.get().owner): NftState =>
  state.get().owner === owner ? state.get() : EMPTY;
export const subscribeNft = state.subscribe;

/** Searches all chains for the NFTs of an EVM address, unless that was done a short while ago. */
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

/** A chain that can't be read keeps its NFTs of the last search. */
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
  // Another address may have been opened meanwhile.
  if (chains !== found) return;
  const hasFailed = failed.length === EVM_CHAIN_IDS.length;
  show({
    loading: false,
    ...(hasFailed ? { error: en('NFT sweep failed') } : { sweptAt: Date.now() }),
  });
}

/** Loads name and picture of an item that has no metadata yet. */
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

/** The item's page at the chain's explorer; null if the chain has none. */
export function nftItemUrl({ chainId, contract, tokenId }: NftItem): string | null {
  const site = EXPLORER[chainId];
  return site ? `${site}/token/${contract}/${tokenId}` : null;
}

hiddenNfts.subscribe(() => show());

/** Keeps the objects of unchanged items, so that React doesn't render them again. */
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
