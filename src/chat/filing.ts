import { nowSec } from '../core/now-sec.ts';
import { remember } from '../core/remember.ts';
import type { ChatGroup, ChatMessage, ChatState, ConversationKey } from './chat-state.ts';
import { contactFor } from './contacts.ts';
import { contentOf, reactionTargetOf } from './read-envelope.ts';

/** So many of the messages that the user or his partners wrote, and of each other kind at most as many more. */
export const MAX_MESSAGES = 200;
export const MAX_FILED = 3 * MAX_MESSAGES;
/** Photos are longer than any reaction, and take a while to read. */
const LONGEST_REACTION = 4000;
const MAX_CONVERSATIONS = 50;
/** What strangers may leave on the phone, in characters. */
const MAX_STRANGERS_TEXT = 8_000_000;
const NO_MESSAGES: readonly ChatMessage[] = [];

/** What relays and phones had kept comes in any order, and takes a while. So soon after another it belongs to it. */
export const DELIVERY_GAP_SEC = 60;
const DAY_SEC = 86_400;

/** When it was sent, by its sender's clock. */
export const dateOf = ({ at, sentAt = at }: ChatMessage): number => sentAt;

/**
 * Puts a message at the end; one that had waited takes its place by date. Those of one sender always stand
 * in his order, in which they needn't have come.
 */
export function fileMessage(
  state: ChatState,
  key: ConversationKey,
  message: ChatMessage,
  deliveryBeganAt: number | null = null,
): ChatState {
  const list = state.convs[key] ?? [];
  const readAt = state.readHereAt[key] ?? 0;
  const wanted = deliveryBeganAt ? findPlace(list, message, readAt, deliveryBeganAt) : list.length;
  // From a clock that was set back: no message is lost for its date.
  for (const place of [keepOrder(list, message, wanted), wanted]) {
    const next = keepNewest(list.toSpliced(place, 0, message), state.groups[key]);
    if (next.includes(message)) return changeList(state, key, next);
  }
  return state;
}

/**
 * Reactions stand in no line of their own, and whoever isn't in a group has no say in it: neither pushes out what
 * was written there.
 */
function keepNewest(
  list: readonly ChatMessage[],
  group: ChatGroup | undefined,
): readonly ChatMessage[] {
  if (list.length <= MAX_MESSAGES) return list;
  if (group) return keepFairly(list, group);
  const room = { message: MAX_MESSAGES, reaction: MAX_MESSAGES, foreign: MAX_MESSAGES };
  const kept = list.toReversed().filter((message) => {
    if (room.message === 0) return false;
    const kind = kindOf(message, group);
    room[kind] -= 1;
    return room[kind] >= 0;
  });
  return kept.toReversed();
}

/** In a group whoever has written the most makes room: else one member could push out what all the others wrote. */
function keepFairly(list: readonly ChatMessage[], group: ChatGroup): readonly ChatMessage[] {
  const kinds = new Map<string, Map<string, ChatMessage[]>>();
  for (const message of list) {
    const kind = kindOf(message, group);
    const { sender = '' } = message;
    const bySender = kinds.get(kind) ?? new Map<string, ChatMessage[]>();
    kinds.set(kind, bySender.set(sender, [...(bySender.get(sender) ?? []), message]));
  }
  const dropped = new Set<ChatMessage | undefined>();
  for (const bySender of kinds.values()) {
    // Of equals always the same one makes room, so that the user's phones keep the same messages.
    const lists = [...bySender].sort(([a], [b]) => (a < b ? -1 : 1)).map(([, own]) => own);
    let count = lists.reduce((sum, own) => sum + own.length, 0);
    for (; count > MAX_MESSAGES; count -= 1) {
      const longest = lists.reduce((most, own) => (own.length > most.length ? own : most));
      dropped.add(longest.shift());
    }
  }
  return dropped.size > 0 ? list.filter((message) => !dropped.has(message)) : list;
}

function kindOf(message: ChatMessage, group: ChatGroup | undefined) {
  const { mine, sender, text } = message;
  if (group && !mine && sender && !group.members.includes(sender)) return 'foreign';
  const isReaction = text.length <= LONGEST_REACTION && contentOf(message).envelope?.t === 'react';
  return isReaction ? 'reaction' : 'message';
}

/** Whether so much was written since then that a message of the user's with this date has no place left. */
export function isPushedOut(
  { convs, groups, owner }: ChatState,
  key: ConversationKey,
  date: number,
): boolean {
  const [list, group] = [convs[key] ?? NO_MESSAGES, groups[key]];
  const sender = group && owner ? { sender: owner } : {};
  const message: ChatMessage = { wrapId: '', mine: true, text: '', at: date, ...sender };
  const rivals = list.filter((held) => (group ? held.mine : kindOf(held, group) === 'message'));
  const isOldest = rivals.every((held) => dateOf(held) > date);
  return isOldest && !keepNewest([message, ...list], group).includes(message);
}

/** The place nearest to the wanted one that is between the sender's messages before and after. */
function keepOrder(list: readonly ChatMessage[], message: ChatMessage, wanted: number): number {
  const isOfSender = ({ mine, sender }: ChatMessage) =>
    mine === message.mine && sender === message.sender;
  const lowest =
    list.findLastIndex((held) => isOfSender(held) && dateOf(held) < dateOf(message)) + 1;
  const next = list.findIndex((held) => isOfSender(held) && belongsBelow(held, message));
  return Math.min(Math.max(lowest, wanted), next < 0 ? list.length : next);
}

