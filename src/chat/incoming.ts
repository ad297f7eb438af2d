import type { UnwrappedDm } from '../core/nostr/gift-wrap.ts';
import { nowSec } from '../core/now-sec.ts';
import { buildJoinedNote } from './build-envelope.ts';
import {
  type ChatGroup,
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
import { isRefused, learnGroup, readTold } from './learn-group.ts';
import { parseEnvelope } from './parse-envelope.ts';
import { type Content, claimedTokenOf, contentOf } from './read-envelope.ts';
import { noteUntold } from './untold.ts';

/** A gift wrap that was opened, or proved to hold nothing for us: it need never be opened again. */
export type HandledWrap = {
  readonly id: string;
  /** Null when nothing in it is for us. */
  readonly dm: UnwrappedDm | null;
  /** It lay on a relay or on another phone: the user may have read it elsewhere. */
  readonly hadWaited: boolean;
  /** The relay that brought it, or another phone. */
  readonly source?: string | undefined;
};

/** Takes what phones tell each other to find a direct connection, with its date by the sender's clock, in seconds. */
export type RtcHandler = (senderPub: string, envelope: RtcEnvelope, sentAt: number) => void;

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
  const seen = new Set<string>();
  const signals: Parameters<RtcHandler>[] = [];

  const taken = wraps.map((wrap) => {
    const { id, dm } = wrap;
    // It can come in several wraps: when it waited for long, or was sealed anew by another program.
    const ids = dm ? [id, dm.sealId, dm.rumorId] : [id];
    const isKnown = ids.some((known) => isWrapHandled(known) || seen.has(known));
    for (const known of ids) seen.add(known);
    if (isKnown || !dm || dm.rumor.content.length > MAX_TEXT) return false;
    const { rumor, senderPub } = dm;
    const envelope = parseEnvelope(rumor.content);
    if (envelope && isRtcEnvelope(envelope)) {
      // The clocks of two phones may differ by hours.
      const isFresh = !wrap.hadWaited || rumor.created_at > Date.now() / 1000 - MAX_SIGNAL_AGE_SEC;
      // Whoever connects learns the user's address on the internet: strangers don't.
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

/** Learns what a message tells of its group, and files it with a note for each person who is new there. */
function takeMessage(before: ChatState, wrap: Opened, envelope: ChatEnvelope | null): ChatState {
  const { dm, hadWaited } = wrap;
  const owner = before.owner ?? '';
  const { rumor, senderPub, wrapId } = dm;
  const content = contentOf({ text: rumor.content });
  if (isBlank(content) && !isAcquainted(before, senderPub)) return before;
  const key = conversationOf(dm, envelope);
  const isToGroup = envelope?.t === 'grp' && isGroupKey(key);
  const state = isToGroup ? hearOfGroup(before, envelope, wrap) : before;
  const message = { wrapId, text: rumor.content };
  // The user's other phone only tells what has become of a group, and which share of a gift is his.
  if (senderPub === owner) {
    if (!isNewClaim(state, key, message)) return state;
    return fileMessage(state, key, { ...describe(key, dm, message), mine: true });
  }
  if (content.envelope?.t === 'react' && !hasSay(state, key, senderPub)) return state;

  // What a relay got only just now was read on none of the user's phones.
  const readAt = (hadWaited ? state.readHereAt : state.readAt)[key] ?? 0;
  const isLate = hadWaited || (isToGroup && envelope.ag !== undefined);
  const deliveryBeganAt = isLate ? goOnDelivering(before) : null;
  const file = (to: ChatState, text: Text) =>
    fileMessage(to, key, describe(key, dm, text, readAt, deliveryBeganAt), deliveryBeganAt);
  const [group, now] = [before.groups[key], state.groups[key]];
  const joined = envelope && joinedIn(envelope, senderPub);
  const noted = listNewcomers(group, now)
    .filter((one) => one !== joined && one !== owner && !hasNoteOf(state, key, one))
    .map((one) => ({ wrapId: `joined-${one}`, text: buildJoinedNote(one) }))
    .reduce(file, state);

  // In a full group, or so says somebody who isn't in it.
  const isUntrue = joined && group && !now?.members.includes(joined);
  // Each of the creator's phones says that there is no room, to whatever the user wrote.
  const isRefusal = isToGroup && senderPub === group?.creator && !envelope.ms.includes(owner);
  const isRepeated = isRefusal && isRefused(group, owner);
  const isHeld = state.convs[key]?.some(
    (held) =>
      held.wrapId === wrapId ||
      // Its sender may have sent it again.
      (content.sharedId &&
        held.sender === senderPub &&
        contentOf(held).sharedId === content.sharedId),
  );
  const isKnown = isHeld || (joined && hasNoteOf(state, key, joined));
  return isUntrue || isRepeated || isKnown ? noted : file(noted, message);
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

/** Group messages and the notes about a group belong to its conversation, all others to the sender's. */
function conversationOf(
  { senderPub }: UnwrappedDm,
  envelope: ChatEnvelope | null,
): ConversationKey {
  const groupId = envelope && 'gid' in envelope && envelope.gid;
  return groupId && groupId.length <= MAX_GROUP_ID ? groupKey(groupId) : senderPub;
}

/** A reaction is a line of its own nowhere: from a stranger it would be news that nobody finds, or a vote too many. */
const hasSay = (state: ChatState, key: ConversationKey, sender: string): boolean =>
  isGroupKey(key)
    ? (state.groups[key]?.members.includes(sender) ?? false)
    : isAcquainted(state, sender);

/** Who is in a new group is no news. */
const listNewcomers = (before?: ChatGroup, now = before): readonly string[] =>
  (before && now?.members.filter((member) => !before.members.includes(member))) ?? [];

/** Whose joining a message tells of; several may tell of the same. */
function joinedIn(envelope: ChatEnvelope, sender: string | undefined): string | undefined {
  const inner = envelope.t === 'grp' ? parseEnvelope(envelope.x) : envelope;
  return inner?.t === 'joined' ? (inner.pk ?? sender) : undefined;
}

const hasNoteOf = ({ convs }: ChatState, key: ConversationKey, person: string): boolean =>
  convs[key]?.some((message) => {
    const { envelope } = contentOf(message);
    return envelope !== null && joinedIn(envelope, message.sender) === person;
  }) ?? false;

/** Whether the user has claimed a share of a gift on another phone only. */
function isNewClaim({ convs }: ChatState, key: ConversationKey, message: Text): boolean {
  const token = claimedTokenOf(message);
  const isHeld = convs[key]?.some((held) => held.mine && claimedTokenOf(held) === token);
  return isGroupKey(key) && token !== null && !isHeld;
}

/** Nothing that could be read, whatever it consists of. */
const isBlank = ({ text, envelope }: Content): boolean =>
  INVISIBLE.test(envelope?.t === 'msg' ? envelope.x : text);

/** Also letters that have no ink, such as that of Braille without a dot. */
const INVISIBLE = /^[\s\p{Cc}\p{Default_Ignorable_Code_Point}\u2800]*$/u;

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

/** In seconds. Nothing was sent after it came, whatever the sender's clock said. */
const sentAtOf = ({ rumor, receivedAt }: UnwrappedDm): number =>
  Math.max(0, Math.floor(Math.min(rumor.created_at, receivedAt / 1000)));

let delivery = { beganAt: 0, wentOnAt: 0 };

/** Gives when the present delivery began, in seconds; it is looked for only after a pause. */
function goOnDelivering(state: ChatState): number {
  const now = nowSec();
  const isSame = now >= delivery.wentOnAt && now - delivery.wentOnAt <= DELIVERY_GAP_SEC;
  delivery = { beganAt: isSame ? delivery.beganAt : findDelivery(state, now), wentOnAt: now };
  return delivery.beganAt;
}
