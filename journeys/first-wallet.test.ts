/*
 * Takes a phone through its first starts: with a new phrase, an imported one, a refused one, and
 * while the vault's worker answers late. Each journey opens its own phone from `world`, drives it
 * with the shared steps and judges the outcome by what the screen shows. After a restart the code
 * reads `phone.page` again instead of keeping a page from before.
 */
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import {
  importWallet,
  inWallet,
  KNOWN_ADDRESSES,
  KNOWN_PHRASE,
  keepNewPhrase,
  logIn,
  startOnboarding,
} from './steps.ts';

/**
 * The screen shortens an address to its first and last six characters, so `abcdefghijklmnop` is
 * looked for as `abcdef…klmnop`. Upper and lower case don't matter. One missing coin lets the wait
 * time out.
 */
async function seeKnownAddresses({ page }: Phone): Promise<void> {
  for (const [coin, address] of Object.entries(KNOWN_ADDRESSES)) {
    const [start, end] = [address.slice(0, 6), address.slice(-6)];
    await page.getByText(new RegExp(`${coin} · ${start}…${end}`, 'i')).waitFor();
  }
}

journey('a restart shows the same new phrase until the user keeps it', async ({ world }) => {
  const phone = await world.openPhone();
  const words = () => phone.page.getByText(/^[a-z]+$/).allInnerTexts();
  // `allInnerTexts` doesn't wait, so the number of the last word must be there before the words
  // are read.
  const lastWord = () => phone.page.getByText('12', { exact: true }).waitFor();
  await startOnboarding(phone);
  await lastWord();
  const first = await words();
  // Without this check, two empty lists would pass as the same phrase below.
  expect(first).toHaveLength(12);
  await phone.restart();
  await startOnboarding(phone);
  await lastWord();
  expect(await words()).toEqual(first);
  await keepNewPhrase(phone);
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await inWallet(phone);
});

journey('a phrase can be imported with any spacing and case', async ({ world }) => {
  const phone = await world.openPhone({ theme: 'dark' });
  // The spaces within the phrase become a line break and a space, so `a b` is typed as `  A\n B
  // `.
  await importWallet(phone, `  ${KNOWN_PHRASE.toUpperCase().replaceAll(' ', '\n ')}  `);
  await seeKnownAddresses(phone);
});

/** Delays all messages to the vault's worker until 13 seconds after the first one. */
const LATE_VAULT = `{
  const send = Worker.prototype.postMessage;
  let heardAt;
  Worker.prototype.postMessage = function (...message) {
    heardAt ??= performance.now() + 13000;
    setTimeout(() => send.apply(this, message), Math.max(0, heardAt - performance.now()));
  };
}`;

journey(
  "if the vault hangs at the start, the onboarding doesn't replace its phrase",
  async ({ world }) => {
    const phone = await world.openPhone();
    await importWallet(phone);
    // Added after the import, so the delay only applies to pages loaded from the restart on.
    await phone.context.addInitScript({ content: LATE_VAULT });
    await phone.restart();
    const { page } = phone;
    await page.getByRole('button', { name: 'Get started' }).click();
    await page.getByRole('button', { name: 'Skip login' }).click();
    await page.getByRole('button', { name: 'Unlock' }).click();
    await seeKnownAddresses(phone);
  },
);

journey('a user who signs in during a slow first start stays signed in', async ({ world }) => {
  const phone = await world.openPhone({ slowness: 4 });
  const { page } = phone;
  await page.addInitScript({ content: LATE_VAULT });
  await page.reload();
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, 'ann@example.com', 'secret');
  await keepNewPhrase(phone);
  await phone.setSlowness(1);
  await phone.restart();
  await phone.page.getByRole('button', { name: 'Unlock' }).click();
  await phone.page.getByRole('tab', { name: 'Profile' }).click();
  await phone.page.getByText('ann@example.com').first().waitFor();
});

journey('a wrong phrase is refused and creates no wallet', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await startOnboarding(phone);
  await page.getByRole('button', { name: 'Import an existing recovery phrase' }).click();
  // These are twelve valid words, but their checksum is wrong, so a check of the word list alone
  // wouldn't refuse them.
  await page.getByRole('textbox').fill('abandon '.repeat(12));
  await page.getByRole('button', { name: 'Import' }).click();
  await page.getByText(/Could not import that phrase/).waitFor();
  // `count` doesn't wait, so it comes after the message, when the import has already ended.
  expect(await page.getByRole('tab').count()).toBe(0);
});
