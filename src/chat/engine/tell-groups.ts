import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedFanout } from '../../core/nostr/gift-wrap.ts';
import { nowSec } from '../../core/now-sec.ts';
import { t } from '../../i18n/translate.ts';
import { buildGroupMessage, buildJoinedNote } from '../build-envelope.ts';
import { type ChatGroup, type ChatState, groupKey, type Misled } from '../chat-state.ts';
import { getChatState, subscribeChat } from '../chat-store.ts';
import { isKnown } from '../filing.ts';
import { noteTold } from '../groups.ts';
import { sendGroupMessage } from '../send.ts';

/** The creator tells of somebody whom not all know, once what had waited for him has come. */
const CREATOR_WAIT_SEC = 5;
/** The others tell only if nobody else did. */
const OTHERS_WAIT_SEC = 60;
/** Somebody may still type the group's new name. */
const CHANGE_WAIT_SEC = 10;
const RETRY_MS = 60_000;

/**
 * Tells the members of a group about each other when two of them joined without either knowing the other,
 * whoever found no room in it that he isn't in, and the user's other phones what he changed. Runs while the
 * wallet is open.
 */
export function tellGroups(crypto: ChatCrypto, publish: (wrap: NostrEvent) => void): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTelling = false;
  let isOver = false;

  function plan(): void {
    if (isTelling || isOver) return;
    clearTimeout(timer);
    const waits = listDue(getChatState()).map(({ waitSec }) => waitSec);
    if (waits.length > 0) timer = setTimeout(tellNext, 1000 * Math.min(...waits));
  }

  async function tellNext(): Promise<void> {
    const group = listDue(getChatState()).find(({ waitSec }) => waitSec === 0)?.group;
    if (!group) return plan();
    isTelling = true;
    const isTold = await tell(group).catch(() => false);
    isTelling = false;
    if (isTold) plan();
    else if (!isOver) timer = setTimeout(plan, RETRY_MS);
  }

  async function tell(group: ChatGroup): Promise<boolean> {
    const ownKey = await crypto.myPubkey();
    const { changedAt, untold, misled = [], id, members, creator } = group;
    const joined = (who?: string) => buildGroupMessage(group, buildJoinedNote(who, id));
    const everybody = new Set(untold ? [...members, ownKey] : changedAt ? [ownKey] : []);
    const wraps = await buildGiftWrappedFanout(crypto, [...everybody], joined(untold?.who));
    // The app ended, or was locked, before anybody heard that the user has joined.
    const isUnheard = changedAt && creator !== ownKey && !isKnown(getChatState(), groupKey(id));
    const own = isUnheard ? await sendGroupMessage(crypto, group, joined()) : null;
    wraps.push(...(own ?? []));
    for (const person of misled) {
      if (everybody.has(person.who)) continue;
      const isIn = members.includes(person.who);
      const text = isIn ? joined(members.at(-1)) : buildRefusal(group, person);
      wraps.push(...(await buildGiftWrappedFanout(crypto, [person.who], text)));
    }
    if (isOver) return false;
    for (const wrap of wraps) publish(wrap);
    noteTold(id, group);
    return true;
  }

  const unsubscribe = subscribeChat(plan);
  plan();
  return () => {
    isOver = true;
    clearTimeout(timer);
    unsubscribe();
  };
}

/** Whoever only knows the group's id learns nothing about it: neither its name nor who is in it. */
function buildRefusal({ id, creator }: ChatGroup, { name }: Misled): string {
  return buildGroupMessage({ id, name, creator, members: [creator] }, t('This group is full.'));
}

type Due = { readonly group: ChatGroup; readonly waitSec: number };

function listDue(state: ChatState): Due[] {
  return Object.entries(state.groups).flatMap(([key, group]) => {
    const { creator, namedAt, changedAt, untold, misled = [] } = group;
    // Strangers who make up a group, be it in the user's name, learn nothing from it.
    const isOwn = creator === state.owner && Boolean(namedAt);
    const isJoint = isOwn || isKnown(state, key);
    const waits = [
      ...(changedAt ? [waitFrom(changedAt, CHANGE_WAIT_SEC)] : []),
      ...(isJoint ? misled.map(({ at }) => waitFrom(at, CREATOR_WAIT_SEC)) : []),
      ...(isJoint && untold
        ? [waitFrom(untold.at, isOwn ? CREATOR_WAIT_SEC : OTHERS_WAIT_SEC)]
        : []),
    ];
    return waits.length > 0 ? [{ group, waitSec: Math.min(...waits) }] : [];
  });
}

/** A clock that was set back holds nothing up. */
function waitFrom(atSec: number, pauseSec: number): number {
  const passed = nowSec() - atSec;
  return passed < 0 ? 0 : Math.max(0, pauseSec - passed);
}
