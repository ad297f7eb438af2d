/*
 * Tests the social store as a whole: events go in through the ingest functions, and the results
 * are read through the selectors or the raw state. The store is shared by the whole module, so it
 * is reset to an empty state of the owner ME before each test, under a fake clock. Several tests
 * also save the state to JSON and load it again in the middle, because rules about dates,
 * deletions and zap servers must survive a restart. Expected numbers follow from the limits in the
 * state module.
 */
import fc from 'fast-check';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { mulberry32 } from '../core/mulberry32.ts';
import type { NostrEvent } from '../core/nostr/events.ts';
import { reportAppState } from '../platform/app-state.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { getCursor, ingestNotices, ingestSocialEvents, noteCursor } from './ingest.ts';
import { learnOwnZapServer } from './own-zap-server.ts';
import {
  followingFeedRows,
  iReposted,
  myReaction,
  reactionsOf,
  repliesOf,
  repostCountOf,
  repostFeedRows,
  squareFeed,
  unseenNotificationCount,
  zapCount,
  zapTotalMsat,
} from './read-social.ts';
import { hydrateSocial, socialToJson, subscribeSavedSocial } from './saved-social.ts';
import {
  emptySocialState,
  MAX_FEED_WINDOW,
  MAX_NOTES,
  MAX_NOTIFICATIONS,
  MAX_PROFILES,
  MAX_REACTION_ENTRIES,
  MAX_REACTORS_PER_TARGET,
  MAX_REPOST_FEED,
  MAX_TOMBSTONES,
} from './social-state.ts';
import {
  getSocialState,
  markNotificationsSeen,
  replaceSocial,
  setFollows,
  setSocialOwner,
  subscribeSocial,
} from './social-store.ts';
import { ANN, BOB, event, hexId, ME } from './test-events.ts';

/**
 * In seconds, like the dates of events. The fake clock takes milliseconds.
 */
const NOW = 1_800_000_000;

beforeEach(() => {
  vi.useFakeTimers({ now: NOW * 1000 });
  replaceSocial(emptySocialState(ME));
});
// The last test reports that the app is in the background, so the active state is restored here
// too.
afterEach(() => {
  vi.useRealTimers();
  reportAppState('active');
});

/**
 * Tags that make an event refer to the given one.
 */
const on = ({ id }: NostrEvent) => [['e', id]];
/**
 * Ingests one batch as if the public feed had sent it, and returns whether the state has changed.
 */
const square = (...events: NostrEvent[]) => ingestSocialEvents(events, 'square');
const textsOf = (notes: readonly { readonly text: string }[]) => notes.map(({ text }) => text);

test('a note appears in the feeds through which it was received', () => {
  setFollows([['p', BOB]]);
  const [a, b, c] = [ANN, BOB, ANN].map((pubkey, at) =>
    event(1, { pubkey, content: 'abc'[at] }),
  ) as [NostrEvent, NostrEvent, NostrEvent];
  // Without a feed, the note is stored but not listed. Its second arrival, through the square,
  // must still add it to that feed.
  expect(ingestSocialEvents([a], null)).toBe(true);
  expect(square(b, c, a)).toBe(true);
  expect(textsOf(squareFeed())).toEqual(['b', 'c', 'a']);
  // BOB's note came through the square, yet it also counts for the other feed because he is
  // followed.
  expect(textsOf(followingFeedRows())).toEqual(['b']);
  expect(square(b)).toBe(false);
  expect(textsOf(squareFeed())).toEqual(['b', 'c', 'a']);
});

test('a batch of events causes one change, and unchanged parts stay the same objects', () => {
  const notes = [event(1), event(1)] as const;
  square(...notes, event(7, { tags: on(notes[0]), content: '+' }));
  const before = getSocialState();
  const heard = vi.fn();
  const end = subscribeSocial(heard);
  // Two reactions in one batch must wake the listener once, not twice.
  square(
    event(7, { tags: on(notes[1]), content: '+' }),
    event(7, { tags: on(notes[1]), pubkey: BOB, content: '-' }),
  );
  end();
  expect(heard).toHaveBeenCalledTimes(1);
  const { notes: all, reactions, feedOrder } = getSocialState();
  expect([all, feedOrder]).toEqual([before.notes, before.feedOrder]);
  // The comparison above only checks content; this one demands the same Map object, by which a
  // reader can tell that nothing changed.
  expect(all).toBe(before.notes);
  expect(reactions.get(notes[0].id)).toBe(before.reactions.get(notes[0].id));
  // The earlier snapshot must not have been modified in place.
  expect(before.reactions.has(notes[1].id)).toBe(false);
});

