/*
 * Tests the pages of single coins and NFTs in the real app: payments, switching wallets, balances,
 * hiding and large type. The sandbox supplies balances and explorer data, which some tests change
 * before the app asks for them. A test then reads the screen by accessible names. Where it has to
 * prove that something is absent, it first waits for a neighbour that must be there, because
 * counting doesn't wait.
 */
import type { Page } from 'playwright-core';
import { mnemonicToAccount } from 'viem/accounts';
import { expect } from 'vitest';
import { COINS, FAMILIES } from '../src/chains/coins.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, inWallet, KNOWN_ADDRESSES } from './steps.ts';

const FRIEND_PHRASE = 'test test test test test test test test test test test junk';
/**
 * The address that the friend's phone will have after importing the phrase, known here without
 * asking the phone.
 */
const FRIEND = mnemonicToAccount(FRIEND_PHRASE).address;

/** All coins except those that a new wallet already shows. */
const FURTHER_COINS = FAMILIES.filter((family) => family !== 'evm' && family !== 'bitcoin').map(
  (family) => COINS[family].name,
);

/**
 * Playwright matches a string anywhere in a name and ignores case, so `exact` is set for strings.
 * Patterns set their own limits.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
/**
 * `first()` is needed because Playwright refuses to click when several buttons match.
 */
const press = (page: Page, name: string | RegExp): Promise<void> =>
  button(page, name).first().click();
const openCoin = ({ page }: Phone, name: string): Promise<void> =>
  press(page, new RegExp(`^${name} wallet, `));

/** Asking the explorer API about all chains takes long, because it allows only three requests per second. */
const SWEEP = { timeout: 60_000 };

journey(
  'a payment from a coin\'s page updates its balance and history, and "Go back" keeps the scroll position',
  async ({ world }) => {
    const [phone, friend] = [await world.openPhone(), await world.openPhone({ which: 2 })];
    // The two phones don't depend on each other, so their wallets can be set up at the same time.
    await Promise.all([createWallet(phone), importWallet(friend, FRIEND_PHRASE)]);
    const { page } = phone;
    await openCoin(phone, 'ETH');
    await page.getByText('No ETH activity yet.').waitFor();
    await page.getByRole('tab', { name: 'Send' }).click();
    await page.getByRole('textbox', { name: 'Recipient address' }).fill(FRIEND);
    await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.25');
    await press(page, 'Review send');
    await press(page, 'Approve');
    await press(page, 'Done');
    // The wallet starts with 2 ETH. Minus 0.25 and a small network fee, slightly less than 1.75
    // remains.
    await page.getByText(/^1\.7499/).waitFor();
    const entry = button(page, 'Sent ETH, 0.25 ETH, Ethereum');
    await entry.scrollIntoViewIfNeeded();
    // The scroll position is stored once the scrolling has stopped.
    await page.waitForTimeout(300);
    const place = await entry.boundingBox();
    await entry.click();
    await page.getByText('Sent · Ethereum').waitFor();
    await press(page, 'Go back');
    // The entry is back at the same place in the window only if the page has scrolled to where it
    // was.
    await expect.poll(() => entry.boundingBox()).toEqual(place);

    await openCoin(friend, 'ETH');
    // The recipient pays no fee, so 2 and 0.25 make exactly 2.25.
    await friend.page.getByText('2.25', { exact: true }).waitFor();
    await press(friend.page, 'Received ETH, 0.25 ETH, Ethereum');
    await friend.page.getByText('Received · Ethereum').waitFor();
    // viem writes addresses in mixed case, while the page shows this one in lower case.
    await friend.page.getByText(FRIEND.toLowerCase(), { exact: true }).waitFor();
  },
);

journey("a coin's page switches between the wallets of that coin", async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await importWallet(phone);
  await press(page, 'Add a wallet');
  await press(page, /^Ethereum, /);
  await page.getByText('Add a coin or token').waitFor({ state: 'detached' });
  const chain = world.sandbox.services.evm.chain(1);
  // The amount is in wei, so this is 3 ETH. The added wallet has 2, and the balance alone tells
  // which one is shown.
  chain.setBalance(KNOWN_ADDRESSES.ethereum, 3n * 10n ** 18n);

  await openCoin(phone, 'ETH');
  const hero = (amount: string) => page.getByText(amount, { exact: true }).first().waitFor();
  // The second pattern accepts any address that doesn't begin like the known one, because the
  // address of the added wallet isn't known here.
  const [first, second] = [/^Current wallet 0x9858/, /^Current wallet 0x(?!9858)/];
  await hero('3');
  await button(page, first).waitFor();
  await press(page, 'Next wallet');
  await button(page, second).waitFor();
  await hero('2');
  // With two wallets, moving on from the second leads round to the first again.
  await swipe(page, 300, 100);
  await button(page, first).waitFor();
  await swipe(page, 100, 300);
  // This press also waits until the swipe back has brought the second wallet. It opens the list
  // from which the next line picks the first.
  await press(page, second);
  await press(page, /^ETH, 0x9858.*, 3, /);
  await button(page, first).waitFor();
});

