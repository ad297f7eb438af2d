/*
 * Defines journeys that the ledger tests register for their coins. `payFriend` sends each payment
 * from one phone to another, lets the sandbox ledgers settle and then reads the balances on the
 * friend's phone. `payOnce` registers two journeys that disturb a payment, by a lost answer or by
 * a restart while offline, and both end in `expectOnePayment`, which counts what the ledger has
 * recorded.
 */
import { expect } from 'vitest';
import { Ledger } from '../sandbox/ledgers/ledger.ts';
import type { Services } from '../sandbox/services.ts';
import { COINS } from '../src/chains/coins.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import {
  addCoin,
  type CoinPayment,
  FRIEND_PHRASE,
  finish,
  pay,
  press,
  rowOf,
} from './coin-steps.ts';
import { FAST_CLOCK, passTime } from './fast-clock.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

/** `sum` is the friend's balance after the payment, as his wallet shows it. */
type FriendPayment = CoinPayment & { readonly sum: string };

/** Tests that one phone pays another one in each of these coins. */
export function payFriend(name: string, payments: readonly FriendPayment[]): void {
  journey(name, async ({ world }) => {
    const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
    // The second phone imports the phrase of the address book's friend, so that payments to the
    // friend's address reach this wallet.
    await Promise.all([createWallet(phone), importWallet(friend, FRIEND_PHRASE)]);
    for (const payment of payments) {
      await Promise.all([addCoin(phone, payment), addCoin(friend, payment)]);
      await pay(phone, payment);
      await finish(phone);
    }
    // Picks all ledgers of the sandbox by their class, so a new coin needs no change here.
    const ledgers = Object.values(world.sandbox.services).filter((one) => one instanceof Ledger);
    const states = () => ledgers.flatMap((ledger) => ledger.payments.map(({ state }) => state));
    await expect.poll(states).not.toContain('waiting');
    // Restarting after the ledgers have settled makes the friend's app load its balances afresh,
    // so the sums don't depend on when it would next refresh.
    await friend.restart();
    await press(friend, 'Unlock');
    for (const payment of payments) {
      await rowOf(friend, payment).getByText(payment.sum, { exact: true }).waitFor();
    }
  });
}

/** Tests that exactly one payment is made, whatever happens to the node's answer or to the app. */
export function payOnce(family: Family, ledgerOf: (services: Services) => Ledger): void {
  const { name } = COINS[family];
  const payment = { family, amount: '12.5' };

  journey(`${name}: a lost answer is no lost payment`, async ({ world }) => {
    const phone = await world.openPhone({ initScript: FAST_CLOCK });
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, payment);
    // Set right before the payment, so that the broken connection hits this broadcast. The app
    // must still end at 'Sent'.
    ledger.onNextSend('break-off');
    await pay(phone, payment);
    await phone.page.getByText('Sent', { exact: true }).waitFor();
    await expectOnePayment(phone, ledger);
  });

  journey(`${name}: a queued payment survives a restart and goes out once`, async ({ world }) => {
    const phone = await world.openPhone({ initScript: FAST_CLOCK });
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, payment);
    await phone.setOnline(false);
    await pay(phone, payment);
    await phone.page.getByText(/^Queued to send 12.5 /).waitFor();
    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    // Still offline after the restart, the app can't have reached the ledger. An entry here would
    // mean that the payment went out before it was queued.
    expect(ledger.payments).toEqual([]);
    await phone.setOnline(true);
    await expectOnePayment(phone, ledger);
  });
}

/** Waits long enough that a second broadcast of the payment would show. */
async function expectOnePayment(phone: Phone, ledger: Ledger): Promise<void> {
  // Dropped payments moved no money, so they don't count as a second one.
  const payments = () => ledger.payments.filter(({ state }) => state !== 'dropped');
  await expect.poll(() => payments().map(({ state }) => state)).toEqual(['landed']);
  await passTime(phone, 5000);
  // `toMatchObject` also compares the length of the list, so a second payment in any state but
  // 'dropped' fails here.
  expect(payments()).toMatchObject([{ state: 'landed' }]);
}
