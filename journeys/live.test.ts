/*
 * Runs the app with its settings for the public networks, while `openLivePhone` lets some services
 * refuse as they do in reality. The journey first reads the balance of every coin, then pays a
 * friend in bitcoin, SOL and ETH, and compares each payment with the sandbox's own books. It
 * passes only if the app finds its way around the refusals.
 */
import { expect, onTestFinished } from 'vitest';
import type { Family } from '../src/wallet/send-asset.ts';
import { addCoin, finish, friendsAddress, pay, press, rowOf } from './coin-steps.ts';
import { journey } from './kit.ts';
import { openLivePhone } from './live-kit.ts';
import { importPhrase } from './steps.ts';

/** The balances that the sandbox gives to a new wallet. */
const BALANCES: readonly (readonly [Family, string])[] = [
  ['evm', '2'],
  ['bitcoin', '0.025'],
  ['solana', '40'],
  ['litecoin', '3.5'],
  ['dogecoin', '1,200'],
  ['bitcoincash', '0.75'],
  ['ripple', '249'],
  ['tron', '900'],
  ['stellar', '1,499'],
  ['algorand', '399.9'],
  ['tezos', '120'],
  ['polkadot', '39.99'],
  ['ton', '60'],
  ['sui', '85'],
];

journey(
  'with the refusals of the public networks, balances load and payments arrive',
  async ({ browser, world }) => {
    const phone = await openLivePhone(browser, world);
    // Registered right after opening, so that the browser context and the server are closed even
    // if a later step fails.
    onTestFinished(phone.close);
    const { bitcoinFamily, solana, evm } = world.sandbox.services;
    await solana.load();
    await press(phone, 'Get started');
    await importPhrase(phone);
    for (const [family, balance] of BALANCES) {
      const row = rowOf(phone, { family });
      // The rows for these two are there from the start; the other coins have to be added first.
      if (!['evm', 'bitcoin'].includes(family)) await addCoin(phone, { family });
      await row.getByText(balance, { exact: true }).waitFor();
    }

    const [bitcoiner, solaner, friend] = await Promise.all([
      friendsAddress('bitcoin'),
      friendsAddress('solana'),
      friendsAddress('evm'),
    ]);
    const had = solana.account(solaner).balance;
    await pay(phone, { family: 'bitcoin', amount: '0.001' });
    await finish(phone);
    // The friend starts with 0.025 BTC, or 2,500,000 satoshis, and 0.001 BTC adds 100,000.
    expect(bitcoinFamily.bitcoin.balance(bitcoiner)).toBe(2_500_000 + 100_000);
    await pay(phone, { family: 'solana', amount: '1.5' });
    await finish(phone);
    // 1.5 SOL are 1,500,000,000 lamports. The balance is polled, as it may change a little after
    // the app has finished.
    await expect.poll(() => solana.account(solaner).balance - had).toBe(1_500_000_000n);

    const before = evm.chain(1).balanceOf(friend);
    await rowOf(phone, { family: 'evm' }).click();
    await phone.page.getByRole('tab', { name: 'Send' }).click();
    await phone.page.getByRole('textbox', { name: 'Recipient address' }).fill(friend);
    await phone.page.getByRole('textbox', { name: 'Amount to send' }).fill('0.5');
    await press(phone, 'Review send');
    await press(phone, 'Approve');
    await phone.page.getByText('Transaction broadcast').waitFor();
    // 0.5 ETH in wei, which is 5 times 10 to the 17th.
    await expect.poll(() => evm.chain(1).balanceOf(friend) - before).toBe(5n * 10n ** 17n);
    expect([...phone.strangers]).toEqual([]);
  },
);
