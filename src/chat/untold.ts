import { nowSec } from '../core/now-sec.ts';
import { type ChatGroup, groupKey, type Untold } from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import { withGroup } from './groups.ts';
import { isFull, type Told } from './learn-group.ts';

/** Whoever makes up keys keeps the phone busy with a few of them. */
const MOST_MISLED = 32;
const DAY_SEC = 86_400;

type Notes = readonly Untold[];

/** Notes whom this phone has to tell something, now that a message has told of a group. */
export function noteUntold(old: ChatGroup, group: ChatGroup, told: Told, owner: string): ChatGroup {
  const isOwn = owner === group.creator;
  const notes = old.untold ?? [];
  const withNewcomers = noteNewcomer(notes, old, group, told, isOwn);
  const withMisled = isOwn ? noteMisled(withNewcomers, old, group, told) : withNewcomers;
  const all = noteOwnWords(withMisled, old, group, owner);
  return all === notes ? group : { ...group, untold: all };
}

/** Removes notes that were told; those made meanwhile stay. `left` replaces a note of which only a part was told. */
export function noteTold(id: string, told: Notes, left?: Untold): void {
  const group = getChatState().groups[groupKey(id)];
  if (!group) return;
  const untold = group.untold?.flatMap((note) => (told.includes(note) ? (left ?? []) : note));
  replaceChat(withGroup(getChatState(), { ...group, untold }));
}

/** Somebody joined without knowing all the others, who may not know him either. */
function noteNewcomer(
  notes: Notes,
  old: ChatGroup,
  group: ChatGroup,
  told: Told,
  isOwn: boolean,
): Notes {
  const isForAll = ({ to }: Untold) => to === undefined;
  const newcomer = group.members.find((member) => !old.members.includes(member));
  // A complete list goes to all whom it names: nobody else needs to tell them.
  const isComplete = group.members.every((member) => told.members.includes(member));
  // Only the creator can tell who is in when more have joined, and that a newcomer's name for the group is old.
  const isUnsure =
    isOwn && (newcomer ? isFull(group) || told.name !== old.name : !isByCreator(group, told));
  const isTold = isComplete && !isUnsure;
  if (newcomer && !isTold) {
    return [...notes.filter((one) => !isForAll(one)), { about: newcomer, at: nowSec() }];
  }
  return isTold && notes.some(isForAll) ? notes.filter((one) => !isForAll(one)) : notes;
}

/** Where there wasn't room for all, some believe that they, or others, are in: only the creator can tell them better. */
function noteMisled(notes: Notes, old: ChatGroup, group: ChatGroup, told: Told): Notes {
  if (!isFull(group)) return notes;
  // This phone and his other one may have let in different people.
  const dropped = old.members.filter((one) => !group.members.includes(one));
  const people = isByCreator(group, told) ? dropped : listMistaken(group, told);
  if (people.length === 0) return notes;
  const isMisled = ({ name }: Untold) => name !== undefined;
  const others = notes.filter((one) => isMisled(one) && !people.includes(one.to ?? ''));
  const misled = people.map((to) => ({ to, at: nowSec(), name: told.name }));
  return [...notes.filter((one) => !isMisled(one)), ...[...others, ...misled].slice(-MOST_MISLED)];
}

function listMistaken(group: ChatGroup, told: Told): readonly string[] {
  // On a new phone all that ever happened comes again.
  const isPast = told.sentAt < group.createdAt - DAY_SEC;
  const isRight = told.members.every((one) => group.members.includes(one));
  return isPast || isRight ? [] : [told.sender];
}

/** A new member lacks the messages that the user wrote between his joining and this phone's hearing of it. */
function noteOwnWords(notes: Notes, old: ChatGroup, group: ChatGroup, owner: string): Notes {
  const dateIn = ({ members, joinedAt }: ChatGroup, member: string) =>
    members.includes(member) ? (joinedAt?.[member] ?? 0) : Number.POSITIVE_INFINITY;
  return group.members.reduce((list: Notes, member) => {
    const [since, until] = [dateIn(group, member), dateIn(old, member)];
    if (member === owner || since >= until) return list;
    const isSame = ({ to, about }: Untold) => to === member && about === owner;
    const before = list.find(isSame);
    const note: Untold = before
      ? { ...before, since }
      : {
          to: member,
          about: owner,
          at: nowSec(),
          since,
          ...(until < Number.POSITIVE_INFINITY && { until }),
        };
    return [...list.filter((one) => one !== before), note];
  }, notes);
}

const isByCreator = ({ creator }: ChatGroup, { sender }: Told): boolean => sender === creator;
