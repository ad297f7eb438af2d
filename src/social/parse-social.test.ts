/*
 * Checks the event parsers and, in the last table, the notifications that are made from parsed
 * events. Events come from the `event` helper, which takes a kind and the fields that matter for
 * the case; the expectations rely on its defaults, with ANN as the author and 1000 as the date.
 * Most checks use `toMatchObject`, so fields that a row doesn't list may have other values.
 */
import { expect, test } from 'vitest';
import type { NostrEvent } from '../core/nostr/events.ts';
import { notificationOf } from './notification-of.ts';
import {
  parseDelete,
  parseFollows,
  parseNote,
  parseProfile,
  parseReaction,
  parseRelayList,
  parseRepost,
  parseZap,
} from './parse-social.ts';
import { ANN, BOB, event, hexId, ME } from './test-events.ts';

const [A, B, C] = ['a', 'b', 'c'].map(hexId) as [string, string, string];

// The last two columns are the expected root and reply. Without markers the first tag is the root
// and the last one the reply, so A, B, C gives A and C. As soon as one tag is marked, the unmarked
// ones are ignored.
test.each<[string, string[][], string | null, string | null]>([
  ['no tags', [], null, null],
  ['one tag without a marker', [['e', A]], A, A],
  [
    'several tags without markers',
    [
      ['e', A],
      ['e', B],
      ['e', C],
    ],
    A,
    C,
  ],
  ['only a root marker', [['e', A, '', 'root']], A, A],
  ['only a reply marker', [['e', A, '', 'reply']], null, A],
  [
    'markers count, not the order of the tags',
    [
      ['e', A],
      ['e', B, '', 'reply'],
      ['e', C, '', 'root'],
    ],
    C,
    B,
  ],
  ['no valid id', [['e', 'A'], ['e'], ['e', A.toUpperCase().replace('0', 'F')]], null, null],
])('the tags of a note determine its place in the thread: %s', (_, tags, root, reply) => {
  expect(parseNote(event(1, { tags }))).toMatchObject({ root, reply });
});

test('a note keeps its valid mentions and hashtags', () => {
  // "#Nostr" and "nostr" become the same hashtag, while "a-b", the word of 33 characters and the
  // empty one are dropped. With "nostr" in first place, the maximum of 8 leaves room for the
  // digits 1 to 7, so "8" is missing below.
  const words = ['#Nostr', 'nostr', 'a-b', 'x'.repeat(33), '', ...'12345678'];
  // Only the two different valid keys may remain: the repeated one, the one in capitals and the
  // tags without a value are dropped.
  const tags = [['p', ANN], ['p', BOB], ['p', ANN], ['p', 'F'.repeat(64)], ['p'], []];
  const note = event(1, { tags: [...tags, ...words.map((word) => ['t', word])] });
  expect(parseNote(note)).toMatchObject({
    mentions: [ANN, BOB],
    tags: ['nostr', ...'1234567'],
  });
  // 2000 is the longest text that is accepted. A longer one makes the whole note invalid; it isn't
  // cut.
  expect(parseNote({ ...note, content: 'x'.repeat(2000) })).not.toBeNull();
  expect(parseNote({ ...note, content: 'x'.repeat(2001) })).toBeNull();
});

test('a reaction belongs to the note in its last "e" tag', () => {
  // The last tag has no valid id, so it is skipped and B counts as the last one.
  const tags = [
    ['e', A],
    ['e', B],
    ['e', 'no id'],
  ];
  expect(parseReaction(event(7, { tags, content: '+' }))).toMatchObject({ target: B, emoji: '+' });
  expect(parseReaction(event(7, { tags, content: 'x'.repeat(17) }))).toBeNull();
  expect(parseReaction(event(7, { content: '+' }))).toBeNull();
});

test('a repost may contain the reposted note', () => {
  const note = event(1, { content: 'hi', sig: 'f'.repeat(128) });
  const repost = (content: string) => parseRepost(event(6, { tags: [['e', A]], content }));
  expect(repost(JSON.stringify(note))).toMatchObject({ target: A, inner: { text: 'hi' } });
  // The content is no JSON, no event, or an event that isn't a note. The repost itself stays valid
  // in each case, since its target comes from the tag.
  for (const content of ['', '{}', JSON.stringify({ ...note, kind: 7 })]) {
    expect(repost(content)).toMatchObject({ target: A, inner: null });
  }
  expect(parseRepost(event(6))).toBeNull();
});

test('a zap receipt is parsed with its sender, note and amount', () => {
  // The "lntb" invoice comes last but is skipped, because only those that start with "lnbc" count.
  // In "lnbc10u" the amount is 10 millionths of a bitcoin, which is 1000 satoshis or 1,000,000
  // millisatoshis.
  const tags = [
    ['p', ME],
    ['bolt11', 'lnbc10u1xx'],
    ['bolt11', 'lntb20u1xx'],
  ];
  // Without a "P" tag the sender is the key that signed the receipt, so ANN is both sender and
  // server here.
  const zap = { recipient: ME, msat: 1_000_000, sender: ANN, server: ANN, target: null };
  expect(parseZap(event(9735, { tags }))).toMatchObject(zap);
  expect(parseZap(event(9735, { tags: [...tags, ['P', BOB], ['e', A]] }))).toMatchObject({
    ...zap,
    sender: BOB,
    target: A,
  });
  // An invoice without an amount still gives a receipt, with `msat` null. Only a missing invoice
  // makes the receipt invalid, as the last check shows.
  expect(
    parseZap(
      event(9735, {
        tags: [
          ['p', ME],
          ['bolt11', 'lnbc1xx'],
        ],
      }),
    )?.msat,
  ).toBeNull();
  expect(parseZap(event(9735, { tags: [['p', ME]] }))).toBeNull();
});

