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
