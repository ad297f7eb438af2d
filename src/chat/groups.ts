import { asciiBytes, bytesToHex } from '../core/bytes.ts';
import { sha256 } from '../core/digest/sha256.ts';
import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, type ChatState, groupKey, isPubkey } from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';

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
export function canBeCreator(creator: string, id: string): boolean {
  const random = /^([0-9a-f]{15})-[0-9a-f]{16}$/.exec(id)?.[1];
  return !random || newGroupId(random, creator) === id;
}

/**
 * Makes a group on this phone; the others learn of it with the first message. Null when it can't be. Whoever
 * joins only repeats its name, also when he is the creator and has a new phone.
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

/** A blank name changes nothing. */
export function renameGroup(id: string, name: string): void {
  const group = getChatState().groups[groupKey(id)];
  const trimmed = name.trim().slice(0, MAX_NAME);
  if (!group || !trimmed || trimmed === group.name) return;
  // The user's other phone may be ahead: what he does last counts.
  const namedAt = Math.max(nowSec(), (group.namedAt ?? 0) + 1);
  replaceGroup({ ...group, name: trimmed, namedAt });
}

/** Adds members. No screen takes one out, so a list that lacks somebody is only older than he is. */
export function setGroupMembers(id: string, members: readonly string[]): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const all = normalizeMembers([...group.members, ...members], group.creator);
  const added = all.filter((member) => !group.members.includes(member));
  if (added.length === 0) return;
  const dates = Object.fromEntries(added.map((member) => [member, nowSec()]));
  replaceGroup({ ...group, members: all, joinedAt: { ...group.joinedAt, ...dates } });
}

/** The user has changed the group here: his other phones have to hear of it. */
function replaceGroup(group: ChatGroup): ChatGroup {
  const owner = getChatState().owner ?? '';
  const others = (group.untold ?? []).filter(({ to }) => to !== owner);
  const changed = { ...group, untold: [...others, { to: owner, at: nowSec() }] };
  replaceChat(withGroup(getChatState(), changed));
  return changed;
}

export const toName = (text: string): string => text.trim().slice(0, MAX_NAME) || 'Group';

export const withGroup = (state: ChatState, group: ChatGroup): ChatState => ({
  ...state,
  groups: { ...state.groups, [groupKey(group.id)]: group },
});
