import { useSyncExternalStore } from 'react';
import { isRecord, parseJson } from '../../core/parse.ts';
import { createStore } from '../../core/store.ts';
import { createQueue } from '../../platform/one-by-one.ts';
import type { PayWalletsAnswer } from './wallet-requests.ts';

/** The wallets of this phone that the pay service has, by its last answers. */
export type PayLinkage = {
  /** The coins in the order in which they were first pushed. */
  readonly pushedCoins: readonly string[];
  /** Whether the service has an address. The keys are in lower case. */
  readonly pushedAddrs: Readonly<Record<string, boolean>>;
  /** The number of addresses, as counted by the service. */
  readonly keys: number | null;
  /** The time when all wallets were pushed last. */
  readonly lastPushAt: number | null;
};

const EMPTY: PayLinkage = { pushedCoins: [], pushedAddrs: {}, keys: null, lastPushAt: null };

const linkage = createStore(EMPTY);

/**
 * Links and unlinks wallets one after the other. Otherwise a background task could publish an address while
 * the user is withdrawing it.
 */
export const inTurn = createQueue();

export const getPayLinkage = linkage.get;
export const subscribePayLinkage = linkage.subscribe;
export const usePayLinkage = (): PayLinkage =>
  useSyncExternalStore(subscribePayLinkage, getPayLinkage);

export function payLinkageToJson(): string {
  const { pushedCoins, pushedAddrs, keys, lastPushAt } = getPayLinkage();
  return JSON.stringify({ pushedCoins, pushedAddrs, keys, lastPushAt });
}

export function hydratePayLinkage(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  const { pushedCoins, pushedAddrs, keys, lastPushAt } = saved;
  change({
    pushedCoins: Array.isArray(pushedCoins)
      ? pushedCoins.filter((coin) => typeof coin === 'string')
      : [],
    pushedAddrs: isRecord(pushedAddrs) ? onlyFlags(Object.entries(pushedAddrs)) : {},
    keys: typeof keys === 'number' ? keys : null,
    lastPushAt: typeof lastPushAt === 'number' ? lastPushAt : null,
  });
}

export const isLinked = ({ pushedCoins, pushedAddrs }: PayLinkage): boolean =>
  pushedCoins.length > 0 || Object.values(pushedAddrs).includes(true);

/**
 * Whether the service has this wallet. If the service lists its addresses, only the list counts: for the
 * same coin it may still hold the address of a former wallet.
 */
export function isPushed(
  { coinId, address }: { readonly coinId: string; readonly address: string },
  { pushedAddrs, pushedCoins }: PayLinkage = getPayLinkage(),
): boolean {
  const key = address.toLowerCase();
  if (Object.hasOwn(pushedAddrs, key)) return pushedAddrs[key] === true;
  return Object.keys(pushedAddrs).length === 0 && pushedCoins.includes(coinId);
}

/** Records that all wallets were pushed. */
export const recordPush = (coins: readonly string[], keys: number): PayLinkage =>
  change({ ...getPayLinkage(), pushedCoins: [...coins], keys, lastPushAt: Date.now() });

export function recordCoins(
  coins: readonly string[],
  pushed: boolean,
  keys?: number | null,
): PayLinkage {
  const now = getPayLinkage();
  const others = now.pushedCoins.filter((coin) => !coins.includes(coin));
  const pushedCoins = pushed ? [...new Set([...now.pushedCoins, ...coins])] : others;
  return change({ ...now, pushedCoins, keys: keys ?? now.keys });
}

/** Records the service's answer about the wallets that it holds. */
export function recordWalletsAnswer({ coins, keys, addresses }: PayWalletsAnswer): PayLinkage {
  const isCoinIn = (state: 'pushed' | 'missing') => (coin: string) => coins[coin] === state;
  const now = getPayLinkage();
  const others = now.pushedCoins.filter((coin) => !isCoinIn('missing')(coin));
  const pushedCoins = [...new Set([...others, ...Object.keys(coins).filter(isCoinIn('pushed'))])];
  return change({ ...now, pushedCoins, pushedAddrs: addresses, keys });
}

/** Replaces the list of addresses, each with whether the service has it. */
export function recordAddressPresence(presence: Readonly<Record<string, unknown>>): void {
  const entries = Object.entries(presence).map(
    ([address, isThere]) => [address.toLowerCase(), isThere] as const,
  );
  change({ ...getPayLinkage(), pushedAddrs: onlyFlags(entries) });
}

export const clearLinkage = (): PayLinkage => change(EMPTY);

function change(next: PayLinkage): PayLinkage {
  if (!isSame(next, getPayLinkage())) linkage.set(next);
  return getPayLinkage();
}

function isSame(one: PayLinkage, other: PayLinkage): boolean {
  const addresses = Object.entries(one.pushedAddrs);
  return (
    one.keys === other.keys &&
    one.lastPushAt === other.lastPushAt &&
    one.pushedCoins.length === other.pushedCoins.length &&
    one.pushedCoins.every((coin) => other.pushedCoins.includes(coin)) &&
    addresses.length === Object.keys(other.pushedAddrs).length &&
    addresses.every(([address, isThere]) => other.pushedAddrs[address] === isThere)
  );
}

const onlyFlags = (entries: readonly (readonly [string, unknown])[]): Record<string, boolean> =>
  Object.fromEntries(
    entries.filter((entry): entry is [string, boolean] => typeof entry[1] === 'boolean'),
  );
