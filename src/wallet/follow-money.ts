import { onNewChance } from '../core/new-chance.ts';
import { fetchPrices } from './prices.ts';
import { followShownWallets, getWalletBalanceState } from './wallet-balances.ts';

/**
 * Reads the visible balances again when the network, the app or the unlocked wallet comes back, because
 * money may have moved meanwhile.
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

/** When the wallet was last locked. */
let closedAt = 0;

function read(): void {
  followShownWallets();
  void fetchPrices();
}
