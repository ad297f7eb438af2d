import { fieldsOf, isFilled, isFiniteNumber, isRecord, parseJson } from '../core/parse.ts';
import { remember } from '../core/remember.ts';
import {
  type ChatGroup,
  type ChatMessage,
  type ChatState,
  type ConversationKey,
  groupKey,
  isPubkey,
  type Untold,
} from './chat-state.ts';
import { getChatState, replaceChat, subscribeChat } from './chat-store.ts';
import { fileMessage, MAX_FILED } from './filing.ts';
import { normalizeMembers } from './groups.ts';
import { getInbox, loadInbox, subscribeInbox } from './inbox.ts';

// The chat state can be megabytes of text. It is stored in parts, and a new message rewrites two or three:
//   "owner", "groups", "pinned", "readAt", "readHereAt", "cursors"
//   "seen <n>"          a page with ids of handled wraps
//   "known <day> <url>" the seconds of that day that aren't requested from this relay again
//   "list <key>"        a conversation's newest messages, and the names of its chunks
//   "old <key> <name>"  a chunk of older messages

type Messages = readonly ChatMessage[];
type SavedList = { readonly chunks: readonly string[]; readonly messages: Messages };
type Chunk = { readonly name: string; readonly messages: Messages };

/** Messages and the ids of handled wraps are stored together. Otherwise a message could be lost. */
export function subscribeSavedChat(listener: () => void): () => void {
  const ends = [subscribeChat(listener), subscribeInbox(listener)];
  return () => {
    for (const end of ends) end();
  };
}

/** The parts to store. A part that hasn't changed is the same object as before. */
export function chatToParts(): ReadonlyMap<string, unknown> {
  const { convs, owner, groups, ...rest } = getChatState();
  const { cursors, pages, seconds } = getInbox();
  const saved = { ...rest, owner, groups: saveGroups(groups), cursors };
  const parts = new Map<string, unknown>(Object.entries(saved));
  for (const [number, page] of pages) parts.set(`seen ${number}`, page);
  for (const [name, list] of seconds) parts.set(`known ${name}`, list);
  for (const [key, list] of Object.entries(convs)) {
    const { saved, chunks } = splitList(list);
    parts.set(`list ${key}`, saved);
    for (const { name, messages } of chunks) parts.set(`old ${key} ${name}`, messages);
  }
  return parts;
}

/** Restores the stored state. Damaged entries are dropped, the others stay. */
export function hydrateChat(parts: ReadonlyMap<string, string>): void {
  if (parts.size === 0) return;
  const read = (name: string): unknown => parseJson(parts.get(name) ?? null);
  const namesAfter = (prefix: string) =>
    [...parts.keys()].flatMap((name) => (name.startsWith(prefix) ? name.slice(prefix.length) : []));

  const convs = namesAfter('list ').map((key): [ConversationKey, Messages] => {
    const saved = read(`list ${key}`);
    if (!isRecord(saved)) return [key, []];
    const older = listOf(saved.chunks).flatMap((name) => listOf(read(`old ${key} ${name}`)));
    const messages = [...older, ...listOf(saved.messages)].flatMap(readMessage);
    return [key, messages.slice(-MAX_FILED)];
  });
  const pages = namesAfter('seen ').flatMap((number): [number, string][] => {
    const page = read(`seen ${number}`);
    return typeof page === 'string' ? [[Number(number), page]] : [];
  });

  const seconds = namesAfter('known ').map(
    (name) => [name, listOf(read(`known ${name}`)).filter(isFiniteNumber)] as const,
  );

  const early = getChatState();
  const owner = read('owner');
  replaceChat({
    owner: typeof owner === 'string' ? owner : null,
    convs: Object.fromEntries(convs),
    groups: Object.fromEntries(
      valuesOf(read('groups')).flatMap((group) => readGroup(group, owner)),
    ),
    pinned: listOf(read('pinned')).filter((key) => typeof key === 'string'),
    readAt: readTimes(read('readAt')),
    readHereAt: readTimes(read('readHereAt')),
  });
  loadInbox({
    cursors: readTimes(read('cursors')),
    pages: new Map(pages.toSorted(([a], [b]) => a - b)),
    seconds: new Map(seconds),
  });
  // The storage regards the state right after this call as stored. Messages that the user has sent before it
  // are added later, so that they are written, too.
  if (early.owner === null) queueMicrotask(() => addEarly(early.convs));
}

function addEarly(convs: ChatState['convs']): void {
  for (const [key, list] of Object.entries(convs)) {
    for (const message of list) replaceChat(fileMessage(getChatState(), key, message));
  }
}

/** The groups in their stored form. A change of the owner replaces all groups. */
const saveGroups = remember((groups: ChatState['groups']) => {
  const owner = getChatState().owner ?? '';
  const entries = Object.entries(groups).map(([key, group]) => {
    const untold = group.untold?.map((note) => saveUntold(note, owner));
    return [key, untold ? { ...group, untold } : group];
  });
  return Object.fromEntries(entries);
});

