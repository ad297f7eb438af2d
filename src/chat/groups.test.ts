import { beforeEach, expect, test } from 'vitest';
import { buildGroupMessage, buildJoinedNote, buildReaction } from './build-envelope.ts';
import type { ChatGroup } from './chat-state.ts';
import { getChatState, setChatOwner } from './chat-store.ts';
import {
  createGroup,
  newGroupId,
  normalizeMembers,
  noteTold,
  renameGroup,
  setGroupMembers,
} from './groups.ts';
import { appendIncoming } from './incoming.ts';
import { contentOf } from './read-envelope.ts';
import { chatToParts, hydrateChat } from './saved-chat.ts';
import { testKey, testWrap } from './test-messages.ts';

const [ann, bob, cyd, dan, eve] = [1, 2, 3, 4, 5].map(testKey) as [
  string,
  string,
  string,
  string,
  string,
];
const held = () => getChatState().groups['g:g1'];

beforeEach(() => {
  setChatOwner(null);
  setChatOwner(bob);
});

function learn(
  sender: string,
  members: readonly string[],
  name = 'New',
  creator = ann,
  /** When the creator gave the name; earlier versions only date their messages. */
  { at, namedAt }: { readonly at?: number; readonly namedAt?: number } = {},
) {
  const group = { id: 'g1', name, members, creator, createdAt: 0, namedAt };
  const { na, ...older } = JSON.parse(buildGroupMessage(group as ChatGroup, 'hi'));
  const text = JSON.stringify(namedAt === undefined ? older : { ...older, na });
  appendIncoming([testWrap(sender, text, at ? { at } : {})]);
  return held();
}

test.each<[string, string, string[], string[], string?]>([
  ['the creator adds and renames, and drops nobody', ann, [ann, dan], [ann, bob, cyd, dan], 'New'],
  ['a member adds, and drops nobody', cyd, [ann, dan, cyd], [ann, bob, cyd, dan]],
  ['somebody joins by a code', dan, [ann, bob, cyd, dan], [ann, bob, cyd, dan]],
  ['somebody joins by a code from before others joined', dan, [ann, dan], [ann, bob, cyd, dan]],
  ['whoever joins brings nobody along', dan, [ann, bob, cyd, dan, eve], [ann, bob, cyd, dan]],
  ['a stranger changes nothing', dan, [ann, bob, cyd, eve], [ann, bob, cyd]],
])('%s', (_, sender, listed, members, name = 'Old') => {
  createGroup('g1', 'Old', [bob, cyd], ann);
  expect(learn(sender, listed)).toMatchObject({ members, name, creator: ann });
});

test('a list without the creator changes nothing', () => {
  const group = createGroup('g1', 'Old', [bob, cyd], ann);
  learn(cyd, [bob, cyd, dan], 'New', cyd);
  learn(dan, [bob, cyd, dan], 'New', cyd);
  expect(held()).toBe(group);
});

test('of two names the one counts that the creator gave later, whichever comes first', () => {
  const all = [ann, bob, cyd];
  learn(cyd, all, 'From Cyd', ann, { at: 10 });
  learn(ann, all, 'Second', ann, { at: 200 });
  expect(learn(ann, all, 'First', ann, { at: 100 })?.name).toBe('Second');
  hydrateChat(new Map([...chatToParts()].map(([name, part]) => [name, JSON.stringify(part)])));
  expect(learn(ann, all, 'First', ann, { at: 199 })?.name).toBe('Second');
  expect(learn(ann, all, 'Third', ann, { at: 250, namedAt: 240 })?.name).toBe('Third');
  // His other phone writes on without having heard of it.
  expect(learn(ann, all, 'Second', ann, { at: 300, namedAt: 200 })?.name).toBe('Third');
  expect(learn(ann, all, 'Second', ann, { at: 300, namedAt: 0 })?.name).toBe('Third');
  for (const name of ['Fourth', 'Fifth']) learn(ann, all, name, ann, { namedAt: 400 });
  expect(held()?.name).toBe('Fourth');
  // An older version, on a phone whose clock was ahead.
  const nowSec = Math.floor(Date.now() / 1000);
  for (const [name, at] of Object.entries({ Sixth: 1e6, Tenth: 0 }))
    learn(ann, all, name, ann, { at: nowSec + at });
  expect(held()?.name).toBe('Tenth');
});

test('when more have joined than there is room for, the creator decides', () => {
  const many = Array.from({ length: 15 }, (_, at) => testKey(at + 10));
  createGroup('g1', 'Full', [...many.slice(1), bob], ann);
  expect(learn(many[0] ?? '', [ann, ...many])?.members).not.toContain(many[0]);
  expect(learn(ann, [ann, ...many])?.members).toEqual([ann, ...many]);
});

