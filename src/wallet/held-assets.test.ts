// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, expect, test } from 'vitest';
import { USDC as USDC_ON_SOLANA } from '../../sandbox/solana/accounts.ts';
import { DERIVABLE } from './accounts.ts';
import { takeOffHeld, takeOffWallet, useHeldBeside, useTakenOffAssets } from './held-assets.ts';
import { useWalletTotals } from './hooks.ts';
import { clearLastGood, clearWalletLastGood } from './last-good.ts';
import { setLeaving } from './leaving.ts';
import {
  addWallet,
  clearWalletRegistry,
  getWalletRegistry,
  removeWallet,
  seedFreshRegistry,
} from './registry.ts';
import { clearTakenOff, hydrateTakenOff, putRowBack, takenOffToJson } from './taken-off.ts';
import { hurry, passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';
import { refreshShownWallets } from './wallet-balances.ts';

const world = startTestWorld();
const accounts = {
  ethereum: `0x${'1a'.repeat(20)}`,
  solana: '7v91N7iZ9mNicL8WfG6cgSCKyRXydQjLh6UYBWwm6y1Q',
};
const SECOND = `0x${'2b'.repeat(20)}`;
const evm = (chainId: number) => world.services.evm.chain(chainId);

beforeAll(() => {
  world.services.evm.givesPlayMoney = false;
});
// The fresh registry lists the Ethereum wallet, so its 1 ETH belongs to that wallet and native-1
// gets no row beside the list until the wallet is removed.
beforeEach(() => {
  seedFreshRegistry(accounts);
  evm(1).setBalance(accounts.ethereum, 10n ** 18n);
});
// The stores live in modules and outlast a test. Without this, saved balances and removed rows
// would leak into the next one.
afterEach(() => {
  cleanup();
  for (const chain of world.services.evm.chains) {
    chain.behave('normal');
    chain.setBalance(accounts.ethereum, 0n);
  }
  clearWalletRegistry();
  clearLastGood();
  clearWalletLastGood();
  clearTakenOff();
});

/** Simulates a pull-to-refresh on the home tab. It doesn't wait for chains that never answer. */
async function pull(): Promise<void> {
  await act(async () => {
    await hurry(refreshShownWallets(getWalletRegistry().wallets, accounts));
    await passTime(3000);
  });
}

/**
 * Renders the three hooks once. The getters look up the current result at each call, so one object
 * shows the state after every later pull.
 */
function open() {
  const { result } = renderHook(() => ({
    beside: useHeldBeside(),
    takenOff: useTakenOffAssets(),
    totals: useWalletTotals(accounts),
  }));
  return {
    rows: () => result.current.beside.map(({ rowKey, balance }) => `${balance} ${rowKey}`),
    takenOff: () => result.current.takenOff.map(({ rowKey }) => rowKey),
    total: () => result.current.totals.totalUsd,
    all: () => result.current.beside,
  };
}

// Places 0.85 ETH on Base and 100 USDC (six decimals) on Ethereum, both at the default address,
// where neither has a wallet in the list.
test('money at the user’s own addresses has a row and counts, although one chain never answers', async () => {
  evm(8453).setBalance(accounts.ethereum, 85n * 10n ** 16n);
  evm(1).token('USDC').setBalance(accounts.ethereum, 100_000_000n);
  // Less than a cent.
  evm(10).setBalance(accounts.ethereum, 10n ** 12n);
  evm(56).behave('silent');
  const home = open();
  await pull();
  const usdc = '100000000 1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
  const onSolana = ['40000000000 native-solana', '250000000 solana-usdc', '150000000 solana-spyx'];
  // Both sides are sorted because rows come in order of worth, which would tie the test to prices.
  // The 0.000001 ETH on Optimism is missing, as it is worth less than a cent.
  expect(home.rows().toSorted()).toEqual(
    [...onSolana, '850000000000000000 native-8453', usdc].toSorted(),
  );
  const before = home.total();

  evm(137).setBalance(accounts.ethereum, 500n * 10n ** 18n);
  world.services.solana.setTokens(accounts.solana, USDC_ON_SOLANA, null);
  await pull();
  expect(home.rows()).toContain('500000000000000000000 native-137');
  expect(home.rows()).not.toContain('250000000 solana-usdc');
  // 500 POL at 0.25 add 125 dollars and the vanished 250 USDC take 250 away, so the total falls by
  // 125.
  expect(home.total()).toBeCloseTo(before + 500 * 0.25 - 250, 2);
  // Rows are derived from balances. The wallet list must not grow with them, because each change
  // of it is backed up.
  expect(getWalletRegistry().wallets).toHaveLength(1);
});

test('a row that the user removes stays away until more money arrives, also after a restart', async () => {
  const home = open();
  // Sets the balance on Base to this many hundredths of an ETH. It replaces the old amount and
  // doesn't add to it.
  const arrive = async (base: bigint) => {
    evm(8453).setBalance(accounts.ethereum, base * 10n ** 16n);
    await pull();
  };
  const isShown = () => home.rows().join().includes('native-8453');
  await arrive(5n);
  const base = home.all().find(({ rowKey }) => rowKey === 'native-8453');
  // Taking the row off records the chain's balance, here 0.05 ETH, as the mark that later money
  // has to exceed.
  act(() => void (base && takeOffHeld(base)));
  expect([isShown(), home.takenOff()]).toEqual([false, ['native-8453']]);

  // Stands for a restart: the marks go through their stored form and back. The same 0.05 ETH
  // afterwards isn't more than the mark, so the row stays away.
  act(() => hydrateTakenOff(takenOffToJson()));
  await arrive(5n);
  expect(isShown()).toBe(false);
  // The user spends some of it in another app. Then money arrives, but less than there was at first.
  await arrive(1n);
  // The read of 0.01 ETH lowered the mark to that amount. 0.03 ETH is therefore new money,
  // although it is below the first 0.05.
  await arrive(3n);
  expect([isShown(), home.takenOff()]).toEqual([true, []]);
});

test('the unspent part of a payment’s highest fee doesn’t bring a row back', async () => {
  const home = open();
  evm(8453).setBalance(accounts.ethereum, 100n * 10n ** 16n);
  await pull();
  const base = home.all().find(({ rowKey }) => rowKey === 'native-8453');
  act(() => void (base && takeOffHeld(base)));

  // The payment takes 0.1 ETH and at most 0.01 ETH as its fee, so 0.89 of the 1 ETH would be
  // displayed.
  const takes = [
    { key: 'native-8453', amountBase: String(10n ** 17n), feeBase: String(10n ** 16n) },
  ];
  const from = accounts.ethereum;
  const payment = { id: 'a', family: 'evm', from, isFromDefault: true, takes } as const;
  act(() => setLeaving([payment], async () => false));
  // The true fee was 0.005 ETH, so the chain holds 0.895. With a mark lowered to the displayed
  // 0.89, the unspent 0.005 would count as new money and bring the row back.
  evm(8453).setBalance(accounts.ethereum, 89n * 10n ** 16n + 5n * 10n ** 15n);
  act(() => setLeaving([{ ...payment, landedAt: Date.now() }], async () => true));
  await pull();
  expect(home.takenOff()).toEqual(['native-8453']);
  // With no payment left, nothing is subtracted any more. The mark has to follow the chain's
  // balance for the row to stay away now.
  act(() => setLeaving([], async () => null));
  await pull();
  expect(home.takenOff()).toEqual(['native-8453']);
});

test('a removed wallet doesn’t come back as a row', async () => {
  const home = open();
  await pull();
  const [wallet] = getWalletRegistry().wallets;
  if (!wallet) throw new Error('no wallet');
  // The row is taken off before the wallet goes. In the other order, the coin would have no wallet
  // and no mark for a moment, and would appear as a row.
  act(() => {
    takeOffWallet(wallet);
    removeWallet(wallet.id);
  });
  expect(home.takenOff()).toEqual(['native-1']);
  act(() => putRowBack('native-1'));
  expect(home.rows()).toContain('1000000000000000000 native-1');
});

test('a wallet that was removed before its balance was read doesn’t come back with the first answer', async () => {
  const home = open();
  const [wallet] = getWalletRegistry().wallets;
  if (!wallet) throw new Error('no wallet');
  // No balance has been read yet, so the mark is the highest 256-bit number. The first answer, 1
  // ETH, lowers it to the true balance instead of bringing the row back.
  act(() => {
    takeOffWallet(wallet);
    removeWallet(wallet.id);
  });
  await pull();
  expect(home.takenOff()).toEqual(['native-1']);
  // 2 ETH exceed the lowered mark of 1 ETH, which shows that the provisional mark doesn't hide the
  // coin for good.
  evm(1).setBalance(accounts.ethereum, 2n * 10n ** 18n);
  await pull();
  expect(home.takenOff()).toEqual([]);
});

test('tokens at a further account count, those at a watched address don’t', async () => {
  evm(8453).token('USDC').setBalance(SECOND, 7_000_000n);
  const home = open();
  addWallet({ coinId: 'ethereum', label: null, address: SECOND });
  await pull();
  expect(home.rows().join()).not.toContain('7000000');
  // The same address is added again below, this time with a derivation path, so the path alone
  // decides whether its 7 USDC count.
  act(() => removeWallet(getWalletRegistry().wallets.at(-1)?.id ?? ''));
  const path = DERIVABLE.find(({ id }) => id === 'ethereum')?.path.replace("0'/0/0", "1'/0/0");
  act(
    () =>
      void addWallet({
        coinId: 'ethereum',
        label: null,
        address: SECOND,
        derivationPath: path ?? '',
      }),
  );
  await pull();
  // The key of a row at a further account starts with the wallet's id, while one at the default
  // address starts with the asset's key. The letter after the amount tells them apart.
  expect(home.rows().join()).toContain('7000000 w');
});
