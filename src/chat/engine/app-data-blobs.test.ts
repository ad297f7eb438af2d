/*
 * Checks how contacts and read marks of two phones are merged, validated and shortened for relays.
 * The merge cases pass the other phone's state through contactsBlobFrom, so they also cover the
 * revision derived for contacts without one. The other tests give damaged or oversized data to the
 * parsers and to blobText.
 */
import { expect, test } from 'vitest';
import type { Contact, ContactsState } from '../contacts.ts';
import {
  blobText,
  canonJson,
  canSyncContacts,
  contactsBlobFrom,
  mergeContactsBlob,
  parseContactsBlob,
  parseReadAtBlob,
  readAtBlobFrom,
} from './app-data-blobs.ts';

const KEY = 'a'.repeat(64);
/**
 * If rev is left out, the default addedAt of 1 second counts as revision 1000, which is why a rev
 * of 1001 beats it below.
 */
const contact = (name: string, rev?: number, addedAt = 1): Contact => ({
  pubkey: KEY,
  name,
  handle: null,
  addedAt,
  ...(rev !== undefined && { rev }),
});
/** A phone's contacts: with this contact, or with the time of its deletion. */
const side = (known?: Contact | null, removedAt?: number): ContactsState => ({
  contacts: known ? { [KEY]: known } : {},
  ...(removedAt && { tombstones: { [KEY]: removedAt } }),
});

test.each<[string, ContactsState, ContactsState, string | number | null]>([
  ['the later change wins', side(contact('own', 2000)), side(contact('other', 2001)), 'other'],
  ['a tie keeps the own copy', side(contact('own', 2000)), side(contact('other', 2000)), null],
  [
    'without a revision, the date of adding counts',
    side(contact('own')),
    side(contact('other', 1001)),
    'other',
  ],
  ['an unknown contact is added', side(), side(contact('other', 0)), 'other'],
  ['a deletion wins over an older change', side(contact('own', 2000)), side(null, 2000), 2000],
  ['a later change wins over a deletion', side(null, 2000), side(contact('other', 2001)), 'other'],
  ['a later own change wins as well', side(contact('own', 2001)), side(null, 2000), null],
  ['the deletion of an unknown contact is stored', side(), side(null, 7), 7],
  ['a second deletion changes nothing', side(null, 5), side(null, 7), null],
])('%s', (_, own, other, expected) => {
  const merged = mergeContactsBlob(own, contactsBlobFrom(other));
  // Condenses the result to one value: the surviving name, else the time of the deletion, or null
  // if the merge reports nothing new.
  expect(merged && (merged.contacts[KEY]?.name ?? merged.tombstones?.[KEY])).toBe(expected);
  if (merged?.contacts[KEY]) expect(merged.tombstones).toBeUndefined();
});

test('data from the relay is checked field by field', () => {
  // A bad field costs only itself: the name 5 becomes null, the handle is cut to 64 characters and
  // '7' is read as 7. Times are stricter, so the tombstone '5' is dropped, as is the negative one.
  const other = { name: 5, handle: 'x'.repeat(70), addedAt: '7', rev: null };
  const contacts = { [KEY]: other, [KEY.toUpperCase()]: other, [`${KEY.slice(1)}b`]: 'text' };
  const tombstones = { [KEY]: '5', [`b${KEY.slice(1)}`]: 9, [`c${KEY.slice(1)}`]: -1 };
  expect(parseContactsBlob(JSON.stringify({ v: 1, contacts, tombstones }))).toEqual({
    v: 1,
    contacts: { [KEY]: { name: null, handle: 'x'.repeat(64), addedAt: 7, rev: 0 } },
    tombstones: { [`b${KEY.slice(1)}`]: 9 },
  });
  expect(parseReadAtBlob('{"v":1,"readAt":{"g:a":3,"":4,"b":"5"}}')?.readAt).toEqual({ 'g:a': 3 });
  for (const text of ['', '[]', '{"v":2,"contacts":{},"readAt":{}}', '{"v":1}']) {
    expect([parseContactsBlob(text), parseReadAtBlob(text)]).toEqual([null, null]);
  }
});

test('200 contacts can be synchronized, unless their names are long', () => {
  const fits = (name: string) => {
    const keys = Array.from({ length: 200 }, (_, at) => `${at}`.padStart(64, '0'));
    return canSyncContacts({
      contacts: Object.fromEntries(keys.map((key) => [key, contact(name, 1_700_000_000_000)])),
      tombstones: Object.fromEntries(keys.map((key) => [`f${key.slice(1)}`, 1_700_000_000_000])),
    });
  };
  // 64 Cyrillic letters take 128 bytes in UTF-8, so 200 such names alone need 25,600 of the 40,960
  // bytes. Only tombstones can be dropped, never contacts, and that doesn't save enough here. With
  // the short name it does.
  expect([fits('Ann Miller'), fits('Я'.repeat(64))]).toEqual([true, false]);
});

test('equal data gives the same text, and never more than relays accept', () => {
  expect(canonJson({ b: [{ d: 1, c: 2 }], a: null })).toBe('{"a":null,"b":[{"c":2,"d":1}]}');
  const marks = Array.from(
    { length: 2000 },
    (_, at) => [`g:${at}`.padEnd(40, 'x'), at + 1] as const,
  );
  const text = blobText(readAtBlobFrom(Object.fromEntries(marks)));
  expect(text.length).toBeLessThanOrEqual(40_960);
  const kept = Object.values(parseReadAtBlob(text)?.readAt ?? {});
  // Each pass keeps the newest 90 percent: 2000, 1800, 1620 and so on down to 773, which fits. The
  // values run from 1 to 2000, so the oldest kept mark is 2001 - 773 = 1228.
  expect(Math.min(...kept)).toBe(2001 - kept.length);
});
