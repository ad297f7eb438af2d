import { expect } from 'vitest';
import type { Ledger } from '../sandbox/ledgers/ledger.ts';
import type { Services } from '../sandbox/services.ts';
import { COINS } from '../src/chains/coins.ts';
import { createPhone } from '../src/platform/vault/test-phone.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet } from './steps.ts';

const FRIEND_PHRASE = 'test test test test test test test test test test test junk';

type Coin = {
  readonly family: Family;
  /** What is paid, and what the friend has then. */
  readonly amount: string;
  readonly sum: string;
};

const SENT: readonly Coin[] = [
  { family: 'ripple', amount: '12.5', sum: '261.5' },
  { family: 'stellar', amount: '0.0000001', sum: '1,499.0000001' },
  { family: 'tezos', amount: '3.25', sum: '123.25' },
  { family: 'polkadot', amount: '1.5', sum: '41.49' },
];

const press = ({ page }: Phone, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();
const rowOf = ({ page }: Phone, family: Family) =>
  page.getByRole('button', { name: new RegExp(`^${COINS[family].symbol} wallet, `) });

async function friendsAddress(family: Family): Promise<string> {
  const { core } = createPhone().start();
  await core.importMnemonic(FRIEND_PHRASE);
  const session = await core.unlock('Dadu App');
  return (await core.deriveAddressWithPath(session, COINS[family].coinType, '')).address;
}

async function addCoin(phone: Phone, family: Family): Promise<void> {
  await press(phone, 'Add a wallet');
  await phone.page.getByRole('button', { name: new RegExp(`^${COINS[family].name}, `) }).click();
  await rowOf(phone, family).waitFor();
}

/** From the wallet to the form's approval. */
async function pay(phone: Phone, { family, amount }: Coin): Promise<void> {
  const { page } = phone;
  await rowOf(phone, family).click();
  await page.getByRole('tab', { name: 'Send' }).click();
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(await friendsAddress(family));
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(phone, 'Review');
  await press(phone, 'Approve');
}

journey('one phone pays another in every coin that counts by accounts', async ({ world }) => {
  const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
  await Promise.all([createWallet(phone), importWallet(friend, FRIEND_PHRASE)]);
  for (const coin of SENT) {
    await Promise.all([addCoin(phone, coin.family), addCoin(friend, coin.family)]);
    await pay(phone, coin);
    await phone.page.getByText('Sent', { exact: true }).waitFor();
    await press(phone, 'Done');
    await press(phone, 'Go back');
  }
  await friend.restart();
  await press(friend, 'Unlock');
  for (const { family, sum } of SENT) {
    await rowOf(friend, family).getByText(sum, { exact: true }).waitFor();
  }
});

/** A payment that went out twice would come soon after the first. */
async function expectOnePayment({ page }: Phone, ledger: Ledger): Promise<void> {
  const payments = () => ledger.payments.filter(({ state }) => state !== 'dropped');
  await expect.poll(() => payments().length, { timeout: 40_000 }).toBe(1);
  await page.waitForTimeout(5000);
  expect(payments()).toMatchObject([{ state: 'landed' }]);
}

/** Those whose payments can't be told apart by a number, and one whose can. */
const CAREFUL: readonly (readonly [Family, (services: Services) => Ledger])[] = [
  ['ripple', ({ xrp }) => xrp],
];

for (const [family, ledgerOf] of CAREFUL) {
  const { name } = COINS[family];
  const coin = { family, amount: '12.5', sum: '' };

  journey(`${name}: a lost answer is no lost payment`, async ({ world }) => {
    const phone = await world.openPhone();
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, family);
    ledger.onNextSend('break-off');
    await pay(phone, coin);
    await phone.page.getByText('Sent', { exact: true }).waitFor();
    await expectOnePayment(phone, ledger);
  });

  journey(`${name}: a queued payment survives a restart and goes out once`, async ({ world }) => {
    const phone = await world.openPhone();
    const ledger = ledgerOf(world.sandbox.services);
    await createWallet(phone);
    await addCoin(phone, family);
    await phone.setOnline(false);
    await pay(phone, coin);
    await phone.page.getByText(/^Queued to send 12.5 /).waitFor({ timeout: 30_000 });
    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    expect(ledger.payments).toEqual([]);
    await phone.setOnline(true);
    await expectOnePayment(phone, ledger);
  });
}
