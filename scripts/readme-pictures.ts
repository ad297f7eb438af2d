/**
 * Takes the four pictures that the README shows: home and a payment on a light phone, a conversation and
 * the public feed on a dark one. The machine needs a font with emoji.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';
import {
  button,
  field,
  joinChat,
  message,
  openTab,
  photosOf,
  press,
  write,
} from '../journeys/chat-steps.ts';
import { createWorld, type Phone } from '../journeys/world.ts';
import { PICTURES } from '../sandbox/social/pictures.ts';
import { tellStories } from '../sandbox/social/stories.ts';

const FOLDER = 'docs';
/**
 * The width of a saved picture in pixels. Its height follows from the screenshot's proportions.
 */
const WIDTH = 390;

/**
 * Works in a world of its own, which it closes at the end. The browser stays open, because it
 * belongs to the caller. Each picture shows the screen as the steps before it have left it, so
 * reordering steps changes the pictures.
 */
export async function takeReadmePictures(browser: Browser): Promise<void> {
  mkdirSync(FOLDER, { recursive: true });
  const world = await createWorld(browser);
  const { social } = world.sandbox.services;
  // The feed of the journeys has a troublemaker. Here it has only friendly people.
  social.leaveEmpty();
  for (const event of tellStories('photos.net.localhost', [], false).square) {
    social.relay.store.add(event);
  }

  const anna = await world.openPhone();
  const bob = await world.openPhone({ which: 2, theme: 'dark' });
  // Bob later enters this key to save Anna as a contact.
  const annaKey = await joinChat(anna);
  await openTab(anna, 'Wallet');
  await keep(anna, 'home');
  await press(anna, 'Send');
  await field(anna, 'Recipient address').fill('bob.eth');
  await field(anna, 'Amount to send').fill('0.02');
  await press(anna, 'Review send');
  await button(anna, 'Approve').waitFor();
  await keep(anna, 'payment');
  // The payment is only shown, never approved. Rejecting it ends the request before Anna goes on
  // to the chat.
  await press(anna, 'Reject');

  await joinChat(bob);
  await openTab(bob, 'People');
  await field(bob, 'npub, handle@chat.dadu.localhost or public key').fill(annaKey);
  await field(bob, 'Contact name (optional)').fill('Anna Keller');
  await press(bob, 'Save contact');
  await press(bob, /^Anna Keller/);
  await write(bob, 'Hi Anna, the hut is ours on Saturday!');
  await openTab(anna, 'Chat');
  // The pattern holds the unread count and Bob's words, so it matches only once his message has
  // reached Anna.
  await press(anna, /1 unread, Hi Anna/);
  await write(anna, 'Lovely! This is the ridge from last year');
  await sendDrawing(anna, 'ridge');
  await write(bob, 'Wow. I bring the food, you bring the map');
  await write(anna, 'Deal. My half of the rent is on its way');
  // The context menu key opens the menu of this message, which offers the reaction pressed next.
  await message(anna, 'npub', 'you bring the map').press('ContextMenu');
  await press(anna, '👍');
  // The reaction is made on Anna's phone but the picture is taken on Bob's, so it has to arrive
  // there first.
  await bob.page.getByText('👍', { exact: true }).waitFor();
  await keep(bob, 'conversation');

  await bob.page.keyboard.press('Escape');
  await openTab(bob, 'Chat');
  await press(bob, /^Square$/);
  await keep(bob, 'square');
  await world.close();
}

/** Sends one of the sandbox's drawings as a photo. */
async function sendDrawing(phone: Phone, name: string): Promise<void> {
  // A second page of the same browser context draws the SVG and turns it into a JPEG, which leaves
  // the chat's page untouched.
  const studio = await phone.context.newPage();
  await studio.setContent(PICTURES[name] ?? '');
  const buffer = await studio.locator('svg').screenshot({ type: 'jpeg' });
  await studio.close();
  // Starts listening before the press, because the file chooser may open during it. Awaiting the
  // event here would wait forever, as nothing has been pressed yet.
  const choosing = phone.page.waitForEvent('filechooser');
  await press(phone, 'Send a photo');
  await (await choosing).setFiles({ name: `${name}.jpg`, mimeType: 'image/jpeg', buffer });
  await photosOf(phone, 'You').last().waitFor();
}

/** Saves the screen as a small WebP file, once toasts are gone and images are loaded. */
async function keep({ page, context }: Phone, name: string): Promise<void> {
  await page.waitForTimeout(5000);
  const png = await page.screenshot();
  // Playwright's screenshots are PNG or JPEG, so a canvas in a spare page converts the shot to
  // WebP.
  const studio = await context.newPage();
  // This function runs in the browser and can't see the variables of this module. The image and
  // the width are therefore passed as arguments.
  const webp = await studio.evaluate(
    async ([source, width]) => {
      const image = new Image();
      image.src = source;
      // The size of the image is known only after decoding. A shot of 1170 by 2532 pixels then
      // becomes 390 by 844.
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
  // The data URL has a prefix up to its comma. Only the part after it is Base64, which is decoded
  // into the file's bytes.
  writeFileSync(`${FOLDER}/${name}.webp`, webp.split(',')[1] ?? '', 'base64');
}
