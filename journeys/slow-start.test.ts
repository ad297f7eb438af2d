/*
 * Two starts that go badly are played through here. In one, lock requests hold up the page, and
 * the journey passes only if the start screen comes without the notice about another window. In
 * the other, the app's scripts are answered with 404, and the gaps between the page's own restarts
 * are measured. The start times are kept in sessionStorage because it outlives a reload in the
 * same tab.
 */
import { expect, onTestFinished } from 'vitest';
import { APP_HOSTS_SANDBOX } from '../src/settings.ts';
import { journey } from './kit.ts';

/** Blocks the page for 3 seconds whenever the app requests its lock, as on a slow phone. */
const BUSY = `{
  const { request } = LockManager.prototype;
  LockManager.prototype.request = function (...question) {
    const answer = request.apply(this, question);
    const end = performance.now() + 3000;
    while (performance.now() < end);
    return answer;
  };
}`;

journey("a slow start doesn't claim that another window is open", async ({ world }) => {
  const { page } = await world.openPhone({ initScript: BUSY });
  const notice = page.getByText('Dadu App is open in another window');
  // Waits for either outcome. Without this, the count below would be 0 simply because nothing is
  // drawn yet.
  await page.getByRole('button', { name: 'Get started' }).or(notice).waitFor();
  expect(await notice.count()).toBe(0);
});

/** Records in the page when it starts, because the test itself may notice it late. */
const NOTE_STARTS = "sessionStorage.starts = [sessionStorage.starts, Date.now()].join(' ').trim()";

journey(
  "a page whose scripts don't load shows an error and retries with backoff",
  async ({ browser, world }) => {
    const context = await browser.newContext({ serviceWorkers: 'block' });
    onTestFinished(() => context.close());
    const page = await context.newPage();
    const scripts = '**/assets/*.js';
    await page.route(scripts, (route) => route.fulfill({ status: 404 }));
    await page.addInitScript(NOTE_STARTS);
    const startsMs = async () => {
      const noted = await page.evaluate<string>('sessionStorage.starts');
      return noted.split(' ').map(Number);
    };
    await page.goto(`http://${APP_HOSTS_SANDBOX[0]}:${world.sandbox.port}/`);
    await page.getByRole('alert').getByText("Dadu App can't start").waitFor();
    await expect.poll(startsMs).toHaveLength(4);
    // The first load isn't compared. A missing entry becomes 0, which makes a difference negative
    // or far too large.
    const [, second = 0, third = 0, fourth = 0] = await startsMs();
    // Starts noted at 1000, 3100 and 7200 ms give gaps of 2100 and 4100, which pass.
    expect(third - second).toBeGreaterThan(1800);
    expect(fourth - third).toBeGreaterThan(3800);

    await page.unroute(scripts);
    await page.reload();
    await page.getByRole('button', { name: 'Get started' }).waitFor();
    // history.state survives a reload, so the count is gone only if the successful start removed
    // it.
    expect(await page.evaluate('history.state.failedStarts')).toBeUndefined();
  },
);
