import { finalizeEvent, generateSecretKey, getPublicKey, type NostrEvent } from 'nostr-tools/pure';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { createRelay, type Verdict } from '../../../sandbox/chat/relay.ts';
import { visitRelay } from '../../../sandbox/lightning/relay-guest.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { clearEventQueue } from '../../core/nostr/event-queue.ts';
import { quickPerson } from '../../lightning/nwc/test-nwc-crypto.ts';
import { connectTo } from '../../lightning/nwc/test-relay.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { stopTime } from '../../wallet/test-time.ts';
import { noteFate } from '../own-words.ts';
import { myReaction, squareFeed } from '../read-social.ts';
import { hydrateSocial, socialToJson } from '../saved-social.ts';
import { emptySocialState } from '../social-state.ts';
import { getSocialState, replaceSocial } from '../social-store.ts';
import { SocialEngine } from './social-engine.ts';

/** `RUNS=200` looks for what a few can't find. */
const RUNS = Number(process.env.RUNS ?? 3);
const HOUR_MS = 3_600_000;
const SESSIONS = 14;
const REFUSALS = ['blocked: no', 'rate-limited: slow down', 'error: disk full', 'invalid: no'];

const me = await quickPerson();
const others = Array.from({ length: 4 }, () => generateSecretKey());

let engine: SocialEngine;

beforeAll(stopTime);
afterEach(() => engine.stop());
afterAll(() => void vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  'week %i on a relay that refuses, lags and breaks off ends with the same square on the phone as on it',
  async (run) => {
    const random = mulberry32(run);
    const is = (share: number) => random() < share;
    const pick = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
    const relay = createRelay(settings.socialRelays[0] ?? '');
    const line = connectTo(relay);
    replaceWebSocket(line.open);
    clearEventQueue();
    replaceSocial(emptySocialState());
    const town = visitRelay(relay);

    const start = async () => {
      const next = new SocialEngine();
      next.start(me);
      next.openFeed();
      await next.adoptOwner();
      return next;
    };
    engine = await start();

    /** Each reacts to a note once: which of two counts is another test's business. */
    const reacted = new Set<string>();
    function sayAnything(): void {
      const by = pick(others) as Uint8Array;
      const notes = relay.store.all().filter(({ kind }) => kind === 1);
      const note = pick(notes.slice(-30));
      const say = (kind: number, content: string, tags: string[][] = []) =>
        finalizeEvent({ kind, content, tags, created_at: Math.floor(Date.now() / 1000) }, by);
      const key = `${getPublicKey(by)} ${note?.id}`;
      const own = pick(notes.filter(({ pubkey }) => pubkey === getPublicKey(by)));
      if (own && is(0.05)) town.publish(say(5, '', [['e', own.id]]));
      else if (note && is(0.5) && !reacted.has(key)) {
        reacted.add(key);
        town.publish(say(7, '👍', [['e', note.id]]));
      } else town.publish(say(1, `${run}: ${random()}`));
    }

    async function doAnything(): Promise<void> {
      const notes = squareFeed();
      const [note, own] = [pick(notes), pick(notes.filter(({ pubkey }) => pubkey === me.key))];
      if (own && is(0.2)) await engine.publishDelete(own.id);
      else if (note && is(0.3)) {
        await engine.publishReaction({ id: note.id, author: note.pubkey }, '❤️');
      } else if (is(0.3)) await engine.toggleFollow(getPublicKey(pick(others) as Uint8Array));
      else await engine.publishNote(`mine ${random()}`);
    }

    for (let session = 0; session < SESSIONS; session += 1) {
      const isLast = session === SESSIONS - 1;
      line.setPause(isLast ? 1 : Math.floor(random() * 300));
      const mood = isLast || is(0.5) ? null : pick(REFUSALS);
      relay.judge(({ pubkey }): Verdict => {
        if (pubkey !== me.key || !mood || is(0.3)) return 'take';
        return { refuse: mood };
      });
      engine.setForeground(true);
      for (let step = 0; step < 6; step += 1) {
        if (is(0.5)) sayAnything();
        if (!isLast && is(0.4)) void doAnything();
        await pass(Math.floor(random() * 12_000));
        if (!isLast && is(0.5)) line.break();
      }
      if (isLast) break;
      engine.setForeground(false);
      if (is(0.3)) {
        engine.stop();
        hydrateSocial(socialToJson());
        engine = await start();
        engine.setForeground(false);
      }
      for (let said = 0; said < 5; said += 1) {
        await pass(random() * 2 * HOUR_MS);
        sayAnything();
      }
    }
    // What was refused for now is tried again within the hour.
    await pass(2 * HOUR_MS);

    const events = relay.store.all();
    const isDeleted = ({ id, pubkey }: NostrEvent) =>
      events.some(
        ({ kind, pubkey: by, tags }) =>
          kind === 5 && by === pubkey && tags.some((tag) => tag[1] === id),
      );
    const onRelay = events.filter((event) => event.kind === 1 && !isDeleted(event));
    const byId = (a: string, b: string) => (a < b ? -1 : 1);
    const shown = squareFeed().filter(({ id }) => noteFate(id).kind !== 'refused');
    expect(shown.map(({ id }) => id).sort(byId)).toEqual(onRelay.map(({ id }) => id).sort(byId));
    for (const { id } of shown) expect(noteFate(id)).toEqual({ kind: 'sent' });
    for (const { id } of onRelay) {
      const by = events.filter(({ kind, tags }) => kind === 7 && tags[0]?.[1] === id);
      const reactors = new Set(by.map(({ pubkey }) => pubkey));
      expect([...(getSocialState().reactions.get(id)?.keys() ?? [])].sort(byId)).toEqual(
        [...reactors].sort(byId),
      );
      expect(myReaction(id, me.key) !== null).toBe(reactors.has(me.key));
    }
    const list = events.find(({ kind, pubkey }) => kind === 3 && pubkey === me.key);
    expect(getSocialState().follows).toEqual(list?.tags.map(([, key]) => key) ?? []);
  },
);

test('a line that is slow and breaks every 12 seconds brings the first note at once, and all in the end', async () => {
  const relay = createRelay(settings.socialRelays[0] ?? '');
  const line = connectTo(relay);
  replaceWebSocket(line.open);
  replaceSocial(emptySocialState());
  clearEventQueue();
  const [ann, bob] = others as [Uint8Array, Uint8Array];
  const nowSec = Math.floor(Date.now() / 1000);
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
  for (let breaks = 0; breaks < 8; breaks += 1) {
    await pass(9500);
    line.break();
    await pass(2500);
  }
  expect(squareFeed()).toHaveLength(50);
  await pass(12_000);
  for (const { id } of squareFeed()) expect(getSocialState().reactions.get(id)?.size).toBe(4);
});
