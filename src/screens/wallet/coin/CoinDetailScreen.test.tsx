// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { toChecksumAddress } from '../../../core/evm-address.ts';
import { replaceHttpClient } from '../../../platform/http.ts';
import { readDrawnCode } from '../../../ui/qr/read-drawn-code.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { clearLastGood, hydrateLastGood } from '../../../wallet/last-good.ts';
import { addWallet, clearWalletRegistry, getWalletRegistry } from '../../../wallet/registry.ts';
import { CoinDetailScreen } from './CoinDetailScreen.tsx';
import type { OpenedWallet } from './use-coin-wallet.ts';

/**
 * Twenty repeated bytes make a full address of 40 hex digits. It is in lower case, so expectations
 * about the QR code have to convert it with toChecksumAddress.
 */
const OWN = `0x${'1a'.repeat(20)}`;
const SECOND = `0x${'2b'.repeat(20)}`;
const WATCHED = `0x${'3c'.repeat(20)}`;
/**
 * An asset key: the chain id, a dash and the token's contract in lower case. Native coins use
 * "native-" and the chain id or family instead.
 */
const USDC = '1-0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
const PATH = "m/44'/60'/1'/0/0";

/** A simulated network: every address holds 2 coins, or 2 million units of a token. */
const answerAll = async (url: string, init?: RequestInit) => {
  // Requests without a body ask for the history and get an empty list; those with a body are
  // JSON-RPC calls for a balance.
  if (!init?.body) return Response.json({ status: '0', result: [] });
  const { method } = JSON.parse(String(init.body));
  // The hex value is 2 × 10^18 wei, which is 2 ETH at 18 decimals. Any other method gets 2,000,000
  // units, which is 2 USDC at 6 decimals.
  const result = method === 'eth_getBalance' ? '0x1bc16d674ec80000' : `0x${(2e6).toString(16)}`;
  return url ? Response.json({ id: 1, result }) : Response.error();
};

// The order matters: "Next wallet" leads from Daily to the wallet without a label, and the label
// test compares the whole list. Only the third wallet lacks a derivation path, which makes it a
// watched one.
beforeEach(() => {
  replaceHttpClient(answerAll);
  addWallet({ coinId: 'ethereum', label: 'Daily', address: OWN, derivationPath: 'm' });
  addWallet({ coinId: 'ethereum', label: null, address: SECOND, derivationPath: PATH });
  addWallet({ coinId: 'ethereum', label: 'Aunt', address: WATCHED });
});
// The registry and the last known balances live outside the component, so they would leak into the
// next test.
afterEach(() => {
  cleanup();
  clearWalletRegistry();
  clearLastGood();
});

/**
 * Without a wallet in the route, the page falls back to the address in accounts, here the one of
 * Daily.
 */
function open(key: string, wallet: OpenedWallet = {}, accounts = { ethereum: OWN }): void {
  const asset = getSendAssets().find((each) => each.key === key);
  if (!asset) throw new Error(`no asset ${key}`);
  render(
    <CoinDetailScreen
      route={{ asset, ...wallet }}
      accounts={accounts}
      onBack={() => {}}
      onOpenEntry={() => {}}
    />,
  );
}
/**
 * getByRole throws unless exactly one button matches, so each press also checks that the button is
 * there.
 */
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));
const selectSend = () => fireEvent.click(screen.getByRole('tab', { name: 'Send' }));
const readCode = () => readDrawnCode(screen.getByRole('img', { name: /^QR code/ }));

test.each([
  ['the default wallet', {}, true],
  ['another own wallet', { address: SECOND, path: PATH }, true],
  ['a watched address', { address: WATCHED }, false],
])('payments are possible only with the wallet’s own key: %s', (_, wallet, canSend) => {
  // The notice about watching is on the page before any tab is chosen; the amount field and
  // "Receiving only" are looked up after switching to Send.
  open('native-1', wallet);
  expect(screen.queryByText(/^You only watch this address\./) !== null).toBe(!canSend);
  selectSend();
  expect(screen.queryByRole('textbox', { name: 'Amount to send' }) !== null).toBe(canSend);
  expect(screen.queryByText(/^Receiving only\./) !== null).toBe(!canSend);
});

