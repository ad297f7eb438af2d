import { useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import { getPayCreditState, subscribePayCredit } from '../account/pay-credit.ts';
import type { PayUser } from '../account/pay-user.ts';
import { useHasOpenTransfers } from './open-transfers.ts';

/** The service may refuse a page that has just signed in. Only a longer refusal counts as signed out. */
const GRACE_MS = 15_000;

const isSignedOut = createStore(false);

/** Whether the user isn't signed in at the pay service. Then he can't send, and no claims are paid. */
export const useIsSignedOut = () => useSyncExternalStore(isSignedOut.subscribe, isSignedOut.get);

/** Whether a recipient may be waiting for money that is paid only after the user has signed in. */
export function useMustSignIn(): boolean {
  const hasOpen = useHasOpenTransfers();
  return useIsSignedOut() && hasOpen;
}

/** Updates the sign-in state while the wallet is open. The returned function stops it. */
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