test('only the author can delete a note, also before it has arrived', () => {
  const [note, early, spared] = [event(1), event(1), event(1)] as const;
  const repost = event(6, { tags: on(note), pubkey: BOB });
  square(note, repost, event(7, { tags: on(note), content: '+' }));
  expect(square(event(5, { pubkey: BOB, tags: on(note) }))).toBe(false);
  // One request by the author names a stored note and one that hasn't arrived. The repost row and
  // the reaction must vanish together with the stored note.
  expect(square(event(5, { tags: [...on(note), ...on(early)] }))).toBe(true);
  expect([squareFeed(), repostFeedRows('square'), reactionsOf(note.id, null)]).toEqual([
    [],
    [],
    [],
  ]);

  // Nobody can tell yet who wrote this note, so the request can only be judged on its arrival. BOB
  // isn't the author, so the note appears and his request is not among those left at the end.
  square(event(5, { pubkey: BOB, tags: on(spared) }));
  square(note, early, spared);
  expect(squareFeed().map(({ id }) => id)).toEqual([spared.id]);
  expect(getSocialState().deleted.map(({ id }) => id)).toEqual([note.id, early.id]);
});

test('the user’s deletions are kept, although strangers send hundreds of their own', () => {
  const note = event(1, { pubkey: ME });
  square(note, event(5, { pubkey: ME, tags: on(note) }));
  // One request more than the limit of 300. If the user's own were dropped to make room, his note
  // would come back when it is sent again below.
  square(...Array.from({ length: MAX_TOMBSTONES + 1 }, () => event(5, { tags: on(event(1)) })));
  square(note);
  expect(squareFeed()).toEqual([]);
});

test('a removed reaction doesn’t return when another relay sends the old one', () => {
  const note = event(1);
  const said = (content: string, created_at: number) =>
    event(7, { tags: on(note), content, created_at });
  square(note, said('👍', 5), said('', 6));
  // The removal must be saved with its date 6. Otherwise the reaction with date 5 would look new
  // after loading.
  hydrateSocial(socialToJson());
  square(said('👍', 5));
  expect([reactionsOf(note.id, null), myReaction(note.id, ANN)]).toEqual([[], null]);
});

test('only the latest reaction of each person counts', () => {
  const note = event(1);
  const react = (content: string, created_at: number, pubkey = ANN) =>
    square(event(7, { tags: on(note), content, created_at, pubkey }));
  // A reaction to a note that isn't stored changes nothing.
  expect(react('👍', 1)).toBe(false);
  square(note);
  // Date 5 is stored, 4 is older and ignored, another emoji with the same date 5 replaces the
  // first, and its repetition changes nothing.
  expect([react('👍', 5), react('👎', 4), react('👎', 5), react('👎', 5)]).toEqual([
    true,
    false,
    true,
    false,
  ]);
  // On a plain object, this key would reach the prototype instead of an entry, so it checks that
  // emojis are counted in a way that takes any text.
  react('__proto__', 1, ME);
  react('👎', 1, BOB);
  expect(reactionsOf(note.id, ME)).toEqual([
    { emoji: '👎', count: 2, mine: false },
    { emoji: '__proto__', count: 1, mine: true },
  ]);
  // A removal obeys the same dates: 4 is older than the stored 5, while 5 is enough.
  expect([react('', 4), react('', 5)]).toEqual([false, true]);
  expect([myReaction(note.id, ME), myReaction(note.id, ANN)]).toEqual(['__proto__', null]);
  expect([myReaction(note.id, null), reactionsOf(hexId('none'), ME)]).toEqual([null, []]);
});

test('the user’s own reaction to a popular note is kept, so that he can remove it', () => {
  const note = event(1);
  // Forty people with the dates 10 to 49, all later than the user's date 1. By date alone, he
  // would be the first to be dropped.
  const crowd = Array.from({ length: 40 }, (_, at) => ({ pubkey: hexId(at), created_at: 10 + at }));
  const act = (kind: number, content: string) =>
    [{ pubkey: ME, created_at: 1 }, ...crowd].map((by) =>
      event(kind, { ...by, tags: on(note), content }),
    );
  square(note, ...act(7, '+'), ...act(6, ''));
  // The limit of 32 leaves room for the user and 31 others. Person 0, with the earliest date of
  // the crowd, is gone, and person 39, with the latest, is kept.
  expect(reactionsOf(note.id, ME)).toEqual([{ emoji: '👍', count: 32, mine: true }]);
  expect([repostCountOf(note.id), iReposted(note.id, ME)]).toEqual([32, true]);
  expect([iReposted(note.id, hexId(0)), iReposted(note.id, hexId(39))]).toEqual([false, true]);
});

