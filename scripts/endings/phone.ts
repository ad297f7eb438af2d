import { mkdtempSync, readdirSync, readlinkSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { readStored } from '../../journeys/read-stored.ts';
import type { Payment } from '../../src/outbox/engine/payment.ts';
import { findChromium } from '../chromium.mjs';

export type Phone = Awaited<ReturnType<typeof startPhone>>;

/**
 * Shifts the page's clock by `clockAheadMs` in the local storage. `__name` must exist, because this
 * script's compiler calls it in functions that are sent to the page.
 */
const CLOCK = `{
  globalThis.__name = (work) => work;
  const Real = Date;
  const now = () => {
    try {
      return Real.now() + Number(localStorage.getItem('clockAheadMs'));
    } catch {
      return Real.now();
    }
  };
  globalThis.Date = class Date extends Real {
    constructor(...parts) {
      super(...(parts.length > 0 ? parts : [now()]));
    }
    static now = now;
  };
}`;

/** A phone that can be killed and restarted: a browser process of its own, whose profile folder stays. */
export async function startPhone(address: string) {
  const folder = mkdtempSync(join(tmpdir(), 'dadu-endings-'));
  let context: BrowserContext;
  let page: Page;

  async function openPage(): Promise<void> {
    page = await context.newPage();
    await page.goto(address);
  }

  async function start(): Promise<void> {
    context = await chromium.launchPersistentContext(folder, {
      executablePath: findChromium() ?? undefined,
      viewport: { width: 390, height: 844 },
      deviceScaleFactor: 2,
      reducedMotion: 'reduce',
    });
    context.setDefaultTimeout(30_000);
    await context.addInitScript({ content: CLOCK });
    await openPage();
  }

  async function kill(): Promise<void> {
    const lock = join(folder, 'SingletonLock');
    // The lock file is missing if the browser has already ended.
    if (!readdirSync(folder).includes('SingletonLock')) return;
    const isGone = new Promise((resolve) => context.once('close', resolve));
    // The lock file is a link whose target has the form "host-pid".
    process.kill(Number(readlinkSync(lock).split('-').at(-1)), 'SIGKILL');
    await isGone;
  }

  await start();
  return {
    get page() {
      return page;
    },
    start,
    openPage,
    async use(next: Page) {
      page = next;
      await page.bringToFront();
    },
    async closeOthers() {
      await Promise.all(context.pages().map((each) => each !== page && each.close()));
    },
    kill,
    setOnline: (isOnline: boolean) => context.setOffline(!isOnline),
    /** Sets how far the clock is ahead. Returns true if this changed it. */
    setClock: (aheadMs: number): Promise<boolean> =>
      page.evaluate((ms) => {
        const before = Number(localStorage.getItem('clockAheadMs'));
        localStorage.setItem('clockAheadMs', String(ms));
        return before !== ms;
      }, aheadMs),
    /** The payments that the app has stored. */
    async readPayments(): Promise<readonly Payment[]> {
      const texts = (await readStored({ page })).split('\n');
      const isList = /^\{"user":.*"text":"\[\{.*\\"fromAddress\\":.*\\"attempts\\":/;
      const list = texts.find((text) => isList.test(text));
      return list === undefined ? [] : JSON.parse(JSON.parse(list).text);
    },
    async end() {
      await context.close();
      rmSync(folder, { recursive: true, force: true });
    },
  };
}

export function press(page: Page, name: string): Promise<void> {
  return page.getByRole('button', { name, exact: true }).click();
}

export async function readScreen(page: Page): Promise<string> {
  return (await page.locator('body').innerText()).replace(/\s+/g, ' ');
}

export async function unlock(page: Page): Promise<void> {
  await press(page, 'Unlock');
  await page.getByRole('tab', { name: 'Wallet' }).click();
}
