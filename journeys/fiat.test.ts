/*
 * Buys and sells coins through a simulated provider whose pages open in tabs of their own. The
 * journeys act on both sides: they press in the app, pay on the provider's page, and compare the
 * screens with the provider's list of orders and the balances on the simulated chain. The helpers
 * at the end are shared: isReady waits for an offer, openBy catches the new tab and pay completes
 * the checkout. Services are made slow or unavailable only after an order is ready, so that the
 * trouble hits the step under test.
 */
import { chromium, type Page } from 'playwright-core';
import { expect } from 'vitest';
import { findChromium } from '../scripts/chromium.mjs';
import { press, rowOf } from './coin-steps.ts';
import { createWorld, journey, type Phone, type World } from './kit.ts';
import { importWallet, KNOWN_ADDRESSES } from './steps.ts';

const BASE = 8453;

journey('bitcoin is bought, although the browser blocks the payment page', async () => {
  // This journey starts its own browser, because the setting applies to the whole browser. It must
  // also close it, which the finally block does even after a failure.
  const browser = await chromium.launch({
    executablePath: findChromium() ?? undefined,
    // By default this browser would open every page. A user's browser blocks a page that opens several
    // seconds after the press.
    ignoreDefaultArgs: ['--disable-popup-blocking'],
  });
  const world = await createWorld(browser);
  try {
    const phone = await world.openPhone();
    const { page } = phone;
    const { buy, bought } = world.sandbox.services.fiat;
    await importWallet(phone);
    const bitcoin = rowOf(phone, { family: 'bitcoin' });
    await bitcoin.getByText('0.025').waitFor();
    await press(phone, 'Buy');
    await isReady(phone, 'Buy BTC with $100');
    // The offer has already arrived, so only the order is slow. Chromium lets a page open a tab
    // for about five seconds after a press, and this answer comes just too late for that.
    buy.behave({ delayMs: 5500 });
    await press(phone, 'Buy BTC with $100');
    // Playwright's queries would count as presses, after which the browser would open the payment page.
    await page.waitForTimeout(7000);
    // The app's own page is the only one, so the payment page was blocked. The button pressed next
    // gives the browser a fresh press, and the page may open.
    expect(phone.context.pages()).toHaveLength(1);
    await page.getByText('Payment in progress').waitFor();
    await pay(phone, () => press(phone, 'Open payment page'));
    await press(phone, 'Done');
    const sum = 0.025 + Number(bought[0]?.gain);
    await bitcoin.getByText(String(sum)).waitFor();
  } finally {
    await world.close();
    await browser.close();
  }
});

journey('a buyer who already has REVIV is told when more is delivered', async ({ world }) => {
  const phone = await world.openPhone();
  // The app is restarted after the clock is installed, so that its timers run on the controlled
  // clock from the beginning.
  await phone.context.clock.install();
  await phone.restart();
  await importWallet(phone);
  const { page } = phone;
  const { swap, evm, fiat } = world.sandbox.services;
  await buyReviv(phone, world);
  await page.getByText('Watching your purchase').waitFor();
  // The buyer's old balance must be known first. Otherwise the REVIV he already has could be taken
  // for the delivery.
  await page.getByText('1,000', { exact: true }).waitFor();
  const deposit = fiat.bought[0]?.address ?? '';
  // The chain is asked before each jump in time, so the change is already there when the app looks
  // again. Without this the app could look too early and the text would not come.
  await expect.poll(() => evm.chain(BASE).balanceOf(deposit)).toBeGreaterThan(0n);
  await page.clock.fastForward(30_000);
  await page.getByText('Your ETH reached the deposit.').waitFor();
  // Until now the ether has stayed in the deposit, which gave the app the chance to report its
  // arrival. The next jump lets the swap go ahead and empties the deposit, and the one after that
  // shows the delivery.
  swap.behave('normal');
  await page.clock.fastForward(30_000);
  await expect.poll(() => evm.chain(BASE).balanceOf(deposit)).toBe(0n);
  await page.clock.fastForward(30_000);
  await page.getByText('REVIV delivered').waitFor();
});

journey(
  'bought REVIV is delivered after a restart if the swap service was down before',
  async ({ world }) => {
    const phone = await world.openPhone();
    const { swap, evm, fiat } = world.sandbox.services;
    await importWallet(phone);
    await buyReviv(phone, world);
    const deposit = fiat.bought[0]?.address ?? '';
    const ether = () => evm.chain(BASE).balanceOf(deposit);
    await expect.poll(ether).toBeGreaterThan(0n);
    // The service works again before the restart, so the restarted app can tell it about the
    // deposit. The emptied deposit is the proof, without a look at the screen.
    swap.behave('normal');
    await phone.restart();
    await expect.poll(ether).toBe(0n);
  },
);

