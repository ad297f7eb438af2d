import { asciiBytes, bytesToHex } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import { type ChatGroup, type ChatState, groupKey, isPubkey } from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import type { GroupMessage } from './envelope.ts';

/** The creator included. */
export const MAX_GROUP_MEMBERS = 16;
const MAX_ID = 32;
const MAX_NAME = 64;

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
  const group: ChatGroup = {
    id: id.slice(0, MAX_ID),
    name: toName(name),
    members: normalizeMembers(members, creator),
    creator: creator.toLowerCase(),
    createdAt: nowSec(),
  };
  if (!getChatState().owner || !group.id || !isPubkey(group.creator)) return null;
  if (!canBeCreator(group.creator, group.id)) return null;
  replaceChat(withGroup(getChatState(), group));
  return group;
}

/** A blank name changes nothing. */
export function renameGroup(id: string, name: string): void {
  const group = getChatState().groups[groupKey(id)];
  const trimmed = name.trim().slice(0, MAX_NAME);
  if (!group || !trimmed || trimmed === group.name) return;
  replaceChat(withGroup(getChatState(), { ...group, name: trimmed }));
}

export function setGroupMembers(id: string, members: readonly string[]): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const normalized = normalizeMembers(members, group.creator);
  replaceChat(withGroup(getChatState(), { ...group, members: normalized }));
}

/**
 * What a message to a group tells about it, as far as its sender may change that. What had waited comes in
 * any order: older news from the creator, dated in seconds, takes back nothing that he said later.
 */
export function learnGroup(
  state: ChatState,
  message: GroupMessage,
  sender: string,
  sentAt: number,
): ChatState {
  const old = state.groups[groupKey(message.gid)];
  const listed = normalizeMembers(message.ms, message.c);
  if (!old) {
    const creator = message.c.toLowerCase();
    if (!listed.includes(sender) && sender !== creator) return state;
    if (!canBeCreator(creator, message.gid)) return state;
    const { gid: id, n } = message;
    const group = { id, name: toName(n), members: listed, creator, createdAt: nowSec() };
    return withGroup(state, sender === creator ? { ...group, toldAt: sentAt } : group);
  }
  if (sender === old.creator && listed.includes(sender)) {
    if (sentAt < (old.toldAt ?? 0)) return state;
    return withGroup(state, { ...old, name: toName(message.n), members: listed, toldAt: sentAt });
  }
  const members = mergeMembers(old, listed, sender);
  const isSame = members.join() === old.members.join();
  return isSame ? state : withGroup(state, { ...old, members });
}

/** Members add others, and whoever has the invite code adds himself. */
function mergeMembers(
  { members, creator }: ChatGroup,
  listed: readonly string[],
  sender: string,
): readonly string[] {
  if (!listed.includes(creator)) return members;
  const hasAll = members.every((member) => listed.includes(member));
  if (members.includes(sender)) return hasAll ? listed : members;
  // Others may have joined since his code was made, so his list needn't be complete.
  const isFull = members.length >= MAX_GROUP_MEMBERS;
  return listed.includes(sender) && !isFull ? [...members, sender] : members;
}

const toName = (text: string): string => text.trim().slice(0, MAX_NAME) || 'Group';

const withGroup = (state: ChatState, group: ChatGroup): ChatState => ({
  ...state,
  groups: { ...state.groups, [groupKey(group.id)]: group },
});

const nowSec = (): number => Math.floor(Date.now() / 1000);
