/*
 * Runs the chat apps of several people against simulated relays and compares what their phones
 * show in the end. The random tests share a pattern: phones write, join, lock, lose the network or
 * end while fake time passes, then the faults are removed, time passes for delivery, and chats and
 * member lists are compared. Choices are drawn from a seeded source, so a failing seed can be run
 * again. Phones with the same key belong to one person, and the phones of a test share its relays.
 * Nothing that waits for a timer happens unless the test lets time pass.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildClaimedNote, buildGroupMessage } from '../chat/build-envelope.ts';
import { getChatState, setChatOwner } from '../chat/chat-store.ts';
import { refileSent } from '../chat/engine/refile-sent.ts';
import { contentOf } from '../chat/read-envelope.ts';
import { mulberry32 } from '../core/mulberry32.ts';
import { buildGiftWrappedDm, sealOf } from '../core/nostr/gift-wrap.ts';
import { settings } from '../settings.ts';
import { createRelay, keyOf, TestPhone } from './test-phones.ts';

// The tests take longer on a busy machine.
vi.setConfig({ testTimeout: 120_000 });

const MINUTE_MS = 60_000;
const DAY_MS = 1440 * MINUTE_MS;

// The fixed start gives messages the same dates in each run.
beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => void vi.useRealTimers());

/**
 * The async variant lets promises settle between timers. Otherwise the code that awaits something
 * in the apps would fall behind the clock.
 */
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

/**
 * The relays are keyed by host name, one for each address in the settings.
 */
const createRelays = (random: () => number) =>
  new Map(settings.relays.map((url) => [new URL(url).hostname, createRelay(random)]));

async function startPhones(random: () => number, names: readonly string[]) {
  const relays = createRelays(random);
  const phones = names.map((name) => new TestPhone(keyOf(name), relays, random));
  // The phones start one after the other, so that they draw from the shared random source in a
  // fixed order.
  for (const phone of phones) await phone.start();
  return { relays, phones };
}

async function startPair(random: () => number) {
  const { relays, phones } = await startPhones(random, ['ann', 'bob']);
  const [ann, bob] = phones as [TestPhone, TestPhone];
  return { relays, ann, bob };
}

test('old messages arrive in order while the user reads them, even if the app ends in between', async () => {
  const random = mulberry32(1);
  const relays = createRelays(random);
  const [ann, bob] = [
    new TestPhone(keyOf('ann'), relays, random),
    new TestPhone(keyOf('bob'), relays, random),
  ];
  await ann.start();
  // The 80 messages are written 5 s apart, so nearly seven minutes of chat lie waiting before
  // Bob's phone starts for the first time.
  for (let at = 0; at < 80; at += 1) {
    const wrap = await ann.app?.sendDm(ann.signer(), bob.key, `${at}`);
    if (wrap) ann.app?.engine.publish(wrap);
    await pass(5000);
  }
  const textsOfBob = () => bob.app?.getChatState().convs[ann.key]?.map(({ text }) => text) ?? [];
  async function readUntil(count: number): Promise<void> {
    // There is no limit here: if a message were lost, the loop would go on until the test times
    // out.
    while (textsOfBob().length < count) {
      await pass(20);
      bob.app?.markConversationRead(ann.key);
    }
  }
  await bob.start();
  await readUntil(30);
  await pass(200);
  // Some messages must still be missing, or ending the app now wouldn't interrupt anything.
  expect(textsOfBob().length).toBeLessThan(80);
  bob.kill();
  await bob.start();
  await readUntil(80);
  // The comparison covers order and number, so a gap or a duplicate fails as well.
  expect(textsOfBob()).toEqual(Array.from({ length: 80 }, (_, at) => `${at}`));
});

