import { onNewChance } from '../core/new-chance.ts';
import { fetchPrices } from './prices.ts';
import { followShownWallets, getWalletBalanceState } from './wallet-balances.ts';

/**
 * Money moves while the network or the app is away, or the wallet locked: what the user sees is read
 * again on its return.
 */
export function followMoney(): () => void {
  const { fetchedAt } = getWalletBalanceState();
  if (fetchedAt !== null && fetchedAt <= closedAt) read();
  const stop = onNewChance(read);
  return () => {
    closedAt = Date.now();
    stop();
  };
}

/** When the wallet was locked last. */
let closedAt = 0;

function read(): void {
  followShownWallets();
  void fetchPrices();
}
