/*
 * Checks the chat store through its public functions: the tests file messages, change the state
 * and compare what `getChatState` and the lists derived from it return. The store, the inbox and
 * the contacts are shared by all tests, so they are emptied before each one. Message dates are
 * small numbers of seconds, far in the past, so `appendOutgoing` doesn't cap them at the present.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { buildReplyEnvelope } from './build-envelope.ts';
import {
  appendOutgoing,
  deleteMessage,
  getChatState,
  isPinned,
  markConversationRead,
  mergeReadAt,
  renameWrap,
  setChatOwner,
  subscribeChat,
  togglePin,
} from './chat-store.ts';
import { addContact, clearContacts } from './contacts.ts';
import {
  conversationActivity,
  filterConversations,
  unsavedConversationPeerCount,
} from './conversations.ts';
import { advanceRelayCursor, getRelayCursor, isWrapHandled } from './inbox.ts';
import { appendIncoming } from './incoming.ts';
import { testKey, testWrap } from './test-messages.ts';

const [me, ann, bob, cyd] = [testKey(1), testKey(2), testKey(3), testKey(4)];

beforeEach(() => {
  // `setChatOwner` returns early for the current owner, so the detour through null is what empties
  // the chats and the inbox.
  setChatOwner(null);
  setChatOwner(me);
  clearContacts();
});

test('a new owner finds no chats of the former one, and the same owner finds all of his', () => {
  const wrap = testWrap(ann, 'hi');
  appendIncoming([wrap]);
  advanceRelayCursor('wss://r', 5);
  const before = getChatState();
  expect(setChatOwner(me)).toBe(false);
  expect(getChatState()).toBe(before);
  expect(setChatOwner(bob)).toBe(true);
  expect(getChatState()).toMatchObject({ owner: bob, convs: {}, readAt: {} });
  expect([isWrapHandled(wrap.id), getRelayCursor('wss://r')]).toEqual([false, 0]);
});

test('a relay cursor only moves forward, and never into the future', () => {
  advanceRelayCursor('wss://r', 5);
  advanceRelayCursor('wss://r', 4);
  expect(getRelayCursor('wss://r')).toBe(5);
  advanceRelayCursor('wss://r', 2 ** 40);
  expect(getRelayCursor('wss://r')).toBeLessThanOrEqual(Date.now() / 1000);
  expect(getRelayCursor('wss://other')).toBe(0);
});

test('a change keeps the same objects for all lists that it doesn’t affect', () => {
  for (const key of [ann, bob]) appendOutgoing(key, `to ${key}`, 'hi', 5);
  const before = getChatState();
  renameWrap(`to ${ann}`, 'new');
  expect(getChatState().convs[ann]).toMatchObject([{ wrapId: 'new', text: 'hi' }]);
  deleteMessage(ann, 'new');
  expect(getChatState().convs[ann]).toEqual([]);
  // The old snapshot still holds its message, because a change builds a new list instead of
  // editing this one.
  expect(before.convs[ann]).toHaveLength(1);
  expect(getChatState().convs[bob]).toBe(before.convs[bob]);
});

test('read marks only move forward, and listeners are called only if one moved', () => {
  appendIncoming([testWrap(ann, 'new', { at: 200 }), testWrap(ann, 'slow clock', { at: 150 })]);
  // The user's own message at 900 doesn't count, so the mark stops at 200, the newest date from
  // Ann.
  appendOutgoing(ann, 'w', 'mine', 900);
  markConversationRead(ann);
  expect(getChatState().readAt[ann]).toBe(200);
  const listener = vi.fn();
  const unsubscribe = subscribeChat(listener);
  markConversationRead(ann);
  markConversationRead(bob);
  // No mark moves: 200 equals Ann's mark, 0 equals the default for a conversation without one, an
  // empty key is dropped and NaN isn't finite.
  expect(mergeReadAt({ [ann]: 200, [bob]: 0, '': 5, [cyd]: Number.NaN })).toBe(false);
  expect(listener).not.toHaveBeenCalled();
  expect(mergeReadAt({ [ann]: 201, [bob]: 7 })).toBe(true);
  expect(getChatState().readAt).toEqual({ [ann]: 201, [bob]: 7 });
  unsubscribe();
});

test('conversations are sorted with pinned ones first, then by date, and found by name, key and words', () => {
  // If photos weren't skipped, the search for "word" below would also find this base64.
  const photo = `{"dadu":1,"t":"image","a":"jpeg","w":9,"h":9,"x":"${'word'.repeat(1000)}"}`;
  appendOutgoing(ann, 'a', buildReplyEnvelope('A Word', { s: me, x: 'quote', a: 1 }), 10);
  appendOutgoing(bob, 'b', 'other', 20);
  appendOutgoing(cyd, 'c', photo, 30);
  expect(togglePin(ann)).toBe(true);
  expect(togglePin('nobody')).toBe(false);
  const find = (search: string) =>
    filterConversations(getChatState(), search, (key) => (key === bob ? 'Bob' : key)).map(
      ({ key }) => key,
    );
  // A blank search finds everything. Ann comes first despite the oldest date, 10, because she is
  // pinned; then 30 comes before 20.
  expect(find(' ')).toEqual([ann, cyd, bob]);
  expect(find('word ')).toEqual([ann]);
  expect(find('BOB')).toEqual([bob]);
  expect(find(cyd)).toEqual([cyd]);
  // The search finds neither the fields of an envelope nor a photo's base64.
  expect(find('dadu')).toEqual([]);
  expect([togglePin(ann), isPinned(ann)]).toEqual([false, false]);
  expect(find('')).toEqual([cyd, bob, ann]);
});

test('activity shows the newest message from others, and unsaved peers are listed', () => {
  appendIncoming([testWrap(ann, 'hi', { at: 5 })]);
  appendOutgoing(ann, 'a', 'ho', 9);
  appendOutgoing(bob, 'b', 'alone', 7);
  appendOutgoing('g:1', 'g', 'all', 1, me);
  // Ann is listed with her own message at 5, not the user's reply at 9, so Bob's 7 comes first.
  // Bob never wrote, so the user's message is shown, with Bob's key as the actor because it has no
  // sender.
  expect(conversationActivity()).toEqual([
    { key: bob, count: 0, actor: bob, text: 'alone', at: 7 },
    { key: ann, count: 1, actor: ann, text: 'hi', at: 5 },
    { key: 'g:1', count: 0, actor: me, text: 'all', at: 1 },
  ]);
  expect(unsavedConversationPeerCount()).toBe(2);
  addContact(ann);
  expect(unsavedConversationPeerCount()).toBe(1);
});
