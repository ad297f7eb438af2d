/*
 * Opens a full thread, lets ten messages arrive in it, and then measures scrolling. The order
 * matters, because the later steps need the thread that the first one opened. Each message is
 * awaited before the next, so their times don't overlap.
 */
import { reportScrolling } from './frames.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';
import type { thread } from './thread-page/main.tsx';

declare global {
  interface Window {
    readonly thread: typeof thread;
  }
}

await withPage('thread-page', async (page) => {
  await page.waitForFunction(() => 'thread' in window);
  // Gives the first render of the page time to settle, so that it doesn't slow down the opening.
  await page.waitForTimeout(1000);
  const openMs = await page.evaluate(() => window.thread.open());
  report('a full thread opens', Math.round(openMs), 100, 'ms');
  await page.waitForFunction(() => window.thread.countMessages() >= 60);

  const times: number[] = [];
  for (let round = 0; round < 10; round += 1) {
    times.push(await page.evaluate((text) => window.thread.receive(text), `New ${round}`));
  }
  times.sort((a, b) => a - b);
  // Index 5 of ten sorted times is the upper of the two middle ones, so a single outlier doesn't
  // decide the result.
  report('a new message shows in it', Math.round(times[5] ?? Number.NaN), 50, 'ms');
  await reportScrolling('in a full thread', await page.context().newCDPSession(page), 'up');
});
