/*
 * Opens a coin's page seven times and reports the median time, then loads the history and reports
 * how smoothly it scrolls.
 */
import type { Page } from 'playwright-core';
import type { coinPages } from './coin-pages-page/main.tsx';
import { reportScrolling } from './frames.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';

declare global {
  interface Window {
    readonly coinPages: typeof coinPages;
  }
}

const ROUNDS = 7;

await withPage('coin-pages-page', async (page) => {
  await until(page, () => 'coinPages' in window);
  await page.waitForTimeout(1000);
  const times: number[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    times.push(await page.evaluate(() => window.coinPages.openCoin('native-1')));
  }
  times.sort((a, b) => a - b);
  // Seven sorted times have their middle at index 3, so a single slow round, such as the first,
  // does not change the result much.
  report("a coin's page shows", Math.round(times[Math.floor(ROUNDS / 2)] ?? Number.NaN), 100, 'ms');

  const phone = await page.context().newCDPSession(page);
  await page.evaluate(() => window.coinPages.openHistory());
  // The entries are counted only after loading has ended, as the number is part of the reported
  // name.
  await until(page, () => window.coinPages.hasAll());
  const count = await page.evaluate(() => window.coinPages.countItems());
  await reportScrolling(`in a history of ${count} entries`, phone);
});

/**
 * Replaces Playwright's own waiting functions: they listen for touches, which changes how the browser
 * scrolls.
 */
async function until(page: Page, isTrue: () => boolean): Promise<void> {
  // Playwright sends the function to the page as text, so isTrue cannot use variables of this
  // module.
  while (!(await page.evaluate(isTrue))) await page.waitForTimeout(100);
}
