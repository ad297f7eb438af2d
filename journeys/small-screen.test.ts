/*
 * Layouts are tested at the edge of what fits, by comparing the boxes of elements with the size of
 * the viewport. The first journey makes the screen 320 pixels wide, switches to German and
 * enlarges the text, then checks right edges. The second makes it 320 pixels high and checks that
 * scrolling brings the lowest button into view.
 */
import type { Locator } from 'playwright-core';
import { expect } from 'vitest';
import { TABLE as GERMAN } from '../src/i18n/tables/de.ts';
import { button, field, joinChat, press } from './chat-steps.ts';
import { journey } from './kit.ts';
import { importWallet, KNOWN_ADDRESSES } from './steps.ts';

journey('long German words in large type push no button off a small screen', async ({ world }) => {
  const phone = await world.openPhone();
  const { page } = phone;
  await page.setViewportSize({ width: 320, height: 568 });
  await importWallet(phone);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'App language' }).click();
  await page.getByRole('button', { name: 'DE, German' }).click();
  await page.addStyleTag({ content: ':root { -webkit-text-size-adjust: 160% }' });

  // Journeys name elements in English. A text without a German entry is looked for as it stands.
  const find = (role: 'button' | 'tab' | 'textbox', text: string) =>
    page.getByRole(role, { name: GERMAN[text] ?? text, exact: true });
  const endOf = async (element: Locator) => {
    // An element without a box gives NaN, which fails the comparison instead of passing as 0. A
    // box at x 20 with width 280 ends at 300.
    const { x = Number.NaN, width = 0 } = (await element.boundingBox()) ?? {};
    return x + width;
  };
  await find('tab', 'Wallet').click();
  await find('button', 'Swap').click();
  await find('tab', 'Sell').waitFor();
  // One element that is too wide also widens the page, and with it every sheet.
  await expect.poll(() => page.evaluate(() => window.innerWidth)).toBe(320);
  expect(await endOf(find('tab', 'Sell'))).toBeLessThanOrEqual(320);

  await find('tab', 'Wallet').click();
  await find('button', 'Send').click();
  await find('textbox', 'Recipient address').fill(KNOWN_ADDRESSES.ethereum);
  await find('textbox', 'Amount to send').fill('0.25');
  await find('button', 'Review send').click();
  // The button may carry either label. Only one may be present, as boundingBox rejects two
  // matches.
  const next = find('button', 'Read on').or(find('button', 'Approve'));
  expect(await endOf(next)).toBeLessThanOrEqual(320);
});

journey(
  'a sheet that is higher than the screen in landscape can be scrolled',
  async ({ world }) => {
    const phone = await world.openPhone();
    await joinChat(phone);
    await press(phone, 'New group');
    await field(phone, 'Group name').fill('Boat trip');
    await field(phone, 'handle@chat.dadu.localhost or npub').fill('b0'.repeat(32));
    await press(phone, 'Add member');
    await press(phone, 'Create group');
    await press(phone, /^Boat trip/);
    await phone.page.setViewportSize({ width: 568, height: 320 });
    await press(phone, 'Invite code');
    // Wheel events go to whatever is under the mouse, so the pointer has to be over the sheet
    // first.
    await phone.page.getByRole('dialog').hover();
    // Every poll scrolls further and then measures, until the bottom of the button is within the
    // 320 pixels.
    const endOfSheet = async () => {
      // A user's finger, unlike a script, can't scroll what is only cut off.
      await phone.page.mouse.wheel(0, 500);
      const box = await button(phone, 'Copy').boundingBox();
      return box ? box.y + box.height : Number.NaN;
    };
    await expect.poll(endOfSheet).toBeLessThanOrEqual(320);
  },
);
