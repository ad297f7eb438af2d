/*
 * Plays random days of use through a SocialEngine against two sandbox relays on a faked clock,
 * then checks that the phone shows what the relays hold. Choices come from a generator seeded with
 * the run number, while the other people's keys are new in each process. The engine talks over
 * lines that can break, the other people over separate ones. Social state, event queue and
 * settings are module-wide, so a test sets them up again before it starts an engine. Two shorter
 * tests cover a slow line and a relay that hides events.
 */
import { finalizeEvent, generateSecretKey, getPublicKey, type NostrEvent } from 'nostr-tools/pure';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { createRelay, type Relay, type Verdict } from '../../../sandbox/chat/relay.ts';
import { visitRelay } from '../../../sandbox/lightning/relay-guest.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import {
  clearEventQueue,
  eventQueueToParts,
  getEventQueue,
  hydrateEventQueue,
} from '../../core/nostr/event-queue.ts';
import type { Tag } from '../../core/nostr/public-event.ts';
import { quickPerson } from '../../lightning/nwc/test-nwc-crypto.ts';
import { connectTo } from '../../lightning/nwc/test-relay.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { stopTime } from '../../wallet/test-time.ts';
import { noteFate } from '../own-words.ts';
import { squareFeed } from '../read-social.ts';
import { hydrateSocial, socialToJson } from '../saved-social.ts';
import { emptySocialState } from '../social-state.ts';
import { getSocialState, replaceSocial } from '../social-store.ts';
import { SocialEngine } from './social-engine.ts';

/** More runs, as with `RUNS=200`, find rarer faults. */
const RUNS = Number(process.env.RUNS ?? 3);
/**
 * The runs go from FIRST_RUN to FIRST_RUN + RUNS - 1, so FIRST_RUN=57 with RUNS=1 plays week 57
 * alone.
 */
const FIRST_RUN = Number(process.env.FIRST_RUN ?? 1);
const HOUR_MS = 3_600_000;
const SESSIONS = 14;
/**
 * The mix matters: after "blocked" the queue drops an event for good, while after "rate-limited"
 * or "error" it keeps the event and sends it again.
 */
const REFUSALS = ['blocked: no', 'rate-limited: slow down', 'error: disk full', 'invalid: no'];

const me = await quickPerson();
const others = Array.from({ length: 4 }, () => generateSecretKey());

let engine: SocialEngine;

beforeAll(stopTime);
afterEach(() => engine.stop());
afterAll(() => void vi.useRealTimers());

/**
 * The async variant also lets promises settle between timers, which signing and the socket
 * handlers need to make progress.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const targetOf = ({ tags }: { readonly tags: readonly Tag[] }) =>
  tags.find(([name]) => name === 'e')?.[1];
/**
 * Never returns 0, which is fine for lists of distinct strings. Both sides of a comparison are
 * sorted with it, so only the sameness of the order counts.
 */
const byText = (a: string, b: string) => (a < b ? -1 : 1);

/**
 * The ids of the events that a relay received, in order. A deletion is followed by "-" and the id of its
 * note.
 */
const sentTo = (relay: Relay): string[] =>
  relay.received.flatMap((text) => {
    const [type, event] = JSON.parse(text);
    if (type !== 'EVENT') return [];
    return event.kind === 5 ? [event.id, `-${targetOf(event)}`] : [event.id];
  });

