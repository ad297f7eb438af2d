import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import { leavingFrom, type Reading, takeOff } from './leaving.ts';

/** What is shown as a balance, in base units. */
export type ShownBalance = {
  /** What can be spent: without what is on its way out. Null when nobody could ever tell. */
  readonly balance: string | null;
  /** The latest read failed: this is the balance of an earlier one. */
  readonly stale: boolean;
  /** What is on its way to somebody; absent when nothing is. */
  readonly pending?: string | undefined;
};

/** Null for a read that gave nothing. */
export type KeyedReading = readonly [key: string, read: Reading | null];

/** The last balance that was read for each key: it stands in while reads fail, also after a restart. */
function createLastGood() {
  const balances = createStore<ReadonlyMap<string, Reading>>(new Map());
  const erasures = createStore(0);
  return {
    get: (key: string): Reading | undefined => balances.get().get(key),
    subscribe: balances.subscribe,
    toText: (): string =>
      JSON.stringify(
        [...balances.get()].map(([key, { balance, counts, before }]) => {
          if (!counts) return [key, balance];
          return before ? [key, balance, counts, before] : [key, balance, counts];
        }),
      ),

    take(reads: readonly KeyedReading[]): void {
      const before = balances.get();
      const fresh = reads.filter(
        (read): read is [string, Reading] =>
          read[1] !== null && !isEqual(before.get(read[0]), read[1]),
      );
      if (fresh.length > 0) balances.set(new Map([...before, ...fresh]));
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
      const readings = saved.flatMap(parseReading);
      if (readings.length > 0) balances.set(new Map(readings));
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

/** The last balance of an asset that anybody could tell, as it is shown. */
export function savedBalance(assetKey: string): ShownBalance | undefined {
  const reading = lastGoodAssets.get(assetKey);
  return reading && { ...takeOff(reading, assetKey, leavingFrom(assetKey)), stale: false };
}

/** Whether the last balance of an asset at the default address is without a payment that has landed. */
export function isCounted(assetKey: string, paymentId: string): boolean {
  const isOpen = leavingFrom(assetKey).some(({ id }) => id === paymentId);
  return !isOpen || lastGoodAssets.get(assetKey)?.counts?.includes(paymentId) === true;
}

export const lastKnownBalance = (assetKey: string): string | undefined =>
  savedBalance(assetKey)?.balance ?? undefined;

export const isSameBalance = (one: ShownBalance | undefined, other: ShownBalance): boolean =>
  one?.balance === other.balance && one.stale === other.stale && one.pending === other.pending;

const isEqual = (one: Reading | undefined, other: Reading): boolean =>
  one?.balance === other.balance &&
  one.counts?.join() === other.counts?.join() &&
  one.before?.balance === other.before?.balance;

function parseReading(item: unknown): readonly [string, Reading][] {
  if (!Array.isArray(item)) return [];
  const [key, balance, counts, before] = item;
  const reading = parseCounted({ balance, counts });
  if (typeof key !== 'string' || !reading) return [];
  const earlier = isRecord(before) ? parseCounted(before) : null;
  return [[key, { ...reading, ...(earlier && { before: earlier }) }]];
}

function parseCounted({
  balance,
  counts,
}: Record<string, unknown>): Omit<Reading, 'before'> | null {
  if (typeof balance !== 'string' || !/^\d+$/.test(balance)) return null;
  const isList = Array.isArray(counts) && counts.every((id) => typeof id === 'string');
  return { balance, ...(isList && { counts }) };
}
