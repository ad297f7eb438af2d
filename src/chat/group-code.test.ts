/*
 * Round-trips one group through an invite code, then feeds the decoder payloads built by hand with
 * `codeOf`, which skips the encoder and so can hold wrong types and lengths.
 */
import { expect, test } from 'vitest';
import { decodeGroupCode, encodeGroupCode } from './group-code.ts';
import { testKey } from './test-messages.ts';

const [ann, bob] = [testKey(0xa), testKey(0xb)];
const group = { id: 'g1', name: 'Друзья 朋友 😀?>', members: [ann, bob], creator: ann };
const codeOf = (payload: object) =>
  `tjoin1${Buffer.from(JSON.stringify(payload)).toString('base64')}`;
const payload = { i: 'g1', n: 'Name', m: [ann, bob], c: ann };

test('a code is decoded correctly, in both base64 alphabets', () => {
  const code = encodeGroupCode(group);
  expect(code).toMatch(/^tjoin1[\w-]+$/);
  expect(decodeGroupCode(` \n${code} `)).toEqual(group);
  const { id: i, name: n, members: m, creator: c } = group;
  const standard = codeOf({ i, n, m, c });
  // Without one of these characters the sample would look the same in both forms, and the next
  // check would prove nothing.
  expect(standard).toMatch(/[+/=]/);
  expect(decodeGroupCode(standard)).toEqual(group);
});

test('the members in a code are normalized', () => {
  const many = Array.from({ length: 20 }, (_, at) => testKey(at + 0xa0).toUpperCase());
  // The 5 is dropped, bob goes first although the list lacks him, and the limit of 16 leaves room
  // for 15 of the 20 others.
  const invite = decodeGroupCode(codeOf({ ...payload, m: [...many, 5], c: bob.toUpperCase() }));
  expect(invite?.creator).toBe(bob);
  expect(invite?.members).toEqual([bob, ...many.slice(0, 15).map((key) => key.toLowerCase())]);
});

// A string that is no key spoils the whole code, unlike the number in the test above.
test.each<[string, string]>([
  ['another prefix', encodeGroupCode(group).replace('tjoin1', 'TJOIN1')],
  ['an incomplete code', encodeGroupCode(group).slice(0, 60)],
  ['no JSON', 'tjoin1aGVsbG8'],
  ['broken UTF-8', `tjoin1${Buffer.from('{"i":"\xff"}', 'latin1').toString('base64')}`],
  ['an id that is too long', codeOf({ ...payload, i: 'i'.repeat(33) })],
  ['no name', codeOf({ ...payload, n: '' })],
  ['an invalid creator', codeOf({ ...payload, c: ann.slice(1) })],
  ['no members', codeOf({ ...payload, m: [5] })],
  ['an invalid member', codeOf({ ...payload, m: [ann, 'bob'] })],
])('a code is refused: %s', (_, code) => {
  expect(decodeGroupCode(code)).toBeNull();
});
