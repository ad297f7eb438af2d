/*
 * Sends messages between three test people through rumor, seal and wrap, and compares what the
 * recipient gets with the results of nostr-tools. Only `Date` is faked during the tests, so dates
 * can be compared exactly while promises run normally. The forgery tests put one bad layer inside
 * valid ones, so that the refusal comes from the intended check.
 */
import { unwrapEvent, wrapEvent } from 'nostr-tools/nip59';
import { type NostrEvent as ForeignEvent, getEventHash, verifyEvent } from 'nostr-tools/pure';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type NostrEvent, parseEvent, wireEvent } from './events.ts';
import {
  buildGiftWrappedDm,
  buildGiftWrappedFanout,
  buildRumor,
  lifeSecOf,
  type Rumor,
  sealOf,
  sealRumor,
  unwrapGiftWrap,
  wrapSeal,
} from './gift-wrap.ts';
import { testPerson } from './test-wallet-core.ts';

const NOW_SEC = 1_700_000_000;
const [alice, bob, eve] = await Promise.all([testPerson(), testPerson(), testPerson()]);

// The extra 999 ms show that dates in seconds are rounded down, while `receivedAt` keeps the
// milliseconds.
beforeEach(() => void vi.useFakeTimers({ toFake: ['Date'], now: NOW_SEC * 1000 + 999 }));
afterEach(() => void vi.useRealTimers());

test('only the recipient can open a message', async () => {
  const wrap = await buildGiftWrappedDm(alice, bob.key, 'Grüße\n😀');
  // `sealOf` finds the seal by object identity, so it needs the very wrap that was built, not a
  // copy.
  expect(await unwrapGiftWrap(bob, wrap)).toEqual({
    rumor: {
      pubkey: alice.key,
      created_at: NOW_SEC,
      kind: 14,
      tags: [['p', bob.key]],
      content: 'Grüße\n😀',
    },
    senderPub: alice.key,
    wrapId: wrap.id,
    sealId: sealOf(wrap)?.id,
    rumorId: getEventHash(unwrapEvent(wrap as ForeignEvent, bob.secret)),
    receivedAt: NOW_SEC * 1000 + 999,
  });
  await expect(unwrapGiftWrap(eve, wrap)).rejects.toThrow('nip59: wrap not addressed to us');
  // The new tag passes the address check, but Eve's ECDH with the one-time key gives another
  // conversation key, so decryption fails.
  const readdressed = { ...wrap, tags: [['p', eve.key]] };
  await expect(unwrapGiftWrap(eve, readdressed)).rejects.toThrow('nip44: invalid mac');
});

test('wraps are compatible with other software in both directions', async () => {
  const wrap = await buildGiftWrappedDm(alice, bob.key, 'hello');
  // `verifyEvent` marks the object that it checks, so it gets a copy.
  expect(verifyEvent({ ...wrap } as ForeignEvent)).toBe(true);
  const opened = unwrapEvent(wrap as ForeignEvent, bob.secret);
  expect(opened).toMatchObject({ pubkey: alice.key, content: 'hello' });
  // Even with its id, this rumor has only about 280 bytes, below the smallest limit of 384, so
  // `nameRumor` keeps the id.
  expect(opened.id).toBe(getEventHash(opened));

  const message = { kind: 14, created_at: 5, tags: [['p', bob.key]], content: 'hi' };
  const foreign = parseEvent(JSON.stringify(wrapEvent(message, alice.secret, bob.key)));
  const { rumor } = await unwrapGiftWrap(bob, foreign as NonNullable<typeof foreign>);
  expect(rumor).toEqual({ pubkey: alice.key, ...message });
});

test('each recipient gets a wrap with its own one-time key', async () => {
  const people = [bob, eve, alice];
  const wraps = await buildGiftWrappedFanout(
    alice,
    people.map(({ key }) => key),
    'all',
  );
  expect(new Set(wraps.map(({ pubkey }) => pubkey)).size).toBe(3);
  for (const [index, wrap] of wraps.entries()) {
    const { rumor } = await unwrapGiftWrap(people[index] as typeof bob, wrap);
    expect(rumor.tags).toEqual([['p', people[index]?.key]]);
  }
});

