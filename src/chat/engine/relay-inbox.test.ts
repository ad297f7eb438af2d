import { matchFilters } from 'nostr-tools/filter';
import { expect, test, vi } from 'vitest';
import { createComparisons, createRelayStore } from '../../../sandbox/chat/relay-store.ts';
import { eventId, type NostrEvent } from '../../core/nostr/events.ts';
import type { RelayClient, RelayFilter } from '../../core/nostr/relay-client.ts';
import { RelayInbox } from './relay-inbox.ts';
import type { Outcome } from './wrap-opener.ts';

const OWNER = 'a'.repeat(64);
const NOW_SEC = Math.floor(Date.now() / 1000);

function wrap(created_at: number, content: string): NostrEvent {
  const event = { pubkey: 'b'.repeat(64), created_at, kind: 1059, tags: [['p', OWNER]], content };
  return { id: eventId(event), ...event, sig: 'c'.repeat(128) };
}

/** A relay with these events that answers at once; `onPage` can add to a page before its end. */
function createWorld(
  events: readonly NostrEvent[],
  onPage = (_deliver: (event: NostrEvent) => void) => {},
  canList = false,
) {
  const store = createRelayStore();
  const compare = createComparisons(store);
  const add = (event: NostrEvent) => store.add({ ...event, tags: [['p', OWNER]] });
  for (const event of events) add(event);
  const opened: string[] = [];
  let live: readonly RelayFilter[] = [];
  const cursors = new Map<string, number>();
  const advanceCursor = vi.fn((url: string, atSec: number) => void cursors.set(url, atSec));
  const open = vi.fn(async ({ content }: NostrEvent): Promise<Outcome> => {
    if (opened.includes(content)) return 'known';
    opened.push(content);
    return 'filed';
  });

  function answer(subscriptionId: string, filters: readonly RelayFilter[]): void {
    inbox.takeRequest(subscriptionId);
    const deliver = (event: NostrEvent) => void inbox.takeEvent(event, subscriptionId);
    for (const event of store.find(filters as [])) deliver(event);
    onPage(deliver);
    inbox.takeEose(subscriptionId);
  }
  const relay: Partial<RelayClient> = {
    url: 'wss://relay.example',
    subId: 'main',
    subscribe(filters) {
      live = filters;
      answer('main', filters);
    },
    subscribeNamed: (name, filters) => answer(`main-${name}`, filters),
    closeNamed: () => {},
    say(frame) {
      const reply = canList && compare(frame);
      if (reply) inbox.takeOther(reply);
      else if (!canList) inbox.takeNotice();
    },
  };
  const getCursor = (url: string) => cursors.get(url) ?? 0;
  const known = new Set<string>();
  const inbox = new RelayInbox({
    relay: relay as RelayClient,
    isCopy: () => false,
    isKnown: (id) => known.has(id),
    isHandled: (id) => known.has(id),
    open,
    getCursor,
    advanceCursor,
    onChange() {
      if (inbox.isOwed) inbox.look();
    },
    onForged: () => {},
  });
  const read = () => {
    inbox.listen(OWNER);
    inbox.look();
  };
  const isHeardLive = (event: NostrEvent) =>
    matchFilters(live as [], { ...event, tags: [['p', OWNER]] });
  return { inbox, read, known, opened, open, advanceCursor, add, isHeardLive };
}

const until = (isTrue: () => boolean) => vi.waitFor(() => expect(isTrue()).toBe(true), 10_000);

test('everything comes, whatever lies in one second', async () => {
  const events = [
    ...Array.from({ length: 120 }, (_, at) => wrap(NOW_SEC - at, `new ${at}`)),
    ...Array.from({ length: 700 }, (_, at) => wrap(NOW_SEC - 500, `junk ${at}`)),
    ...Array.from({ length: 70 }, (_, at) => wrap(NOW_SEC - 1000 - at, `old ${at}`)),
  ];
  const { read, opened, advanceCursor } = createWorld(events);
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  const count = (kind: string) => opened.filter((content) => content.startsWith(kind)).length;
  expect([count('new'), count('junk') >= 500, count('old')]).toEqual([120, true, 70]);
  expect(advanceCursor.mock.lastCall).toEqual(['wss://relay.example', NOW_SEC]);
});

test('what a relay gives under the id of another wrap is never opened: the true one may still come', async () => {
  const { read, opened, advanceCursor } = createWorld([
    { ...wrap(NOW_SEC, 'true'), content: 'false' },
    wrap(NOW_SEC - 1, 'another'),
  ]);
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  expect(opened).toEqual(['another']);
});

