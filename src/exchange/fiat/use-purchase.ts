import { useEffect, useState } from 'react';
import { getNativeBalanceRaw, getTokenBalance } from '../../chains/evm/rpc.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { BASE } from './coins.ts';
import type { FiatOrder } from './use-fiat-form.ts';

type Purchase = {
  /** What there is, in base units; null while nobody has told. */
  readonly ether: string | null;
  readonly reviv: string | null;
  readonly isDelivered: boolean;
};

const CONTRACT = settings.makerToken[BASE] ?? '';
const POLL_MS = 30_000;
const UNREAD: Purchase = { ether: null, reviv: null, isDelivered: false };

/** Follows bought REVIV: the ether into the deposit, and the REVIV to its buyer. */
export function usePurchase({ address, paidTo }: FiatOrder): Purchase {
  const [purchase, setPurchase] = useState(UNREAD);
  useEffect(() => {
    let isWanted = true;
    let first: string | null = null;

    async function look(): Promise<void> {
      const [deposited, reviv] = await Promise.all([
        getNativeBalanceRaw(BASE, paidTo),
        getTokenBalance(BASE, CONTRACT, address),
      ]);
      if (!isWanted) return;
      first ??= reviv;
      // The buyer may have had some before.
      const hasCome = reviv !== null && first !== null && BigInt(reviv) > BigInt(first);
      setPurchase((now) => ({
        ether: deposited,
        reviv,
        isDelivered: now.isDelivered || hasCome,
      }));
    }

    void look();
    const timer = setInterval(look, POLL_MS);
    const stop = subscribeAppState(() => getAppState() === 'active' && void look());
    return () => {
      isWanted = false;
      clearInterval(timer);
      stop();
    };
  }, [address, paidTo]);
  return purchase;
}
