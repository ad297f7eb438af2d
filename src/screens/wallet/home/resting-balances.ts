import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';
import {
  getWalletBalanceState,
  subscribeWalletBalances,
  type WalletBalanceState,
} from '../../../wallet/wallet-balances.ts';

const GATHER_MS = 100;
const REST_MS = 150;

/** The balances as the home shows them: those of a moment together, and none while the list moves. */
const shown = createStore(getWalletBalanceState());
let latest = getWalletBalanceState();
let timer: ReturnType<typeof setTimeout> | null = null;

subscribeWalletBalances(() => {
  if (timer === null) show();
});

export function noteScroll(): void {
  if (timer !== null) clearTimeout(timer);
  timer = setTimeout(show, REST_MS);
}

function show(): void {
  const balances = getWalletBalanceState();
  timer = balances === latest ? null : setTimeout(show, GATHER_MS);
  if (balances === latest) return;
  latest = balances;
  shown.set(balances);
}

export const useShownBalances = (): WalletBalanceState =>
  useSyncExternalStore(shown.subscribe, shown.get);

/**
 * A refresh changes the balances some hundred times. Who reads a text or a truth value from them is
 * drawn again only when that one changes.
 */
export const useBalanceState = <Value extends string | boolean | null>(
  read: (state: WalletBalanceState) => Value,
): Value => useSyncExternalStore(shown.subscribe, () => read(shown.get()));
