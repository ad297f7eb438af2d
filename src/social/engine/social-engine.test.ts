/*
 * Runs a SocialEngine over local sockets against a sandbox relay, and checks it from two sides:
 * the module-wide social state and event queue on the phone, and the requests and events at the
 * relay. Only Date is faked, so timestamps stand still while timers, sockets and waits run in real
 * time. `start` replaces the engine but keeps state and queue, which is how a restart is played.
 * What other people or the user's other phone publish is mostly put straight into the relay's
 * store.
 */
import type { EventEmitter } from 'node:events';
import {
  type NostrEvent as ForeignEvent,
  finalizeEvent,
  generateSecretKey,
  getPublicKey,
  verifyEvent,
} from 'nostr-tools/pure';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Relay } from '../../../sandbox/chat/relay.ts';
import { connectLocal } from '../../../sandbox/chat/test-socket.ts';
import { type Sandbox, startSandbox } from '../../../sandbox/sandbox.ts';
import { requestLocal } from '../../../sandbox/test-client.ts';
import {
  clearEventQueue,
  eventQueueToParts,
  getEventQueue,
  hydrateEventQueue,
} from '../../core/nostr/event-queue.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { replaceHttpClient, replaceWebSocket } from '../../platform/http.ts';
import { settings } from '../../settings.ts';
import { getCursor } from '../ingest.ts';
import { roomForWords } from '../note-length.ts';
import { noteFate } from '../own-words.ts';
import {
  followingFeedRows,
  myReaction,
  reactionsOf,
  repostCountOf,
  squareFeed,
  unseenNotificationCount,
} from '../read-social.ts';
import { hydrateSocial, socialToJson } from '../saved-social.ts';
import { emptySocialState } from '../social-state.ts';
import { getSocialState, replaceSocial } from '../social-store.ts';
import { SocialEngine } from './social-engine.ts';

// These tests take longer on a busy machine.
vi.setConfig({ testTimeout: 60_000 });

const NOW_SEC = 1_800_000_000;
const DAY_SEC = 86_400;

/**
 * Events signed with this key come from the user himself. Tests use it to play his earlier events
 * or another phone with the same phrase.
 */
const secret = new Uint8Array(32).fill(9);
const owner = await testPerson(secret);
/**
 * `people[i]` and `keys[i]` belong together, so `ann` is `keys[0]` and `bob` is `keys[1]`.
 */
const people = Array.from({ length: 150 }, () => generateSecretKey());
const keys = people.map(getPublicKey);
const [ann, bob] = people as [Uint8Array, Uint8Array];

/**
 * Keeps the original method, because tests replace `owner.sign` to make it slow or let it fail,
 * and need the real one afterwards.
 */
const slowly = owner.sign;

let sandbox: Sandbox;
let relay: Relay;
let engine: SocialEngine;
const onRejected = vi.fn();
const onRefused = vi.fn();

beforeEach(async () => {
  // Timers have to stay real, or the sockets and the polling in `until` would stand still.
  vi.useFakeTimers({ toFake: ['Date'], now: NOW_SEC * 1000 });
  sandbox = await startSandbox();
  // Many tests compare the whole feed or count all events, so the relay must begin without any.
  sandbox.services.social.leaveEmpty();
  relay = sandbox.services.social.relay;
  replaceWebSocket(connectLocal(sandbox.port));
  replaceSocial(emptySocialState());
  clearEventQueue();
  onRejected.mockClear();
  onRefused.mockClear();
  // Gives `start` and `afterEach` an engine to stop, even if a test fails early.
  engine = new SocialEngine();
});
afterEach(async () => {
  engine.stop();
  await sandbox.close();
  vi.useRealTimers();
});

/** Restarts the app with its stored state, and opens the wallet. */
async function start(isOpen = true): Promise<void> {
  // State and queue live outside the engine, so the next one finds what this one left. Without
  // stopping it, two engines would work on the same state.
  engine.stop();
  engine = new SocialEngine();
  engine.start(owner, { onRejected, onRefused });
  if (isOpen) engine.openFeed();
  await engine.adoptOwner();
}

/**
 * Polls for up to ten seconds and fails if the condition never holds. For things that must not
 * happen, tests use `pause` and look afterwards.
 */
const until = (isTrue: () => boolean) => vi.waitFor(() => expect(isTrue()).toBe(true), 10_000);
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
/**
 * True once the user's own published events are known. Tests wait for it before they go offline or
 * let the relay refuse, since an unknown follow list can't be changed then.
 */
