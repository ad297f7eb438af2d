import type { CDPSession, Page } from 'playwright-core';
import { report } from './kit.ts';
import { withPage } from './page.ts';

/** Two pictures in a row were late: the eye sees a list stop. */
const LATE_MS = 34;
const SCROLL_PX = 3000;

await withPage('home-page', async (page) => {
  const phone = await page.context().newCDPSession(page);
  await page.waitForFunction(() => 'open' in window);
  await page.evaluate('open()');
  await page.getByRole('button', { name: 'Add a wallet' }).waitFor();
  await scroll('while balances arrive', page, phone);
  const hasAllBalances = () =>
    (window as unknown as { hasAllBalances(): boolean }).hasAllBalances();
  await page.waitForFunction(hasAllBalances, null, { timeout: 120_000 });
  await scroll('with all balances', page, phone);
});

/** Down and up again, three times. */
async function scroll(when: string, page: Page, phone: CDPSession): Promise<void> {
  await page.evaluate('window.endWatch = watchFrames()');
  for (const yDistance of [1, 2, 3].flatMap(() => [-SCROLL_PX, SCROLL_PX])) {
    await phone.send('Input.synthesizeScrollGesture', { x: 195, y: 500, yDistance, speed: 2000 });
  }
  const frames = await page.evaluate<readonly number[]>('window.endWatch()');
  const late = frames.filter((ms) => ms > LATE_MS).length;
  report(`late pictures of ${frames.length}, ${when}`, late, Math.ceil(frames.length / 100), '');
}
