/*
 * Opens the app in a browser context where requests for the service worker and two lazily loaded
 * scripts fail, then lets them through. The route handler reads `isAway` at each request, so
 * flipping that one variable is what brings the network back.
 */
import { expect, onTestFinished } from 'vitest';
import { journey } from './kit.ts';
import { createWallet } from './steps.ts';

journey(
  'a screen whose files are missing opens by itself once there is a network',
  async ({ browser, world }) => {
    const { address } = await world.openPhone();
    // Playwright can't route requests that a service worker handles, so service workers are
    // blocked here.
    const context = await browser.newContext({ reducedMotion: 'reduce', serviceWorkers: 'block' });
    onTestFinished(() => context.close());
    const page = await context.newPage();
    let isAway = true;
    await page.route(/\/(sw|assets\/(DiscoverTab|SearchModal)[^/]*)\.js$/, (route) =>
      isAway ? route.abort() : route.continue(),
    );
    await page.goto(address);
    await createWallet({ page });

    await page.getByRole('tab', { name: 'Discover' }).click();
    await page.getByText('This screen needs the internet once').waitFor();
    await page.getByRole('button', { name: 'Search' }).click();
    await page.getByText('This part of the app needs the internet once.').waitFor();
    await page.getByRole('tab', { name: 'Wallet' }).click();
    await page.getByText('Bitcoin').first().waitFor();

    await page.getByRole('tab', { name: 'Discover' }).click();
    // Nothing is clicked after this, so the message can only go away if the screen retries by
    // itself.
    isAway = false;
    await page.getByText('This screen needs the internet once').waitFor({ state: 'detached' });
    expect(await page.getByRole('button', { name: 'Restart' }).count()).toBe(0);
    await page.getByRole('tab', { name: 'Discover', selected: true }).waitFor();
  },
);