const isQuiet = () => getSocialState().isOwnKnown;

/**
 * A negative `agoSec` dates the event in the future: -60 is one minute ahead of this phone's
 * clock.
 */
const say = (by: Uint8Array, kind: number, content = '', tags: string[][] = [], agoSec = 0) =>
  finalizeEvent({ kind, content, tags, created_at: NOW_SEC - agoSec }, by);
const leave = (...events: ForeignEvent[]) => {
  for (const event of events) relay.store.add(event);
  return events;
};
/**
 * Gives one list of filters per request, oldest first. The type is checked before `endsWith`,
 * because the second item of an EVENT frame is an object and not a string.
 */
const requestsFor = (name: string) =>
  relay.received
    .map((text) => JSON.parse(text))
    .filter(([type, id]) => type === 'REQ' && id.endsWith(`-${name}`))
    .map(([, , ...filters]) => filters);
const ownEvents = (kind: number) =>
  relay.store.all().filter((event) => event.kind === kind && event.pubkey === owner.key);

test('after a week offline the newest notes with their reactions are loaded, and later only newer events', async () => {
  // The notes are ten minutes apart. The first is a day and ten hours old, the last a day and ten
  // minutes. All reactions are exactly one day old.
  const notes = Array.from({ length: 60 }, (_, at) =>
    say(ann, 1, `${at}`, [], DAY_SEC + 600 * (60 - at)),
  );
  leave(...notes, ...notes.map(({ id }) => say(bob, 7, '+', [['e', id]], DAY_SEC)));
  await start();
  await until(() => squareFeed().length > 0);
  expect(squareFeed().map(({ text }) => text)).toEqual(
    notes.slice(-50).map(({ content }) => content),
  );
  for (const { id } of squareFeed()) expect(reactionsOf(id, null)).toHaveLength(1);

  leave(say(ann, 1, 'since then'));
  await start();
  await until(() => squareFeed().length === 51);
  // The newest event seen was a reaction from one day ago. The next request begins 60 seconds
  // before it, so that events dated slightly earlier are not missed.
  expect(requestsFor('square').at(-1)).toEqual([
    { kinds: [1, 5, 6, 7, 9735], since: NOW_SEC - DAY_SEC - 60 },
  ]);
});

test('a note written offline survives a restart, and is published with a valid signature', async () => {
  await start();
  engine.setForeground(false);
  expect(await engine.publishNote('written offline #now')).toBe('offline');
  expect(squareFeed().map(({ text }) => text)).toEqual(['written offline #now']);
  // The user's own unsent note must not move the cursor, or the first request would skip all older
  // notes of other people.
  expect(getCursor('square', relay.url)).toBe(0);

  // Both copies are taken before the queue is cleared. The queue is then filled from JSON strings,
  // as after a real restart.
  const [cache, queue] = [socialToJson(), eventQueueToParts()];
  clearEventQueue();
  hydrateSocial(cache);
  hydrateEventQueue(new Map([...queue].map(([id, entry]) => [id, JSON.stringify(entry)])));
  await start();
  await until(() => ownEvents(1).length === 1 && getEventQueue().size === 0);
  const [note] = ownEvents(1);
  expect(note && verifyEvent(note)).toBe(true);
  expect(note?.tags).toEqual([['t', 'now']]);
});

test('a note and a follow from right before the app was killed are restored', async () => {
  await start();
  await until(isQuiet);
  // This copy is older than the note and the follow. Restoring it plays an app that was killed
  // before it saved its state, so both changes can only come back from the queue.
  const cache = socialToJson();
  engine.setForeground(false);
  await engine.publishNote('last words');
  await engine.toggleFollow(keys[0] as string);
  hydrateSocial(cache);
  await start();
  expect(squareFeed().map(({ text }) => text)).toEqual(['last words']);
  expect(getSocialState().follows).toEqual([keys[0]]);
});

test('a final refusal removes the event from the queue; after a temporary one it is sent again', async () => {
  await start();
  await until(isQuiet);
  // The content of a note chooses its refusal: "error" is refused with "error: no".
  relay.judge(({ content }) => ({ refuse: `${content}: no` }));
  await engine.publishNote('rate-limited');
  await engine.publishNote('error');
  await engine.publishNote('blocked');
  await until(() => getEventQueue().size === 2 && onRejected.mock.calls.length === 1);
  expect(onRejected).toHaveBeenCalledWith('rate-limited: no');

  // On the new connection both waiting notes are sent and refused again. The user must not be told
  // a second time, and the pause leaves time for such a wrong call.
  relay.breakSockets();
  await until(() => requestsFor('square').length === 2);
  await pause(200);
  expect(onRejected).toHaveBeenCalledTimes(1);
  relay.judge(() => 'take');
  relay.breakSockets();
  await until(() => getEventQueue().size === 0);
  // A set, because the order in which the two notes arrive again doesn't matter here.
  expect(new Set(ownEvents(1).map(({ content }) => content))).toEqual(
    new Set(['rate-limited', 'error']),
  );
});

