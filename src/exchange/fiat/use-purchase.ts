import { useEffect, useState } from 'react';
import { getNativeBalanceRaw, getTokenBalance } from '../../chains/evm/rpc.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { settings } from '../../settings.ts';
import { BASE } from './coins.ts';
import type { FiatOrder } from './use-fiat-form.ts';

type Purchase = {
  /** The balances in base units; null before the first answer. */
  readonly ether: string | null;
  readonly reviv: string | null;
  /** Stays true after the ether has left the deposit address: the user might otherwise pay a second time. */
  readonly isPaid: boolean;
  readonly isDelivered: boolean;
};

const CONTRACT = settings.makerToken[BASE] ?? '';
const POLL_MS = 30_000;
const UNREAD: Purchase = { ether: null, reviv: null, isPaid: false, isDelivered: false };

/** The REVIV balance in base units; null if the read fails. */
export const readReviv = (address: string): Promise<string | null> =>
  getTokenBalance(BASE, CONTRACT, address);

/**
 * Follows a purchase of REVIV: first the ether at the deposit address, then the REVIV at the buyer's
 * address. `held` is the buyer's balance before the order, because the app may be asleep until everything
 * has arrived.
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
