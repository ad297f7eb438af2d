import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { getAppState, subscribeAppState } from '../platform/app-state.ts';
import { fetchPrices } from './prices.ts';
import { followShownWallets, getWalletBalanceState } from './wallet-balances.ts';

/**
 * Money moves while the network or the app is away, or the wallet locked: what the user sees is read
 * again on its return.
 */
export function followMoney(): () => void {
  const isFirstOpening = getWalletBalanceState().fetchedAt === null;
  if (!isFirstOpening) read();
  const stops = [
    subscribeConnectivity(() => isOnline() && read()),
    subscribeAppState(() => getAppState() === 'active' && read()),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

function read(): void {
  followShownWallets();
  void fetchPrices();
}
