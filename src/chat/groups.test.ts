/*
 * Checks how a group changes through the user's own calls and through incoming messages, and which
 * notes for others collect in its `untold` list. In most tests `createGroup` or a first message
 * puts the group `g1` into the shared chat state, `learn` files a message with a member list and a
 * name, and `held` reads the result. The user is bob unless a test switches the owner, so bob as
 * creator means the creator's own phone. Each test relies on the owner switch before it to start
 * without groups.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildGroupMessage, buildJoinedNote, buildReaction } from './build-envelope.ts';
import type { ChatGroup } from './chat-state.ts';
import { appendOutgoing, getChatState, setChatOwner } from './chat-store.ts';
import {
  createGroup,
  newGroupId,
  normalizeMembers,
  renameGroup,
  setGroupMembers,
} from './groups.ts';
import { appendIncoming } from './incoming.ts';
import { contentOf } from './read-envelope.ts';
import { chatToParts, hydrateChat } from './saved-chat.ts';
import { testKey, testWrap } from './test-messages.ts';
import { noteTold } from './untold.ts';

const [ann, bob, cyd, dan, eve] = [1, 2, 3, 4, 5].map(testKey) as [
  string,
  string,
  string,
  string,
  string,
];
const held = () => getChatState().groups['g:g1'];
/** The new member who still has to be announced to all others. */
const newcomerOf = (group = held()) =>
  group?.untold?.flatMap((note) => (note.kind === 'newcomer' ? note.about : []))[0];
/** The people who have to be told that the group is full. */
const misledOf = (group = held()) =>
  group?.untold?.flatMap((note) => (note.kind === 'refusal' ? note.to : []));

afterEach(() => void vi.useRealTimers());
beforeEach(() => {
  setChatOwner(null);
  setChatOwner(bob);
});

function learn(
  sender: string,
  members: readonly string[],
  name = 'New',
  creator = ann,
  /** When the creator gave the name. Earlier versions only send the message's date. */
  { at, namedAt }: { readonly at?: number; readonly namedAt?: number } = {},
) {
  // The message is parsed and written again so that `na` is certain to be absent when no `namedAt`
  // is given. A `namedAt` of 0 counts as given, an `at` of 0 doesn't.
  const group = { id: 'g1', name, members, creator, createdAt: 0, namedAt };
  const { na, ...older } = JSON.parse(buildGroupMessage(group as ChatGroup, 'hi'));
  const text = JSON.stringify(namedAt === undefined ? older : { ...older, na });
  appendIncoming([testWrap(sender, text, at ? { at } : {})]);
  return held();
}