test('a refused note is marked, and other refused events are undone, also after a restart', async () => {
  const profile = JSON.stringify({ name: 'me' });
  leave(say(secret, 3, '', [['p', keys[0] as string]], 50), say(secret, 0, profile, [], 50));
  const [mine, other] = leave(say(secret, 1, 'mine', [], 90), say(ann, 1, 'other', [], 80));
  await start();
  await until(() => isQuiet() && squareFeed().length === 2);
  relay.judge(() => ({ refuse: `blocked: not you${'!'.repeat(999)}` }));
  const note = { id: other?.id ?? '', author: keys[0] as string };
  await engine.publishNote('refused');
  await engine.publishDelete(mine?.id ?? '');
  await engine.toggleReaction(note, '👍');
  await engine.publishRepost(note);
  await engine.changeProfile({ about: 'hello' });
  await engine.toggleFollow(keys[1] as string);
  // There are six actions but seven refusals, because a relay list is published along with them as
  // the user has none yet.
  await until(() => onRefused.mock.calls.length === 7 && getEventQueue().size === 0 && isQuiet());

  const texts = () => squareFeed().map(({ text }) => text);
  // "mine" is back because its deletion was refused, while "refused" stays as a marked note. The
  // reaction, repost, profile and follow below are undone.
  expect(texts()).toEqual(['mine', 'other', 'refused']);
  expect([reactionsOf(note.id, null), repostCountOf(note.id)]).toEqual([[], 0]);
  const { follows, profiles } = getSocialState();
  expect([follows, profiles.get(owner.key)?.about]).toEqual([[keys[0]], null]);

  hydrateSocial(socialToJson());
  await start();
  const [id] = getSocialState().refused.keys();
  // The prefix has 16 characters, and 16 + 184 = 200: a long reason is cut to 200 characters
  // before it is kept.
  const reason = `blocked: not you${'!'.repeat(184)}`;
  expect(noteFate(id ?? '')).toMatchObject({ kind: 'refused', reason });
  relay.judge(() => 'take');
  await engine.publishAgain(id ?? '');
  await until(() => ownEvents(1).length === 2 && getEventQueue().size === 0);
  // The text appears only once, so the new attempt takes the place of the refused note instead of
  // standing beside it.
  expect(texts()).toEqual(['mine', 'other', 'refused']);
  expect(noteFate(squareFeed().at(-1)?.id ?? '')).toEqual({ kind: 'sent' });
});

test('after a refusal the former follow list, profile and reaction are restored, also if the relay hides them', async () => {
  const follows = keys.map((key) => ['p', key]);
  const [note] = leave(say(ann, 1, 'hello', [], 60)) as [ForeignEvent];
  // The clock of the user's other phone is ahead.
  leave(say(secret, 7, '❤️', [['e', note.id]], -60));
  leave(say(secret, 3, '', follows, 50), say(secret, 0, '{"name":"me"}', [], 50));
  await start();
  const reaction = () => myReaction(note.id, owner.key);
  await until(() => isQuiet() && reaction() === '❤️');
  // After the reconnect the relay no longer shows the user his own events. The former list,
  // profile and reaction can therefore only come from what the phone has kept.
  relay.hideFromStrangers(true);
  relay.judge(() => ({ refuse: 'blocked: no' }));
  relay.breakSockets();
  await until(() => requestsFor('self').length === 2);
  await engine.toggleFollow(keys[0] as string);
  await engine.changeProfile({ name: 'other' });
  const ref = { id: note.id, author: keys[0] as string };
  await engine.toggleReaction(ref, '👍');
  // The new reaction counts at once, although the former one is dated a minute ahead.
  expect(reaction()).toBe('👍');
  await until(() => getEventQueue().size === 0);
  expect(getSocialState().follows).toEqual(keys);
  expect(getSocialState().profiles.get(owner.key)?.name).toBe('me');
  expect(reaction()).toBe('❤️');

  relay.judge(() => 'take');
  await engine.toggleReaction(ref, '❤️');
  // Choosing the emoji that is already set takes the reaction back.
  expect(reaction()).toBeNull();
  await engine.toggleFollow(keys[0] as string);
  await until(() => ownEvents(3)[0]?.tags.length === keys.length - 1);
});

