/*
 * Messages from unknown keys are sent to a phone over a direct connection to the sandbox's chat
 * relay. One journey checks that a photo which can't be decoded leaves a private chat and a group
 * usable, also after a restart. The other checks that opening a stranger's messages sends nothing
 * back. Both then read the list of conversations, whose rows show the unread count and the latest
 * text.
 */
import { decode } from 'nostr-tools/nip19';
import { wrapEvent } from 'nostr-tools/nip59';
import { generateSecretKey } from 'nostr-tools/pure';
import { expect } from 'vitest';
import { connectLocal } from '../sandbox/chat/test-socket.ts';
import { decodeGroupCode } from '../src/chat/group-code.ts';
import { button, field, joinChat, message, openTab, photosOf, press, write } from './chat-steps.ts';
import { journey, type Phone, type World } from './kit.ts';

/** This JPEG is cut off, so no browser can show it. */
const BROKEN_PHOTO =
  '{"dadu":1,"t":"image","a":"jpeg","w":10,"h":10,"x":"/9j/wgARCAAUABQDAAAAAAAAA"}';

/** Sends a message with a new, unknown key. */
async function sendAsStranger({ sandbox }: World, npub: string, content: string): Promise<void> {
  // Decoding an npub gives the public key as a hex string. The type covers other kinds of codes
  // too, hence the cast.
  const recipient = decode(npub).data as string;
  const rumor = { kind: 14, tags: [['p', recipient]], content };
  // A new key is made for every call, so two messages come from two strangers and land in two
  // conversations.
  const wrap = wrapEvent(rumor, generateSecretKey(), recipient);
  const socket = connectLocal(sandbox.port)(sandbox.services.chat.relays[0]?.url ?? '');
  await new Promise((resolve) => socket.addEventListener('open', resolve));
  // Listens before sending, or a quick answer could be missed. The first message from the relay
  // counts as the answer, whatever it says.
  const isTaken = new Promise((resolve) => socket.addEventListener('message', resolve));
  socket.send(JSON.stringify(['EVENT', wrap]));
  await isTaken;
  socket.close();
}

/** Checks that the broken photo is replaced by a label, and that the conversation continues. */
async function answerPhoto(phone: Phone, text: string): Promise<void> {
  // Expects the conversation to be open, and leaves the phone on the list again.
  await photosOf(phone, 'npub').getByText('Photo', { exact: true }).waitFor();
  await write(phone, text);
  await press(phone, 'Back to conversations');
}

journey('a damaged photo doesn’t break the conversation', async ({ world }) => {
  const phone = await world.openPhone();
  const npub = await joinChat(phone);

  await press(phone, 'New group');
  await field(phone, 'Group name').fill('Boat trip');
  await field(phone, 'handle@chat.dadu.localhost or npub').fill('b0'.repeat(32));
  await press(phone, 'Add member');
  await press(phone, 'Create group');
  await press(phone, 'Group info');
  await press(phone, 'Invite code');
  // The invite code holds the group's id and members, which the message to the group has to
  // repeat.
  const code = await phone.page.getByText(/^tjoin1/).textContent();
  await phone.page.keyboard.press('Escape');
  await write(phone, 'Who comes along');
  await press(phone, 'Back to conversations');

  const { id: gid, name: n, members: ms, creator: c } = decodeGroupCode(code ?? '') ?? {};
  // The photo is JSON inside JSON: it travels as a string in the group message and is parsed in a
  // second step.
  const toGroup = JSON.stringify({ dadu: 1, t: 'grp', gid, n, ms, c, x: BROKEN_PHOTO });
  await sendAsStranger(world, npub, BROKEN_PHOTO);
  await sendAsStranger(world, npub, toGroup);

  await press(phone, /^npub1.*1 unread, Photo/);
  await answerPhoto(phone, 'Who are you');
  // The stranger's message must appear in the existing group, not as a conversation of its own.
  await press(phone, /^Boat trip.*1 unread, Photo/);
  await answerPhoto(phone, 'Who was that');

  // After the restart, the damaged photos have to be displayed once more when the conversations
  // open.
  await phone.restart();
  await press(phone, 'Unlock');
  await openTab(phone, 'Chat');
  await press(phone, /You: Who are you/);
  await answerPhoto(phone, 'Once more');
  await press(phone, /You: Who was that/);
  // The group's earlier message must still be there next to the photo.
  await message(phone, 'You', 'Who comes along').waitFor();
  await answerPhoto(phone, 'And again');
  await button(phone, /^npub1.*You: Once more/).waitFor();
});

journey('a stranger doesn’t learn whether his message was opened', async ({ world }) => {
  const phone = await world.openPhone();
  const npub = await joinChat(phone);
  // Plain text and the app's own message format have to be treated alike.
  await sendAsStranger(world, npub, 'From another program');
  await sendAsStranger(world, npub, '{"dadu":1,"t":"msg","x":"From this app"}');
  for (const text of ['From another program', 'From this app']) {
    await press(phone, new RegExp(`1 unread, ${text}`));
    await message(phone, 'npub', text).waitFor();
    await press(phone, 'Back to conversations');
  }
  // There is no event for something that must not happen, so a late receipt gets a second to
  // arrive.
  await phone.page.waitForTimeout(1000);
  const frames = world.sandbox.services.chat.relays.flatMap(({ received }) => received);
  // The two frames are the stranger's own messages. A receipt from the phone would be wrapped in
  // the same kind and make three.
  expect(frames.filter((text) => /^\["EVENT".*"kind":1059/.test(text))).toHaveLength(2);
});
