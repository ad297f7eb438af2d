// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { walletCore } from '../../platform/wallet-core.ts';
import { ToastHost } from '../../ui/toast.tsx';
import { pathForAccount } from '../../wallet/accounts.ts';
import { addWallet, clearWalletRegistry, getWalletRegistry } from '../../wallet/registry.ts';
import { AddCoinSheet } from './AddCoinSheet.tsx';

const BITCOIN_PATH = "m/84'/0'/0'/0/0";
let sessionToken = '';

// The phrase is made once for all tests, so an account index gives the same address throughout.
// Only the registry is emptied between tests.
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
/**
 * Coin rows end in a plus, or in an ellipsis while an address is derived. The filter leaves out
 * the sheet's other buttons.
 */
const coins = () =>
  screen
    .getAllByRole('button')
    .map((button) => button.textContent ?? '')
    .filter((text) => /[+…]$/.test(text));
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
const type = (placeholder: string, value: string) =>
  fireEvent.change(screen.getByPlaceholderText(placeholder), { target: { value } });

/**
 * Builds the entry that the sheet is expected to store for this account, derived separately
 * through the wallet core.
 */
async function accountOf(index: number) {
  const path = pathForAccount(BITCOIN_PATH, index);
  const derived = await walletCore?.deriveAddressWithPath(sessionToken, 'BITCOIN', path);
  return { coinId: 'bitcoin', label: null, address: derived?.address ?? '', derivationPath: path };
}

// Each row gives the accounts that are left and the one expected next. With 0 and 2 left, the
// count of 2 would point to an account in use, so the gap at 1 must be found. With 15 to 29 left,
// the answer is 0.
test.each([
  ['nothing', [0, 1, 2], 3],
  ['the second of three', [0, 2], 1],
  ['the first fifteen of thirty', Array.from({ length: 15 }, (_, at) => at + 15), 0],
])('after %s was removed, the lowest missing account is added', async (_, left, next) => {
  for (const index of left) addWallet(await accountOf(index));
  open();
  const note = `${left.length} wallets - adds another`;
  expect(coins()[0]).toBe(`Bitcoin${note}+`);
  press(`Bitcoin, ${note}`);
  // The sign changes as soon as the row is pressed, before the address is there.
  expect(coins()[0]).toBe(`Bitcoin${note}…`);
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
  expect(onAdded).toHaveBeenCalledExactlyOnceWith('bitcoin');
  expect(getWalletRegistry().wallets.at(-1)).toMatchObject(await accountOf(next));
  render(<ToastHost />);
  screen.getByText('BTC added to your wallets.');
});