/**
 * Days lie between two messages of one sender when his clock was wrong, or the older one long on its way: nobody
 * would find it further up. Only in a past that still comes they count.
 */
function belongsBelow(held: ChatMessage, message: ChatMessage): boolean {
  const date = dateOf(message);
  const aheadSec = dateOf(held) - date;
  const isOfPast = (held.cameAt ?? 0) > nowSec() - DAY_SEC && held.at > date;
  return aheadSec > 0 && (aheadSec < DAY_SEC || isOfPast);
}

/** By date, but below all that the user had seen before the delivery: nobody looks for news further up. */
function findPlace(
  list: readonly ChatMessage[],
  message: ChatMessage,
  readAt: number,
  deliveryBeganAt: number,
): number {
  const wasSeen = ({ mine, late, at, cameAt = at }: ChatMessage) =>
    cameAt < deliveryBeganAt && (mine || (!late && at <= readAt));
  const firstUnseen = list.findLastIndex(wasSeen) + 1;
  const next = list.findIndex((held, place) => place >= firstUnseen && isNewer(held, message));
  return next < 0 ? list.length : next;
}

/**
 * By what their senders' clocks said, but never later than they came: a slow clock makes a message look older than
 * its place, none makes it look newer. Those of one second stand by their ids, and so the same on all phones.
 */
const isNewer = (held: ChatMessage, message: ChatMessage): boolean =>
  held.at > message.at ||
  (held.at === message.at && reactionTargetOf(held) > reactionTargetOf(message));

/** When the delivery began that goes on now, perhaps since before the app's start; both in seconds. */
export function findDelivery({ convs }: ChatState, now: number): number {
  const times = Object.values(convs).flatMap((list) => list.flatMap(({ cameAt }) => cameAt ?? []));
  return times
    .filter((time) => time <= now)
    .sort((a, b) => b - a)
    .reduce((began, time) => (began - time <= DELIVERY_GAP_SEC ? time : began), now);
}

export const changeList = (
  state: ChatState,
  key: ConversationKey,
  list: readonly ChatMessage[],
): ChatState => ({ ...state, convs: { ...state.convs, [key]: list } });

/**
 * Drops the conversations that were quiet for the longest time. Those of strangers are counted apart:
 * else whoever makes up fifty keys pushes every real chat out of the store.
 */
export function dropOldConversations(state: ChatState): ChatState {
  const ranked = Object.entries(state.convs).toSorted(([, a], [, b]) => lastAt(b) - lastAt(a));
  const known = ranked.filter(([key]) => isTrusted(state, key));
  const strangers = ranked.filter(([key]) => !isTrusted(state, key));
  let textLength = 0;
  const tooMany = strangers.filter(([, list], rank) => {
    textLength += factsOf(list).textLength;
    return rank >= MAX_CONVERSATIONS || (rank > 0 && textLength > MAX_STRANGERS_TEXT);
  });
  const gone = new Set([...known.slice(MAX_CONVERSATIONS), ...tooMany].map(([key]) => key));
  if (gone.size === 0) return state;
  const goneGroups = new Set(tooMany.map(([key]) => key));
  return {
    ...state,
    convs: without(state.convs, gone),
    groups: without(state.groups, goneGroups),
    pinned: state.pinned.filter((key) => !gone.has(key)),
    readAt: without(state.readAt, gone),
    readHereAt: without(state.readHereAt, gone),
  };
}

/** What was sent late may stand last. */
export const lastAt = (list: readonly ChatMessage[]): number => factsOf(list).newestAt;

/** The user wrote in it, pinned it or saved its peer. */
export const isKnown = (
  state: ChatState,
  key: ConversationKey,
  list = state.convs[key] ?? NO_MESSAGES,
): boolean => factsOf(list).hasOwn || state.pinned.includes(key) || contactFor(key) !== null;

/** Whoever makes up a group can list anybody in it: only what the user or somebody whom he knows wrote there counts. */
function isTrusted(state: ChatState, key: ConversationKey): boolean {
  const { senders } = factsOf(state.convs[key] ?? NO_MESSAGES);
  return isKnown(state, key) || senders.some((sender) => isKnown(state, sender));
}

/** The user knows this person, or is in a group with him that isn't made up by strangers. */
export function isAcquainted(state: ChatState, peer: string): boolean {
  const groups = Object.entries(state.groups);
  return (
    isKnown(state, peer) ||
    groups.some(([key, { members }]) => members.includes(peer) && isTrusted(state, key))
  );
}

/** Most lists don't change with a new message. */
const factsOf = remember((list: readonly ChatMessage[]) => ({
  hasOwn: list.some(({ mine }) => mine),
  senders: [...new Set(list.flatMap(({ sender }) => sender ?? []))],
  textLength: list.reduce((length, { text }) => length + text.length, 0),
  newestAt: list.reduce((newest, { at }) => Math.max(newest, at), 0),
}));

function without<T>(record: Readonly<Record<string, T>>, gone: ReadonlySet<string>) {
  return Object.fromEntries(Object.entries(record).filter(([key]) => !gone.has(key)));
}