test('a repost adds its note to the store, and a row to the feed', () => {
  setFollows([['p', BOB]]);
  const note = event(1, { content: 'hi', sig: 'f'.repeat(128) });
  const content = JSON.stringify(note);
  const repost = event(6, { tags: on(note), content, pubkey: BOB });
  // The same repost twice, and a different one by the same person without the embedded note.
  ingestSocialEvents([repost, repost, event(6, { tags: on(note), pubkey: BOB })], 'following');
  // Rows belong to repost events, so two remain, but the count is per person and stays 1. The
  // embedded note is stored without a feed, so it doesn't appear as a row of its own.
  expect(repostFeedRows('following')).toHaveLength(2);
  expect([repostCountOf(note.id), followingFeedRows()]).toEqual([1, []]);
  expect(getSocialState().notes.get(note.id)).toMatchObject({ text: 'hi', feeds: [] });
});

test('each zap receipt counts once', () => {
  const note = event(1);
  const zap = (invoice: string) =>
    event(9735, { tags: [...on(note), ['p', ANN], ['bolt11', invoice]] });
  // In an invoice, "10u" means 10 millionths of a bitcoin, which is 1,000 satoshis or 1,000,000
  // millisatoshis.
  const first = zap('lnbc10u1xx');
  // The repeated receipt is ignored. The others add 1,000,000 + 500,000 + 0, as the last invoice
  // names no amount but still counts as a zap.
  square(note, first, first, zap('lnbc5u1xx'), zap('lnbc1xx'));
  expect([zapCount(note.id), zapTotalMsat(note.id)]).toEqual([3, 1_500_000]);
});

test("for the user's own notes, only zap receipts from his own server count", async () => {
  const [SERVER, FORGER] = [hexId(50), hexId(51)];
  const lud16 = 'me@wallet.example';
  const answer = { tag: 'payRequest', allowsNostr: true, callback: 'https://wallet.example/pay' };
  // Answers every request as a Lightning address server that supports zaps and signs its receipts
  // with SERVER.
  replaceHttpClient(async () =>
    Response.json({ ...answer, nostrPubkey: SERVER, minSendable: 1, maxSendable: 1e9 }),
  );
  const stop = learnOwnZapServer();
  const note = event(1, { pubkey: ME });
  const zap = (pubkey: string, invoice: string, recipient = ME) =>
    event(9735, { pubkey, tags: [...on(note), ['p', recipient], ['bolt11', invoice]] });
  const zapped = zap(SERVER, 'lnbc10u1xx');
  // The server has paid another of its customers.
  const others = zap(SERVER, 'lnbc7m1xx', ANN);
  square(note, zap(FORGER, 'lnbc9m1xx'), others, zapped);
  // No server is known to be the user's yet, so none of the three receipts counts.
  expect(zapTotalMsat(note.id)).toBe(0);
  // The profile names the Lightning address, from which the key of its server is learned
  // asynchronously. The receipts stored earlier must then be judged anew, without being sent
  // again.
  square(event(0, { pubkey: ME, content: JSON.stringify({ lud16 }) }));
  await vi.waitFor(() => expect(getSocialState().zapServers).toEqual([SERVER]));
  hydrateSocial(socialToJson());
  // Only the receipt of 1,000,000 remains: one of the others has the wrong signer, and one the
  // wrong recipient.
  expect([zapCount(note.id), zapTotalMsat(note.id)]).toEqual([1, 1_000_000]);
  // A second address whose server can't be reached doesn't change the zaps of the first one.
  replaceHttpClient(() => Promise.reject(new TypeError('Failed to fetch')));
  square(event(0, { pubkey: ME, created_at: NOW, content: '{"lud16":"me@other.example"}' }));
  expect(zapTotalMsat(note.id)).toBe(1_000_000);

  // Older versions stored a zap without its server. It counts again once a relay sends the receipt again.
  hydrateSocial(socialToJson().replace(/\{"m":(\d+),"s":"\w+"\}/g, '$1'));
  // The replacement turns an entry such as {"m":1000000,"s":"ab"} into the bare number 1000000, so
  // there is no signer left to compare with the known servers.
  expect(zapTotalMsat(note.id)).toBe(0);
  square(zapped);
  expect(zapTotalMsat(note.id)).toBe(1_000_000);
  stop();
});

