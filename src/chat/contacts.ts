import { useSyncExternalStore } from 'react';
import { cutText } from '../core/format/cut-text.ts';
import { nowSec } from '../core/now-sec.ts';
import { isFiniteNumber, isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import { perLanguage } from '../i18n/translate.ts';
import { isPubkey } from './chat-state.ts';
import { shortPubOf } from './npub.ts';

export type Contact = {
  /** 64 lower-case hex digits. */
  readonly pubkey: string;
  readonly name: string | null;
  /** The name in the chat service's directory under which the user found the contact. */
  readonly handle: string | null;
  /** In seconds; 0 if unknown. */
  readonly addedAt: number;
  /** When the user last changed the contact, in ms. If two phones differ, the later change wins. */
  readonly rev?: number;
};

export type ContactsState = {
  readonly contacts: Readonly<Record<string, Contact>>;
  /** When contacts were deleted, in ms, so that the user's other phones delete them too. */
  readonly tombstones?: Readonly<Record<string, number>>;
};

export const MAX_CONTACTS = 200;
/** The longest name and the longest handle. */
const MAX_TEXT = 64;
const EMPTY: ContactsState = { contacts: {} };

const store = createStore(EMPTY);

export const getContactsState = store.get;
export const subscribeContacts = store.subscribe;
export const useContacts = (): ContactsState =>
  useSyncExternalStore(subscribeContacts, getContactsState);

/** Loads stored contacts. A text without contacts changes nothing. */
export function hydrateContacts(text: string | null): void {
  const saved = parseJson(text);
  if (isRecord(saved) && saved.contacts) store.set(toContactsState(saved));
}

export const contactsToJson = (): string => JSON.stringify(getContactsState());

/** Replaces the contacts with the result of a merge with the user's other phones. */
export const replaceAllContacts = (state: ContactsState): void => store.set(toContactsState(state));

/** Deletes all contacts, because the phone has a new owner. */
export const clearContacts = (): void => store.set(EMPTY);

/**
 * Adds or changes a contact. A blank name or handle keeps the old one. False if the key isn't 64 hex
 * digits.
 */
export function addContact(key: string, name?: string | null, handle?: string | null): boolean {
  const pubkey = key.toLowerCase();
  if (!isPubkey(pubkey)) return false;
  const { contacts, tombstones = {} } = getContactsState();
  const old = contacts[pubkey];
  const { [pubkey]: removedAt = 0, ...otherTombstones } = tombstones;
  const contact: Contact = {
    pubkey,
    name: clean(name) ?? old?.name ?? null,
    handle: clean(handle) ?? old?.handle ?? null,
    addedAt: old?.addedAt ?? nowSec(),
    rev: nowAfter(old?.rev ?? removedAt),
  };
  store.set({
    contacts: dropOldest({ ...contacts, [pubkey]: contact }),
    tombstones: otherTombstones,
  });
  return true;
}

/** Renames a contact. A blank name removes its name. */
export function renameContact(key: string, name: string): void {
  const { contacts, ...rest } = getContactsState();
  const old = contactFor(key);
  if (!old) return;
  const contact = { ...old, name: clean(name), rev: nowAfter(old.rev) };
  store.set({ ...rest, contacts: { ...contacts, [old.pubkey]: contact } });
}

export function removeContact(key: string): void {
  const contact = contactFor(key);
  if (!contact) return;
  const { contacts, tombstones } = getContactsState();
  const { [contact.pubkey]: _, ...others } = contacts;
  const removedAt = nowAfter(contact.rev);
  store.set({ contacts: others, tombstones: { ...tombstones, [contact.pubkey]: removedAt } });
}

export function contactFor(key: string): Contact | null {
  const pubkey = key.toLowerCase();
  return isPubkey(pubkey) ? (getContactsState().contacts[pubkey] ?? null) : null;
}

export function sortedContacts(): Contact[] {
  const { compare } = nameOrder();
  return Object.values(getContactsState().contacts).toSorted(
    (a, b) =>
      compare(contactDisplayName(a), contactDisplayName(b)) || (a.pubkey < b.pubkey ? -1 : 1),
  );
}

export const contactDisplayName = ({ name, handle, pubkey }: Contact): string =>
  name ?? handle ?? shortPubOf(pubkey);

/**
 * The time of a change, always later than the last one: another phone's clock may be ahead, but the user's
 * latest change has to win.
 */
const nowAfter = (lastChange = 0): number =>
  lastChange > Date.now() ? lastChange + 1 : Date.now();

/** Compares names without regard to case and accents. */
export const nameOrder = perLanguage(
  (language) => new Intl.Collator(language, { sensitivity: 'base' }),
);

/** Trims a text; null if it is blank or no text. */
const clean = (text: unknown): string | null =>
  typeof text === 'string' ? cutText(text.trim(), MAX_TEXT) || null : null;

function dropOldest(contacts: ContactsState['contacts']): ContactsState['contacts'] {
  const all = Object.values(contacts);
  if (all.length <= MAX_CONTACTS) return contacts;
  const newest = all.toSorted((a, b) => a.addedAt - b.addedAt).slice(-MAX_CONTACTS);
  return Object.fromEntries(newest.map((contact) => [contact.pubkey, contact]));
}

/** Keeps the valid entries and drops damaged ones. */
function toContactsState(saved: Readonly<Record<string, unknown>>): ContactsState {
  const contacts = entriesOf(saved.contacts).flatMap(([key, value]) =>
    isPubkey(key) && isRecord(value) ? [[key, toContact(key, value)] as const] : [],
  );
  const tombstones = entriesOf(saved.tombstones).flatMap(([key, removedAt]) => {
    const pubkey = key.toLowerCase();
    return isPubkey(pubkey) && isPositive(removedAt) ? [[pubkey, removedAt] as const] : [];
  });
  return {
    contacts: Object.fromEntries(contacts),
    ...(tombstones.length > 0 && { tombstones: Object.fromEntries(tombstones) }),
  };
}

function toContact(pubkey: string, saved: Readonly<Record<string, unknown>>): Contact {
  const { name, handle, addedAt, rev } = saved;
  return {
    pubkey,
    name: clean(name),
    handle: typeof handle === 'string' ? handle.slice(0, MAX_TEXT) || null : null,
    addedAt: isPositive(addedAt) ? addedAt : 0,
    ...(isPositive(rev) && { rev }),
  };
}

const entriesOf = (value: unknown): [string, unknown][] =>
  isRecord(value) ? Object.entries(value) : [];

const isPositive = (value: unknown): value is number => isFiniteNumber(value) && value > 0;
