/*
 * Plays whole conversations in the app's real screens, with one to three phones that share a
 * sandbox. The tests find everything by its accessible name, so they also check what a screen
 * reader would say, such as unread counts and members. Most steps need no explicit wait, because a
 * press waits until its button is there, and `write` until the message is shown. What has no event
 * to wait for, such as a position or the text in a field, is polled. The camera test launches its
 * own browser, and therefore also closes it.
 */
import { expect } from 'vitest';
import { createFakeCamera, readCode } from './camera-kit.ts';
import {
  button,
  field,
  joinChat,
  message,
  openTab,
  photosOf,
  press,
  sendPhoto,
  startChat,
  write,
} from './chat-steps.ts';
import { KEYBOARD, showKeyboard } from './keyboard-kit.ts';
import { createWorld, journey, launchBrowser, type Phone } from './kit.ts';
import { createWallet } from './steps.ts';

/** Opens the actions of a message. The menu key does the same as a long press. */
const hold = (phone: Phone, text: string) => message(phone, 'npub', text).press('ContextMenu');

journey('two users write, answer and react, also while one is offline', async ({ world }) => {
  const [ann, bob] = [await world.openPhone(), await world.openPhone({ which: 2, theme: 'dark' })];
  // The phones join one after the other. Ann's key only has to be non-empty, and the result is
  // Bob's key.
  const bobKey = (await joinChat(ann)) && (await joinChat(bob));
  await startChat(ann, bobKey);
  await write(ann, 'Lunch at noon');
  // The row's name holds the unread count and the latest text, so this press also waits for the
  // delivery.
  await press(bob, /1 unread, Lunch at noon/);

  await hold(bob, 'Lunch at noon');
  await press(bob, 'Reply');
  await write(bob, 'At one');
  // The text becomes part of a regular expression, so `.*` finds the quoted message and the answer
  // within one name.
  await message(ann, 'npub', 'Lunch at noon.*At one').waitFor();
  await hold(ann, 'At one');
  await press(ann, '👍');
  await bob.page.getByText('👍', { exact: true }).waitFor();

  // While Bob is offline, messages wait in both directions: Ann's can't reach him, and his own is
  // shown as not sent yet.
  await bob.setOnline(false);
  await write(ann, 'Or at two');
  await write(bob, 'I am in a tunnel');
  await button(bob, /I am in a tunnel.*Not sent yet/).waitFor();
  // A draft belongs to its conversation, and is still there later.
  await field(bob, 'Message').fill('a draft');
  await press(bob, 'Back to conversations');
  // Bob opens a second conversation, with himself. Its field must be empty, or the draft would
  // have leaked from the one with Ann.
  await startChat(bob, bobKey);
  await expect.poll(() => field(bob, 'Message').inputValue()).toBe('');
  await press(bob, 'Back to conversations');
  await bob.setOnline(true);
  await press(bob, /1 unread, Or at two/);
  await expect.poll(() => field(bob, 'Message').inputValue()).toBe('a draft');
  await hold(bob, 'Or at two');
  // The back button closes the sheet first, and then the conversation.
  for (const left of ['Copy text', 'Back to conversations']) {
    // Each button has to be there before Escape is pressed. In the second round this also proves
    // that the first Escape left the conversation open.
    await button(bob, left).waitFor();
    await bob.page.keyboard.press('Escape');
    await button(bob, left).waitFor({ state: 'detached' });
  }
  await message(ann, 'npub', 'I am in a tunnel').waitFor();
});

journey('a contact is found by his handle, and saved under another name', async ({ world }) => {
  const phone = await world.openPhone();
  const bob = world.sandbox.services.accounts.people.add('bob@example.org', 'secret');
  // Gives the account a handle and a public key of 64 hex digits. In npub form this key begins
  // with "npub1kzctp", which the row's name below has to show.
  Object.assign(bob, { handle: 'bob', pubkey: 'b0'.repeat(32) });
  await createWallet(phone);
  await openTab(phone, 'People');
  // The directory of handles is still loading.
  await field(phone, 'npub, handle@chat.dadu.localhost or public key').fill('Bob');
  await press(phone, 'Save contact');
  const row = button(phone, /^npub1kzctp…\w{4}, Bob/);
  await row.press('ContextMenu');
  // If the label occurs more than once, `last()` takes the field that comes last in the document.
  await field(phone, 'Contact name (optional)').last().fill('Robert');
  await press(phone, 'Rename');
  // The name that the user gave now comes first, and the handle stays behind it.
  await press(phone, /^Robert, Bob/);
  await write(phone, 'Hello');
  await openTab(phone, 'Chat');
  await button(phone, /^Robert, You: Hello/).waitFor();
  await openTab(phone, 'People');
  await button(phone, /^Robert, Bob/).press('ContextMenu');
  await press(phone, 'Remove contact');
  // Without the saved name, the row goes by the full address of the handle.
  await button(phone, /^bob@chat.dadu.localhost/).waitFor();
});

