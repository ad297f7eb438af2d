// @vitest-environment happy-dom

import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pause } from '../../core/pace.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { clearWalletRegistry, getWalletRegistry } from '../../wallet/registry.ts';
import { BuyMode } from './BuyMode.tsx';
import { depositNotices } from './deposit-notices.ts';
import { forwarderDepositAddress } from './forwarder.ts';
import { openOrders } from './open-orders.ts';

/**
 * Has the shape of an address: 20 bytes, so 40 hex digits after "0x". The simulated node
 * recognises a call to the factory by comparing its target with exactly this string.
 */
const FACTORY = `0x${'f0'.repeat(20)}`;
const HASH = `0x${'12'.repeat(32)}`;
const ACCOUNTS = {
  ethereum: `0x${'ab'.repeat(20)}`,
  solana: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
};
const OFFER = { method: 'card', methodName: 'Card', fee: 1, amountExpectedTo: '0.02' };
const PAYMENT_PAGE = 'http://provider.example/1';
/**
 * Keyed by the operation name that the simulated service finds in the request's URL. The quote of
 * 300000000000 is what the REVIV form shows as 3,000.00, so it counts in units of 1/100,000,000.
 */
const ANSWERS: Readonly<Record<string, unknown>> = {
  currencies: [{ type: 'crypto', ticker: 'SOL' }],
  offers: [{ providerCode: 'one', paymentMethodOffer: [OFFER] }],
  validate: {},
  buy: { redirectUrl: PAYMENT_PAGE },
  config: { vendingForwarderFactory: FACTORY },
  'vending-quote': { revivOut: '300000000000' },
};

/**
 * The simulated nodes' answers: the hash in the factory, and the buyer's REVIV balance before and after the
 * order.
 */
let hash: string | null;
/**
 * The digits are put behind "0x" as they are, so values must stay below 10: a 10 here would be
 * read as 16.
 */
let reviv: readonly [before: number, after: number];
/** The address to which the provider sends the coins. */
let ordered: string | null;

// The notices, the open orders and the wallet registry live outside the components and would
// otherwise leak from one test into the next. The hash and the balances are not reset here, so a
// test that buys REVIV sets both before it opens the form.
beforeEach(() => {
  vi.useFakeTimers();
  ordered = null;
  vi.spyOn(window, 'open').mockReturnValue(null);
  depositNotices.reset();
  openOrders.reset();
  clearWalletRegistry();
  replaceHttpClient(async (url, init) => {
    const name = /(?:op|action)=([\w-]+)/.exec(url)?.[1];
    if (name === 'buy') {
      // Keeps the order unanswered for two seconds of the fake clock. The address is noted after
      // that, and from then on the node reports the second balance.
      await pause(2000);
      ordered = JSON.parse(String(init?.body)).walletAddress;
    }
    if (name) return Response.json(ANSWERS[name]);
    const { id, method, params } = JSON.parse(String(init?.body));
    // A request without an operation name is a JSON-RPC call. The factory answers with the hash,
    // or with an empty result as long as there is none. Other contract calls get the balance,
    // other methods zero.
    const isFactory = params[0].to === FACTORY;
    const amount = `0x${method === 'eth_call' ? reviv[ordered ? 1 : 0] : 0}`;
    return Response.json({ jsonrpc: '2.0', id, result: isFactory ? (hash ?? '0x') : amount });
  });
});
// Unmounts while the fake clock is still installed, so that timers which the components clear
// belong to that clock.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/** Advances the clock second by second, because each render can start new requests. */
async function pass(seconds: number): Promise<void> {
  for (let at = 0; at < seconds; at += 1) await act(() => vi.advanceTimersByTimeAsync(1000));
}

async function open(symbol: string): Promise<void> {
  const initialAsset = getSendAssets().find((asset) => asset.symbol === symbol);
  render(<BuyMode onBack={() => {}} accounts={ACCOUNTS} initialAsset={initialAsset} />);
  await pass(5);
}

const orderButton = () => screen.getByRole('button', { name: /^Buy \w+ with/ });

