import { expect } from 'vitest';
import { addBiometric } from './core-kit.ts';
import { journey } from './kit.ts';
import {
  createWallet,
  drawPattern,
  importWallet,
  KNOWN_PHRASE,
  openSecurity,
  setPattern,
  setPin,
  typePin,
} from './steps.ts';

const PIN = '135790';

journey('two factors guard the settings, the phrase and the wallet', async ({ world }) => {
  const phone = await world.openPhone({ permissions: ['clipboard-read', 'clipboard-write'] });
  const { page } = phone;
  await addBiometric(page);
  await importWallet(phone);
  const { press, gate } = await openSecurity(phone);

  await setPin(phone, PIN);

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
  const { press, gate } = await openSecurity(phone);

  await setPattern(phone);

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
