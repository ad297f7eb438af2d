import { expect } from 'vitest';
import type { Ledger } from '../sandbox/ledgers/ledger.ts';
import type { Services } from '../sandbox/services.ts';
import { COINS } from '../src/chains/coins.ts';
import { createPhone } from '../src/platform/vault/test-phone.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

const FRIEND_PHRASE = 'test test test test test test test test test test test junk';

/** What is paid of a coin, and what the friend has then, as his wallet shows it. */
export type CoinPayment = {
  readonly family: Family;
  /** A token in place of the chain's own coin. */
  readonly token?: { readonly symbol: string; readonly name: string };
  readonly amount: string;
  readonly sum: string;
};

/** One phone pays another, in one coin after the other. */
export function payFriend(name: string, payments: readonly CoinPayment[]): void {
  journey(name, async ({ world }) => {
    const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
    await Promise.all([createWallet(phone), importWallet(friend, FRIEND_PHRASE)]);
    for (const payment of payments) {
      await Promise.all([addCoin(phone, payment), addCoin(friend, payment)]);
      await pay(phone, payment);
      await phone.page.getByText('Sent', { exact: true }).waitFor();
      await press(phone, 'Done');
      await press(phone, 'Go back');
    }
    await friend.restart();
    await press(friend, 'Unlock');
    for (const payment of payments) {
      await rowOf(friend, payment).getByText(payment.sum, { exact: true }).waitFor();
    }
  });
}

/** Whatever happens to the answer or to the app, there is one payment. */
export function payOnce(family: Family, ledgerOf: (services: Services) => Ledger): void {
  const { name } = COINS[family];
  const payment = { family, amount: '12.5', sum: '' };

  journey(`${name}: a lost answer is no lost payment`, async ({ world }) => {
    const phone = await world.openPhone();
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, payment);
    ledger.onNextSend('break-off');
    await pay(phone, payment);
    await phone.page.getByText('Sent', { exact: true }).waitFor();
    await expectOnePayment(phone, ledger);
  });

  journey(`${name}: a queued payment survives a restart and goes out once`, async ({ world }) => {
    const phone = await world.openPhone();
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, payment);
    await phone.setOnline(false);
    await pay(phone, payment);
    await phone.page.getByText(/^Queued to send 12.5 /).waitFor({ timeout: 30_000 });
    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    expect(ledger.payments).toEqual([]);
    await phone.setOnline(true);
    await expectOnePayment(phone, ledger);
  });
}

const press = ({ page }: Phone, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

const rowOf = ({ page }: Phone, { family, token = COINS[family] }: CoinPayment) =>
  page.getByRole('button', { name: new RegExp(`^${token.symbol} wallet, `) });

async function addCoin(phone: Phone, payment: CoinPayment): Promise<void> {
  const { name } = payment.token ?? COINS[payment.family];
  await press(phone, 'Add a wallet');
  await phone.page.getByRole('button', { name: new RegExp(`^${name}, `) }).click();
  await rowOf(phone, payment).waitFor();
}

async function pay(phone: Phone, payment: CoinPayment): Promise<void> {
  const { page } = phone;
  await rowOf(phone, payment).click();
  await page.getByRole('tab', { name: 'Send' }).click();
  const friend = await friendsAddress(payment.family);
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(friend);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(payment.amount);
  await press(phone, 'Review');
  await press(phone, 'Approve');
}

async function friendsAddress(family: Family): Promise<string> {
  const { core } = createPhone().start();
  await core.importMnemonic(FRIEND_PHRASE);
  const session = await core.unlock('Dadu App');
  return (await core.deriveAddressWithPath(session, COINS[family].coinType, '')).address;
}

/** A payment that went out twice would come soon after the first. */
async function expectOnePayment({ page }: Phone, ledger: Ledger): Promise<void> {
  const payments = () => ledger.payments.filter(({ state }) => state !== 'dropped');
  await expect.poll(() => payments().length, { timeout: 40_000 }).toBe(1);
  await page.waitForTimeout(5000);
  expect(payments()).toMatchObject([{ state: 'landed' }]);
}
