import { asciiBytes, bytesToHex } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import { nowSec } from '../core/now-sec.ts';
import {
  type ChatGroup,
  type ChatState,
  type ConversationKey,
  groupKey,
  isPubkey,
} from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import type { GroupMessage } from './envelope.ts';

/** The creator included. */
export const MAX_GROUP_MEMBERS = 16;
const MAX_ID = 32;
const MAX_NAME = 64;
/** Whoever makes up keys keeps the phone busy with a few of them. */
const MOST_REFUSED = 4;
/** On a new phone all that ever happened comes again. */
const STALE_SEC = 604_800;

/** The creator and then the others, each once and in lower case, as many as a group may have. */
export function normalizeMembers(members: readonly unknown[], creator: unknown): string[] {
  const keys = [creator, ...members].map((key) => String(key ?? '').toLowerCase());
  return [...new Set(keys.filter(isPubkey))].slice(0, MAX_GROUP_MEMBERS);
}

/**
 * The id of a new group, from 15 random hex digits. Its end vouches for the creator: else any member could
 * tell newcomers that the group is his.
 */
export const newGroupId = (random: string, creator: string): string =>
  `${random}-${bytesToHex(sha256(asciiBytes(random + creator))).slice(0, 16)}`;

/** Groups from earlier versions have ids that vouch for nobody. */
function canBeCreator(creator: string, id: string): boolean {
  const random = /^([0-9a-f]{15})-[0-9a-f]{16}$/.exec(id)?.[1];
  return !random || newGroupId(random, creator) === id;
}

/** Makes a group on this phone; the others learn of it with the first message. Null when it can't be. */
export function createGroup(
  id: string,
  name: string,
  members: readonly string[],
  creator: string,
): ChatGroup | null {
  const now = nowSec();
  const { owner } = getChatState();
  const group: ChatGroup = {
    id: id.slice(0, MAX_ID),
    name: toName(name),
    members: normalizeMembers(members, creator),
    creator: creator.toLowerCase(),
    createdAt: now,
    // Whoever joins with a code only repeats the name.
    ...(owner === creator.toLowerCase() && { namedAt: now }),
    changedAt: now,
  };
  if (!owner || !group.id || !isPubkey(group.creator)) return null;
  if (!canBeCreator(group.creator, group.id)) return null;
  replaceChat(withGroup(getChatState(), group));
  return group;
}

/** A blank name changes nothing. */
export function renameGroup(id: string, name: string): void {
  const group = getChatState().groups[groupKey(id)];
  const trimmed = name.trim().slice(0, MAX_NAME);
  if (!group || !trimmed || trimmed === group.name) return;
  const now = nowSec();
  // The user's other phone may be ahead: what he does last counts.
  const namedAt = Math.max(now, (group.namedAt ?? 0) + 1);
  replaceChat(withGroup(getChatState(), { ...group, name: trimmed, namedAt, changedAt: now }));
}

/** Adds members. No screen takes one out, so a list that lacks somebody is only older than he is. */
export function setGroupMembers(id: string, members: readonly string[]): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const all = normalizeMembers([...group.members, ...members], group.creator);
  if (all.length === group.members.length) return;
  replaceChat(withGroup(getChatState(), { ...group, members: all, changedAt: nowSec() }));
}

/**
 * What a message to a group tells about it, as far as its sender may change that. It comes in any order,
 * and whoever wrote it may not have heard of everybody: members are only added, and of two names the one
 * that was given later counts. Without a date of its own a name is as old as its message.
 */