test('the cursor of a relay is the latest event by others, and never in the future', () => {
  const url = 'wss://one.example';
  const at = (created_at: number, pubkey = ANN) => event(1, { created_at, pubkey });
  // The user's own event is later but doesn't count, so the cursor is NOW - 50. The older event in
  // the next call must not move it back.
  noteCursor('square', url, [at(NOW - 50), at(NOW - 10, ME)]);
  noteCursor('square', url, [at(NOW - 90)]);
  expect(getCursor('square', url)).toBe(NOW - 50);
  expect([getCursor('notify', url), getCursor('square', 'wss://two.example')]).toEqual([0, 0]);
  const fromNextCentury = at(4_000_000_000);
  // Both dates lie ahead of the clock, so the cursor stops at NOW. A cursor in the future would
  // make the app miss everything published until then.
  noteCursor('square', url, [at(NOW + 600), fromNextCentury]);
  hydrateSocial(socialToJson());
  expect(getCursor('square', url)).toBe(NOW);
  // A saved cursor from the future is limited on loading as well.
  hydrateSocial(socialToJson().replace(`example":${NOW}`, 'example":4000000000'));
  expect(getCursor('square', url)).toBe(NOW);

  square(fromNextCentury);
  expect(getSocialState().notes.get(fromNextCentury.id)?.at).toBe(NOW);
  // If the date of this notice were taken as it is, marking it as seen would hide all
  // notifications of the following decades.
  ingestNotices([event(3, { created_at: 4_000_000_000, tags: [['p', ME]] })]);
  markNotificationsSeen();
  expect(getSocialState().notifySeen).toBe(NOW);
});

test('only the newest follow list of the owner counts', () => {
  const list = (created_at: number, keys: string[], pubkey = ME) =>
    event(3, { created_at, pubkey, tags: keys.map((key) => ['p', key]) });
  // The list with date 10 arrives later but is older, and the one with date 30 belongs to somebody
  // else.
  square(list(20, [ANN]), list(10, []), list(30, [], ANN));
  expect(getSocialState().follows).toEqual([ANN]);
  // The date of the list must be saved too, or the old empty list would be accepted after loading
  // and clear the follows.
  hydrateSocial(socialToJson());
  square(list(10, []));
  expect(getSocialState().follows).toEqual([ANN]);
  square(list(21, [BOB]));
  expect(getSocialState().follows).toEqual([BOB]);
});

test('a newer profile replaces the older one, and the owner’s profile is never dropped', () => {
  const profile = (pubkey: string, created_at: number, name: string) =>
    event(0, { pubkey, created_at, content: JSON.stringify({ name }) });
  square(profile(ME, 1, 'me'), profile(ANN, 5, 'Ann'));
  expect(square(profile(ANN, 4, 'old'))).toBe(false);
  // With the user and ANN, 302 profiles compete for 300 places. ANN's is dropped although it has a
  // later date than the strangers', and the user's stays.
  square(...Array.from({ length: 300 }, (_, at) => profile(hexId(at), 1, 'x')));
  const { profiles } = getSocialState();
  expect([profiles.size, profiles.get(ME)?.name, profiles.has(ANN)]).toEqual([300, 'me', false]);
});

test('the owner is notified once of each follower, and of reactions to his notes', () => {
  const mine = event(1, { pubkey: ME });
  const follow = () => event(3, { tags: [['p', ME]], created_at: NOW });
  // The two follow events are separate events by the same person and cause one notification.
  ingestNotices([mine, event(7, { tags: on(mine), content: '+' }), follow(), follow()]);
  expect(getSocialState().notifications.map(({ kind }) => kind)).toEqual(['reaction', 'follow']);
  expect(unseenNotificationCount()).toBe(2);
  markNotificationsSeen();
  // Marking as seen doesn't make the next follow event news again. The reply is new but dated
  // before the seen date, so it is listed without counting as unseen.
  ingestNotices([follow(), event(1, { tags: [['p', ME], ...on(mine)], created_at: NOW - 5 })]);
  expect(getSocialState().notifications).toHaveLength(3);
  expect(unseenNotificationCount()).toBe(0);
  expect(repliesOf(mine.id)).toHaveLength(1);
});

