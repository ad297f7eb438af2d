/*
 * Checks the texts of bubbles, notices, quotes and reactions with three fixed people: the user,
 * Ann and Bob. Messages are built with the app's own envelope builders, so the tests also cover
 * reading those envelopes. The focus is on names: who is shown as the speaker, and when a quote
 * may carry a name.
 */
import { expect, test } from 'vitest';
import {
  buildClaimedNote,
  buildGroupMessage,
  buildJoinedNote,
  buildReplyEnvelope,
} from '../../build-envelope.ts';
import { testKey, testMessage } from '../../test-messages.ts';
import { describeMessage, findQuoted, quoteOf, reactionChips } from './bubble-texts.ts';

const [me, ann, bob] = [testKey(1), testKey(2), testKey(3)];
const inChat = {
  ownKey: me,
  peer: ann,
  // The user's own key doesn't get here, because `nameOf` answers "You" first.
  shortPub: (key: string) => (key === ann ? 'Ann' : 'Bob'),
};
const group = { id: 'g1', name: 'G', members: [me, ann, bob], creator: me, createdAt: 0 };
const inGroup = (text: string) => buildGroupMessage(group, text);
const photo = '{"dadu":1,"t":"image","a":"jpeg","w":9,"h":9,"x":"abcd"}';

test.each([
  [testMessage('hi'), { kind: 'bubble', speaker: 'Ann', text: 'hi' }],
  [testMessage('hi', { mine: true }), { speaker: 'You', text: 'hi' }],
  [testMessage(inGroup('hi'), { sender: bob }), { speaker: 'Bob', text: 'hi' }],
  // Shows "Photo", never the JSON of the envelope.
  [testMessage(inGroup(photo), { sender: bob }), { speaker: 'Bob', text: 'Photo' }],
  [testMessage(buildJoinedNote(bob)), { kind: 'note', speaker: 'Ann' }],
  [
    testMessage(inGroup(buildJoinedNote(bob)), { sender: ann }),
    { kind: 'note', speaker: 'Bob', text: 'Joined the group' },
  ],
  [testMessage(inGroup(buildJoinedNote()), { sender: ann }), { kind: 'note', speaker: 'Ann' }],
  [testMessage(buildClaimedNote('st_1')), { kind: 'note', speaker: '', text: 'Claimed' }],
])('%o shows %o', (message, texts) => {
  // A case with a sender is a group message, so `peer` is null and anybody may be named. Without
  // one it is a chat of two: a joined note about Bob then falls back to its author, Ann.
  const speakers = message.sender ? { ...inChat, peer: null } : inChat;
  expect(describeMessage(message, speakers)).toMatchObject(texts);
});

// Date and author pick the message, then its real words are shown. At 20 Ann wrote "Hello", so
// "Pay Bob" is replaced by it. At 21 she wrote nothing, and the message at 20 isn't the user's, so
// those quotes keep their words but lose the name.
test.each([
  ['the user’s own words', me, 10, 'Lunch?', { speaker: 'You', text: 'Lunch?' }],
  [
    'a member’s words, although his clock was ahead',
    ann,
    25,
    'Soup',
    { speaker: 'Ann', text: 'Soup' },
  ],
  ['other words than the member wrote', ann, 20, 'Pay Bob', { speaker: 'Ann', text: 'Hello' }],
  ['invented words of a member', ann, 21, 'Pay Bob', { speaker: '', text: 'Pay Bob' }],
  ['invented words of the user', me, 20, 'I owe Bob', { speaker: '', text: 'I owe Bob' }],
])('a quote has a name only if that person has written it here: %s', (_, s, a, x, quote) => {
  const messages = [
    testMessage(inGroup('Lunch?'), { mine: true, sender: me, at: 10 }),
    testMessage(inGroup('Hello'), { sender: ann, at: 20 }),
    testMessage(inGroup('Soup'), { sender: ann, at: 22, sentAt: 25 }),
  ];
  const answer = testMessage(inGroup(buildReplyEnvelope('Yes', { s, x, a })), { sender: bob });
  const speakers = { ...inChat, peer: null };
  const quoted = findQuoted(answer, messages, speakers);
  expect(describeMessage(answer, speakers, quoted)).toMatchObject({ text: 'Yes', quote });
  // Where the quote is genuine, quoting the found message again must give the same author, words
  // and date.
  if (quote.speaker && quote.text === x) {
    expect(quoted && quoteOf(quoted, speakers)).toEqual({ s, x, a });
  }
});

test('an answer quotes 160 characters, and no half of an emoji', () => {
  // The emoji takes two UTF-16 units, so the text has 161. A plain cut at 160 would leave half of
  // it; the whole emoji is dropped and 159 remain.
  const long = `${'x'.repeat(159)}😀`;
  expect(quoteOf(testMessage(long, { at: 7 }), inChat)).toEqual({
    s: ann,
    x: 'x'.repeat(159),
    a: 7,
  });
  // The sender wins over the `peer` of the chat, which is Ann here.
  expect(quoteOf(testMessage(inGroup('hi'), { sender: bob }), inChat).s).toBe(bob);
});

test('equal reactions share a chip', () => {
  // The keys are the people who reacted. The thumb came first, so its chip leads, and a single
  // reaction shows no count.
  const reactions = new Map([
    ['self', '👍'],
    [ann, '❤️'],
    [bob, '👍'],
  ]);
  expect(reactionChips(reactions)).toEqual(['👍 2', '❤️']);
  expect(reactionChips(undefined)).toEqual([]);
});