// The emoji takes two UTF-16 units, so a cut at 64 would split it; the name ends before it
// instead. The "__proto__" row makes sure that a name nested there isn't taken for the profile's
// own. "[]" is an object to JavaScript, so it gives a profile with empty fields rather than null.
test.each<[string, object | null]>([
  [
    '{"name":"Ann","picture":"http://a.b/c","lud16":5}',
    { name: 'Ann', picture: null, lud16: null },
  ],
  [`{"display_name":"${'x'.repeat(63)}😀"}`, { displayName: 'x'.repeat(63) }],
  [
    '{"__proto__":{"name":"no"},"picture":"https://a.b/c"}',
    { name: null, picture: 'https://a.b/c' },
  ],
  ['[]', { name: null }],
  ['null', null],
  ['Ann', null],
])('only the valid fields of a profile are kept: %s', (content, profile) => {
  const parsed = parseProfile(event(0, { content }));
  if (profile) expect(parsed).toMatchObject(profile);
  else expect(parsed).toBeNull();
});

test('a relay list keeps only valid relay URLs', () => {
  // Capitals, a port and a slash at the end are accepted, and the URLs are kept as they were
  // written.
  const good = ['wss://a.b', 'WSS://a-1.b.c:70/'];
  const bad = [
    'ws://a.b',
    'wss://a',
    'wss://a.b/c',
    'wss://a.b?c',
    'wss://a@b.c',
    'wss://a..b',
    '',
  ];
  const tags = [...good, ...bad].map((url) => ['r', url]);
  // A relay marked "read" belongs to the read list only, and one marked "write" to the write list
  // only. The unmarked ones above appear in both.
  const own = [
    ['r', 'wss://r.b', 'read'],
    ['r', 'wss://w.b', 'write'],
  ];
  expect(parseRelayList(event(10_002, { tags: [...tags, ...own, ['r']] }))).toMatchObject({
    read: [...good, 'wss://r.b'],
    write: [...good, 'wss://w.b'],
  });
});

test('lists contain each key once, up to their maximum length', () => {
  // 600 keys are more than either maximum. `tagsOf` names each of them twice and puts an invalid
  // "x" first, so the results also show that neither takes up room in the list.
  const keys = Array.from({ length: 600 }, (_, at) => hexId(at));
  const tagsOf = (name: string) => ['x', ...keys, ...keys].map((key) => [name, key]);
  expect(parseFollows(event(3, { tags: tagsOf('p') }))?.follows).toEqual(keys.slice(0, 512));
  expect(parseDelete(event(5, { tags: tagsOf('e') }))?.targets).toEqual(keys.slice(0, 64));
  // Only "e" tags name targets, so a deletion with nothing but "a" tags has none and is rejected.
  expect(parseDelete(event(5, { tags: tagsOf('a') }))).toBeNull();
});

const toMe = ['p', ME];
const invoice = ['bolt11', 'lnbc10u1xx'];

// ME is the owner and A is his only note, as the callback below defines it. Targets other than A
// therefore belong to somebody else.
test.each<[string, NostrEvent, object | null]>([
  [
    'a mention',
    event(1, { tags: [toMe], content: 'x'.repeat(200) }),
    { kind: 'mention', excerpt: 'x'.repeat(120) },
  ],
  [
    'a reply',
    event(1, { tags: [toMe, ['e', A], ['e', B, '', 'reply']] }),
    { kind: 'reply', target: B },
  ],
  ['a note for others', event(1, { tags: [['p', BOB]] }), null],
  [
    'a reaction to a note of mine',
    event(7, { tags: [['e', A]], content: '+' }),
    { kind: 'reaction', target: A, emoji: '+' },
  ],
  [
    'a reaction to an answer in my thread',
    event(7, {
      tags: [
        ['e', A],
        ['e', B],
      ],
      content: '+',
    }),
    null,
  ],
  ['a reaction taken back', event(7, { tags: [['e', A]] }), null],
  ['a repost', event(6, { tags: [['e', A]] }), { kind: 'repost', target: A }],
  ['a repost of another note', event(6, { tags: [['e', B]] }), null],
  [
    'a zap',
    event(9735, { tags: [toMe, ['P', BOB], ['e', A], invoice] }),
    { kind: 'zap', actor: BOB, target: A, msat: 1_000_000 },
  ],
  ['a zap for my profile', event(9735, { tags: [toMe, invoice] }), { kind: 'zap', target: null }],
  ['a zap for another note', event(9735, { tags: [toMe, ['e', B], invoice] }), null],
  ['my own zap', event(9735, { tags: [toMe, ['P', ME], ['e', A], invoice] }), null],
  ['a new follower', event(3, { tags: [toMe] }), { kind: 'follow', actor: ANN, target: null }],
  ['my own note', event(1, { pubkey: ME, tags: [toMe] }), null],
  ['a deletion', event(5, { tags: [toMe, ['e', A]] }), null],
])('%s causes the right notification or none', (_, cause, notice) => {
  const found = notificationOf(cause, ME, (id) => id === A);
  if (notice) expect(found).toMatchObject({ id: cause.id, at: 1000, ...notice });
  else expect(found).toBeNull();
});