test.each([1, 43, 54])(
  'each message reaches its recipients exactly once, whatever fails on phones and relays (%i)',
  async (seed) => {
    const random = mulberry32(seed);
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const relays = createRelays(random);
    const people = ['ann', 'bob', 'cyd'].map(keyOf);
    // The first person has two phones with the same recovery phrase.
    const phones = [people[0], ...people].map((key = '') => new TestPhone(key, relays, random));
    for (const phone of phones) await phone.start();
    phones[0]?.app?.createGroup('trip', 'Trip', people, phones[0].key);
    // The sender is kept as a phone, not as a key, because the two phones of the first person are
    // expected to show different messages.
    const sent: { text: string; from: TestPhone; to: readonly string[] }[] = [];

    async function write(from: TestPhone): Promise<void> {
      const { app } = from;
      if (!app || !from.isOpen) return;
      const text = `message ${sent.length}`;
      // About four in ten messages go to the group, if this phone knows it. The others go to one
      // other person.
      const group = random() < 0.4 && app.getChatState().groups['g:trip'];
      const to = group ? group.members : [pick(people.filter((key) => key !== from.key))];
      // Noted before sending, so that the next message gets a new number even if this one fails.
      sent.push({ text, from, to });
      const wraps = group
        ? await app.sendGroupMessage(from.signer(), group, buildGroupMessage(group, text))
        : [await app.sendDm(from.signer(), to[0] ?? '', text)];
      for (const wrap of wraps ?? []) if (wrap) app.engine.publish(wrap);
    }
    // Eight of the twelve entries write, so about two thirds of the steps do, and the rest cause
    // trouble.
    const acts: ((phone: TestPhone) => unknown)[] = [
      ...Array.from({ length: 8 }, () => write),
      (phone) => (phone.app ? phone.kill() : phone.start()),
      (phone) => (phone.isOpen ? phone.lock() : phone.unlock()),
      (phone) => phone.setOnline(!phone.isOnline),
      () => {
        const relay = pick([...relays.values()]);
        relay.badness = random() * 0.5;
        relay.isUp = !relay.isUp;
        // The phones hang up when the relay has just gone down. When it comes back, nothing is
        // done to them here.
        for (const phone of phones) if (!relay.isUp) phone.hangUp();
      },
    ];
    for (let step = 0; step < 200; step += 1) {
      await pick(acts)(pick(phones));
      // After 50 ms the next step can hit work that is still going on, while ten minutes leave
      // time for retries.
      await pass(pick([50, 1000, 20_000, 10 * MINUTE_MS]));
    }

    for (const relay of relays.values()) Object.assign(relay, { isUp: true, badness: 0 });
    for (const phone of phones) phone.kill();
    // The phones are off while the clock jumps by a day, and no timers run, so they have to catch
    // up when they start.
    vi.setSystemTime(Date.now() + DAY_MS);
    for (const phone of phones) {
      phone.setOnline(true);
      await phone.start();
    }
    await pass(90 * MINUTE_MS);
    // A new phone with Bob's key, which starts after the trouble is over and has to get its chats
    // from the relays.
    const restored = new TestPhone(keyOf('bob'), relays, random);
    await restored.start();
    await pass(MINUTE_MS);

    const listsOf = ({ app }: TestPhone) => Object.values(app?.getChatState().convs ?? {});
    const textsOf = (phone: TestPhone) => {
      const messages = listsOf(phone).flat();
      return messages.map((message) => contentOf(message).text);
    };
    // If the app ends while a message is being sent, its text returns to the input field. Such messages
    // don't count.
    const shown = sent.filter(({ text, from }) => textsOf(from).includes(text));
    // Makes sure that the comparisons below have enough messages to work on.
    expect(shown.length).toBeGreaterThan(20);
    for (const phone of [...phones, restored]) {
      // A message belongs on the phone that wrote it and on the phones of its recipients. The
      // writer's other phone must not show it: what phones[0] writes is not expected on phones[1].
      const expected = shown.filter(
        ({ from, to }) => from === phone || (from.key !== phone.key && to.includes(phone.key)),
      );
      // A recipient may hold a message that its sender no longer shows. Such texts are left out on
      // both sides.
      const held = textsOf(phone).filter((text) => shown.some((one) => one.text === text));
      // Sorting ignores the order of arrival but keeps duplicates, so a message shown twice fails.
      expect(held.toSorted()).toEqual(expected.map(({ text }) => text).toSorted());
      // Nothing may be left waiting to be sent.
      expect(phone.app?.getEventQueue().size).toBe(0);
    }
    for (const dates of listsOf(restored).map((list) => list.map(({ at }) => at))) {
      expect(dates).toEqual(dates.toSorted());
    }
  },
);

/** A group message as earlier versions sent it, without the dates of the name and of the members. */
function writeAsBefore(text: string): string {
  const { na, js, ...older } = JSON.parse(text);
  return JSON.stringify(older);
}

