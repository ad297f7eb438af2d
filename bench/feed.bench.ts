/*
 * Opens the full feed once, takes the median of ten reactions and of ten new notes, and finally
 * scrolls through the feed.
 */
import type { feed } from './feed-page/main.tsx';
import { reportScrolling } from './frames.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';

declare global {
  interface Window {
    readonly feed: typeof feed;
  }
}

await withPage('feed-page', async (page) => {
  await page.waitForFunction(() => 'feed' in window);
  await page.waitForTimeout(1000);
  const openMs = await page.evaluate(() => window.feed.open());
  report('a full feed opens', Math.round(openMs), 100, 'ms');
  // Gives work that follows the opening time to end before the short measurements begin.
  await page.waitForTimeout(3000);

  const median = async (work: () => Promise<number>) => {
    const times: number[] = [];
    for (let round = 0; round < 10; round += 1) times.push(await work());
    // Of ten sorted times, index 5 is the sixth, the upper of the two middle ones. The comparison
    // function is needed because sort otherwise orders numbers as text.
    return Math.round(times.sort((a, b) => a - b)[5] ?? Number.NaN);
  };
  const reactMs = await median(() => page.evaluate(() => window.feed.react()));
  report('a reaction shows', reactMs, 50, 'ms');
  const postMs = await median(() => page.evaluate(() => window.feed.post()));
  report('a new note shows', postMs, 50, 'ms');
  await reportScrolling('in a full feed', await page.context().newCDPSession(page));
});
