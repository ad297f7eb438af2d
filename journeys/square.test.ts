/*
 * The public square is used by one or two phones that share a sandbox relay. Journeys write
 * through the app and then look at the other phone, at the relay's store, or at the same phone
 * after a restart. Conditions such as an empty square, a refusing relay or a week of missed notes
 * are set on the relay directly. The small helpers at the top work on the topmost page, because
 * opened pages stay stacked over the square.
 */
import { expect } from 'vitest';
import { jonas, lena, mia, toNote } from '../sandbox/social/people.ts';
import { button, field, openTab, press } from './chat-steps.ts';
import { journey, type Phone, type World } from './kit.ts';
import { createWallet, importWallet, inWallet, keepNewPhrase, logIn, seePassing } from './steps.ts';

async function openSquare(phone: Phone): Promise<void> {
  await openTab(phone, 'Chat');
  await press(phone, /^Square$/);
  await field(phone, 'Say something on the square').waitFor();
}

/**
 * Returns without waiting for the note to be sent, so it also serves offline and when the relay
 * refuses.
 */
async function post(phone: Phone, text: string): Promise<void> {
  await field(phone, 'Say something on the square').fill(text);
  await press(phone, /^Post$/);
}

/** A note on the topmost page that contains or quotes this text. */
const note = ({ page }: Phone, text: string) =>
  page.getByRole('article').filter({ hasText: text }).last();

/**
 * The key goes to the group itself, so it doesn't matter which link or button lies in the middle
 * of the note.
 */
const openThread = (phone: Phone, text: string) =>
  note(phone, text).getByRole('group', { name: 'Show this thread' }).last().press('Enter');

/**
 * Escape stands in for the back button and closes one layer.
 */
const goBack = ({ page }: Phone) => page.keyboard.press('Escape');

/**
 * Reads what the relay has stored, not what a phone displays. Without an author, events by
 * everyone count.
 */
const published = ({ sandbox }: World, kind: number, by?: string) =>
  sandbox.services.social.relay.store
    .all()
    .filter((event) => event.kind === kind && (!by || event.pubkey === by));

journey('two users post, reply, react and repost, and get notifications', async ({ world }) => {
  // Comes before the phones open, so that the first visit finds no notes and shows the text for an
  // empty square.
  world.sandbox.services.social.leaveEmpty();
  const [ann, bob] = [await world.openPhone(), await world.openPhone({ which: 2, theme: 'dark' })];
  await createWallet(ann);
  await openSquare(ann);
  await ann.page.getByText('The square is quiet.').waitFor();
  // The wait for the file chooser starts before the press, or the event could be missed.
  const choosing = ann.page.waitForEvent('filechooser');
  await press(ann, 'Photo');
  await (await choosing).setFiles('src/assets/images/deepfield.webp');
  await ann.page.getByText('Photo attached').waitFor();
  await post(ann, 'Who comes to the lake? #swim');
  await note(ann, 'Who comes to the lake?').getByRole('button', { name: 'Photo' }).waitFor();
  // An empty field shows that the composer was cleared after posting.
  expect(await field(ann, 'Say something on the square').inputValue()).toBe('');

  await createWallet(bob);
  await openSquare(bob);
  await note(bob, 'lake').getByRole('button', { name: 'Repost' }).click();
  await note(bob, 'lake').getByRole('button', { name: 'React' }).click();
  await press(bob, 'React ❤️');
  await note(bob, 'lake').getByRole('button', { name: 'React ❤️ 1' }).waitFor();
  await openThread(bob, 'lake');
  await field(bob, 'Reply...').fill('Me, at noon');
  await press(bob, /^Reply$/);
  await note(bob, 'Me, at noon').waitFor();

  // The back button closes the newest layer first.
  await bob.page.getByRole('link', { name: '#swim' }).last().press('Enter');
  const heading = (name: string) => bob.page.getByRole('heading', { name, exact: true });
  await heading('#swim').waitFor();
  const found = bob.page.getByRole('dialog').last().getByRole('article');
  // The first button of a note is its author, and it opens the profile with the Follow button.
  await found.getByRole('button').first().click();
  // Listed from the newest layer to the oldest: profile, hashtag, thread. If one press closed two
  // layers, the wait for the next one would fail.
  for (const layer of [button(bob, 'Follow'), heading('#swim'), heading('Thread')]) {
    await layer.waitFor();
    await goBack(bob);
    await layer.waitFor({ state: 'detached' });
  }

  await press(ann, 'Go back');
  await press(ann, 'Notifications');
  for (const deed of ['replied to your note, Me, at noon', 'reacted to your note, ❤️', 'reposted']) {
    await button(ann, new RegExp(deed)).waitFor();
  }
  await press(ann, /replied to your note/);
  await ann.page.getByRole('dialog').getByText('Me, at noon').waitFor();
  // The thread doesn't list answers to replies, so a notice says that this one was sent.
  await button(ann, /^Reply$/)
    .first()
    .click();
  // The first Reply button opened this field. The last one, pressed next, belongs to the composer.
  await field(ann, 'Reply...').fill('Bring a towel');
  await button(ann, /^Reply$/)
    .last()
    .click();
  await ann.page.getByText('Sent', { exact: true }).waitFor();
  // Deleting takes two presses on buttons of the same name.
  await press(ann, 'Delete note');
  await press(ann, 'Delete note');
  // Bob's phone has to drop the note too, so the deletion must have passed through the relay.
  await note(bob, 'Who comes to the lake?').waitFor({ state: 'detached' });
});

