import { msSince } from '../../core/ms-since.ts';
import { getAppState, subscribeAppState } from '../../platform/app-state.ts';
import { notifyNative } from '../../platform/notify/notify.ts';
import { pushNative } from '../../platform/push/push.ts';
import type { ChatState } from '../chat-state.ts';
import { getChatState, subscribeChat } from '../chat-store.ts';
import { chatEngine } from '../engine/chat-engine.ts';
import { getPushState } from './push-state.ts';

const PAUSE_MS = 10_000;

type Hooks = {
  readonly notify?: typeof notifyNative;
  readonly push?: Pick<NonNullable<typeof pushNative>, 'subscribe'> | null;
  readonly poll?: () => void;
};

/** Announces new messages while the app is in the background. The notification never shows their text. */
export function announceMessages({
  notify = notifyNative,
  push = pushNative,
  poll = () => chatEngine.poll(),
}: Hooks = {}): () => void {
  let announcedAt = Number.NEGATIVE_INFINITY;
  let chat = getChatState();
  const polls = createPolls(poll);

  function announce(): void {
    const isPause = msSince(announcedAt) < PAUSE_MS;
    if (getAppState() === 'active' || !getPushState().enabled || isPause) return;
    announcedAt = Date.now();
    notify?.post().catch(() => {});
  }

  function lookAtChat(): void {
    const former = chat;
    chat = getChatState();
    if (hasNews(former, chat)) announce();
  }

  const ends = [
    subscribeChat(lookAtChat),
    // While the wallet is locked, incoming messages can't be opened, so each one is announced.
    chatEngine.subscribeHeld(announce),
    subscribeAppState(() => {
      // The user has seen the announced messages. The next one is announced without a pause.
      if (getAppState() === 'active') announcedAt = Number.NEGATIVE_INFINITY;
    }),
    push?.subscribe(polls.ask),
    polls.end,
  ];
  return () => {
    for (const end of ends) end?.();
  };
}

/**
 * Whether there is a new message from somebody else. The store also changes when the user sends something
 * or reads on another phone. In a full conversation the number of messages stays the same, so the ids are
 * compared.
 */
function hasNews(former: ChatState, { convs, readAt }: ChatState): boolean {
  return Object.entries(convs).some(([key, list]) => {
    const before = former.convs[key];
    if (list === before) return false;
    const known = new Set(before?.map(({ wrapId }) => wrapId));
    return list.some(
      ({ mine, wrapId, at, late }) =>
        !mine && !known.has(wrapId) && (late || at > (readAt[key] ?? 0)),
    );
  });
}

/**
 * Limits how often relays are polled. Each message causes a push, and each poll costs a request to
 * every relay.
 */
function createPolls(poll: () => void) {
  let pause: ReturnType<typeof setTimeout> | undefined;
  let isDue = false;

  function ask(): void {
    isDue = true;
    if (pause === undefined) pollNow();
  }

  function pollNow(): void {
    pause = undefined;
    if (!isDue) return;
    isDue = false;
    poll();
    pause = setTimeout(pollNow, PAUSE_MS);
  }

  return { ask, end: () => clearTimeout(pause) };
}
