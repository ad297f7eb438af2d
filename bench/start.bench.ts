/*
 * Compares how fast the lock screen appears with a small and with a large stored chat. Each phone
 * has its own host, and so its own browser storage, which is filled once and then kept for all
 * starts. The result is the ratio of two medians, so it depends less on the speed of the machine.
 */
import type { Page } from 'playwright-core';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { report } from './kit.ts';
import { withPage } from './page.ts';

const STARTS = 7;

/** Two phones: one with few messages, and one after a year of use. */
const PHONES = APP_HOSTS_SANDBOX.map((host, at) => ({
  host,
  fill: at === 0 ? 'fill(4, 40)' : 'fill(40, 410)',
  times: [] as number[],
}));

await withPage('start-page', async (page, { port }) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  for (const { host, fill } of PHONES) {
    await page.goto(`http://${host}:${port}/?fill`);
    await page.waitForFunction('window.fill');
    await page.evaluate(fill);
  }
  for (let start = 0; start < STARTS; start += 1) {
    // The phones take turns, so a slow spell of the machine affects both and not just one.
    for (const { host, times } of PHONES)
      times.push(await timeStart(page, `http://${host}:${port}/`));
  }
  const [small = Number.NaN, full = Number.NaN] = PHONES.map(({ times }) => medianOf(times));
  // Medians of 200 ms and 230 ms give 1.15, which is within the limit of 1.2.
  const ratio = Number((full / small).toFixed(2));
  report('lock screen with 16,400 messages, compared with 160', ratio, 1.2, 'times as long');
});

/** The time until the lock screen can be used, in ms. */
async function timeStart(page: Page, address: string): Promise<number> {
  await page.goto(address, { waitUntil: 'commit' });
  await page.getByRole('button', { name: 'Unlock' }).waitFor();
  // The page's clock starts with its navigation, so its present value is already the duration.
  return page.evaluate(() => performance.now());
}

function medianOf(times: readonly number[]): number {
  // With seven times, index 3 is the middle one. An empty list gives NaN.
  return times.toSorted((a, b) => a - b)[Math.floor(times.length / 2)] ?? Number.NaN;
}