test.each([15, 26, 340, 359])(
  'all members of a group see the same members, name and messages (%i)',
  async (seed) => {
    const random = mulberry32(seed);
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const relays = createRelays(random);
    const [ann, bob, cyd] = ['ann', 'bob', 'cyd'].map(keyOf) as [string, string, string];
    const phones = [ann, ann, bob, cyd].map((key) => new TestPhone(key, relays, random));
    // The first two phones are both Ann's, who creates the group. The third is Bob's, whose
    // messages are rewritten to the earlier form before they are sent.
    const [first, second, older, last] = phones as [TestPhone, TestPhone, TestPhone, TestPhone];
    for (const phone of phones) await phone.start();
    const sent: { text: string; from: TestPhone; to: readonly string[]; at: number }[] = [];
    const joinedAt = new Map<TestPhone, number>();
    const groupOf = ({ app }: TestPhone) => app?.getChatState().groups['g:trip'];

    async function write(phone: TestPhone): Promise<void> {
      const { app, isOpen } = phone;
      const group = groupOf(phone);
      if (!app || !isOpen || !group) return;
      // The text starts with the number of the phone and goes on with a padded count, so that
      // sorting the texts of one phone gives the order of writing. With 7 messages noted so far,
      // phones[2] writes "2 0007".
      const text = `${phones.indexOf(phone)} ${String(sent.length).padStart(4, '0')}`;
      sent.push({ text, from: phone, to: group.members, at: Date.now() });
      const message = buildGroupMessage(group, text, keyOf(text));
      const isOlder = phone === older;
      const wraps = await app.sendGroupMessage(
        phone.signer(),
        group,
        isOlder ? writeAsBefore(message) : message,
      );
      for (const wrap of wraps ?? []) app.engine.publish(wrap);
    }
    async function burst(phone: TestPhone): Promise<void> {
      // Writes one to seven messages: a start of 2.4 goes on with 1.4 and 0.4, which makes three.
      // The clock stands still meanwhile, so the order can't rest on the time of writing alone.
      for (let left = 1 + random() * 6; left > 0; left -= 1) await write(phone);
    }
    const join = async (phone: TestPhone) => {
      if (!phone.app || !phone.isOpen || groupOf(phone)) return;
      // The app may end before it has stored the group. The phone then joins again.
      joinedAt.set(phone, joinedAt.get(phone) ?? Date.now());
      phone.app.joinGroup(phone.signer(), phone.key, {
        id: 'trip',
        name: 'Trip',
        members: [ann],
        creator: ann,
      });
    };
    // Six of the twelve entries write bursts. Joining is left to Bob and Cyd, renaming to Ann's
    // two phones.
    const acts: ((phone: TestPhone) => unknown)[] = [
      ...Array.from({ length: 6 }, () => burst),
      () => join(pick([older, last])),
      () => {
        const phone = pick([first, second]);
        if (phone.isOpen) phone.app?.renameGroup('trip', `Trip ${Math.floor(random() * 1000)}`);
      },
      (phone) => (phone.app ? phone.kill() : phone.start()),
      (phone) => (phone.isOpen ? phone.lock() : phone.unlock()),
      (phone) => phone.setOnline(!phone.isOnline),
      () => {
        pick([...relays.values()]).badness = random() * 0.5;
      },
    ];
    // The group starts with Ann alone, on one of her phones. The other one has to learn of it
    // through the relays.
    first.app?.createGroup('trip', 'Trip', [], ann);
    for (let step = 0; step < 110; step += 1) {
      await pick(acts)(pick(phones));
      await pass(pick([50, 1000, 20_000, 10 * MINUTE_MS]));
    }
    for (const relay of relays.values()) relay.badness = 0;
    for (const phone of phones) {
      phone.kill();
      phone.setOnline(true);
      await phone.start();
      // Does nothing on a phone that already has the group, so this is for those who haven't
      // joined in the random steps.
      await join(phone);
    }
    // If only one relay accepted a message, and didn't pass it on, the message is found when all relays
    // are searched.
    await pass(3 * 60 * MINUTE_MS);
    // One more message from each phone after the calm, with time to spread before the lists are
    // compared.
    for (const phone of phones) await write(phone);
    await pass(3 * 60 * MINUTE_MS);

    const textsOf = ({ app }: TestPhone) =>
      (app?.getChatState().convs['g:trip'] ?? []).map((message) => contentOf(message).text);
    const groups = phones.map(groupOf);
    expect(groups.map((group) => group?.members.toSorted())).toEqual(
      phones.map(() => [ann, bob, cyd].toSorted()),
    );
    // The set would also have one entry if no phone had the group, but the check of the members
    // above rules that out.
    expect(new Set(groups.map((group) => group?.name)).size).toBe(1);
    for (const phone of phones) {
      const messages = phone.app?.getChatState().convs['g:trip'] ?? [];
      const texts = textsOf(phone);
      for (const from of phones) {
        const own = texts.filter((text) => text.startsWith(`${phones.indexOf(from)} `));
        // If the app ends while a message is being sent, its text may return to the input field without
        // reaching anybody.
        const shown = sent.filter((one) => one.from === from && textsOf(from).includes(one.text));
        // On the writer's other phone both lists of expected texts are empty, so the last check
        // demands that none of these messages are there.
        const isSecond = from !== phone && from.key === phone.key;
        const textsWhere = (isWanted: (one: (typeof sent)[number]) => boolean) =>
          isSecond ? [] : shown.filter(isWanted).map(({ text }) => text);
        // The recipients are those whom the sender knew as members at the time of writing, which
        // may be fewer than the members in the end.
        const isFor = ({ to }: (typeof sent)[number]) => from === phone || to.includes(phone.key);
        // Messages of the same second get different dates, so the limit is a few seconds earlier.
        const since = (joinedAt.get(phone) ?? 0) - 10_000;
        const where = `on ${phones.indexOf(phone)}`;
        // A member whom the others didn't know at first also gets what was written since he joined.
        expect(own, where).toEqual([...new Set(own)].toSorted());
        // This is the lower bound: what was addressed to this person must be there. The check
        // below is the upper bound: nothing else may be there, except messages written since he
        // joined.
        expect(own, where).toEqual(expect.arrayContaining(textsWhere(isFor)));
        const all = textsWhere((one) => isFor(one) || one.at >= since);
        expect(all, where).toEqual(expect.arrayContaining(own));
      }
      // Collects who is announced as a new member. A note without a key of its own speaks for its
      // sender.
      const joined = messages.flatMap((message) => {
        const { envelope } = contentOf(message);
        return envelope?.t === 'joined' ? [envelope.pk ?? message.sender] : [];
      });
      // Nobody may be announced twice in the same chat.
      expect(joined).toEqual([...new Set(joined)]);
    }
  },
);

