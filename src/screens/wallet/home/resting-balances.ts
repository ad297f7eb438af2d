import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';
import {
  getWalletBalanceState,
  subscribeWalletBalances,
  type WalletBalanceState,
} from '../../../wallet/wallet-balances.ts';

/** What changes within this time is shown together. */
const GATHER_MS = 100;
/** A list that hasn't moved for so long is at rest. */
const REST_MS = 150;

/** The balances as the home shows them: those of a moment together, and none while the list moves. */
const shown = createStore(getWalletBalanceState());
/** Runs for as long as new balances are held back. */
let holdBackTimer: ReturnType<typeof setTimeout> | null = null;

subscribeWalletBalances(() => {
  if (holdBackTimer === null) showLatest();
});

export const noteScroll = (): void => holdBack(REST_MS);

function holdBack(forMs: number): void {
  if (holdBackTimer !== null) clearTimeout(holdBackTimer);
  holdBackTimer = setTimeout(showLatest, forMs);
}

function showLatest(): void {
  holdBackTimer = null;
  const latest = getWalletBalanceState();
  if (latest === shown.get()) return;
  holdBack(GATHER_MS);
  shown.set(latest);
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
