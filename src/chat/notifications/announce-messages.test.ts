/*
 * Checks when a change of the chat store leads to a notification, and how pushes are turned into
 * polls. Messages go through the real store, while the notifier, the push source and the poll are
 * fakes passed in as hooks. Fake timers drive both ten-second pauses.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { reportAppState } from '../../platform/app-state.ts';
import { appendOutgoing, setChatOwner } from '../chat-store.ts';
import { MAX_MESSAGES } from '../filing.ts';
import { appendIncoming } from '../incoming.ts';
import { testKey, testWrap } from '../test-messages.ts';
import { announceMessages } from './announce-messages.ts';
import { setPushState } from './push-state.ts';

const PEER = testKey(2);
const post = vi.fn(async () => {});
const poll = vi.fn();
let sendPush = () => {};
const push = {
  subscribe(listener: () => void) {
    sendPush = listener;
    return () => {};
  },
};
let end = () => {};

const receive = () => appendIncoming([testWrap(PEER, 'Hello')]);
const turn = (enabled: boolean) => setPushState({ enabled, token: null, npub: null });

beforeEach(() => {
  vi.useFakeTimers();
  post.mockClear();
  poll.mockClear();
  setChatOwner(testKey(1));
  turn(true);
  end = announceMessages({ notify: { post }, push, poll });
});
afterEach(() => {
  end();
  reportAppState('active');
  vi.useRealTimers();
});

test('messages in the background are announced at most once in ten seconds', () => {
  reportAppState('background');
  // The messages arrive at 0, 1.9, 3.8, 5.7 and 7.6 seconds, all within the pause that the first
  // one starts. The next comes at 11.4 seconds.
  for (let at = 0; at < 5; at += 1) {
    receive();
    vi.advanceTimersByTime(1900);
  }
  expect(post).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1900);
  receive();
  expect(post).toHaveBeenCalledTimes(2);
  // The user looks at the messages and leaves the app again.
  reportAppState('active');
  reportAppState('background');
  receive();
  expect(post).toHaveBeenCalledTimes(3);
});

test('a message that pushes another out of a full conversation is announced', () => {
  for (let count = 0; count < MAX_MESSAGES; count += 1) receive();
  reportAppState('background');
  receive();
  expect(post).toHaveBeenCalledOnce();
});

test('messages are announced even after the clock was set back', () => {
  reportAppState('background');
  receive();
  // A plain subtraction would give about -3,600,000 ms, which is less than the pause, and would
  // silence announcements for an hour.
  vi.setSystemTime(Date.now() - 3_600_000);
  receive();
  expect(post).toHaveBeenCalledTimes(2);
});

test('many pushes cause only a few polls, the last one after the last push', () => {
  // The pushes span 12 seconds, so polls run at 0 and 10 seconds. Those after the second poll
  // leave one due, which runs at 20 seconds.
  for (let at = 0; at < 200; at += 1) {
    sendPush();
    vi.advanceTimersByTime(60);
  }
  expect(poll).toHaveBeenCalledTimes(2);
  vi.advanceTimersByTime(60_000);
  expect(poll).toHaveBeenCalledTimes(3);
});

test('nothing is announced in the foreground, for own messages, or after switching off', () => {
  // The snapshot of the chat is updated in the foreground too. Otherwise this message would count
  // as news when the own message below changes the conversation.
  receive();
  reportAppState('background');
  appendOutgoing(PEER, testKey(9), 'Hello', 1000);
  turn(false);
  receive();
  expect(post).not.toHaveBeenCalled();
});