/** Swipes sideways with a finger. */
async function swipe(page: Page, from: number, to: number): Promise<void> {
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    phone.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: x === undefined ? [] : [{ x, y: 500 }],
    });
  await touch('touchStart', from);
  // The finger moves in four steps, as a real one would: from 300 to 100 it passes 250, 200 and
  // 150.
  for (const part of [0.25, 0.5, 0.75, 1]) await touch('touchMove', from + part * (to - from));
  await touch('touchEnd');
}

for (const theme of ['light', 'dark'] as const) {
  journey(`every wallet has a page with its own balance, ${theme} theme`, async ({ world }) => {
    const phone = await world.openPhone({ theme });
    const { page } = phone;
    const errors: Error[] = [];
    // Listens from before the wallet is created, so that an exception on any of the pages visited
    // below fails the test at the end.
    page.on('pageerror', (error) => errors.push(error));
    await createWallet(phone);
    for (const coin of FURTHER_COINS) {
      await press(page, 'Add a wallet');
      await press(page, new RegExp(`^${coin}, `));
      await page.getByText('Add a coin or token').waitFor({ state: 'detached' });
    }
    // `all()` doesn't wait and takes the rows as they are now, so the coins are added first. Each
    // row is then found by its position, which works because "Go back" returns to the same list.
    for (const row of await button(page, / wallet, /).all()) {
      // Takes the last text in the row that consists only of digits, points and commas. The coin's
      // page has to show exactly this text.
      const amount = row.getByText(/^[\d.,]+$/).last();
      const balance = (await amount.textContent()) ?? '';
      await row.click();
      await page.getByText(balance, { exact: true }).first().waitFor();
      await page.getByRole('img', { name: /^QR code of your/ }).waitFor();
      await press(page, 'Go back');
    }
    expect(errors).toEqual([]);
  });
}

journey('hidden tokens and NFTs stay hidden after a restart', async ({ world }) => {
  // The explorer gets its extra entries before the phone opens, so they are already in the first
  // answer.
  world.sandbox.services.explorerApi.sendBait();
  const phone = await world.openPhone();
  await createWallet(phone);
  await press(phone.page, 'Hide “USDC”');
  await press(phone.page, 'Open NFT gallery');
  await press(phone.page, /^NFT Lake 1/);
  await press(phone.page, 'Hide this NFT');
  // While the gallery is still loading, a count of Lake 1 would be 0 in any case. Once Lake 2 is
  // there, the count means something.
  await button(phone.page, /^NFT Lake 2/).waitFor(SWEEP);
  expect(await button(phone.page, /^NFT Lake 1/).count()).toBe(0);

  await phone.restart();
  const { page } = phone;
  await press(page, 'Unlock');
  await inWallet(phone);
  // The offer to show the token again proves that it is still known as hidden, and not just
  // missing.
  await button(page, 'Show “USDC” again').waitFor(SWEEP);
  await press(page, 'Open NFT gallery');
  await button(page, /^NFT Lake 2/).waitFor(SWEEP);
  expect(await button(page, /^NFT Lake 1/).count()).toBe(0);
  await press(page, 'Show Lake 1 again');
  await button(page, /^NFT Lake 1/).waitFor();
  // The name of one bait NFT contains a script, which must be shown as text and not run.
  await button(page, /^NFT <img src=x onerror/).waitFor(SWEEP);
  await expect.poll(() => page.title()).toBe('NFTs – Dadu App');
});

journey('the largest type size cuts off no line of the history', async ({ world }) => {
  world.sandbox.services.explorerApi.sendBait();
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.addStyleTag({ content: ':root { -webkit-text-size-adjust: 200% }' });
  await press(page, 'Activity');
  const entry = button(page, /^Received “USDC”, /);
  await entry.waitFor(SWEEP);
  // Measures how far the lowest part of the entry reaches below the element around it. A part that
  // ends at 412 px in a parent that ends at 400 gives 12, and 0 or less means that nothing sticks
  // out.
  const cutPx = await entry.evaluate((row) => {
    const bottoms = [...row.querySelectorAll('*')].map(
      (part) => part.getBoundingClientRect().bottom,
    );
    return Math.max(...bottoms) - (row.parentElement?.getBoundingClientRect().bottom ?? 0);
  });
  expect(cutPx).toBeLessThanOrEqual(0);
});