test.each(Array.from({ length: RUNS }, (_, run) => run + FIRST_RUN))(
  'week %i: after two relays have refused, limited, hidden and lost events, the phone and both relays agree',
  async (run) => {
    const random = mulberry32(run);
    // Each call draws a number. Adding, removing or reordering a draw therefore changes everything
    // that follows in a run, and a known run number then plays a different week.
    const is = (share: number) => random() < share;
    // Gives undefined for an empty list, so callers check the result where the list can be empty.
    const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
    const relays = ['wss://one.example', 'wss://two.example'].map((url) => createRelay(url));
    const [one, two] = relays as [Relay, Relay];
    const lines = relays.map((relay) => connectTo(relay));
    const towns = relays.map((relay) => visitRelay(relay));
    Object.assign(settings, { socialRelays: relays.map(({ url }) => url) });
    replaceWebSocket((url) => lines[url === one.url ? 0 : 1]?.open(url) as WebSocket);
    clearEventQueue();
    replaceSocial(emptySocialState());

    // Used for the first start and for restarts. It doesn't assign `engine` itself, so the caller
    // has to, or `afterEach` would stop the wrong one.
    const start = async () => {
      const next = new SocialEngine();
      next.start(me);
      next.openFeed();
      await next.adoptOwner();
      return next;
    };
    engine = await start();

    // Both relays usually store the same event, so the map keeps one copy per id.
    const listEvents = () => [
      ...new Map(
        relays.flatMap(({ store }) => store.all()).map((event) => [event.id, event]),
      ).values(),
    ];
    // Of two events from the same second the one with the smaller id counts, as relays do with
    // replaceable events. The reversed arguments of `byText` put it last, where `at(-1)` finds it.
    const newestOf = (kind: number, by: string) =>
      listEvents()
        .filter((event) => event.kind === kind && event.pubkey === by)
        .sort((a, b) => a.created_at - b.created_at || byText(b.id, a.id))
        .at(-1);

    /** Each person reacts to a note only once. Another test covers which of two reactions counts. */
    const reacted = new Set<string>();
    function sayAnything(): void {
      const by = pick(others) as Uint8Array;
      const notes = one.store.all().filter(({ kind }) => kind === 1);
      const note = pick(notes.slice(-30));
      const say = (kind: number, content: string, tags: string[][] = []) => {
        const created_at = Math.floor(Date.now() / 1000);
        const event = finalizeEvent({ kind, content, tags, created_at }, by);
        for (const town of towns) town.publish(event);
      };
      const key = `${getPublicKey(by)} ${note?.id}`;
      const own = pick(notes.filter(({ pubkey }) => pubkey === getPublicKey(by)));
      // A person may delete only his own notes. Without such a note, `is(0.05)` is not even drawn.
      if (own && is(0.05)) say(5, '', [['e', own.id]]);
      else if (note && is(0.5) && !reacted.has(key)) {
        reacted.add(key);
        say(7, '👍', [['e', note.id]]);
      } else say(1, `${run}: ${random()}`);
    }
    function renameSomebody(): void {
      const by = pick(others) as Uint8Array;
      const created_at = Math.floor(Date.now() / 1000);
      const content = JSON.stringify({ name: `name ${random()}` });
      const event = finalizeEvent({ kind: 0, content, tags: [], created_at }, by);
      for (const town of towns) town.publish(event);
    }

    /** The ids of events that the user took back before any relay had received them. */
    const unsaid: string[] = [];
    // Has to run before the engine call that withdraws the event, because it looks at what the
    // relays have received up to then.
    const takeBack = (id: string | undefined) => {
      if (id && !relays.some((relay) => sentTo(relay).includes(id))) unsaid.push(id);
    };
    async function doAnything(): Promise<void> {
      const notes = squareFeed();
      const [note, own] = [pick(notes), pick(notes.filter(({ pubkey }) => pubkey === me.key))];
      if (own && is(0.2)) {
        takeBack(own.id);
        await engine.publishDelete(own.id);
      } else if (note && is(0.3)) {
        // A reaction to this note that still waits in the queue is replaced or withdrawn by the
        // next tap, so the relays must never get to see it.
        const former = [...getEventQueue().values()].find(
          ({ event }) => event.kind === 7 && targetOf(event) === note.id,
        );
        takeBack(former?.event.id);
        await engine.toggleReaction({ id: note.id, author: note.pubkey }, is(0.5) ? '❤️' : '👍');
      } else if (is(0.3)) await engine.toggleFollow(getPublicKey(pick(others) as Uint8Array));
      else if (is(0.2)) await engine.changeProfile({ name: `me ${random()}` });
      else await engine.publishNote(`mine ${random()}`);
    }

    for (let session = 0; session < SESSIONS; session += 1) {
      // The last session has no refusals, limits, breaks or new actions of the user. Without this
      // calm end, phone and relays could still differ for good reasons when they are compared.
      const isLast = session === SESSIONS - 1;
      // One relay may accept the user's events without storing them. The other one works then.
      const liar = !isLast && is(0.2) ? pick(relays) : null;
      for (const [at, relay] of relays.entries()) {
        const isWell = isLast || liar !== null;
        const mood = isWell || is(0.5) ? null : pick(REFUSALS);
        // Other people's events are always taken. Those of the user are lost by the liar, or
        // refused in about 70 % of cases if the relay has a mood.
        relay.judge(({ pubkey }): Verdict => {
          if (pubkey === me.key && relay === liar) return 'lose';
          if (pubkey !== me.key || !mood || is(0.3)) return 'take';
          return { refuse: mood };
        });
        relay.limitRates(isWell || is(0.7) ? {} : { events: 5, requests: 15 });
        relay.hideFromStrangers(!isWell && is(0.2));
        lines[at]?.setPause(isLast ? 1 : Math.floor(random() * 300));
        // A relay loses some events that the other one still has.
        const other = relays[1 - at];
        if (is(0.2)) relay.store.forget(({ id }) => other?.store.has(id) === true && is(0.3));
      }
      // Only the second line ever leaves for a whole session. It has to be there while one relay
      // lies, since the other relay then holds the only copy.
      if (isLast || liar || is(0.6)) lines[1]?.comeBack();
      else lines[1]?.leave();
      engine.setForeground(true);
      for (let step = 0; step < 6; step += 1) {
        if (is(0.5)) sayAnything();
        // Not awaited, so an action can still be running when time passes, the line breaks or the
        // next action begins.
        if (!isLast && is(0.4)) void doAnything();
        await pass(Math.floor(random() * 12_000));
        if (!isLast && is(0.5)) pick(lines)?.break();
      }
      if (isLast) break;
      // The other relay may need this long to get a copy.
      if (liar) await pass(HOUR_MS / 2);
      engine.setForeground(false);
      // Plays a restart of the app: the queue goes through JSON as it would through storage, and
      // is emptied in between so that nothing survives by reference alone.
      if (is(0.3)) {
        engine.stop();
        const queue = [...eventQueueToParts()].map(
          ([id, entry]) => [id, JSON.stringify(entry)] as const,
        );
        clearEventQueue();
        hydrateEventQueue(new Map(queue));
        hydrateSocial(socialToJson());
        engine = await start();
        engine.setForeground(false);
      }
      // The others go on talking for up to ten hours while the engine is in the background, so it
      // has to catch up afterwards.
      for (let said = 0; said < 5; said += 1) {
        await pass(random() * 2 * HOUR_MS);
        sayAnything();
        if (is(0.2)) renameSomebody();
      }
    }
    // Events that were refused temporarily are sent again within the hour.
    await pass(2 * HOUR_MS);

    const events = listEvents();
    // The author is compared too, since a deletion by somebody else has no effect.
    const isDeleted = ({ id, pubkey }: NostrEvent) =>
      events.some((event) => event.kind === 5 && event.pubkey === pubkey && targetOf(event) === id);
    const onRelays = events.filter((event) => event.kind === 1 && !isDeleted(event));
    // A refused note stays visible to the user with its mark, so it is left out of the comparison
    // with the relays.
    const shown = squareFeed().filter(({ id }) => noteFate(id).kind !== 'refused');
    expect(shown.map(({ id }) => id).sort(byText)).toEqual(
      onRelays.map(({ id }) => id).sort(byText),
    );
    for (const { id } of shown) expect(noteFate(id)).toEqual({ kind: 'sent' });
    for (const { id } of onRelays) {
      const byDate = events
        .filter((event) => event.kind === 7 && targetOf(event) === id)
        .sort((a, b) => a.created_at - b.created_at);
      // The events are sorted by date, and a later entry overwrites an earlier one, so the newest
      // reaction of each person remains. Empty content counts as no reaction.
      const last = new Map(byDate.map(({ pubkey, content }) => [pubkey, content]));
      const told = [...last].flatMap(([key, emoji]) => (emoji ? `${key} ${emoji}` : []));
      const shownHere = [...(getSocialState().reactions.get(id) ?? [])].flatMap(([key, { e }]) =>
        e ? `${key} ${e}` : [],
      );
      expect(shownHere.sort(byText)).toEqual(told.sort(byText));
    }
    const { follows, profiles } = getSocialState();
    expect(follows).toEqual(newestOf(3, me.key)?.tags.map(([, key]) => key) ?? []);
    for (const key of [me.key, ...others.map(getPublicKey)]) {
      const { name = null } = JSON.parse(newestOf(0, key)?.content ?? '{}');
      expect(profiles.get(key)?.name ?? null).toBe(name);
    }
    for (const relay of relays) {
      const sent = sentTo(relay);
      expect(sent.filter((id) => unsaid.includes(id))).toEqual([]);
      // `filter` passes the position as `at`. In [N, D, "-N", N] the first N has nothing before
      // it, but the last one follows "-N" and would be reported: a note sent again after its
      // deletion.
      const isLate = (id: string, at: number) => sent.slice(0, at).includes(`-${id}`);
      expect(sent.filter(isLate)).toEqual([]);
    }
    // Guards against a week in which the second relay took no part, where agreement would mean
    // little.
    expect(two.received.length).toBeGreaterThan(0);
  },
);

