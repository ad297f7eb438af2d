/*
 * Plays random days of one user with two phones against two relays, on a stopped clock. The engine
 * is one phone; the other is imitated by signing follow lists with the same key and putting them
 * straight into the relays' stores. Each change is also noted in a plain set, and after every day
 * the newest published list, the engine's own list and that set must agree.
 */
import { finalizeEvent } from 'nostr-tools/pure';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { createRelay } from '../../../sandbox/chat/relay.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { clearEventQueue, getEventQueue } from '../../core/nostr/event-queue.ts';
import { pause } from '../../core/pace.ts';
import { quickPerson } from '../../lightning/nwc/test-nwc-crypto.ts';
import { connectTo } from '../../lightning/nwc/test-relay.ts';
import { replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { stopTime } from '../../wallet/test-time.ts';
import { emptySocialState } from '../social-state.ts';
import { getSocialState, replaceSocial } from '../social-store.ts';
import { SocialEngine } from './social-engine.ts';

/** More runs, as with `RUNS=200`, find rarer faults. */
const RUNS = Number(process.env.RUNS ?? 12);
const SIGNING_MS = 40;

const quick = await quickPerson();
const me = {
  ...quick,
  async sign(id: string) {
    // This waits on the stopped clock, so a signature is ready only after time is advanced, and a
    // lost connection or another change can come in between.
    await pause(SIGNING_MS);
    return quick.sign(id);
  },
};
const keyOf = (digit: string) => digit.repeat(64);

let engine: SocialEngine;

beforeAll(stopTime);
afterEach(() => engine.stop());
afterAll(() => void vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

test.each(Array.from({ length: RUNS }, (_, run) => run + 1))(
  'two phones of one user follow and unfollow people, and no change is lost (%i)',
  async (run) => {
    // Every choice draws from this one generator, so a failed run can be repeated by its number.
    // An added or moved draw changes all later ones.
    const random = mulberry32(run);
    const is = (share: number) => random() < share;
    const pick = <Item>(items: readonly Item[]) =>
      items[Math.floor(random() * items.length)] as Item;
    const relays = ['wss://one.example', 'wss://two.example'].map((url) => createRelay(url));
    const lines = new Map(relays.map((relay) => [relay.url, connectTo(relay)]));
    Object.assign(settings, { socialRelays: relays.map(({ url }) => url) });
    replaceWebSocket((url) => lines.get(url)?.open(url) as WebSocket);
    // The queue and the store outlive an engine, so without this a run would start with the events
    // of the one before.
    clearEventQueue();
    replaceSocial(emptySocialState());
    const findList = () =>
      relays
        .flatMap(({ store }) => store.all())
        .filter(({ kind }) => kind === 3)
        .sort((a, b) => a.created_at - b.created_at)
        .at(-1) ?? { tags: [], created_at: 0 };

    const followed = new Set<string>();
    // The two phones pick from separate sets of digits and never toggle the same person, so the
    // expected result doesn't depend on whose change comes first.
    function change(people: string): string {
      const key = keyOf(pick([...people]));
      if (!followed.delete(key)) followed.add(key);
      return key;
    }
    async function changeHere(): Promise<void> {
      for (let changes = Math.floor(random() * 4); changes > 0; changes -= 1) {
        // Not awaited, because the change can finish only while `pass` moves the clock.
        void engine.toggleFollow(change('012345'));
        await pass(200 + random() * 5000);
      }
    }
    /** The other phone may reach only one relay. */
    async function changeThere(): Promise<void> {
      const { tags, created_at } = findList();
      const key = change('6789ab');
      const others = tags.filter(([, other]) => other !== key);
      const list = {
        kind: 3,
        content: '',
        tags: others.length < tags.length ? others : [...tags, ['p', key]],
        created_at: Math.max(Math.floor(Date.now() / 1000), created_at + 1),
      };
      const event = finalizeEvent(list, me.secret);
      for (const { store } of is(0.6) ? relays : [pick(relays)]) store.add(event);
      await pass(random() * 5000);
    }

    engine = new SocialEngine();
    engine.start(me);
    await engine.adoptOwner();
    // Until a relay has told the user's past, `toggleFollow` returns "unknown" and publishes
    // nothing, though the set would already count the change.
    await pass(20_000);
    for (let day = 0; day < 8; day += 1) {
      engine.setForeground(false);
      const acts = is(0.5) ? [changeHere, changeThere] : [changeThere, changeHere];
      for (const act of acts) if (is(0.8)) await act();
      for (const line of lines.values()) line.setPause(Math.floor(random() * 400));
      for (let tries = 0; tries < 3; tries += 1) {
        // The relays may have received a list, but their OK is lost.
        engine.setForeground(true);
        await pass(random() * 1500);
        engine.setForeground(false);
        await changeHere();
      }
      engine.setForeground(true);
      // Long enough, even with the slowest pause, for the lists to be merged, sent and confirmed
      // before the checks.
      await pass(30_000);
      const published = findList().tags.map(([, key]) => key);
      // `sort` works in place, so the next check also compares with a sorted list.
      expect(published.sort(), `day ${day}`).toEqual([...followed].sort());
      expect([...getSocialState().follows].sort()).toEqual(published);
      expect(getEventQueue().size).toBe(0);
    }
  },
);