test('gives up after twelve accounts that are watched already', async () => {
  for (let index = 0; index < 12; index += 1) {
    // Without a derivation path, only the address can show that an account is in the list already.
    // Accounts 0 to 11 are all taken this way.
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

test('shows the reason if the wallet core refuses', async () => {
  open('no session');
  press(/^Litecoin/);
  // The text comes from the wallet core, so the test asks only that there is one.
  expect((await screen.findByRole('alert')).textContent).not.toBe('');
  expect(getWalletRegistry().wallets).toEqual([]);
});

test('a wallet is added once, even if the sheet is closed while its address is derived', async () => {
  // A watched address of the same coin must not count as the wallet of this phrase, or the row
  // could not be pressed below.
  const watched = addWallet({ coinId: 'monero', label: null, address: 'of a friend' });
  // Each round opens a sheet, presses and closes it at once, so the second press can come while
  // the first address is still being derived.
  for (const _ of ['pressed', 'pressed again']) {
    const { unmount } = open();
    press(/^Monero/);
    unmount();
  }
  await waitFor(() => expect(getWalletRegistry().wallets).toHaveLength(2));
  // Leaves time for a second wallet to turn up late. Without the wait, the check below could pass
  // too early.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(getWalletRegistry().wallets).toEqual([
    watched,
    expect.objectContaining({ coinId: 'monero', derivationPath: '' }),
  ]);
  // The wallet is stored although its sheet is gone, but a closed sheet doesn't report back.
  expect(onClose).not.toHaveBeenCalled();

  open();
  const monero = screen.getByRole<HTMLButtonElement>('button', { name: /^Monero/ });
  expect(monero.textContent).toContain('1 wallet - single wallet per seed');
  expect(monero.disabled).toBe(true);
});

test('a token is added on the selected chains, in the order of selection', () => {
  open();
  // The leading space checks that the search text is trimmed.
  type('Search', ' usd');
  expect(coins()).toEqual(['USD CoinToken on Ethereum+', 'TetherToken on Ethereum+']);
  press(/^Tether/);
  // Ethereum is selected from the start, so this press removes it and leaves no chain to add.
  press('Ethereum');
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Add 0 chains' }).disabled).toBe(
    true,
  );
  press('Polygon');
  press('BSC');
  press('Add 2 chains');
  // 137 is Polygon and 56 is BSC, in the order pressed rather than by number. The token entries
  // have an empty address.
  expect(getWalletRegistry()).toMatchObject({
    chains: [137, 56],
    wallets: [137, 56].map((chainId) => ({ coinId: 'usdt-eth', chainId, address: '' })),
  });
  // Called once for each chain, while the sheet closes once for both.
  expect(onAdded.mock.calls).toEqual([['usdt-eth'], ['usdt-eth']]);
  expect(onClose).toHaveBeenCalledOnce();

  // Removes the sheet but not the registry, so the reopened sheet finds Polygon in use.
  cleanup();
  open();
  press(/^Tether/);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Polygon' }).disabled).toBe(true);
});

const DOGE = 'DBus3bamQjgJULBJtYXpEzDWQRwF5iwxgC';

/**
 * Imports one address through a newly opened sheet and returns the error shown, or an empty string
 * if there is none. The spaces around the address check that it is trimmed, and Add must stay
 * disabled until a coin is named as well.
 */
function watch(coin: string, address: string): string {
  open();
  press('Watch-Only Import');
  type('Paste an address', ` ${address} `);
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Add' }).disabled).toBe(true);
  type('coin (e.g. bitcoin)', coin);
  press('Add');
  const problem = screen.queryByRole('alert')?.textContent ?? '';
  cleanup();
  return problem;
}

test('an address of any coin can be watched, but only once', () => {
  expect(watch('Dogecoin', DOGE)).toBe('');
  const [wallet] = getWalletRegistry().wallets;
  expect(wallet).toMatchObject({ coinId: 'Dogecoin', address: DOGE, origin: 'watch' });
  expect(wallet).not.toHaveProperty('derivationPath');
  expect(onClose).toHaveBeenCalledOnce();

  // The name and the symbol mean the same coin, so another spelling doesn't get round the check
  // for duplicates.
  expect(watch('DOGE', DOGE)).toBe('This address is in your list already.');
  // For a coin that the app doesn't know there is no format to check, so any address is accepted.
  expect(watch('gold', 'somewhere')).toBe('');
  expect(getWalletRegistry().wallets).toHaveLength(2);
});

// The first address differs from a valid one in its last letter alone. Its length and alphabet
// still fit, so only the checksum gives it away.
test.each([
  ['Dogecoin', DOGE.replace('xgC', 'xgD')],
  ['xrp', 'rPEPPER7kfTD9w2To4CQk6UCfuHM9c6GDX'],
  ['eth', '0x12'],
  ['solana', 'sun'],
])('a mistyped %s address is refused: %s', (coin, address) => {
  expect(watch(coin, address)).toBe(`That does not look like a valid ${coin} address.`);
  expect(getWalletRegistry().wallets).toEqual([]);
});

// The first two are found but point to the Ethereum address, and the last has no match at all.
test.each([
  ['bnb', 'BNB needs no wallet of its own. Receive it at your Ethereum address.'],
  ['polygon', 'POL needs no wallet of its own. Receive it at your Ethereum address.'],
  ['blast', 'Nothing found'],
])('a search for "%s" says where the coin is received', (search, text) => {
  open();
  type('Search', search);
  screen.getByText(text);
});
