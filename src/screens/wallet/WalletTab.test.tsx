// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { ToastHost } from '../../ui/toast.tsx';
import { nativeAssetForFamily } from '../../wallet/assets.ts';
import { clearLastGood, clearWalletLastGood } from '../../wallet/last-good.ts';
import { addWallet, clearWalletRegistry, getWalletRegistry } from '../../wallet/registry.ts';
import { passTime, stopTime } from '../../wallet/test-time.ts';
import { WalletTab } from './WalletTab.tsx';

/**
 * Twenty times the byte 3c, a full EVM address that appears shortened as 0x3c3c…3c3c3c.
 */
const OWN = `0x${'3c'.repeat(20)}`;
const BITCOIN = 'bc1qw508d6qejxtdg4y5r3zarvary0c5xw7kv8f3t4';
/**
 * The simulated network fails for each URL with this address, so its balance never arrives.
 */
const SILENT = 'bc1qrp33g0q5c5txsp9arysrx4k6zdkfs4nce4xj0gdcccefvpysxf3qccfmv3';
const accounts = { ethereum: OWN, bitcoin: BITCOIN };

const ether = { label: null, coinId: 'ethereum', address: OWN, derivationPath: "m/44'/60'/0'/0/0" };
const bitcoin = {
  label: null,
  coinId: 'bitcoin',
  address: BITCOIN,
  derivationPath: "m/84'/0'/0'/0/0",
};
/**
 * Has no derivation path and isn't among the accounts, unlike the bitcoin wallet above.
 */
const watched = { label: null, coinId: 'bitcoin', address: SILENT };
/**
 * The address is empty on purpose: the row has to fall back to the user's own address on the
 * chain.
 */
const token = { label: null, coinId: 'usdc-eth', address: '', chainId: 8453 };
/**
 * The token contract in lower case and without 0x, the form in which isHeld looks for it in
 * request bodies.
 */
const USDC = '833589fcd6edb6e08f4c7c32d4f71b54bda02913';
const unknown = { label: null, coinId: 'gold-coin', address: 'somewhere' };

/** The balance that simulated nodes report for ether and the token; null while the phone is offline. */
let coins: string | null;

/**
 * Tells requests apart by their shape: a price URL gets prices, a request with a body gets a hex
 * result as from an EVM node, and the remaining ones get the totals of a bitcoin address. There,
 * 2,500,000 satoshis received and none spent make 0.025 BTC.
 */
function answer(url: string, body: unknown): unknown {
  if (url.includes('/simple/price')) {
    return { ethereum: { usd: 3000 }, bitcoin: { usd: 90_000 } };
  }
  if (body) return { result: isHeld(url, String(body)) ? coins : '0x0' };
  const chain_stats = { funded_txo_sum: 2_500_000, spent_txo_sum: 0 };
  return { chain_stats, mempool_stats: { funded_txo_sum: 0, spent_txo_sum: 0 } };
}

/**
 * On chain 1 only the ether balance is held. On other chains it is only the token, and only while
 * a test has its wallet in the registry; otherwise the answer there is 0x0.
 */
function isHeld(url: string, body: string): boolean {
  const hasToken = getWalletRegistry().wallets.some(({ coinId }) => coinId === token.coinId);
  return url.includes('evm-1-') ? body.includes('eth_getBalance') : hasToken && body.includes(USDC);
}

// Runs once for the file, so a test that replaces the client changes it for the tests after it.
beforeAll(() => {
  stopTime();
  replaceHttpClient(async (url, init) => {
    if (coins === null || url.includes(SILENT)) throw new TypeError('offline');
    return Response.json(answer(url, init?.body));
  });
});
beforeEach(() => {
  // The hex value is 2 × 10^18: 2 ether with 18 decimals, but 2,000,000,000,000 of a token with 6
  // decimals.
  coins = '0x1bc16d674ec80000';
});
// The registry and the saved balances outlive a test. The tab is unmounted first, so that it
// doesn't react to their clearing.
afterEach(() => {
  cleanup();
  clearWalletRegistry();
  clearLastGood();
  clearWalletLastGood();
  vi.clearAllMocks();
});
afterAll(() => void vi.useRealTimers());

const onOpenCoin = vi.fn();
/**
 * Moves the simulated clock inside act, so that React has applied the updates before the next
 * check.
 */
const wait = (ms: number) => act(() => passTime(ms));

/**
 * The toast host is rendered as well, because one test reads a notice that appears there.
 */
function show(): void {
  const ignore = () => {};
  render(
    <>
      <WalletTab
        accounts={accounts}
        onOpenCoin={onOpenCoin}
        onAddCoin={ignore}
        onReceive={ignore}
        onOpenApp={ignore}
        canOpenApp={() => true}
        onOpenActivity={ignore}
        onPushNft={ignore}
      />
      <ToastHost />
    </>,
  );
}

/**
 * Adds the wallets before the first render and then passes 40 seconds, more than the tab's
 * interval of 30 seconds for its rows. Without arguments it shows whatever the registry still
 * holds.
 */
async function open(...wallets: readonly Parameters<typeof addWallet>[0][]): Promise<void> {
  wallets.forEach(addWallet);
  show();
  await wait(40_000);
}

const row = (name: string) => screen.getByRole('button', { name });
const press = (name: string) => fireEvent.click(row(name));

