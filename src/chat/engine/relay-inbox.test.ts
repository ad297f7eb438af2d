/*
 * Runs a real RelayInbox against a relay that exists only in memory, with the clock under the
 * test's control. A test fills the store, lets the inbox connect and search, and then looks at
 * which wraps were handed over for opening, which filters were requested and which cursors were
 * stored. Connecting again within a test keeps all of this, so a second search shows what the
 * first one left behind.
 */
import { type Filter, matchFilters } from 'nostr-tools/filter';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createRelayStore } from '../../../sandbox/chat/relay-store.ts';
import { eventId, type NostrEvent } from '../../core/nostr/events.ts';
import type { RelayClient } from '../../core/nostr/relay-client.ts';
import type { RelayFilter } from '../../core/nostr/relay-subscriptions.ts';
import { clearInbox, getRelayCursor, isSecondKnown, noteHandled } from '../inbox.ts';
import { RelayInbox } from './relay-inbox.ts';
import type { Outcome } from './wrap-opener.ts';

const OWNER = 'a'.repeat(64);
const URL = 'wss://relay.example';
const NOW_SEC = 1_800_000_000;
const DAY_SEC = 86_400;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW_SEC * 1000 });
  clearInbox();
});
afterEach(() => void vi.useRealTimers());

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/**
 * The id is the true hash, because the inbox refuses a wrap whose id doesn't match. The same date
 * and content thus give the same wrap.
 */
function wrap(created_at: number, content: string): NostrEvent {
  const event = { pubkey: 'b'.repeat(64), created_at, kind: 1059, tags: [['p', OWNER]], content };
  return { id: eventId(event), ...event, sig: 'c'.repeat(128) };
}

/**
 * `true` sends the matching stored wraps and then EOSE, `false` closes the request, and `null`
 * leaves it without any end. Whatever `tell` sends comes before the stored wraps.
 */
type Answer = (filters: readonly RelayFilter[], tell: (event: NostrEvent) => void) => unknown;

/** A relay with these events. It answers at once, unless `answer` decides otherwise. */
function createWorld(events: readonly NostrEvent[], answer: Answer = () => true) {
  const store = createRelayStore();
  const add = (event: NostrEvent) => store.add({ ...event, tags: [['p', OWNER]] });
  for (const event of events) add(event);
  const opened: string[] = [];
  const requests: (readonly RelayFilter[])[] = [];
  let live: readonly RelayFilter[] = [];
  // Noting the id is what keeps the inbox from handing over the same wrap again. A test that
  // replaces the result skips this, so such a wrap stays unhandled.
  const open = vi.fn(async ({ id, content }: NostrEvent): Promise<Outcome> => {
    opened.push(content);
    noteHandled([id]);
    return 'filed';
  });

  const relay: Partial<RelayClient> = {
    url: URL,
    subId: 'main',
    mayHide: () => false,
    wake: () => {},
    closeNamed: () => {},
    subscribe(filters) {
      live = filters;
      // The order matters: the request starts the search and marks incoming wraps as not yet live,
      // and only the EOSE after it makes later ones live.
      inbox.takeRequest('main');
      inbox.takeEose('main');
    },
    subscribeNamed(name, filters) {
      requests.push(filters);
      const tell = (event: NostrEvent) => void inbox.takeEvent(event, `main-${name}`);
      const isAnswered = answer(filters, tell);
      if (isAnswered === false) return inbox.takeClosed(`main-${name}`);
      if (!isAnswered) return;
      for (const event of store.find(filters as Filter[])) tell(event);
      inbox.takeEose(`main-${name}`);
    },
  };
  // The other relay never does its share of the work, so it is always its turn while it is connected.
  const openRelays = [URL, 'wss://other.example'];
  const setAlone = () => void openRelays.pop();
  const inbox = new RelayInbox({
    relay: relay as RelayClient,
    isCopy: () => false,
    open,
    listOpen: () => openRelays,
  });
  const read = async () => {
    inbox.endReading();
    inbox.listen(OWNER);
    await pass(2);
  };
  const isHeardLive = (event: NostrEvent) => matchFilters(live as Filter[], event as never);
  const forget = ({ id }: NostrEvent) => store.forget((event) => event.id === id);
  return { inbox, read, opened, open, add, forget, setAlone, requests, isHeardLive };
}

