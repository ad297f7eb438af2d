/*
 * Walks through the Apps tab as a user does: paying a shop, browsing listings and services, and
 * opening apps. Each journey gets its own phone, sets up a wallet first and then finds its way by
 * the roles and texts on screen. The sandbox's shop creates the orders and can delay its answers,
 * so a journey can compare what the screen says with what the shop received.
 */
import encodeQR from 'qr';
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import { createWallet, importWallet, logIn } from './steps.ts';

async function openMarket({ page }: Phone): Promise<void> {
  await page.getByRole('button', { name: 'Apps', exact: true }).click();
  await page.getByRole('button', { name: 'Pay anything.' }).click();
  // The wait means that callers can use the market as soon as this returns.
  await page.getByRole('button', { name: 'Scan a payment QR' }).waitFor();
}

/** Pays from the card of a payment link. The user types neither the address nor the amount. */
async function payCard({ page }: Phone): Promise<void> {
  // A card must already be on screen. Whether the shop got the money is left to the caller to
  // check.
  await page.getByRole('button', { name: 'Pay with your wallet' }).click();
  await page.getByRole('button', { name: /^Review/ }).click();
  await page.getByRole('button', { name: 'Approve' }).click();
  await page.getByRole('button', { name: 'Done' }).click();
}

journey("a shop's payment code is scanned and paid, in two coins", async ({ world }) => {
  const { shop } = world.sandbox.services;
  const phone = await world.openPhone();
  const { page } = phone;
  await importWallet(phone);
  await openMarket(phone);

  const tea = shop.order('usdc_base');
  await page.getByRole('button', { name: 'Scan a payment QR' }).click();
  // The wait for the file chooser has to start before the click, or the event could pass
  // unnoticed.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByRole('button', { name: 'Choose a picture of the code' }).click(),
  ]);
  // The code holds the order's link with a query added, which the scanner has to cope with.
  const buffer = Buffer.from(encodeQR(`${tea.link}?agent=0`, 'gif', { scale: 6 }));
  await chooser.setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer });
  await page.getByText('4.2 USDC BASE').waitFor();
  await payCard(phone);
  // The market shows that the order is paid, so that nobody pays twice by mistake.
  await page
    .getByRole('status')
    .filter({ hasText: /^Paid$/ })
    .waitFor();
  expect(await page.getByRole('button', { name: 'Pay with your wallet' }).count()).toBe(0);
  // The screen and the shop are checked separately, and polled because the shop may learn of the
  // payment later.
  await expect.poll(tea.isPaid).toBe(true);

  const second = shop.order('btc');
  const field = page.getByRole('textbox', { name: /\/checkout\// });
  await field.fill(second.link);
  await page.getByRole('button', { name: 'Read the link' }).click();
  await page.getByText('0.00006 BTC').waitFor();
  await payCard(phone);
  await expect.poll(second.isPaid).toBe(true);

  // A paid order has no payment terms any more.
  await page.getByRole('button', { name: 'Read the link' }).click();
  await page.getByText('Could not read that link.').waitFor();
  // The old card must go too, or an order that is already paid could still be paid from it.
  await page.getByText('0.00006 BTC').waitFor({ state: 'detached' });
});

