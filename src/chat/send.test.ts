/*
 * Sends messages as ann and compares three results: the wraps that are returned, what the chat
 * store has filed and what the event queue holds. Bob and cyd open the wraps with their own keys,
 * so the text and the dates are checked from the recipients' side. Before each test the store is
 * handed to ann again. The dates that `send.ts` remembers live on from test to test, so no test
 * expects a fixed date.
 */
import { beforeEach, expect, test } from 'vitest';
import { getEventQueue } from '../core/nostr/event-queue.ts';
import { unwrapGiftWrap } from '../core/nostr/gift-wrap.ts';
import { testPerson } from '../core/nostr/test-wallet-core.ts';
import { buildGroupMessage } from './build-envelope.ts';
import { getChatState, setChatOwner, subscribeChat } from './chat-store.ts';
import { dateOf } from './filing.ts';
import { sendDm, sendGroupMessage } from './send.ts';

const [ann, bob, cyd] = await Promise.all([testPerson(), testPerson(), testPerson()]);
const group = { id: 'g1', name: 'G', members: [bob.key, ann.key, cyd.key], creator: bob.key };
const locked = { ...ann, myPubkey: () => Promise.reject(new Error('no session')) };

beforeEach(() => {
  // With null in between, the next line is a change of owner even if ann was the owner already.
  setChatOwner(null);
  setChatOwner(ann.key);
});

test('a message is filed under its wrap’s id, and the recipient can open the wrap', async () => {
  const wrap = await sendDm(ann, bob.key, 'hello');
  if (!wrap) throw new Error('not sent');
  expect(await unwrapGiftWrap(bob, wrap)).toMatchObject({ rumor: { content: 'hello' } });
  const [message] = getChatState().convs[bob.key] ?? [];
  expect(message).toMatchObject({ wrapId: wrap.id, mine: true, text: 'hello' });
  expect(message).not.toHaveProperty('sender');
});

test('a group message reaches every other member and is filed once', async () => {
  const wraps = await sendGroupMessage(ann, { ...group, createdAt: 0 }, 'hello');
  // Ann is filtered out of bob, ann, cyd, and the wraps keep the order of the members.
  expect(wraps?.map(({ tags }) => tags)).toEqual([[['p', bob.key]], [['p', cyd.key]]]);
  const [first] = wraps ?? [];
  // `toMatchObject` wants arrays of equal length, so a copy filed for each wrap would fail here.
  expect(getChatState().convs).toMatchObject({
    'g:g1': [{ wrapId: first?.id, mine: true, text: 'hello', sender: ann.key }],
  });
});

test('a member with an invalid key doesn’t block the group’s messages', async () => {
  // The x coordinate of a point must be below the field's prime, and this number is above it, so
  // no secret can be shared with this key. Only this member is left out.
  const all = { ...group, members: ['f'.repeat(64), ...group.members], createdAt: 0 };
  const wraps = await sendGroupMessage(ann, all, 'hello');
  expect(wraps?.map(({ tags }) => tags[0]?.[1])).toEqual([bob.key, cyd.key]);
  // A signer that refuses is different from one bad key: the whole message fails and null is
  // returned.
  const closing = { ...ann, ecdh: () => Promise.reject(new Error('no session')) };
  expect(await sendGroupMessage(closing, all, 'hello')).toBeNull();
});

test('messages that are written in the same second get different dates, the same for all recipients', async () => {
  const dates: (number | undefined)[][] = [];
  // Nine messages take far less than nine seconds, so `drawDate` has to count ahead of the clock.
  // If all were written in second 1000 of a new conversation, they would get 1000, 1001 and so on
  // up to 1008.
  const texts = Array.from({ length: 9 }, (_, at) => `${at}`);
  for (const text of texts) {
    const [first, second] = (await sendGroupMessage(ann, { ...group, createdAt: 0 }, text)) ?? [];
    const opened = [
      await unwrapGiftWrap(bob, first as never),
      await unwrapGiftWrap(cyd, second as never),
    ];
    const own = getChatState().convs['g:g1']?.map(dateOf).at(-1);
    dates.push([own, ...opened.map(({ rumor }) => rumor.created_at)]);
  }
  expect(dates.every((same) => new Set(same).size === 1)).toBe(true);
  const [own] = [dates.map(([date]) => date)];
  // The set drops equal dates and the sort would move a late one, so this passes only for strictly
  // rising dates. `toSorted` compares numbers as text, which is right here because all have the
  // same number of digits.
  expect(own).toEqual([...new Set(own)].toSorted());
});

test('a message is queued before it is filed', async () => {
  const queued: boolean[] = [];
  // The listener runs at the moment of filing, so it sees whether the newest message of each
  // conversation is in the queue by then. A check after sending couldn't tell the order.
  const end = subscribeChat(() => {
    const ids = Object.values(getChatState().convs).map((list) => list.at(-1)?.wrapId ?? '');
    queued.push(ids.every((id) => getEventQueue().has(id)));
  });
  await sendDm(ann, bob.key, 'hello');
  await sendGroupMessage(ann, { ...group, createdAt: 0 }, 'hello');
  end();
  expect(queued).toEqual([true, true]);
  // A group message is shown with the state of its first wrap, which is therefore sent last.
  expect([...getEventQueue().keys()].at(-1)).toBe(getChatState().convs['g:g1']?.[0]?.wrapId);
});

test('a message to a group without other members is filed', async () => {
  const alone = { ...group, members: [ann.key], createdAt: 0 };
  // Without wraps there is no id to file the message under, so 32 random bytes, written as 64 hex
  // digits, take its place.
  expect(await sendGroupMessage(ann, alone, buildGroupMessage(alone, 'note'))).toEqual([]);
  expect(getChatState().convs['g:g1']?.[0]?.wrapId).toMatch(/^local-[0-9a-f]{64}$/);
});

test('nothing is filed while the wallet is locked, or for an invalid key', async () => {
  expect(await sendDm(locked, bob.key, 'hello')).toBeNull();
  expect(await sendDm(ann, 'no key', 'hello')).toBeNull();
  expect(await sendGroupMessage(locked, { ...group, createdAt: 0 }, 'hello')).toBeNull();
  setChatOwner(null);
  expect(await sendGroupMessage(ann, { ...group, createdAt: 0 }, 'hello')).toBeNull();
  expect(getChatState().convs).toEqual({});
});
