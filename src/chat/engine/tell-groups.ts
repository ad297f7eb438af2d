import { msSince } from '../../core/ms-since.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import {
  getEventQueue,
  getTakenEvents,
  needsRelay,
  subscribeEventQueue,
} from '../../core/nostr/event-queue.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedFanout } from '../../core/nostr/gift-wrap.ts';
import { nowSec } from '../../core/now-sec.ts';
import { t } from '../../i18n/translate.ts';
import { buildGroupMessage, buildJoinedNote } from '../build-envelope.ts';
import {
  type ChatGroup,
  type ChatState,
  type ConversationKey,
  groupKey,
  type MissedMessages,
  type Untold,
} from '../chat-state.ts';
import { getChatState, subscribeChat } from '../chat-store.ts';
import { dateOf, isKnown } from '../filing.ts';
import { isOverBudget } from '../frame-budget.ts';
import { sendGroupMessage } from '../send.ts';
import { listUnheard, repeatMessage } from '../unheard.ts';
import { noteTold } from '../untold.ts';

/**
 * How long the creator's phone waits before it announces a new member. Meanwhile, messages that had waited
 * for it may arrive.
 */
const CREATOR_WAIT_SEC = 5;
/**
 * The other members wait longer, each for a different time, and announce the member only if nobody else
 * has.
 */
const OTHERS_WAIT_SEC = 10;
const OTHERS_SPREAD_SEC = 51;
/** How long a change of the group waits, because the user may still be typing the new name. */
const CHANGE_WAIT_SEC = 10;
/**
 * After a relay has accepted a message, the next repeated one waits at most this long for a second relay to
 * accept it.
 */
const COPY_WAIT_MS = 10_000;
const RETRY_MS = 60_000;
const DAY_MS = 86_400_000;

type Due = { readonly group: ChatGroup; readonly note: Untold; readonly waitSec: number };

/**
 * Sends the notes that `untold.ts` collects: it introduces members to each other who joined without knowing
 * each other, tells people that the group is full, tells the user's other phones what he changed, and sends
 * new members the messages that they missed. It runs while the wallet is open.
 */
export function tellGroups(crypto: ChatCrypto, publish: (wrap: NostrEvent) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTelling = false;
  let isOver = false;

  function plan(): void {
    if (isTelling || isOver) return;
    clearTimeout(timer);
    const [next] = listDue(getChatState());
    if (next) timer = setTimeout(tellNext, 1000 * next.waitSec);
  }

  async function tellNext(): Promise<void> {
    const [next] = listDue(getChatState());
    if (!next || next.waitSec > 0) return plan();
    isTelling = true;
    const { group, note } = next;
    const act = note.kind === 'missed' ? repeatNext(group, note) : tell(group);
    const isTold = await act.then(
      () => true,
      () => false,
    );
    isTelling = false;
    if (isTold) plan();
    else if (!isOver) timer = setTimeout(plan, RETRY_MS);
  }

  /** Sends all notes of a group, except the user's messages for new members. */
  async function tell(group: ChatGroup): Promise<void> {
    const { id, members, creator, untold = [] } = group;
    const ownKey = await crypto.myPubkey();
    const notes = untold.filter(({ kind }) => kind !== 'missed');
    const newcomer = notes.find((note) => note.kind === 'newcomer');
    const isChanged = notes.some(({ kind }) => kind === 'change');
    const joined = (who?: string) => buildGroupMessage(group, buildJoinedNote(who, id));
    const everybody = new Set(newcomer ? [...members, ownKey] : isChanged ? [ownKey] : []);
    const wraps = await buildGiftWrappedFanout(crypto, [...everybody], joined(newcomer?.about));
    // The app was closed or locked before any member was told that the user has joined.
    const isUnheard = isChanged && creator !== ownKey && !isKnown(getChatState(), groupKey(id));
    const own = isUnheard ? await sendGroupMessage(crypto, group, joined()) : null;
    wraps.push(...(own ?? []));
    for (const note of notes) {
      if (note.kind !== 'refusal' || everybody.has(note.to)) continue;
      const { to, name } = note;
      const text = members.includes(to) ? joined(members.at(-1)) : buildRefusal(group, name);
      wraps.push(...(await buildGiftWrappedFanout(crypto, [to], text)));
    }
    send(wraps);
    noteTold(id, notes);
  }

  /** Repeats one message at a time, so that the user's new messages are sent first. */
  async function repeatNext(group: ChatGroup, note: MissedMessages): Promise<void> {
    const { id } = group;
    const [message] = listUnheard(getChatState(), group, note);
    if (!message) return noteTold(id, [note]);
    const text = repeatMessage(group, message);
    const sentAt = dateOf(message);
    if (!isOverBudget(text)) {
      send(await buildGiftWrappedFanout(crypto, [note.to], text, sentAt));
    }
    noteTold(id, [note], { ...note, since: sentAt + 1 });
  }

  function send(wraps: readonly NostrEvent[]): void {
    if (isOver) throw new Error('locked');
    for (const wrap of wraps) publish(wrap);
  }

  const ends = [subscribeChat(plan), subscribeEventQueue(plan)];
  plan();
  return () => {
    isOver = true;
    clearTimeout(timer);
    for (const end of ends) end();
  };
}

