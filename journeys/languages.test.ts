/*
 * Walks through the app on a small phone in a made-up language to find texts that stay
 * untranslated or don't fit, and checks that a chosen language is in use right after a restart.
 * For each walk a phone is set up, switched over by `speakMadeUp` and led from button to button.
 * On every screen `findUnlisted` and `isForgotten` gather the forgotten texts, and `findSqueezed`
 * must come back empty at two text sizes. The last journey uses the real Spanish table instead.
 */
import { expect } from 'vitest';
import { listTexts } from '../scripts/texts.ts';
import { TABLE as SPANISH } from '../src/i18n/tables/es.ts';
import { journey, type World } from './kit.ts';
import {
  findSqueezed,
  findUnlisted,
  speakMadeUp,
  WITHOUT_INSTALLED_FILES,
} from './made-up-language.ts';
import { createWallet, importPhrase, logIn, seePassing } from './steps.ts';

/** The button to press, and a text that must appear then. */
type Way = readonly [name: string | RegExp, sight: string];

/**
 * Each entry becomes a journey with a phone of its own. Within a walk, a step starts on the screen
 * that the former step left, so steps can't be reordered or removed one by one: 'Cancel search'
 * needs the search that 'Search' has opened.
 */
const WALKS: Readonly<Record<string, readonly Way[]>> = {
  'the wallet': [
    ['Wallet', 'TOTAL BALANCE'],
    ['Search', 'Cancel'],
    ['Cancel search', 'TOTAL BALANCE'],
    ['Receive', 'Copy address'],
    ['Deliver a payment', 'Queued sends'],
    ['Open mesh mode', 'Open for 10 minutes'],
    ['Not now', 'Relaying for others'],
    ['LoRa via a Meshtastic node', 'Find a node'],
    ['Not now', 'Relaying for others'],
    ['Wallet', 'TOTAL BALANCE'],
    ['Add a wallet', 'Add a coin or token'],
    ['Close', 'TOTAL BALANCE'],
    ['Lightning wallet', 'Connect node'],
    ['Nostr wallet', 'Connect wallet'],
    ['Close', 'TOTAL BALANCE'],
    [/^ETH wallet, /, 'Tap to enlarge'],
    ['Send', 'Review send'],
    ['Buy', 'Region'],
    ['Sell', 'Region'],
    ['Swap', 'Review swap'],
    ['Bridge', 'Review bridge'],
  ],
  'people and settings': [
    ['Discover', 'Pay anything.'],
    [/^Gold packets/, 'Greeting'],
    ['Go back', 'Pay anything.'],
    ['eSends', 'New vIrer'],
    ['New vIrer', 'Recipient email'],
    ['Chat', 'Conversations'],
    ['New group', 'Create group'],
    ['People', 'Contacts'],
    ['Profile', 'Wallets on Pay'],
    ['See recent payments', 'Recent payments'],
    ['Profile', 'Wallets on Pay'],
    ['Check balance providers', 'Network Check'],
    ['Close network check', 'Wallets on Pay'],
    ['Add a device', 'Choose a picture of the code'],
    ['Close QR scanner', 'Wallets on Pay'],
    ['Security settings', 'APP LOCK'],
    ['Profile', 'Wallets on Pay'],
    ['Lock wallet', 'Unlock'],
  ],
};

/** The names of web apps by the app's maker. They aren't translated, even if a button has the same text. */
const APP_NAMES = ['Buy', 'Swap', 'Send', 'Bridge', 'eSends', 'Gold packets', 'Pay', 'Help'];

/** Opens a small phone in the made-up language, with all features switched on in the Profile tab. */
async function openSmallPhone(world: World) {
  const phone = await world.openPhone({ initScript: WITHOUT_INSTALLED_FILES });
  const { page } = phone;
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, 'ann@example.com', 'secret');
  await importPhrase(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  for (const name of ['Advanced Mode', 'Gold packets']) {
    await page.getByRole('switch', { name }).click();
  }
  await seePassing(phone, 'Turned on - tap the row to open.');
  await speakMadeUp(phone);
  return page;
}

const listed = listTexts();
/**
 * True for a text of the app that appears untranslated, and for a sentence that the language tables don't
 * have.
 */
const isForgotten = (text: string): boolean =>
  (listed.has(text) && !APP_NAMES.includes(text)) || /^[A-Z][a-z]+( [a-z]{2,}){2,}/.test(text);

for (const [place, walk] of Object.entries(WALKS)) {
  journey(
    `in ${place} all texts are translated and fit on the screen, in large type too`,
    async ({ world }) => {
      const page = await openSmallPhone(world);
      // Forgotten texts are collected over the whole walk and compared at the end, so one run
      // reports all of them. A squeezed text fails the journey at once.
      const forgotten = new Set<string>();
      for (const [name, sight] of walk) {
        const exact = { name, exact: true };
        // A name can belong to a button or to a tab, and several may match. `last()` takes the
        // last one in the document, as Playwright refuses to click when a locator matches more
        // than one element. With a pattern as the name, `exact` has no effect.
        await page.getByRole('button', exact).or(page.getByRole('tab', exact)).last().click();
        await page.getByText(sight).last().waitFor();
        // The pattern in `isForgotten` wants a capitalised word and at least two more words of two
        // or more small letters: 'See recent payments' matches, 'Copy address' doesn't and counts
        // only if it is listed.
        for (const text of await findUnlisted(page)) if (isForgotten(text)) forgotten.add(text);
        // The large size comes first, so that the page is back at 100 % when the next button is
        // pressed.
        for (const percent of [130, 100]) {
          await page.evaluate((size) => {
            document.documentElement.style.setProperty('-webkit-text-size-adjust', `${size}%`);
          }, percent);
          await expect
            .poll(() => findSqueezed(page), { message: `${name} at ${percent} %` })
            .toEqual([]);
        }
      }
      expect([...forgotten]).toEqual([]);
    },
  );
}

journey(
  'after a restart even the first text is in the chosen language, without a network too',
  async ({ world }) => {
    const phone = await world.openPhone({ slowness: 4 });
    await createWallet(phone);
    await phone.page.getByRole('tab', { name: 'Profile' }).click();
    await phone.page.getByRole('button', { name: 'App language' }).click();
    await phone.page.getByRole('button', { name: 'ES, Spanish' }).click();
    await phone.page.getByText(SPANISH['Lock wallet'] ?? '').waitFor();
    // The network goes off before the restart, so the Spanish texts have to come from what the
    // phone has kept.
    await phone.setOnline(false);
    await phone.restart();
    // Empty text is falsy, so this waits on and returns the first text that the root element
    // shows. A flash of English before the Spanish text would end up here and fail the check
    // below.
    const first = await phone.page.waitForFunction(
      () => document.getElementById('root')?.textContent,
    );
    expect(await first.jsonValue()).toContain(SPANISH['One App. Infinite Possibilities']);
    await phone.page.getByRole('button', { name: SPANISH.Unlock ?? '' }).waitFor();
    await expect.poll(() => phone.page.getAttribute('html', 'lang')).toBe('es');
  },
);
