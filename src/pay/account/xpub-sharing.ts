/*
 * Describes which coins can share an account key, builds the requests for that, and checks the
 * addresses that the service derives from those keys. An answer passes through two stages: parsing
 * drops malformed items and limits their number, then each remaining address is derived again from
 * the wallet and compared. Only matching addresses reach the verified pool, which is written once,
 * after all checks.
 */
import { isSameAddress } from '../../chains/same-address.ts';
import { isRecord } from '../../core/parse.ts';
import type { CoinType } from '../../platform/wallet-core.ts';
import { DERIVABLE } from '../../wallet/accounts.ts';
import type { DeriveAddress } from '../../wallet/registry.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { encodeJson } from './wallet-requests.ts';
import {
  getLeavingKeys,
  type PoolAddress,
  setVerifiedPool,
  type VerifiedXpubPool,
  type XpubPool,
  type XpubPoolEntry,
} from './xpub-pool.ts';

/** A coin whose extended public key (xpub) lets others derive new receiving addresses, but not spend. */
export type XpubFamily = {
  readonly id: string;
  readonly family: Family;
  readonly symbol: string;
  readonly coinType: CoinType;
  readonly purpose: 'BIP84' | 'BIP44';
  readonly version: 'ZPUB' | 'XPUB';
  /** The derivation path of the account whose key is shared. */
  readonly exportPath: string;
};

/** The other coins use only hardened derivation, which is impossible with a public key. */
const SHAREABLE = ['bitcoin', 'litecoin', 'dogecoin', 'bitcoin-cash', 'ripple', 'tron', 'ethereum'];

/**
 * Follows the order of `SHAREABLE` and leaves out a coin that `DERIVABLE` lacks. Cutting the last
 * two steps turns m/84'/0'/0'/0/0 into the account path m/84'/0'/0'.
 */
export const XPUB_FAMILIES: readonly XpubFamily[] = SHAREABLE.flatMap((coinId) =>
  DERIVABLE.filter(({ id }) => id === coinId).map(({ path, ...coin }) => {
    const exportPath = path.replace(/\/0\/0$/, '');
    return path.startsWith("m/84'")
      ? { ...coin, purpose: 'BIP84', version: 'ZPUB', exportPath }
      : { ...coin, purpose: 'BIP44', version: 'XPUB', exportPath };
  }),
);

const MOST_COINS = 16;
/**
 * Limits the work per coin, as each parsed address costs one derivation.
 */
const MOST_SERVED = 50;
/**
 * Applied after the check, so mismatches don't take the place of good addresses.
 */
const MOST_KEPT = 16;
const MOST_MISMATCHES = 32;
/**
 * Exclusive: 9,999 is the highest index accepted.
 */
const INDEX_END = 10_000;

export const buildGetXpubPoolBody = (): string => 'function=get-dadu-xpub-pool';
/**
 * The JSON is percent-encoded, so an "&" or "=" inside it can't split the form body.
 */
export const buildXpubLinkBody = (keys: Readonly<Record<string, string>>): string =>
  `function=link-dadu-xpub&xpubs=${encodeJson(keys)}`;
export const buildXpubUnlinkBody = (coins: readonly string[]): string =>
  `function=unlink-dadu-xpub&coins=${encodeJson(coins)}`;

export function parseXpubPool(answer: unknown): XpubPool | null {
  if (!isRecord(answer) || !isRecord(answer.response)) return null;
  const coins = Object.entries(answer.response)
    .filter((pair): pair is [string, Record<string, unknown>] => isRecord(pair[1]))
    .slice(0, MOST_COINS)
    .map(([coin, entry]) => [coin, readEntry(entry)] as const);
  return coins.length > 0 ? Object.fromEntries(coins) : null;
}

/**
 * Keeps only those served addresses that this wallet can derive itself, because a dishonest service could
 * insert others. The result replaces the former pool. If the wallet is locked meanwhile, it rejects and the
 * former pool stays.
 */
export async function syncAndVerifyPool(
  answer: unknown,
  derive: DeriveAddress,
  syncedAt: number,
): Promise<VerifiedXpubPool> {
  // An unreadable answer counts as one without coins, and the resulting pool is empty.
  const served = new Map(Object.entries(parseXpubPool(answer) ?? {}));
  const pool: Record<string, XpubPoolEntry> = {};
  const mismatches: string[] = [];
  for (const family of XPUB_FAMILIES) {
    const entry = served.get(family.id);
    if (!entry?.active) continue;
    const own: PoolAddress[] = [];
    for (const item of entry.addresses) {
      // A rejected derivation ends the whole function here, before anything is stored.
      if (await verifyPoolEntry(derive, family, item)) own.push(item);
      else mismatches.push(`${family.id}:${item.index}`);
    }
    if (own.length > 0) pool[family.id] = { ...entry, addresses: own.slice(0, MOST_KEPT) };
  }
  // Read after the last `await`, so a coin marked during the check keeps its mark. Marks of coins
  // that are no longer in the pool are dropped.
  const leaving = getLeavingKeys().filter((coin) => Object.hasOwn(pool, coin));
  const verified = {
    pool,
    mismatches: mismatches.slice(0, MOST_MISMATCHES),
    syncedAt,
    ...(leaving.length > 0 && { leaving }),
  };
  setVerifiedPool(verified);
  return verified;
}

async function verifyPoolEntry(
  derive: DeriveAddress,
  { family, coinType, exportPath }: XpubFamily,
  { index, address }: PoolAddress,
): Promise<boolean> {
  // The 0 selects the receiving chain of the account; bitcoin's index 3 is derived at
  // m/84'/0'/0'/0/3.
  const own = await derive(coinType, `${exportPath}/0/${index}`);
  // No address counts as a mismatch, unlike a rejection, which aborts the check.
  if (own === null) return false;
  return isSameAddress(family, own, address);
}

/**
 * Replaces unreadable fields instead of dropping the coin: a `next` of -1 or 10,000 becomes 0, and
 * `addresses` that isn't a list becomes empty. Only a literal `true` makes the coin active.
 */
function readEntry({ active, next, addresses }: Record<string, unknown>): XpubPoolEntry {
  const items: readonly unknown[] = Array.isArray(addresses) ? addresses : [];
  return {
    active: active === true,
    nextIndex: typeof next === 'number' && next >= 0 && next < INDEX_END ? next : 0,
    addresses: items.flatMap((item) => readAddress(item) ?? []).slice(0, MOST_SERVED),
  };
}

function readAddress(item: unknown): PoolAddress | null {
  if (!isRecord(item)) return null;
  const { i: index, a: address } = item;
  const isIndex =
    Number.isInteger(index) && (index as number) >= 0 && (index as number) < INDEX_END;
  // The colon admits addresses with a prefix, such as "bitcoincash:". Spaces and other punctuation
  // are refused.
  if (!isIndex || typeof address !== 'string' || !/^[\w:-]{14,120}$/.test(address)) return null;
  return { index: index as number, address };
}