test('wallets of a coin share a row, which opens the oldest of them', async () => {
  await open(ether, bitcoin, watched);
  const group = 'BTC wallet, 2 addresses, tap to open, long-press to choose a wallet';
  // The other address doesn't answer and is missing from the sum.
  expect(row(group).textContent).toBe('BTCBitcoin · 2 addresses0.025');
  // 2 ether at $3,000 are $6,000 and 0.025 BTC at $90,000 are $2,250, together $8,250.
  expect(screen.getByRole('img').getAttribute('aria-label')).toBe(
    'Total balance $8,250.00 USD, $8,250.00 value of all assets',
  );
  screen.getByText('Could not load 1 wallet. Check your connection.');
  press(group);
  const { address, derivationPath: path } = bitcoin;
  const asset = nativeAssetForFamily('bitcoin');
  expect(onOpenCoin.mock.lastCall).toEqual([{ asset, address, label: null, path }]);
});

test('the row of a token shows the user’s own address', async () => {
  await open(token, { ...ether, label: 'Rent' });
  const name = 'USDC wallet, 0x3c3c…3c3c3c, tap to open, long-press to manage';
  expect(row(name).textContent).toBe('USDCBASEUSD Coin · 0x3c3c…3c3c3c2,000,000,000,000');
  press(name);
  const [opened] = onOpenCoin.mock.lastCall ?? [];
  // The empty address of the wallet is passed on as undefined, not as ''.
  expect(opened).toMatchObject({ asset: { symbol: 'USDC', chainId: 8453 }, address: undefined });
});

test('a wallet of an unknown coin is shown, labelled and removed', async () => {
  await open(unknown);
  const name = 'GOLD wallet, somewhere, tap to open, long-press to manage';
  expect(row(name).textContent).toBe('GOLGOLDWATCHgold-coin · somewhereUnknown coin');
  // An unknown coin has no balance to fetch, so it must not count as a failed load.
  expect(screen.queryByText(/^Could not load/)).toBeNull();
  press(name);
  // Pressing such a row opens the dialog for managing it instead of a coin screen.
  expect(onOpenCoin).not.toHaveBeenCalled();

  const field = screen.getByPlaceholderText<HTMLInputElement>('Label (e.g. Cold storage)');
  // The text has 55 characters: a space and nine times "Vault ". The field keeps 32 of them, and
  // saving trims the leading space, which leaves the 31 characters expected below.
  fireEvent.change(field, { target: { value: ` ${'Vault '.repeat(9)}` } });
  expect(field.value).toHaveLength(32);
  press('Save label');
  const label = getWalletRegistry().wallets[0]?.label;
  expect(label).toBe('Vault Vault Vault Vault Vault V');

  press(`${label} wallet, somewhere, tap to open, long-press to manage`);
  const card = within(screen.getByRole('dialog'));
  // A label of spaces only is saved as null, so the row gets its old name back and can be pressed
  // by it further down.
  fireEvent.change(card.getByRole('textbox'), { target: { value: ' ' } });
  fireEvent.click(card.getByRole('button', { name: 'Save label' }));
  expect(getWalletRegistry().wallets[0]?.label).toBeNull();

  press(name);
  fireEvent.click(screen.getByText('Remove from app'));
  expect(getWalletRegistry().wallets).toEqual([]);
});

test('a long list shows every wallet', async () => {
  // The coin ids all differ, so no two wallets are grouped into one row.
  await open(...Array.from({ length: 70 }, (_, at) => ({ ...unknown, coinId: `coin${at}-x` })));
  expect(screen.getAllByRole('button', { name: / wallet, / })).toHaveLength(70);
});

test('shows the last known balances while nothing answers', async () => {
  await open(ether, bitcoin);
  // Unmounts the tab but keeps the registry and the saved balances. The second opening therefore
  // needs no wallets and starts with all requests failing.
  cleanup();
  coins = null;
  await wait(40_000);
  await open();
  expect(screen.getAllByText('last known')).toHaveLength(2);
  screen.getByText(/^2 wallets showing the last known balance from this device\./);
  expect(screen.getByRole('img').getAttribute('aria-label')).toContain('last known while offline');

  // No event tells the phone that the hosts work again, so it has to retry by itself.
  coins = '0x0';
  // Long enough for the 30-second interval to come round. The bitcoin host answers again too,
  // since it fails only while coins is null.
  await wait(60_000);
  expect(screen.queryAllByText('last known')).toEqual([]);
});

test('while the wallet list is being read, no empty wallet is shown', async () => {
  // No wallet has been added and the registry was cleared, so the tab has to treat the list as
  // unread, not as empty.
  show();
  expect(screen.getByRole('img').getAttribute('aria-label')).toBe('Total balance loading');
  expect(screen.queryByRole('button', { name: 'Add a wallet' })).toBeNull();
  await wait(5000);
  screen.getByText(/^Your wallets are still being read\./);
  // Once the registry has a wallet, the list and its button for adding replace the notice.
  act(() => void addWallet(ether));
  row('Add a wallet');
});

test('the refresh spinner disappears even if no host answers', async () => {
  await open(ether);
  // These requests never settle, so only the time limit can end the refresh. The client isn't put
  // back, so a test that needs answers can't follow this one.
  replaceHttpClient(() => new Promise(() => {}));
  const total = screen.getByRole('img');
  const at = (clientY: number) => ({ touches: [{ clientX: 100, clientY }] });
  fireEvent.touchStart(total, at(100));
  // Pulls down by 200 pixels, from 100 to 300, to start the refresh.
  fireEvent.touchMove(total, at(300));
  fireEvent.touchEnd(total);
  // After 9 seconds the limit of 10 seconds hasn't passed and the spinner is still there; 2
  // seconds later it has.
  await wait(9000);
  expect(screen.getAllByRole('progressbar')).toHaveLength(1);
  await wait(2000);
  expect(screen.queryByRole('progressbar')).toBeNull();
  screen.getByText('The network is slow to answer. New balances show as they arrive.');
});
