/*
 * Sends coins of the Bitcoin family from a fresh wallet and checks the outcome on the simulated
 * chains as well as on the screen. The journeys disturb the network in different ways: payments
 * stay unmined, explorers lag, nodes lose a payment or the phone is offline. What they share is
 * the count of the app's own payments, which `paymentsIn` tells from the sandbox's by their fee.
 * Each fault is set before the step that should meet it.
 */
import { expect } from 'vitest';
import type { Coin } from '../sandbox/bitcoin/coin.ts';
import { addCoin, FRIEND_PHRASE, finish, friendsAddress, pay, press, rowOf } from './coin-steps.ts';
import { FAST_CLOCK, passTime } from './fast-clock.ts';
import { journey, type World } from './kit.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

/** The payments, and the friend's balance after each. */
const PAID = [
  { family: 'bitcoin', amount: '0.0112', sum: '0.0362' },
  { family: 'bitcoincash', amount: '0.5', sum: '1.25' },
  { family: 'litecoin', amount: '0.0001', sum: '3.5001' },
] as const;

/** The payments that the app has made. Payments by the sandbox have no fee. */
const paymentsIn = (coin: Coin) => coin.told.filter(({ fee }) => fee > 0);

async function openWallet(world: World) {
  const phone = await world.openPhone({ initScript: FAST_CLOCK });
  await createWallet(phone);
  return { phone, coins: world.sandbox.services.bitcoinFamily };
}

journey('one phone pays another, in Litecoin at the lowest fee', async ({ world }) => {
  const { phone, coins } = await openWallet(world);
  const friend = await world.openPhone({ which: 2 });
  await importWallet(friend, FRIEND_PHRASE);
  coins.litecoin.feeRate = 1;
  for (const payment of PAID) {
    // Bitcoin is used without adding it first. The other coins must be added on both phones before
    // they can be paid or seen.
    const isNew = payment.family !== 'bitcoin';
    if (isNew) await Promise.all([addCoin(phone, payment), addCoin(friend, payment)]);
    await pay(phone, payment);
    await finish(phone);
  }
  const states = () =>
    [coins.bitcoin, coins.bitcoinCash, coins.litecoin]
      .flatMap(paymentsIn)
      .map(({ state }) => state);
  // The list must have exactly three entries, so a payment that was made twice would fail here
  // too.
  await expect.poll(states).toEqual(['mined', 'mined', 'mined']);
  await friend.restart();
  await press(friend, 'Unlock');
  for (const payment of PAID) {
    await rowOf(friend, payment).getByText(payment.sum, { exact: true }).waitFor();
  }
});

journey('the whole balance is sent, and the link opens the payment', async ({ world }) => {
  const { phone, coins } = await openWallet(world);
  // No amount is given, so the whole balance goes out. The five inputs and the single output below
  // confirm it: all coins are spent and no change comes back.
  await pay(phone, { family: 'bitcoin' });
  const link = phone.page.getByRole('link', { name: 'View on block explorer' });
  await link.waitFor();
  const [payment] = paymentsIn(coins.bitcoin);
  expect([payment?.inputs.length, payment?.outputs.length]).toEqual([5, 1]);
  // The wait for the new tab begins before the click, or the tab could open unnoticed.
  const opened = phone.context.waitForEvent('page');
  await link.click();
  await (await opened).getByText(payment?.txid ?? '').waitFor();
});

journey(
  'the payment is visible after "Done", and keeps its amount and recipient once the explorer lists it',
  async ({ world }) => {
    const { phone, coins } = await openWallet(world);
    // Without mining the payment stays "pending", which gives the journey time to look at the row
    // in that state.
    coins.bitcoin.isMining = false;
    await pay(phone, { family: 'bitcoin', amount: '0.001' });
    await phone.page.getByText('Sent', { exact: true }).waitFor();
    await press(phone, 'Done');
    const row = phone.page.getByRole('link', { name: /^0\.001 BTC\s*To bc1/ });
    // The lower edge must lie within the window, so the user sees the row without scrolling.
    const isInView = () =>
      row.evaluate((element) => element.getBoundingClientRect().bottom <= innerHeight);
    await expect.poll(isInView).toBe(true);
    coins.bitcoin.isMining = true;
    await phone.page.getByText('pending', { exact: true }).waitFor({ state: 'detached' });
    // The same locator is used again after mining, so the row must still show 0.001 BTC and the
    // recipient.
    await row.waitFor();
  },
);

journey('two payments are made once each, though explorers lag behind', async ({ world }) => {
  const { phone, coins } = await openWallet(world);
  coins.bitcoin.isMining = false;
  coins.bitcoin.fallBehind(true);
  coins.bitcoin.onNextSend('break-off');
  await pay(phone, { family: 'bitcoin', amount: '0.001' });
  await finish(phone);
  // The second payment is made at a changed fee rate, while the first is still unmined and the
  // explorers are behind.
  coins.bitcoin.feeRate = 12;
  await pay(phone, { family: 'bitcoin', amount: '0.002' });
  await finish(phone);
  coins.bitcoin.fallBehind(false);
  coins.bitcoin.isMining = true;
  const states = () => paymentsIn(coins.bitcoin).map(({ state }) => state);
  await expect.poll(states).toEqual(['mined', 'mined']);
  // Amounts are in satoshis: the friend had 0.025 BTC and gets 0.001 + 0.002. A payment made twice
  // would raise the sum.
  expect(coins.bitcoin.balance(await friendsAddress('bitcoin'))).toBe(2_500_000 + 300_000);
});

journey(
  'a queued payment is made once, though all nodes vanish and the app restarts',
  async ({ world }) => {
    const { phone, coins } = await openWallet(world);
    const { page } = phone;
    await phone.setOnline(false);
    await pay(phone, { family: 'bitcoin', amount: '0.001' });
    await page.getByText('Queued to send 0.001 BTC').waitFor();
    // This is set while the phone is still offline, because the queue may send as soon as the
    // connection returns.
    coins.bitcoin.onNextSend('vanish');
    await phone.setOnline(true);
    await press(phone, 'Queued sends');
    await page.getByText(/The app sends it again/).waitFor({ timeout: 60_000 });
    // The restart comes while the payment is missing from the nodes, so the app can only know
    // about it from what it has stored.
    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    coins.bitcoin.behave('normal');
    // If the app sent the payment again, it would do so soon after finding the first one.
    await phone.page.getByText('Queued sends waiting here.').waitFor({ state: 'hidden' });
    await passTime(phone, 5000);
    // The array must match in length too, so a second payment would fail here even if it were
    // mined.
    expect(paymentsIn(coins.bitcoin)).toMatchObject([{ state: 'mined' }]);
  },
);
