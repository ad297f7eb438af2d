import { asciiBytes, bytesToHex } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import { cutText } from '../core/format/cut-text.ts';
import { nowSec } from '../core/now-sec.ts';
import { isBlankText } from './blank-text.ts';
import { type ChatGroup, type ChatState, groupKey, isPubkey } from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';

/** The most members of a group, including its creator. */
export const MAX_GROUP_MEMBERS = 16;
const MAX_ID = 32;
const MAX_NAME = 64;

/**
 * The creator first, then the other members: in lower case, without duplicates, and no more than a group
 * may have.
 */
export function normalizeMembers(members: readonly unknown[], creator: unknown): string[] {
  const keys = [creator, ...members].map((key) => String(key ?? '').toLowerCase());
  return [...new Set(keys.filter(isPubkey))].slice(0, MAX_GROUP_MEMBERS);
}

/**
 * The id of a new group, from 15 random hex digits. It ends in a digest that depends on the creator's key.
 * Otherwise any member could tell new members that he is the creator.
 */
export const newGroupId = (random: string, creator: string): string =>
  `${random}-${bytesToHex(sha256(asciiBytes(random + creator))).slice(0, 16)}`;

/** Whether this creator fits the group's id. Ids from earlier versions have no digest and fit any creator. */
export function canBeCreator(creator: string, id: string): boolean {
  const random = /^([0-9a-f]{15})-[0-9a-f]{16}$/.exec(id)?.[1];
  return !random || newGroupId(random, creator) === id;
}

/**
 * Creates a group on this phone. The other members learn of it with the first message. Null if the input is
 * invalid. When the user joins a group, `isNew` is false and `namedAt` stays empty, even if he is its
 * creator and has a new phone.
 */
export function createGroup(
  id: string,
  name: string,
  members: readonly string[],
  creator: string,
  isNew = true,
): ChatGroup | null {
  const now = nowSec();
  const { owner } = getChatState();
  const isOwn = owner === creator.toLowerCase();
  const group: ChatGroup = {
    id: id.slice(0, MAX_ID),
    name: toName(name),
    members: normalizeMembers(members, creator),
    creator: creator.toLowerCase(),
    createdAt: now,
    ...(isNew && isOwn && { namedAt: now }),
    ...(!isNew && !isOwn && owner && { joinedAt: { [owner]: now } }),
  };
  if (!owner || !group.id || !isPubkey(group.creator)) return null;
  if (!canBeCreator(group.creator, group.id)) return null;
  return replaceGroup(group);
}

/** Renames a group. A blank name changes nothing. */
export function renameGroup(id: string, name: string): void {
  const group = getChatState().groups[groupKey(id)];
  const trimmed = cutName(name);
  if (!group || !trimmed || trimmed === group.name) return;
  // The clock of the user's other phone may be ahead, but his latest change has to win.
  const namedAt = Math.max(nowSec(), (group.namedAt ?? 0) + 1);
  replaceGroup({ ...group, name: trimmed, namedAt });
}

/** Adds members to a group. Members can't be removed, so if the list lacks one, it is only outdated. */
export function setGroupMembers(id: string, members: readonly string[]): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const all = normalizeMembers([...group.members, ...members], group.creator);
  const added = all.filter((member) => !group.members.includes(member));
  if (added.length === 0) return;
  const dates = Object.fromEntries(added.map((member) => [member, nowSec()]));
  replaceGroup({ ...group, members: all, joinedAt: { ...group.joinedAt, ...dates } });
}

/** Stores the user's own change to a group. His other phones will be told of it. */
function replaceGroup(group: ChatGroup): ChatGroup {
  const others = (group.untold ?? []).filter(({ kind }) => kind !== 'change');
  const changed: ChatGroup = { ...group, untold: [...others, { kind: 'change', at: nowSec() }] };
  replaceChat(withGroup(getChatState(), changed));
  return changed;
}

export const toName = (text: string): string => cutName(text) || 'Group';

function cutName(text: string): string {
  const name = cutText(text.trim(), MAX_NAME);
  return isBlankText(name) ? '' : name;
}

export const withGroup = (state: ChatState, group: ChatGroup): ChatState => ({
  ...state,
  groups: { ...state.groups, [groupKey(group.id)]: group },
});
