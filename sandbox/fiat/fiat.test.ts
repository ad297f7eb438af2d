/*
 * Runs purchases and sales against a whole sandbox over HTTP, then checks the balances on the
 * simulated chains. All tests share one sandbox, so its orders and balances pile up from test to
 * test, and the checks compare with a state read earlier or look at the latest order. Time is
 * moved on by faking the date instead of waiting.
 */
import { getCreate2Address, type Hex, keccak256, pad, toHex } from 'viem';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { sandboxSettings } from '../../src/settings.ts';
import { type Sandbox, startSandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';
import { createCoins } from './coins.ts';

let sandbox: Sandbox;
let coins: ReturnType<typeof createCoins>;
let settings: ReturnType<typeof sandboxSettings>;
beforeAll(async () => {
  sandbox = await startSandbox();
  settings = sandboxSettings(sandbox.port);
  // A second set of coins over the same world. Its new addresses come from its own wallet, but its
  // balances are those that the services change.
  coins = createCoins(sandbox.services);
});
afterAll(() => sandbox.close());
// Without this, the moved clock would carry over into the next test.
afterEach(() => void vi.useRealTimers());

const read = async (url: string, method = 'GET', body?: string) =>
  (await requestLocal(sandbox.port)(url, { method, body })).text();

/**
 * `amount` is in euros for a purchase and in coins for a sale. The answer has a `redirectUrl` if
 * the order was accepted, otherwise it describes the error.
 */
async function order(side: 'buy' | 'sell', crypto: string, amount: string, address: string) {
  const wish = { fiat: 'EUR', crypto, amount, country: 'DE' };
  const to = side === 'buy' ? { walletAddress: address } : { refundAddress: address };
  const url = `${settings[`${side}Origin`]}/api/fiat?op=${side}`;
  const body = JSON.stringify({ ...wish, ...to, paymentMethod: 'bank' });
  return JSON.parse(await read(url, 'POST', body));
}

test.each(['BTC', 'ETH', 'ETHBASE', 'USDT', 'USDC', 'SOL', 'XRP'])(
  'bought %s arrive at the ordered address, once',
  async (ticker) => {
    const coin = coins.get(ticker);
    const address = coin?.newAddress() ?? '';
    const { redirectUrl } = await order('buy', ticker, '100', address);
    const before = coin?.balanceOf(address) ?? 0n;
    // The button is pressed twice. A second payment would double the gain and fail the comparison
    // below.
    await read(redirectUrl, 'POST');
    expect(await read(redirectUrl, 'POST')).toContain('Paid');
    const gain = sandbox.services.fiat.bought.at(-1)?.gain;
    // Fakes `Date` alone. With faked timers as well, the requests to the local server could hang.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3000 });
    // Converts base units to coins, so 50,000 units at 8 decimals are 0.0005. The comparison then
    // allows a difference of less than 0.0000005.
    const gained = Number((coin?.balanceOf(address) ?? 0n) - before) / 10 ** (coin?.decimals ?? 0);
    expect(gained).toBeCloseTo(Number(gain), 6);
  },
);

test('ether at a deposit address becomes REVIV, whether the proxy is told before or after the payment', async () => {
  const { evm, swap } = sandbox.services;
  const [base, bytecodeHash] = [evm.chain(8453), keccak256(toHex('forwarder'))];
  const eoa = coins.get('ETH')?.newAddress() as Hex;
  // A CREATE2 address follows from the factory, the salt and the hash of the code, so it is known
  // before any contract exists there. The salt is the owner's address padded to 32 bytes, which
  // ties the deposit address to him.
  const deposit = getCreate2Address({
    from: swap.forwarders.factory,
    salt: pad(eoa),
    bytecodeHash,
  });
  const tell = () =>
    read(
      `${settings.swapProxyOrigin}/dex-proxy?action=forwarder-watch`,
      'POST',
      JSON.stringify({ eoa, deposit, eth: '0.03' }),
    );
  // Carried from round to round, because the second conversion adds to the result of the first.
  let held = base.token('REVIV').balanceOf(eoa);
  for (const isEarly of [false, true]) {
    const { redirectUrl } = await order('buy', 'ETHBASE', '100', deposit);
    if (isEarly) await tell();
    await read(redirectUrl, 'POST');
    if (!isEarly) await tell();
    // The chain isn't read during these 20 seconds, so the payment and its conversion become due at once.
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 20_000 });
    // Nothing may remain at the deposit address: the ether has to be converted in full.
    expect(base.balanceOf(deposit)).toBe(0n);
    const reviv = base.token('REVIV').balanceOf(eoa);
    expect(reviv).toBeGreaterThan(held);
    held = reviv;
  }
});

test('a sale is paid out when the coins have arrived, and invalid orders are refused', async () => {
  const refund = coins.get('BTC')?.newAddress() ?? '';
  const { redirectUrl } = await order('sell', 'BTC', '0.01', refund);
  const page = await read(redirectUrl);
  const payTo = /bc1\w+/.exec(page)?.[0] ?? '';
  expect(page).toContain('Send 0.01 BTC');
  const { bitcoin } = sandbox.services.bitcoinFamily;
  // `setFunds` sets a total, so the present balance is added first. 1,000,000 units are the 0.01
  // BTC of the order.
  bitcoin.setFunds(payTo, bitcoin.balance(payTo) + 1_000_000);
  expect(await read(redirectUrl)).toContain('paid');

  // Changes the last letter, which breaks the checksum. If it is already a "q", it becomes a "p",
  // so the text differs in either case.
  const broken = refund.slice(0, -1) + (refund.endsWith('q') ? 'p' : 'q');
  expect(await order('sell', 'BTC', '0.01', broken)).toMatchObject({ errorType: 'validation' });
  expect(await order('sell', 'BTC', '9', refund)).toHaveProperty('offers.0.errorType', 'limits');
  // "1e2" would be 100 as a JavaScript number, but amounts in this notation are refused.
  expect(await order('buy', 'BTC', '1e2', refund)).toEqual({ error: 'invalid amount' });
});