test('an empty answer from a relay that hides events doesn’t mean that the user follows nobody', async () => {
  leave(say(secret, 3, '', [['p', keys[0] as string]], 50));
  relay.hideFromStrangers(true);
  await start();
  // If the empty answer were believed, the phone would publish a list with only `keys[1]` and wipe
  // out the follow of `keys[0]`.
  expect(await engine.toggleFollow(keys[1] as string)).toBe('unknown');
});

test('a relay list that another app has published is not replaced', async () => {
  const [list] = leave(say(secret, 10_002, '', [['r', 'wss://mine.example']], 50));
  await start();
  await engine.toggleFollow(keys[0] as string);
  await until(() => ownEvents(3).length === 1 && getEventQueue().size === 0);
  // Compares the whole event with its id and signature, so even a new list with equal tags would
  // fail.
  expect(ownEvents(10_002)).toEqual([list]);
});

test('quick taps are applied one after the other, although signing is slow', async () => {
  const [note] = leave(say(ann, 1, 'hello', [], 50));
  await start();
  await until(() => isQuiet() && squareFeed().length === 1);
  // The second signature takes 10 ms and the first 300. If the taps ran side by side, each would
  // start from the same old list, and the last to finish would drop the others.
  const pauses = [300, 10, 200, 10];
  const sign = vi.spyOn(owner, 'sign').mockImplementation(async (...signed) => {
    await pause(pauses.shift() ?? 0);
    return slowly(...signed);
  });
  const ref = { id: note?.id ?? '', author: keys[0] as string };
  const reposts = [engine.publishRepost(ref), engine.publishRepost(ref)];
  await Promise.all([
    ...[engine.toggleFollow(keys[1] as string), engine.toggleFollow(keys[2] as string)],
    ...[engine.toggleFollow(keys[3] as string), ...reposts],
  ]);
  sign.mockRestore();
  expect(getSocialState().follows).toEqual(keys.slice(1, 4));
  await until(() => getEventQueue().size === 0);
  // The second repost finds the first one already made, so only one is published.
  expect(ownEvents(6)).toHaveLength(1);
});

test('a deletion counts as done if a relay refuses it because the note is already deleted', async () => {
  const [mine] = leave(say(secret, 1, 'mine', [], 90));
  await start();
  await until(() => isQuiet() && squareFeed().length === 1);
  // The relay forgets the note but leaves the deletion unanswered. The event therefore stays in
  // the queue and is sent again after the break, when there is nothing left to delete.
  relay.judge(() => {
    relay.store.forget(({ id }) => id === mine?.id);
    return 'ignore';
  });
  await engine.publishDelete(mine?.id ?? '');
  // Waits until the first judge has done its work, since the next line replaces it.
  await until(() => relay.store.all().length === 0);
  relay.judge(() => ({ refuse: 'invalid: no such note' }));
  relay.breakSockets();
  await until(() => squareFeed().length === 0 && getEventQueue().size === 0);
  expect(onRefused).not.toHaveBeenCalled();
});

test('a handle at the end of a sentence becomes a mention, also if the directory loads late', async () => {
  replaceHttpClient(async () => Response.json({ names: { ann07: keys[0] } }));
  await start();
  await engine.publishNote('Thanks, @ann07.');
  // The tag is there as soon as `publishNote` resolves, so the directory was awaited before
  // signing. The full stop after the name is not taken as part of it.
  expect([...getEventQueue().values()][0]?.event.tags).toEqual([['p', keys[0]]]);
});

test('a note disappears after a relay has confirmed its deletion', async () => {
  const [mine] = leave(say(secret, 1, 'mine', [], 90));
  await start();
  await until(() => isQuiet() && squareFeed().length === 1);
  engine.setForeground(false);
  expect(await engine.publishDelete(mine?.id ?? '')).toBe('offline');
  // Until a relay confirms, the note is only marked. It leaves the feed after the event has been
  // sent.
  expect(noteFate(mine?.id ?? '')).toEqual({ kind: 'deleting' });
  await start();
  await until(() => squareFeed().length === 0);
});

