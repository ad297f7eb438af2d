/*
 * Tests `parseEnvelope` from one table of valid envelopes, `GOOD`, in which many values sit
 * exactly on a limit. `make` turns an entry into a full envelope and applies a small change, and
 * `parse` sends it through JSON as a real message would be. The tests then expect one of three
 * outcomes: the envelope without unknown fields, null, or the envelope without one invalid
 * optional field.
 */
import { expect, test } from 'vitest';
import { settings } from '../settings.ts';
import { REACTION_EMOJI } from './envelope.ts';
import { parseEnvelope, redPacketToken } from './parse-envelope.ts';

const KEY = 'ab'.repeat(32);
const ID = '0123456789abcdef';
/**
 * Three characters of prefix and 40 hex digits make the 43 that a share's token must have.
 */
const TOKEN = `st_${'a1'.repeat(20)}`;
const LINK = `${settings.payOrigin}/transfer/st_Ab9`;
const UPLOAD = `https://${settings.chatHost}/uploads/f.bin`;
/**
 * Nine repeats of five characters give 45, cut to the required 43, and cover each character class
 * of the pattern.
 */
const FILE_KEY = 'aZ0-_'.repeat(9).slice(0, 43);
/**
 * The heart counts as a reaction together with its variation selector U+FE0F; the bare U+2764 is
 * refused in a case below.
 */
const HEART = '\u{2764}\u{FE0F}';
const share = [TOKEN, 'ABCD2345'];

/** A valid envelope of each kind, just within the limits. */
const GOOD = {
  msg: { x: 'x'.repeat(4000), q: { s: KEY, x: 'q'.repeat(160), a: 1 } },
  react: { w: KEY, e: HEART, gid: 'g' },
  grp: { gid: 'g', n: 'Name', ms: [KEY], c: 'no key', x: 'hi', id: KEY, na: 1, js: [0], ag: 1 },
  joined: { pk: KEY, gid: 'g' },
  redpacket: { url: LINK, c: 'ABCD0189', a: 'eth', g: '' },
  draw: { t: 'redpacket', pid: ID, n: 2, ks: [share, share], a: 'eth', g: 'luck' },
  claimed: { tk: 'st_1', pid: ID },
  transfer: { url: LINK, c: 'ABCD2345', a: 'eth', g: 'm'.repeat(200) },
  voice: { a: 'amrwb', d: 60_000, x: `${'a'.repeat(199_998)}==` },
  image: { a: 'jpeg', w: 1, h: 10_000, x: 'a'.repeat(40_000) },
  file: { k: 'image', a: 'jpeg', r: UPLOAD, y: FILE_KEY, w: 1, h: 1 },
  p2pfile: { k: 'voice', a: 'amrwb', f: KEY, s: 10_000_000, y: FILE_KEY, d: 600_000 },
  'rtc-hello': {},
  'rtc-offer': { i: ID, x: 's'.repeat(7000) },
  'rtc-answer': { i: ID, x: 's'.repeat(8) },
  'rtc-ice': { i: ID, c: '{}' },
  'rtc-bye': { i: ID },
};
type Name = keyof typeof GOOD;

/**
 * `change` is spread last, so a case can also replace `dadu` or `t`, as the lucky draw does with
 * its own `t`.
 */
const make = (name: Name, change: object = {}) => ({ dadu: 1, t: name, ...GOOD[name], ...change });
const parse = (envelope: object) => parseEnvelope(JSON.stringify(envelope));

test.each(Object.keys(GOOD) as Name[])('%s is parsed, without fields of other kinds', (name) => {
  expect(parse(make(name, { other: 1 }))).toEqual(make(name));
});

// Each change should break one rule and leave the rest valid, or the case would pass for another
// reason. For example, the draw with `n` 11 also gets 11 shares, so the upper limit of 10 refuses
// it and not a mismatch of the counts.
test.each<[Name, object]>([
  ['msg', { dadu: '1' }],
  ['msg', { dadu: true }],
  ['msg', { t: 'constructor' }],
  ['msg', { x: 'x'.repeat(4001) }],
  ['msg', { x: '' }],
  ['msg', { q: null }],
  ['msg', { q: { s: KEY, x: 'q'.repeat(161), a: 1 } }],
  ['msg', { q: { s: '', x: 'q', a: 1 } }],
  ['msg', { q: { s: KEY, x: 'q', a: 1.5 } }],
  ['react', { e: '\u{2764}' }],
  ['react', { w: KEY.toUpperCase() }],
  ['react', { w: `${KEY}\n` }],
  ['grp', { ms: [] }],
  ['grp', { ms: [KEY, KEY.toUpperCase()] }],
  ['grp', { gid: 5 }],
  ['joined', { pk: 'ab' }],
  ['redpacket', { url: 'https://elsewhere.example/transfer/st_Ab9' }],
  ['redpacket', { url: `${LINK}/more` }],
  ['redpacket', { c: 'abcd2345' }],
  ['redpacket', { pid: 5 }],
  ['redpacket', { a: '' }],
  ['draw', { url: LINK }],
  ['draw', { n: 3 }],
  ['draw', { n: 11, ks: Array(11).fill(share) }],
  ['draw', { ks: [share, ['st_1', 'ABCD2345']] }],
  ['claimed', { pid: 'ABC' }],
  ['transfer', { g: 'm'.repeat(201) }],
  ['voice', { d: 60_001 }],
  ['voice', { x: 'a b' }],
  ['image', { x: 'a'.repeat(40_001) }],
  ['image', { w: 0 }],
  ['file', { r: 'https://elsewhere.example/uploads/f.bin' }],
  ['file', { r: `${UPLOAD} ` }],
  ['file', { r: UPLOAD.padEnd(201, 'a') }],
  ['file', { k: 'voice', d: 1 }],
  ['p2pfile', { a: 'jpeg' }],
  ['p2pfile', { d: 600_001 }],
  ['rtc-offer', { i: ID.slice(1) }],
  ['rtc-ice', { c: 'c' }],
])('%s with %o is plain text', (name, change) => {
  expect(parse(make(name, change))).toBeNull();
});

// These fields hold values of a wrong type or, for the group message's `id`, a malformed key. A
// memo of null is left out, whereas one of 201 characters in the table above refuses the whole
// transfer.
test.each<[Name, object, string]>([
  ['react', { gid: 5 }, 'gid'],
  ['grp', { id: 'short' }, 'id'],
  ['claimed', { pid: 5 }, 'pid'],
  ['transfer', { g: null }, 'g'],
])('%s is parsed without an invalid optional field: %o', (name, change, dropped) => {
  const { [dropped]: _, ...rest } = make(name) as Record<string, unknown>;
  expect(parse(make(name, change))).toEqual(rest);
});

// The unclosed text has nine characters, so it passes the length check and fails as JSON. The last
// one is valid JSON, but its leading space makes it plain text.
test.each([undefined, 'hello there', '{}', '{"dadu":1', ` ${JSON.stringify(make('joined'))}`])(
  '%j is plain text',
  (content) => {
    expect(parseEnvelope(content)).toBeNull();
  },
);

test('a red packet has the token of its link, a lucky draw has none', () => {
  expect(redPacketToken({ url: LINK })).toBe('st_Ab9');
  expect(redPacketToken({ url: `${LINK}?` })).toBe('');
  expect(redPacketToken({})).toBe('');
  expect(REACTION_EMOJI).toHaveLength(6);
});
