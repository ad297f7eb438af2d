/*
 * Checks how contacts are added, changed, deleted, restored and sorted. Only `Date` is faked, so
 * the tests set the time of each change and can compare `addedAt`, in seconds, and `rev`, in ms,
 * exactly. The contacts live in one shared store, which is emptied before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  addContact,
  clearContacts,
  contactFor,
  contactsToJson,
  getContactsState,
  hydrateContacts,
  removeContact,
  renameContact,
  replaceAllContacts,
  sortedContacts,
} from './contacts.ts';
import { shortPubOf } from './npub.ts';
import { testKey } from './test-messages.ts';

const NOW = 1_700_000_000_000;
const ann = testKey(0xabc);

beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: NOW });
  clearContacts();
});
afterEach(() => void vi.useRealTimers());

test('adding a contact again keeps its date, and the old name if the new one is blank', () => {
  expect(addContact('npub1qqqq', 'Ann')).toBe(false);
  // 63 letters and two emojis of two UTF-16 units each make 67 units. The limit of 64 falls inside
  // the first emoji, which is dropped whole.
  expect(addContact(ann.toUpperCase(), ` ${'n'.repeat(63)}🚤🚤`, 'ann')).toBe(true);
  vi.setSystemTime(NOW + 5000);
  addContact(ann, ' ', null);
  const contact = { pubkey: ann, handle: 'ann', addedAt: NOW / 1000, rev: NOW + 5000 };
  expect(contactFor(ann.toUpperCase())).toEqual({ ...contact, name: 'n'.repeat(63) });
  renameContact(ann, '  ');
  expect(contactFor(ann)).toEqual({ ...contact, name: null });
});

test('a deleted contact leaves a tombstone until it is added again', () => {
  addContact(ann);
  removeContact(ann);
  // Neither an unknown nor a deleted contact is found, so these two calls change nothing.
  removeContact(testKey(2));
  renameContact(ann, 'nobody');
  expect(getContactsState()).toEqual({ contacts: {}, tombstones: { [ann]: NOW } });
  addContact(ann);
  expect(getContactsState().tombstones).toEqual({});
});

test('a later change gets a later date, even if the previous date lies in the future', () => {
  const ahead = NOW + 9_000_000;
  vi.setSystemTime(ahead);
  addContact(ann, 'An');
  vi.setSystemTime(NOW);
  renameContact(ann, 'Ann');
  expect(contactFor(ann)?.rev).toBe(ahead + 1);
  removeContact(ann);
  expect(getContactsState().tombstones).toEqual({ [ann]: ahead + 2 });
  // The tombstone's date takes the place of the missing contact's `rev`, so adding is later than
  // the deletion: ahead + 2 becomes ahead + 3.
  addContact(ann);
  expect(contactFor(ann)?.rev).toBe(ahead + 3);
});

test('the 201st contact replaces the oldest one', () => {
  for (let number = 1; number <= 201; number += 1) {
    // Number 101 gets the earliest date, as (101 + 100) % 201 is 0, although it is added in the
    // middle. So the date has to decide, not the order of adding.
    vi.setSystemTime(NOW + ((number + 100) % 201) * 1000);
    addContact(testKey(number));
  }
  expect(Object.keys(getContactsState().contacts)).toHaveLength(200);
  expect(contactFor(testKey(101))).toBeNull();
  expect(getContactsState().tombstones).toEqual({});
});

test('stored contacts are restored without damaged entries', () => {
  addContact(ann, 'Ann', 'ann');
  const text = contactsToJson();
  const before = getContactsState();
  clearContacts();
  for (const other of [null, '', '{', '[]', '{}']) hydrateContacts(other);
  expect(getContactsState()).toEqual({ contacts: {} });
  hydrateContacts(text);
  expect(getContactsState().contacts).toEqual(before.contacts);

  // Bad fields become null or 0 or are left out, but a bad key or a value that is no record drops
  // the whole entry. Upper-case keys are converted only for tombstones.
  const saved = {
    contacts: {
      [ann]: { name: 5, handle: '', addedAt: 'x', rev: 0 },
      [testKey(0xd).toUpperCase()]: {},
      short: {},
      [testKey(2)]: null,
    },
    tombstones: { [testKey(0xe).toUpperCase()]: 5, [testKey(3)]: '5', [testKey(4)]: -1 },
  };
  hydrateContacts(JSON.stringify(saved));
  expect(getContactsState()).toEqual({
    contacts: { [ann]: { pubkey: ann, name: null, handle: null, addedAt: 0 } },
    tombstones: { [testKey(0xe)]: 5 },
  });
});

test('merging with other phones keeps every contact', () => {
  const contacts = Object.fromEntries(
    Array.from({ length: 250 }, (_, at) => testKey(at)).map((pubkey) => [
      pubkey,
      { pubkey, name: null, handle: null, addedAt: 1, rev: 7 },
    ]),
  );
  // The limit of 200 applies in `addContact` but not here, so a merge loses nobody.
  replaceAllContacts({ contacts });
  expect(getContactsState()).toEqual({ contacts });
});

test('contacts are sorted by name, without regard to case and accents', () => {
  addContact(testKey(1), 'zoe');
  addContact(testKey(2), null, 'Adam');
  addContact(testKey(4), 'Émile');
  addContact(testKey(3), 'emile');
  addContact(testKey(5));
  const names = sortedContacts().map(({ pubkey }) => Number.parseInt(pubkey, 16));
  // 5 has neither name nor handle, so it is sorted by its short key, which starts with "npub1". 3
  // and 4 compare as equal, so their keys decide.
  expect(names).toEqual([2, 3, 4, 5, 1]);
  expect(shortPubOf(ann)).toMatch(/^npub1qqqqq…\w{4}$/);
  expect(shortPubOf('g:trip')).toBe('g:trip');
});
