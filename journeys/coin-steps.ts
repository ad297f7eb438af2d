import { COINS } from '../src/chains/coins.ts';
import { createPhone } from '../src/platform/vault/test-phone.ts';
import type { Family } from '../src/wallet/send-asset.ts';
import type { OnPhone } from './steps.ts';

/** The recovery phrase of the friend who gets paid. */
export const FRIEND_PHRASE = 'test test test test test test test test test test test junk';

export type CoinPayment = {
  readonly family: Family;
  /** The whole balance if absent. */
  readonly amount?: string;
};

export async function friendsAddress(family: Family): Promise<string> {
  const { core } = createPhone().start();
  await core.importMnemonic(FRIEND_PHRASE);
  const session = await core.unlock('Dadu App');
  return (await core.deriveAddressWithPath(session, COINS[family].coinType, '')).address;
}

export const press = ({ page }: OnPhone, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/** The coin's row in the list of wallets. */
export const rowOf = ({ page }: OnPhone, { family }: CoinPayment) =>
  page.getByRole('button', { name: new RegExp(`^${COINS[family].symbol} wallet, `) });

export async function addCoin(phone: OnPhone, payment: CoinPayment): Promise<void> {
  const { name } = COINS[payment.family];
  await press(phone, 'Add a wallet');
  // The list behind the sheet may have a button with this name, too.
  const inSheet = phone.page.getByRole('button', { name: new RegExp(`^${name}, `) }).last();
  await inSheet.click();
  await rowOf(phone, payment).waitFor();
}

/** Makes and approves a payment, starting from the list of wallets. */
export async function pay(phone: OnPhone, payment: CoinPayment): Promise<void> {
  await rowOf(phone, payment).click();
  await payHere(phone, payment);
}

/** Makes and approves a payment, starting from the page of a coin or token. */
export async function payHere(phone: OnPhone, { family, amount }: CoinPayment): Promise<void> {
  const { page } = phone;
  await page.getByRole('tab', { name: 'Send' }).click();
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(await friendsAddress(family));
  if (amount === undefined) await press(phone, 'Use maximum balance');
  else await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(phone, 'Review');
  await press(phone, 'Approve');
}

/** Returns from a finished payment to the list of wallets. */
export async function finish(phone: OnPhone): Promise<void> {
  await phone.page.getByText('Sent', { exact: true }).waitFor();
  await press(phone, 'Done');
  await press(phone, 'Go back');
}
