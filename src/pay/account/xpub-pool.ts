import { useSyncExternalStore } from 'react';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';

export type PoolAddress = { readonly index: number; readonly address: string };

export type XpubPoolEntry = {
  /** The service derives addresses for this coin. */
  readonly active: boolean;
  readonly nextIndex: number;
  readonly addresses: readonly PoolAddress[];
};

export type XpubPool = Readonly<Record<string, XpubPoolEntry>>;

/** The service's derived receiving addresses that this phone has verified as the user's own. */
export type VerifiedXpubPool = {
  readonly pool: XpubPool;
  /** Served addresses that aren't the user's, as coin, ":" and index. */
  readonly mismatches: readonly string[];
  readonly syncedAt: number;
  /** Coins whose last wallet the user has removed. The service must forget their keys. */
  readonly leaving?: readonly string[];
};

const verified = createStore<VerifiedXpubPool | null>(null);

export const getVerifiedPool = verified.get;
export const setVerifiedPool = verified.set;
export const subscribeVerifiedPool = verified.subscribe;
export const useVerifiedPool = () => useSyncExternalStore(subscribeVerifiedPool, getVerifiedPool);
export const verifiedPoolToJson = (): string => JSON.stringify(getVerifiedPool());
export const clearVerifiedPool = (): void => verified.set(null);

export function hydrateVerifiedPool(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved) || !isRecord(saved.pool)) return;
  const { pool, mismatches, syncedAt, leaving } = saved;
  const isText = (each: unknown) => typeof each === 'string';
  verified.set({
    pool: Object.fromEntries(
      Object.entries(pool).flatMap(([coin, entry]) => {
        const read = readEntry(entry);
        return read ? [[coin, read] as const] : [];
      }),
    ),
    mismatches: Array.isArray(mismatches) ? mismatches.filter(isText) : [],
    syncedAt: typeof syncedAt === 'number' ? syncedAt : 0,
    ...(Array.isArray(leaving) && { leaving: leaving.filter(isText) }),
  });
}

export function removeCoinsFromPool(coins: readonly string[]): void {
  const now = getVerifiedPool();
  if (!now) return;
  const isLeft = (coin: string | undefined) => coin !== undefined && !coins.includes(coin);
  verified.set({
    ...now,
    pool: Object.fromEntries(Object.entries(now.pool).filter(([coin]) => isLeft(coin))),
    mismatches: now.mismatches.filter((each) => isLeft(each.split(':')[0])),
    leaving: leavingIn(now).filter(isLeft),
  });
}

const leavingIn = (pool: VerifiedXpubPool | null): readonly string[] => pool?.leaving ?? [];

/** Coins whose shared keys must be withdrawn. */
export const getLeavingKeys = (): readonly string[] => leavingIn(verified.get());
export const useLeavingKeys = () => leavingIn(useVerifiedPool());

/** Marks whether a coin's shared key must be withdrawn. Coins without a shared key are ignored. */
export function markKeyLeaving(coinId: string, isLeaving: boolean): void {
  const now = verified.get();
  if (!now || leavingIn(now).includes(coinId) === isLeaving) return;
  if (isLeaving && !Object.hasOwn(now.pool, coinId)) return;
  const others = leavingIn(now).filter((coin) => coin !== coinId);
  verified.set({ ...now, leaving: isLeaving ? [...others, coinId] : others });
}

/** The address that the service gives to payers now, which is the newest one. */
export function currentRotationAddress(
  verifiedPool: VerifiedXpubPool | null,
  coinId: string,
): PoolAddress | null {
  const pool = verifiedPool?.pool ?? {};
  const addresses = Object.hasOwn(pool, coinId) ? (pool[coinId]?.addresses ?? []) : [];
  return addresses.reduce<PoolAddress | null>(
    (newest, next) => (newest && newest.index >= next.index ? newest : next),
    null,
  );
}

function readEntry(saved: unknown): XpubPoolEntry | null {
  if (!isRecord(saved) || !Array.isArray(saved.addresses)) return null;
  const addresses = saved.addresses.flatMap((item: unknown): PoolAddress[] => {
    if (!isRecord(item)) return [];
    const { index, address } = item;
    return typeof index === 'number' && typeof address === 'string' ? [{ index, address }] : [];
  });
  const { nextIndex } = saved;
  return { active: true, nextIndex: typeof nextIndex === 'number' ? nextIndex : 0, addresses };
}
