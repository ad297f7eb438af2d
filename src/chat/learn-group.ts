import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, isPubkey } from './chat-state.ts';
import type { GroupMessage } from './envelope.ts';
import { canBeCreator, MAX_GROUP_MEMBERS, normalizeMembers, toName } from './groups.ts';

/** What a message says about its group; times are in seconds. */
export type Told = Pick<ChatGroup, 'name' | 'members' | 'creator'> & {
  readonly namedAt: number;
  /** When a member joined, if the sender's app can tell. */
  readonly joinedAt: ReadonlyMap<string, number>;
  readonly sender: string;
  readonly sentAt: number;
  /** Had the sender joined before this time, the user's phone would have heard of it. */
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
    // Without a date of its own a name is as old as its message.
    namedAt: na ?? sentAt,
  };
}

/**
 * What a message to a group tells about it, as far as its sender may change that. It comes in any order, and
 * whoever wrote it may not have heard of everybody: members are only added, and of two names the one that was
 * given later counts.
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

/** Two phones of the creator may name it in the same second: all must take the same one. */
function takeName(group: ChatGroup, { sender, name, namedAt }: Told): ChatGroup {
  const heldAt = group.namedAt ?? -1;
  const isLater = namedAt > heldAt || (namedAt === heldAt && name > group.name);
  return sender === group.creator && isLater ? { ...group, name, namedAt } : group;
}

/** As long as there is room members only add up; then the creator's newest list decides. */
function takeMembers(group: ChatGroup, told: Told, owner: string): ChatGroup {
  const { creator, decidedAt = 0 } = group;
  // What the creator told before this phone knew the group holds on a new phone of his, too.
  const isOwn = owner === creator && told.sentAt >= group.createdAt;
  const isLastWord = told.sender === creator && told.sentAt >= decidedAt;
  const all = addMembers(group, told);
  const chosen =
    isLastWord && all.length > MAX_GROUP_MEMBERS ? choose(all, group, told, isOwn) : all;
  // Nobody but the creator lets the user in again.
  const isOut = isLastWord ? !told.members.includes(owner) : isRefused(group, owner);
  const members = chosen.slice(0, MAX_GROUP_MEMBERS).filter((one) => !isOut || one !== owner);
  if (isLastWord && !isOwn && (isOut || isFull(told))) {
    return { ...group, members, decidedAt: told.sentAt };
  }
  return members.join() === group.members.join() ? group : { ...group, members };
}

/** Members add others; whoever has the invite code adds himself, and nobody else. */
function addMembers({ members }: ChatGroup, told: Told): readonly string[] {
  const isMember = members.includes(told.sender);
  const added = told.members.filter((one) => isMember || one === told.sender);
  return [...new Set([...members, ...added])];
}

/**
 * More have joined than there is room for: those on the creator's list come first. Each of his own phones has one,
 * and gets that of the other: they have to come to the same.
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
 * When somebody joined: of all who tell it, the earliest counts. What was written since then is sent to him: else
 * whoever has the invite code could date himself back and collect what was said before.
 */
function takeDates(old: ChatGroup, group: ChatGroup, told: Told): ChatGroup {
  const { joinedAt = {} } = old;
  const changes = group.members.flatMap((member): [string, number][] => {
    const date = dateJoining(joinedAt, member, told);
    const isNew = !old.members.includes(member);
    const isKnown = isNew ? date === 0 : date >= (joinedAt[member] ?? 0);
    return isKnown || member === group.creator ? [] : [[member, date]];
  });
  if (changes.length === 0) return group;
  return { ...group, joinedAt: { ...joinedAt, ...Object.fromEntries(changes) } };
}

function dateJoining(
  joinedAt: Readonly<Record<string, number>>,
  member: string,
  { sender, sentAt, unheardSince, joinedAt: dates }: Told,
): number {
  const now = nowSec();
  // Nobody can tell what happened before he joined himself.
  const earliest = member === sender ? unheardSince : (joinedAt[sender] ?? 0);
  const date = dates.get(member) ?? (member === sender ? sentAt : now);
  return Math.min(now, Math.max(date, earliest));
}

/** The creator writes to nobody who isn't in the group, but to say so. */
export const isRefused = (group: ChatGroup | undefined, owner: string): boolean =>
  group?.decidedAt !== undefined && !group.members.includes(owner);

export const isFull = ({ members }: Pick<ChatGroup, 'members'>): boolean =>
  members.length === MAX_GROUP_MEMBERS;