// Each row starts from ann, bob and cyd under the name 'Old', and the message says 'New', so a row
// without a fifth value expects that the name wasn't taken over. A sender from outside can add
// himself alone: dan lists dan and eve, and only dan gets in.
test.each<[string, string, string[], string[], string?]>([
  [
    'the creator adds a member and renames the group, but removes nobody',
    ann,
    [ann, bob, dan],
    [ann, bob, cyd, dan],
    'New',
  ],
  ['a member adds somebody, but removes nobody', cyd, [ann, dan, cyd], [ann, bob, cyd, dan]],
  ['somebody joins by a code', dan, [ann, bob, cyd, dan], [ann, bob, cyd, dan]],
  ['somebody joins by an older code', dan, [ann, dan], [ann, bob, cyd, dan]],
  ['a newcomer can’t add others', dan, [ann, bob, cyd, dan, eve], [ann, bob, cyd, dan]],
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

test('the creator’s latest name wins, in whatever order the messages arrive', () => {
  const all = [ann, bob, cyd];
  learn(cyd, all, 'From Cyd', ann, { at: 10 });
  learn(ann, all, 'Second', ann, { at: 200 });
  expect(learn(ann, all, 'First', ann, { at: 100 })?.name).toBe('Second');
  hydrateChat(new Map([...chatToParts()].map(([name, part]) => [name, JSON.stringify(part)])));
  expect(learn(ann, all, 'First', ann, { at: 199 })?.name).toBe('Second');
  expect(learn(ann, all, 'Third', ann, { at: 250, namedAt: 240 })?.name).toBe('Third');
  // The creator's other phone hasn't learned the new name yet and sends the old one.
  expect(learn(ann, all, 'Second', ann, { at: 300, namedAt: 200 })?.name).toBe('Third');
  // A `namedAt` of 0 is a very old date, not a missing one. The message's own date, 300, would
  // beat the 240 of 'Third'.
  expect(learn(ann, all, 'Second', ann, { at: 300, namedAt: 0 })?.name).toBe('Third');
  for (const name of ['Fourth', 'Fifth']) learn(ann, all, name, ann, { namedAt: 400 });
  expect(held()?.name).toBe('Fourth');
  // These messages come from an older app version, on a phone whose clock was ahead.
  const nowSec = Math.floor(Date.now() / 1000);
  for (const [name, at] of Object.entries({ Sixth: 1e6, Tenth: 0 }))
    learn(ann, all, name, ann, { at: nowSec + at });
  expect(held()?.name).toBe('Tenth');
});

test('if too many people have joined, the creator’s newest list decides', () => {
  // Ann and these 14 leave one of the 16 places. Cyd has it, so dan's own message doesn't get him
  // in, but ann's list dated 200 gives him the place. Here a list does remove somebody; with room
  // left, both would stay.
  const others = [bob, ...Array.from({ length: 13 }, (_, at) => testKey(at + 10))];
  const listed = (last: string) => [ann, ...others, last];
  createGroup('g1', 'Full', [...others, cyd], ann);
  expect(learn(dan, listed(dan))?.members).toEqual(listed(cyd));
  expect(learn(ann, listed(dan), 'Full', ann, { at: 200 })?.members).toEqual(listed(dan));
  // The message was delayed for long.
  expect(learn(ann, listed(cyd), 'Full', ann, { at: 100 })?.members).toEqual(listed(dan));
});

test('if the creator’s two phones admit different people, they agree on one list and tell the others', () => {
  const nowSec = 1_800_000_000;
  vi.useFakeTimers({ toFake: ['Date'] });
  const many = Array.from({ length: 14 }, (_, at) => testKey(at + 10));
  // Each pass plays one phone. `createGroup` puts a fresh object under the same key, so the second
  // pass inherits neither dates nor notes from the first. Each phone sees the list with its own
  // choice dated later than the other's, yet both must end with cyd, so the newer date alone can't
  // decide. The second phone had admitted dan and therefore has to tell him, and to announce cyd.
  const lists = [
    [cyd, dan],
    [dan, cyd],
  ].map(([here = '', there = '']) => {
    setChatOwner(ann);
    vi.setSystemTime(nowSec * 1000);
    createGroup('g1', 'Full', [...many, here], ann);
    vi.setSystemTime((nowSec + 300) * 1000);
    learn(ann, [ann, ...many, here], 'Full', ann, { at: nowSec + 200 });
    return learn(ann, [ann, ...many, there], 'Full', ann, { at: nowSec + 100 });
  });
  for (const group of lists) expect(group?.members.toSorted()).toEqual([ann, cyd, ...many]);
  expect(lists.map(misledOf)).toEqual([[], [dan]]);
  expect(lists.map(newcomerOf)).toEqual([undefined, cyd]);
});

test('on the creator’s new phone, his own earlier list decides who is a member', () => {
  const many = Array.from({ length: 15 }, (_, at) => testKey(at + 10));
  setChatOwner(ann);
  // Cyd's message creates the group here, before the phone knows ann's list. That list fills all
  // 16 places, so cyd is dropped although his message has the later date.
  learn(cyd, [ann, cyd], 'Full', ann, { at: 300 });
  learn(ann, [ann, ...many], 'Full', ann, { at: 200 });
  expect(held()?.members.toSorted()).toEqual([ann, ...many]);
});

test('when a group gets full, the creator tells all members who is in it', () => {
  const many = Array.from({ length: 14 }, (_, at) => testKey(at + 10));
  createGroup('g1', 'Full', many, bob);
  const complete = [bob, ...many, cyd];
  learn(cyd, complete, 'Full', bob);
  expect(newcomerOf(learn(many[0] ?? '', complete, 'Full', bob))).toBe(cyd);
});

test('a person who joins a full group is told so, but not again when a new phone reads old messages', () => {
  createGroup(
    'g1',
    'Full',
    Array.from({ length: 15 }, (_, at) => testKey(at + 10)),
    bob,
  );
  // Both messages have the same sender and the same list, so the date makes the difference: the
  // second 1000 is long past and leaves no note.
  expect(misledOf(learn(eve, [bob, eve], 'Full', bob, { at: 1000 }))).toEqual([]);
  expect(misledOf(learn(eve, [bob, eve], 'Full', bob))).toEqual([eve]);
});

test('the creator tells the new name to a person who joins by the old one', () => {
  createGroup('g1', 'New', [cyd], bob);
  expect(newcomerOf(learn(dan, [bob, cyd, dan], 'New', bob))).toBeUndefined();
  expect(newcomerOf(learn(eve, [bob, cyd, dan, eve], 'Old', bob))).toBe(eve);
});

test.each(['joined here', 'joined on his other phone'])(
  'only the creator can refuse the user because the group is full, or admit him later (%s)',
  (where) => {
    if (where === 'joined here') createGroup('g1', 'Boat', [bob, cyd], ann);
    // The result is `undefined` if there is no group, which `toBe(false)` would not accept. In the
    // second case the refusal itself therefore has to create the group, without bob in it.
    const isIn = (sender: string, listed: readonly string[], at = 300) =>
      learn(sender, listed, 'Boat', ann, { at })?.members.includes(bob);
    // The creator's other phone sends the refusal as well.
    for (const at of [100, 101]) expect(isIn(ann, [ann], at)).toBe(false);
    expect(getChatState().convs['g:g1']).toHaveLength(1);
    // Neither bob's own list nor a member's lifts the refusal, despite the later date 300. Ann's
    // list does if it is newer than the refusal: 50 is too old, 150 is enough. The refusal has to
    // survive saving and loading for that.
    expect(isIn(bob, [ann, bob])).toBe(false);
    expect(isIn(cyd, [ann, bob, cyd])).toBe(false);
    hydrateChat(new Map([...chatToParts()].map(([name, part]) => [name, JSON.stringify(part)])));
    expect(isIn(ann, [ann, bob], 50)).toBe(false);
    expect(isIn(ann, [ann, bob], 150)).toBe(true);
  },
);

test('a change that happens while the others are being told is told later', () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  // `told` is the snapshot that is being sent. The rename nine seconds later swaps its `change`
  // note for a newer one, so reporting the snapshot as told must not delete that note or the two
  // about dan. Reporting the present list then empties it.
  const told = createGroup('g1', 'Boat', [cyd], bob);
  vi.setSystemTime(Date.now() + 9000);
  renameGroup('g1', 'Ship');
  learn(dan, [bob, dan], 'Boat', bob);
  noteTold('g1', told?.untold ?? []);
  expect(held()?.untold).toMatchObject([
    { kind: 'change', at: held()?.namedAt },
    { kind: 'newcomer', about: dan },
    { kind: 'missed', to: dan },
  ]);
  noteTold('g1', held()?.untold ?? []);
  expect(held()?.untold).toEqual([]);
});

test('messages from the user’s other phone update the group, but aren’t filed', () => {
  expect(learn(bob, [ann, bob], 'Boat')).toMatchObject({ members: [ann, bob], name: 'Boat' });
  expect(getChatState().convs).toEqual({});
});

test('a new member is announced once in the conversation, whoever tells of him', () => {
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
  // The first thing dan sends is a reaction, and it brings an extra entry that announces him.
  // Cyd's note about him therefore adds nothing. Eve's own note makes the third entry, and she
  // stays to be announced until ann's list names her; ann's note adds no entry.
  write(dan, buildReaction(testKey(9), '👍'));
  write(cyd, buildJoinedNote(dan, 'g1'));
  write(eve, buildJoinedNote(undefined, 'g1'), [ann, eve]);
  expect(newcomerOf()).toBe(eve);
  // Non-members can't announce new members.
  write(testKey(8), buildJoinedNote(testKey(9), 'g1'));
  write(ann, buildJoinedNote(eve, 'g1'), [...group.members, eve]);
  expect(newcomerOf()).toBeUndefined();
  const notes = (getChatState().convs['g:g1'] ?? []).map(contentOf);
  expect(notes.map(({ envelope }) => envelope)).toMatchObject([
    { t: 'joined', pk: dan },
    { t: 'react' },
    { t: 'joined' },
  ]);
});

test('"Joined the group" names nobody on the word of a stranger', () => {
  const group = { id: 'g1', name: 'Family', members: [eve, ann, bob], creator: eve, createdAt: 0 };
  const write = (sender: string, text: string, members: readonly string[] = group.members) =>
    appendIncoming([testWrap(sender, buildGroupMessage({ ...group, members }, text))]);
  const named = () =>
    getChatState().convs['g:g1']?.flatMap(({ text, sender }) => {
      const { envelope } = contentOf({ text });
      return envelope?.t === 'joined' ? (envelope.pk ?? sender) : [];
    });
  write(eve, buildJoinedNote(ann, 'g1'));
  write(eve, 'Hello', [...group.members, cyd]);
  expect(named()).toEqual([]);
  write(ann, buildJoinedNote(undefined, 'g1'));
  expect(named()).toEqual([ann]);
  // Writing to eve makes her known to the user, and from then on her word counts: dan is named.
  // Cyd, whom she had added as a stranger, isn't named afterwards.
  appendOutgoing(eve, 'own', 'Who are you?', 1);
  write(eve, buildJoinedNote(dan, 'g1'), [...group.members, cyd, dan]);
  expect(named()).toEqual([ann, dan]);
});

test('only a member’s message creates the group, but messages of others are filed as well', () => {
  expect(learn(eve, [ann, bob])).toBeUndefined();
  expect(learn(eve, [eve, bob], 'Nobody’s', 'no key')).toBeUndefined();
  // The boat takes two UTF-16 units, so the name has 65 and is too long by one. Half a character
  // may not stay behind, which leaves the 63 letters.
  expect(learn(cyd, [cyd, bob], `${'x'.repeat(63)}🚤`)).toMatchObject({
    name: 'x'.repeat(63),
    members: [ann, cyd, bob],
  });
  expect(getChatState().convs['g:g1']).toHaveLength(3);
});

test('nobody can pose as the creator of a group, neither in messages nor in an invite code', () => {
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

test('the list of members starts with the creator, has no duplicates and at most sixteen entries', () => {
  // The repeated `many[3]` keeps its first position, right after ann, because a Set keeps the
  // first of equal values. 1 + 1 + 3 + 11 entries make 16, and the last five keys are cut off.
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

test('groups are created, renamed and extended on this phone', () => {
  const group = createGroup('i'.repeat(40), ' \u2800', [bob, ann], ann.toUpperCase());
  expect(group).toMatchObject({ id: 'i'.repeat(32), name: 'Group', members: [ann, bob] });
  expect(createGroup('', 'Name', [], ann)).toBeNull();
  expect(createGroup('g1', 'Name', [bob], 'no key')).toBeNull();
  createGroup('g1', 'Name', [bob], ann);
  renameGroup('g1', ' ');
  setGroupMembers('g1', [cyd]);
  expect(held()).toMatchObject({ name: 'Name', members: [ann, bob, cyd] });
  renameGroup('g1', ' Other ');
  expect(held()).toMatchObject({ name: 'Other' });
  // The clock of the user's other phone is ahead, but his latest change wins.
  createGroup('g2', 'Name', [ann], bob);
  const namedAt = Math.floor(Date.now() / 1000) + 3600;
  const ahead = { id: 'g2', name: 'There', members: [bob], creator: bob, namedAt };
  appendIncoming([testWrap(bob, buildGroupMessage(ahead, 'hi'))]);
  // `renameGroup` takes the later of the present time and the old date plus one, so this change is
  // dated an hour ahead of the clock. With the present time it would be older than 'There'.
  renameGroup('g2', 'Here');
  expect(getChatState().groups['g:g2']).toMatchObject({ name: 'Here', namedAt: namedAt + 1 });
  setChatOwner(null);
  expect(createGroup('g1', 'Name', [bob], ann)).toBeNull();
});
