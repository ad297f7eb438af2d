/*
 * These tests check that the chat state survives being split into named parts and read back.
 * chatToParts and hydrateChat are run against the real stores, which all the tests share, so a
 * hook resets them and files 230 messages before each test. Some tests compare the restored
 * content. Others compare part objects by identity, because a part that is the same object as
 * before needn't be written again.
 */
import { beforeEach, expect, test } from 'vitest';
import {
  appendOutgoing,
  deleteMessage,
  getChatState,
  markConversationRead,
  setChatOwner,
  togglePin,
} from './chat-store.ts';
import { createGroup } from './groups.ts';
import {
  advanceRelayCursor,
  getRelayCursor,
  isWrapHandled,
  markSecond,
  noteHandled,
} from './inbox.ts';
import { appendIncoming } from './incoming.ts';
import { chatToParts, hydrateChat } from './saved-chat.ts';
import { testKey, testWrap } from './test-messages.ts';

const [me, ann, bob] = [testKey(1), testKey(2), testKey(3)];
/**
 * hydrateChat takes JSON texts, not objects, so this plays the role of the storage. The default
 * argument is evaluated at each call and so reads the state of that moment.
 */
const asTexts = (parts = chatToParts()) =>
  new Map([...parts].map(([name, value]) => [name, JSON.stringify(value)]));

/**
 * The dates run from 1 to 230 while the texts run from "number 0" to "number 229", so the newest
 * message is "number 229".
 */
const wraps = Array.from({ length: 230 }, (_, at) => testWrap(ann, `number ${at}`, { at: at + 1 }));

beforeEach(() => {
  // The owner goes through null first, since setting the same owner again would be no change of
  // owner.
  setChatOwner(null);
  setChatOwner(me);
  appendIncoming(wraps);
});

/** The names of the stored parts that a change rewrites or deletes. */
function changedBy(change: () => void): string[] {
  const before = chatToParts();
  change();
  const after = chatToParts();
  const names = new Set([...before.keys(), ...after.keys()]);
  // A part that exists on one side only is compared with undefined, so new and deleted parts count
  // as changed, too.
  return [...names].filter((name) => !Object.is(before.get(name), after.get(name)));
}

test('the whole chat state is restored after a restart', () => {
  createGroup('g1', 'Friends', [ann], me);
  appendOutgoing('g:g1', 'local-1', 'hi', 5, me);
  // This message is deleted again at once, so the comparison also covers what an emptied
  // conversation leaves in the state.
  appendOutgoing(bob, 'empty', 'hi', 5);
  deleteMessage(bob, 'empty');
  togglePin(ann);
  markConversationRead(ann);
  appendIncoming([testWrap(ann, 'late', { at: 100, hadWaited: true })]);
  advanceRelayCursor('wss://r', 9);
  markSecond('wss://r', 8, true);
  const [before, texts] = [getChatState(), asTexts()];

  // The restart is imitated by dropping the owner before the texts are read.
  setChatOwner(null);
  hydrateChat(texts);
  expect(getChatState()).toEqual(before);
  // Cursors and handled ids belong to the inbox, not to getChatState, so the comparison above
  // can't cover them.
  expect([getRelayCursor('wss://r'), isWrapHandled(wraps[0]?.id ?? '')]).toEqual([9, true]);
  expect(asTexts()).toEqual(texts);
  // An empty map means that nothing is stored. hydrateChat then returns early and must leave the
  // current state alone.
  hydrateChat(new Map());
  expect(getChatState()).toEqual(before);
});

test('notes about a group are read, also those of earlier versions, and stored in one form', () => {
  const group = { id: 'g', name: 'G', members: [me, ann], creator: me, createdAt: 1 };
  // The earlier form has three fields: changedAt 2 becomes a note to the owner, the single object
  // in untold becomes a note about ann, and the entry in misled becomes a note to bob.
  const older = {
    ...{ ...group, changedAt: 2 },
    untold: { who: ann, at: 3 },
    misled: [{ who: bob, at: 4, name: 'Old' }],
  };
  const stored = [
    { to: me, at: 2 },
    { about: ann, at: 3 },
    { to: bob, at: 4, name: 'Old' },
  ];
  // This note has "since", which makes it a missed one. Its "about" isn't read back but filled in
  // again from the owner when the group is saved.
  const missed = { to: ann, about: me, at: 5, since: 6, until: 7 };
  const kinds = ['change', 'newcomer', 'refusal', 'missed'];
  for (const [saved, notes] of [
    [older, stored],
    [{ ...group, untold: [...stored, missed] }, [...stored, missed]],
  ] as const) {
    // The later entry replaces the "groups" part of the current state. The "owner" part stays, and
    // readGroup needs it to recognize the user's own change.
    hydrateChat(new Map([...asTexts(), ['groups', JSON.stringify({ 'g:g': saved })]]));
    const { untold } = getChatState().groups['g:g'] ?? {};
    // The notes come in the order of the kinds, and the earlier form yields just the first three.
    expect(untold?.map(({ kind }) => kind)).toEqual(kinds.slice(0, notes.length));
    expect(chatToParts().get('groups')).toMatchObject({ 'g:g': { untold: notes } });
  }
});

