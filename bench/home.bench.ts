/*
 * Scrolls the wallet tab twice, first while balances are arriving and again when all are loaded,
 * so that the cost of the updates shows in the difference.
 */
import type { Page } from 'playwright-core';
import { reportScrolling } from './frames.ts';
import { withPage } from './page.ts';

await withPage('home-page', async (page) => {
  const phone = await page.context().newCDPSession(page);
  await until(page, () => 'open' in window);
  await page.evaluate('open()');
  // Scrolling starts only when all 200 rows exist. The number must equal ROWS in the page,
  // otherwise this waits forever.
  await until(page, () => document.querySelectorAll('[aria-label*=" wallet, "]').length === 200);
  await reportScrolling('while balances arrive', phone);
  await until(page, () => (window as unknown as { hasAllBalances(): boolean }).hasAllBalances());
  await reportScrolling('with all balances', phone);
});

/**
 * Replaces Playwright's own waiting functions: they listen for touches, which changes how the browser
 * scrolls.
 */
async function until(page: Page, isTrue: () => boolean): Promise<void> {
  while (!(await page.evaluate(isTrue))) await page.waitForTimeout(100);
}
