/**
 * Takes the four pictures that the README shows: home and a payment on a light phone, a conversation and the
 * square on a dark one.
 */
import { writeFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import {
  button,
  field,
  joinChat,
  message,
  openTab,
  press,
  sendPhoto,
  write,
} from '../journeys/chat-steps.ts';
import { inWallet, keepNewPhrase, logIn } from '../journeys/steps.ts';
import { createWorld, type Phone } from '../journeys/world.ts';
import { tellStories } from '../sandbox/social/stories.ts';

export const README_FOLDER = 'docs';

const WIDTH = 390;

export async function takeReadmePictures(browser: Browser): Promise<void> {
  const world = await createWorld(browser);
  const { accounts, names, social } = world.sandbox.services;
  // The square of the journeys has a troublemaker. Here it has only friendly people.
  social.leaveEmpty();
  for (const event of tellStories('photos.net.localhost', [], false).square) {
    social.relay.store.add(event);
  }
  names.setEns('ben.eth', `0x${'be'.repeat(20)}`);
  const ben = accounts.people.add('ben@example.org', 'secret');
  ben.handle = 'ben';

  const anna = await world.openPhone();
  const dark = await world.openPhone({ which: 2, theme: 'dark' });
  const annaKey = await joinChat(anna);
  await press(dark, 'Get started');
  await logIn(dark.page, ben.email, 'secret');
  await keepNewPhrase(dark);
  await inWallet(dark);

  await openTab(dark, 'People');
  await field(dark, 'npub, handle@chat.dadu.localhost or public key').fill(annaKey);
  await field(dark, 'Contact name (optional)').fill('Anna Keller');
  await press(dark, 'Save contact');
  await press(dark, /^Anna Keller/);
  await write(dark, 'Are we still on for the hike on Saturday?');
  await openTab(anna, 'Chat');
  await press(anna, /1 unread, Are we still on/);
  await write(anna, 'Yes! And we stay for the stars: this was last night');
  await sendPhoto(anna);
  await write(dark, 'Wow. I bring the tent, you bring the telescope');
  await write(anna, 'Deal. I send you my half of the hut now');
  await message(anna, 'npub', 'you bring the telescope').press('ContextMenu');
  await press(anna, '👍');
  await dark.page.getByText('👍', { exact: true }).waitFor();
  await keep(dark, 'conversation');

  await press(dark, 'Back to conversations');
  await openTab(dark, 'Chat');
  await press(dark, /^Square$/);
  await keep(dark, 'square');

  await openTab(anna, 'Wallet');
  await keep(anna, 'home');
  await press(anna, 'Send');
  await field(anna, 'Recipient address').fill('ben.eth');
  await field(anna, 'Amount to send').fill('0.02');
  await press(anna, 'Review send');
  await button(anna, 'Approve').waitFor();
  await keep(anna, 'payment');
  await world.close();
}

/** Saves the screen as a small WebP file, once toasts are gone and images are loaded. */
async function keep({ page, context }: Phone, name: string): Promise<void> {
  await page.waitForTimeout(5000);
  const png = await page.screenshot();
  const studio = await context.newPage();
  const webp = await studio.evaluate(
    async ([source, width]) => {
      const image = new Image();
      image.src = source;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = width;
      canvas.height = (image.height * width) / image.width;
      const brush = canvas.getContext('2d');
      if (!brush) throw new Error('no canvas');
      brush.imageSmoothingQuality = 'high';
      brush.drawImage(image, 0, 0, canvas.width, canvas.height);
      return canvas.toDataURL('image/webp', 0.85);
    },
    [`data:image/png;base64,${png.toString('base64')}`, WIDTH] as const,
  );
  await studio.close();
  writeFileSync(`${README_FOLDER}/${name}.webp`, webp.split(',')[1] ?? '', 'base64');
}
