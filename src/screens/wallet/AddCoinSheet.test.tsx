// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { walletCore } from '../../platform/wallet-core.ts';
import { pathForAccount } from '../../wallet/accounts.ts';
import { addWallet, clearWalletRegistry, getWalletRegistry } from '../../wallet/registry.ts';
import { AddCoinSheet } from './AddCoinSheet.tsx';

const BITCOIN_PATH = "m/84'/0'/0'/0/0";
let sessionToken = '';

beforeAll(async () => {
  await walletCore?.generateAndStore(128);
  sessionToken = (await walletCore?.unlock('Dadu App')) ?? '';
});
beforeEach(clearWalletRegistry);
afterEach(cleanup);

const onClose = vi.fn();
const onAdded = vi.fn();
afterEach(() => vi.clearAllMocks());

const open = (token = sessionToken) =>
  render(<AddCoinSheet visible sessionToken={token} onClose={onClose} onAdded={onAdded} />);
const coins = () =>
  screen
    .getAllByRole('button')
    .map((button) => button.textContent ?? '')
    .filter((text) => /[+…]$/.test(text));
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
const type = (placeholder: string, value: string) =>
  fireEvent.change(screen.getByPlaceholderText(placeholder), { target: { value } });

async function accountOf(index: number) {
  const path = pathForAccount(BITCOIN_PATH, index);
  const derived = await walletCore?.deriveAddressWithPath(sessionToken, 'BITCOIN', path);
  return { coinId: 'bitcoin', label: null, address: derived?.address ?? '', derivationPath: path };
}

test.each([
  ['the second of three', [0, 2], 3],
  ['the first fifteen of thirty', Array.from({ length: 15 }, (_, at) => at + 15), 30],
])('adds the next account that is not there yet after %s were removed', async (_, left, next) => {
  // Counting those that are left leads to one of them.
  for (const index of left) addWallet(await accountOf(index));
  open();
  const note = `${left.length} wallets - adds another`;
  expect(coins()[0]).toBe(`Bitcoin${note}+`);
  press(`Bitcoin, ${note}`);
  expect(coins()[0]).toBe(`Bitcoin${note}…`);
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  expect(onAdded).toHaveBeenCalledExactlyOnceWith('bitcoin');
  expect(getWalletRegistry().wallets.at(-1)).toMatchObject(await accountOf(next));
});

test('gives up after twelve accounts that are watched already', async () => {
  for (let index = 0; index < 12; index += 1) {
    const { derivationPath: _, ...watched } = await accountOf(index);
    addWallet(watched);
  }
  open();
  press('Bitcoin, 12 wallets - adds another');
  const problem = await screen.findByRole('alert');
  expect(problem.textContent).toBe('Could not derive a new address for that wallet');
  expect(getWalletRegistry().wallets).toHaveLength(12);
  expect(onClose).not.toHaveBeenCalled();
});

test('says why the wallet core refuses', async () => {
  open('no session');
  press(/^Litecoin/);
  expect((await screen.findByRole('alert')).textContent).not.toBe('');
  expect(getWalletRegistry().wallets).toEqual([]);
});

test('a wallet that is being derived is added although the sheet was closed, and only once', async () => {
  for (const _ of ['pressed', 'pressed again']) {
    const { unmount } = open();
    press(/^Monero/);
    unmount();
  }
  await waitFor(() => expect(getWalletRegistry().wallets).toHaveLength(1));
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(getWalletRegistry().wallets[0]).toMatchObject({ coinId: 'monero', derivationPath: '' });
  expect(onClose).not.toHaveBeenCalled();

  open();
  const monero = screen.getByRole<HTMLButtonElement>('button', { name: /^Monero/ });
  expect(monero.textContent).toContain('1 wallet - single wallet per seed');
  expect(monero.disabled).toBe(true);
});

test('adds a token on the chosen chains, in the order of the choice', () => {
  open();
  type('Search', ' usd');
  expect(coins()).toEqual(['USD CoinToken on Ethereum+', 'TetherToken on Ethereum+']);
  press(/^Tether/);
  press('Ethereum');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Add 0 chains' }).disabled).toBe(
    true,
  );
  press('Polygon');
  press('BSC');
  press('Add 2 chains');
  expect(getWalletRegistry()).toMatchObject({
    chains: [137, 56],
    wallets: [137, 56].map((chainId) => ({ coinId: 'usdt-eth', chainId, address: '' })),
  });
  expect(onAdded.mock.calls).toEqual([['usdt-eth'], ['usdt-eth']]);
  expect(onClose).toHaveBeenCalledOnce();
});

test('watches an address of any coin, named as it was typed', () => {
  open();
  const add = screen.getAllByRole<HTMLButtonElement>('button', { name: 'Add' })[0];
  type('Paste an address', ' DTestAddress ');
  expect(add?.disabled).toBe(true);
  type('coin (e.g. bitcoin)', 'Dogecoin');
  fireEvent.click(add as HTMLButtonElement);
  const [wallet] = getWalletRegistry().wallets;
  expect(wallet).toMatchObject({ coinId: 'Dogecoin', address: 'DTestAddress', origin: 'watch' });
  expect(wallet).not.toHaveProperty('derivationPath');
  expect(onClose).toHaveBeenCalledOnce();
});