test('on a slow connection that breaks every 12 seconds, notes appear at once, and all arrive in the end', async () => {
  const relay = createRelay('wss://one.example');
  Object.assign(settings, { socialRelays: [relay.url] });
  const line = connectTo(relay);
  replaceWebSocket(line.open);
  replaceSocial(emptySocialState());
  clearEventQueue();
  const [ann, bob] = others as [Uint8Array, Uint8Array];
  const nowSec = Math.floor(Date.now() / 1000);
  // Note 0 is 100 minutes old and note 49 is 51 minutes old. With four reactions each, 250 events
  // have to get through.
  for (let at = 0; at < 50; at += 1) {
    const say = (by: Uint8Array, kind: number, tags: string[][] = []) =>
      finalizeEvent({ kind, content: `${at}`, tags, created_at: nowSec - 6000 + at * 60 }, by);
    const note = say(ann, 1);
    relay.store.add(note);
    for (const person of [ann, bob, ...others.slice(2)]) {
      relay.store.add(say(person, 7, [['e', note.id]]));
    }
  }
  line.setPause(100);
  engine = new SocialEngine();
  engine.start(me);
  engine.openFeed();
  await engine.adoptOwner();
  await pass(2500);
  expect(squareFeed().at(-1)?.text).toBe('49');
  // One round lasts 9.5 + 2.5 = 12 seconds, so no connection lives longer than that. Loading has
  // to make progress across breaks instead of beginning anew each time.
  for (let breaks = 0; breaks < 8; breaks += 1) {
    await pass(9500);
    line.break();
    await pass(2500);
  }
  expect(squareFeed()).toHaveLength(50);
  await pass(12_000);
  for (const { id } of squareFeed()) expect(getSocialState().reactions.get(id)?.size).toBe(4);
});

