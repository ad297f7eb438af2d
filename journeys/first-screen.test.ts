import { expect } from 'vitest';
import { journey } from './kit.ts';
import { createWallet } from './steps.ts';

for (const theme of ['light', 'dark'] as const) {
  journey(`the first screen in the ${theme} theme, also without a network`, async ({ world }) => {
    const phone = await world.openPhone({ theme });
    await phone.page.getByRole('button', { name: 'Get started' }).waitFor();

    await phone.setOnline(false);
    await world.sandbox.close();
    await phone.restart();
    await phone.page.getByRole('button', { name: 'Get started' }).waitFor();
    expect(await phone.page.title()).toBe('Dadu App');
  });
}

journey('the first start has an intro, the lock screen has none', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  const start = page.getByRole('button', { name: 'Get started' });
  await page.getByText('One App. Infinite Possibilities').waitFor();
  await page.waitForTimeout(2000);
  expect(await start.count()).toBe(0);
  await createWallet(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Lock wallet' }).click();
  await page.getByRole('button', { name: 'Unlock' }).click({ timeout: 3000 });
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
});
