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
  /** Stays true when the ether has left the deposit again: who is asked to pay once more may do it. */
  readonly isPaid: boolean;
  readonly isDelivered: boolean;
};

const CONTRACT = settings.makerToken[BASE] ?? '';
const POLL_MS = 30_000;
const UNREAD: Purchase = { ether: null, reviv: null, isPaid: false, isDelivered: false };

/** In base units; null when nobody could tell. */
export const readReviv = (address: string): Promise<string | null> =>
  getTokenBalance(BASE, CONTRACT, address);

/**
 * Follows bought REVIV: the ether into the deposit, and the REVIV to its buyer. `held` is what he had before
 * the order: while he pays elsewhere the app may sleep, and see nothing until all has come.
 */
export function usePurchase(
  { address, paidTo }: FiatOrder,
  held: Promise<string | null>,
): Purchase {
  const [purchase, setPurchase] = useState(UNREAD);
  useEffect(() => {
    let isWanted = true;
    let first: string | null = null;

    async function look(): Promise<void> {
      const [deposited, reviv] = await Promise.all([
        getNativeBalanceRaw(BASE, paidTo),
        readReviv(address),
      ]);
      first ??= (await held) ?? reviv;
      if (!isWanted) return;
      const hasCome = reviv !== null && first !== null && BigInt(reviv) > BigInt(first);
      setPurchase((now) => ({
        ether: deposited,
        reviv,
        isPaid: now.isPaid || BigInt(deposited ?? 0) > 0n,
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
  }, [address, paidTo, held]);
  return purchase;
}