test('when the creator’s two phones let in others, both come to the same and tell whom there is no room for', () => {
  const many = Array.from({ length: 14 }, (_, at) => testKey(at + 10));
  const lists = [
    [cyd, dan],
    [dan, cyd],
  ].map(([here = '', there = '']) => {
    setChatOwner(ann);
    createGroup('g1', 'Full', [...many, here], ann);
    return learn(ann, [ann, ...many, there], 'Full');
  });
  for (const group of lists) expect(group?.members.toSorted()).toEqual([ann, cyd, ...many]);
  expect(lists.map((group) => group?.refused?.map(({ who }) => who))).toEqual([undefined, [dan]]);
});

test('whose group gets full tells his other phones who is in it', () => {
  const many = Array.from({ length: 14 }, (_, at) => testKey(at + 10));
  createGroup('g1', 'Full', many, bob);
  noteTold('g1', held() ?? {});
  expect(learn(cyd, [bob, cyd], 'Full', bob)).toHaveProperty('changedAt');
});

test('the user’s other phone tells of a group, and nothing else', () => {
  expect(learn(bob, [ann, bob], 'Boat')).toMatchObject({ members: [ann, bob], name: 'Boat' });
  expect(getChatState().convs).toEqual({});
});

test('whoever joins shows once, whatever he does first and whoever tells of it', () => {
  createGroup('g1', 'Boat', [bob, cyd], ann);
  const group = {
    id: 'g1',
    name: 'Boat',
    members: [ann, bob, cyd, dan],
    creator: ann,
    createdAt: 0,
  };
  const write = (sender: string, text: string, members = group.members) =>
    appendIncoming([testWrap(sender, buildGroupMessage({ ...group, members }, text))]);
  write(dan, buildReaction(testKey(9), '👍'));
  write(cyd, buildJoinedNote(dan, 'g1'));
  write(eve, buildJoinedNote(undefined, 'g1'), [ann, eve]);
  expect(held()?.untold?.who).toBe(eve);
  // Who isn't in the group tells nothing of it.
  write(testKey(8), buildJoinedNote(testKey(9), 'g1'));
  write(ann, buildJoinedNote(eve, 'g1'), [...group.members, eve]);
  expect(held()?.untold).toBeUndefined();
  const notes = (getChatState().convs['g:g1'] ?? []).map(contentOf);
  expect(notes.map(({ envelope }) => envelope)).toMatchObject([
    { t: 'joined', pk: dan },
    { t: 'react' },
    { t: 'joined' },
  ]);
});

test('a group is learned from somebody who is in it; others are heard all the same', () => {
  expect(learn(eve, [ann, bob])).toBeUndefined();
  expect(learn(cyd, [cyd, bob], 'x'.repeat(65))).toMatchObject({
    name: 'x'.repeat(64),
    members: [ann, cyd, bob],
  });
  expect(getChatState().convs['g:g1']).toHaveLength(2);
});

test('nobody poses as the creator of a group, neither to newcomers nor by an invite code', () => {
  const id = newGroupId('0123456789abcde', ann);
  const write = (sender: string, creator: string) => {
    const group = { id, name: `by ${creator}`, members: [creator, bob], creator, createdAt: 0 };
    appendIncoming([testWrap(sender, buildGroupMessage(group, 'hi'))]);
    return getChatState().groups[`g:${id}`];
  };
  expect(createGroup(id, 'Mine', [bob], cyd)).toBeNull();
  expect(write(cyd, cyd)).toBeUndefined();
  expect(write(ann, ann)).toMatchObject({ creator: ann });
});

test('members: the creator first, each once, sixteen at most', () => {
  const many = Array.from({ length: 20 }, (_, at) => testKey(at + 10).toUpperCase());
  const members = normalizeMembers([many[3], null, 'no key', ...many], ann);
  expect(members).toEqual(
    [ann, testKey(13), ...many.slice(0, 3), ...many.slice(4, 15)].map((key) => key.toLowerCase()),
  );
  expect(members).toHaveLength(16);
  expect(normalizeMembers([bob], 'no key')).toEqual([bob]);
  createGroup('g1', 'Full', many, ann);
  expect(learn(eve, [ann, eve])?.members).toHaveLength(16);
});

test('groups of this phone', () => {
  const group = createGroup('i'.repeat(40), '  ', [bob, ann], ann.toUpperCase());
  expect(group).toMatchObject({ id: 'i'.repeat(32), name: 'Group', members: [ann, bob] });
  expect(createGroup('', 'Name', [], ann)).toBeNull();
  expect(createGroup('g1', 'Name', [bob], 'no key')).toBeNull();
  createGroup('g1', 'Name', [bob], ann);
  renameGroup('g1', ' ');
  setGroupMembers('g1', [cyd]);
  expect(held()).toMatchObject({ name: 'Name', members: [ann, bob, cyd] });
  renameGroup('g1', ' Other ');
  expect(held()).toMatchObject({ name: 'Other' });
  setChatOwner(null);
  expect(createGroup('g1', 'Name', [bob], ann)).toBeNull();
});