test('two people who join with the same code learn of each other, even while the creator is offline', async () => {
  const { phones } = await startPhones(mulberry32(3), ['ann', 'bob', 'cyd', 'dan']);
  const [ann, bob, cyd, dan] = phones as [TestPhone, TestPhone, TestPhone, TestPhone];
  // The code names just Ann and Bob, so Cyd and Dan can't learn of each other from it.
  const invite = { id: 'trip', name: 'Trip', members: [ann.key, bob.key], creator: ann.key };
  const join = (phone: TestPhone) => phone.app?.joinGroup(phone.signer(), phone.key, invite);
  const sizeOn = ({ app }: TestPhone) => app?.getChatState().groups['g:trip']?.members.length;
  // The wallet is locked, and Bob writes nothing after joining.
  bob.lock();
  join(bob);
  await pass(MINUTE_MS);
  // Ann's phone never created the group, and Bob's news can't leave his locked phone, so she has
  // no group at all yet.
  expect(sizeOn(ann)).toBeUndefined();
  await bob.unlock();
  await pass(MINUTE_MS);
  expect(sizeOn(ann)).toBe(2);
  ann.setOnline(false);
  for (const phone of [cyd, dan]) join(phone);
  await pass(9000);
  // At first each of the two knows Ann, Bob and himself. A minute later the two have learned of
  // each other as well, while Ann is still offline.
  expect([cyd, dan].map(sizeOn)).toEqual([3, 3]);
  await pass(MINUTE_MS);
  expect([bob, cyd, dan].map(sizeOn)).toEqual([4, 4, 4]);
  ann.setOnline(true);
  await pass(2 * MINUTE_MS);
  // Back online, Ann catches up with what she missed.
  expect(sizeOn(ann)).toBe(4);
});

