/*
 * Notes from a stranger are put straight into the relay's store, with content that the app can't
 * display as a picture. The journeys then use the square as a reader would and check that the
 * neighbouring notes, the profile, the thread and replying still work. The first one does so again
 * after a restart. The second one answers requests for pictures itself, so the hosts needn't
 * exist.
 */
import { expect } from 'vitest';
import { mallory, mia } from '../sandbox/social/people.ts';
import { button, field, openTab, press } from './chat-steps.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, inWallet } from './steps.ts';

/**
 * A percent sign without two hex digits isn't allowed in a host name, so parsing this as a URL
 * fails.
 */
const NO_ADDRESS = 'https://%.localhost/x.png';

async function openSquare(phone: Phone): Promise<void> {
  await openTab(phone, 'Chat');
  await press(phone, /^Square$/);
  await field(phone, 'Say something on the square').waitFor();
}

/**
 * The same note can also be on pages further down in the stack, and the topmost page comes last.
 */
const note = ({ page }: Phone, text: string) =>
  page.getByRole('article').filter({ hasText: text }).last();

/**
 * Closes one layer, so leaving a thread opened from a profile takes two calls.
 */
const goBack = ({ page }: Phone) => page.keyboard.press('Escape');

/** Opens the stranger's note, its thread and his profile, and replies to the note. */
async function readAndAnswer(phone: Phone, answer: string): Promise<void> {
  await openSquare(phone);
  // This harmless note shows that the list goes on past the stranger's notes.
  await note(phone, 'Good morning').waitFor();
  // The address is expected as a plain link in place of a picture.
  await note(phone, 'Look at this').getByRole('link', { name: NO_ADDRESS }).waitFor();

  await note(phone, 'Look at this').getByRole('button', { name: 'Eve' }).click();
  await press(phone, 'View notes');
  await phone.page.getByRole('heading', { name: 'Eve', exact: true }).waitFor();
  const thread = note(phone, 'Look at this').getByRole('group', { name: 'Show this thread' });
  await thread.press('Enter');
  await field(phone, 'Reply...').fill(answer);
  // Each reply has a button with this name, too. The composer's button is the last one.
  await button(phone, /^Reply$/)
    .last()
    .click();
  await note(phone, answer).waitFor();
  await goBack(phone);
  await goBack(phone);
  await note(phone, 'Good morning').waitFor();
  // Checked after the list is back in view, since a count of 0 means nothing on a page that is
  // still empty.
  expect(await phone.page.getByText("Can't be shown").count()).toBe(0);
}

journey('an invalid picture URL in a note or profile breaks nothing', async ({ world }) => {
  const { social } = world.sandbox.services;
  social.leaveEmpty();
  const profile = { name: 'Eve', picture: NO_ADDRESS };
  social.relay.store.add(mia.say(1, 'Good morning', [], 9));
  // Kind 0 is a profile, whose content is itself JSON. Kind 1, below, is a plain note.
  social.relay.store.add(mallory.say(0, JSON.stringify(profile), [], 8));
  social.relay.store.add(mallory.say(1, `Look at this ${NO_ADDRESS}`, [], 7));

  const phone = await world.openPhone();
  await createWallet(phone);
  await readAndAnswer(phone, 'What is it?');
  await phone.restart();
  await press(phone, 'Unlock');
  await inWallet(phone);
  // The answer differs from the first one, because the earlier reply would otherwise satisfy the
  // wait.
  await readAndAnswer(phone, 'I still see nothing');
});

/** A short SVG with many elements. With nine more such lines it would use up all memory. */
const REPEATED = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><g id="a"><path d="M0 0h9v9"/></g>${'<use href="#a"/>'.repeat(9)}</svg>`;

journey(
  'a note shows photos from every host, but no SVG that could use up all memory',
  async ({ world }) => {
    const { social } = world.sandbox.services;
    social.leaveEmpty();
    social.relay.store.add(mia.say(1, 'A photo https://closed.example/a.png', [], 1));
    // The address ends in .png although an SVG is delivered, so the ending says nothing about the
    // type.
    social.relay.store.add(mallory.say(1, 'A drawing https://open.example/b.png', [], 2));
    const phone = await world.openPhone();
    // Set up before the square opens, so that no request for a picture gets past it.
    await phone.context.route('https://*.example/**', (route) => {
      const isOpen = route.request().url().includes('open');
      return route.fulfill({
        // Only one of the two hosts lets the app read its files (CORS).
        headers: { 'access-control-allow-origin': isOpen ? '*' : 'https://other.example' },
        ...(isOpen
          ? { contentType: 'image/svg+xml', body: REPEATED }
          : { path: 'src/assets/images/deepfield.webp', contentType: 'image/webp' }),
      });
    });
    await createWallet(phone);
    await openSquare(phone);
    // A drawing that the app doesn't show remains as a link.
    await note(phone, 'A drawing')
      .getByRole('link', { name: 'https://open.example/b.png' })
      .waitFor();
    // The app can't read this host's file because of CORS, yet the photo must appear, inside a
    // frame.
    await note(phone, 'A photo').locator('iframe').contentFrame().locator('img').waitFor();
  },
);
