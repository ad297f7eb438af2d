/*
 * Hands requests, events and EOSE messages to the intake and compares the log of its deliveries.
 * Fake timers replace the waiting and also move the clock that decides whether an event counts as
 * new. The check only refuses one content, but it answers asynchronously, so an EOSE or a broken
 * connection can overtake it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { event } from '../test-events.ts';
import { EventIntake, type Stage } from './event-intake.ts';

const delivered: (readonly [name: string, texts: string, stage: Stage])[] = [];
let intake: EventIntake;

beforeEach(() => {
  vi.useFakeTimers();
  delivered.length = 0;
  intake = new EventIntake({
    check: async (found) => (found.content === 'forged' ? null : found),
    isFeed: (name) => name === 'feed',
    deliver: (name, events, stage) =>
      delivered.push([name, events.map(({ content }) => content).join(), stage]),
  });
});
afterEach(() => vi.useRealTimers());

const note = (content: string, created_at: number, kind = 1): NostrEvent =>
  event(kind, { content, created_at });
/**
 * Hands over all events before the first check ends. This name isn't a feed, so nothing is
 * delivered early.
 */
const take = (...events: NostrEvent[]) =>
  Promise.all(events.map((each) => intake.takeEvent('self', each)));

test('stored events are delivered together, notes first and the oldest before newer ones', async () => {
  intake.takeRequest('self');
  await take(note('new', 9), note('forged', 8), note('liked', 3, 7), note('old', 5));
  expect(delivered).toEqual([]);
  intake.takeEose('self');
  // The reaction is dated 3, before both notes, yet it comes last, because notes are sorted ahead
  // of other kinds.
  expect(delivered).toEqual([['self', 'old,new,liked', 'all']]);
  // The delivery removed the batch, so no request is open and this event is passed on at once.
  await take(note('live', 10));
  expect(delivered.at(-1)).toEqual(['self', 'live', 'part']);
});

test('with two open requests, events are delivered after the second EOSE', async () => {
  intake.takeRequest('self');
  await take(note('a', 2));
  intake.takeRequest('self');
  intake.takeEose('self');
  await take(note('b', 1));
  expect(delivered).toEqual([]);
  intake.takeEose('self');
  expect(delivered).toEqual([['self', 'b,a', 'all']]);
});

test('stored events whose signatures are still being checked are waited for', async () => {
  intake.takeRequest('self');
  // Not awaited, so that the EOSE arrives while the check is still running.
  const checks = take(note('a', 2));
  intake.takeEose('self');
  expect(delivered).toEqual([]);
  await checks;
  expect(delivered).toEqual([['self', 'a', 'all']]);
});

test('without an EOSE, events are delivered after five seconds of silence, as a part', async () => {
  intake.takeRequest('self');
  await take(note('a', 2));
  vi.advanceTimersByTime(4000);
  await take(note('b', 1));
  // The second event restarted the five seconds at 4000 ms, so they end at 9000.
  vi.advanceTimersByTime(4999);
  expect(delivered).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(delivered).toEqual([['self', 'b,a', 'part']]);
});

test('if a busy relay sends one EOSE for two requests, events are delivered after two seconds', async () => {
  intake.takeRequest('self');
  intake.takeRequest('self');
  await take(note('stored', 1));
  intake.takeEose('self');
  for (let second = 0; second < 2; second += 1) {
    // These events count as new and leave the timer alone. Otherwise each would put off the end by
    // five seconds.
    await take(note('live', Date.now() / 1000));
    vi.advanceTimersByTime(1000);
  }
  expect(delivered).toEqual([['self', 'stored,live,live', 'all']]);
});

test('when the connection breaks, incomplete events are dropped', async () => {
  intake.takeRequest('self');
  const checks = take(note('a', 2));
  intake.interrupt();
  await checks;
  vi.advanceTimersByTime(60_000);
  intake.takeRequest('self');
  intake.takeEose('self');
  // An EOSE without events still causes a delivery. That it is empty shows that the event from
  // before the break is gone.
  expect(delivered).toEqual([['self', '', 'all']]);
});

test('notes of a feed are delivered early, and after a broken connection only missing events are requested', async () => {
  vi.setSystemTime(1_000_000);
  const whole = [
    { kinds: [1], limit: 3 },
    { kinds: [7], limit: 9 },
  ];
  expect(intake.resume('feed', whole)).toBe(whole);
  intake.takeRequest('feed');
  await intake.takeEvent('feed', note('new', 900));
  await intake.takeEvent('feed', note('liked', 890, 7));
  await intake.takeEvent('feed', note('older', 880));
  vi.advanceTimersByTime(200);
  expect(delivered).toEqual([['feed', 'older,new', 'early']]);

  intake.interrupt();
  vi.advanceTimersByTime(60_000);
  expect(delivered).toHaveLength(1);
  // The oldest note is dated 880 and one of the limit of 3 is newer, which leaves 2. The only
  // reaction is itself the oldest, so its limit stays 9. The newest date, 900, less 60 seconds
  // gives 840.
  expect(intake.resume('feed', whole)).toEqual([
    { kinds: [1], until: 880, limit: 2 },
    { kinds: [7], until: 890, limit: 9 },
    { kinds: [1], since: 840 },
    { kinds: [7], since: 840 },
  ]);
  intake.takeRequest('feed');
  await intake.takeEvent('feed', note('oldest', 800));
  intake.takeEose('feed');
  expect(delivered.at(-1)).toEqual(['feed', 'oldest,older,new,liked', 'all']);
  // Everything is delivered and the batch is removed, so nothing is left to resume.
  expect(intake.resume('feed', whole)).toBe(whole);
});