export function learnGroup(
  state: ChatState,
  message: GroupMessage,
  sender: string,
  sentAt: number,
): ChatState {
  const old = state.groups[groupKey(message.gid)];
  const listed = normalizeMembers(message.ms, message.c);
  const name = toName(message.n);
  const named = { name, namedAt: message.na ?? sentAt };
  if (!old) {
    const creator = message.c.toLowerCase();
    if (!listed.includes(sender) && sender !== creator) return state;
    if (!canBeCreator(creator, message.gid)) return state;
    const group = { id: message.gid, name, members: listed, creator, createdAt: nowSec() };
    return withGroup(state, sender === creator ? { ...group, ...named } : group);
  }
  if (!listed.includes(old.creator)) return state;
  const isNamed = sender === old.creator && isLater(named, old);
  const isOwn = state.owner === old.creator;
  const members = mergeMembers(old, listed, sender, isOwn);
  const newcomer = members.find((member) => !old.members.includes(member));
  const dropped = isOwn ? old.members.filter((member) => !members.includes(member)) : [];
  const hasAll = members.every((member) => listed.includes(member));
  // Only the creator can tell a newcomer that his name for the group is an old one.
  const knowsName = !isOwn || name === old.name;
  const isKnown = hasAll && knowsName && dropped.length === 0;
  // More may have joined than there is room for: the creator's phones must not each keep others of them.
  const isFull = newcomer !== undefined && members.length === MAX_GROUP_MEMBERS;
  const isOwnChoice = isFull && isOwn && sender !== old.creator;
  const { untold, ...rest } = old;
  const next: ChatGroup = {
    ...rest,
    ...(isNamed && named),
    members,
    ...(isOwnChoice && { changedAt: nowSec() }),
    // A complete list goes to all whom it names: nobody else needs to tell them.
    ...(untold && !hasAll && { untold }),
    ...(newcomer && !isKnown && { untold: { who: newcomer, at: nowSec() } }),
  };
  return isSame(next, old) ? state : withGroup(state, refuse(next, dropped));
}

/** Somebody believes that he has joined, and only the creator's word can tell him that there was no room. */
export function noteRefused(
  state: ChatState,
  key: ConversationKey,
  who: string,
  sentAt: number,
): ChatState {
  const group = state.groups[key];
  const isFull = group?.members.length === MAX_GROUP_MEMBERS;
  const isStale = sentAt < nowSec() - STALE_SEC;
  if (!isFull || isStale || state.owner !== group.creator) return state;
  return withGroup(state, refuse(group, [who]));
}

function refuse(group: ChatGroup, people: readonly string[]): ChatGroup {
  if (people.length === 0) return group;
  const others = (group.refused ?? []).filter(({ who }) => !people.includes(who));
  const refused = [...others, ...people.map((who) => ({ who, at: nowSec() }))];
  return { ...group, refused: refused.slice(-MOST_REFUSED) };
}

/** Takes the note of what was told by now; a later change stays. */
export function noteTold(
  id: string,
  told: Pick<ChatGroup, 'changedAt' | 'untold' | 'refused'>,
): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const { changedAt, untold, refused = [], ...rest } = group;
  const stillRefused = refused.filter((one) => !told.refused?.includes(one));
  replaceChat(
    withGroup(getChatState(), {
      ...rest,
      ...(changedAt && changedAt !== told.changedAt && { changedAt }),
      ...(untold && untold !== told.untold && { untold }),
      ...(stillRefused.length > 0 && { refused: stillRefused }),
    }),
  );
}

type Named = Pick<ChatGroup, 'name' | 'namedAt'>;

/** Two phones of the creator may name it in the same second: all must take the same one. */
const isLater = ({ name, namedAt = -1 }: Named, { name: old, namedAt: oldAt = -1 }: Named) =>
  namedAt > oldAt || (namedAt === oldAt && name > old);

/** Members add others; whoever has the invite code adds himself, and nobody else. */
function mergeMembers(
  { members, creator }: ChatGroup,
  listed: readonly string[],
  sender: string,
  isOwn: boolean,
): readonly string[] {
  if (!members.includes(sender)) {
    return listed.includes(sender) ? normalizeMembers([...members, sender], creator) : members;
  }
  const all = [...new Set([...members, ...listed])];
  // When more have joined than there is room for, the creator's list decides.
  if (all.length <= MAX_GROUP_MEMBERS || sender !== creator) return normalizeMembers(all, creator);
  if (!isOwn) return normalizeMembers([...listed, ...members], creator);
  // Both of his phones have one, and each gets that of the other: they have to come to the same.
  const isOnBoth = (member: string) => members.includes(member) && listed.includes(member);
  const others = all.filter((member) => !isOnBoth(member)).toSorted();
  return normalizeMembers([...all.filter(isOnBoth), ...others], creator);
}

const isSame = (group: ChatGroup, other: ChatGroup): boolean =>
  group.members.join() === other.members.join() &&
  group.name === other.name &&
  group.namedAt === other.namedAt &&
  group.untold === other.untold;

const toName = (text: string): string => text.trim().slice(0, MAX_NAME) || 'Group';

const withGroup = (state: ChatState, group: ChatGroup): ChatState => ({
  ...state,
  groups: { ...state.groups, [groupKey(group.id)]: group },
});
