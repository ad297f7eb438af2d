/*
 * Follows the balances of two wallets on one chain while the app or the network goes away and
 * comes back. Each stage puts a new amount on the chain, lets time pass and compares what the
 * wallet list would show, so a stale figure reveals that nothing was read. The last stages stop
 * the follower and start it again, which depends on the time of locking that it keeps between
 * calls.
 */
import { afterEach, expect, test } from 'vitest';
import { recordNetSuccess, recordSweepFailure } from '../core/connectivity.ts';
import { reportAppState } from '../platform/app-state.ts';
import { followMoney } from './follow-money.ts';
import { clearLastGood, clearWalletLastGood } from './last-good.ts';
import type { WalletEntry } from './registry.ts';
import { passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';
import { ensureWalletBalances, getWalletBalanceState } from './wallet-balances.ts';

const OWN = `0x${'5e'.repeat(20)}`;
const SECOND = `0x${'6f'.repeat(20)}`;
const wallets = [OWN, SECOND].map(
  (address): WalletEntry => ({
    id: address,
    coinId: 'ethereum',
    label: null,
    address,
    createdAt: 0,
  }),
);

const world = startTestWorld();
afterEach(() => {
  clearLastGood();
  clearWalletLastGood();
});

test.each<[string, () => void, () => void]>([
  ['the app', () => reportAppState('background'), () => reportAppState('active')],
  ['the network', loseNetwork, recordNetSuccess],
])('money that arrived while %s was away is shown on its return', async (_, leave, comeBack) => {
  const chain = world.services.evm.chain(1);
  const hold = (wei: bigint) => {
    for (const address of [OWN, SECOND]) chain.setBalance(address, wei);
  };
  const shown = () => wallets.map(({ id }) => getWalletBalanceState().byId[id]);
  hold(1n);
  const stop = followMoney();
  ensureWalletBalances(wallets, { ethereum: OWN });
  await passTime(3000);
  leave();
  hold(2n);
  await passTime(1000);
  // A second has passed with 2 wei on the chain, yet 1 is still shown: nothing is read while away.
  expect(shown()).toMatchObject([{ balance: '1' }, { balance: '1' }]);
  comeBack();
  await passTime(2000);
  expect(shown()).toMatchObject([{ balance: '2' }, { balance: '2' }]);

  // Stopping ends the subscription and notes the time. That time is later than the last read, so
  // the next start reads at once instead of waiting for a return.
  stop();
  leave();
  hold(3n);
  comeBack();
  await passTime(2000);
  expect(shown()).toMatchObject([{ balance: '2' }, { balance: '2' }]);
  // Locking the wallet ends the function's work, and unlocking starts it again.
  followMoney()();
  // The read began before the second call stopped the follower, and stopping doesn't cancel it.
  await passTime(2000);
  expect(shown()).toMatchObject([{ balance: '3' }, { balance: '3' }]);
});

/** Simulates a lost network: two requests in a row get no answer from any of their hosts. */
function loseNetwork(): void {
  recordSweepFailure(2, false);
  recordSweepFailure(2, false);
}
