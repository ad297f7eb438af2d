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
  const { unlisted, landed } = useMemo(
    () => split(listUnderWay(payments, address, assetKey), entries, awaitedChains),
    [payments, address, assetKey, entries, awaitedChains],
  );
  useEffect(() => {
    // The explorer has seen it land before the app has.
    for (const id of landed.split(' ')) if (id) void followUp(id).catch(() => {});
  }, [landed]);
  return unlisted;
}

/** `landed`: the ids of payments of which only the history knows that they have landed. */
export function split(
  underWay: readonly UnderWay[],
  entries: readonly HistoryEntry[],
  awaitedChains: readonly number[],
): { readonly unlisted: readonly UnderWay[]; readonly landed: string } {
  const listed = new Map(
    entries.flatMap((entry) => idsOf(entry).map((id) => [id.toLowerCase(), entry] as const)),
  );
  const find = ({ txids }: UnderWay) =>
    txids.map((txid) => listed.get(txid.toLowerCase())).find((entry) => entry !== undefined);
  const landed = underWay.filter((one) => {
    const entry = find(one);
    return !one.end && entry && !('isPending' in entry && entry.isPending);
  });
  const isAwaited = ({ end, payment }: UnderWay) =>
    end && awaitedChains.includes(payment.asset.chainId);
  return {
    unlisted: underWay.filter((one) => !find(one) && !isAwaited(one)),
    landed: landed.map(({ id }) => id).join(' '),
  };
}

/** TON names a transaction by its own hash, and a payment by that of its message. */
function idsOf(entry: HistoryEntry): readonly string[] {
  if ('hash' in entry) return [entry.hash];
  return entry.messageId === undefined ? [entry.txid] : [entry.txid, entry.messageId];
}