/**
 * Tells a person that the group is full. It reveals neither the group's name nor its members, because he
 * may know only its id.
 */
function buildRefusal({ id, creator }: ChatGroup, name: string): string {
  return buildGroupMessage({ id, name, creator, members: [creator] }, t('This group is full.'));
}

/** The notes to send, next one first. */
function listDue(state: ChatState): Due[] {
  const all = Object.entries(state.groups).flatMap(([key, group]) =>
    (group.untold ?? []).flatMap((note): Due[] => {
      const waitSec = waitFor(state, key, group, note);
      return waitSec === null ? [] : [{ group, note, waitSec }];
    }),
  );
  const isLast = ({ note }: Due) => Number(note.kind === 'missed');
  return all.sort((a, b) => a.waitSec - b.waitSec || isLast(a) - isLast(b));
}

/**
 * How long a note still has to wait, in seconds. Null if it mustn't be sent: strangers who invent a group,
 * even in the name of the user or a friend, must not learn anything from an answer. `namedAt` shows that
 * the creator himself wrote.
 */
function waitFor(
  state: ChatState,
  key: ConversationKey,
  { creator, namedAt }: ChatGroup,
  note: Untold,
): number | null {
  const { owner } = state;
  const { kind, at } = note;
  if (kind === 'change') return waitFrom(at, CHANGE_WAIT_SEC);
  const isOwn = creator === owner;
  const isOfFriend = Boolean(namedAt) && (isOwn || isKnown(state, creator));
  if (!isOfFriend && !isKnown(state, key)) return null;
  if (kind === 'missed') return Math.max(waitFrom(at, CREATOR_WAIT_SEC), waitForQueue());
  if (isOwn || kind === 'refusal') return waitFrom(at, CREATOR_WAIT_SEC);
  return waitFrom(at, OTHERS_WAIT_SEC + spread(owner, note.about));
}

/** The rest of the pause. There is none if the clock was set back. */
function waitFrom(atSec: number, pauseSec: number): number {
  const passed = nowSec() - atSec;
  return passed < 0 ? 0 : Math.max(0, pauseSec - passed);
}

/**
 * Repeated messages wait until all new ones are sent: public relays accept only about ten events per
 * minute.
 */
function waitForQueue(): number {
  const isWaiting = [...getEventQueue().values()].some(
    ({ queuedAt }) => msSince(queuedAt) < DAY_MS,
  );
  if (isWaiting) return RETRY_MS / 1000;
  const copies = [...getTakenEvents().values()].filter(needsRelay);
  const waits = copies.map(({ takenAt }) => COPY_WAIT_MS - msSince(takenAt));
  return Math.max(0, ...waits) / 1000;
}

/** A pseudo-random delay: always the same on one phone, but different on each. */
const spread = (owner: string | null, about: string): number =>
  [owner ?? '', about].reduce((sum, key) => sum + Number.parseInt(key.slice(-8), 16), 0) %
  OTHERS_SPREAD_SEC;
