import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import { leavingFrom, type Reading, takeOff } from './leaving.ts';

/** A balance as it is displayed, in base units. */
export type ShownBalance = {
  /** The spendable balance, without pending payments. Null if it was never read. */
  readonly balance: string | null;
  /** True if the latest read failed, so that this balance comes from an earlier one. */
  readonly stale: boolean;
  /** The amount of pending outgoing payments; absent if there are none. */
  readonly pending?: string | undefined;
};

/** Null for a failed read. */
export type KeyedReading = readonly [key: string, read: Reading | null];

/** Remembers the last successful read of each key, also over restarts, for times when reads fail. */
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

    keepOnly(isKept: (key: string) => boolean): void {
      const kept = [...balances.get()].filter(([key]) => isKept(key));
      if (kept.length < balances.get().size) balances.set(new Map(kept));
    },

    /** Loads saved balances, unless newer ones have already been read in this run. */
    hydrate(text: string | null): void {
      const saved = parseJson(text);
      if (!Array.isArray(saved) || balances.get().size > 0) return;
      const readings = saved.flatMap(parseReading);
      if (readings.length > 0) balances.set(new Map(readings));
    },

    /** Deletes all balances when the wallet is erased, and ignores reads that are still running. */
    erase(): void {
      balances.set(new Map());
      erasures.set(erasures.get() + 1);
    },
    subscribeErase: erasures.subscribe,
  };
}

/** Balances at the user's default addresses, by asset key. */
export const lastGoodAssets = createLastGood();
export const {
  hydrate: hydrateLastGood,
  toText: lastGoodToJson,
  subscribe: subscribeLastGood,
  erase: clearLastGood,
} = lastGoodAssets;

/** Balances by wallet id. */
export const lastGoodWallets = createLastGood();
export const {
  hydrate: hydrateWalletLastGood,
  toText: walletLastGoodToJson,
  subscribe: subscribeWalletLastGood,
  erase: clearWalletLastGood,
} = lastGoodWallets;

/** The last known balance of an asset, in the form in which it is displayed. */
export function savedBalance(assetKey: string): ShownBalance | undefined {
  const reading = lastGoodAssets.get(assetKey);
  return reading && { ...takeOff(reading, assetKey, leavingFrom(assetKey)), stale: false };
}

/** Whether the last read balance of the default address already reflects this landed payment. */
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