const fill = (count: number, make: (at: number) => NostrEvent) =>
  Array.from({ length: count }, (_, at) => make(at));

test('all wraps are fetched exactly once, even if many have the same date', async () => {
  const { read, opened, open } = createWorld([
    ...fill(120, (at) => wrap(NOW_SEC - at, `new ${at}`)),
    ...fill(400, (at) => wrap(NOW_SEC - 500, `junk ${at}`)),
    ...fill(70, (at) => wrap(NOW_SEC - 1000 - at, `old ${at}`)),
  ]);
  await read();
  expect(new Set(opened).size).toBe(590);
  expect(getRelayCursor(URL)).toBe(NOW_SEC);
  open.mockClear();
  await read();
  expect(open).not.toHaveBeenCalled();
});

test('a wrap with a false id isn’t opened, and the true one is still accepted', async () => {
  // It has the id of the true wrap but other content, so the hash check fails. Its second must not
  // count as known then, or the next search would skip the true wrap.
  const lie = { ...wrap(NOW_SEC, 'true'), content: 'false' };
  const { read, opened, forget, add } = createWorld([lie, wrap(NOW_SEC - 1, 'another')]);
  await read();
  expect(opened).toEqual(['another']);
  forget(lie);
  add(wrap(NOW_SEC, 'true'));
  await read();
  expect(opened).toEqual(['another', 'true']);
});

test('a new wrap with an old date doesn’t hide stored ones', async () => {
  const events = fill(200, (at) => wrap(NOW_SEC - at * 60, `${at}`));
  const { read, opened, requests } = createWorld(events, (_, tell) => {
    // This date is almost two days old, while the stored wraps reach back little more than three
    // hours. Taken for the point the answer had reached, it would make the search pass over them.
    if (requests.length === 1) tell(wrap(NOW_SEC - 172_000, 'live'));
    return true;
  });
  await read();
  expect(new Set(opened).size).toBe(201);
});

test('a live wrap doesn’t hide a stored one of the same second', async () => {
  const hidden = wrap(NOW_SEC - 5000, 'hidden');
  let isAnswering = false;
  // The first search gets no answer, so only a live wrap vouches for that second, which isn't
  // enough to skip it later.
  const { inbox, read, opened } = createWorld([hidden], () => isAnswering || null);
  await read();
  await inbox.takeEvent(wrap(hidden.created_at, 'by a stranger'), 'main');
  isAnswering = true;
  await read();
  expect(opened).toEqual(['by a stranger', 'hidden']);
});

test('a second is stored as known only if none of its wraps waits to be opened', async () => {
  const { inbox, read, open, requests } = createWorld([wrap(NOW_SEC - 9, 'first')]);
  await read();
  expect(isSecondKnown(URL, NOW_SEC - 9)).toBe(true);
  // The wallet is locked, so the wrap stays unopened.
  open.mockReturnValue(new Promise(() => {}));
  void inbox.takeEvent(wrap(NOW_SEC - 9, 'second'), 'main');
  expect(isSecondKnown(URL, NOW_SEC - 9)).toBe(false);
  await read();
  expect(matchFilters(requests.at(-1) as Filter[], wrap(NOW_SEC - 9, '') as never)).toBe(false);
});

// A search skips known seconds, so only repeating them finds the second wrap. 0.51 days are 44,064
// s, just over the pause of 43,200 s, but then it must also be this relay's turn. Seven days reach
// the weekly limit, after which the turn no longer matters.
test.each([
  ['at the first start after twelve hours', 0.51, true],
  ['after a week, if it was always another relay’s turn', 7, false],
])(
  'a message whose second was fetched before arrives %s, and no wrap is opened twice',
  async (_, days, isAlone) => {
    const { read, opened, open, add, setAlone } = createWorld([wrap(NOW_SEC - 9, 'first')]);
    await read();
    add(wrap(NOW_SEC - 9, 'second'));
    await read();
    expect(opened).toEqual(['first']);
    if (isAlone) setAlone();
    vi.setSystemTime((NOW_SEC + days * DAY_SEC) * 1000);
    await read();
    expect(opened).toEqual(['first', 'second']);
    open.mockClear();
    await read();
    expect(open).not.toHaveBeenCalled();
  },
);