test('the feed of another owner starts empty', () => {
  square(event(1));
  const before = getSocialState();
  // Setting the same owner again must not clear the feed or even create a new state object.
  setSocialOwner(ME);
  expect(getSocialState()).toBe(before);
  setSocialOwner(ANN);
  expect(getSocialState()).toEqual(emptySocialState(ANN));
});

test('random events never exceed the limits, and the saved state is restored completely', () => {
  // Each number stands for an event. There are few people and many notes, and many events refer to the same
  // note.
  const toEvent = (seed: number): NostrEvent => {
    // Of twelve equally likely cases, three are notes, four are reactions, and the other kinds get
    // one each.
    const kind = [1, 1, 1, 7, 7, 7, 7, 6, 5, 9735, 0, 3][seed % 12] as number;
    // 1,200 possible notes are more than the 1,000 that the store keeps, so notes are pushed out
    // during a run.
    const target = hexId(`note ${(seed >> 4) % 1200}`);
    const tags = [
      ['e', target],
      ['p', ME],
      ['p', ANN],
      ['bolt11', 'lnbc10u1xx'],
    ];
    // A note takes the target as its own id, so that the other events can hit it. For notes, seed
    // % 4 is 0, 1 or 2, which removes none, the first or the first two tags. With none removed,
    // the note refers to itself.
    return event(kind, {
      ...(kind === 1 && { id: target }),
      pubkey: [ME, ANN, BOB][seed % 7] ?? hexId(seed % 101),
      created_at: seed % 1000,
      tags: kind === 1 ? tags.slice(seed % 4) : tags,
      content: kind === 0 ? '{"name":"x"}' : (['+', '', '👍'][seed % 3] as string),
    });
  };
  // Five runs of 6,000 events are slow enough, so a failing run is reported as it is, without a
  // search for a smaller example.
  fc.assert(
    fc.property(fc.nat(), fc.nat(500), (seed, step) => {
      // The hook before each test runs only once for all five runs, so each run resets the store
      // itself.
      replaceSocial(emptySocialState(ME));
      setFollows([['p', ANN]]);
      // The events depend only on the seed, so a reported pair of seed and step repeats the
      // failure exactly.
      const draw = mulberry32(seed);
      const events = Array.from({ length: 6000 }, () => toEvent(Math.floor(draw() * 2 ** 30)));
      // Parts have 1 to 501 events. Those that start at an odd position are ingested as notices,
      // the others through a feed: the following feed if the position is divisible by 3, otherwise
      // the square.
      for (let at = 0; at < events.length; at += step + 1) {
        const part = events.slice(at, at + step + 1);
        if (at % 2) ingestNotices(part);
        else ingestSocialEvents(part, at % 3 ? 'square' : 'following');
      }
      const state = getSocialState();
      const reactors = [...state.reactions.values()].map(({ size }) => size);
      expect(state.notes.size).toBeLessThanOrEqual(MAX_NOTES);
      expect(Math.max(0, ...reactors)).toBeLessThanOrEqual(MAX_REACTORS_PER_TARGET);
      expect(reactors.reduce((sum, size) => sum + size, 0)).toBeLessThanOrEqual(
        MAX_REACTION_ENTRIES,
      );
      for (const feed of ['square', 'following'] as const) {
        expect(state.feedOrder[feed].length).toBeLessThanOrEqual(MAX_FEED_WINDOW);
        expect(state.feedOrder[feed].every((id) => state.notes.has(id))).toBe(true);
        expect(state.repostFeed[feed].length).toBeLessThanOrEqual(MAX_REPOST_FEED);
      }
      expect(state.deleted.length).toBeLessThanOrEqual(MAX_TOMBSTONES);
      expect(state.notifications.length).toBeLessThanOrEqual(MAX_NOTIFICATIONS);

      const text = socialToJson();
      // The replacement has no owner, so loading must restore him as well.
      replaceSocial(emptySocialState());
      hydrateSocial(text);
      expect(getSocialState()).toEqual(state);
      // The equality of Maps ignores the order of their entries, but notes are kept in the order
      // of storing, so the keys are compared as lists.
      expect([...getSocialState().notes.keys()]).toEqual([...state.notes.keys()]);
    }),
    { numRuns: 5, endOnFailure: true },
  );
});

