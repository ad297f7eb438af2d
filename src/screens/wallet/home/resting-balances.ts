import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';
import {
  getWalletBalanceState,
  subscribeWalletBalances,
  type WalletBalanceState,
} from '../../../wallet/wallet-balances.ts';

const REST_MS = 150;

/** The balances as the rows show them: what arrives while the list moves waits until it rests. */
const shown = createStore(getWalletBalanceState());
let restTimer: ReturnType<typeof setTimeout> | null = null;

subscribeWalletBalances(() => {
  if (restTimer === null) shown.set(getWalletBalanceState());
});

export function noteScroll(): void {
  if (restTimer !== null) clearTimeout(restTimer);
  restTimer = setTimeout(() => {
    restTimer = null;
    shown.set(getWalletBalanceState());
  }, REST_MS);
}

/**
 * A refresh changes the balances some hundred times. Who reads a text or a truth value from them is
 * drawn again only when that one changes.
 */
export const useBalanceState = <Value extends string | boolean | null>(
  read: (state: WalletBalanceState) => Value,
): Value => useSyncExternalStore(shown.subscribe, () => read(shown.get()));