test('if requesting old wraps again is interrupted, it continues where it stopped', async () => {
  const events = fill(90, (at) => wrap(NOW_SEC - at * 1800, `${at}`));
  let count = Number.POSITIVE_INFINITY;
  const { read, requests, setAlone } = createWorld(events, () => count-- > 0 || null);
  await read();
  setAlone();
  vi.setSystemTime((NOW_SEC + 4 * DAY_SEC) * 1000);
  requests.length = 0;
  // With 3, the search and two parts are answered and the third part isn't; with 1, only the
  // search is. So the sixth request is the second try at the third part.
  for (count of [3, 1]) await read();
  // Each time, the new wraps are requested first.
  const [, first = 0, second = 0, , , again] = requests.map(([span]) => span?.since);
  expect(second).toBeGreaterThan(first);
  expect(again).toBeGreaterThan(second);
});

test('a live message arrives, however far behind the sender’s clock is', async () => {
  const { read, isHeardLive } = createWorld([wrap(NOW_SEC, 'stored')]);
  await read();
  // The first subscription starts at 0, because no cursor is stored yet. This one starts 16 days
  // and 14 hours before the cursor, so ten days are within it.
  await read();
  expect(isHeardLive(wrap(NOW_SEC - 10 * DAY_SEC, 'from last week'))).toBe(true);
});

test('a missed message is found, even if the sender’s clock is set to another time zone', async () => {
  const { read, opened, add } = createWorld([wrap(NOW_SEC, 'told')]);
  await read();
  add(wrap(NOW_SEC - 2 * DAY_SEC - 13 * 3600, 'from Sydney'));
  await read();
  expect(opened).toContain('from Sydney');
});

test('a message that a relay held back for days is found by the weekly review', async () => {
  const { read, opened, open, add } = createWorld([wrap(NOW_SEC, 'told')]);
  await read();
  // Three days lie beyond the usual 2 days and 14 hours, but within the two more weeks of a
  // review.
  add(wrap(NOW_SEC - 3 * DAY_SEC, 'kept back'));
  await read();
  expect(opened).toEqual(['told']);
  vi.setSystemTime((NOW_SEC + 8 * DAY_SEC) * 1000);
  await read();
  expect(opened).toEqual(['told', 'kept back']);
  open.mockClear();
  await read();
  expect(open).not.toHaveBeenCalled();
});

test('no message is missed after the clock was days ahead', async () => {
  const { read, opened, add } = createWorld([wrap(NOW_SEC, 'before')]);
  for (const [days, content] of [
    [3, 'while it was'],
    [2, 'after that'],
  ] as const) {
    // `days` adds only 3 or 2 seconds here. Each wrap needs a second of its own, because a search
    // skips the known ones.
    add(wrap(NOW_SEC - DAY_SEC + days, content));
    // In the second round the clock goes back from three days ahead to two, so the stored cursor
    // lies a day in the future. That alone makes the search a review.
    vi.setSystemTime((NOW_SEC + days * DAY_SEC) * 1000);
    await read();
  }
  expect(opened).toEqual(['before', 'while it was', 'after that']);
});

test('new messages arrive while the clock is days ahead', async () => {
  const { read, opened, add } = createWorld([wrap(NOW_SEC, 'before')]);
  vi.setSystemTime((NOW_SEC + 10 * DAY_SEC) * 1000);
  await read();
  // Counted from the stored cursor, ten days ahead, the search would begin more than seven days
  // after this wrap. The newest known second, `NOW_SEC`, pulls the start back.
  add(wrap(NOW_SEC + 60, 'new'));
  await read();
  expect(opened).toEqual(['before', 'new']);
});

