// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { USDC } from '../../sandbox/solana/accounts.ts';
import { useHeldBeside } from './held-assets.ts';
import { clearLastGood, clearWalletLastGood, hydrateLastGood } from './last-good.ts';
import {
  addWallet,
  clearWalletRegistry,
  getWalletRegistry,
  removeWallet,
  showChain,
} from './registry.ts';
import { hurry, passTime } from './test-time.ts';
import { startTestWorld } from './test-world.ts';
import { refreshShownWallets } from './wallet-balances.ts';

const world = startTestWorld();
const OWN = '7v91N7iZ9mNicL8WfG6cgSCKyRXydQjLh6UYBWwm6y1Q';
const accounts = { ethereum: `0x${'1a'.repeat(20)}`, solana: OWN };

afterEach(() => {
  clearWalletRegistry();
  clearLastGood();
  clearWalletLastGood();
});

test('what lies beside the own SOL and ETH is listed while they are, and found by a pull', async () => {
  hydrateLastGood('[["solana-usdc","7000000"]]');
  const { result } = renderHook(useHeldBeside);
  const held = () => result.current.map(({ symbol, balance }) => `${balance} ${symbol}`);
  expect(held()).toEqual([]);
  const watched = addWallet({ coinId: 'solana', label: null, address: OWN });
  const derivationPath = "m/44'/501'/0'/0'";
  act(() => void addWallet({ ...watched, derivationPath }));
  expect(held()).toEqual(['7000000 USDC']);

  const pull = () => refreshShownWallets(getWalletRegistry().wallets, accounts);
  await act(async () => void (await hurry(pull())));
  await act(() => passTime(1000));
  expect(held()).toEqual(['250000000 USDC', '150000000 SPYx']);
  world.services.solana.setTokens(OWN, USDC, null);
  await act(async () => void (await hurry(pull())));
  expect(held()).toEqual(['150000000 SPYx']);
  act(() => removeWallet(getWalletRegistry().wallets.at(-1)?.id ?? ''));
  expect(held()).toEqual([]);

  act(() => {
    addWallet({ coinId: 'ethereum', label: null, address: accounts.ethereum, derivationPath });
    showChain(8453);
  });
  expect(result.current.map(({ key }) => key)).toEqual(['native-8453']);
});
