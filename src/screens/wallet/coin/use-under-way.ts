import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { followUp } from '../../../outbox/engine/follow.ts';
import { getPayments, subscribePayments } from '../../../outbox/engine/payment-list.ts';
import { listUnderWay, type UnderWay } from '../../../outbox/engine/under-way.ts';
import type { HistoryEntry } from './coin-family.ts';

/**
 * The payments from an address that its history doesn't list yet. Once it does, they are one row. What has
 * landed waits for the history of its chain, which most likely lists it.
 */
export function useUnderWay(
  address: string,
  entries: readonly HistoryEntry[],
  awaitedChains: readonly number[],
  assetKey?: string,
): readonly UnderWay[] {
  const payments = useSyncExternalStore(subscribePayments, getPayments);
  const { unlisted, landedIds } = useMemo(
    () => compareWithHistory(listUnderWay(payments, address, assetKey), entries, awaitedChains),
    [payments, address, assetKey, entries, awaitedChains],
  );
  // As a text it stays the same while the ids do.
  const landed = landedIds.join(' ');
  useEffect(() => {
    for (const id of landed.split(' ')) if (id) void followUp(id).catch(() => {});
  }, [landed]);
  return unlisted;
}

type Comparison = {
  readonly unlisted: readonly UnderWay[];
  /** Payments that the explorer has seen land before the app has. */
  readonly landedIds: readonly string[];
};

export function compareWithHistory(
  underWay: readonly UnderWay[],
  entries: readonly HistoryEntry[],
  awaitedChains: readonly number[],
): Comparison {
  const entryOf = new Map(
    entries.flatMap((entry) => idsOf(entry).map((id) => [id.toLowerCase(), entry] as const)),
  );
  const findEntry = ({ txids }: UnderWay) =>
    txids.map((txid) => entryOf.get(txid.toLowerCase())).find((entry) => entry !== undefined);
  const hasLanded = (one: UnderWay): boolean => {
    const entry = findEntry(one);
    return !one.end && !!entry && !('isPending' in entry && entry.isPending);
  };
  const isAwaited = ({ end, payment }: UnderWay) =>
    end && awaitedChains.includes(payment.asset.chainId);
  return {
    unlisted: underWay.filter((one) => !findEntry(one) && !isAwaited(one)),
    landedIds: underWay.filter(hasLanded).map(({ id }) => id),
  };
}

/** TON names a transaction by its own hash, and a payment by that of its message. */
function idsOf(entry: HistoryEntry): readonly string[] {
  if ('hash' in entry) return [entry.hash];
  return entry.messageId === undefined ? [entry.txid] : [entry.txid, entry.messageId];
}
