/*
 * Feeds wraps to `appendIncoming` and checks what becomes of each: filed in a conversation, passed
 * on as a WebRTC signal, or only marked as handled. The result has one boolean per wrap, in the
 * same order, and is true for what was filed or accepted as a signal. The order of calls matters,
 * because the owner, the contacts, the user's own messages and the read marks decide what happens
 * to later wraps. The clock stands still at `NOW_SEC` unless a test moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { mulberry32 } from '../core/mulberry32.ts';
import { buildClaimedNote, buildGroupMessage, buildReaction } from './build-envelope.ts';
import {
  appendOutgoing,
  getChatState,
  markConversationRead,
  mergeReadAt,
  setChatOwner,
  subscribeChat,
} from './chat-store.ts';
import { addContact, clearContacts } from './contacts.ts';
import { conversationsWithUnread, unreadCountOf } from './conversations.ts';
import { isPushedOut } from './filing.ts';
import { isWrapHandled } from './inbox.ts';
import { appendIncoming, setRtcHandler } from './incoming.ts';
import { contentOf } from './read-envelope.ts';
import { testKey, testWrap } from './test-messages.ts';

const NOW_SEC = 1_700_000_000;
const [me, ann, bob, cyd, dan] = [1, 2, 3, 4, 5].map(testKey) as [
  string,
  string,
  string,
  string,
  string,
];
const textsOf = (key: string) => getChatState().convs[key]?.map(({ text }) => text);
const waited = (sender: string, text: string, at: number) =>
  testWrap(sender, text, { at, hadWaited: true });

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW_SEC * 1000 });
  setChatOwner(null);
  setChatOwner(me);
  clearContacts();
});
afterEach(() => void vi.useRealTimers());

test('without an owner, wraps are neither filed nor marked as handled', () => {
  setChatOwner(null);
  const wrap = testWrap(ann, 'hi');
  // If this call marked the wrap as handled, the next one would skip it and the message would be
  // lost.
  expect(appendIncoming([wrap])).toEqual([false]);
  setChatOwner(me);
  expect(appendIncoming([wrap])).toEqual([true]);
});

test('each message is filed once, all in one change, and wraps without a message are only marked as handled', () => {
  const listener = vi.fn();
  const unsubscribe = subscribeChat(listener);
  const first = testWrap(ann, 'one');
  // `dm: null` stands for a wrap in which no message was found. This wrap, the repeated one and
  // the user's own are marked as handled like the others, so they needn't be opened again, and the
  // second call changes nothing.
  const nothing = { ...testWrap(ann, ''), dm: null };
  const others = [first, testWrap(ann, 'two'), first, testWrap(me, 'mine'), nothing];
  expect(appendIncoming(others)).toEqual([true, true, false, false, false]);
  expect(textsOf(ann)).toEqual(['one', 'two']);
  expect(others.every(({ id }) => isWrapHandled(id))).toBe(true);
  expect(appendIncoming(others)).toEqual([false, false, false, false, false]);
  expect(listener).toHaveBeenCalledTimes(1);
  unsubscribe();
});

test('a message that had waited is sorted by date, but below the seen ones; a live message is added at the end', () => {
  const note = (sender: string, ago: number, hadWaited = true) =>
    testWrap(sender, buildClaimedNote('st_1', 'g'), { at: NOW_SEC - ago, hadWaited });
  const datesOf = () => getChatState().convs['g:g']?.map(({ at }) => NOW_SEC - at);
  appendIncoming([note(ann, 60), note(ann, 70)]);
  appendIncoming([note(bob, 90, false)]);
  expect(datesOf()).toEqual([70, 60, 90]);
  markConversationRead('g:g');
  // `datesOf` gives seconds ago, so a larger number is older. These two are older than the 60 that
  // was read, yet they go below it, sorted by date. The user's own message is such a border too:
  // 78 lands below 30. The wrap dated twice `NOW_SEC` gets the present time, which shows as 0.
  appendIncoming([note(cyd, 80), note(cyd, 75)]);
  appendOutgoing('g:g', 'w', 'mine', NOW_SEC - 30, me);
  appendIncoming([note(ann, -NOW_SEC), note(dan, 78)]);
  expect(datesOf()?.slice(3)).toEqual([80, 75, 30, 78, 0]);
});

test('the messages of one sender stay in his order, in whatever order they arrive', () => {
  // The sender's clock is ahead, and some of his messages had waited on a relay.
  const write = (text: string, hadWaited = false) =>
    testWrap(ann, text, { at: NOW_SEC + 100 + Number(text), hadWaited });
  for (const text of ['1', '2', '3', '5']) appendIncoming([write(text)]);
  markConversationRead(ann);
  appendOutgoing(ann, 'w', 'mine', NOW_SEC);
  // 4 goes between 3 and 5 although both were read: within one sender's messages his order counts
  // more than the read mark. 6 arrives after 7 and is still put above it.
  appendIncoming([write('4', true), write('7')]);
  appendIncoming([write('6')]);
  expect(textsOf(ann)).toEqual(['1', '2', '3', '4', '5', 'mine', '6', '7']);
  for (const [id, ago] of [
    ['b', 10],
    ['a', 20],
  ] as const)
    appendOutgoing(bob, id, id, NOW_SEC - ago);
  expect(textsOf(bob)).toEqual(['a', 'b']);
});

test('a clock that was wrong by days doesn’t move new messages up, and old messages are sorted by date', () => {
  const day = 86_400;
  const pass = () => vi.setSystemTime(Date.now() + 120_000);
  // Ann's messages and those to bob keep the order in which they came, whatever dates the wrong
  // clock gives them. Cyd's had all waited and are dated `NOW_SEC`, three days and six days before
  // it, so sorting by date reverses their order of arrival.
  for (const [text, days] of [
    ['ahead', 3],
    ['right', 0],
    ['behind', -3],
  ] as const) {
    appendIncoming([testWrap(ann, text, { at: NOW_SEC + days * day, hadWaited: days < 0 })]);
    markConversationRead(ann);
    appendOutgoing(bob, text, text, NOW_SEC + days * day);
    appendIncoming([waited(cyd, text, NOW_SEC + (days - 3) * day)]);
    markConversationRead(cyd);
    pass();
  }
  expect([ann, bob, cyd].map(textsOf)).toEqual([
    ['ahead', 'right', 'behind'],
    ['ahead', 'right', 'behind'],
    ['behind', 'right', 'ahead'],
  ]);
});

test('a blank message from a stranger isn’t filed', () => {
  const group = { id: 'g', name: 'G', members: [ann, me], creator: ann, createdAt: 0 };
  const blanks = [' \n', '\u2800\u3164\u200b', buildGroupMessage(group, ' ')];
  const write = () => appendIncoming(blanks.map((text) => testWrap(ann, text)));
  expect(write()).toEqual([false, false, false]);
  expect(getChatState()).toMatchObject({ convs: {}, groups: {} });
  addContact(ann);
  expect(write()).toEqual([true, true, true]);
});

test('old messages stay in order if the user reads and answers while they arrive', () => {
  const group = { id: 'g', name: 'G', members: [ann, bob, cyd, dan, me], creator: ann };
  const come = (sender: string, text: string, ago: number) =>
    waited(sender, buildGroupMessage(group, text), NOW_SEC - ago);
  appendOutgoing('g:g', 'w', 'before', NOW_SEC - 100, me);
  vi.setSystemTime((NOW_SEC + 60) * 1000);
  // Here a late message may pass a read one: 'a' (40) goes above 'c' (20), and later 'b' (30)
  // between them, even after the answer. 'late' (200) passes these too, but stays below 'before'
  // (100), which was in the conversation first.
  for (const wrap of [come(ann, 'c', 20), come(bob, 'a', 40)]) {
    appendIncoming([wrap]);
    markConversationRead('g:g');
  }
  appendOutgoing('g:g', 'w2', 'answer', NOW_SEC + 61, me);
  vi.setSystemTime((NOW_SEC + 62) * 1000);
  appendIncoming([come(cyd, 'b', 30), come(dan, 'late', 200)]);
  const texts = getChatState().convs['g:g']?.map((message) => contentOf(message).text);
  expect(texts).toEqual(['before', 'late', 'a', 'b', 'c', 'answer']);
});

test('a message that was wrapped again isn’t filed twice', () => {
  const sealId = 'ab'.repeat(32);
  // The sender's clock is ahead, so the first copy was given another date.
  const at = NOW_SEC + 500;
  appendIncoming([testWrap(ann, 'ok', { sealId, at })]);
  vi.setSystemTime((NOW_SEC + 9) * 1000);
  const copy = testWrap(ann, 'ok', { sealId, at, hadWaited: true });
  // Copies are recognized by the id of the seal or of the message inside, not by text and date.
  // `secondOk` has the same words and date but another `rumorId`, so it is new; `sealedAnew`
  // shares that `rumorId` and is a repetition, even within one call.
  const secondOk = testWrap(ann, 'ok', { at, rumorId: testKey(7) });
  // Some programs seal a message again for each further relay.
  const sealedAnew = testWrap(ann, 'ok', { at, rumorId: testKey(7) });
  expect(appendIncoming([copy, secondOk, sealedAnew])).toEqual([false, true, false]);
  expect(isWrapHandled(copy.id)).toBe(true);
});

test('a late message is unread, unless it was read on another phone', () => {
  appendIncoming([testWrap(ann, 'new', { at: 200 })]);
  expect(unreadCountOf(ann)).toBe(1);
  markConversationRead(ann);
  expect(getChatState().readAt).toEqual({ [ann]: 200 });
  // The date 100 lies before the read mark of 200, but the message wasn't here when the user read,
  // so it counts as unread. A mark merged from another phone goes by date and includes its own
  // second: 300 is read, 301 isn't.
  appendIncoming([waited(ann, 'late', 100)]);
  expect(conversationsWithUnread()).toMatchObject([{ key: ann, count: 1 }]);
  markConversationRead(ann);
  expect(unreadCountOf(ann)).toBe(0);

  mergeReadAt({ [bob]: 300 });
  appendIncoming([waited(bob, 'read elsewhere', 300), waited(bob, 'not yet', 301)]);
  expect(unreadCountOf(bob)).toBe(1);
  // The relay got this message only now, so the user's other phone can't have shown it.
  appendIncoming([testWrap(bob, 'sent just now', { at: 100 })]);
  expect(unreadCountOf(bob)).toBe(2);
});

test('a conversation keeps its newest 200 messages and accepts no older ones', () => {
  const texts = Array.from({ length: 201 }, (_, at) => String(at));
  appendIncoming(texts.map((text, at) => testWrap(ann, text, { at: at + 1000 })));
  expect(textsOf(ann)).toEqual(texts.slice(1));
  const before = getChatState();
  // Message '0' with the date 1000 was dropped, so 1001 is now the oldest date. A message that had
  // waited and is older than that is refused, and the state even stays the same object.
  expect(appendIncoming([waited(ann, 'older', 5)])).toEqual([false]);
  expect(getChatState()).toBe(before);
  expect([1000, 1001].map((at) => isPushedOut(before, ann, at))).toEqual([true, false]);
  // The sender's clock was set back, or he has a new phone.
  expect(appendIncoming([testWrap(ann, 'just now', { at: 5 })])).toEqual([true]);
  expect(textsOf(ann)?.at(-1)).toBe('just now');
});

test('a member who floods a group pushes out only his own messages', () => {
  const group = { id: 'g', name: 'G', members: [ann, bob, me], creator: ann, createdAt: 0 };
  const write = (sender: string, text: string) =>
    appendIncoming([testWrap(sender, buildGroupMessage(group, text))]);
  const ofAnn = Array.from({ length: 50 }, (_, at) => `Ann ${at}`);
  for (const text of ofAnn) write(ann, text);
  appendOutgoing('g:g', 'w', 'mine', NOW_SEC, me);
  // Of the 200 places, ann's 50 and the user's one stay taken, which leaves 149 for bob. He sends
  // 205, so his first 56 are dropped and 'x 56' is his oldest.
  for (let at = 0; at < 205; at += 1) write(bob, `x ${at}`);
  const texts = getChatState().convs['g:g']?.map((message) => contentOf(message).text);
  expect(texts?.slice(0, 52)).toEqual([...ofAnn, 'mine', 'x 56']);
  expect(texts).toHaveLength(200);
  // The user has written less than Bob, so the group has room for the user's older messages.
  expect(isPushedOut(getChatState(), 'g:g', 5)).toBe(false);
});

test('a repeated message is filed once, by its date', () => {
  const group = { id: 'g', name: 'G', members: [ann, bob, cyd, me], creator: ann, createdAt: 0 };
  const write = (sender: string, text: string, ago: number, isRepeated = false) =>
    testWrap(sender, buildGroupMessage(group, text, testKey(9), isRepeated), { at: NOW_SEC - ago });
  appendIncoming([write(ann, 'second', 20)]);
  // All messages here share the id `testKey(9)`, which counts only together with the sender: bob's
  // 'first' and cyd's 'third' are filed beside ann's 'second'. Ann's repetition and bob's
  // original, which comes after his repetition, add nothing.
  appendIncoming([write(bob, 'first', 40, true), write(ann, 'second', 20, true)]);
  // Somebody who copies the id of another member's message can't suppress that message.
  appendIncoming([write(cyd, 'third', 10, true), write(bob, 'first', 40)]);
  const texts = getChatState().convs['g:g']?.map((message) => contentOf(message).text);
  expect(texts).toEqual(['first', 'second', 'third']);
});

test('reactions and messages of non-members don’t push out the members’ messages', () => {
  const group = { id: 'g', name: 'G', members: [ann, bob, me], creator: ann, createdAt: 0 };
  const write = (sender: string, text: string) =>
    testWrap(sender, buildGroupMessage(group, text), { hadWaited: true });
  const noteOf = (sender: string) => testWrap(sender, buildReaction(testKey(9), '👍', 'g'));
  appendIncoming([write(ann, 'real'), write(bob, buildReaction(testKey(8), '👍'))]);
  for (let at = 0; at < 250; at += 1) {
    appendIncoming([noteOf(ann), write(cyd, 'spam'), testWrap(ann, buildReaction(me, '👍'))]);
  }
  expect(textsOf('g:g')).toContain(buildGroupMessage(group, 'real'));
  // The group was sent 502 entries: the real message, bob's reaction, and 250 each from ann and
  // cyd. The real one and 400 others stay, so those don't use up the members' 200 places.
  expect(textsOf('g:g')).toHaveLength(401);
});

test('two phones show old messages alike, in whatever order they arrive', () => {
  const group = { id: 'g', name: 'G', members: [ann, bob, cyd, me], creator: ann, createdAt: 0 };
  const random = mulberry32(1);
  const draw = (count: number) => Math.floor(random() * count);
  // 500 messages within 300 seconds are bound to share dates, so ties must be broken by something
  // other than arrival. About 250 are members' plain messages, more than the 200 that stay, so
  // what is dropped must not depend on arrival either.
  const past = Array.from({ length: 500 }, (_, number) => {
    const content = draw(3) ? `${number}` : buildReaction(testKey(draw(500)), '👍');
    const text = buildGroupMessage(group, content, testKey(1e6 + draw(1e9)));
    // Several people write in the same second, among them a non-member.
    const sender = [ann, bob, cyd, dan][draw(4)] ?? ann;
    return testWrap(sender, text, { at: NOW_SEC - draw(300), hadWaited: true });
  });
  // The random numbers go on from the first pass, so the second phone gets the same wraps in other
  // batches. It relies on the owner switch to forget the handled ids; otherwise nothing would be
  // filed.
  const [first, second] = [1, 2].map(() => {
    setChatOwner(null);
    setChatOwner(me);
    const left = [...past];
    while (left.length > 0) {
      appendIncoming(
        Array.from({ length: draw(12) }, () => left.splice(draw(left.length), 1)).flat(),
      );
    }
    return textsOf('g:g');
  });
  expect(second).toEqual(first);
});

test('made-up senders can’t push out a chat in which the user has written', () => {
  appendIncoming([testWrap(ann, 'from a contact', { at: 1 })]);
  addContact(ann);
  appendOutgoing(bob, 'w', 'I wrote here', 2);
  const group = { id: 'g', name: 'G', members: [ann, me], creator: ann, createdAt: 0 };
  appendIncoming([testWrap(ann, buildGroupMessage(group, 'he only reads here'), { at: 3 })]);
  for (let sender = 100; sender < 152; sender += 1) {
    appendIncoming([testWrap(testKey(sender), 'spam', { at: sender })]);
  }
  const keys = Object.keys(getChatState().convs);
  // The chats with ann and bob and the group stay in any case. Of the strangers' 52 chats 50 are
  // left, so the oldest two, from 100 and 101, are gone.
  expect(keys).toHaveLength(53);
  expect(keys).toEqual(expect.arrayContaining([ann, bob, 'g:g', testKey(151)]));
  expect(keys).not.toContain(testKey(101));

  const bulky = 'x'.repeat(60_000);
  // 150 messages of 60,000 characters make 9 million, so a limit on size applies besides the one
  // on number. The other strangers' chats give way, and the flooder's own is the fourth that is
  // left. A single text of 65,537 characters is refused even from a contact.
  const flood = Array.from({ length: 150 }, (_, at) => testWrap(testKey(200), bulky + at));
  appendIncoming(flood);
  expect(Object.keys(getChatState().convs)).toHaveLength(4);
  expect(appendIncoming([testWrap(ann, 'x'.repeat(65_537))])).toEqual([false]);
});

test('notes about a group are filed in it with their sender, and strangers’ reactions are ignored', () => {
  const members = [ann, bob, me];
  // The id is also the name of a property that plain objects inherit, so a lookup by the bare id
  // could find a function where no group exists.
  const group = { id: 'constructor', name: 'G', members, creator: ann, createdAt: 0 };
  const inGroup = buildGroupMessage(group, 'hello');
  const note = buildReaction(ann, '👍', 'constructor');
  addContact(bob);
  const strangers = [note, buildReaction(ann, '👍'), buildGroupMessage(group, note)];
  appendIncoming([
    testWrap(ann, inGroup),
    testWrap(bob, note),
    testWrap(bob, buildReaction(ann, '👍')),
    ...strangers.map((text) => testWrap(cyd, text)),
  ]);
  expect(Object.keys(getChatState().convs)).toHaveLength(2);
  expect(getChatState().groups['g:constructor']).toMatchObject({ name: 'G', members });
  expect(getChatState().convs['g:constructor']).toMatchObject([
    { text: inGroup, sender: ann },
    { text: note, sender: bob },
  ]);
  expect(getChatState().convs[bob]).toHaveLength(1);
  appendIncoming([testWrap(ann, buildGroupMessage({ ...group, id: 'x'.repeat(65) }, 'hi'))]);
  expect(Object.keys(getChatState().groups)).toEqual(['g:constructor']);
});

test('a share of a red packet that the user claimed on another phone is shown once as his', () => {
  const note = (token: string) => testWrap(me, buildClaimedNote(token, 'g'));
  appendOutgoing('g:g', 'w', buildClaimedNote('st_1', 'g'), NOW_SEC, me);
  // The token makes such a note unique: 'st_1' was filed when this phone claimed it, and 'st_2' is
  // filed once. Plain messages from the user himself aren't filed on this way.
  expect(appendIncoming([note('st_1'), note('st_2'), note('st_2')])).toEqual([false, true, false]);
  expect(getChatState().convs['g:g']).toMatchObject([{ mine: true }, { mine: true }]);
});

test('WebRTC signals go to their handler once, unless they are old, and are never filed', () => {
  const handler = vi.fn();
  addContact(ann);
  setRtcHandler(handler);
  const hello = '{"dadu":1,"t":"rtc-hello"}';
  const fresh = testWrap(ann, hello, { at: NOW_SEC - 599 });
  // Age alone doesn't decide: at 7200 seconds the signal that had waited is dropped and the live
  // one accepted. The handler gets the sender's date unchanged.
  const old = (hadWaited: boolean) => testWrap(ann, hello, { at: NOW_SEC - 7200, hadWaited });
  // The sender's clock is two hours behind.
  const results = appendIncoming([fresh, fresh, old(true), old(false)]);
  expect(results).toEqual([true, false, false, true]);
  const call = (at: number) => [ann, { dadu: 1, t: 'rtc-hello' }, at];
  expect(handler.mock.calls).toEqual([call(NOW_SEC - 599), call(NOW_SEC - 7200)]);
  expect(getChatState().convs).toEqual({});
  setRtcHandler(null);
});

test('WebRTC signals of strangers are ignored until the user knows them', () => {
  const call = (sender: string) => appendIncoming([testWrap(sender, '{"dadu":1,"t":"rtc-hello"}')]);
  const group = { id: 'g', name: 'G', members: [ann, bob, me], creator: ann, createdAt: 0 };
  // Ann put the user into her group, but that alone doesn't make her known. It takes a message in
  // the group from bob, who is a contact, and ends when he no longer is one. A message from the
  // user to her is enough by itself.
  appendIncoming([testWrap(ann, 'hi'), testWrap(ann, buildGroupMessage(group, 'Bob is here'))]);
  addContact(bob);
  expect([call(ann), call(bob)]).toEqual([[false], [true]]);
  appendIncoming([testWrap(bob, buildGroupMessage(group, 'I am'))]);
  expect(call(ann)).toEqual([true]);
  clearContacts();
  expect([call(ann), call(bob)]).toEqual([[false], [false]]);
  appendOutgoing(ann, 'w', 'hello', NOW_SEC);
  expect(call(ann)).toEqual([true]);
});
