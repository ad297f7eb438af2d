/*
 * Simulates five phones in one group under seeded random posting, joining, restarts and lost
 * connections, then compares each phone's conversation with what was posted. The helpers share
 * `posts`, `codes` and `joinedAt`: `post` and `join` note the fake clock's time, and the final
 * checks split the posts at each phone's join time. Guests who haven't joined during the random
 * steps do so afterwards, once all phones run and are online.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createRelay, keyOf, TestPhone } from '../../app/test-phones.ts';
import { mulberry32 } from '../../core/mulberry32.ts';
import { settings } from '../../settings.ts';
import { buildTransferEnvelope } from '../build-envelope.ts';
import { decodeGroupCode, encodeGroupCode } from '../group-code.ts';
import { contentOf } from '../read-envelope.ts';

// The tests take longer on a busy machine.
vi.setConfig({ testTimeout: 120_000 });

const MINUTE_MS = 60_000;

beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => void vi.useRealTimers());

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);

type Post = { readonly text: string; readonly at: number; readonly isGift: boolean };

test.each([1, 4, 5])(
  'guests who join by a code that is shown again get nothing from before, and all messages since then (%i)',
  async (seed) => {
    // Relays, phones and random choices all draw from this one generator, so the order of the
    // draws is part of the test: an extra one changes everything that follows.
    const random = mulberry32(seed);
    const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)] as T;
    const relays = new Map(
      settings.relays.map((url) => [new URL(url).hostname, createRelay(random)]),
    );
    const phones = ['ann', 'bob', 'cyd', 'dan', 'eve'].map(
      (name) => new TestPhone(keyOf(name), relays, random),
    );
    const [ann, ...guests] = phones as [TestPhone, ...TestPhone[]];
    for (const phone of phones) await phone.start();
    const group = ann.app?.createGroup('party', 'Party', [], ann.key);
    if (!group) throw new Error('no group');
    const codes = [encodeGroupCode(group)];
    // The creator counts as joined at 0, so no post is earlier than her joining.
    const joinedAt = new Map([[ann, 0]]);
    const posts: Post[] = [];
    const groupOn = ({ app }: TestPhone) => app?.getChatState().groups['g:party'];

    async function post(phone: TestPhone): Promise<void> {
      if (!phone.app || !joinedAt.has(phone)) return;
      const isGift = random() < 0.2;
      const text = isGift ? writeGift(posts.length) : `${posts.length}`;
      posts.push({ text, at: Date.now(), isGift });
      await phone.app.postContent(phone.signer(), 'g:party', text);
      await pass(1000);
    }
    function showCode(phone: TestPhone): void {
      const held = groupOn(phone);
      if (held) codes.push(encodeGroupCode(held));
    }
    async function join(phone: TestPhone): Promise<void> {
      // The newest code is listed twice, so about two of three joins use it; the others use the
      // very first code, which may be long outdated.
      const invite = decodeGroupCode(pick([codes[0], codes.at(-1), codes.at(-1)]) ?? '');
      if (!phone.app || !phone.isOnline || joinedAt.has(phone) || !invite) return;
      // The sender's clock counts whole seconds.
      await pass(1000);
      joinedAt.set(phone, Date.now());
      phone.app.joinGroup(phone.signer(), phone.key, invite);
      await pass(5000);
    }
    // Of nine entries, three post, one shows a code, one joins, three stop or start the app, and
    // one switches the connection. The joining entry ignores the phone it is given and picks a
    // guest.
    const acts: ((phone: TestPhone) => unknown)[] = [
      ...[post, post, post, showCode],
      () => join(pick(guests)),
      ...[1, 2, 3].map(() => (phone: TestPhone) => (phone.app ? phone.kill() : phone.start())),
      (phone) => phone.setOnline(!phone.isOnline),
    ];
    await pass(MINUTE_MS);
    for (let step = 0; step < 80; step += 1) {
      await pick(acts)(pick(phones));
      await pass(pick([50, 20_000, 10 * MINUTE_MS]));
    }
    for (const phone of phones) {
      phone.setOnline(true);
      if (!phone.app) await phone.start();
    }
    for (const phone of guests) await join(phone);
    await pass(5 * 60 * MINUTE_MS);

    for (const phone of phones) {
      const held = (phone.app?.getChatState().convs['g:party'] ?? []).map(
        (message) => contentOf(message).text,
      );
      const since = joinedAt.get(phone) ?? 0;
      const where = `on ${phones.indexOf(phone)}`;
      const isHeld = ({ text }: Post) => held.includes(text);
      // Gifts count here too, whereas the next check leaves them out.
      expect(posts.filter(({ at }) => at < since).filter(isHeld), where).toEqual([]);
      const words = posts.filter(({ at, isGift }) => at >= since && !isGift);
      expect(words.filter(isHeld), where).toEqual(words);
    }
  },
);

/**
 * The padded post number makes each gift's text unique, so `isHeld` can't mistake one for another.
 */
const writeGift = (number: number): string =>
  buildTransferEnvelope({
    url: `${settings.payOrigin}/transfer/st_${String(number).padStart(40, '0')}`,
    code: 'ABCD2345',
    assetKey: 'usdc_base',
  });
