import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium, type Page } from 'playwright-core';
import { findChromium } from '../scripts/chromium.mjs';

const MANIFEST = {
  manifest_version: 3,
  name: 'Back button',
  version: '1',
  background: { service_worker: 'worker.js' },
};

declare const chrome: { tabs: { goBack(): Promise<void> } };

/**
 * Opens a phone whose browser has a real back button. Unlike Playwright's `goBack`, this button skips
 * history entries that a page has added without a user's action. Only a browser extension can press it.
 */
export async function openWithBackButton(address: string) {
  const folder = mkdtempSync(join(tmpdir(), 'dadu-back-'));
  writeFileSync(join(folder, 'manifest.json'), JSON.stringify(MANIFEST));
  writeFileSync(join(folder, 'worker.js'), '');
  const context = await chromium.launchPersistentContext(join(folder, 'profile'), {
    executablePath: findChromium() ?? undefined,
    ignoreDefaultArgs: ['--disable-extensions'],
    args: [`--load-extension=${folder}`, '--disable-background-networking'],
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    reducedMotion: 'reduce',
  });
  const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent('serviceworker'));
  const page: Page = context.pages()[0] ?? (await context.newPage());
  await page.goto(address);
  return {
    page,
    async pressBack(): Promise<void> {
      // The app needs a moment to notice what the user has just done; a real user is never faster than that.
      await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 150)));
      await worker.evaluate(() => chrome.tabs.goBack());
    },
    async close() {
      await context.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}