test('a newer follow list from another phone counts', async () => {
  await start();
  await until(isQuiet);
  // Dated a minute ahead, this list is newer than the one with `keys[0]` that the phone makes
  // next. It wins as a whole and is not merged.
  leave(say(secret, 3, '', [['p', keys[2] as string]], -60));
  await engine.toggleFollow(keys[0] as string);
  await until(() => getSocialState().follows[0] === keys[2] && getEventQueue().size === 0);
  expect(getSocialState().follows).toEqual([keys[2]]);
});

test('before the feed is opened, only notifications and the user’s own events are requested', async () => {
  const [mine] = leave(say(secret, 1, 'mine', [], 100)) as [ForeignEvent];
  leave(
    say(
      bob,
      1,
      'yes',
      [
        ['e', mine.id],
        ['p', owner.key],
      ],
      40,
    ),
    say(ann, 1, 'other'),
  );
  await start(false);
  await until(() => unseenNotificationCount() === 1);
  // Leaves time for requests that should not come, before their absence is checked.
  await pause(300);
  expect(squareFeed()).toEqual([]);
  expect([requestsFor('square'), requestsFor('meta')]).toEqual([[], []]);
  engine.openFeed();
  // Now all three notes are shown: the user's own, the reply to it and the one by `ann`.
  await until(() => squareFeed().length === 3);
});

test('a new phone with an existing phrase adds to the published follow list and profile', async () => {
  const profile = { name: 'me', about: 'hi'.repeat(200), website: 'https://me.example' };
  // The third and fourth items of each tag, and the website in the profile, mean nothing to the
  // changes below. They have to be carried over unchanged, or they would be lost for other apps.
  const follows = keys.slice(0, 5).map((key) => ['p', key, 'wss://a.example', 'a friend']);
  leave(say(secret, 3, '', follows, 50), say(secret, 0, JSON.stringify(profile), [], 50));
  await start();
  // All three changes happen within one second.
  const [added, removed, changed] = await Promise.all([
    engine.toggleFollow(keys[5] as string),
    engine.toggleFollow(keys[0] as string),
    engine.changeProfile({ lud16: 'me@pay.example' }),
  ]);
  expect([added, removed, changed]).toEqual(['sent', 'sent', 'sent']);
  await until(() => getEventQueue().size === 0);
  const [list] = ownEvents(3);
  // The removed entry is gone, the others keep their place and extra items, and the new one is
  // added at the end.
  expect(list?.tags).toEqual([...follows.slice(1), ['p', keys[5]]]);
  expect(ownEvents(0).map(({ content }) => JSON.parse(content))).toEqual([
    { ...profile, lud16: 'me@pay.example' },
  ]);
  // The first tag has no marker, which in a relay list means both reading and writing. The second
  // relay is named for reading only.
  expect(ownEvents(10_002)[0]?.tags).toEqual([
    ['r', settings.socialRelays[0]],
    ['r', settings.relays[0], 'read'],
  ]);
});

test.each([
  ['before', 20],
  ['after', -5],
])(
  'changes made offline are merged with those that another phone has published %s them',
  async (_, agoSec) => {
    // Turns positions into tags: follow(0, 1) gives the entries for `keys[0]` and `keys[1]`.
    const follow = (...at: number[]) => at.map((each) => ['p', keys[each] as string]);
    const profile = { name: 'me', lud16: 'old@pay.example', website: 'https://me.example' };
    leave(say(secret, 3, '', follow(0, 1), 50), say(secret, 0, JSON.stringify(profile), [], 50));
    await start();
    await until(isQuiet);
    engine.setForeground(false);
    // From the known list 0, 1 the user adds 2 and removes 0, while the other phone adds 3.
    // Merged, that gives 1, 2, 3. Sending the offline list as it is would lose 3.
    await engine.toggleFollow(keys[2] as string);
    await engine.toggleFollow(keys[0] as string);
    await engine.changeProfile({ name: 'changed offline' });
    const elsewhere = { ...profile, lud16: 'new@pay.example' };
    leave(
      say(secret, 3, '', follow(0, 1, 3), agoSec),
      say(secret, 0, JSON.stringify(elsewhere), [], agoSec),
    );

    // The wallet is still locked.
    owner.sign = () => Promise.reject(new Error('locked'));
    engine.setForeground(true);
    await pause(500);
    // A merged event has other content and needs a new signature. While signing fails, the list
    // and the profile both wait in the queue instead of being sent unmerged or dropped.
    expect(getEventQueue().size).toBe(2);
    owner.sign = slowly;
    await engine.adoptOwner();
    await until(() => getEventQueue().size === 0);
    expect(new Set(getSocialState().follows)).toEqual(new Set([1, 2, 3].map((at) => keys[at])));
    expect(ownEvents(3)[0]?.tags).toEqual(getSocialState().followTags);
    const { content = '' } = ownEvents(0)[0] ?? {};
    // Each field comes from the side that changed it: the name from this phone, the payment
    // address from the other one.
    expect(JSON.parse(content)).toEqual({ ...elsewhere, name: 'changed offline' });
  },
);