test.each([1, 3, 13])(
  'guests who join by code get all messages since then, whichever phones were off (%i)',
  async (seed) => {
    const random = mulberry32(seed);
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const names = ['ann', 'bob', 'cyd', 'dan', 'eve'];
    const { relays, phones } = await startPhones(random, names);
    const [ann, ...guests] = phones as [TestPhone, ...TestPhone[]];
    const invite = ann.app?.createGroup('class', 'Class', [], ann.key);
    if (!invite) throw new Error('no group');
    // Ann counts as a member since time 0, so she must have all messages.
    const joinedAt = new Map([[ann, 0]]);
    const sent: { text: string; from: TestPhone; at: number }[] = [];

    async function write(phone: TestPhone): Promise<void> {
      // Guests write nothing before they have joined.
      if (!phone.app || !joinedAt.has(phone)) return;
      const text = `${sent.length}`;
      sent.push({ text, from: phone, at: Date.now() });
      await phone.app.postContent(phone.signer(), 'g:class', text);
      await pass(1000);
    }
    async function join(phone: TestPhone): Promise<void> {
      // A guest needs a running app and a network to join, and he joins once.
      if (!phone.app || !phone.isOnline || joinedAt.has(phone)) return;
      if (invite) phone.app.joinGroup(phone.signer(), phone.key, invite);
      // The time is noted before any time passes, so messages written during the following wait
      // already count for him.
      joinedAt.set(phone, Date.now());
      await pass(5000);
    }
    // Of the nine entries, three write and three end or start an app, so phones are often off when
    // something is sent.
    const acts: ((phone: TestPhone) => unknown)[] = [
      ...[write, write, write],
      () => join(pick(guests)),
      ...[1, 2, 3].map(() => (phone: TestPhone) => (phone.app ? phone.kill() : phone.start())),
      (phone) => phone.setOnline(!phone.isOnline),
      () => {
        pick([...relays.values()]).badness = random() * 0.3;
      },
    ];
    await pass(MINUTE_MS);
    for (let step = 0; step < 80; step += 1) {
      await pick(acts)(pick(phones));
      await pass(pick([50, 20_000, 10 * MINUTE_MS]));
    }
    for (const relay of relays.values()) relay.badness = 0;
    for (const phone of phones) {
      phone.setOnline(true);
      if (!phone.app) await phone.start();
    }
    // Guests who haven't joined yet do so now, with running apps and a network. For the others the
    // call does nothing.
    for (const phone of guests) await join(phone);
    await pass(5 * 60 * MINUTE_MS);
    for (const phone of phones) {
      const held = (phone.app?.getChatState().convs['g:class'] ?? []).map(contentOf);
      // Notes such as those about joining carry an envelope, while the written messages don't, so
      // this leaves the texts of the test.
      const texts = held.flatMap(({ text, envelope }) => (envelope ? [] : text));
      const since = joinedAt.get(phone) ?? 0;
      const all = sent.filter(({ at }) => at >= since).map(({ text }) => text);
      // The lists must match exactly: a message from before the phone joined fails the test just
      // as a missing or doubled one does.
      expect(texts.toSorted(), `on ${phones.indexOf(phone)}`).toEqual(all.toSorted());
      expect(phone.app?.getChatState().groups['g:class']?.members).toHaveLength(phones.length);
    }
  },
);

test.each([
  ['if he knows the creator', true, 4],
  ['but not in a group of strangers', false, 3],
])('a member who never writes announces new members, %s', async (_, isFriend, size) => {
  const { phones } = await startPhones(mulberry32(3), ['ann', 'bob', 'cyd', 'dan']);
  const [ann, bob, cyd, dan] = phones as [TestPhone, TestPhone, TestPhone, TestPhone];
  // By writing to Ann first, Bob makes her somebody he knows. In the other case the creator is a
  // stranger to him.
  if (isFriend) await bob.app?.postContent(bob.signer(), ann.key, 'Hello');
  const invite = ann.app?.createGroup('trip', 'Trip', [bob.key], ann.key);
  await ann.app?.postContent(ann.signer(), 'g:trip', 'Who comes along?');
  await pass(MINUTE_MS);
  // With Ann's phone off, Bob's is the one left that can tell Cyd and Dan of each other.
  ann.kill();
  for (const phone of [cyd, dan]) {
    if (invite) phone.app?.joinGroup(phone.signer(), phone.key, invite);
  }
  await pass(2 * MINUTE_MS);
  const sizeOn = ({ app }: TestPhone) => app?.getChatState().groups['g:trip']?.members.length;
  // Four are Ann, Bob and both guests. With three, a guest has Ann, Bob and himself but hasn't
  // heard of the other guest.
  expect([cyd, dan].map(sizeOn)).toEqual([size, size]);
});

