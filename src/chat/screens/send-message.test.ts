/*
 * Tests the way of a draft from the text field to the engine, with the real draft and chat stores
 * and two newly made people. `chatEngine.publish` is the one function that is replaced, so
 * messages are still built and wrapped, and its calls show how many wraps would go out. The stores
 * are shared by the whole module, which is why they are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { getChatState, setChatOwner } from '../chat-store.ts';
import { changeDraft, getDraft } from '../drafts.ts';
import { chatEngine } from '../engine/chat-engine.ts';
import { createGroup } from '../groups.ts';
import { contentOf } from '../read-envelope.ts';
import { testKey } from '../test-messages.ts';
import { contentOfDraft, sendDraft } from './send-message.ts';

const [ann, bob] = [await testPerson(), await testPerson()];
/**
 * Rejects when asked for the public key, so sending fails after `sendDraft` has already taken the
 * draft.
 */
const locked = { ...ann, myPubkey: () => Promise.reject(new Error('no session')) };
const reply = { s: bob.key, x: 'Lunch?', a: 5 };
/**
 * `sendContent` counts 'offline' as a success, so the draft isn't given back.
 */
const publish = vi.spyOn(chatEngine, 'publish').mockReturnValue('offline');

beforeEach(() => {
  setChatOwner(null);
  setChatOwner(ann.key);
  publish.mockClear();
  // Drafts belong to the current owner, so this must follow `setChatOwner(ann.key)` to clear hers.
  changeDraft(bob.key, { text: '', reply: null });
});

// A blank text gives '' even with a quote, and `sendDraft` then sends nothing. 4001 is one
// character more than `MAX_REPLY` allows with a quote.
test.each([
  [{ text: ' hi ', reply: null }, 'hi'],
  [{ text: ' ', reply }, ''],
  [{ text: 'hi', reply }, `{"dadu":1,"t":"msg","q":${JSON.stringify(reply)},"x":"hi"}`],
  [{ text: 'x'.repeat(4001), reply }, 'x'.repeat(4001)],
  // With an empty sender in the quote, the envelope would be invalid.
  [{ text: 'hi', reply: { ...reply, s: '' } }, 'hi'],
])('%o is sent as %j', (draft, content) => {
  expect(contentOfDraft(draft)).toBe(content);
});

test('the text field is empty at once, and gets the text back if it could not be signed', async () => {
  changeDraft(bob.key, { text: 'hello', reply });
  // Not awaited on purpose: the draft must be taken before the first `await` inside, as the next
  // line checks.
  const sending = sendDraft(locked, bob.key);
  expect(getDraft(bob.key)).toEqual({ text: '', reply: null });
  await sending;
  expect(getDraft(bob.key)).toEqual({ text: 'hello', reply });

  const again = sendDraft(locked, bob.key);
  changeDraft(bob.key, { text: 'typed meanwhile' });
  await again;
  expect(getDraft(bob.key).text).toBe('hello\ntyped meanwhile');
  expect(getChatState().convs).toEqual({});

  await sendDraft(ann, bob.key);
  expect(getDraft(bob.key).text).toBe('');
  expect(publish).toHaveBeenCalledTimes(1);
});

test('a text that is too long for the relays stays in the field', async () => {
  // JSON writes each line break with two characters.
  changeDraft(bob.key, { text: `a${'\n'.repeat(15_000)}a` });
  await sendDraft(ann, bob.key);
  // Escaped, the breaks take 30,000 characters, so this text is over the budget although 28,000
  // plain letters pass below.
  expect(getDraft(bob.key).text).toHaveLength(15_002);
  expect(publish).not.toHaveBeenCalled();
  changeDraft(bob.key, { text: 'a'.repeat(28_000) });
  await sendDraft(ann, bob.key);
  expect(publish).toHaveBeenCalledTimes(1);
});

test('each conversation and each user has drafts of its own', () => {
  changeDraft(bob.key, { text: 'for Bob' });
  expect(getDraft(testKey(5)).text).toBe('');
  setChatOwner(bob.key);
  expect(getDraft(bob.key).text).toBe('');
});

test('every group message has an id that all members share', async () => {
  const group = createGroup('g1', 'G', [bob.key], ann.key);
  for (const text of ['one', 'two']) {
    changeDraft('g:g1', { text });
    await sendDraft(ann, 'g:g1');
  }
  const contents = (getChatState().convs['g:g1'] ?? []).map(contentOf);
  expect(contents).toMatchObject([{ text: 'one' }, { text: 'two' }]);
  expect(new Set(contents.map(({ sharedId }) => sharedId)).size).toBe(2);
  // One wrap for each message, although the group has two members.
  expect(publish).toHaveBeenCalledTimes(2);
  expect(group?.members).toHaveLength(2);
});
