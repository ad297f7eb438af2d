/*
 * Checks the list of wallets on the home screen against sandbox chains whose balances the test
 * sets: refreshing by a pull, adding, renaming and removing, and what is shown when the network or
 * a chain doesn't answer. The helpers find rows and buttons by their accessible names and wait for
 * the sheet to open or close. Pulls and long presses are made of single mouse or touch events, so
 * they depend on positions and on time.
 */
import type { Page } from 'playwright-core';
import { parseEther, parseUnits } from 'viem';
import { mnemonicToAccount } from 'viem/accounts';
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, PLAY_MONEY } from './steps.ts';

const OWNER_PHRASE = 'test test test test test test test test test test test junk';
/**
 * viem derives the phrase's first account by its default path. The balances set below only show up
 * if the app derives the same address.
 */
const OWNER = mnemonicToAccount(OWNER_PHRASE).address;

/**
 * A string must match the whole name, so `Add` doesn't find `Add a wallet`. A regular expression
 * may match a part of it.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: typeof name === 'string' });
const row = (page: Page, name: string) => button(page, new RegExp(`^${name} wallet, `));

async function openSheet({ page }: Phone): Promise<void> {
  await button(page, 'Add a wallet').click();
  await page.getByText('Add a coin or token').waitFor();
}

/**
 * Returns only when the sheet is gone, so that calls can follow each other directly.
 */
async function add(phone: Phone, coin: string): Promise<void> {
  await openSheet(phone);
  await button(phone.page, new RegExp(`^${coin}, `)).click();
  await isClosed(phone);
}

const isClosed = ({ page }: Phone): Promise<void> =>
  page.getByText('Add a coin or token').waitFor({ state: 'detached' });

async function drag(page: Page, from: number, to: number): Promise<void> {
  await page.mouse.move(195, from);
  await page.mouse.down();
  // The steps make the page see a movement instead of a jump: from 150 to 350 the pointer passes
  // 190, 230, 270 and 310.
  await page.mouse.move(195, to, { steps: 5 });
  await page.mouse.up();
}

/**
 * Holds a row with a finger. The click that follows in some browsers must not press anything in the sheet
 * that opened.
 */
async function hold(page: Page, name: string): Promise<void> {
  // Touches use positions in the visible part of the page, so the row must be scrolled into view
  // before it is measured.
  await row(page, name).scrollIntoViewIfNeeded();
  const { x, y } = (await row(page, name).boundingBox()) ?? { x: 0, y: 0 };
  const phone = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: { x: number; y: number }[]) =>
    phone.send('Input.dispatchTouchEvent', { type, touchPoints });
  // The box starts at the row's upper left corner, so the offset puts the finger inside the row.
  await touch('touchStart', [{ x: x + 100, y: y + 30 }]);
  // The finger has to stay down long enough to count as a long press and not as a tap.
  await page.waitForTimeout(700);
  await touch('touchEnd', []);
}

journey('pulling the wallet down shows new balances', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await importWallet(phone, OWNER_PHRASE);
  await openSheet(phone);
  await button(page, /^USD Coin, /).click();
  await button(page, 'Add 1 chain').click();
  // The old balance must be on the screen first. Otherwise the new one could come from the first
  // load and prove nothing about the pull.
  await row(page, 'USDC').getByText('500', { exact: true }).waitFor();
  await page.getByText(PLAY_MONEY).waitFor();

  const chain = world.sandbox.services.evm.chain(1);
  chain.setBalance(OWNER, parseEther('2.25'));
  // The token has six decimals, so 512.5 is set as 512500000 units.
  chain.token('USDC').setBalance(OWNER, parseUnits('512.5', 6));
  await page.getByText('TOTAL BALANCE').scrollIntoViewIfNeeded();
  await drag(page, 150, 350);
  await row(page, 'ETH').getByText('2.25', { exact: true }).waitFor();
  await row(page, 'USDC').getByText('512.5', { exact: true }).waitFor();
  await page.getByText('$38,019.25').waitFor();
});

journey('added, renamed and removed wallets stay that way after a restart', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await add(phone, 'Bitcoin');
  await add(phone, 'Monero');

  // The app can't know this token beforehand, so its symbol and decimals must come from the
  // contract when the user presses `Check`.
  const token = world.sandbox.services.evm.chain(8453).deployToken({
    address: `0x${'7e'.repeat(20)}`,
    symbol: 'TEA',
    name: 'Tea Leaves',
    decimals: 6,
    playAmount: 42,
  });
  await openSheet(phone);
  await button(page, 'Custom Token (ERC-20)').click();
  await button(page, 'Base chain').click();
  await page.getByRole('textbox', { name: 'Custom token contract address' }).fill(token.address);
  await button(page, 'Check').click();
  await page.getByText('TEA · 6 decimals · Base').waitFor();
  await button(page, 'Add').last().click();
  await button(page, 'Close').click();
  await row(page, 'TEA').getByText('42', { exact: true }).waitFor();

  await row(page, 'BTC').getByText('0.05', { exact: true }).waitFor();
  await hold(page, 'BTC');
  await button(page, 'Rename wallet').last().click();
  await page.getByPlaceholder('Label (e.g. Cold storage)').fill('Savings');
  await button(page, 'Save label').click();
  await hold(page, 'XMR');
  await button(page, /^Remove from app/).click();

  await phone.restart();
  const again = phone.page;
  await button(again, 'Unlock').click();
  // Waiting for this row shows that the list is there. `count` doesn't wait, so an empty list
  // would also have no XMR row.
  await row(again, 'TEA').getByText('42', { exact: true }).waitFor();
  expect(await row(again, 'XMR').count()).toBe(0);
  await hold(again, 'BTC');
  await button(again, /^Savings, /).click();
  await again.getByText('BTC · Bitcoin').waitFor();
});

journey('without a network the last known balances stay', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.getByText(PLAY_MONEY).waitFor();
  await phone.setOnline(false);
  await drag(page, 150, 350);
  await row(page, 'ETH').getByText('last known').waitFor();
  await page.getByText(/^\d+ wallets showing the last known balance/).waitFor();
  // The total must still include the balances that couldn't be refreshed.
  await page.getByText(PLAY_MONEY).waitFor();
  await phone.setOnline(true);
  await drag(page, 150, 350);
  await row(page, 'ETH').getByText('last known').waitFor({ state: 'detached' });
});

journey(
  "every phone with the phrase shows all balances, except those of a chain that doesn't answer",
  async ({ world }) => {
    // Set before any phone opens, so no phone has an earlier balance of this chain to show.
    world.sandbox.services.evm.chain(56).behave('silent');
    const phones = [await world.openPhone(), await world.openPhone({ which: 2 })] as const;
    for (const phone of phones) {
      await importWallet(phone, OWNER_PHRASE);
      await phone.page.getByText('$35,731.75').waitFor();
    }

    const [phone] = phones;
    const base = () => button(phone.page, /^ETH, Ether \(Base\), Base, /);
    // The delay lies between pressing and releasing the mouse button, which makes this a long
    // press.
    await base().click({ delay: 700 });
    await button(phone.page, 'Remove from app').click();
    // The removed row was worth $2,250: 35,731.75 − 33,481.75.
    await phone.page.getByText('$33,481.75').waitFor();
    await phone.restart();
    await button(phone.page, 'Unlock').click();
    await phone.page.getByText('$33,481.75').waitFor();
    expect(await base().count()).toBe(0);
    await button(phone.page, 'Show ETH again').click();
    await base().waitFor();
  },
);