journey('if two listings are tapped, the card shows the last one', async ({ world }) => {
  const { shop } = world.sandbox.services;
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await openMarket(phone);
  const listing = (text: string | RegExp) => page.getByRole('button').filter({ hasText: text });
  // The number shown may exceed the list's length: here it is 130 beside 100 buttons, while the
  // search below gives 4 and 4.
  await page.getByText('130', { exact: true }).waitFor();
  await expect.poll(() => listing(/\d USD$/).count()).toBe(100);

  // The first tap's answer is held back for 1.5 seconds, so that it arrives after the answer to
  // the second tap.
  shop.checkout.behave({ delayMs: 1500 });
  await listing('Tea, small').first().click();
  shop.checkout.behave('normal');
  await page.getByRole('button', { name: /^Coffee, small, .*, 1 USD$/ }).click();
  await page.getByText('1 USDC BASE').waitFor();
  // Longer than the 1.5 second delay. An earlier check would pass before the late answer had a
  // chance to replace the card.
  await page.waitForTimeout(2000);
  expect(await page.getByText('0.5 USDC BASE').count()).toBe(0);

  // A tap far down the list scrolls up to the card.
  await listing('Soap, to take away').first().click();
  const card = page.getByText('15 USDC BASE');
  // A positive value means that the card's top edge is below the top of the window. A card without
  // a box counts as 0, so polling goes on.
  await expect.poll(async () => (await card.boundingBox())?.y ?? 0).toBeGreaterThan(0);

  await page.getByRole('textbox', { name: 'Search listings' }).fill('candles, large');
  await page.getByText('4', { exact: true }).waitFor();
  // The card and the search are still there after a visit to the payment form.
  await page.getByRole('button', { name: 'Pay with your wallet' }).click();
  await page.getByRole('button', { name: 'Go back' }).click();
  await card.waitFor();
  await expect.poll(() => listing('Candles, large').count()).toBe(4);
  await page.getByRole('textbox', { name: 'Search listings' }).fill('a castle');
  await page.getByText('Nothing found').waitFor();
});

journey('a tap on a service opens a transfer that pays for it', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await openMarket(phone);
  await page.getByText('A language lesson').click();
  // The recipient, the amount and the note must each be the full value of some field. Values of
  // fields aren't text on the page, so they are read from the elements.
  for (const text of ['maria@example.com', '12', 'A language lesson']) {
    await expect
      .poll(() =>
        page
          .locator('input, textarea')
          .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value)),
      )
      .toContain(text);
  }
});

journey('the tab shows which apps need a login, and which need a network', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await createWallet(phone);
  await press('Apps');
  await page
    .getByRole('button', { name: 'Open Writer: Drafts, letters and translations' })
    .waitFor();
  // A locator searches again at each use, so it can be made now and used after the tab has been
  // left and reopened.
  const esends = page.getByRole('button', { name: 'Open eSends: Login to use' });
  await phone.setOnline(false);
  await page.getByRole('tab', { name: 'Wallet' }).click();
  // The wallet mentions the missing network only where it matters, such as in the send form.
  await press('Send');
  await page.getByText(/You are offline/).waitFor();
  await press('Go back');
  await press('Apps');
  await expect
    .poll(() => page.getByRole('button', { name: /^Open Writer/ }).isDisabled())
    .toBe(true);
  // An app that needs a login stays enabled offline, unlike Writer, which is already usable and
  // only lacks the network.
  await expect.poll(() => esends.isDisabled()).toBe(false);
  // `force` skips Playwright's wait for the button to be enabled. The tap must still explain why
  // the app doesn't open.
  await page.getByRole('button', { name: /^Open Writer/ }).click({ force: true });
  await page.getByText('This needs an internet connection.').waitFor();
  await phone.setOnline(true);
  await esends.click();
  await logIn(page, 'ann@example.com', 'secret');
  // After the login, the button's name changes from "Login to use" to what the app does, so the
  // earlier locator no longer fits.
  await press(/^Open eSends: Send money/);
  await page.getByRole('heading', { name: 'eTransfers', exact: true }).waitFor();
  await press('Go back');
  await press('Add or manage features');
  await page.getByRole('tab', { name: 'Profile', selected: true }).waitFor();
});

journey('unfeatured apps can be switched on, and have access to the wallet', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await createWallet(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('switch', { name: 'Advanced Mode' }).click();
  await page.getByRole('switch', { name: 'Show unfeatured apps' }).click();
  await page.getByRole('tab', { name: 'Discover' }).click();
  await page.getByRole('button', { name: 'Open Lab: What we are trying out' }).click();
  // The app runs in a frame of its own, which locators of the page don't look into.
  const lab = page.frameLocator('iframe[title^="lab."]');
  await lab.getByRole('button', { name: 'Connect' }).click();
  // An address in the app's output shows that it reached the wallet. No approval is pressed in
  // between.
  await lab.locator('output').filter({ hasText: /^0x/ }).waitFor();
});