// The last text is valid JSON, but its notes are an array, while the saved form is an object with
// the ids as keys.
test.each([null, '', '{', '[]', '{"notes":[]}'])(
  'a cache without notes changes nothing: %s',
  (text) => {
    const before = getSocialState();
    hydrateSocial(text);
    expect(getSocialState()).toBe(before);
  },
);

test('damaged entries of a saved state are dropped, and all others kept', () => {
  const note = event(1, { content: 'hi' });
  square(note);
  const saved = JSON.parse(socialToJson());
  const bad = { bad: { id: 'bad', text: 'x' }, worse: null };
  // Each part is damaged differently: incomplete notes, a feed with an unknown id and a number, an
  // emoji that isn't text, an unknown kind of notification, and follows that aren't a list.
  const text = JSON.stringify({
    ...saved,
    notes: { ...saved.notes, ...bad },
    feedOrder: { square: ['bad', note.id, 5] },
    reactions: { [note.id]: { x: { e: 5 } } },
    notifications: [5, { id: 'x', actor: 'y', at: 1, kind: 'unknown' }],
    follows: 'no',
  });
  hydrateSocial(text);
  expect(getSocialState()).toEqual(
    JSON.parse('1') && { ...getSocialState(), follows: [], notifications: [] },
  );
  expect(textsOf(squareFeed())).toEqual(['hi']);
  expect(getSocialState().reactions.size).toBe(0);
});

test('notes of many strangers don’t push out those of followed people or the user’s own', () => {
  setFollows([['p', BOB]]);
  const [mine, bobs] = [event(1, { pubkey: ME }), event(1, { pubkey: BOB })];
  // With the three notes sent before them, 1,003 notes compete for 1,000 places. The first
  // stranger's note and the first two of the crowd have to go, although the two protected notes
  // are older in the store than the crowd.
  const crowd = Array.from({ length: MAX_NOTES }, () => event(1));
  square(event(1), mine, bobs, ...crowd);
  expect([...getSocialState().notes.keys()]).toEqual(
    [mine, bobs, ...crowd.slice(2)].map(({ id }) => id),
  );
});

test('profiles of many strangers don’t push out those of followed people and visible authors', () => {
  setFollows([['p', BOB]]);
  const named = (pubkey: string) => event(0, { pubkey, content: '{"name":"x"}' });
  const crowd = Array.from({ length: MAX_PROFILES + 5 }, (_, at) => named(hexId(`stranger ${at}`)));
  const speaker = hexId('speaker');
  // 308 profiles compete for 300 places. The speaker isn't followed but has a note in the feed,
  // while ANN has neither advantage and is dropped.
  square(event(1, { pubkey: speaker }), named(speaker), named(ANN), named(BOB), ...crowd);
  const { profiles } = getSocialState();
  const isNamed = [speaker, BOB, ANN].map((key) => profiles.has(key));
  expect([profiles.size, ...isNamed]).toEqual([MAX_PROFILES, true, true, false]);
});

test('events of others are saved rarely, the user’s changes soon, and everything when he leaves the app', () => {
  const write = vi.fn();
  const end = subscribeSavedSocial(write);
  // Sends one note by somebody else per second, so there is nearly always something unsaved.
  const readFor = (seconds: number) => {
    for (let second = 0; second < seconds; second += 1) {
      square(event(1));
      vi.advanceTimersByTime(1000);
    }
  };
  // The first write comes within 2 seconds. The next is due 120 seconds later, so 119 more seconds
  // aren't enough and one further second is.
  readFor(2);
  expect(write).toHaveBeenCalledTimes(1);
  readFor(119);
  expect(write).toHaveBeenCalledTimes(1);
  readFor(1);
  expect(write).toHaveBeenCalledTimes(2);

  readFor(1);
  // A change by the user doesn't wait for the rest of the 120 seconds but is written within 2.
  setFollows([['p', BOB]]);
  readFor(2);
  expect(write).toHaveBeenCalledTimes(3);
  readFor(1);
  // Leaving the app writes the pending note at once, without any timer.
  reportAppState('background');
  expect(write).toHaveBeenCalledTimes(4);
  vi.advanceTimersByTime(600_000);
  // Loading a saved state must not count as a change, or the state would be written straight back.
  // Without new events, no amount of time causes a write.
  hydrateSocial(socialToJson());
  vi.advanceTimersByTime(600_000);
  expect(write).toHaveBeenCalledTimes(4);
  end();
});
