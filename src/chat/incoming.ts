import type { UnwrappedDm } from '../core/nostr/gift-wrap.ts';
import type { HandledWrap } from '../core/nostr/handled-wrap.ts';
import {
  type ChatMessage,
  type ChatState,
  type ConversationKey,
  groupKey,
  isGroupKey,
} from './chat-state.ts';
import { getChatState, replaceChat } from './chat-store.ts';
import { type ChatEnvelope, isRtcEnvelope, type RtcEnvelope } from './envelope.ts';
import {
  DELIVERY_GAP_SEC,
  dropOldConversations,
  fileMessage,
  findDelivery,
  isAcquainted,
} from './filing.ts';
import { learnGroup } from './groups.ts';
import { isWrapHandled, noteHandled } from './inbox.ts';
import { parseEnvelope } from './parse-envelope.ts';

/** Takes what phones tell each other to find a direct connection. */
export type RtcHandler = (senderPub: string, envelope: RtcEnvelope) => void;

/** No relay passes a longer one on. */
const MAX_TEXT = 65_536;
/** Longer than any id that this app makes. */
const MAX_GROUP_ID = 64;
/** An offer from yesterday is answered by nobody. */
const MAX_SIGNAL_AGE_SEC = 600;

let rtcHandler: RtcHandler | null = null;

/** A later handler takes the place of an earlier one. */
export function setRtcHandler(handler: RtcHandler | null): void {
  rtcHandler = handler;
}

/**
 * Files opened wraps, all in one change, and notes them as handled. True for those that brought
 * something new. Without an owner nothing is taken and nothing noted.
 */
export function appendIncoming(wraps: readonly HandledWrap[]): readonly boolean[] {
  const { owner } = getChatState();
  if (!owner) return wraps.map(() => false);
  let state = getChatState();
  const deliveryBeganAt = wraps.some(({ hadWaited }) => hadWaited) ? goOnDelivering(state) : null;
  const seen = new Set<string>();
  const signals: [string, RtcEnvelope][] = [];

  const taken = wraps.map(({ id, dm, hadWaited }) => {
    // What waited for long on its sender's phone can come twice, in different wraps.
    const ids = dm ? [id, dm.sealId] : [id];
    const isKnown = ids.some((known) => isWrapHandled(known) || seen.has(known));
    for (const known of ids) seen.add(known);
    if (isKnown || !dm || dm.senderPub === owner || dm.rumor.content.length > MAX_TEXT)
      return false;
    const envelope = parseEnvelope(dm.rumor.content);
    if (envelope && isRtcEnvelope(envelope)) {
      const isFresh = dm.rumor.created_at > Date.now() / 1000 - MAX_SIGNAL_AGE_SEC;
      // Whoever connects learns the user's address on the internet: strangers don't.
      const isTaken = isFresh && isAcquainted(state, dm.senderPub);
      if (isTaken) signals.push([dm.senderPub, envelope]);
      return isTaken;
    }
    const key = conversationOf(dm, envelope);
    if (envelope?.t === 'grp' && isGroupKey(key)) {
      state = learnGroup(state, envelope, dm.senderPub, sentAtOf(dm));
    }
    const before = state;
    state = fileIncoming(state, key, dm, hadWaited ? deliveryBeganAt : null);
    return state !== before;
  });

  replaceChat(dropOldConversations(state));
  noteHandled([...seen]);
  for (const [sender, envelope] of signals) rtcHandler?.(sender, envelope);
  return taken;
}

/** Group messages and the notes about a group belong to its conversation, all others to the sender's. */
function conversationOf(
  { senderPub }: UnwrappedDm,
  envelope: ChatEnvelope | null,
): ConversationKey {
  const groupId = envelope && 'gid' in envelope && envelope.gid;
  return groupId && groupId.length <= MAX_GROUP_ID ? groupKey(groupId) : senderPub;
}

function fileIncoming(
  state: ChatState,
  key: ConversationKey,
  dm: UnwrappedDm,
  deliveryBeganAt: number | null,
): ChatState {
  const { rumor, senderPub, wrapId, receivedAt } = dm;
  const at = sentAtOf(dm);
  const isLate = at <= (state.readHereAt[key] ?? 0);
  const message: ChatMessage = {
    wrapId,
    mine: false,
    text: rumor.content,
    at,
    ...(isGroupKey(key) && { sender: senderPub }),
    ...(isLate && { late: true }),
    ...(deliveryBeganAt && { cameAt: Math.floor(receivedAt / 1000) }),
  };
  const isHeld = state.convs[key]?.some((held) => held.wrapId === wrapId);
  return isHeld ? state : fileMessage(state, key, message, deliveryBeganAt);
}

/** In seconds. Nothing was sent after it came, whatever the sender's clock said. */
const sentAtOf = ({ rumor, receivedAt }: UnwrappedDm): number =>
  Math.max(0, Math.floor(Math.min(rumor.created_at, receivedAt / 1000)));

let delivery = { beganAt: 0, wentOnAt: 0 };

/** Gives when the present delivery began, in seconds; it is looked for only after a pause. */
function goOnDelivering(state: ChatState): number {
  const now = Math.floor(Date.now() / 1000);
  const isSame = now >= delivery.wentOnAt && now - delivery.wentOnAt <= DELIVERY_GAP_SEC;
  delivery = { beganAt: isSame ? delivery.beganAt : findDelivery(state, now), wentOnAt: now };
  return delivery.beganAt;
}
