// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Dimensions } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { forgetDiag, loadDiag } from '../core/diagnostics.ts';
import { mulberry32 } from '../core/mulberry32.ts';
import { mutate, pick } from '../core/test-mutations.ts';
import { settings } from '../settings.ts';
import { ThemeProvider } from '../ui/theme.tsx';
import { type ConversationKey, isGroupKey } from './chat-state.ts';
import { getChatState, setChatOwner } from './chat-store.ts';
import { addContact, clearContacts } from './contacts.ts';
import { REACTION_EMOJI } from './envelope.ts';
import { createGroup } from './groups.ts';
import type { HandledWrap } from './incoming.ts';
import { appendIncoming } from './incoming.ts';
import { parseEnvelope } from './parse-envelope.ts';
import { ChatScreen } from './screens/ChatScreen.tsx';
import { PeopleScreen } from './screens/people/PeopleScreen.tsx';
import { testKey, testWrap } from './test-messages.ts';

const [me, ann, stranger] = [testKey(1), testKey(2), testKey(3)];
const gid = 'boat-trip';
/** The base64 ends within a byte, which browsers and `atob` reject. */
const BROKEN_PHOTO = {
  ...{ dadu: 1, t: 'image', a: 'jpeg', w: 10, h: 10 },
  x: '/9j/wgARCAAUABQDAAAAAAAAA',
};

beforeEach(() => {
  vi.stubGlobal('fetch', () => Promise.reject(new TypeError('no network')));
  // The window is so high that all messages of a conversation are drawn at once.
  const window = { width: 390, height: 100_000, scale: 1, fontScale: 1 };
  vi.spyOn(Dimensions, 'get').mockReturnValue(window);
  startAnew();
});
afterEach(cleanup);

/**
 * Packs a content into a group message. The inner content travels as text in x, so objects are
 * turned into JSON first, while plain text stays as it is.
 */
const inGroup = (content: unknown, id = gid) => ({
  ...{ dadu: 1, t: 'grp', gid: id, n: 'Boat trip', ms: [me, ann], c: ann },
  x: typeof content === 'string' ? content : JSON.stringify(content),
});

test.each([
  ['a conversation', BROKEN_PHOTO, stranger],
  ['a group whose id an outsider knows', inGroup(BROKEN_PHOTO), `g:${gid}`],
])('a broken photo doesn’t break %s', async (_, content, key) => {
  createGroup(gid, 'Boat trip', [me, ann], ann);
  appendIncoming([testWrap(stranger, JSON.stringify(content))]);
  // This second message shows that the rest of the conversation is still drawn beside the broken
  // photo.
  appendIncoming([testWrap(stranger, isGroupKey(key) ? JSON.stringify(inGroup('Hi')) : 'Hi')]);
  const { container } = drawChat(key);
  // The test environment doesn't decode images, so the error that a browser would report for the
  // photo is fired by hand.
  fireEvent.error(container.querySelector('img') as Element);
  screen.getByText('Photo');
  screen.getByRole('button', { name: /: Hi, / });
  screen.getByPlaceholderText('Message');
  expect(await findFailures()).toEqual([]);
});

const token = (digit: string) => `st_${digit.repeat(40)}`;
const url = `${settings.payOrigin}/transfer/${token('a')}`;
const code = 'ABCD2345';
const money = { url, c: code, a: 'usdc_base', g: 'Best wishes!', gid };
const pid = '0123456789abcdef';
const ks = [
  [token('a'), code],
  [token('b'), code],
];
const file = { r: `https://${settings.chatHost}/uploads/1`, y: 'k'.repeat(43) };
const handedOver = { f: testKey(9), s: 1000, y: 'k'.repeat(43) };
const quote = { s: ann, x: 'At noon?', a: 1_700_000_000 };

/** One valid content of each kind. */
const CONTENTS: readonly unknown[] = [
  'Lunch at noon, see https://example.org',
  { dadu: 1, t: 'msg', q: quote, x: 'At one' },
  { dadu: 1, t: 'react', w: testKey(8), e: REACTION_EMOJI[0], gid },
  { dadu: 1, t: 'joined', pk: ann, gid },
  { dadu: 1, t: 'redpacket', ...money },
  { dadu: 1, t: 'redpacket', pid, n: 2, ks, a: 'usdc_base', g: 'Good luck', gid },
  { dadu: 1, t: 'claimed', tk: token('a'), pid, gid },
  { dadu: 1, t: 'transfer', ...money },
  { dadu: 1, t: 'voice', a: 'amrwb', d: 5000, x: 'IyFBTVItV0IK' },
  BROKEN_PHOTO,
  { dadu: 1, t: 'file', k: 'voice', a: 'amrwb', d: 5000, ...file },
  { dadu: 1, t: 'file', k: 'image', a: 'jpeg', w: 640, h: 480, ...file },
  { dadu: 1, t: 'p2pfile', k: 'voice', a: 'amrwb', d: 5000, ...handedOver },
  { dadu: 1, t: 'p2pfile', k: 'image', a: 'jpeg', w: 640, h: 480, ...handedOver },
];

