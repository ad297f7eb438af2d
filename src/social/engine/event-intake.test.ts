import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { event } from '../test-events.ts';
import { EventIntake } from './event-intake.ts';

const delivered: (readonly [name: string, texts: string, hasAll: boolean])[] = [];
let intake: EventIntake;

beforeEach(() => {
  vi.useFakeTimers();
  delivered.length = 0;
  intake = new EventIntake({
    check: async (found) => (found.content === 'forged' ? null : found),
    deliver: (name, events, hasAll) =>
      delivered.push([name, events.map(({ content }) => content).join(), hasAll]),
  });
});
afterEach(() => vi.useRealTimers());

const note = (content: string, created_at: number, kind = 1): NostrEvent =>
  event(kind, { content, created_at });
const take = (...events: NostrEvent[]) =>
  Promise.all(events.map((each) => intake.takeEvent('square', each)));

test('what a relay had stored comes as a whole, notes first and the oldest before the others', async () => {
  intake.takeRequest('square');
  await take(note('new', 9), note('forged', 8), note('liked', 3, 7), note('old', 5));
  expect(delivered).toEqual([]);
  intake.takeEose('square');
  expect(delivered).toEqual([['square', 'old,new,liked', true]]);
  await take(note('live', 10));
  expect(delivered.at(-1)).toEqual(['square', 'live', false]);
});

test('with two requests under way the second end counts', async () => {
  intake.takeRequest('square');
  await take(note('a', 2));
  intake.takeRequest('square');
  intake.takeEose('square');
  await take(note('b', 1));
  expect(delivered).toEqual([]);
  intake.takeEose('square');
  expect(delivered).toEqual([['square', 'b,a', true]]);
});

test('events that are still being checked belong to what was stored', async () => {
  intake.takeRequest('square');
  const checks = take(note('a', 2));
  intake.takeEose('square');
  expect(delivered).toEqual([]);
  await checks;
  expect(delivered).toEqual([['square', 'a', true]]);
});

test('five silent seconds end what a relay tells without an end, which may not be everything', async () => {
  intake.takeRequest('square');
  await take(note('a', 2));
  vi.advanceTimersByTime(4000);
  await take(note('b', 1));
  vi.advanceTimersByTime(4999);
  expect(delivered).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(delivered).toEqual([['square', 'b,a', false]]);
});

test('a relay that tells the end only once for two requests holds nothing up, however busy it is', async () => {
  intake.takeRequest('square');
  intake.takeRequest('square');
  await take(note('stored', 1));
  intake.takeEose('square');
  for (let second = 0; second < 2; second += 1) {
    await take(note('live', Date.now() / 1000));
    vi.advanceTimersByTime(1000);
  }
  expect(delivered).toEqual([['square', 'stored,live,live', true]]);
});

test('half of it counts for nothing when the connection ends', async () => {
  intake.takeRequest('square');
  const checks = take(note('a', 2));
  intake.clear();
  await checks;
  vi.advanceTimersByTime(60_000);
  intake.takeRequest('square');
  intake.takeEose('square');
  expect(delivered).toEqual([['square', '', true]]);
});
