// @vitest-environment happy-dom
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { addWallet, getWalletRegistry, seedFreshRegistry } from '../../../wallet/registry.ts';
import { hurry, passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { refreshShownWallets } from '../../../wallet/wallet-balances.ts';
import { SearchModal } from './SearchModal.tsx';

const world = startTestWorld();

test('a token at another of the user’s accounts is found, and opens with that account', async () => {
  world.services.evm.givesPlayMoney = false;
  // The user's main account. The tokens are put at a different address below, so a search of this
  // account alone wouldn't find them.
  const accounts = { ethereum: `0x${'1a'.repeat(20)}` };
  const address = `0x${'2b'.repeat(20)}`;
  const path = "m/44'/60'/1'/0/0";
  // USDC has 6 decimals, so 7,000,000 base units are the "balance 7" in the row's label.
  world.services.evm.chain(10).token('USDC').setBalance(address, 7_000_000n);
  seedFreshRegistry(accounts);
  addWallet({ coinId: 'ethereum', label: 'Rent', address, derivationPath: path });
  const onOpenCoin = vi.fn();
  const ignore = () => {};
  render(
    <SearchModal
      accounts={accounts}
      onOpenCoin={onOpenCoin}
      onOpenEntry={ignore}
      onClose={ignore}
    />,
  );
  // Balances load over the test's own clock. Running it inside act applies the resulting updates
  // before the search begins.
  await act(async () => {
    await hurry(refreshShownWallets(getWalletRegistry().wallets, accounts));
    await passTime(3000);
  });
  fireEvent.change(screen.getByPlaceholderText('Search coins...'), { target: { value: 'usdc' } });
  fireEvent.click(screen.getByRole('button', { name: /^USDC, USDC · Rent, Optimism, balance 7$/ }));
  // The address and path must be those of "Rent", or the opened coin would belong to the main
  // account.
  expect(onOpenCoin.mock.lastCall?.[0]).toMatchObject({ asset: { chainId: 10 }, address, path });
});