journey(
  'on a small phone the keyboard covers neither the text field nor the newest message',
  async ({ world }) => {
    const phone = await world.openPhone({ initScript: KEYBOARD });
    await phone.page.setViewportSize({ width: 320, height: 568 });
    // The phone writes to its own key, so one phone is enough. `joinChat` runs first, as its
    // result is the argument.
    await startChat(phone, await joinChat(phone));
    for (let at = 1; at <= 9; at += 1) await write(phone, `Note ${at}`);
    const bottomOf = async (name: RegExp) => {
      const box = await button(phone, name).boundingBox();
      // If the button has no box, the result is NaN. Each comparison with NaN is false, so the
      // poll goes on instead of passing by accident.
      return box ? box.y + box.height : Number.NaN;
    };
    // Only the left side is measured again with each poll. The right side is measured once, before
    // the polling starts.
    await expect.poll(() => bottomOf(/Note 9/)).toBeLessThan(await bottomOf(/^Send$/));
    await showKeyboard(phone, 260);
    // A keyboard of 260 px leaves the upper 308 px of the screen, and the button has to end within
    // them.
    await expect.poll(() => bottomOf(/^Send$/)).toBeLessThanOrEqual(568 - 260);
    await expect.poll(() => bottomOf(/Note 9/)).toBeLessThan(await bottomOf(/^Send$/));
    // The lower limit makes sure that the note wasn't pushed out at the top instead.
    await expect.poll(() => bottomOf(/Note 9/)).toBeGreaterThan(150);
    // The keyboard stays open for the next message.
    const isFocused = () =>
      field(phone, 'Message').evaluate((one) => one === document.activeElement);
    await field(phone, 'Message').fill('Note 10');
    // This taps instead of using `write`, because the touch itself must not take the focus from
    // the field.
    await button(phone, /^Send$/).tap();
    await message(phone, 'You', 'Note 10').waitFor();
    await expect.poll(() => isFocused()).toBe(true);

    // With the phone in landscape, a long text must not push the button behind the keyboard.
    await showKeyboard(phone, 0);
    await phone.page.setViewportSize({ width: 568, height: 320 });
    await field(phone, 'Message').fill('A long story '.repeat(40));
    await showKeyboard(phone, 162);
    // In landscape only 158 px remain above the keyboard.
    await expect.poll(() => bottomOf(/^Send$/)).toBeLessThanOrEqual(320 - 162);
    await field(phone, 'Message').fill('');
    await showKeyboard(phone, 0);
    await phone.page.setViewportSize({ width: 320, height: 568 });

    await press(phone, 'Back to conversations');
    // The list needs a second conversation, so that another row can slide under the finger below.
    await startChat(phone, 'b0'.repeat(32));
    await write(phone, 'Hello');
    await press(phone, 'Back to conversations');
    await expect.poll(() => bottomOf(/You: Note 10/)).toBeLessThan(568 - 56);
    // A long press pins the conversation to the top, so the finger lifts over another one, which must not
    // open.
    const held = await button(phone, /Open conversation$/)
      .last()
      .boundingBox();
    // Playwright's own tap lifts the finger at once. Raw touch events keep it down until the
    // conversation has moved.
    const finger = await phone.context.newCDPSession(phone.page);
    // The point lies 30 px below the top of the last row as measured before the press. The finger
    // stays there while the rows change places.
    const touchPoints = [{ x: 100, y: (held?.y ?? 0) + 30 }];
    await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await phone.page.getByText('Pinned to top').waitFor();
    await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    // The search is in lower case and has to find "Note 10" all the same.
    await field(phone, 'Search chats').fill('note');
    await showKeyboard(phone, 300);
    await expect.poll(() => bottomOf(/You: Note 10/)).toBeLessThan(568 - 300);
    await field(phone, 'Search chats').fill('nothing like it');
    await phone.page.getByText('No conversation matches.').waitFor();

    // The group's info has enough room even beside a long conversation.
    await showKeyboard(phone, 0);
    await field(phone, 'Search chats').fill('');
    await press(phone, 'New group');
    await field(phone, 'Group name').fill('Boat trip');
    await field(phone, 'handle@chat.dadu.localhost or npub').fill('b0'.repeat(32));
    await press(phone, 'Add member');
    await press(phone, 'Create group');
    await write(phone, Array(99).fill('A long story').join(' '));
    await press(phone, 'Group info');
    // Asks the browser which element is on top, 5 px inside the button's corner. If something
    // covers the button the answer is another element, and outside the window it is null, so both
    // give false.
    const isSeen = (element: Element) => {
      const { x, y } = element.getBoundingClientRect();
      return element.contains(document.elementFromPoint(x + 5, y + 5));
    };
    await expect.poll(() => button(phone, 'Invite code').evaluate(isSeen)).toBe(true);
  },
);