// The draw is taken modulo 172,800: 172,799 is the largest shift, 172,800 gives 0 again, and
// 4,294,967,295 leaves 23,295. At time 1000, a shift of 2000 stops at 0 instead of going negative.
test.each([
  [NOW_SEC, 0, NOW_SEC],
  [NOW_SEC, 172_799, NOW_SEC - 172_799],
  [NOW_SEC, 172_800, NOW_SEC],
  [NOW_SEC, 2 ** 32 - 1, NOW_SEC - 23_295],
  [1000, 2000, 0],
])('at %i with random number %i, both layers are dated %i', async (nowSec, draw, expected) => {
  vi.setSystemTime(nowSec * 1000);
  const random = new Uint8Array(32);
  new DataView(random.buffer).setUint32(0, draw);
  const crypto = { ...alice, random32: async () => random };
  const seal = await sealRumor(crypto, buildRumor(alice.key, bob.key, 'x', 1), bob.key);
  const wrap = await wrapSeal(crypto, seal, bob.key);
  expect([seal.created_at, wrap.created_at]).toEqual([expected, expected]);
});

const honest = buildRumor(alice.key, bob.key, 'pay me', 1);
/**
 * The table below needs this seal while tests are being collected, before `beforeEach` runs, so it
 * is dated by the real clock.
 */
const seal = await sealRumor(alice, honest, bob.key);

// Kind and tags are checked first, then the id, then the signature. So a changed date with the old
// id already fails at the id, and the signature rows need a matching id.
test.each<[string, unknown]>([
  ['malformed seal', null],
  ['malformed seal', []],
  ['malformed seal', { ...seal, kind: 1 }],
  ['malformed seal', { ...seal, tags: [['p', bob.key]] }],
  ['malformed seal', { ...seal, tags: undefined }],
  ['seal id mismatch', { ...seal, created_at: seal.created_at + 1 }],
  ['seal id mismatch', { ...seal, content: 5 }],
  ['seal id mismatch', { ...seal, id: undefined }],
  ['seal signature invalid', { ...seal, sig: 'ab'.repeat(64) }],
  ['seal signature invalid', { ...seal, sig: undefined }],
])('a forged seal is refused with "%s"', async (reason, forged) => {
  const wrap = await wrapSeal(eve, forged as typeof seal, bob.key);
  await expect(unwrapGiftWrap(bob, wrap)).rejects.toThrow(`nip59: ${reason}`);
});

test.each<[string, unknown]>([
  ['seal/rumor pubkey mismatch (impersonation)', honest],
  ['seal/rumor pubkey mismatch (impersonation)', null],
  ['unknown rumor kind', { ...honest, pubkey: eve.key, kind: 15 }],
  ['malformed rumor', { ...honest, pubkey: eve.key, content: 5 }],
  ['malformed rumor', { ...honest, pubkey: eve.key, tags: 'p' }],
])('a forged rumor is refused with "%s"', async (reason, forged) => {
  // The seal is valid and Eve's own. Only the message inside is forged.
  const rumor = { pubkey: eve.key, toJSON: () => forged } as unknown as Rumor;
  // `JSON.stringify` calls `toJSON`, which `nameRumor` copies along with the other fields. So the
  // forged value is encrypted, while the seal still takes its `pubkey` from Eve.
  const wrap = await wrapSeal(eve, await sealRumor(eve, rumor, bob.key), bob.key);
  expect(parseEvent(wireEvent(wrap))).toEqual(wrap);
  await expect(unwrapGiftWrap(bob, wrap)).rejects.toThrow(`nip59: ${reason}`);
});

test('a wrap’s expiry is counted from its backdated time, also after it was renewed', async () => {
  const expiryOf = ({ created_at, tags }: NostrEvent) =>
    tags.flatMap(([name, at]) => (name === 'expiration' ? [Number(at) - created_at] : []));
  const wrap = await buildGiftWrappedDm(alice, bob.key, 'Are you there?', NOW_SEC, 86_400);
  const seal = sealOf(wrap);
  const renewed = seal && (await wrapSeal(alice, seal, bob.key, lifeSecOf(wrap)));
  // 2 days of backdating plus 1 day of life make 3. `lifeSecOf` takes the 2 days off again;
  // otherwise a renewal would add them twice.
  expect([wrap, renewed ?? wrap].map(expiryOf)).toEqual([[3 * 86_400], [3 * 86_400]]);
  expect(expiryOf(await buildGiftWrappedDm(alice, alice.key, 'to my phones'))).toHaveLength(1);
  expect(expiryOf(await buildGiftWrappedDm(alice, bob.key, 'Hello'))).toEqual([]);
});