test('everybody who joins a full group is told so, however late, and learns nothing about the group', async () => {
  const random = mulberry32(5);
  const relays = createRelays(random);
  const ann = new TestPhone(keyOf('ann'), relays, random);
  const guests = Array.from(
    { length: 6 },
    (_, at) => new TestPhone(keyOf(`${at}`), relays, random),
  );
  for (const phone of [ann, ...guests]) await phone.start();
  // Fifteen others and Ann make 16 members, which leaves no room for a guest.
  const others = Array.from({ length: 15 }, (_, at) => keyOf(`member ${at}`));
  // The real name differs from the one in the guests' code, so the test can tell whether it leaks
  // to them.
  ann.app?.createGroup('trip', 'Secret', others, ann.key);
  await pass(MINUTE_MS);
  ann.kill();
  // The guests know the group from an old invite code.
  const invite = { id: 'trip', name: 'Trip', members: others.slice(0, 9), creator: ann.key };
  for (const phone of guests) phone.app?.joinGroup(phone.signer(), phone.key, invite);
  await pass(MINUTE_MS);
  // The requests wait on the relays for twenty days while Ann's app is off.
  vi.setSystemTime(Date.now() + 20 * DAY_MS);
  await ann.start();
  await pass(2000);
  // The app ends before it has written the answers, and again before any relay has them.
  ann.kill();
  await ann.start();
  await pass(1000);
  ann.setOnline(false);
  await pass(MINUTE_MS);
  ann.kill();
  ann.setOnline(true);
  await ann.start();
  await pass(MINUTE_MS);
  const chatOf = ({ app }: TestPhone) => app?.getChatState();
  for (const phone of guests) {
    // The guests keep the name and the ten members from their code, and aren't on the list
    // themselves. The comparison of the members is exact, so an extra name would fail.
    expect(chatOf(phone)?.groups['g:trip']).toMatchObject({
      name: 'Trip',
      members: [ann.key, ...others.slice(0, 9)],
    });
    const last = chatOf(phone)?.convs['g:trip']?.at(-1);
    expect(last && contentOf(last).text).toBe('This group is full.');
  }
  expect(chatOf(ann)?.groups['g:trip']?.members).toEqual([ann.key, ...others]);
  // The requests leave no chats behind on the creator's phone.
  expect(chatOf(ann)?.convs).toEqual({});
});

test.each([1, 2, 3])(
  'if too many people join at once, all of them learn who is a member (%i)',
  async (seed) => {
    const random = mulberry32(seed);
    // Gives a whole number from 0 to count - 1, so draw(3) > 0 is true in two of three cases.
    const draw = (count: number) => Math.floor(random() * count);
    const relays = createRelays(random);
    // Two phones for Ann and one for each of 19 guests: 20 people for 16 places.
    const names = ['ann', 'ann', ...Array.from({ length: 19 }, (_, at) => `guest ${at}`)];
    const phones = names.map((name) => new TestPhone(keyOf(name), relays, random));
    const [ann, second, ...guests] = phones as [TestPhone, TestPhone, ...TestPhone[]];
    for (const phone of phones) await phone.start();
    ann.app?.createGroup('trip', 'Trip', [], ann.key);
    await pass(MINUTE_MS);
    const invite = { id: 'trip', name: 'Trip', members: [ann.key], creator: ann.key };
    // The creator's two phones learn of the guests in different orders.
    for (const [at, phone] of guests.entries()) {
      for (const own of [ann, second]) own.setOnline(draw(3) > 0);
      phone.app?.joinGroup(phone.signer(), phone.key, invite);
      await pass(1000 * (1 + draw(3)));
      // Every fourth guest's app ends soon after joining and starts again, so the answer may find
      // it in the middle of a restart.
      if (at % 4 === 0) phone.kill();
      if (at % 4 === 0) await phone.start();
    }
    for (const own of [ann, second]) own.setOnline(true);
    await pass(10 * MINUTE_MS);
    const chatOf = ({ app }: TestPhone) => app?.getChatState();
    const membersOn = (phone: TestPhone) => chatOf(phone)?.groups['g:trip']?.members.toSorted();
    const members = membersOn(ann);
    // Ann and 15 guests are in, which leaves four guests outside.
    expect(members).toHaveLength(16);
    for (const phone of phones) {
      const isIn = members?.includes(phone.key);
      // A guest's own list must agree with the creator's on whether he is in, so nobody who was
      // turned away still counts himself as a member.
      expect(membersOn(phone)?.includes(phone.key)).toBe(isIn);
      // Members must agree on the whole list. Those outside just need to be told that the group is
      // full.
      if (isIn) expect(membersOn(phone)).toEqual(members);
      const texts = chatOf(phone)?.convs['g:trip']?.map((message) => contentOf(message).text);
      if (!isIn) expect(texts).toContain('This group is full.');
    }
  },
);

