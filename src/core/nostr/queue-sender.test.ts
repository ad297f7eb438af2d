import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearEventQueue, enqueueEvent } from './event-queue.ts';
import type { NostrEvent } from './events.ts';
import { QueueSender } from './queue-sender.ts';
import type { RelayClient } from './relay-client.ts';

const EVENT: NostrEvent = {
  id: 'a'.repeat(64),
  pubkey: 'b'.repeat(64),
  created_at: 1,
  kind: 1059,
  tags: [],
  content: '',
  sig: 'c'.repeat(128),
};

const createRelay = (url: string) =>
  ({
    url,
    publish: vi.fn(),
    isBusy: () => false,
    getStatus: () => 'open',
  }) as Partial<RelayClient> as RelayClient;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  clearEventQueue();
});

test('a relay that refused an event gets it again, although another one has accepted it', async () => {
  const [good, busy] = ['wss://good', 'wss://busy'].map(createRelay) as [RelayClient, RelayClient];
  const sender = new QueueSender({ getRelays: () => [good, busy] });
  enqueueEvent(EVENT, [good.url, busy.url, 'wss://left']);
  for (const relay of [good, busy]) await sender.takeReady(relay);
  sender.takeAnswer(good, EVENT.id, true);
  sender.takeAnswer(busy, EVENT.id, false);
  expect(busy.publish).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(busy.publish).toHaveBeenCalledTimes(2);
  expect(good.publish).toHaveBeenCalledTimes(1);
  sender.stop();
});

test('what all relays of today refuse is made anew, whatever other ones it was for', async () => {
  const relay = createRelay('wss://good');
  const renew = vi.fn(async () => {});
  const sender = new QueueSender({ getRelays: () => [relay], renew });
  enqueueEvent(EVENT, [relay.url, 'wss://left']);
  sender.takeAnswer(relay, EVENT.id, false);
  await sender.takeReady(relay);
  expect(renew).toHaveBeenCalledWith(new Set([EVENT.id]));
  sender.stop();
});