/** In the stored form, the fields show which kind of note it is. */
function saveUntold({ kind, ...note }: Untold, owner: string): object {
  if (kind === 'change') return { to: owner, ...note };
  return kind === 'missed' ? { about: owner, ...note } : note;
}

/**
 * Splits a conversation into chunks. A chunk's last message marks its end, not a fixed length: so an
 * inserted or deleted message changes only one chunk.
 */
const splitList = remember((list: Messages) => {
  const chunks: Chunk[] = [];
  let open: ChatMessage[] = [];
  for (const message of list) {
    open.push(message);
    if (!endsChunk(message)) continue;
    chunks.push({ name: message.wrapId, messages: sameAsBefore(message, open) });
    open = [];
  }
  const saved: SavedList = { chunks: chunks.map(({ name }) => name), messages: open };
  return { saved, chunks };
});

/**
 * Whether a chunk ends with this message. That is so for one message in sixteen, and for every photo, so
 * that the photo isn't written again with the messages after it.
 */
const endsChunk = ({ wrapId, text }: ChatMessage): boolean =>
  wrapId.endsWith('0') || text.length > 4000;

const lastChunks = new WeakMap<ChatMessage, Messages>();

function sameAsBefore(last: ChatMessage, messages: Messages): Messages {
  const before = lastChunks.get(last);
  if (before?.length === messages.length && before.every((old, at) => old === messages[at])) {
    return before;
  }
  lastChunks.set(last, messages);
  return messages;
}

function readMessage(saved: unknown): ChatMessage[] {
  if (!isRecord(saved)) return [];
  const { wrapId, mine, text, at, sentAt, sender, late, cameAt } = saved;
  if (typeof wrapId !== 'string' || typeof text !== 'string') return [];
  const message = { wrapId, mine: mine === true, text, at: isFiniteNumber(at) ? at : 0 };
  return [
    {
      ...message,
      ...(isFiniteNumber(sentAt) && { sentAt }),
      ...(typeof sender === 'string' && { sender }),
      ...(late === true && { late }),
      ...(isFiniteNumber(cameAt) && { cameAt }),
    },
  ];
}

function readGroup(saved: unknown, owner: unknown): [ConversationKey, ChatGroup][] {
  // Earlier versions stored `toldAt`, the date of the creator's last message about the group, instead of
  // `namedAt`.
  const { id, name, members, creator, toldAt, namedAt = toldAt, ...rest } = fieldsOf(saved);
  if (!isFilled(id) || !Array.isArray(members)) return [];
  // A group without a valid creator couldn't be updated any more. It is learned again from its next message.
  if (!isFilled(creator) || !isPubkey(creator)) return [];
  const untold = listUntold(rest, owner).flatMap((note) => readUntold(note, owner));
  const group: ChatGroup = {
    id,
    name: isFilled(name) ? name : 'Group',
    members: normalizeMembers(members, creator),
    creator,
    createdAt: isFiniteNumber(rest.createdAt) ? rest.createdAt : 0,
    ...(isFiniteNumber(namedAt) && { namedAt }),
    ...(isRecord(rest.joinedAt) && { joinedAt: readTimes(rest.joinedAt) }),
    ...(isFiniteNumber(rest.decidedAt) && { decidedAt: rest.decidedAt }),
    ...(untold.length > 0 && { untold }),
  };
  return [[groupKey(id), group]];
}

/**
 * Earlier versions stored these notes in three fields: the user's own change, the newest member, and the
 * people who were refused.
 */
function listUntold(
  { untold, changedAt, misled }: Readonly<Record<string, unknown>>,
  owner: unknown,
): unknown[] {
  if (Array.isArray(untold)) return untold;
  const [{ who: about, at }, people] = [fieldsOf(untold), listOf(misled).map(fieldsOf)];
  return [
    { to: owner, at: changedAt },
    ...(about ? [{ about, at }] : []),
    ...people.map(({ who: to, ...person }) => ({ ...person, to })),
  ];
}

function readUntold(saved: unknown, owner: unknown): Untold[] {
  const { to, about, at, since, until, name } = fieldsOf(saved);
  if (!isFiniteNumber(at)) return [];
  if (to === undefined) return isKey(about) ? [{ kind: 'newcomer', about, at }] : [];
  if (!isKey(to)) return [];
  if (isFiniteNumber(since)) {
    return [{ kind: 'missed', to, at, since, ...(isFiniteNumber(until) && { until }) }];
  }
  if (to === owner) return [{ kind: 'change', at }];
  return [{ kind: 'refusal', to, at, name: isFilled(name) ? name : '' }];
}

const isKey = (value: unknown): value is string => isFilled(value) && isPubkey(value);

const readTimes = (saved: unknown): Record<string, number> =>
  Object.fromEntries(
    Object.entries(fieldsOf(saved)).filter((entry): entry is [string, number] =>
      isFiniteNumber(entry[1]),
    ),
  );

const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);
const valuesOf = (value: unknown): unknown[] => Object.values(fieldsOf(value));
