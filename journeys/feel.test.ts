import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { journey } from './kit.ts';
import { createWallet } from './steps.ts';

/** Presses a control and counts the frames that are drawn until the text is there. */
const countFrames = (page: Page, press: string, text: string): Promise<number> =>
  page.evaluate(
    async ([name, expected]) => {
      document.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click();
      for (let frame = 1; frame < 60; frame += 1) {
        await new Promise(requestAnimationFrame);
        if (document.body.textContent.includes(expected)) return frame;
      }
      return Number.POSITIVE_INFINITY;
    },
    [press, text] as const,
  );

journey(
  'every screen has its content in the first frames, when it opens first',
  async ({ world }) => {
    const phone = await world.openPhone({ hasMotion: true });
    const { page } = phone;
    await createWallet(phone);
    await page.getByText('$8,250.00').waitFor();
    for (const [press, text] of [
      ['Receive', 'Copy address'],
      ['Wallet', 'TOTAL BALANCE'],
      ['Send', 'Review send'],
      ['Profile', 'Display currency'],
      ['Wallet', 'TOTAL BALANCE'],
      ['Add a wallet', 'Add a coin or token'],
    ] as const) {
      expect(await countFrames(page, press, text), press).toBeLessThanOrEqual(4);
    }
  },
);

journey('a new wallet takes nothing away from the others, not for a frame', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  await createWallet(phone);
  await page.getByText('$8,250.00').waitFor();
  await page.getByText('0.025', { exact: true }).waitFor();

  await page.evaluate(() => {
    const missing = new Set<string>();
    const look = () => {
      for (const text of ['$8,250.00', '0.025']) {
        if (!document.body.textContent.includes(text)) missing.add(text);
      }
      requestAnimationFrame(look);
    };
    look();
    Object.assign(window, { missing });
  });
  await page.getByRole('button', { name: 'Add a wallet' }).click();
  await page.getByRole('button', { name: /^Litecoin, / }).click();
  await page
    .getByRole('button', { name: /^LTC wallet/ })
    .getByText('3.5', { exact: true })
    .waitFor();
  expect(await page.evaluate('[...missing]')).toEqual([]);
});

journey('a closed sheet slides out of the screen', async ({ world }) => {
  const phone = await world.openPhone({ hasMotion: true });
  const { page } = phone;
  await createWallet(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'App language' }).click();
  const search = page.getByPlaceholder('Search');
  await search.waitFor();
  // The sheet has come to rest.
  await page.getByRole('button', { name: 'EN, English' }).click({ trial: true });

  const heights = await page.evaluate(async () => {
    const found = document.querySelector('[placeholder="Search"]');
    document.querySelector<HTMLElement>('[aria-label="Close App language sheet"]')?.click();
    const tops: number[] = [];
    while (found?.isConnected) {
      tops.push(found.getBoundingClientRect().top);
      await new Promise(requestAnimationFrame);
    }
    return tops;
  });
  expect(heights.length).toBeGreaterThan(2);
  expect(heights.toSorted((a, b) => a - b)).toEqual(heights);
  expect(heights.at(-1)).toBeGreaterThan(heights[0] ?? 0);
});