test('a member with a wrong list of members is corrected by the creator', async () => {
  const { ann, bob } = await startPair(mulberry32(1));
  const others = Array.from({ length: 15 }, (_, at) => keyOf(`${at}`));
  // Both lists hold Bob and 14 others, so each makes 16 people with Ann. They differ in one
  // person: the first lacks the last of the fifteen, the second lacks the first.
  const [first, second] = [others.slice(0, 14), others.slice(1)].map((some) => [bob.key, ...some]);
  const group = ann.app?.createGroup('trip', 'Trip', first ?? [], ann.key);
  // Bob's app is given the same group with the same creator, but with the wrong list, which his
  // message then carries to Ann.
  const wrong = bob.app?.createGroup('trip', 'Trip', second ?? [], ann.key);
  if (!group || !wrong) throw new Error('no group');
  const text = buildGroupMessage(wrong, 'hi');
  const wraps = await bob.app?.sendGroupMessage(bob.signer(), wrong, text);
  for (const wrap of wraps ?? []) bob.app?.engine.publish(wrap);
  await pass(2000);
  // Ann's clock was an hour ahead and is corrected now.
  vi.setSystemTime(Date.now() - 60 * MINUTE_MS);
  await pass(MINUTE_MS);
  const held = bob.app?.getChatState().groups['g:trip'];
  // The correction must reach Bob although Ann's clock now shows an earlier time than when his
  // message was sent.
  expect(held?.members.toSorted()).toEqual(group.members.toSorted());
});

test('if the creator joins his group by an old code on a new phone, the group keeps its new name', async () => {
  const random = mulberry32(1);
  const relays = createRelays(random);
  const phones = [1, 2].map(() => new TestPhone(keyOf('ann'), relays, random));
  const [ann, second] = phones as [TestPhone, TestPhone];
  for (const phone of phones) await phone.start();
  // Offline from here on, the second phone hears nothing of the group or of its new name before it
  // uses the code.
  second.setOnline(false);
  const invite = ann.app?.createGroup('trip', 'Old', [keyOf('bob')], ann.key);
  await pass(1000);
  ann.app?.renameGroup('trip', 'New');
  await pass(MINUTE_MS);
  // The code still says 'Old', and the phone joins with the creator's own key. Even so, the name
  // given later must win on both phones.
  if (invite) second.app?.joinGroup(second.signer(), second.key, invite);
  second.setOnline(true);
  await pass(10 * MINUTE_MS);
  const nameOn = ({ app }: TestPhone) => app?.getChatState().groups['g:trip']?.name;
  expect(phones.map(nameOn)).toEqual(['New', 'New']);
});

test('after a restart, unsent notes to the user’s own phones aren’t filed as messages', async () => {
  const phone = new TestPhone(keyOf('ann'), new Map(), mulberry32(1));
  // The phone is never started, so it is set to open by hand.
  phone.isOpen = true;
  // This test works on the chat store of the module itself, not on one that belongs to a phone's
  // app.
  setChatOwner(phone.key);
  for (const text of ['a note to myself', buildClaimedNote('st_1', 'trip')]) {
    const event = await buildGiftWrappedDm(phone.signer(), phone.key, text);
    const seal = sealOf(event) ?? undefined;
    // Passes the event on as an entry of the queue that no relay has accepted, as it would be
    // found after a restart.
    await refileSent(phone.signer(), [{ event, seal, relays: [], queuedAt: 0 }]);
  }
  // Both texts go to the user's own key, but just the first is a message. The list is compared in
  // full, so a second entry would fail.
  expect(getChatState().convs).toMatchObject({ [phone.key]: [{ text: 'a note to myself' }] });
});