test('a relay that can list what it has gives only what nobody has brought', async () => {
  const events = Array.from({ length: 90 }, (_, at) => wrap(NOW_SEC - at * 60, `${at}`));
  const { read, known, opened, open, advanceCursor } = createWorld(events, undefined, true);
  for (const { id } of events.slice(30)) known.add(id);
  open.mockImplementation(async ({ id, content }) => {
    known.add(id);
    opened.push(content);
    return 'filed';
  });
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  expect(opened.toSorted()).toEqual(Array.from({ length: 30 }, (_, at) => `${at}`).toSorted());
  expect(advanceCursor.mock.lastCall?.[1]).toBeGreaterThanOrEqual(NOW_SEC);
});

test('a new wrap with an old date, in the middle of the stored ones, hides none of them', async () => {
  const events = Array.from({ length: 200 }, (_, at) => wrap(NOW_SEC - at * 60, `${at}`));
  let pageCount = 0;
  const { read, opened, advanceCursor } = createWorld(events, (deliver) => {
    pageCount += 1;
    if (pageCount === 2) deliver(wrap(NOW_SEC - 172_000, 'live'));
  });
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  expect(opened).toHaveLength(201);
});

test('what comes live moves no cursor: the relay may have dropped something before it', async () => {
  const { inbox, read, advanceCursor, add } = createWorld([wrap(NOW_SEC - 500, 'stored')]);
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  const live = wrap(NOW_SEC, 'live');
  add(live);
  await inbox.takeEvent(live, 'main');
  expect(advanceCursor.mock.lastCall).toEqual(['wss://relay.example', NOW_SEC - 500]);
  read();
  await until(() => advanceCursor.mock.lastCall?.[1] === NOW_SEC);
});

test('whoever writes while the line stands is heard, however far behind his clock is', async () => {
  const { read, advanceCursor, isHeardLive } = createWorld([wrap(NOW_SEC, 'stored')]);
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  read();
  expect(isHeardLive(wrap(NOW_SEC - 10 * 86_400, 'from last week'))).toBe(true);
});

test('whoever wrote by the clock of another time zone is found, too', async () => {
  const { read, opened, advanceCursor, add } = createWorld([wrap(NOW_SEC, 'told')]);
  read();
  await until(() => advanceCursor.mock.calls.length > 0);
  add(wrap(NOW_SEC - 2 * 86_400 - 13 * 3600, 'from Sydney'));
  read();
  await until(() => opened.includes('from Sydney'));
});

test('what a relay kept back for days is found by the weekly review, and not asked for before', async () => {
  const { read, opened, open, advanceCursor, add } = createWorld([wrap(NOW_SEC, 'told')]);
  const catchUp = async () => {
    advanceCursor.mockClear();
    read();
    await until(() => advanceCursor.mock.calls.length > 0);
  };
  await catchUp();
  add(wrap(NOW_SEC - 3 * 86_400, 'kept back'));
  await catchUp();
  expect(opened).toEqual(['told']);
  vi.useFakeTimers({ toFake: ['Date'], now: (NOW_SEC + 8 * 86_400) * 1000 });
  await catchUp();
  expect(opened).toEqual(['told', 'kept back']);
  open.mockClear();
  await catchUp();
  expect(open).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test('after the clock was days ahead nothing is missed', async () => {
  const { read, known, opened, open, advanceCursor, add } = createWorld(
    [wrap(NOW_SEC, 'before')],
    undefined,
    true,
  );
  open.mockImplementation(async ({ id, content }) => {
    known.add(id);
    opened.push(content);
    return 'filed';
  });
  for (const [days, content] of [
    [3, 'while it was'],
    [2, 'after that'],
  ] as const) {
    add(wrap(NOW_SEC - 86_400, content));
    vi.useFakeTimers({ toFake: ['Date'], now: (NOW_SEC + days * 86_400) * 1000 });
    advanceCursor.mockClear();
    read();
    await until(() => advanceCursor.mock.calls.length > 0);
  }
  vi.useRealTimers();
  expect(opened).toEqual(['before', 'while it was', 'after that']);
});

test('the cursor stays while a wrap that was dropped is still missing', async () => {
  const { read, open, advanceCursor } = createWorld([wrap(NOW_SEC, 'a'), wrap(NOW_SEC - 1, 'b')]);
  open.mockResolvedValueOnce('dropped');
  vi.useFakeTimers();
  read();
  await vi.advanceTimersByTimeAsync(59_000);
  expect(advanceCursor).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1100);
  expect(advanceCursor).toHaveBeenCalled();
  vi.useRealTimers();
});

test('a relay that pours out more than it was asked for leaves room for the others', () => {
  const { inbox, read, open } = createWorld([]);
  read();
  open.mockReturnValue(new Promise(() => {}));
  void inbox.takeEvent(wrap(NOW_SEC, 'x'.repeat(65_537)), 'main');
  for (let at = 0; at < 1100; at += 1) void inbox.takeEvent(wrap(NOW_SEC, `${at}`), 'main');
  expect(open).toHaveBeenCalledTimes(1000);
});