journey(
  'a note written offline is sent after the next start, and a draft is kept',
  async ({ world }) => {
    const phone = await world.openPhone();
    await createWallet(phone);
    await openSquare(phone);
    await note(phone, 'Saturday market').waitFor();
    await phone.setOnline(false);
    await post(phone, 'Greetings from the tunnel');
    await seePassing(phone, 'Queued - it sends when the relay connects.');
    await note(phone, 'tunnel').waitFor();
    // The draft is typed after the other note was queued, so one restart tests both.
    await field(phone, 'Say something on the square').fill('Half a');
    await phone.setOnline(true);
    await phone.restart();
    await press(phone, 'Unlock');
    await inWallet(phone);
    // Asks the relay, because the phone already showed the note while it was only queued.
    const isOut = () => published(world, 1).some(({ content }) => content.includes('tunnel'));
    await expect.poll(isOut).toBe(true);
    await openSquare(phone);
    await note(phone, 'tunnel').waitFor();
    expect(await field(phone, 'Say something on the square').inputValue()).toBe('Half a');
  },
);

journey('a refused note shows the reason, and can be signed and sent again', async ({ world }) => {
  const { relay } = world.sandbox.services.social;
  const phone = await world.openPhone();
  await createWallet(phone);
  await openSquare(phone);
  await note(phone, 'Saturday market').waitFor();
  // The relay refuses from here on, so the note must be posted after this line.
  relay.judge(() => ({ refuse: 'invalid: created_at is too far in the future' }));
  await post(phone, 'Hello from tomorrow');
  await note(phone, 'Hello from tomorrow').getByText('clock is wrong').waitFor();
  // The relay has to accept notes again before the retry, or the same refusal would come back.
  relay.judge(() => 'take');
  await note(phone, 'Hello from tomorrow').getByRole('button', { name: 'Try again' }).click();
  await note(phone, 'Hello from tomorrow').getByText('Sent').waitFor();
  expect(published(world, 1).some(({ content }) => content === 'Hello from tomorrow')).toBe(true);
});

journey(
  'a second phone with the same phrase adds to the follow list of the first one',
  async ({ world }) => {
    // Waiting for Unfollow shows that the press took effect. Going back then uncovers the square,
    // whose tabs are used later.
    const follow = async (phone: Phone, text: string) => {
      await openSquare(phone);
      await note(phone, text).getByRole('button').first().click();
      await press(phone, /^Follow$/);
      await button(phone, 'Unfollow').waitFor();
      await goBack(phone);
    };
    const first = await world.openPhone();
    await importWallet(first);
    await follow(first, 'Up at five');
    const second = await world.openPhone({ which: 2 });
    await importWallet(second);
    await follow(second, 'Fees are low');
    // Kind 3 is a follow list. Those of Mia and Lena are left out, so that they can't satisfy the
    // check below.
    const lists = () =>
      published(world, 3).filter(({ pubkey }) => ![mia.key, lena.key].includes(pubkey));
    // A list has one tag for each followed key. If the second phone had replaced the list instead
    // of adding to it, there would be one tag, not two.
    await expect.poll(() => lists().some(({ tags }) => tags.length === 2)).toBe(true);

    await second.page.getByRole('tab', { name: 'Following' }).click();
    await note(second, 'Three blocks in a minute').waitFor();
    await first.page.getByRole('tab', { name: 'Following' }).click();
    await note(first, 'Up at five').waitFor();
  },
);