test('a follow list that is too long to be read completely keeps all its entries', async () => {
  // Makes 600 distinct keys of 64 hex digits. Position 255, for example, becomes 62 zeros and
  // "ff".
  const many = Array.from({ length: 600 }, (_, at) => ['p', at.toString(16).padStart(64, '0')]);
  leave(say(secret, 3, '', many, 50));
  await start();
  await engine.toggleFollow(keys[0] as string);
  expect(getSocialState().follows).toContain(keys[0]);
  // The number of published tags is what counts: 600 + 1, then 600 again. A list built only from
  // the entries that the phone has read would be shorter.
  await until(() => ownEvents(3)[0]?.tags.length === 601);
  await engine.toggleFollow(keys[0] as string);
  await until(() => ownEvents(3)[0]?.tags.length === 600);
});

test('offline, a follow list can only be changed if it was loaded before', async () => {
  // The relay doesn't answer, so the phone can't know whether a list exists. The toggle is
  // rejected and nothing changes.
  relay.fallSilent(true);
  await start();
  engine.setForeground(false);
  expect(await engine.toggleFollow(keys[0] as string)).toBe('unknown');
  expect(getSocialState().follows).toEqual([]);

  relay.fallSilent(false);
  engine.setForeground(true);
  await until(isQuiet);
  engine.setForeground(false);
  // The same tap now works, because the list has been loaded and is known to be empty.
  expect(await engine.toggleFollow(keys[0] as string)).toBe('offline');
  expect(getSocialState().follows).toEqual([keys[0]]);
});

test('the relay lists of 150 followed people cause only one new set of subscriptions', async () => {
  const friendUrls = sandbox.services.social.friends.map(({ url }) => url);
  const [friend] = sandbox.services.social.friends;
  leave(
    say(
      secret,
      3,
      '',
      keys.map((key) => ['p', key]),
      50,
    ),
    ...people.map((person, at) => say(person, 10_002, '', [['r', friendUrls[at % 2] as string]])),
    ...people.map((person, at) => say(person, 0, JSON.stringify({ name: `${at}` }))),
  );
  friend?.store.add(say(ann, 1, 'elsewhere', [], 2 * DAY_SEC));
  await start();
  await until(() => followingFeedRows().length === 1);
  await until(() => getSocialState().profiles.size === 150);
  await pause(200);
  // The 150 relay lists come one by one. If each changed the subscriptions at once, many requests
  // would be seen here instead of one.
  expect(requestsFor('following')).toHaveLength(1);
  expect(requestsFor('meta')).toHaveLength(1);
  // The two friend relays are told together, apart from the main relay.
  expect(engine.statuses()).toEqual(['square.dadu.localhost: open', '+2 open']);

  await start();
  await until(() => (friend?.received.length ?? 0) >= 2);
  const last = JSON.parse(friend?.received.at(-1) ?? '');
  // Item 2 of a request is its first filter, after the type and the id. Each relay has its own
  // cursor: this one starts from the two-day-old note, not from newer events of the main relay.
  expect(last[2].since).toBe(NOW_SEC - 2 * DAY_SEC - 60);
});

