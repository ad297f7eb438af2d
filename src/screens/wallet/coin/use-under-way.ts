import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { followUp } from '../../../outbox/engine/follow.ts';
import type { Payment } from '../../../outbox/engine/payment.ts';
import { getPayments, subscribePayments } from '../../../outbox/engine/payment-list.ts';
import { listUnderWay, type UnderWay } from '../../../outbox/engine/under-way.ts';
import { listQueued } from '../../../outbox/form/queued-payments.ts';
import type { HistoryEntry } from './coin-family.ts';

/**
 * The payments from an address that its history doesn't list yet. A payment that has landed stays here
 * until the history has been read again, so that it never appears twice or not at all.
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
  const queued = useMemo(
    () => listQueued(payments, address, assetKey).map(toUnderWay).toReversed(),
    [payments, address, assetKey],
  );
  // A string stays equal while the ids are the same, so that the effect doesn't run again.
  const landed = landedIds.join(' ');
  useEffect(() => {
    for (const id of landed.split(' ')) if (id) void followUp(id).catch(() => {});
  }, [landed]);
  return useMemo(() => [...queued, ...unlisted], [queued, unlisted]);
}

const toUnderWay = (payment: Payment): UnderWay => ({
  id: payment.id,
  txid: '',
  txids: [],
  end: undefined,
  payment,
});

type Comparison = {
  readonly unlisted: readonly UnderWay[];
  /** Payments that the explorer lists as landed before the app has noticed it. */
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

/** On TON the id of a transaction differs from the id of the message that the app has sent. */
function idsOf(entry: HistoryEntry): readonly string[] {
  if ('hash' in entry) return [entry.hash];
  return entry.messageId === undefined ? [entry.txid] : [entry.txid, entry.messageId];
}
