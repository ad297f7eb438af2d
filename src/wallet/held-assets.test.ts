// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { USDC } from '../../sandbox/solana/accounts.ts';
import { DERIVABLE } from './accounts.ts';
import { useHeldBeside } from './held-assets.ts';
import { clearLastGood, clearWalletLastGood, hydrateLastGood } from './last-good.ts';
import { addWallet, clearWalletRegistry, getWalletRegistry, removeWallet } from './registry.ts';
import { hurry } from './test-time.ts';
import { startTestWorld } from './test-world.ts';
import { refreshShownWallets } from './wallet-balances.ts';

const world = startTestWorld();
const accounts = {
  ethereum: `0x${'1a'.repeat(20)}`,
  solana: '7v91N7iZ9mNicL8WfG6cgSCKyRXydQjLh6UYBWwm6y1Q',
};

afterEach(() => {
  clearWalletRegistry();
  clearLastGood();
  clearWalletLastGood();
});

function addOwn(coinId: 'ethereum' | 'solana'): void {
  const derivationPath = DERIVABLE.find(({ id }) => id === coinId)?.path ?? '';
  addWallet({ coinId, label: null, address: accounts[coinId], derivationPath });
}
const pull = () => hurry(refreshShownWallets(getWalletRegistry().wallets, accounts));

test('what lies beside a coin is listed as long as its own wallet is, and found by a pull', async () => {
  hydrateLastGood('[["solana-usdc","7000000"]]');
  const { result } = renderHook(useHeldBeside);
  const held = () => result.current.map(({ key, balance }) => `${balance} ${key}`);
  act(() => void addWallet({ coinId: 'solana', label: null, address: accounts.solana }));
  expect(held()).toEqual([]);
  act(() => addOwn('solana'));
  expect(held()).toEqual(['7000000 solana-usdc']);

  await act(pull);
  expect(held()).toEqual(['250000000 solana-usdc', '150000000 solana-spyx']);
  world.services.solana.setTokens(accounts.solana, USDC, null);
  await act(pull);
  expect(held()).toEqual(['150000000 solana-spyx']);
  act(() => removeWallet(getWalletRegistry().wallets.at(-1)?.id ?? ''));

  act(() => void addWallet({ coinId: 'usdc-eth', label: null, address: '', chainId: 8453 }));
  await act(pull);
  expect(held()).toEqual([]);
  act(() => addOwn('ethereum'));
  expect(held()).toEqual(['750000000000000000 native-8453']);
});
