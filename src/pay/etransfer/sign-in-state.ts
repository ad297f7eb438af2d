import { useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import { getPayCreditState, subscribePayCredit } from '../account/pay-credit.ts';
import type { PayUser } from '../account/pay-user.ts';
import { useHasOpenTransfers } from './open-transfers.ts';

/** A page that has just signed in may not know him yet. */
const GRACE_MS = 15_000;

const isSignedOut = createStore(false);

/** Whether the pay service doesn't know the user, or not any more: nothing of his is sent or paid then. */
export const useIsSignedOut = () => useSyncExternalStore(isSignedOut.subscribe, isSignedOut.get);

/** Whether somebody may wait for money that is paid only once the user has signed in. */
export function useMustSignIn(): boolean {
  const hasOpen = useHasOpenTransfers();
  return useIsSignedOut() && hasOpen;
}

/** Follows it while the wallet is open. Ends with the returned function. */
export function watchSignIn(user: PayUser): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function look(): void {
    const isNobody = user.get() === null;
    const isLost = getPayCreditState().reason === 'auth';
    if (isNobody || !isLost) {
      clearTimeout(timer);
      timer = undefined;
      isSignedOut.set(isNobody);
    } else {
      timer ??= setTimeout(() => isSignedOut.set(true), GRACE_MS);
    }
  }

  const ends = [user.subscribe(look), subscribePayCredit(look)];
  look();
  return () => {
    clearTimeout(timer);
    for (const end of ends) end();
  };
}