test('a payment request contains the chain, and isn’t offered for tokens', () => {
  open('native-8453');
  const amount = screen.getByRole('textbox', { name: 'Requested ETH amount' });
  fireEvent.change(amount, { target: { value: '1.5' } });
  // 1.5 ETH is 1.5 × 10^18 wei, and 8453 after the @ is the chain id. Once the amount is cleared,
  // the code holds just the address.
  expect(readCode()).toBe(`ethereum:${toChecksumAddress(OWN)}@8453?value=1500000000000000000`);
  press('Clear requested amount');
  expect(readCode()).toBe(toChecksumAddress(OWN));
  // Unmounts the first page, whose amount field would otherwise be found by the query below.
  cleanup();
  open(USDC);
  expect(screen.queryByRole('textbox')).toBeNull();
});

test('on a token’s page, the list of other wallets shows their balance of this token', async () => {
  open(USDC);
  // Waits for the token balance, 2,000,000 units at 6 decimals, before the list is opened.
  await screen.findByText('2');
  press('Current wallet Daily. Tap to switch.');
  await waitFor(() => screen.getByRole('button', { name: /^USDC, 0x2b2b.*, 2, pencil renames$/ }));
  press(/^Aunt, /);
  screen.getByRole('button', { name: 'Current wallet Aunt. Tap to switch.' });
  // Shows that the switch also changes what the page may do: it was opened with an own wallet, and
  // Aunt is only watched.
  selectSend();
  screen.getByText(/^Receiving only\./);
});

test('a wallet that the user has switched to is renamed at once', () => {
  open('native-1');
  press('Next wallet');
  // The second wallet has no label, so the button offers to add one. The spaces around the typed
  // label have to be gone after saving.
  press('Add a wallet label');
  const label = screen.getByRole('textbox', { name: 'Wallet label' });
  fireEvent.change(label, { target: { value: ' Trips ' } });
  press('Save');
  screen.getByRole('button', { name: 'Wallet label Trips. Tap to edit.' });
});

test('a label on a token’s page belongs to the token’s own row', () => {
  open(USDC);
  expect(screen.queryByRole('button', { name: /label/i })).toBeNull();
  cleanup();
  // Only with a registry row of its own, for this token on chain 1, does the page offer a label.
  const { id } = addWallet({ coinId: 'usdc-eth', label: null, address: '', chainId: 1 });
  open(USDC);
  press('Add a wallet label');
  const label = screen.getByRole('textbox', { name: 'Wallet label' });
  fireEvent.change(label, { target: { value: 'Rent' } });
  press('Save');
  // Compares all rows, to prove that the label went to the token's row and left the Ethereum
  // wallets unchanged.
  const labels = getWalletRegistry().wallets.map((wallet) => [wallet.id === id, wallet.label]);
  expect(labels).toEqual([
    [false, 'Daily'],
    [false, null],
    [false, 'Aunt'],
    [true, 'Rent'],
  ]);
});

test('after failed requests the page shows the last known balance and an error, not an empty history', async () => {
  // 1.5 × 10^18 units at 18 decimals are shown as 1.5. This and the failing client have to be in
  // place before the page opens and sends its requests.
  hydrateLastGood('[["native-10","1500000000000000000"]]');
  replaceHttpClient(async () => {
    throw new TypeError('offline');
  });
  open('native-10');
  screen.getByText('1.5');
  // The longer timeout replaces Testing Library's default of one second, as the error may take
  // longer to appear.
  await screen.findByText(/^Last known balance\./, {}, { timeout: 5000 });
  await screen.findByText('Could not load activity', {}, { timeout: 5000 });
});

test('a coin without an address doesn’t show another coin’s address', () => {
  // The accounts hold only an Ethereum address, which must not be drawn as a code for this coin.
  open('native-ripple');
  screen.getByText('This coin is not available on this device.');
  expect(screen.queryByRole('img')).toBeNull();
});

test('on a chain that was shut down, only the history is available', async () => {
  open('native-81457');
  screen.getByText(/^Blast was shut down\./);
  // Waiting for the empty history first means that the absence of tabs and code is checked on a
  // loaded page.
  await screen.findByText('No ETH activity yet.');
  expect(screen.queryByRole('tab')).toBeNull();
  expect(screen.queryByRole('img', { name: /^QR code/ })).toBeNull();
});