journey('three users write in a group, which one joined by scanning a code', async () => {
  const camera = createFakeCamera();
  // The camera is an argument of the browser's launch, so this test can't use the shared browser
  // of `journey`.
  const browser = await launchBrowser(camera.browserArgs);
  const world = await createWorld(browser);
  try {
    const ann = await world.openPhone();
    const bob = await world.openPhone({ which: 2 });
    const cyd = await world.openPhone({ permissions: ['camera'], theme: 'dark' });
    // The phones join in turn, and only Bob's key is kept, for adding him as a member.
    const [, bobKey] = [await joinChat(ann), await joinChat(bob), await joinChat(cyd)];

    await press(ann, 'New group');
    await field(ann, 'Group name').fill('Boat trip');
    await field(ann, 'handle@chat.dadu.localhost or npub').fill(bobKey);
    await press(ann, 'Add member');
    // A double press must create only one group.
    await button(ann, 'Create group').dblclick();
    await write(ann, 'Who comes along');
    await press(bob, /Boat trip, 2 members, 1 unread, Who comes along/);

    await press(ann, 'Group info');
    await press(ann, 'Invite code');
    const code = ann.page.getByRole('img', { name: 'Invite code' });
    // The film has to be written before Cyd opens her scanner, which shows what the file holds at
    // that moment.
    camera.show(await readCode(code));
    await ann.page.keyboard.press('Escape');
    await press(cyd, 'Scan');
    const invitation = cyd.page.getByRole('dialog', { name: 'Boat trip' });
    // Scanning only shows the invitation. The group still has two members, Ann and Bob, until Cyd
    // agrees.
    await invitation.getByText('2 members').waitFor();
    await invitation.getByRole('button', { name: 'Join a group' }).click();
    // The others learn of the new member at once, before she writes.
    for (const phone of [ann, bob]) await phone.page.getByText('· Joined the group').waitFor();
    await write(cyd, 'Me');
    // Bob hasn't written yet, so his phone accepts no files. He sees the preview that the message holds.
    await sendPhoto(ann);
    for (const phone of [bob, cyd]) await photosOf(phone, 'npub').locator('img').waitFor();
    // A tap opens the photo in full size.
    await photosOf(bob, 'npub').click();
    await press(bob, 'Close');
    await write(bob, 'And my dog');
    for (const phone of [ann, cyd]) await message(phone, 'npub', 'And my dog').waitFor();

    await hold(ann, 'And my dog');
    await press(ann, '❤️');
    for (const phone of [bob, cyd]) await phone.page.getByText('❤️', { exact: true }).waitFor();

    await openTab(ann, 'People');
    await button(ann, /^Boat trip/).waitFor();
    // A second group from the double press would give 2 here. The line above waits for the list,
    // so that the count isn't taken too early.
    await expect.poll(() => button(ann, /^Boat trip/).count()).toBe(1);

    await field(cyd, 'Message').fill('a long letter');
    // The restarted app is locked. After the unlock, the group with its three members, the sent
    // message and the draft all have to come from storage.
    await cyd.restart();
    await press(cyd, 'Unlock');
    await openTab(cyd, 'Chat');
    await press(cyd, /Boat trip, 3 members/);
    await message(cyd, 'You', 'Me').waitFor();
    await expect.poll(() => field(cyd, 'Message').inputValue()).toBe('a long letter');
  } finally {
    // Closes what depends on the others first: the phones, then their browser, and then the folder
    // with the film that the browser plays.
    await world.close();
    await browser.close();
    camera.remove();
  }
});
