import { expect } from 'vitest';
import { FAST_CLOCK, runFaster } from './fast-clock.ts';
import { journey } from './kit.ts';
import { createWallet } from './steps.ts';

for (const theme of ['light', 'dark'] as const) {
  journey(`the first screen opens without a network, ${theme} theme`, async ({ world }) => {
    const phone = await world.openPhone({ theme });
    await phone.page.getByRole('button', { name: 'Get started' }).waitFor();

    await phone.setOnline(false);
    await world.sandbox.close();
    await phone.restart();
    await phone.page.getByRole('button', { name: 'Get started' }).waitFor();
    expect(await phone.page.title()).toBe('Dadu App');
  });
}

/**
 * Records in the page when each text appears, because the test itself may look too late on a busy machine.
 */
const NOTE_ARRIVALS = `{
  const TEXTS = ['One App. Infinite Possibilities', 'Get started', 'Unlock'];
  window.arrivals = {};
  const note = () => {
    const texts = new Set([...document.querySelectorAll('[dir], button, [role=button]')].map((part) => part.textContent));
    for (const text of TEXTS) if (texts.has(text)) window.arrivals[text] ??= performance.now();
  };
  new MutationObserver(note).observe(document, { childList: true, subtree: true });
}`;

journey('the first start has an intro, the lock screen has none', async ({ world }) => {
  const initScript = FAST_CLOCK + NOTE_ARRIVALS;
  const phone = await world.openPhone({ hasMotion: true, initScript });
  const { page } = phone;
  /** The time from the first text of the screen to its button. */
  const introMs = (button: string) =>
    page.evaluate(
      `arrivals[${JSON.stringify(button)}] - arrivals['One App. Infinite Possibilities']`,
    );
  await createWallet(phone);
  expect(await introMs('Get started')).toBeGreaterThan(2000);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.evaluate('arrivals = {}');
  // The phone's timers nearly stand still now, so an intro would take very long.
  await runFaster(phone, 0.05);
  await page.getByRole('button', { name: 'Lock wallet' }).click();
  await page.getByRole('button', { name: 'Unlock' }).click();
  expect(await introMs('Unlock')).toBeLessThan(1000);
  await runFaster(phone, 1);
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
});