test('a wrap for which there was no room is requested again after a minute', async () => {
  const { read, open, opened } = createWorld([wrap(NOW_SEC, 'a'), wrap(NOW_SEC - 1, 'b')]);
  open.mockResolvedValueOnce('dropped');
  await read();
  // The cursor stays at 0 although `b` was opened, because a search with a dropped wrap doesn't
  // count as finished. The next one begins 60 s later and stores its own start time.
  expect([opened, getRelayCursor(URL)]).toEqual([['b'], 0]);
  await pass(61);
  expect([opened, getRelayCursor(URL)]).toEqual([['b', 'a'], NOW_SEC + 60]);
});

test('a relay that sends more than requested can’t use up all the memory', async () => {
  const { inbox, read, open } = createWorld([]);
  await read();
  open.mockReturnValue(new Promise(() => {}));
  void inbox.takeEvent(wrap(NOW_SEC, 'x'.repeat(65_537)), 'main');
  for (let at = 0; at < 2600; at += 1) void inbox.takeEvent(wrap(NOW_SEC, `${at}`), 'main');
  expect(open).toHaveBeenCalledTimes(2500);
});

test.each([
  ['refuses', false],
  ['does not answer', null],
])('if a relay %s requests with many filters, it gets ten, then one', async (_, answer) => {
  const events = fill(150, (at) => wrap(NOW_SEC - 10 * at, `${at}`));
  let most = 100;
  const { read, opened, requests, add } = createWorld(
    events,
    ({ length }) => length <= most || answer,
  );
  await read();
  for (most of [10, 1]) {
    requests.length = 0;
    // The stored dates are whole tens of seconds before now, so 1011 and 1002 fall into gaps
    // between known seconds.
    add(wrap(NOW_SEC - 1001 - most, `at most ${most}`));
    await read();
    await pass(60);
    expect(opened).toContain(`at most ${most}`);
    // A new connection starts with a hundred filters again. The last request may hold only the
    // remainder, so the one before it shows the size that was settled on.
    expect(requests[0]?.length).toBe(100);
    expect(requests.at(-2)).toHaveLength(most);
  }
});

test('a relay that never says EOSE sends each wrap only once, over all connections', async () => {
  const store = createRelayStore();
  for (const event of fill(60, (at) => wrap(NOW_SEC - 10 * at, `${at}`))) {
    store.add(event as NostrEvent & { tags: string[][] });
  }
  let sent = 0;
  const { read } = createWorld([], (filters, tell) => {
    for (const event of store.find(filters as Filter[])) {
      sent += 1;
      tell(event);
    }
    return null;
  });
  await read();
  await pass(60);
  expect(sent).toBeGreaterThanOrEqual(60);
  sent = 0;
  await read();
  await pass(60);
  expect(sent).toBe(0);
});

test('a relay that accepts few requests per minute is read completely after some minutes', async () => {
  const events = fill(300, (at) => wrap(NOW_SEC - 10 * at, `${at}`));
  let [minute, count, most] = [0, 0, Number.POSITIVE_INFINITY];
  const { read, opened, add, setAlone } = createWorld(events, () => {
    const now = Math.floor(Date.now() / 60_000);
    count = now === minute ? count + 1 : 1;
    minute = now;
    return count <= most;
  });
  await read();
  most = 2;
  // The new wrap is older than all 300 stored ones, so it lies in the last of 301 gaps. Gaps
  // beyond the first 300 are read only by the relay whose turn it is, and not if a whole search
  // began within the last five seconds, hence the wait.
  setAlone();
  await pass(10);
  add(wrap(NOW_SEC - 2995, 'new'));
  await read();
  await pass(300);
  expect(opened).toContain('new');
});

test('while a relay sends many wraps, the others wait, but not once it falls silent', async () => {
  const events = fill(500, (at) => wrap(NOW_SEC - at, `${at}`));
  let isSilent = false;
  const first = createWorld(events, () => !isSilent || null);
  const second = createWorld(events);
  for (const { inbox } of [first, second]) inbox.listen(OWNER);
  await pass(0.05);
  expect(first.requests.length).toBeGreaterThan(3);
  expect(second.requests).toHaveLength(1);
  isSilent = true;
  await pass(2);
  // Both inboxes share the handled ids, so a wrap opened through one is skipped by the other, and
  // only the two lists together have to be complete.
  expect(new Set([...first.opened, ...second.opened]).size).toBe(500);
});
