import { useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { getPayCreditState, subscribePayCredit } from '../account/pay-credit.ts';
import type { PayUser } from '../account/pay-user.ts';
import { useHasOpenTransfers, useOtherAccount } from './open-transfers.ts';

/** The service may refuse a page that has just signed in. Only a longer refusal counts as signed out. */
const GRACE_MS = 15_000;

const isSignedOut = createStore(false);

/** Whether the user isn't signed in at the pay service. Then he can't send, and no claims are paid. */
export const useIsSignedOut = () => useSyncExternalStore(isSignedOut.subscribe, isSignedOut.get);

/**
 * Why the user must sign in, because a recipient may be waiting for money that isn't paid before. Null if he
 * needn't.
 */
export function useSignInReason(): string | null {
  const email = useOtherAccount();
  const hasOpen = useHasOpenTransfers();
  const isSignedOut = useIsSignedOut();
  if (email) return t('Sign in as {email} so that your transfers can be paid.', { email });
  return isSignedOut && hasOpen ? t('Sign in so that your transfers can be paid.') : null;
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
