import { beforeEach, expect, test } from 'vitest';
import { buildGroupMessage } from './build-envelope.ts';
import { getChatState, setChatOwner } from './chat-store.ts';
import {
  createGroup,
  newGroupId,
  normalizeMembers,
  renameGroup,
  setGroupMembers,
} from './groups.ts';
import { appendIncoming } from './incoming.ts';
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
  at?: number,
) {
  const group = { id: 'g1', name, members, creator, createdAt: 0 };
  appendIncoming([testWrap(sender, buildGroupMessage(group, 'hi'), at ? { at } : {})]);
  return held();
}

test.each<[string, string, string[], string[], string?]>([
  ['the creator drops and renames', ann, [ann, dan], [ann, dan], 'New'],
  ['a member adds', cyd, [ann, dan, cyd, bob], [ann, dan, cyd, bob]],
  ['a member drops nobody', cyd, [ann, cyd, dan], [ann, bob, cyd]],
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

test('relays give the newest first: what the creator said before takes nothing back', () => {
  learn(cyd, [ann, bob, cyd], 'From Cyd', ann, 10);
  learn(ann, [ann, bob, cyd, dan], 'Second', ann, 200);
  learn(ann, [ann, bob, cyd], 'First', ann, 100);
  expect(held()).toMatchObject({ name: 'Second', members: [ann, bob, cyd, dan] });
  hydrateChat(new Map([...chatToParts()].map(([name, part]) => [name, JSON.stringify(part)])));
  learn(ann, [ann, bob], 'First', ann, 199);
  expect(held()?.name).toBe('Second');
  expect(learn(ann, [ann, bob], 'Third', ann, 201)?.members).toEqual([ann, bob]);
});

test('a group is learned from somebody who is in it; others are heard all the same', () => {
  expect(learn(eve, [ann, bob])).toBeUndefined();
  expect(learn(bob, [ann, bob])).toBeUndefined(); // the owner's own key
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
  expect(held()).toMatchObject({ name: 'Name', members: [ann, cyd] });
  renameGroup('g1', ' Other ');
  expect(held()).toMatchObject({ name: 'Other' });
  setChatOwner(null);
  expect(createGroup('g1', 'Name', [bob], ann)).toBeNull();
});
