import type { Page } from 'playwright-core';
import { readCode } from '../../journeys/camera-kit.ts';
import { friendsAddress, rowOf } from '../../journeys/coin-steps.ts';
import type { Family } from '../../src/wallet/send-asset.ts';
import { type Phone, press } from './phone.ts';

export type Order = { readonly family: Family; readonly amount: string };

/** Opens the payment form of a coin. The wallet must be on the screen. */
export async function openForm({ page }: Phone, family: Family): Promise<void> {
  if (family === 'evm') return press(page, 'Send');
  await rowOf({ page }, { family }).click();
  await page.getByRole('tab', { name: 'Send' }).click();
}

async function fillInSend(phone: Phone, { family, amount }: Order): Promise<void> {
  const { page } = phone;
  await openForm(phone, family);
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(await friendsAddress(family));
  await page.getByRole('textbox', { name: 'Amount to send' }).fill(amount);
  await press(page, family === 'evm' ? 'Review send' : 'Review');
}

async function fillInSwap({ page }: Phone, { amount }: Order): Promise<void> {
  await press(page, 'Swap');
  await page.getByRole('textbox', { name: 'Amount to swap' }).fill(amount);
  await press(page, 'Review swap');
  await press(page, 'Confirm and sign');
}

async function fillInBridge({ page }: Phone, { amount }: Order): Promise<void> {
  await press(page, 'Bridge');
  await press(page, 'Destination chain Arbitrum');
  await page.getByRole('textbox', { name: /^Amount/ }).fill(amount);
  await press(page, 'Review bridge');
  await press(page, 'Confirm and sign');
}

/** Fill in a form until the approval sheet opens. The wallet must be on the screen. */
export const FORMS = {
  send: fillInSend,
  queued: fillInSend,
  swap: fillInSwap,
  bridge: fillInBridge,
};

/** Signs a payment offline. Returns the code for the phone that delivers it. */
export async function signForOther(phone: Phone, order: Order): Promise<string> {
  const { page } = phone;
  await openForm(phone, order.family);
  await page.getByText('Chain state as of').waitFor();
  await toWallet(page);
  await phone.setOnline(false);
  await fillInSend(phone, order);
  await press(page, 'Sign and hand off');
  return readCode(page.getByRole('img', { name: 'Signed transaction QR' }));
}

/** Lets another phone deliver a signed payment. */
export async function deliver({ page }: Phone, code: string): Promise<void> {
  await press(page, 'Receive');
  await press(page, 'Deliver a payment');
  await press(page, 'Relay a handoff');
  await page.getByRole('textbox', { name: "The code's text" }).fill(code);
  await press(page, 'Continue');
  await press(page, 'Keep for later');
}

/** Opens the wallet from any screen. */
export async function toWallet(page: Page): Promise<void> {
  await page.getByRole('tab', { name: 'Profile' }).click();
  const wallet = page.getByRole('tab', { name: 'Wallet' });
  await wallet.click();
  const back = page.getByRole('button', { name: 'Go back', exact: true });
  while (await back.isVisible()) await back.click();
}