test('from the relay of a followed person only his own events are accepted', async () => {
  const [friend] = sandbox.services.social.friends as [Relay];
  const sockets: WebSocket[] = [];
  const connect = connectLocal(sandbox.port);
  replaceWebSocket((url) => {
    const socket = connect(url);
    // Keeps the socket to the friend relay, so that the test can put frames on it that this relay
    // would not send by itself.
    if (new URL(url).hostname === new URL(friend.url).hostname) sockets.push(socket);
    return socket;
  });
  leave(say(secret, 3, '', [['p', keys[0] as string]]), say(ann, 10_002, '', [['r', friend.url]]));
  await start();
  await until(() => friend.received.length > 0);
  const [, id] = JSON.parse(friend.received[0] ?? '');
  const tell = (subscription: string, event: ForeignEvent) => {
    const frame = Buffer.from(JSON.stringify(['EVENT', subscription, event]));
    (sockets[0] as unknown as EventEmitter).emit('message', frame, false);
  };
  // Both events are validly signed, but `bob` isn't the person followed here. The first uses the
  // right subscription id, the second an id that looks like the main feed. Neither may get
  // through.
  tell(id, say(bob, 1, 'buy this'));
  tell('x-square', say(bob, 1, 'and that'));
  const regretted = say(ann, 1, 'regretted');
  tell(id, regretted);
  tell(id, say(ann, 1, 'hello'));
  await until(() => followingFeedRows().length === 2);
  tell(id, say(ann, 5, '', [['e', regretted.id]]));
  await until(() => followingFeedRows().length === 1);
  expect(JSON.parse(friend.received[0] ?? '')[2].kinds).toContain(5);
  await pause(200);
  // Checks the whole store and not just the feed, so a stranger's note may not even be kept
  // unseen.
  expect([...getSocialState().notes.values()].map(({ text }) => text)).toEqual(['hello']);
});

test('the names of strangers are loaded, and missing profiles are requested only once', async () => {
  const name = (person: Uint8Array) => say(person, 0, JSON.stringify({ name: 'known' }));
  leave(say(ann, 1, 'hello'), name(ann));
  await start();
  await until(() => getSocialState().profiles.has(keys[0] as string));
  const [hello] = squareFeed();
  // `bob` has no profile on the relay. His repost causes one request for his name, and his later
  // note must not cause another.
  leave(say(bob, 6, '', [['e', hello?.id ?? '']]));
  engine.refresh();
  await until(() => requestsFor('names').length === 2);
  leave(say(bob, 1, 'still nameless'));
  engine.refresh();
  await until(() => squareFeed().length === 2);
  await pause(500);
  expect(requestsFor('names')).toEqual([
    [{ kinds: [0], authors: [keys[0]] }],
    [{ kinds: [0], authors: [keys[1]] }],
  ]);

  // The values -1 and -2 date each new profile one second after the one before, so that it
  // replaces it.
  const rename = (name: string, agoSec: number) =>
    leave(say(ann, 0, JSON.stringify({ name }), [], agoSec));
  const nameOfAnn = () => getSocialState().profiles.get(keys[0] as string)?.name;
  rename('looked up', -1);
  await engine.askProfile(keys[0] as string);
  expect(nameOfAnn()).toBe('looked up');
  rename('met again', -2);
  await start();
  await until(() => nameOfAnn() === 'met again');
});

test('when the app comes back, only profiles that have changed since are loaded', async () => {
  const name = (text: string, agoSec: number) =>
    say(ann, 0, JSON.stringify({ name: text }), [], agoSec);
  leave(say(ann, 1, 'hello'), say(bob, 1, 'hi'), name('Ann', DAY_SEC));
  await start();
  const nameOfAnn = () => getSocialState().profiles.get(keys[0] as string)?.name;
  await until(() => nameOfAnn() === 'Ann');
  engine.setForeground(false);
  leave(name('Anna', 60));
  engine.setForeground(true);
  await until(() => nameOfAnn() === 'Anna');
  // `bob` is still unknown and is asked for without a time limit. The profile of `ann` is known,
  // so only versions from the last hour are requested, and "Anna" is 60 seconds old.
  expect(requestsFor('names').at(-1)).toEqual([
    { kinds: [0], authors: [keys[1]] },
    { kinds: [0], authors: [keys[0]], since: NOW_SEC - 3600 },
  ]);
});

test('a new phone is notified of reactions to the user’s notes, although it has to load these notes first', async () => {
  const [mine] = leave(say(secret, 1, 'mine', [], 100)) as [ForeignEvent];
  const tags = [
    ['e', mine.id],
    ['p', owner.key],
  ];
  // Both events point to the user's note and to him, so the reaction and the reply give two
  // notifications.
  leave(say(ann, 7, '+', tags, 50), say(bob, 1, 'yes', tags, 40));
  await start();
  await until(() => unseenNotificationCount() === 2);
});

