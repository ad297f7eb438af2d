import { useSyncExternalStore } from 'react';
import { createStore } from '../../../core/store.ts';
import { getHeld, type HeldAsset, subscribeHeld } from '../../../wallet/held-assets.ts';
import {
  getWalletBalanceState,
  subscribeWalletBalances,
  type WalletBalanceState,
} from '../../../wallet/wallet-balances.ts';

/** Changes within this time are shown together. */
const GATHER_MS = 100;
/** After this time without scrolling the list counts as resting. */
const REST_MS = 150;

/** The balances as the home tab shows them: bundled, and unchanged while the user scrolls. */
const shown = createStore(getWalletBalanceState());
const shownBeside = createStore(getHeld().shown);
/** Set while new balances are held back. */
let holdBackTimer: ReturnType<typeof setTimeout> | null = null;

for (const subscribe of [subscribeWalletBalances, subscribeHeld]) {
  subscribe(() => {
    if (holdBackTimer === null) showLatest();
  });
}

export const noteScroll = (): void => holdBack(REST_MS);

function holdBack(forMs: number): void {
  if (holdBackTimer !== null) clearTimeout(holdBackTimer);
  holdBackTimer = setTimeout(showLatest, forMs);
}

function showLatest(): void {
  holdBackTimer = null;
  const latest = getWalletBalanceState();
  const beside = getHeld().shown;
  if (latest === shown.get() && beside === shownBeside.get()) return;
  holdBack(GATHER_MS);
  shown.set(latest);
  shownBeside.set(beside);
}

export const useShownBalances = (): WalletBalanceState =>
  useSyncExternalStore(shown.subscribe, shown.get);

export const useShownBeside = (): readonly HeldAsset[] =>
  useSyncExternalStore(shownBeside.subscribe, shownBeside.get);

/**
 * Reads one text or boolean from the balances. A refresh changes them some hundred times, but the component
 * renders again only if this value changes.
 */
export const useBalanceState = <Value extends string | boolean | null>(
  read: (state: WalletBalanceState) => Value,
): Value => useSyncExternalStore(shown.subscribe, () => read(shown.get()));
