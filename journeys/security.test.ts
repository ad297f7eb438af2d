/*
 * Drives the lock settings of the app from setting a PIN or pattern to being locked out and let
 * back in. Once a lock exists, a change to a setting opens the gate, which wants the PIN or
 * pattern before the change applies. Each journey has its own phone and sets up a wallet first.
 */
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
  // The wrong PIN must leave the gate open, since the right one is typed next without pressing the
  // button again.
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

journey(
  'a pattern lock can be set, and a new auto-lock time applies at once',
  async ({ world }) => {
    const phone = await world.openPhone({ theme: 'dark' });
    const { page } = phone;
    await createWallet(phone);
    const { press, gate } = await openSecurity(phone);

    await setPattern(phone);

    await press('Immediately');
    await drawPattern(phone, gate.getByLabel('Pattern'));
    await page.locator('[aria-pressed=true]', { hasText: 'Immediately' }).waitFor();

    // document inherits visibilityState as a getter, so an own property has to shadow it. Without
    // configurable, the second call couldn't define it again.
    const turn = (value: 'hidden' | 'visible') =>
      page.evaluate((value) => {
        Object.defineProperty(document, 'visibilityState', { value, configurable: true });
        document.dispatchEvent(new Event('visibilitychange'));
      }, value);
    await turn('hidden');
    await page.getByText('Draw your pattern to unlock').waitFor();
    await turn('visible');
    await drawPattern(phone, page.getByLabel('Pattern'));
    await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
  },
);

journey(
  'an untouched wallet locks, and typing in a dialog counts as a touch',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { page } = phone;
    await createWallet(phone);
    const { press, gate } = await openSecurity(phone);
    // Chosen before a PIN exists, so no gate appears. The later choice of 15 min stays unconfirmed
    // and merely opens the dialog.
    await press('1 min');
    await page.locator('[aria-pressed=true]', { hasText: '1 min' }).waitFor();
    await setPin(phone, PIN);
    await press('15 min');
    await gate.getByText('Enter your PIN').waitFor();

    const start = Date.now();
    const pass = async (sec: number) => {
      await page.clock.setSystemTime(start + 1000 * sec);
      // Moving the clock fires no timers, so a real wait lets the app notice the new time.
      await page.waitForTimeout(1500);
    };
    // The key pressed at about 51 s restarts the minute. At 105 s some 55 s have passed without a
    // touch and the dialog still stands; after 111 s the minute runs out.
    await pass(50);
    await page.keyboard.press('1');
    await pass(105);
    await gate.getByLabel('1 digits entered of 6').waitFor();
    await pass(111);
    await page.getByRole('button', { name: 'Unlock' }).waitFor();
  },
);