async function order(): Promise<void> {
  fireEvent.click(orderButton());
  // Longer than the two seconds that the simulated provider takes to answer.
  await pass(4);
}

test('a purchase of REVIV is paid to the deposit address, and a notice for the proxy is stored', async () => {
  // Without a hash no deposit address can be derived, so the order must stay blocked. Equal
  // balances keep the purchase undelivered, and the last step still shows it as watched.
  [hash, reviv] = [null, [5, 5]];
  await open('REVIV');
  screen.getByText('Preparing your REVIV deposit address…');
  expect(orderButton()).toHaveProperty('disabled', true);

  // Nothing is pressed after this change: the form has to ask the factory again by itself.
  hash = HASH;
  await pass(10);
  screen.getByText('≈ 3,000.00 REVIV');
  await order();
  const eoa = ACCOUNTS.ethereum;
  const deposit = forwarderDepositAddress(FACTORY, eoa, HASH);
  expect(ordered).toBe(deposit);
  expect(depositNotices.get()).toMatchObject([{ eoa, deposit, eth: '0.02' }]);
  screen.getByText('Watching your purchase');
});

test('REVIV that arrives before the first balance check counts as delivered', async () => {
  // The balance changes from 5 to 8 together with the order, so a first reading taken after it
  // would already see 8 and find no increase.
  [hash, reviv] = [HASH, [5, 8]];
  await open('REVIV');
  await order();
  screen.getByText('REVIV delivered');
});

// The foreign address differs from the user's own in its first letter, and no coin may be added
// for it.
test.each([
  ['the user’s own address', ['solana'], ACCOUNTS.solana],
  ['a foreign address', [], ACCOUNTS.solana.replace('H', 'J')],
])(
  'a coin that is bought for %s adds these coins to the home tab: %j',
  async (_, coins, address) => {
    await open('SOL');
    fireEvent.change(screen.getByLabelText('Destination SOL address'), {
      target: { value: address },
    });
    await pass(2);
    await order();
    expect(ordered).toBe(address);
    expect(getWalletRegistry().wallets.map(({ coinId }) => coinId)).toEqual(coins);
  },
);

test('an order is still shown if the phone has ended the app during the payment', async () => {
  await open('SOL');
  await order();
  // The text is taken while the order is open. Unmounting and emptying the store then leaves this
  // text as the sole trace of the order, as after a restart.
  const saved = openOrders.toText();
  cleanup();
  openOrders.reset();
  openOrders.load(saved);
  await open('SOL');
  screen.getByText(/^Buy SOL with \$100 · /);
  fireEvent.click(screen.getByRole('button', { name: 'Open payment page' }));
  expect(window.open).toHaveBeenLastCalledWith(PAYMENT_PAGE, '_blank', expect.anything());
  fireEvent.click(screen.getByRole('button', { name: 'Done' }));
  expect(screen.queryByText('Payment in progress')).toBeNull();
});

test('an amount that isn’t a number is reported, because it disables the order button', async () => {
  await open('SOL');
  const amount = screen.getByLabelText('Fiat amount');
  // The error is expected after a pause in typing, but has to vanish at once when the amount
  // becomes valid.
  fireEvent.change(amount, { target: { value: 'abc' } });
  await pass(1);
  screen.getByText('Enter a valid amount.');
  fireEvent.change(amount, { target: { value: '50' } });
  expect(screen.queryByText('Enter a valid amount.')).toBeNull();
});

test('on the page of a coin that can’t be bought, the form says so until another one is chosen', async () => {
  // The simulated service lists SOL as its one currency, so LTC has no entry to select.
  await open('LTC');
  const note = "LTC · Litecoin can't be bought here. You can choose another coin.";
  screen.getByText(note);
  fireEvent.click(screen.getByRole('button', { name: /^Crypto to buy/ }));
  fireEvent.click(screen.getByRole('button', { name: /^REVIV/ }));
  expect(screen.queryByText(note)).toBeNull();
  cleanup();
  await open('SOL');
  expect(screen.queryByText(/can't be bought here/)).toBeNull();
});
