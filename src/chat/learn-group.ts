import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, isPubkey } from './chat-state.ts';
import type { GroupMessage } from './envelope.ts';
import { canBeCreator, MAX_GROUP_MEMBERS, normalizeMembers, toName } from './groups.ts';

/** The information about a group in one of its messages. Times are in seconds. */
export type Told = Pick<ChatGroup, 'name' | 'members' | 'creator'> & {
  readonly namedAt: number;
  /** By member: when he joined, if the sender's app sends it. */
  readonly joinedAt: ReadonlyMap<string, number>;
  readonly sender: string;
  readonly sentAt: number;
  /** If the sender had joined before this time, the user's phone would know it already. */
  readonly unheardSince: number;
};

export function readTold(
  message: GroupMessage,
  { sender, sentAt, unheardSince }: Pick<Told, 'sender' | 'sentAt' | 'unheardSince'>,
): Told {
  const { ms, js, c, n, na } = message;
  return {
    sender,
    sentAt,
    unheardSince,
    creator: c.toLowerCase(),
    members: normalizeMembers(ms, c),
    joinedAt: new Map(js ? ms.map((member, at) => [member, js[at] ?? 0]) : []),
    name: toName(n),
    // Earlier versions send no date for the name. The message's date is used then.
    namedAt: na ?? sentAt,
  };
}

/**
 * Updates a group with the information in one of its messages, as far as the sender is allowed to change
 * it. Messages arrive in any order, and a sender may not know all members yet. So members are only added,
 * and the name with the later date wins.
 */
export function learnGroup(
  id: string,
  old: ChatGroup | undefined,
  told: Told,
  owner: string,
): ChatGroup | undefined {
  const { sender, creator, name, members } = told;
  if (old) {
    if (!members.includes(old.creator)) return old;
    return takeDates(old, takeMembers(takeName(old, told), told, owner), told);
  }
  if (!isPubkey(creator) || !members.includes(sender) || !canBeCreator(creator, id)) return;
  const group = { id, name, members, creator, createdAt: nowSec() };
  return takeDates(
    { ...group, members: [] },
    takeMembers(takeName(group, told), told, owner),
    told,
  );
}

/**
 * Takes a newer name from the creator. If two of his phones rename the group in the same second, the
 * alphabet decides, so that all members get the same name.
 */
function takeName(group: ChatGroup, { sender, name, namedAt }: Told): ChatGroup {
  const heldAt = group.namedAt ?? -1;
  const isLater = namedAt > heldAt || (namedAt === heldAt && name > group.name);
  return sender === group.creator && isLater ? { ...group, name, namedAt } : group;
}

/** Adds members while there is room. In a full group, the creator's newest list decides. */
function takeMembers(group: ChatGroup, told: Told, owner: string): ChatGroup {
  const { creator, decidedAt = 0 } = group;
  // On a new phone of the creator, the member lists from his old phone count as they do for other members.
  const isOwn = owner === creator && told.sentAt >= group.createdAt;
  const isLastWord = told.sender === creator && told.sentAt >= decidedAt;
  const all = addMembers(group, told);
  const chosen =
    isLastWord && all.length > MAX_GROUP_MEMBERS ? choose(all, group, told, isOwn) : all;
  // If the user was refused, only the creator can let him in again.
  const isOut = isLastWord ? !told.members.includes(owner) : isRefused(group, owner);
  const members = chosen.slice(0, MAX_GROUP_MEMBERS).filter((one) => !isOut || one !== owner);
  if (isLastWord && !isOwn && (isOut || isFull(told))) {
    return { ...group, members, decidedAt: told.sentAt };
  }
  return members.join() === group.members.join() ? group : { ...group, members };
}

/** Members may add anybody. A person who isn't a member, but has the invite code, may only add himself. */
function addMembers({ members }: ChatGroup, told: Told): readonly string[] {
  const isMember = members.includes(told.sender);
  const added = told.members.filter((one) => isMember || one === told.sender);
  return [...new Set([...members, ...added])];
}

/**
 * Sorts the members if there are too many: those on the creator's list come first. If the creator has two
 * phones with different lists, both have to arrive at the same result.
 */
function choose(
  all: readonly string[],
  { members }: ChatGroup,
  told: Told,
  isOwn: boolean,
): readonly string[] {
  const isFirst = (one: string) => told.members.includes(one) && (!isOwn || members.includes(one));
  return [...all.filter(isFirst), ...all.filter((one) => !isFirst(one)).toSorted()];
}

/**
 * Updates when members joined; the earliest known date counts. Members are sent the messages since their
 * date. So a date has a lower limit: otherwise somebody with the invite code could claim an early date and
 * collect old messages.
 */
function takeDates(old: ChatGroup, group: ChatGroup, told: Told): ChatGroup {
  const { joinedAt = {} } = old;
  const changes = group.members.flatMap((member): [string, number][] => {
    if (member === group.creator) return [];
    const date = dateJoining(old, member, told);
    if (!old.members.includes(member)) return date === 0 ? [] : [[member, date]];
    // A sender who doesn't know the date sends 0. That isn't an earlier date.
    const isEarlier = told.joinedAt.get(member) !== 0 && date < (joinedAt[member] ?? 0);
    return isEarlier ? [[member, date]] : [];
  });
  if (changes.length === 0) return group;
  return { ...group, joinedAt: { ...joinedAt, ...Object.fromEntries(changes) } };
}

function dateJoining(old: ChatGroup, member: string, told: Told): number {
  const { sender, sentAt, unheardSince, joinedAt } = told;
  const now = nowSec();
  const dateSender = () =>
    sender === old.creator || old.members.includes(sender)
      ? (old.joinedAt?.[sender] ?? 0)
      : dateJoining(old, sender, told);
  // The sender can't know what happened before he joined himself.
  const earliest = member === sender ? Math.max(unheardSince, old.createdAt) : dateSender();
  const date = joinedAt.get(member) ?? (member === sender ? sentAt : now);
  return Math.min(now, Math.max(date, earliest));
}

/** True if the creator has told the user that he isn't a member because the group is full. */
export const isRefused = (group: ChatGroup | undefined, owner: string): boolean =>
  group?.decidedAt !== undefined && !group.members.includes(owner);

export const isFull = ({ members }: Pick<ChatGroup, 'members'>): boolean =>
  members.length === MAX_GROUP_MEMBERS;
