import { mkdirSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import { test as base } from 'vitest';
import { createWorld, launchBrowser, type Phone, type World } from './world.ts';

export {
  createWorld,
  launchBrowser,
  type Phone,
  type PhoneOptions,
  type World,
} from './world.ts';

const SHOTS = 'shots';

/** A journey: `test` with a browser and a world. When it fails, a picture of every phone is kept. */
export const journey = base.extend<{ browser: Browser; world: World }>({
  browser: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from this pattern
    async ({}, use) => {
      const browser = await launchBrowser();
      await use(browser);
      await browser.close();
    },
    { scope: 'file' },
  ],
  world: async ({ browser, task }, use) => {
    const world = await createWorld(browser);
    const phones: Phone[] = [];
    await use({
      sandbox: world.sandbox,
      async openPhone(options) {
        const phone = await world.openPhone(options);
        phones.push(phone);
        return phone;
      },
    });
    if (task.result?.state === 'fail') await keepPictures(task.name, phones);
    await world.close();
  },
});

async function keepPictures(name: string, phones: readonly Phone[]): Promise<void> {
  mkdirSync(SHOTS, { recursive: true });
  for (const [at, phone] of phones.entries()) {
    const path = `${SHOTS}/${name.replace(/\W+/g, '-')}-${at + 1}.png`;
    await phone.page.screenshot({ path }).catch(() => {});
    console.log(`picture: ${path}`);
  }
}
