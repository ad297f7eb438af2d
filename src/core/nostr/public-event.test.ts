/*
 * Checks how the text of a note becomes tags, and how signed events, zap requests and profiles are
 * put together. Handles are looked up in the shared NIP-05 directory, so it is filled from a fake
 * HTTP answer before the tests run. The expectations compare whole tag lists, so the order of tags
 * counts as much as their content.
 */
import { nprofileEncode, npubEncode } from 'nostr-tools/nip19';
import { verifyEvent } from 'nostr-tools/pure';
import { beforeAll, expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { ensureNip05 } from './nip05.ts';
import {
  hashtagsOf,
  mentionsOf,
  noteTags,
  profileContent,
  signPublicEvent,
  zapRequestTags,
} from './public-event.ts';
import { testPerson } from './test-wallet-core.ts';

const [ANN, BOB] = ['a'.repeat(64), 'b'.repeat(64)] as const;

beforeAll(() => {
  replaceHttpClient(async () => Response.json({ names: { ann: ANN, bob: BOB } }));
  return ensureNip05();
});

test('an event is signed so that others accept it, and not at all while the wallet is locked', async () => {
  const person = await testPerson();
  const event = await signPublicEvent(person, 1, 'hello', []);
  // The verifyEvent of nostr-tools remembers its result under a symbol on the event. A structured
  // clone has no symbol properties, so the signature is really checked here.
  expect(verifyEvent(structuredClone(event) as never)).toBe(true);

  const key = '7e7e9c42a91bfef19fa929e5fda1b72e0ebc1a4c1141673e2794234d86addf4e';
  const other = { ...person, myPubkey: async () => key };
  const tags = hashtagsOf('hello #nostr');
  // The id is a hash of the public key, time, kind, tags and content, so each of them is fixed
  // here.
  expect(await signPublicEvent(other, 1, 'hello #nostr', tags, 1_700_000_000)).toMatchObject({
    id: '75db71a5c67162831bbdcc6ca3111de2336b9a2f4f3bfaad85c52073a1346f97',
  });

  const locked = { ...person, sign: () => Promise.reject(new Error('no session')) };
  expect(await signPublicEvent(locked, 1, '', [])).toBeNull();
});

test.each([
  ['#Nostr and #nostr', ['nostr']],
  ['#a #b\n#c_1', ['a', 'b', 'c_1']],
  ['x#tag (#tag) # #-', []],
  ['#Zürich #Zu\u0308rich #日本', ['zürich', '日本']],
  [`#${'X'.repeat(40)}`, ['x'.repeat(32)]],
  ['#1 #2 #3 #4 #5', ['1', '2', '3', '4']],
])('the hashtags in %s are found', (text, words) => {
  // A hashtag counts only at the start or after white space. Both encodings of "ü" give one tag,
  // and a word of 40 letters is cut to 32.
  expect(hashtagsOf(text)).toEqual(words.map((word) => ['t', word]));
});

/**
 * Nine keys, one more than the tags of a note may mention.
 */
const npubs = Array.from({ length: 9 }, (_, at) => `${at + 1}`.repeat(64));

test.each([
  ['@ann hi @bob and @ann', [ANN, BOB]],
  ['mail@ann @nobody', []],
  ['Thanks, @ann.', [ANN]],
  [`@${npubEncode(ANN)}, @${npubEncode(ANN).slice(0, -1)}q @npub1short`, [ANN]],
  // Copied from another program.
  [`so nostr:${nprofileEncode({ pubkey: ANN })}, nostr:${npubEncode(BOB)}`, [ANN, BOB]],
  [npubs.map((key) => `@${npubEncode(key)}`).join(' '), npubs.slice(0, 8)],
])('the mentions in %s are found', (text, keys) => {
  // An npub with a wrong last character fails its checksum and gives no tag. Repeated people are
  // listed once, in the order of their first mention.
  expect(mentionsOf(text)).toEqual(keys.map((key) => ['p', key]));
});

test('a reply is tagged with its thread, the note and its author, then with the mentioned people', () => {
  const reply = { root: 'r', parent: 'p', parentAuthor: ANN };
  expect(noteTags('@bob #yes', reply)).toEqual([
    ['e', 'r', '', 'root'],
    ['e', 'p', '', 'reply'],
    ['p', ANN],
    ['p', BOB],
    ['t', 'yes'],
  ]);
});

test('a zap request for a note, and one for a person', () => {
  const person = { recipientPub: ANN, amountMsat: 0.5, lnurl: 'LNURL1', relays: [...'123456'] };
  const tags = [
    ['relays', '1', '2', '3', '4'],
    ['amount', '1'],
    ['lnurl', 'LNURL1'],
    ['p', ANN],
  ];
  // 0.5 is rounded down to 0 and then raised to the minimum of 1. Of the six relays, the first
  // four remain.
  expect(zapRequestTags(person)).toEqual(tags);
  expect(zapRequestTags({ ...person, noteId: 'n' })).toEqual([...tags, ['e', 'n'], ['k', '1']]);
});

test('a profile contains only the fields that were filled in', () => {
  expect(profileContent({ name: '', about: '', lud16: 'a@b' })).toBe('{"name":"","lud16":"a@b"}');
  expect(profileContent({ displayName: 'Ann', name: 'ann' })).toBe(
    '{"name":"ann","display_name":"Ann"}',
  );
  const published = '{"name":"ann","about":"hi","lud16":"a@b","website":"https://ann.example"}';
  // The empty lud16 becomes undefined, replaces the published value, and is then left out by
  // JSON.stringify.
  expect(profileContent({ about: 'hello', lud16: '' }, published)).toBe(
    '{"name":"ann","about":"hello","website":"https://ann.example"}',
  );
});
