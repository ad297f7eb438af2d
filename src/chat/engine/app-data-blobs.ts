import { nowSec } from '../../core/now-sec.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { isPubkey } from '../chat-state.ts';
import type { Contact, ContactsState } from '../contacts.ts';

type SyncedContact = Required<Omit<Contact, 'pubkey'>>;

/** The contacts in the form in which the user's phones exchange them. */
export type ContactsBlob = {
  readonly v: 1;
  readonly contacts: Readonly<Record<string, SyncedContact>>;
  /** When contacts were deleted, in ms. */
  readonly tombstones: Readonly<Record<string, number>>;
};

/** The read marks: for each conversation, the date up to which it was read, in seconds. */
export type ReadAtBlob = { readonly v: 1; readonly readAt: Readonly<Record<string, number>> };

const MAX_TEXT = 64;
/** The longest text, measured before encryption, that relays accept. */
const LONGEST_TEXT_BYTES = 40_960;

export function contactsBlobFrom({ contacts, tombstones = {} }: ContactsState): ContactsBlob {
  const entries = Object.entries(contacts).map(([key, contact]) => {
    const { name, handle, addedAt } = contact;
    return [key, { name, handle, addedAt, rev: revisionOf(contact) }] as const;
  });
  return { v: 1, contacts: Object.fromEntries(entries), tombstones };
}

export const readAtBlobFrom = (readAt: Readonly<Record<string, number>>): ReadAtBlob => ({
  v: 1,
  readAt,
});

export function parseContactsBlob(text: string): ContactsBlob | null {
  const blob = parseJson(text);
  if (!isRecord(blob) || blob.v !== 1 || !isRecord(blob.contacts)) return null;
  const contacts = Object.entries(blob.contacts).flatMap(([key, value]) =>
    isPubkey(key) && isRecord(value) ? [[key, readContact(value)] as const] : [],
  );
  return {
    v: 1,
    contacts: Object.fromEntries(contacts),
    tombstones: readTimes(blob.tombstones, isPubkey),
  };
}

export function parseReadAtBlob(text: string): ReadAtBlob | null {
  const blob = parseJson(text);
  if (!isRecord(blob) || blob.v !== 1 || !isRecord(blob.readAt)) return null;
  return readAtBlobFrom(readTimes(blob.readAt, (key) => key !== ''));
}

/**
 * Merges the contacts of two phones: the later change of each contact wins, and deletions count as changes.
 * Null if the other phone has nothing new.
 */
export function mergeContactsBlob(own: ContactsState, other: ContactsBlob): ContactsState | null {
  const contacts: Record<string, Contact> = {};
  const tombstones: Record<string, number> = {};
  let isChanged = false;
  const removed = { ...own.tombstones };
  for (const [key, at] of Object.entries(other.tombstones)) {
    removed[key] = Math.max(at, removed[key] ?? 0);
  }

  for (const key of new Set([...Object.keys(own.contacts), ...Object.keys(other.contacts)])) {
    const ours = own.contacts[key];
    const theirs = other.contacts[key];
    const ourRev = ours ? revisionOf(ours) : 0;
    const theirRev = theirs?.rev ?? 0;
    const removedAt = removed[key] ?? 0;
    if (removedAt > 0 && removedAt >= Math.max(ourRev, theirRev)) {
      tombstones[key] = removedAt;
      isChanged = true;
    } else if (theirs && (!ours || theirRev > ourRev)) {
      contacts[key] = takeOver(key, theirs);
      isChanged = true;
    } else if (ours) contacts[key] = ours;
  }
  for (const key of Object.keys(removed)) {
    if (contacts[key] || tombstones[key]) continue;
    tombstones[key] = other.tombstones[key] ?? own.tombstones?.[key] ?? 0;
    isChanged ||= own.tombstones?.[key] === undefined;
  }
  if (!isChanged) return null;
  return Object.keys(tombstones).length > 0 ? { contacts, tombstones } : { contacts };
}

/** JSON without whitespace and with sorted keys, so that equal data gives the same text on every phone. */
export function canonJson(value: unknown): string {
  return JSON.stringify(value, (_, part) =>
    isRecord(part) ? Object.fromEntries(Object.entries(part).sort(byKey)) : part,
  );
}

export const fitsRelays = (text: string): boolean =>
  new TextEncoder().encode(text).length <= LONGEST_TEXT_BYTES;

/**
 * False if the contacts are too long for relays, for example 200 with long names. They then stay on this
 * phone.
 */
export const canSyncContacts = (state: ContactsState): boolean =>
  fitsRelays(blobText(contactsBlobFrom(state)));

/** The text to publish. If read marks are too long for relays, the oldest ones are left out. */
export function blobText(blob: ContactsBlob | ReadAtBlob): string {
  const text = canonJson(blob);
  if (fitsRelays(text)) return text;
  const name = 'readAt' in blob ? 'readAt' : 'tombstones';
  const marks = Object.entries<number>('readAt' in blob ? blob.readAt : blob.tombstones);
  if (marks.length === 0) return text;
  const newest = marks.sort(([, a], [, b]) => b - a).slice(0, Math.floor(marks.length * 0.9));
  return blobText({ ...blob, [name]: Object.fromEntries(newest) });
}

const revisionOf = ({ rev, addedAt }: Contact): number => rev ?? addedAt * 1000;

function takeOver(pubkey: string, { name, handle, addedAt, rev }: SyncedContact): Contact {
  const added = addedAt || nowSec();
  return { pubkey, name, handle, addedAt: added, ...(rev > 0 && { rev }) };
}

const readContact = ({ name, handle, addedAt, rev }: Record<string, unknown>): SyncedContact => ({
  name: typeof name === 'string' ? name.slice(0, MAX_TEXT) : null,
  handle: typeof handle === 'string' ? handle.slice(0, MAX_TEXT) : null,
  addedAt: Number(addedAt) || 0,
  rev: Number(rev) || 0,
});

function readTimes(input: unknown, isKey: (key: string) => boolean): Record<string, number> {
  if (!isRecord(input)) return {};
  const times = Object.entries(input).filter(
    (entry): entry is [string, number] =>
      isKey(entry[0]) && Number.isFinite(entry[1]) && Number(entry[1]) > 0,
  );
  return Object.fromEntries(times);
}

/** Compares by code units, so that the order doesn't depend on the phone's language. */
const byKey = ([a]: [string, unknown], [b]: [string, unknown]): number => (a < b ? -1 : 1);
