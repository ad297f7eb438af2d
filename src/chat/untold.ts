import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, groupKey, type MissedMessages, type Untold } from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import { withGroup } from './groups.ts';
import { isFull, type Told } from './learn-group.ts';

/**
 * The most refused people who are remembered. It limits the work that somebody with made-up keys can cause.
 */
const MOST_MISLED = 32;
const DAY_SEC = 86_400;

type Notes = readonly Untold[];

/**
 * Called after a message has told something about a group: records which people this phone now has to
 * inform.
 */
export function noteUntold(old: ChatGroup, group: ChatGroup, told: Told, owner: string): ChatGroup {
  const isOwn = owner === group.creator;
  const notes = old.untold ?? [];
  const withNewcomers = noteNewcomer(notes, old, group, told, isOwn);
  const withMisled = isOwn ? noteMisled(withNewcomers, old, group, told) : withNewcomers;
  const all = noteOwnWords(withMisled, old, group, owner);
  return all === notes ? group : { ...group, untold: all };
}

/**
 * Removes notes that were sent. Notes that were added meanwhile stay. `left` replaces a note of which only
 * a part was sent.
 */
export function noteTold(id: string, told: Notes, left?: Untold): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const untold = group.untold?.flatMap((note) => (told.includes(note) ? (left ?? []) : note));
  replaceChat(withGroup(getChatState(), { ...group, untold }));
}

/**
 * Records a new member who has to be announced. If the message didn't list all members, he may not know
 * some of them, and they may not know him.
 */
function noteNewcomer(
  notes: Notes,
  old: ChatGroup,
  group: ChatGroup,
  told: Told,
  isOwn: boolean,
): Notes {
  const isAnnouncement = ({ kind }: Untold) => kind === 'newcomer';
  const newcomer = group.members.find((member) => !old.members.includes(member));
  // If the sender knows all members, he has sent the list to all of them. Nobody else has to.
  const isComplete = group.members.every((member) => told.members.includes(member));
  // Only the creator can decide who is in a full group, and correct a new member who uses an old name of
  // the group.
  const isUnsure =
    isOwn && (newcomer ? isFull(group) || told.name !== old.name : !isByCreator(group, told));
  const isTold = isComplete && !isUnsure;
  if (newcomer && !isTold) {
    const note: Untold = { kind: 'newcomer', about: newcomer, at: nowSec() };
    return [...notes.filter((one) => !isAnnouncement(one)), note];
  }
  return isTold && notes.some(isAnnouncement) ? notes.filter((one) => !isAnnouncement(one)) : notes;
}

/**
 * In a full group, some people wrongly believe that they or others are members. The creator's phone records
 * them, because only the creator can correct that.
 */
function noteMisled(notes: Notes, old: ChatGroup, group: ChatGroup, told: Told): Notes {
  if (!isFull(group)) return notes;
  // The creator's two phones may have admitted different people.
  const dropped = old.members.filter((one) => !group.members.includes(one));
  const people = isByCreator(group, told) ? dropped : listMistaken(group, told);
  if (people.length === 0) return notes;
  const others = notes.filter((one) => one.kind === 'refusal' && !people.includes(one.to));
  const misled = people.map(
    (to): Untold => ({ kind: 'refusal', to, name: told.name, at: nowSec() }),
  );
  const rest = notes.filter(({ kind }) => kind !== 'refusal');
  return [...rest, ...[...others, ...misled].slice(-MOST_MISLED)];
}

function listMistaken(group: ChatGroup, told: Told): readonly string[] {
  // A new phone receives all old messages again. Those need no answer.
  const isPast = told.sentAt < group.createdAt - DAY_SEC;
  const isRight = told.members.every((one) => group.members.includes(one));
  return isPast || isRight ? [] : [told.sender];
}

/**
 * Records new members who missed messages of the user, because he wrote them before this phone knew that
 * these members had joined.
 */
function noteOwnWords(notes: Notes, old: ChatGroup, group: ChatGroup, owner: string): Notes {
  const dateIn = ({ members, joinedAt }: ChatGroup, member: string) =>
    members.includes(member) ? (joinedAt?.[member] ?? 0) : Number.POSITIVE_INFINITY;
  return group.members.reduce((list: Notes, member) => {
    const [since, until] = [dateIn(group, member), dateIn(old, member)];
    if (member === owner || since >= until) return list;
    const before = list.find(
      (one): one is MissedMessages => one.kind === 'missed' && one.to === member,
    );
    const end = until < Number.POSITIVE_INFINITY ? { until } : {};
    const fresh = { kind: 'missed', to: member, at: nowSec(), ...end } as const;
    return [...list.filter((one) => one !== before), { ...(before ?? fresh), since }];
  }, notes);
}

const isByCreator = ({ creator }: ChatGroup, { sender }: Told): boolean => sender === creator;
