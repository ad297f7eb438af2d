import { mnemonicToAccount } from 'viem/accounts';
import { expect } from 'vitest';
import { readCode } from './camera-kit.ts';
import type { Phone, World } from './kit.ts';

const FRIEND = mnemonicToAccount(
  'test test test test test test test test test test test junk',
).address;
/** A longer time limit, for a busy machine. */
export const SLOW = { timeout: 60_000 };

export const press = ({ page }: Phone, name: string): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();

/**
 * Opens the send form once while the phone is online, so that it learns its account's state, and then cuts
 * the network.
 */
export async function goOffline(phone: Phone): Promise<void> {
  const { page } = phone;
  await press(phone, 'Send');
  await page.getByText('Chain state as of').waitFor(SLOW);
  await phone.setOnline(false);
}

/** Signs a payment in the open form and returns the text of the QR code for the other phone. */
export async function signOffline(phone: Phone, amount: string): Promise<string> {
  await fillIn(phone, amount);
  const sign = phone.page.getByRole('button', { name: 'Sign and hand off' });
  await sign.click(SLOW);
  return readCode(phone.page.getByRole('img', { name: 'Signed transaction QR' }));
}

export async function fillIn(phone: Phone, amount: string): Promise<void> {
  const { page } = phone;
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIEND);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(phone, 'Review send');
}

/** Opens the scanner for handed-over payments, from any screen. */
export async function openScanner(phone: Phone): Promise<void> {
  await phone.page.getByRole('tab', { name: 'Wallet' }).click();
  await press(phone, 'Receive');
  await press(phone, 'Deliver a payment');
  await press(phone, 'Relay a handoff');
}

/** Enters a code as text, for a phone without a camera. */
export async function takeCode(phone: Phone, code: string): Promise<void> {
  await openScanner(phone);
  await phone.page.getByRole('textbox', { name: "The code's text" }).fill(code);
  await press(phone, 'Continue');
}

/** The payments to the friend, landed or still pending, in thousandths of a coin. */
export const paymentsOn = ({ sandbox }: World): readonly number[] =>
  sandbox.services.evm
    .chain(1)
    .transactions.filter(({ state }) => state === 'mined' || state === 'pending')
    .map(({ to, value }) =>
      to === FRIEND.toLowerCase() ? Number(value / 10n ** 15n) : Number.NaN,
    );

/** Waits for exactly these payments. */
export async function expectPayments(world: World, ...milli: readonly number[]): Promise<void> {
  await expect.poll(() => paymentsOn(world), SLOW).toEqual(milli);
  await new Promise((resolve) => setTimeout(resolve, 3000));
  expect(paymentsOn(world)).toEqual(milli);
}
