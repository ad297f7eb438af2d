import type { UnwrappedDm } from '../core/nostr/gift-wrap.ts';
import { isBlankText } from './blank-text.ts';
import {
  type ChatMessage,
  type ChatState,
  type ConversationKey,
  groupKey,
  isGroupKey,
} from './chat-state.ts';
import type { ChatEnvelope } from './envelope.ts';
import { isAcquainted, isKnown } from './filing.ts';
import { isRefused } from './learn-group.ts';
import { parseEnvelope } from './parse-envelope.ts';
import { type Content, claimedTokenOf, contentOf } from './read-envelope.ts';

/** An incoming message that isn't filed yet. */
export type Arrival = Pick<ChatMessage, 'wrapId' | 'text'> & {
  /** The conversation to which the message belongs. */
  readonly key: ConversationKey;
  readonly sender: string;
  readonly envelope: ChatEnvelope | null;
};

type ArrivalKind =
  /** A new message for the conversation. */
  | 'message'
  /** A message that the conversation has already, or a note about a new member that isn't true. */
  | 'redundant'
  /** A note from the user's other phone: he claimed a share of a red packet there. */
  | 'claim'
  /** A message that is never shown, though it may say something about the group. */
  | 'hidden'
  /** A stranger's message without visible characters. What it says about the group doesn't count either. */
  | 'ignored';

/** The longest group id that is accepted. Ids that the app creates are shorter. */
const MAX_GROUP_ID = 64;

export function readArrival(dm: UnwrappedDm, envelope: ChatEnvelope | null): Arrival {
  const { rumor, senderPub: sender, wrapId } = dm;
  // Group messages and notes about a group belong to the group, all others to their sender.
  const groupId = envelope && 'gid' in envelope && envelope.gid;
  const key = groupId && groupId.length <= MAX_GROUP_ID ? groupKey(groupId) : sender;
  return { key, sender, wrapId, text: rumor.content, envelope };
}

/**
 * Says what a message is. `before` is the state before the message arrived, and `state` includes what it
 * says about the group.
 */
export function classifyArrival(
  arrival: Arrival,
  before: ChatState,
  state: ChatState,
): ArrivalKind {
  const { key, sender, envelope } = arrival;
  const content = contentOf(arrival);
  if (isBlank(content) && !isAcquainted(before, sender)) return 'ignored';
  // The user's other phones only send changes of a group, and which share of a red packet he claimed.
  if (sender === state.owner) return isNewClaim(state, arrival) ? 'claim' : 'hidden';
  if (content.envelope?.t === 'react' && !hasSay(state, key, sender)) return 'hidden';

  const joined = envelope && joinedIn(envelope, sender);
  // The newcomer isn't a member: the group is full, or a stranger announced him.
  const isUntrue = joined && before.groups[key] && !state.groups[key]?.members.includes(joined);
  const isNews = !joined || (!isUntrue && canAnnounce(state, arrival, joined));
  const isRepeated = isHeld(state, arrival) || isRepeatedRefusal(before, arrival);
  return isNews && !isRepeated ? 'message' : 'redundant';
}

/**
 * The new members of a known group whom the conversation has to announce because of this message. The first
 * members of a new group aren't announced.
 */
export function listNewcomers(
  arrival: Arrival,
  before: ChatState,
  state: ChatState,
): readonly string[] {
  const { key, sender, envelope } = arrival;
  const group = before.groups[key];
  if (!group) return [];
  // The message itself announces this one.
  const joined = envelope && joinedIn(envelope, sender);
  const members = state.groups[key]?.members ?? [];
  return members.filter(
    (one) =>
      !group.members.includes(one) &&
      one !== joined &&
      one !== state.owner &&
      canAnnounce(state, arrival, one),
  );
}

/** True if the message has no visible characters. */
const isBlank = ({ text, envelope }: Content): boolean =>
  isBlankText(envelope?.t === 'msg' ? envelope.x : text);

/** Whether the user claimed a share of a red packet on another phone, and this phone doesn't know it yet. */
function isNewClaim({ convs }: ChatState, arrival: Arrival): boolean {
  const token = claimedTokenOf(arrival);
  const isHeld = convs[arrival.key]?.some((held) => held.mine && claimedTokenOf(held) === token);
  return isGroupKey(arrival.key) && token !== null && !isHeld;
}

/**
 * Whether a reaction from this sender is accepted. Reactions aren't shown as messages, so a stranger's
 * would count as unread without being visible, or add an unwanted vote.
 */
const hasSay = (state: ChatState, key: ConversationKey, sender: string): boolean =>
  isGroupKey(key)
    ? (state.groups[key]?.members.includes(sender) ?? false)
    : isAcquainted(state, sender);

/** The new member whom a message announces. Several messages can announce the same one. */
function joinedIn(envelope: ChatEnvelope, sender: string | undefined): string | undefined {
  const inner = envelope.t === 'grp' ? parseEnvelope(envelope.x) : envelope;
  return inner?.t === 'joined' ? (inner.pk ?? sender) : undefined;
}

/**
 * Whether "Joined the group" is to be shown for this person. It is shown once. A stranger may only announce
 * himself or the user: he could otherwise make it look as if a friend of the user were in his group.
 */
function canAnnounce(state: ChatState, { key, sender }: Arrival, person: string): boolean {
  const isTrusted = person === sender || person === state.owner || isKnown(state, sender);
  return isTrusted && !hasNoteOf(state, key, person);
}

const hasNoteOf = ({ convs }: ChatState, key: ConversationKey, person: string): boolean =>
  convs[key]?.some((message) => {
    const { envelope } = contentOf(message);
    return envelope !== null && joinedIn(envelope, message.sender) === person;
  }) ?? false;

function isHeld({ convs }: ChatState, arrival: Arrival): boolean {
  const { key, sender, wrapId } = arrival;
  const { sharedId } = contentOf(arrival);
  // The sender may have sent a second copy.
  const isCopy = (held: ChatMessage) =>
    sharedId !== undefined && held.sender === sender && contentOf(held).sharedId === sharedId;
  return convs[key]?.some((held) => held.wrapId === wrapId || isCopy(held)) ?? false;
}

/** Each of the creator's phones answers each of the user's messages with "This group is full." */
function isRepeatedRefusal({ groups, owner }: ChatState, arrival: Arrival): boolean {
  const { key, sender, envelope } = arrival;
  const group = groups[key];
  if (!owner || envelope?.t !== 'grp' || sender !== group?.creator) return false;
  return !envelope.ms.includes(owner) && isRefused(group, owner);
}
