/*
 * Sends one payment per coin while the sandbox chain has stopped mining, and checks that the
 * payment is marked as pending both on the coin's screen and on the one behind it, before and
 * after a restart. Only then does mining begin, and the marks have to vanish. A table supplies the
 * amount, the button text and the chain of a coin, so one journey body serves both families.
 */
import { expect } from 'vitest';
import type { Services } from '../sandbox/services.ts';
import { friendsAddress } from './coin-steps.ts';
import { FAST_CLOCK, runFaster } from './fast-clock.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, inWallet } from './steps.ts';

/** The phone polls the network at growing intervals (backoff), so a payment may be noticed late. */
const LANDING = { timeout: 60_000 };

type Coin = {
  readonly symbol: string;
  readonly family: 'evm' | 'bitcoin';
  readonly amount: string;
  readonly review: string;
  /**
   * Picks the chain from a running sandbox, because the services exist only once a journey has
   * started.
   */
  readonly chain: (services: Services) => { isMining: boolean };
};

const COINS: readonly Coin[] = [
  {
    symbol: 'ETH',
    family: 'evm',
    amount: '0.25',
    review: 'Review send',
    chain: ({ evm }) => evm.chain(1),
  },
  {
    symbol: 'BTC',
    family: 'bitcoin',
    amount: '0.005',
    review: 'Review',
    chain: ({ bitcoinFamily }) => bitcoinFamily.bitcoin,
  },
];

/**
 * A string has to match the whole name, so 'Review' can't press a button called 'Review send'. A
 * pattern brings its own anchors.
 */
const press = ({ page }: Phone, name: string | RegExp): Promise<void> =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .first()
    .click();

for (const { symbol, family, amount, review, chain: chainOf } of COINS) {
  journey(`${symbol}: a payment is shown as pending until it is mined`, async ({ world }) => {
    const phone = await world.openPhone({ initScript: FAST_CLOCK });
    const chain = chainOf(world.sandbox.services);
    await createWallet(phone);
    // Mining stops before the payment is sent, so the payment can't be mined before the pending
    // marks are checked.
    chain.isMining = false;

    const openCoin = () => press(phone, new RegExp(`^${symbol} wallet, `));
    const see = (text: string) => phone.page.getByText(text, { exact: true });
    // For ETH this looks for "0.25 ETH pending", while `row` looks for the bare word "pending".
    // Both match exactly, so neither finds the other's text.
    const pending = () => see(`${amount} ${symbol} pending`);
    const row = () => see('pending');
    await openCoin();
    const { page } = phone;
    await page.getByRole('tab', { name: 'Send' }).click();
    const recipient = page.getByRole('textbox', { name: 'Recipient address' });
    await recipient.fill(await friendsAddress(family));
    await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
    await press(phone, review);
    await press(phone, 'Approve');
    await press(phone, new RegExp(`^${amount} ${symbol} to `));
    // The phone's clock nearly stops, so the phone doesn't poll the network before the restart.
    await runFaster(phone, 0.05);
    await row().waitFor();
    expect(await row().isVisible()).toBe(true);
    await pending().waitFor();
    await press(phone, 'Go back');
    await pending().waitFor();

    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    await pending().waitFor();
    await openCoin();
    await row().waitFor();
    // A payment listed twice after the restart would fail here.
    expect(await row().count()).toBe(1);

    chain.isMining = true;
    await pending().waitFor({ state: 'detached', ...LANDING });
    await row().waitFor({ state: 'detached', ...LANDING });
  });
}