test('threads and hashtags are requested, and again after the app was in the background', async () => {
  // `reply` is left only after the feed has loaded, so it can come in through the tag request.
  // `deep` answers a note that doesn't exist and is tied to the thread by its root tag alone.
  const [root, reply] = [say(ann, 1, 'root'), say(bob, 1, 'other', [['t', 'cats']])];
  const deep = say(bob, 1, 'deep', [
    ['e', root.id, '', 'root'],
    ['e', 'f'.repeat(64), '', 'reply'],
  ]);
  leave(root, deep);
  await start();
  await until(() => squareFeed().length === 2);
  leave(reply);
  engine.openTag('#Cats!');
  await until(() => engine.tagNotes().length === 1);
  // "#Cats!" is reduced to "cats" before the request, as relays compare tag values exactly.
  expect(requestsFor('tag').at(-1)).toEqual([{ kinds: [1], '#t': ['cats'], limit: 100 }]);

  engine.openThread(root.id);
  leave(say(ann, 7, '+', [['e', deep.id]]));
  await until(() => requestsFor('thread').length > 0);
  // The count is taken before the app goes to the background. Waiting for it to fall proves that
  // the connection really ended, so the second thread request belongs to a new one.
  const { clientCount } = relay;
  engine.setForeground(false);
  await until(() => relay.clientCount < clientCount);
  engine.setForeground(true);
  await until(() => requestsFor('thread').length > 1);
  expect(engine.tagNotes()).toEqual([reply.id]);
  engine.closeTag();
  // Nothing is left of this tag after cleaning, so the list has to be empty and not show the notes
  // of the tag before.
  engine.openTag('###');
  expect(engine.tagNotes()).toEqual([]);
});

test('a note with a photo ends with the photo’s URL, also if the text is too long', async () => {
  replaceHttpClient(requestLocal(sandbox.port));
  await start();
  await until(isQuiet);
  const photo = (bytes: number) => {
    // The first three bytes are those of a JPEG, the rest is zeros, and the whole is exactly
    // `bytes` long.
    const base64 = Buffer.concat([Buffer.from('ffd8ff', 'hex'), Buffer.alloc(bytes - 3)]);
    return { base64: base64.toString('base64'), mime: 'jpeg' } as const;
  };
  expect(await engine.publishNoteWithImage('', photo(1_500_000))).toBe('sent');
  // Each emoji takes two UTF-16 units, so the text alone has 1000. It has to be cut to leave room
  // for the URL.
  expect(await engine.publishNoteWithImage('😀'.repeat(500), photo(10))).toBe('sent');
  const words = 'x'.repeat(roomForWords(true));
  expect(await engine.publishNoteWithImage(words, photo(10))).toBe('sent');
  // One byte above the largest size that was accepted before. No note is published then, which is
  // why only three are expected.
  expect(await engine.publishNoteWithImage('too large', photo(1_500_001))).toBe('upload');
  await until(() => ownEvents(1).length === 3);
  const [bare, long, whole] = squareFeed().map(({ text }) => text);
  expect(bare).toMatch(/^https:\/\/chat\.dadu\.localhost\/uploads\/[\w-]+\.jpeg$/);
  // With the `u` flag the pattern matches whole emojis only, so a cut through the middle of one
  // would fail.
  expect(long).toMatch(/^(😀)+\nhttps:\S+\.jpeg$/u);
  expect(long?.length).toBeLessThanOrEqual(1000);
  expect(whole).toContain(words);
});

test('forged, malformed and future-dated events don’t change the public feed', async () => {
  vi.setSystemTime(NOW_SEC * 1000);
  // `beforeEach` has emptied its sandbox, so a new one with its own notes takes its place. It is
  // stored in `sandbox` so that `afterEach` closes it.
  await sandbox.close();
  sandbox = await startSandbox();
  sandbox.services.social.letTroubleIn();
  replaceWebSocket(connectLocal(sandbox.port));
  await start();
  await until(
    () =>
      reactionsOf(squareFeed().find(({ tags }) => tags.includes('hiking'))?.id ?? '', null).length >
      0,
  );
  const notes = squareFeed();
  const texts = notes.map(({ text }) => text);
  expect(texts.some((text) => /never said|signed by nobody/.test(text))).toBe(false);
  expect(Math.max(...notes.map(({ at }) => at))).toBeLessThanOrEqual(NOW_SEC);
  // A cursor taken from a future-dated event would make later requests skip everything until that
  // time.
  expect(getCursor('square', relay.url)).toBeLessThanOrEqual(NOW_SEC);
  const hike = notes.find(({ tags }) => tags.includes('hiking'));
  // "__proto__" is counted like any other reaction. As a key of a plain object it would get lost.
  expect(reactionsOf(hike?.id ?? '', null).map(({ emoji }) => emoji)).toEqual([
    '❤️',
    '__proto__',
    '👍',
    '🤯',
  ]);
});
