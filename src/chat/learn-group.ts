import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, type ChatState, groupKey, isPubkey } from './chat-state.ts';
import type { GroupMessage } from './envelope.ts';
import { canBeCreator, MAX_GROUP_MEMBERS, normalizeMembers, toName, withGroup } from './groups.ts';

/** What a message says about its group. */
type Told = Pick<ChatGroup, 'name' | 'members' | 'creator'> & {
  readonly namedAt: number;
  readonly sender: string;
  readonly sentAt: number;
};

/** Whoever makes up keys keeps the phone busy with a few of them. */
const MOST_MISLED = 32;
const DAY_SEC = 86_400;

/**
 * What a message to a group tells about it, as far as its sender may change that. It comes in any order, and
 * whoever wrote it may not have heard of everybody: members are only added, and of two names the one that was
 * given later counts.
 */
export function learnGroup(
  state: ChatState,
  message: GroupMessage,
  sender: string,
  sentAt: number,
): ChatState {
  const told: Told = {
    sender,
    sentAt,
    creator: message.c.toLowerCase(),
    members: normalizeMembers(message.ms, message.c),
    name: toName(message.n),
    // Without a date of its own a name is as old as its message.
    namedAt: message.na ?? sentAt,
  };
  const old = state.groups[groupKey(message.gid)];
  const owner = state.owner ?? '';
  const group = old ? updateGroup(old, told, owner) : meetGroup(message.gid, told, owner);
  return group === old || !group ? state : withGroup(state, group);
}

function meetGroup(id: string, told: Told, owner: string): ChatGroup | undefined {
  const { sender, creator, name, members } = told;
  if (!isPubkey(creator) || !members.includes(sender) || !canBeCreator(creator, id)) return;
  const group = { id, name, members, creator, createdAt: nowSec() };
  return takeMembers(takeName(group, told), told, owner);
}

function updateGroup(old: ChatGroup, told: Told, owner: string): ChatGroup {
  if (!told.members.includes(old.creator)) return old;
  const isOwn = owner === old.creator;
  const group = takeMembers(takeName(old, told), told, owner);
  const noted = noteNewcomer(old, group, told, isOwn);
  return isOwn ? noteMisled(old, noted, told) : noted;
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

/** Notes whom this phone has to tell the others about. */
function noteNewcomer(old: ChatGroup, group: ChatGroup, told: Told, isOwn: boolean): ChatGroup {
  const newcomer = group.members.find((member) => !old.members.includes(member));
  // A complete list goes to all whom it names: nobody else needs to tell them.
  const isComplete = group.members.every((member) => told.members.includes(member));
  if (newcomer) {
    // Only the creator can tell who is in when more have joined, and that a newcomer's name for the group is old.
    const isUnsure = isOwn && (isFull(group) || told.name !== old.name);
    const untold = { who: newcomer, at: nowSec() };
    return { ...group, untold: isComplete && !isUnsure ? undefined : untold };
  }
  const isTold = isComplete && (!isOwn || told.sender === group.creator);
  return isTold && group.untold ? { ...group, untold: undefined } : group;
}

/** Where there wasn't room for all, some believe that they, or others, are in: only the creator can tell them better. */
function noteMisled(old: ChatGroup, group: ChatGroup, told: Told): ChatGroup {
  if (!isFull(group)) return group;
  // This phone and his other one may have let in different people.
  const dropped = old.members.filter((one) => !group.members.includes(one));
  const people = told.sender === group.creator ? dropped : listMistaken(group, told);
  if (people.length === 0) return group;
  const others = (group.misled ?? []).filter(({ who }) => !people.includes(who));
  const misled = people.map((who) => ({ who, at: nowSec(), name: told.name }));
  return { ...group, misled: [...others, ...misled].slice(-MOST_MISLED) };
}

function listMistaken(group: ChatGroup, told: Told): readonly string[] {
  // On a new phone all that ever happened comes again.
  const isPast = told.sentAt < group.createdAt - DAY_SEC;
  const isRight = told.members.every((one) => group.members.includes(one));
  return isPast || isRight ? [] : [told.sender];
}

/** The creator writes to nobody who isn't in the group, but to say so. */
export const isRefused = (group: ChatGroup | undefined, owner: string): boolean =>
  group?.decidedAt !== undefined && !group.members.includes(owner);

const isFull = ({ members }: Pick<ChatGroup, 'members'>): boolean =>
  members.length === MAX_GROUP_MEMBERS;
