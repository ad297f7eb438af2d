/*
 * Checks that unsent text survives restarts and failed sending, and goes away once its message was
 * filed. A restart is imitated by saving the drafts as JSON, emptying both stores and reading the
 * JSON back. The owner is part of each draft's slot, so it is set again before every test.
 */
import { beforeEach, expect, test } from 'vitest';
import { buildReplyEnvelope } from './build-envelope.ts';
import { appendOutgoing, setChatOwner } from './chat-store.ts';
import {
  changeDraft,
  clearDrafts,
  draftsToJson,
  forgetSentDrafts,
  getDraft,
  hydrateDrafts,
  takeDraft,
} from './drafts.ts';
import { testKey } from './test-messages.ts';

const [me, ann, bob] = [testKey(1), testKey(2), testKey(3)];
const reply = { s: ann, x: 'Lunch?', a: 5 };

beforeEach(() => {
  clearDrafts();
  setChatOwner(me);
});

function restart(): void {
  const stored = draftsToJson();
  clearDrafts();
  hydrateDrafts(stored);
}

test('a draft is restored after a restart, even if it was just being sent', () => {
  changeDraft(ann, { text: 'a long letter', reply });
  changeDraft(bob, { text: 'hello' });
  const settle = takeDraft(bob);
  restart();
  expect(getDraft(ann)).toEqual({ text: 'a long letter', reply });
  expect(getDraft(bob).text).toBe('hello');

  changeDraft(bob, { text: '' });
  // The restart emptied the leaving drafts, so this late call finds nothing under its slot and
  // returns without touching the field.
  settle(true);
  restart();
  expect(getDraft(bob).text).toBe('');
});

test('an unsent text returns to the input field, but not after the wallet was erased', () => {
  for (const [isErased, text] of [
    [false, 'hello'],
    [true, ''],
  ] as const) {
    changeDraft(bob, { text: 'hello' });
    const settle = takeDraft(bob);
    if (isErased) clearDrafts();
    settle(false);
    expect(getDraft(bob).text).toBe(text);
  }
});

test('the valid part of damaged drafts is restored', () => {
  // Ann's quote lacks x and a, so only her reply becomes null. Bob's text is a number, so his
  // whole entry is skipped.
  hydrateDrafts(`{"${me} ${ann}": {"text": "hi", "reply": {"s": 1}}, "${me} ${bob}": {"text": 5}}`);
  expect([getDraft(ann), getDraft(bob).text]).toEqual([{ text: 'hi', reply: null }, '']);
  hydrateDrafts('[');
  expect(getDraft(ann).text).toBe('');
});

test('a message that was sent before the app ended is no longer a draft', () => {
  for (const [key, text] of [
    [ann, 'a long letter'],
    [bob, 'another'],
  ] as const) {
    changeDraft(key, { text: ` ${text}`, reply });
    // Both conversations get the same sent text. Ann's draft equals it after trimming and is
    // deleted; Bob's differs and stays, with its leading space.
    appendOutgoing(key, key, buildReplyEnvelope('a long letter', reply), 5);
  }
  restart();
  forgetSentDrafts();
  expect([getDraft(ann).text, getDraft(bob).text]).toEqual(['', ' another']);
});
