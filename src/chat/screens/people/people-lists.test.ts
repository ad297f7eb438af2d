/*
 * Checks how the lists of people are built from the contacts and chats: the letter headings, the
 * order of unsaved people, and the candidates for a group. The tests share the stores, which are
 * set up anew before each one.
 */
import { beforeEach, expect, test } from 'vitest';
import { appendOutgoing, setChatOwner } from '../../chat-store.ts';
import { addContact, clearContacts, sortedContacts } from '../../contacts.ts';
import { unsavedPeers } from '../../conversations.ts';
import { testKey } from '../../test-messages.ts';
import { matchContacts, matchHandles } from '../groups/member-candidates.ts';
import { toLetterRuns } from './people-lists.ts';

const [ann, bob, cyd, me] = [testKey(1), testKey(2), testKey(3), testKey(4)];

beforeEach(() => {
  setChatOwner(null);
  setChatOwner(me);
  clearContacts();
});

test('a contact without a name is shown by its key, and sorted by its handle', () => {
  addContact(ann, 'zoe');
  addContact(bob, null, 'adam');
  addContact(cyd, 'Žed');
  const runs = toLetterRuns(sortedContacts());
  // Bob comes first because of his handle 'adam', but his heading is N, from the npub that stands
  // in for his name. 'Žed' loses its accent and joins 'zoe' under Z.
  expect(runs.map(({ letter, contacts }) => [letter, contacts.length])).toEqual([
    ['N', 1],
    ['Z', 2],
  ]);
});

test('unsaved people are sorted by the latest message, without contacts and the user himself', () => {
  appendOutgoing(me, 'm', 'a note', 9);
  appendOutgoing(ann, 'a', 'hi', 1);
  appendOutgoing(bob, 'b', 'hi', 3);
  appendOutgoing(cyd, 'c', 'hi', 2);
  appendOutgoing('g:1', 'g', 'hi', 9);
  // The user's own notes and the group have the latest time, 9, yet neither is listed.
  expect(unsavedPeers()).toEqual([bob, cyd, ann]);
  addContact(cyd);
  expect(unsavedPeers()).toEqual([bob, ann]);
});

test('candidates for a group match the typed text and are not members yet', () => {
  for (let number = 1; number <= 6; number += 1) addContact(testKey(number), `Friend ${number}`);
  const found = matchContacts(sortedContacts(), ' FRIEND', [ann]);
  // Friend 1 is Ann, who is already a member. Friend 6 matches too, but the list ends after four.
  expect(found.map(({ name }) => name)).toEqual(['Friend 2', 'Friend 3', 'Friend 4', 'Friend 5']);
  const directory = Array.from({ length: 10 }, (_, at) => ({
    handle: `user${at}`,
    pubkey: testKey(at),
  }));
  expect(matchHandles(directory, '', [ann])).toHaveLength(7);
  expect(matchHandles(directory, 'USER9', [])).toEqual([directory[9]]);
});