journey('a user sells ether, and sends it from his wallet', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await importWallet(phone);
  await rowOf(phone, { family: 'evm' }).click();
  await page.getByRole('tab', { name: 'Sell' }).click();
  await page.getByText(/^Balance: [\d.]+ ETH$/).waitFor();
  await page.getByRole('textbox', { name: 'Crypto amount to sell' }).fill('0.05');
  await isReady(phone, 'Sell 0.05 ETH');
  const payout = await openBy(phone, () => press(phone, 'Sell 0.05 ETH'));
  // The provider's page stays open after the address is read, because it is the one that confirms
  // the payment at the end.
  const address = await payout.getByText(/^0x\w{40}$/).innerText();
  await page.getByText('Sell order created').waitFor();
  await press(phone, 'Done');
  await page.getByRole('tab', { name: 'Send' }).click();
  await page.getByRole('textbox', { name: 'Recipient address' }).fill(address);
  await page.getByRole('textbox', { name: 'Amount to send' }).fill('0.05');
  await press(phone, 'Review send');
  await press(phone, 'Approve');
  await payout.getByText('paid', { exact: true }).waitFor();
});

journey('an order has the latest amount, and needs a valid address', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  const { buy, bought } = world.sandbox.services.fiat;
  await importWallet(phone);
  await press(phone, 'Buy');
  const address = page.getByRole('textbox', { name: 'Destination BTC address' });
  // Changing the last character breaks the checksum but keeps the look of a bitcoin address, so it
  // takes the provider to refuse it. The ether address below is already refused for its form.
  await address.fill(KNOWN_ADDRESSES.bitcoin.replace(/.$/, 'q'));
  await page.getByText('Rejected by the provider as a BTC address.').waitFor();
  await address.fill(KNOWN_ADDRESSES.ethereum);
  await page.getByText('That does not look like a valid BTC address.').waitFor();
  expect(await page.getByRole('button', { name: /^Buy BTC/ }).isDisabled()).toBe(true);
  await press(phone, "Use this wallet's own address");

  await isReady(phone, 'Buy BTC with $100');
  // Other software may read these texts as different numbers.
  for (const amount of ['1e3', '0x64']) {
    // JavaScript's Number reads these as 1000 and 100, while parseFloat gives 1 for the first
    // form's leading digits followed by its exponent only if it accepts exponents, so the app must
    // refuse both.
    await page.getByRole('textbox', { name: 'Fiat amount' }).fill(amount);
    const order = page.getByRole('button', { name: `Buy BTC with $${amount}` });
    await order.waitFor();
    // An offer for the amount would enable the button after a moment, so a check right after
    // typing would prove nothing.
    await page.waitForTimeout(800);
    expect(await order.isDisabled()).toBe(true);
  }
  // Answers now take 2000 ms while a new amount is typed about every 800 ms. The answer for 200
  // can thus arrive when the field already says 400, and it must not be used.
  buy.behave({ delayMs: 2000 });
  for (const amount of ['200', '300', '400']) {
    await page.getByRole('textbox', { name: 'Fiat amount' }).fill(amount);
    // The offers for the previous amount must disappear at once, before new ones arrive.
    expect(await page.getByRole('radio').count()).toBe(0);
    await page.waitForTimeout(800);
  }
  await isReady(phone, 'Buy BTC with $400');
  const gain = await page.getByRole('radio', { checked: true }).innerText();
  await openBy(phone, () => press(phone, 'Buy BTC with $400'));
  // There is one order, for the last amount, and it promises the same gain as the offer that was
  // selected on the screen.
  expect(bought.map(({ amount }) => amount)).toEqual(['400']);
  expect(gain).toContain(`${bought[0]?.gain} BTC`);
});

/**
 * The button's name contains the amount, so this waits for an offer for exactly this order and not
 * for an earlier one.
 */
const isReady = ({ page }: Phone, order: string) =>
  expect.poll(() => page.getByRole('button', { name: order, exact: true }).isEnabled()).toBe(true);

async function choose({ page }: Phone, button: RegExp, row: string): Promise<void> {
  await page.getByRole('button', { name: button }).click();
  await page.getByRole('button', { name: row }).click();
}

/** Returns the provider's page, which opens in a new browser tab. */
async function openBy({ context }: Phone, act: () => Promise<void>): Promise<Page> {
  // The waiting starts before the press, because a tab that opens during the press would otherwise
  // be missed.
  const opened = context.waitForEvent('page');
  await act();
  return opened;
}

async function pay(phone: Phone, open: () => Promise<void>): Promise<void> {
  const checkout = await openBy(phone, open);
  await checkout.getByRole('button', { name: /^Pay / }).click();
  await checkout.getByText(/^Paid/).waitFor();
  await checkout.close();
}

/** Buys REVIV while the swap service is down, so that the service learns of the deposit later. */
async function buyReviv(phone: Phone, { sandbox }: World): Promise<void> {
  await press(phone, 'Buy');
  await choose(phone, /^Crypto to buy/, 'REVIV, Reviv');
  const order = 'Buy REVIV with $100';
  await isReady(phone, order);
  // The service stays down when this returns. Callers switch it back to normal at the point where
  // the swap may happen.
  sandbox.services.swap.behave('gone');
  await pay(phone, () => press(phone, order));
}
