import { nowSec } from '../core/now-sec.ts';
import { remember } from '../core/remember.ts';
import type { ChatGroup, ChatMessage, ChatState, ConversationKey } from './chat-state.ts';
import { contactFor } from './contacts.ts';
import { contentOf, reactionTargetOf } from './read-envelope.ts';

/**
 * A conversation keeps its newest 200 messages, and at most 200 reactions and 200 messages of non-members.
 */
export const MAX_MESSAGES = 200;
export const MAX_FILED = 3 * MAX_MESSAGES;
/** Longer texts can't be reactions. They aren't parsed, because that takes long for a photo. */
const LONGEST_REACTION = 4000;
const MAX_CONVERSATIONS = 50;
/** The most text, in characters, that the conversations of strangers may take up on the phone. */
const MAX_STRANGERS_TEXT = 8_000_000;
const NO_MESSAGES: readonly ChatMessage[] = [];

/**
 * Messages that had waited arrive in any order and over some time. If the pause between two is at most this
 * long, they belong to the same delivery.
 */
export const DELIVERY_GAP_SEC = 60;
const DAY_SEC = 86_400;

/** When the message was sent, by the sender's clock. */
export const dateOf = ({ at, sentAt = at }: ChatMessage): number => sentAt;

/**
 * Adds a message at the end of its conversation, or by its date if it had waited on a relay. The messages
 * of one sender always stay in the order in which he sent them, even if they arrive in another.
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
  // If the sender's clock was set back, the place that keeps his order may be among the messages that are
  // dropped. The message is then added at the wanted place, so that it isn't lost.
  for (const place of [keepOrder(list, message, wanted), wanted]) {
    const next = keepNewest(list.toSpliced(place, 0, message), state.groups[key]);
    if (next.includes(message)) return changeList(state, key, next);
  }
  return state;
}

/**
 * Keeps the newest messages. Reactions and messages of non-members have limits of their own, so that they
 * can't push out the messages of members.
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

/**
 * At a group's limit, the member with the most messages loses his oldest one. Otherwise one member could push
 * out the messages of all others.
 */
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
    // If two members have equally many messages, the order of their keys decides, so that all of the user's
    // phones keep the same ones.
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

/** Whether newer messages would push out a message from the user with this date. */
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

/** The place nearest to the wanted one that keeps the sender's messages in order. */
function keepOrder(list: readonly ChatMessage[], message: ChatMessage, wanted: number): number {
  const isOfSender = ({ mine, sender }: ChatMessage) =>
    mine === message.mine && sender === message.sender;
  const lowest =
    list.findLastIndex((held) => isOfSender(held) && dateOf(held) < dateOf(message)) + 1;
  const next = list.findIndex((held) => isOfSender(held) && belongsBelow(held, message));
  return Math.min(Math.max(lowest, wanted), next < 0 ? list.length : next);
}

/**
 * Whether the new message belongs above one that is already there. If their dates are days apart, the
 * sender's clock was wrong or the message was delayed for long, and nobody would notice it further up. So
 * such dates only count while old messages are being delivered.
 */
function belongsBelow(held: ChatMessage, message: ChatMessage): boolean {
  const date = dateOf(message);
  const aheadSec = dateOf(held) - date;
  const isOfPast = (held.cameAt ?? 0) > nowSec() - DAY_SEC && held.at > date;
  return aheadSec > 0 && (aheadSec < DAY_SEC || isOfPast);
}

/**
 * The place by date, but below all messages that the user had seen before this delivery: nobody looks for
 * new messages further up.
 */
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
 * Compares the dates by the senders' clocks, which are never later than the arrival. A slow clock can make
 * a message look older than it is, but no clock can make it look newer. Messages of the same second are
 * sorted by id, so that the order is the same on all phones.
 */
const isNewer = (held: ChatMessage, message: ChatMessage): boolean =>
  held.at > message.at ||
  (held.at === message.at && reactionTargetOf(held) > reactionTargetOf(message));

/**
 * When the current delivery of old messages began, perhaps before the app's start. Both times are in
 * seconds.
 */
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
 * Drops the conversations with the oldest last message. Strangers' conversations have their own limit:
 * otherwise somebody with fifty made-up keys could push out every real chat.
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

/** The date of the newest message, which needn't be the last in the list. */
export const lastAt = (list: readonly ChatMessage[]): number => factsOf(list).newestAt;

/** True if the user wrote in the conversation, pinned it or saved its peer as a contact. */
export const isKnown = (
  state: ChatState,
  key: ConversationKey,
  list = state.convs[key] ?? NO_MESSAGES,
): boolean => factsOf(list).hasOwn || state.pinned.includes(key) || contactFor(key) !== null;

/**
 * True if the user knows the conversation or somebody who wrote in it. The member list proves nothing,
 * because a stranger can put anybody into his group.
 */
function isTrusted(state: ChatState, key: ConversationKey): boolean {
  const { senders } = factsOf(state.convs[key] ?? NO_MESSAGES);
  return isKnown(state, key) || senders.some((sender) => isKnown(state, sender));
}

/** True if the user knows this person or shares a trusted group with him. */
export function isAcquainted(state: ChatState, peer: string): boolean {
  const groups = Object.entries(state.groups);
  return (
    isKnown(state, peer) ||
    groups.some(([key, { members }]) => members.includes(peer) && isTrusted(state, key))
  );
}

/** Cached, because a new message leaves most lists unchanged. */
const factsOf = remember((list: readonly ChatMessage[]) => ({
  hasOwn: list.some(({ mine }) => mine),
  senders: [...new Set(list.flatMap(({ sender }) => sender ?? []))],
  textLength: list.reduce((length, { text }) => length + text.length, 0),
  newestAt: list.reduce((newest, { at }) => Math.max(newest, at), 0),
}));

function without<T>(record: Readonly<Record<string, T>>, gone: ReadonlySet<string>) {
  return Object.fromEntries(Object.entries(record).filter(([key]) => !gone.has(key)));
}