test('a new message rewrites only a few small parts, however much is stored', () => {
  for (const wrap of Array.from({ length: 50 }, () => testWrap(ann, 'more'))) {
    // The wrap ids matter here: a message whose id ends in 0 closes a chunk, which changes other
    // parts than a message that stays in the list.
    const changed = changedBy(() => void appendIncoming([wrap]));
    const texts = asTexts();
    // A deleted part has no text any more and adds 0.
    const written = changed.reduce((length, name) => length + (texts.get(name)?.length ?? 0), 0);
    expect(changed.length).toBeLessThanOrEqual(5);
    expect(written).toBeLessThan(25_000);
  }
});

test('a photo is written once, and not again with later messages', () => {
  // With 28,000 characters, the text is above the limit of 4000, so this message ends a chunk,
  // which is named "f" after it.
  appendOutgoing(ann, 'f', 'p'.repeat(28_000), 500);
  const names = changedBy(() => appendOutgoing(ann, 'e', 'next', 501));
  expect(names).toContain(`list ${ann}`);
  // The list is split anew for the second message, but the chunk must come back as the same array.
  expect(names).not.toContain(`old ${ann} f`);
});

test('damaged parts are dropped, and all others are restored', () => {
  appendOutgoing(bob, 'b', 'hi', 5);
  const texts = asTexts();
  // The message to bob is short and its id doesn't end in 0, so it forms no chunk. The first chunk
  // found is therefore the oldest one of ann.
  const chunk = [...texts.keys()].find((name) => name.startsWith('old ')) ?? '';
  // The first entry has a number as its text and the second is null, so both are dropped. The
  // third lacks "mine" and "at", which become false and 0.
  texts.set(chunk, '[{"wrapId":"x","text":5},null,{"wrapId":"y","text":"kept"}]');
  for (const name of ['pinned', 'readAt', 'cursors']) texts.set(name, '{"a":null}');
  // A group without a valid creator is dropped, because it couldn't be updated any more.
  texts.set('groups', '{"a":null,"b":{"id":"b","members":[],"creator":"no key"}}');
  // This text isn't valid JSON. The conversation itself stays, but without messages.
  texts.set(`list ${bob}`, '{');
  hydrateChat(texts);
  const { convs, ...rest } = getChatState();
  expect(convs[ann]?.[0]).toEqual({ wrapId: 'y', mine: false, text: 'kept', at: 0 });
  expect(convs[ann]?.at(-1)?.text).toBe('number 229');
  expect(convs[bob]).toEqual([]);
  expect(rest).toEqual({ owner: me, groups: {}, pinned: [], readAt: {}, readHereAt: {} });
});

test('the newest thirty thousand ids of handled wraps are kept', () => {
  // Padding gives each number its own id of 16 hexadecimal digits.
  const ids = Array.from({ length: 34_000 }, (_, at) => at.toString(16).padStart(16, '0'));
  noteHandled(ids);
  expect(isWrapHandled(ids[0] ?? '')).toBe(false);
  // The test leaves open what happens to the ids between the first and number 5000, so the exact
  // point of the cut may vary.
  expect(ids.slice(5000).every(isWrapHandled)).toBe(true);
  hydrateChat(asTexts());
  expect(ids.slice(5000).every(isWrapHandled)).toBe(true);
});

test('a message that was sent before the stored chats were read stays, and is stored', async () => {
  const texts = asTexts();
  // Without an owner, hydrateChat treats the messages already in the state as early ones.
  setChatOwner(null);
  appendOutgoing(ann, 'early', 'hi', 500);
  hydrateChat(texts);
  // These parts are taken before the queued microtask runs, so they show what the storage regards
  // as stored.
  const stored = chatToParts();
  // The microtask was queued first, so it has added the early message by the time the test
  // continues.
  await null;
  expect(
    getChatState()
      .convs[ann]?.map(({ text }) => text)
      .slice(-2),
  ).toEqual(['number 229', 'hi']);
  // A different object is what tells the storage to write this list again.
  expect(chatToParts().get(`list ${ann}`)).not.toBe(stored.get(`list ${ann}`));
});