type Sent = { readonly content: string; readonly at: number };

test('every screen can draw whatever strangers send', async () => {
  // The fixed seed makes each run take the same random choices, so a failing batch can be
  // repeated, apart from times based on the clock.
  const random = mulberry32(44);
  for (let round = 0; round < 20; round += 1) {
    const batch = Array.from({ length: 100 }, () => drawSent(random));
    // Messages are drawn 100 at a time to save time. Only when a batch fails is each one drawn
    // alone, so that the expectation names the culprit.
    if ((await drawAll(batch)).length === 0) continue;
    for (const sent of batch) expect(await drawAll([sent]), JSON.stringify(sent)).toEqual([]);
    // Reached if each message passes alone, so the failure needs several of them together.
    throw new Error(`only together: ${JSON.stringify(batch)}`);
  }
}, 120_000);

function drawSent(random: () => number): Sent {
  let content = mutate(random, pick(random, CONTENTS));
  // Invalid contents are shown as plain text. A few of those are enough, so most are replaced.
  while (!parseEnvelope(JSON.stringify(content)) && random() < 0.95) {
    // The replacement is mutated too and may again be invalid. The loop ends at a valid content
    // or, with a chance of 5 percent per check, at an invalid one.
    content = mutate(random, pick(random, CONTENTS));
  }
  const isForGroup = random() < 0.4;
  // Plain JavaScript objects treat the key __proto__ specially, which can upset code that keeps
  // groups in a record by their id.
  const wrapped = isForGroup ? inGroup(content ?? '', pick(random, [gid, '__proto__'])) : content;
  // In about 30 percent of the group messages the wrapper is mutated as well, so that its own
  // fields can be damaged and not only the inner content.
  const sent = isForGroup && random() < 0.3 ? mutate(random, wrapped) : wrapped;
  const at = random() < 0.2 ? mutate(random, Date.now() / 1000) : undefined;
  // JSON.stringify returns undefined for undefined, hence the empty text. A mutated time is kept
  // if it is any number but NaN, even a negative or huge one; otherwise the current time is used.
  return {
    content: typeof sent === 'string' ? sent : (JSON.stringify(sent) ?? ''),
    at: typeof at === 'number' && !Number.isNaN(at) ? at : Date.now() / 1000,
  };
}

/** Draws every screen that shows received content. Returns the contents that failed. */
async function drawAll(batch: readonly Sent[]): Promise<readonly string[]> {
  startAnew();
  const wraps = batch.map(({ content, at }): HandledWrap => testWrap(stranger, content, { at }));
  appendIncoming(wraps);
  // The first content also serves as Ann's name, so that the people screen has to draw a
  // stranger's text too.
  addContact(ann, batch[0]?.content);
  for (const key of Object.keys(getChatState().convs)) {
    drawChat(key);
    if (isGroupKey(key)) fireEvent.click(screen.getByLabelText(/Group info$/));
    // Without this, the next screen would be added to the same document, and the getBy queries,
    // which demand exactly one match, could find two.
    cleanup();
  }
  drawChat();
  fireEvent.change(screen.getByPlaceholderText('Search chats'), { target: { value: 'a' } });
  cleanup();
  draw(<PeopleScreen onOpenChat={() => {}} />);
  cleanup();
  return findFailures();
}

function startAnew(): void {
  forgetDiag();
  clearContacts();
  // The owner passes through null, so that setting the same key again is a change and not a
  // repetition.
  setChatOwner(null);
  setChatOwner(me);
}

const draw = (content: React.ReactNode) => render(<ThemeProvider>{content}</ThemeProvider>);

const drawChat = (key?: ConversationKey) =>
  draw(<ChatScreen sessionToken="open" initialWith={key} onPush={() => {}} />);

/**
 * Drawing errors are looked up in the diagnostic log, where their messages start with "draw:".
 * startAnew forgets the log first, so failures of an earlier batch don't count again.
 */
const findFailures = async () =>
  (await loadDiag()).map(({ msg }) => msg).filter((msg) => msg.startsWith('draw:'));
