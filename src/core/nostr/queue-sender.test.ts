/*
 * Checks when a queued event is sent, repeated or given up, depending on what each relay answers.
 * The fake relays only record what is published, so the tests report connections and answers
 * themselves through takeReady and takeAnswer. Time is simulated, because retries and pauses last
 * from a minute to hours. The event queue is shared by the whole module and is therefore emptied
 * after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  clearEventQueue,
  enqueueEvent,
  eventQueueToParts,
  getEventQueue,
  hydrateEventQueue,
} from './event-queue.ts';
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

/**
 * The status must be "open", or sendTo returns at once. Publishing returns true, so that the
 * sender counts the attempt.
 */
const createRelay = (url: string) =>
  ({
    url,
    publish: vi.fn(() => true),
    isBusy: () => false,
    forgetUnanswered: () => {},
    getStatus: () => 'open',
  }) as Partial<RelayClient> as RelayClient;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  clearEventQueue();
});

test('a relay that refused an event gets it again, although another relay has accepted it', async () => {
  const [good, busy] = ['wss://good', 'wss://busy'].map(createRelay) as [RelayClient, RelayClient];
  const sender = new QueueSender({ getRelays: () => [good, busy] });
  enqueueEvent(EVENT, [good.url, busy.url, 'wss://left']);
  for (const relay of [good, busy]) await sender.takeReady(relay);
  sender.takeAnswer(good, EVENT.id, true);
  sender.takeAnswer(busy, EVENT.id, false);
  // The refusal is remembered until the relay is ready again. Otherwise takeAnswer, which ends
  // with sendTo, would send the event straight back.
  expect(busy.publish).toHaveBeenCalledTimes(1);
  // The first takeReady has already started the retry timer of 60 seconds. The async variant is
  // needed because takeReady awaits the renewal before it sends.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(busy.publish).toHaveBeenCalledTimes(2);
  expect(good.publish).toHaveBeenCalledTimes(1);
  sender.stop();
});

test('an event is renewed if all current relays refuse it, even if it was also meant for a former relay', async () => {
  const relay = createRelay('wss://good');
  const renew = vi.fn(async () => {});
  const sender = new QueueSender({ getRelays: () => [relay], renew });
  enqueueEvent(EVENT, [relay.url, 'wss://left']);
  sender.takeAnswer(relay, EVENT.id, false);
  await sender.takeReady(relay);
  // takeReady collects the refused ids before it forgets the relay's refusals. The former relay
  // never answers, so it is left out of the comparison.
  expect(renew).toHaveBeenCalledWith(new Set([EVENT.id]));
  sender.stop();
});

test('a relay that never answers gets an event only now and then, not after each reconnect', async () => {
  const [good, mute] = ['wss://good', 'wss://mute'].map(createRelay) as [RelayClient, RelayClient];
  // Without relays here, the retry timer reaches nobody, and each attempt comes from reconnect.
  const sender = new QueueSender({ getRelays: () => [] });
  const reconnect = async (minutes: number) => {
    for (let at = 0; at < minutes; at += 1) {
      await sender.takeReady(mute);
      await vi.advanceTimersByTimeAsync(60_000);
    }
    return vi.mocked(mute.publish).mock.calls.length;
  };
  enqueueEvent(EVENT, [good.url, mute.url]);
  expect(await reconnect(3)).toBe(3);
  // After three quick attempts, the pauses are 1, 4 and then 10 minutes. Attempts follow at
  // minutes 3, 7, 17, 27, 37, 47 and 57, which makes 10 in all.
  expect(await reconnect(57)).toBeLessThan(12);
  // The user returns, and the network works.
  const count = await reconnect(0);
  sender.takeNewChance();
  // The last attempt was at minute 57, before the new chance at minute 60, so one more is due at
  // once.
  expect(await reconnect(1)).toBe(count + 1);
  // Another relay has accepted the event.
  sender.takeAnswer(good, EVENT.id, true);
  // The difference includes the attempt after the new chance. Once the event has left the queue,
  // its pause is no longer capped at ten minutes.
  expect((await reconnect(120)) - count).toBeLessThan(4);
  sender.stop();
});