test.each([
  ['the user’s', 'ann'],
  ['a friend’s', 'cyd'],
])('a group that strangers invent in %s name gets no answer', async (_, name) => {
  const { relays, ann, bob } = await startPair(mulberry32(1));
  const [creator, friend] = [keyOf(name), keyOf('cyd')];
  // Makes Cyd somebody whom Ann has written to, so that a group in Cyd's name seems to come from a
  // friend.
  await ann.app?.postContent(ann.signer(), friend, 'Hello');
  const write = async (members: readonly string[]) => {
    const group = { id: 'trip', name: 'Trip', members, creator, createdAt: 0 };
    const text = buildGroupMessage(group, 'hi');
    // Bob sends the message to Ann alone, while the text inside claims the longer list of members.
    const wraps = await bob.app?.sendGroupMessage(
      bob.signer(),
      { ...group, members: [ann.key] },
      text,
    );
    for (const wrap of wraps ?? []) bob.app?.engine.publish(wrap);
    await pass(2 * MINUTE_MS);
  };
  const strangers = Array.from({ length: 16 }, (_, at) => keyOf(`${at}`));
  // The lists change from message to message: nobody else, one stranger, another one, sixteen at
  // once, and the last two again. Each change could tempt Ann's phone to write to the people
  // named.
  for (const some of [
    [],
    strangers.slice(0, 1),
    strangers.slice(1, 2),
    strangers,
    strangers.slice(14),
  ])
    await write([creator, ann.key, bob.key, ...some]);
  // The claimed people are more than 16, but Ann's list stops there.
  expect(ann.app?.getChatState().groups['g:trip']?.members).toHaveLength(16);
  // The p tag names the recipient of an event. Anybody but Ann and Cyd counts as a stranger here,
  // including Bob.
  const isForStranger = ({ tags }: { tags: readonly (readonly string[])[] }) =>
    tags.some(([tag, value = '']) => tag === 'p' && ![ann.key, friend].includes(value));
  for (const { store } of relays.values()) {
    // Kind 1059 is the gift wrap of Nostr, in which messages travel. The relays may hold none for
    // a stranger.
    expect(store.find([{ kinds: [1059] }]).filter(isForStranger)).toEqual([]);
  }
});

test('a day of messages costs less than fourteen times their size in traffic, although connections break often', async () => {
  const random = mulberry32(7);
  const { ann, bob } = await startPair(random);
  let written = 0;
  async function write(): Promise<number> {
    const wrap = await ann.app?.sendDm(ann.signer(), bob.key, `message ${written}`);
    if (wrap) ann.app?.engine.publish(wrap);
    written += 1;
    // The size of the message as a relay sends it to a phone, with a subscription name of 13
    // characters. It is counted once, however many relays deliver it.
    return JSON.stringify(['EVENT', bob.key.slice(0, 13), wrap]).length;
  }
  // Two days of messages before the measured day.
  for (let at = 0; at < 100; at += 1) {
    await write();
    await pass(30 * MINUTE_MS);
  }
  // The earlier messages are in the chat by now but don't count towards the traffic. They matter
  // because a phone that loaded them again after each break would exceed the limit.
  bob.loadedBytes = 0;
  let newBytes = 0;
  // Of fifty messages, ten arrive before a start, thirty while the phone has no network, and ten at once.
  for (let at = 0; at < 50; at += 1) {
    // The remainder decides: 0 ends the app, 1 to 3 take away the network, and 4 leaves the phone
    // connected.
    if (at % 5 === 0) bob.kill();
    else if (at % 5 < 4) bob.setOnline(false);
    newBytes += await write();
    await pass(MINUTE_MS);
    if (!bob.app) await bob.start();
    bob.setOnline(true);
    // Each message causes a push.
    bob.app?.engine.poll();
    // With the minute above, a round takes 29 minutes, so fifty rounds make a little more than a
    // day.
    await pass(28 * MINUTE_MS);
  }
  // All 150 messages must be there, so that low traffic can't come from missing ones.
  expect(bob.app?.getChatState().convs[ann.key]).toHaveLength(written);
  // If the fifty messages had 50,000 bytes together, Bob's phone would have to load less than
  // 700,000.
  expect(bob.loadedBytes / newBytes).toBeLessThan(14);
});
