import { parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';

/** What is shown as a balance, in base units. */
export type ShownBalance = {
  /** Null when nobody could ever tell. */
  readonly balance: string | null;
  /** The latest read failed: this is the balance of an earlier one. */
  readonly stale: boolean;
};

type KeyedRead = readonly [key: string, read: string | null];

/** The last balance that was read for each key: it stands in while reads fail, also after a restart. */
function createLastGood() {
  const balances = createStore<ReadonlyMap<string, string>>(new Map());
  const erasures = createStore(0);
  return {
    get: (key: string): string | undefined => balances.get().get(key),
    subscribe: balances.subscribe,
    toText: (): string => JSON.stringify([...balances.get()]),

    /** Takes what reads gave, null for a failure, and says what to show for each. */
    take(reads: readonly KeyedRead[]): readonly ShownBalance[] {
      const before = balances.get();
      const now = new Map(before);
      for (const [key, read] of reads) if (read !== null) now.set(key, read);
      if (reads.some(([key]) => now.get(key) !== before.get(key))) balances.set(now);
      return reads.map(([key, read]) => {
        const balance = now.get(key) ?? null;
        return { balance, stale: read === null && balance !== null };
      });
    },

    /** Everything else goes. */
    keepOnly(keys: ReadonlySet<string>): void {
      const kept = [...balances.get()].filter(([key]) => keys.has(key));
      if (kept.length < balances.get().size) balances.set(new Map(kept));
    },

    /** What was read in this run is newer than any saved text. */
    hydrate(text: string | null): void {
      const saved = parseJson(text);
      if (!Array.isArray(saved) || balances.get().size > 0) return;
      const pairs = saved.filter(isPair);
      if (pairs.length > 0) balances.set(new Map(pairs));
    },

    /** The wallet was erased: its balances go, and so does all that is being read for it. */
    erase(): void {
      balances.set(new Map());
      erasures.set(erasures.get() + 1);
    },
    subscribeErase: erasures.subscribe,
  };
}

/** By the key of the asset, at the user's own default addresses. */
export const lastGoodAssets = createLastGood();
export const {
  hydrate: hydrateLastGood,
  toText: lastGoodToJson,
  subscribe: subscribeLastGood,
  erase: clearLastGood,
} = lastGoodAssets;

/** By the id of the wallet. */
export const lastGoodWallets = createLastGood();
export const {
  hydrate: hydrateWalletLastGood,
  toText: walletLastGoodToJson,
  subscribe: subscribeWalletLastGood,
  erase: clearWalletLastGood,
} = lastGoodWallets;

/** The last balance of an asset that anybody could tell, in base units. */
export const lastKnownBalance = lastGoodAssets.get;

export const isSameBalance = (one: ShownBalance | undefined, other: ShownBalance): boolean =>
  one?.balance === other.balance && one.stale === other.stale;

const isPair = (item: unknown): item is [string, string] =>
  Array.isArray(item) &&
  typeof item[0] === 'string' &&
  typeof item[1] === 'string' &&
  /^\d+$/.test(item[1]);
