/*
 * Drives the app in a desktop-sized window and checks by geometry that what it shows stays inside
 * a centred frame. The first journey runs once per theme as one long session: each step starts
 * from the screen that the step before left, so their order matters. At its stops it calls
 * expectInPhone, which works out the frame anew from the current window size.
 */
import type { Locator } from 'playwright-core';
import encodeQR from 'qr';
import { expect } from 'vitest';
import { journey, type Phone } from './kit.ts';
import { keepNewPhrase, logIn } from './steps.ts';

const FRIEND = '0x70997970C51812dc3A010C7d01b50e0d17dc79C8';

/**
 * Expects that a part of the app is inside the phone's frame, and that nothing but the background is beside
 * it.
 */
async function expectInPhone({ page }: Phone, part: Locator): Promise<void> {
  await part.waitFor();
  const { width = 0, height = 0 } = page.viewportSize() ?? {};
  // In a window of 1366 by 768 the height is 768 - 48 = 720, so left is 468 and top is 24.
  const phone = { width: 430, height: Math.min(932, height - 48) };
  const [left, top] = [(width - phone.width) / 2, (height - phone.height) / 2];
  expect(await page.locator('body').boundingBox()).toEqual({ x: left, y: top, ...phone });
  // The first two points lie 2 pixels outside the left and right edges, the last two 3 pixels
  // inside opposite corners. All must hit the root element, so even these corners of the frame
  // have to leave the background bare.
  const found = await page.evaluate(
    (places) => places.map(([x, y]) => document.elementFromPoint(x, y)?.tagName),
    [
      [left - 2, height / 2],
      [left + phone.width + 2, height / 2],
      [left + 3, top + 3],
      [left + phone.width - 3, top + phone.height - 3],
    ] as const,
  );
  expect(found).toEqual(['HTML', 'HTML', 'HTML', 'HTML']);
  // A part without a box gets zeros, and its x of 0 then fails the check against left.
  const { x, y, ...size } = (await part.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  expect(x).toBeGreaterThanOrEqual(left);
  expect(x + size.width).toBeLessThanOrEqual(left + phone.width);
  expect(y + size.height).toBeLessThanOrEqual(top + phone.height);
}

async function dragDown({ page }: Phone, grabber: Locator): Promise<void> {
  // Hovering puts the pointer on the grabber before the button goes down. The later move is split
  // into 10 steps, so the page sees a gradual drag and not one jump.
  await grabber.hover();
  const { x, y } = (await grabber.boundingBox()) ?? { x: 0, y: 0 };
  await page.mouse.down();
  await page.mouse.move(x, y + 200, { steps: 10 });
  await page.mouse.up();
}

journey.for(['light', 'dark'] as const)(
  "in a wide window the app and everything it opens stay inside the phone's frame, %s theme",
  async (theme, { world }) => {
    const phone = await world.openPhone({
      ...{ isDesktop: true, theme },
      permissions: ['clipboard-write'],
    });
    const { page } = phone;
    // The exact name keeps 'Send' from also matching 'Review send'. Playwright ignores exact for a
    // regular expression.
    const button = (name: string | RegExp) => page.getByRole('button', { name, exact: true });
    const field = (name: string) => page.getByRole('textbox', { name });
    const sheet = page.getByRole('dialog');
    await expectInPhone(phone, button('Get started'));
    await button('Get started').click();
    await logIn(page, 'ann@example.com', 'secret');
    await keepNewPhrase(phone);

    await button('Send').click();
    await button('Scan recipient QR code').click();
    await expectInPhone(phone, sheet);
    // The wait starts before the click and is awaited after it, so the event can't be missed.
    const choosing = page.waitForEvent('filechooser');
    await button('Choose a picture of the code').click();
    const buffer = Buffer.from(encodeQR(FRIEND, 'gif', { scale: 6 }));
    await (await choosing).setFiles({ name: 'code.gif', mimeType: 'image/gif', buffer });
    await expect.poll(() => field('Recipient address').inputValue()).toBe(FRIEND);
    await button(/^Select asset/).click();
    await expectInPhone(phone, sheet);
    await page.keyboard.press('Escape');
    // The old sheet must be gone before the same button opens it again for the second way of
    // closing, a drag.
    await sheet.waitFor({ state: 'detached' });
    await button(/^Select asset/).click();
    await dragDown(phone, page.locator('[data-backdrop-ring]'));
    await sheet.waitFor({ state: 'detached' });
    await field('Amount to send').fill('0.25');

    // A small window has no frame. The form keeps its text.
    await page.setViewportSize({ width: 600, height: 768 });
    await expect.poll(() => page.locator('body').boundingBox()).toMatchObject({ width: 600 });
    // Here the height reaches its limit of 932, because 1080 - 48 is 1032. Left is now 745 and top
    // is 74.
    await page.setViewportSize({ width: 1920, height: 1080 });
    await expectInPhone(phone, button('Review send'));
    await page.setViewportSize({ width: 1366, height: 768 });
    await button('Review send').click();
    await expectInPhone(phone, button('Approve'));
    await button('Approve').click();
    await page.getByText('Transaction broadcast').waitFor();
    await button('Done').click();

    await button('Sell').click();
    const shop = page.frameLocator('iframe[title^="sell."]');
    await shop.getByRole('button', { name: 'Sign hello' }).click();
    await expectInPhone(phone, button('Approve'));
    await button('Approve').click();
    // Text that starts with 0x shows that the result of the approval came back into the embedded
    // page.
    await shop.locator('output').filter({ hasText: /^0x/ }).waitFor();

    await page.getByRole('tab', { name: 'Chat' }).click();
    await button(/^Copy your chat key/).click();
    await expectInPhone(phone, page.getByRole('status').filter({ hasText: /copied/i }));
    await field('npub or public key').fill('b0'.repeat(32));
    await button('Start a conversation').click();
    await field('Message').fill('Hello');
    await page.keyboard.press('Tab');
    await button('Send').click();
    await button(/^You: Hello/).click({ button: 'right' });
    await expectInPhone(phone, button('Copy text'));
    await page.keyboard.press('Escape');
    await sheet.waitFor({ state: 'detached' });
    // The focus ring must not be higher than the message.
    const ringExcess = () => {
      // This runs in the browser, so it can't use the test's variables. It measures whatever has
      // the focus, which must be back on the message once the sheet has closed.
      const message = document.activeElement as HTMLElement;
      const ring = getComputedStyle(message, '::after');
      return Number.parseFloat(ring.height) - message.offsetHeight;
    };
    expect(await page.evaluate(ringExcess)).toBeLessThanOrEqual(0);

    await page.getByRole('tab', { name: 'Profile' }).click();
    await button('Security settings').click();
    await button('Enroll fingerprint in system settings').click();
    await page.getByRole('dialog', { name: 'Turn on the stand-in biometric?' }).waitFor();
  },
);

journey('the mouse wheel scrolls a horizontal row of buttons', async ({ world }) => {
  const phone = await world.openPhone({ isDesktop: true });
  const { page } = phone;
  await page.getByRole('button', { name: 'Get started' }).click();
  await page.getByRole('button', { name: 'Skip login' }).click();
  await keepNewPhrase(phone);
  await page.getByRole('button', { name: 'Add a wallet' }).click();
  await page.getByRole('button', { name: /^Custom Token/ }).click();
  const pills = page.getByRole('button', { name: / chain$/ });
  // Wheel events go to what is under the pointer, so it has to be over the row first.
  await pills.first().hover();
  const before = await pills.last().boundingBox();
  await page.mouse.wheel(0, 100);
  await expect.poll(async () => (await pills.last().boundingBox())?.x).toBeLessThan(before?.x ?? 0);
});
