import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedFanout } from '../../core/nostr/gift-wrap.ts';
import { nowSec } from '../../core/now-sec.ts';
import { t } from '../../i18n/translate.ts';
import { buildGroupMessage, buildJoinedNote } from '../build-envelope.ts';
import type { ChatGroup, ChatState } from '../chat-state.ts';
import { getChatState, subscribeChat } from '../chat-store.ts';
import { isKnown } from '../filing.ts';
import { noteTold } from '../groups.ts';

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
    const { changedAt, untold, refused = [], id, members } = group;
    const wrap = (recipients: Iterable<string>, text: string) =>
      buildGiftWrappedFanout(crypto, [...recipients], buildGroupMessage(group, text));
    const everybody = untold ? [...members, ownKey] : changedAt ? [ownKey] : [];
    const outsiders = refused.map(({ who }) => who).filter((who) => !members.includes(who));
    const wraps = [
      ...(await wrap(new Set(everybody), buildJoinedNote(untold?.who, id))),
      ...(await wrap(outsiders, t('This group is full.'))),
    ];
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

type Due = { readonly group: ChatGroup; readonly waitSec: number };

/** Strangers who make up a group learn nothing from it. */
function listDue(state: ChatState): Due[] {
  return Object.entries(state.groups).flatMap(([key, group]) => {
    const { creator, changedAt, untold, refused = [] } = group;
    const isOwn = creator === state.owner;
    const waits = [
      ...refused.map(({ at }) => waitFrom(at, CREATOR_WAIT_SEC)),
      ...(changedAt ? [waitFrom(changedAt, CHANGE_WAIT_SEC)] : []),
      ...(untold && (isOwn || isKnown(state, key))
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
