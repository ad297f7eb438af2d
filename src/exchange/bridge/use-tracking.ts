import { useEffect, useState, useSyncExternalStore } from 'react';
import { pause } from '../../core/pace.ts';
import { getPayments, subscribePayments } from '../../outbox/engine/payment-list.ts';
import { signaturesOf } from '../../outbox/engine/signatures.ts';
import { readAgain } from '../../wallet/balances.ts';
import { type BridgeStatus, fetchBridgeStatus } from '../proxy/bridge-facts.ts';
import type { LifiOrder, LifiQuote } from './bridge-order.ts';

const POLL_MS = 20_000;
const MOST_POLLS = 45;

export type Tracking = {
  /** The latest answer; null before the first one. */
  readonly status: BridgeStatus | null;
  /** True once the app has stopped asking, although the transfer may still arrive. */
  readonly hasGivenUp: boolean;
};

const UNKNOWN: Tracking = { status: null, hasGivenUp: false };

/** Follows a LI.FI transfer until it has ended, starting from its first transaction. */
export function useTracking(first: string, order: LifiOrder, quote: LifiQuote): Tracking {
  const hash = useLatestHash(first);
  const [state, setState] = useState({ hash, tracking: UNKNOWN });
  const { chainId } = order.asset;
  const { toChain, token } = order;
  const { tool } = quote.step;
  useEffect(() => {
    let isWanted = true;
    let tracking = UNKNOWN;
    const keep = (next: Tracking) => {
      tracking = next;
      if (isWanted) setState({ hash, tracking });
    };
    const follow = async () => {
      const query = { txHash: hash, fromChain: chainId, toChain, bridge: tool || undefined };
      for (let polls = 0; isWanted && polls < MOST_POLLS; polls += 1) {
        const status = await fetchBridgeStatus(query).catch(() => null);
        if (status) keep({ status, hasGivenUp: false });
        if (status?.status === 'DONE') void readAgain(new Set([token.key]));
        if (status && isFinal(status)) return;
        await pause(POLL_MS);
      }
      keep({ ...tracking, hasGivenUp: true });
    };
    void follow();
    return () => {
      isWanted = false;
    };
  }, [hash, chainId, toChain, token.key, tool]);
  return state.hash === hash ? state.tracking : UNKNOWN;
}

/** A transaction that was sent again with a higher fee has another hash. */
function useLatestHash(first: string): string {
  const [id] = useState(
    () =>
      getPayments().find((each) => signaturesOf(each).some(({ txid }) => `0x${txid}` === first))
        ?.id,
  );
  return useSyncExternalStore(subscribePayments, () => {
    const payment = getPayments().find((each) => each.id === id);
    const latest = payment && signaturesOf(payment).at(-1);
    return latest ? `0x${latest.txid}` : first;
  });
}

const isFinal = ({ status }: BridgeStatus): boolean => status === 'DONE' || status === 'FAILED';

/** A refunded transfer counts as failed, because nothing was delivered. */
export const hasFailed = ({ status }: Tracking): boolean =>
  status?.status === 'FAILED' || (status?.status === 'DONE' && status.substatus === 'REFUNDED');
