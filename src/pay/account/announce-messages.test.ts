/*
 * Checks when `announceMessages` posts a notification, with a mock in place of the native one and
 * fake timers for the pause between two posts. Each test starts with push enabled.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appendOutgoing, setChatOwner } from '../../chat/chat-store.ts';
import { appendIncoming } from '../../chat/incoming.ts';
import { testKey, testWrap } from '../../chat/test-messages.ts';
import { reportAppState } from '../../platform/app-state.ts';
import { announceMessages } from './announce-messages.ts';
import { setPushState } from './push-state.ts';

const PEER = testKey(2);
const post = vi.fn(async () => {});
let end = () => {};

const receive = () => appendIncoming([testWrap(PEER, 'Hello')]);
const turn = (enabled: boolean) => setPushState({ enabled, token: null, npub: null });

beforeEach(() => {
  vi.useFakeTimers();
  post.mockClear();
  setChatOwner(testKey(1));
  turn(true);
  end = announceMessages({ post });
});
afterEach(() => {
  end();
  reportAppState('active');
  vi.useRealTimers();
});

test('messages in the background are announced, once in ten seconds', () => {
  reportAppState('background');
  // Messages arrive at 0, 1900, 3800, 5700 and 7600 ms, and the loop ends at 9500 ms, still inside
  // the pause. The next one comes at 11,400 ms and is announced.
  for (let at = 0; at < 5; at += 1) {
    receive();
    vi.advanceTimersByTime(1900);
  }
  expect(post).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1900);
  receive();
  expect(post).toHaveBeenCalledTimes(2);
});

test('nothing else is', () => {
  receive();
  reportAppState('background');
  // An outgoing message changes the chat store but not the unread count.
  appendOutgoing(PEER, testKey(9), 'Hello', 1000);
  turn(false);
  receive();
  expect(post).not.toHaveBeenCalled();
});
