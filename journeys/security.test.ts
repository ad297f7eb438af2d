import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { addBiometric } from './core-kit.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, KNOWN_PHRASE } from './steps.ts';

const PIN = '135790';
const PATTERN = [0, 1, 2, 5];

journey('two factors guard the settings, the phrase and the wallet', async ({ world }) => {
  const phone = await world.openPhone({ permissions: ['clipboard-read', 'clipboard-write'] });
  const { page } = phone;
  await addBiometric(page);
  await importWallet(phone);
  const { press, choose, seePassing, gate } = await openSecurity(phone);

  await choose('PIN');
  for (const stage of ['Enter a 6-8 digit PIN', 'Confirm your PIN']) {
    await page.getByText(stage).waitFor();
    await typePin(phone, PIN);
    await press('Save');
  }
  await seePassing('PIN Lock Active');

  await press('+ Require biometric too');
  await typePin(phone, '000000');
  await gate.getByText('Wrong entry. Try again.').waitFor();
  await typePin(phone, PIN);
  await page.getByText('PIN + biometric lock active').waitFor();

  await press('Reveal recovery phrase');
  await typePin(phone, PIN);
  await press('Copy');
  await page.getByRole('button', { name: 'Copied' }).waitFor();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(KNOWN_PHRASE);

  await press('Lock now');
  await page.getByRole('button', { name: 'Unlock' }).waitFor();
  await typePin(phone, PIN);
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
});

journey('a pattern lock, and an auto-lock time that counts at once', async ({ world }) => {
  const phone = await world.openPhone({ theme: 'dark' });
  const { page } = phone;
  await createWallet(phone);
  const { press, choose, seePassing, gate } = await openSecurity(phone);

  await choose('Pattern');
  for (const stage of ['Draw a pattern (4+ dots)', 'Draw it again to confirm']) {
    await page.getByText(stage).waitFor();
    await drawPattern(phone, page.getByLabel('Pattern', { exact: true }).last());
  }
  await seePassing('Pattern Lock Active');

  await press('Immediately');
  await drawPattern(phone, gate.getByLabel('Pattern'));
  await page.locator('[aria-pressed=true]', { hasText: 'Immediately' }).waitFor();

  await page.evaluate(() => {
    Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await page.getByText('Draw your pattern to unlock').waitFor();
  await drawPattern(phone, page.getByLabel('Pattern'));
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
});

async function openSecurity({ page }: Phone) {
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await press('Security');
  return {
    press,
    gate: page.getByRole('dialog'),
    choose: (name: string) => page.getByRole('radio', { name }).click(),
    async seePassing(text: string): Promise<void> {
      const overlay = page.getByText(text, { exact: true });
      await overlay.waitFor();
      await overlay.waitFor({ state: 'hidden' });
    },
  };
}

async function typePin({ page }: Phone, pin: string): Promise<void> {
  for (const digit of pin) await page.getByRole('button', { name: digit, exact: true }).click();
}

async function drawPattern({ page }: Phone, grid: Locator): Promise<void> {
  await grid.scrollIntoViewIfNeeded();
  const box = await grid.boundingBox();
  if (!box) throw new Error('no grid to draw on');
  const cell = box.width / 3;
  for (const dot of PATTERN) {
    await page.mouse.move(
      box.x + cell * ((dot % 3) + 0.5),
      box.y + cell * (Math.floor(dot / 3) + 0.5),
    );
    await page.mouse.down();
  }
  await page.mouse.up();
}
