import type { Phone } from './kit.ts';

/** A published phrase, for wallets whose addresses a journey must know. */
export const KNOWN_PHRASE = 'abandon '.repeat(11).concat('about');

/** From the first screen to the new recovery phrase. */
export async function startOnboarding({ page }: Phone): Promise<void> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Skip login' }).click();
  await page.getByText('Create your wallet').waitFor();
}

export async function createWallet(phone: Phone): Promise<void> {
  const { page } = phone;
  await startOnboarding(phone);
  await page.getByRole('checkbox', { name: 'I have written down my recovery phrase' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await inWallet(phone);
}

export async function importWallet(phone: Phone, phrase = KNOWN_PHRASE): Promise<void> {
  const { page } = phone;
  await startOnboarding(phone);
  await page.getByRole('button', { name: 'Import an existing recovery phrase' }).click();
  await page.getByRole('textbox').fill(phrase);
  await page.getByRole('button', { name: 'Import' }).click();
  await inWallet(phone);
}

export const inWallet = ({ page }: Phone): Promise<void> =>
  page.getByRole('tab', { name: 'Wallet', selected: true }).waitFor();
