import type { UnwrappedDm } from '../core/nostr/gift-wrap.ts';
import { nowSec } from '../core/now-sec.ts';
import { classifyArrival, listNewcomers, readArrival } from './arrival.ts';
import { buildJoinedNote } from './build-envelope.ts';
import {
  type ChatMessage,
  type ChatState,
  type ConversationKey,
  groupKey,
  isGroupKey,
} from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import {
  type ChatEnvelope,
  type GroupMessage,
  isRtcEnvelope,
  type RtcEnvelope,
} from './envelope.ts';
import {
  DELIVERY_GAP_SEC,
  dropOldConversations,
  fileMessage,
  findDelivery,
  isAcquainted,
} from './filing.ts';
import { withGroup } from './groups.ts';
import { getReadUntil, isWrapHandled, noteHandled } from './inbox.ts';
import { learnGroup, readTold } from './learn-group.ts';
import { parseEnvelope } from './parse-envelope.ts';
import { noteUntold } from './untold.ts';

/** A gift wrap that was opened, or that holds no message for us. It is never opened again. */
export type HandledWrap = {
  readonly id: string;
  /** Null if the wrap holds no message for us. */
  readonly dm: UnwrappedDm | null;
  /** The wrap had waited on a relay or on another phone, so the user may have read the message elsewhere. */
  readonly hadWaited: boolean;
  /** The relay or the other phone that brought the wrap. */
  readonly source?: string | undefined;
};

/** Handles WebRTC signals. `sentAt` is the date by the sender's clock, in seconds. */
type RtcHandler = (senderPub: string, envelope: RtcEnvelope, sentAt: number) => void;

/** Relays don't accept longer messages. */
const MAX_TEXT = 65_536;
/** Older WebRTC signals are ignored: the sender no longer waits for an answer. */
const MAX_SIGNAL_AGE_SEC = 600;

let rtcHandler: RtcHandler | null = null;

/** Sets the handler for WebRTC signals. It replaces the previous one. */
export function setRtcHandler(handler: RtcHandler | null): void {
  rtcHandler = handler;
}

/**
 * Files opened wraps in a single state change and marks them as handled. Returns true for each wrap that
 * brought something new. If the chat has no owner yet, nothing happens.
 */
export function appendIncoming(wraps: readonly HandledWrap[]): readonly boolean[] {
  const { owner } = getChatState();
  if (!owner) return wraps.map(() => false);
  let state = getChatState();
  const seen = new Set<string>();
  const signals: Parameters<RtcHandler>[] = [];

  const taken = wraps.map((wrap) => {
    const { id, dm } = wrap;
    // One message can come in several wraps: if it was wrapped again after a long wait, or sealed again by
    // another program.
    const ids = dm ? [id, dm.sealId, dm.rumorId] : [id];
    const isHandled = ids.some((known) => isWrapHandled(known) || seen.has(known));
    for (const known of ids) seen.add(known);
    if (isHandled || !dm || dm.rumor.content.length > MAX_TEXT) return false;
    const { rumor, senderPub } = dm;
    const envelope = parseEnvelope(rumor.content);
    if (envelope && isRtcEnvelope(envelope)) {
      // The clocks of two phones may differ by hours, so the date counts only if the signal had waited.
      const isFresh = !wrap.hadWaited || rumor.created_at > Date.now() / 1000 - MAX_SIGNAL_AGE_SEC;
      // A direct connection reveals the user's IP address, so strangers' signals are ignored.
      const isTaken = isFresh && senderPub !== owner && isAcquainted(state, senderPub);
      if (isTaken) signals.push([senderPub, envelope, rumor.created_at]);
      return isTaken;
    }
    const before = state;
    state = takeMessage(before, { ...wrap, dm }, envelope);
    return state.convs !== before.convs;
  });

  replaceChat(dropOldConversations(state));
  noteHandled([...seen]);
  for (const signal of signals) rtcHandler?.(...signal);
  return taken;
}

type Opened = HandledWrap & { readonly dm: UnwrappedDm };
type Text = Pick<ChatMessage, 'wrapId' | 'text'>;

/**
 * Updates the group with what the message says about it. Files the message, and a note for each new member.
 */
function takeMessage(before: ChatState, wrap: Opened, envelope: ChatEnvelope | null): ChatState {
  const { dm, hadWaited } = wrap;
  const arrival = readArrival(dm, envelope);
  const { key } = arrival;
  const isToGroup = envelope?.t === 'grp' && isGroupKey(key);
  const state = isToGroup ? hearOfGroup(before, envelope, wrap) : before;
  const kind = classifyArrival(arrival, before, state);
  if (kind === 'ignored') return before;
  if (kind === 'hidden') return state;
  if (kind === 'claim') {
    return fileMessage(state, key, { ...describe(key, dm, arrival), mine: true });
  }

  // If the relay got the message only now, none of the user's phones can have shown it.
  const readAt = (hadWaited ? state.readHereAt : state.readAt)[key] ?? 0;
  const isLate = hadWaited || (isToGroup && envelope.ag !== undefined);
  const deliveryBeganAt = isLate ? goOnDelivering(before) : null;
  const file = (to: ChatState, text: Text) =>
    fileMessage(to, key, describe(key, dm, text, readAt, deliveryBeganAt), deliveryBeganAt);
  const noted = listNewcomers(arrival, before, state)
    .map((one) => ({ wrapId: `joined-${one}`, text: buildJoinedNote(one) }))
    .reduce(file, state);
  return kind === 'message' ? file(noted, arrival) : noted;
}

function hearOfGroup(state: ChatState, message: GroupMessage, { dm, ...wrap }: Opened): ChatState {
  const old = state.groups[groupKey(message.gid)];
  const owner = state.owner ?? '';
  const told = readTold(message, {
    sender: dm.senderPub,
    sentAt: sentAtOf(dm),
    unheardSince: wrap.hadWaited ? getReadUntil(wrap.source) : nowSec(),
  });
  const group = learnGroup(message.gid, old, told, owner);
  const noted = old && group ? noteUntold(old, group, told, owner) : group;
  return noted && noted !== old ? withGroup(state, noted) : state;
}

function describe(
  key: ConversationKey,
  dm: UnwrappedDm,
  message: Text,
  readAt = 0,
  deliveryBeganAt: number | null = null,
): ChatMessage {
  const { rumor, senderPub, receivedAt } = dm;
  const at = sentAtOf(dm);
  return {
    wrapId: message.wrapId,
    mine: false,
    text: message.text,
    at,
    ...(rumor.created_at >= at + 1 && { sentAt: Math.floor(rumor.created_at) }),
    ...(isGroupKey(key) && { sender: senderPub }),
    ...(at <= readAt && { late: true }),
    ...(deliveryBeganAt && { cameAt: Math.floor(receivedAt / 1000) }),
  };
}

/**
 * The date of sending in seconds. It is never later than the arrival, even if the sender's clock is ahead.
 */
const sentAtOf = ({ rumor, receivedAt }: UnwrappedDm): number =>
  Math.max(0, Math.floor(Math.min(rumor.created_at, receivedAt / 1000)));

let delivery = { beganAt: 0, wentOnAt: 0 };

/**
 * Returns when the current delivery of old messages began, in seconds. It searches the messages for that
 * only after a pause.
 */
function goOnDelivering(state: ChatState): number {
  const now = nowSec();
  const isSame = now >= delivery.wentOnAt && now - delivery.wentOnAt <= DELIVERY_GAP_SEC;
  delivery = { beganAt: isSame ? delivery.beganAt : findDelivery(state, now), wentOnAt: now };
  return delivery.beganAt;
}
