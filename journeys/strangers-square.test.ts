import { expect } from 'vitest';
import { mallory, mia } from '../sandbox/social/people.ts';
import { button, field, openTab, press } from './chat-steps.ts';
import { journey, type Phone } from './kit.ts';
import { createWallet, inWallet } from './steps.ts';

const NO_ADDRESS = 'https://%.localhost/x.png';

async function openSquare(phone: Phone): Promise<void> {
  await openTab(phone, 'Chat');
  await press(phone, /^Square$/);
  await field(phone, 'Say something on the square').waitFor();
}

const note = ({ page }: Phone, text: string) =>
  page.getByRole('article').filter({ hasText: text }).last();

const goBack = ({ page }: Phone) => page.keyboard.press('Escape');

/** Reads the stranger's note in the feed, its thread and his profile, and answers it. */
async function readAndAnswer(phone: Phone, answer: string): Promise<void> {
  await openSquare(phone);
  await note(phone, 'Good morning').waitFor();
  await note(phone, 'Look at this').getByRole('link', { name: NO_ADDRESS }).waitFor();

  await note(phone, 'Look at this').getByRole('button', { name: 'Eve' }).click();
  await press(phone, 'View notes');
  await phone.page.getByRole('heading', { name: 'Eve', exact: true }).waitFor();
  const thread = note(phone, 'Look at this').getByRole('group', { name: 'Show this thread' });
  await thread.press('Enter');
  await field(phone, 'Reply...').fill(answer);
  // Each answer has such a button, too; the composer's stands below them.
  await button(phone, /^Reply$/)
    .last()
    .click();
  await note(phone, answer).waitFor();
  await goBack(phone);
  await goBack(phone);
  await note(phone, 'Good morning').waitFor();
  expect(await phone.page.getByText("Can't be shown").count()).toBe(0);
}

journey('a note and a person with a picture that has no address harm nobody', async ({ world }) => {
  const { social } = world.sandbox.services;
  social.leaveEmpty();
  const profile = { name: 'Eve', picture: NO_ADDRESS };
  social.relay.store.add(mia.say(1, 'Good morning', [], 9));
  social.relay.store.add(mallory.say(0, JSON.stringify(profile), [], 8));
  social.relay.store.add(mallory.say(1, `Look at this ${NO_ADDRESS}`, [], 7));

  const phone = await world.openPhone();
  await createWallet(phone);
  await readAndAnswer(phone, 'What is it?');
  await phone.restart();
  await press(phone, 'Unlock');
  await inWallet(phone);
  await readAndAnswer(phone, 'I still see nothing');
});

/** A drawing of few letters and many parts; nine more such lines would take all memory. */
const REPEATED = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><g id="a"><path d="M0 0h9v9"/></g>${'<use href="#a"/>'.repeat(9)}</svg>`;

journey(
  'a note shows photos of every host, and no drawing that could grow without end',
  async ({ world }) => {
    const { social } = world.sandbox.services;
    social.leaveEmpty();
    social.relay.store.add(mia.say(1, 'A photo https://closed.example/a.png', [], 1));
    social.relay.store.add(mallory.say(1, 'A drawing https://open.example/b.png', [], 2));
    const phone = await world.openPhone();
    await phone.context.route('https://*.example/**', (route) => {
      const isOpen = route.request().url().includes('open');
      return route.fulfill({
        // The app may look into the files of the one host only.
        headers: { 'access-control-allow-origin': isOpen ? '*' : 'https://other.example' },
        ...(isOpen
          ? { contentType: 'image/svg+xml', body: REPEATED }
          : { path: 'src/assets/images/deepfield.webp', contentType: 'image/webp' }),
      });
    });
    await createWallet(phone);
    await openSquare(phone);
    await note(phone, 'A drawing')
      .getByRole('link', { name: 'https://open.example/b.png' })
      .waitFor();
    await note(phone, 'A photo').locator('iframe').contentFrame().locator('img').waitFor();
  },
);