test.each(['nobody', 'one relay'])(
  'an event that the user takes back when %s has it isn’t sent to other relays',
  async (by) => {
    const [first, away] = ['wss://first', 'wss://away'].map(createRelay) as [
      RelayClient,
      RelayClient,
    ];
    const sender = new QueueSender({ getRelays: () => [first, away] });
    enqueueEvent(EVENT, [first.url, away.url]);
    await sender.takeReady(first);
    // With one acceptance the event has already left the queue, so taking it back must also work
    // for accepted events.
    if (by === 'one relay') sender.takeAnswer(first, EVENT.id, true);
    sender.takeBack([EVENT.id]);
    // The relay's answer may arrive only after the user has taken the event back.
    sender.takeAnswer(first, EVENT.id, by === 'one relay');
    await sender.takeReady(away);
    // An hour is enough for the retry timer, which takeReady started for the first relay, to fire.
    await vi.advanceTimersByTimeAsync(3_600_000);
    expect(first.publish).toHaveBeenCalledOnce();
    expect(away.publish).not.toHaveBeenCalled();
    sender.stop();
  },
);

test('an event that only one relay has counts as sent, but is sent to a second one after a restart', async () => {
  const [first, second, third] = ['wss://first', 'wss://second', 'wss://third'].map(
    createRelay,
  ) as [RelayClient, RelayClient, RelayClient];
  const urls = [first.url, second.url, third.url];
  // Passes the queue through JSON as a restart would. The new sender knows nothing of earlier
  // attempts or refusals.
  const restart = () => {
    const parts = new Map([...eventQueueToParts()].map(([id, part]) => [id, JSON.stringify(part)]));
    clearEventQueue();
    hydrateEventQueue(parts);
    return new QueueSender({ getRelays: () => [] });
  };
  enqueueEvent(EVENT, urls);
  new QueueSender({ getRelays: () => [] }).takeAnswer(first, EVENT.id, true);
  // The app was closed for hours.
  vi.setSystemTime(Date.now() + 5 * 3_600_000);
  const sender = restart();
  // One acceptance takes the event out of the queue, but it is still remembered for a second
  // relay.
  expect(getEventQueue().size).toBe(0);
  for (const relay of [first, second]) await sender.takeReady(relay);
  expect([first, second].map(({ publish }) => vi.mocked(publish).mock.calls.length)).toEqual([
    0, 1,
  ]);
  sender.takeAnswer(second, EVENT.id, true);
  sender.stop();
  // Two relays have the event now, so after another restart the third one gets nothing.
  await restart().takeReady(third);
  expect(third.publish).not.toHaveBeenCalled();
});

test('a deletion reaches a relay that was away for days, also after a restart', async () => {
  const [first, second, away] = ['wss://first', 'wss://second', 'wss://away'].map(createRelay) as [
    RelayClient,
    RelayClient,
    RelayClient,
  ];
  const sender = new QueueSender({ getRelays: () => [] });
  enqueueEvent({ ...EVENT, kind: 5 }, [first.url, second.url, away.url]);
  for (const relay of [first, second]) sender.takeAnswer(relay, EVENT.id, true);
  sender.stop();
  vi.setSystemTime(Date.now() + 5 * 86_400_000);
  const parts = new Map([...eventQueueToParts()].map(([id, part]) => [id, JSON.stringify(part)]));
  clearEventQueue();
  hydrateEventQueue(parts);
  await new QueueSender({ getRelays: () => [] }).takeReady(away);
  // An ordinary event with two acceptances is not sent on after a restart, but a deletion (kind 5)
  // is. It must also outlast the dropping of old accepted events at the start of takeReady.
  expect(away.publish).toHaveBeenCalledOnce();
});