journey('after a week offline the newest notes and reactions show', async ({ world }) => {
  const { social } = world.sandbox.services;
  social.leaveEmpty();
  // Ages are given in minutes, so 8 * day is 11,520 and lies more than a week back.
  const day = 24 * 60;
  social.relay.store.add(mia.say(1, 'Before the holidays', [], 8 * day));
  const phone = await world.openPhone();
  await createWallet(phone);
  await openSquare(phone);
  await note(phone, 'Before the holidays').waitFor();
  // With the page closed, the phone misses everything that is added below.
  await phone.page.close();

  // Counts down, so the oldest note is stored first: News 200 is 6,000 minutes old, News 1 only
  // 30.
  for (let at = 200; at > 0; at -= 1) {
    const said = jonas.say(1, `News ${at}`, [], at * 30);
    social.relay.store.add(said);
    // Each reaction is a minute younger than its note.
    social.relay.store.add(lena.say(7, '🙏', toNote(said), at * 30 - 1));
  }
  await phone.restart();
  await press(phone, 'Unlock');
  await inWallet(phone);
  await openSquare(phone);
  // The top note must be the very last one, and its reaction must have arrived as well, although
  // 200 of each were missed.
  const newest = phone.page.getByRole('article').first();
  await newest.getByText('News 1', { exact: true }).waitFor();
  await newest.getByRole('button', { name: 'React 🙏 1' }).waitFor();
});

journey('a user claims a handle, and is notified when it is mentioned', async ({ world }) => {
  const [ann, bob] = [await world.openPhone(), await world.openPhone({ which: 2 })];
  await press(ann, 'Get started');
  await logIn(ann.page, 'ann@example.com', 'secret');
  await keepNewPhrase(ann);
  const { people } = world.sandbox.services.accounts;
  // The account gets its public key some time after the login. The journey goes on only when the
  // key is there.
  await expect.poll(() => people.find('ann@example.com')?.pubkey).toBeTruthy();
  await openSquare(ann);
  await press(ann, 'Claim your name');
  // The back button doesn't close the wizard. Only its own buttons do.
  await goBack(ann);
  // This press works only if the wizard is still open after the attempt to go back.
  await press(ann, 'Skip');
  await post(ann, 'Hello, it is me');
  await note(ann, 'Hello, it is me').getByRole('button').first().click();
  await press(ann, 'Claim your name');
  // The capital and the underscore don't survive: Ann_07 becomes ann07, the form that Bob mentions
  // below.
  await field(ann, 'Handle').fill('Ann_07');
  await press(ann, 'Claim handle');
  await field(ann, 'Display name').fill('Ann of the lake');
  await press(ann, 'Continue');
  await press(ann, /^dadu, Follow$/);
  // The button keeps its place but changes its name, which confirms the follow.
  await button(ann, /^dadu, Following$/).waitFor();
  await press(ann, 'Done');
  await button(ann, 'Claim your name').waitFor({ state: 'detached' });

  await createWallet(bob);
  await openSquare(bob);
  await post(bob, 'Good morning @ann07 !');
  // The mention must have become a link that leads to the profile with Ann's display name.
  await bob.page.getByRole('link', { name: '@ann07' }).click();
  await bob.page.getByRole('dialog').getByText('Ann of the lake').waitFor();
  await press(bob, 'Message');
  await field(bob, 'Message').waitFor();
  await press(ann, 'Go back');
  await press(ann, 'Notifications');
  await button(ann, /mentioned you, Good morning @ann07/).waitFor();
});
