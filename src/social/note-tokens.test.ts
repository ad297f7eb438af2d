/*
 * Checks how a note's text is cut into tokens. Each table row pairs a text with its tokens,
 * written as "kind value", and goes through the same two assertions: the joined values must give
 * back the whole text, and the list must match in order. Many rows test where a token ends, such
 * as at punctuation after a URL.
 */
import { nprofileEncode, npubEncode } from 'nostr-tools/nip19';
import { expect, test } from 'vitest';
import { socialHashtagsAndLinks } from './note-tokens.ts';

const npub = `@${npubEncode('a'.repeat(64))}`;
/** A mention as other Nostr apps write it (NIP-27). */
const link = `nostr:${nprofileEncode({ pubkey: 'a'.repeat(64), relays: ['wss://a.example'] })}`;

// In the upper-case row the npub pattern can't match, as it takes lower-case letters only. The
// handle pattern takes "@" and 32 characters instead, hence the slice of 33.
test.each<[string, readonly string[]]>([
  ['Hi #Nostr!', ['text Hi ', 'tag #Nostr', 'text !']],
  [`#${'x'.repeat(40)}`, [`tag #${'x'.repeat(32)}`, `text ${'x'.repeat(8)}`]],
  ['https://a.b/c.PNG?w=1 .', ['image https://a.b/c.PNG?w=1', 'text  .']],
  ['https://a.b/c.jpg. so', ['image https://a.b/c.jpg', 'text . so']],
  ['(see https://a.b/c)...', ['text (see ', 'link https://a.b/c', 'text )...']],
  ['https://a.b/c_(d)?', ['link https://a.b/c_(d)', 'text ?']],
  ['“https://a.b/c?d=1”, he', ['text “', 'link https://a.b/c?d=1', 'text ”, he']],
  ['https://a.b/?c.png\nhttps:// ', ['link https://a.b/?c.png', 'text \nhttps:// ']],
  ['#Zürich, #日本 #ไทย', ['tag #Zürich', 'text , ', 'tag #日本', 'text  ', 'tag #ไทย']],
  ['Thanks, @ann07.', ['text Thanks, ', 'mention @ann07', 'text .']],
  ['Why https://?', ['text Why ', 'text https://', 'text ?']],
  ['@bob me@bob.org', ['mention @bob', 'text  me', 'text @bob.org']],
  [`x${npub}`, ['text x', `mention ${npub}`]],
  [`hi ${link}, so`, ['text hi ', `mention ${link}`, 'text , so']],
  ['nostr:note1qqqq', ['text nostr:note1qqqq']],
  ['@npub1short', ['mention @npub1short']],
  [npub.toUpperCase(), [`mention ${npub.toUpperCase().slice(0, 33)}`, 'text']],
  ['# @ http://a.b', ['text # @ http://a.b']],
  ['', []],
])('"%s" is split into text, hashtags, mentions and URLs', (text, tokens) => {
  const found = socialHashtagsAndLinks(text);
  expect(found.map(({ value }) => value).join('')).toBe(text);
  // A bare "text" in a row accepts a text token with whatever value, since the check above already
  // covers its characters.
  expect(found.map(({ kind, value }) => `${kind} ${value}`)).toMatchObject(
    tokens.map((token) => (token === 'text' ? expect.stringMatching(/^text /) : token)),
  );
});