test('events that a relay has hidden arrive once it shows them, although newer ones came before', async () => {
  const relay = createRelay('wss://one.example');
  Object.assign(settings, { socialRelays: [relay.url] });
  const line = connectTo(relay);
  const town = visitRelay(relay);
  replaceWebSocket(line.open);
  replaceSocial(emptySocialState());
  clearEventQueue();
  const say = (content: string, agoSec: number) => {
    const created_at = Math.floor(Date.now() / 1000) - agoSec;
    return finalizeEvent({ kind: 1, content, tags: [], created_at }, others[0] as Uint8Array);
  };
  const texts = () => squareFeed().map(({ text }) => text);
  relay.store.add(say('old', 3600));
  relay.hideFromStrangers(true);
  engine = new SocialEngine();
  engine.start(me);
  engine.openFeed();
  await engine.adoptOwner();
  await pass(1000);
  engine.refresh();
  // This note is an hour newer than the hidden one. If the engine then asked only for what came
  // after it, "old" would never arrive.
  town.publish(say('new', 0));
  engine.refresh();
  await pass(5000);
  expect(texts()).toEqual(['new']);
  relay.hideFromStrangers(false);
  // The break forces a new connection, and with it new requests that the relay now answers in
  // full.
  line.break();
  await pass(5000);
  expect(texts()).toEqual(['old', 'new']);
});
