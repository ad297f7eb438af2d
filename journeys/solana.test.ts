/*
 * Payments in SOL and USDC run through the app against the sandbox's Solana service. The journeys
 * prepare that service first, then pay on the phone, and check the result on a second phone, in a
 * block explorer or in the service's list of payments.
 */
import { expect } from 'vitest';
import { USDC } from '../sandbox/solana/accounts.ts';
import {
  addCoin,
  FRIEND_PHRASE,
  finish,
  friendsAddress,
  pay,
  payHere,
  press,
  rowOf,
} from './coin-steps.ts';
import { journey, type Phone } from './kit.ts';
import { payOnce } from './ledgers-kit.ts';
import { createWallet, importWallet } from './steps.ts';

const SOL = { family: 'solana' } as const;

payOnce('solana', ({ solana }) => solana);

journey('a friend receives SOL, and USDC without a token account', async ({ world }) => {
  const phone = await world.openPhone();
  const { solana } = world.sandbox.services;
  // Has to happen before the payment, which is then the first USDC that this address holds.
  solana.setTokens(await friendsAddress('solana'), USDC, null);
  await createWallet(phone);
  await addCoin(phone, SOL);
  await pay(phone, { ...SOL, amount: '1.5' });
  await finish(phone);
  await (await findUsdc(phone, '250')).click();
  await payHere(phone, { ...SOL, amount: '20' });
  await finish(phone);

  const friend = await world.openPhone({ which: 2 });
  await importWallet(friend, FRIEND_PHRASE);
  await addCoin(friend, SOL);
  // The 1.5 SOL arrive on top of the 40 that the wallet starts with.
  await rowOf(friend, SOL).getByText('41.5', { exact: true }).waitFor();
  // Tokens without a wallet in the list are shown below it, the most valuable first.
  await friend.page.getByText(/^Show \d+ more$/).click();
  const usdc = friend.page.getByRole('button', { name: 'USDC, USD Coin, Solana, balance 20' });
  await usdc.waitFor();
});

journey('the whole SOL balance is sent once, though a node drops it', async ({ world }) => {
  const phone = await world.openPhone();
  const { solana } = world.sandbox.services;
  await createWallet(phone);
  await addCoin(phone, SOL);
  solana.onNextSend('swallow');
  // Without an amount, the whole balance is paid.
  await pay(phone, SOL);
  const link = phone.page.getByRole('link', { name: 'View on block explorer' });
  await link.waitFor();
  // The listener is set up before the click, because the new tab could otherwise open unnoticed.
  const opened = phone.context.waitForEvent('page');
  await link.click();
  const [payment] = solana.payments;
  await (await opened).getByText(payment?.id ?? '').waitFor();
  // In lamports, a billionth of a SOL: 40 SOL less a fee of 5,000.
  expect(payment).toMatchObject({ amount: 39_999_995_000n, state: 'landed' });
});

/**
 * The balance is part of the row's name, so waiting for the row also waits until this balance has
 * loaded.
 */
async function findUsdc(phone: Phone, balance: string) {
  const { page } = phone;
  await press(phone, 'Search');
  await page.getByPlaceholder('Search coins...').fill('usd coin');
  const name = `USDC, USD Coin, Solana, balance ${balance}`;
  const row = page.getByRole('dialog').getByRole('button', { name });
  await row.waitFor();
  return row;
}
