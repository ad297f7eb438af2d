/*
 * These steps take a page through onboarding and the lock settings by pressing what a user would
 * press. A new wallet and an imported one share the same beginning and both end in inWallet, so
 * the next step can rely on an open wallet. The steps for PIN and pattern expect the security
 * settings to be open already. Only the page of a phone is needed, which lets callers pass a
 * smaller object.
 */
import type { Locator, Page } from 'playwright-core';
import type { Phone } from './world.ts';

/** The part of a phone that the steps use. */
export type OnPhone = Pick<Phone, 'page'>;

/** A published recovery phrase, for journeys that need known addresses. */
export const KNOWN_PHRASE = 'abandon '.repeat(11).concat('about');
/** The addresses that other wallets derive from this phrase. */
export const KNOWN_ADDRESSES = {
  ethereum: '0x9858effd232b4033e47d90003d41ec34ecaeda94',
  bitcoin: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
};

/** The total of a new wallet: its play money on all chains. */
export const PLAY_MONEY = '$37,256.75';

/** Goes from the first screen to the new recovery phrase. */
export async function startOnboarding({ page }: OnPhone): Promise<void> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Skip login' }).click();
  // Ends on the screen from which both keepNewPhrase and importPhrase continue.
  await page.getByText('Create your wallet').waitFor();
}

/**
 * Returns right after the click without checking the result, so the caller has to wait for what
 * should follow. The exact name keeps "Skip login" from matching.
 */
export async function logIn(page: Page, email: string, password: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Dadr Ovadodi email' }).fill(email);
  await page.getByRole('textbox', { name: 'Dadr Ovadodi password' }).fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

export async function createWallet(phone: OnPhone): Promise<void> {
  await startOnboarding(phone);
  await keepNewPhrase(phone);
}

/**
 * Expects the screen with the new phrase, whether it was reached by skipping the login or by
 * logging in.
 */
export async function keepNewPhrase(phone: OnPhone): Promise<void> {
  const { page } = phone;
  await page.getByRole('checkbox', { name: 'I have written down my recovery phrase' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await inWallet(phone);
}

export async function importWallet(phone: OnPhone, phrase = KNOWN_PHRASE): Promise<void> {
  await startOnboarding(phone);
  await importPhrase(phone, phrase);
}

export async function importPhrase(phone: OnPhone, phrase = KNOWN_PHRASE): Promise<void> {
  const { page } = phone;
  await page.getByRole('button', { name: 'Import an existing recovery phrase' }).click();
  // Has no name to go by, so the screen may contain only one text field.
  await page.getByRole('textbox').fill(phrase);
  await page.getByRole('button', { name: 'Import' }).click();
  await inWallet(phone);
}

/**
 * The tab may exist while another one is selected. Asking for the selected state makes sure that
 * the wallet is the current view.
 */
export const inWallet = ({ page }: OnPhone): Promise<void> =>
  page.getByRole('tab', { name: 'Wallet', selected: true }).waitFor();

/**
 * Dots are numbered from 0 to 8, row by row. This is the top row and then the dot below its right
 * end, four in total, the least that the app accepts.
 */
const PATTERN = [0, 1, 2, 5];

/** Opens the security settings. Returns the actions that journeys use there. */
export async function openSecurity({ page }: OnPhone) {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await press('Security settings');
  // The gate is a locator and is looked up at each use, so it can be returned before a dialog is
  // open.
  return { press, gate: page.getByRole('dialog') };
}

export async function setPin(phone: OnPhone, pin: string): Promise<void> {
  const { page } = phone;
  await page.getByRole('radio', { name: 'PIN' }).click();
  for (const stage of ['Enter a 6-8 digit PIN', 'Confirm your PIN']) {
    // Digits typed before the second stage appears would still go to the first one.
    await page.getByText(stage).waitFor();
    await typePin(phone, pin);
    await page.getByRole('button', { name: 'Save', exact: true }).click();
  }
  await seePassing(phone, 'PIN Lock Active');
}

export async function setPattern(phone: OnPhone): Promise<void> {
  const { page } = phone;
  await page.getByRole('radio', { name: 'Pattern' }).click();
  for (const stage of ['Draw a pattern (4+ dots)', 'Draw it again to confirm']) {
    await page.getByText(stage).waitFor();
    // The label can match more than the grid, which is the last match.
    await drawPattern(phone, page.getByLabel('Pattern', { exact: true }).last());
  }
  await seePassing(phone, 'Pattern Lock Active');
}

/** Waits until a toast appears and is gone again. */
export async function seePassing({ page }: OnPhone, text: string): Promise<void> {
  const notice = page.getByText(text, { exact: true });
  // The order matters: a toast that hasn't appeared yet already counts as hidden.
  await notice.waitFor();
  await notice.waitFor({ state: 'hidden' });
}

export async function typePin({ page }: OnPhone, pin: string): Promise<void> {
  for (const digit of pin) await page.getByRole('button', { name: digit, exact: true }).click();
}

export async function drawPattern({ page }: OnPhone, grid: Locator): Promise<void> {
  // Mouse positions are relative to the viewport, so the grid must be in view before it is
  // measured.
  await grid.scrollIntoViewIfNeeded();
  const box = await grid.boundingBox();
  if (!box) throw new Error('no grid to draw on');
  const cell = box.width / 3;
  for (const dot of PATTERN) {
    // Aims at the middle of a cell. In a grid 300 wide, dot 5 is in column 2 and row 1, so the
    // mouse goes to 250 and 150 from the corner.
    await page.mouse.move(
      box.x + cell * ((dot % 3) + 0.5),
      box.y + cell * (Math.floor(dot / 3) + 0.5),
    );
    await page.mouse.down();
  }
  // The button is released only after the last dot, which ends the stroke.
  await page.mouse.up();
}
