/*
 * Checks how noticeRows words, places and sorts the rows. The first tests build a social state by
 * hand with a single notification and vary its properties. The last one puts messages into the
 * real chat store and mixes them with a follow.
 */
import { npubEncode } from 'nostr-tools/nip19';
import { expect, test } from 'vitest';
import { buildGroupMessage } from '../../../chat/build-envelope.ts';
import { appendOutgoing, getChatState, setChatOwner } from '../../../chat/chat-store.ts';
import { appendIncoming } from '../../../chat/incoming.ts';
import { shortPubOf } from '../../../chat/npub.ts';
import { testWrap } from '../../../chat/test-messages.ts';
import { emptySocialState, type SocialNote, type SocialNotification } from '../../social-state.ts';
import { ANN, BOB, hexId, ME } from '../../test-events.ts';
import { noticeRows } from './notice-rows.ts';

/**
 * Just the first of these is stored in the test state, so a row about the other can lead only to
 * its actor.
 */
const [note, gone] = [hexId('note'), hexId('gone')];
const nothing = { target: null, emoji: null, excerpt: null, msat: null, server: null };
const NAMES = { shortPub: (key: string) => (key === BOB ? 'My Bob' : shortPubOf(key)) };
const [SERVER, FORGER] = [hexId('server'), hexId('forger')];

/**
 * The id is that of the notification's own event. For a reply or a mention this is also the note
 * to open, so passing a stored id makes the thread reachable.
 */
const rowsOf = (notice: Partial<SocialNotification>, id = hexId('event')) => {
  const notifications = [
    { id, actor: ANN, at: 50, kind: 'follow', ...nothing, ...notice } as const,
  ];
  // The stored note answers another one, so its thread starts there. It has no text, so the detail
  // falls back to the excerpt.
  const notes = new Map([[note, { id: note, reply: hexId('first') } as SocialNote]]);
  const state = { ...emptySocialState(ME), notifications, notes, zapServers: [SERVER] };
  return noticeRows(state, getChatState(), NAMES);
};
const draw = (...notice: Parameters<typeof rowsOf>) => {
  const [row] = rowsOf(...notice);
  return [row?.verb, row?.detail, row?.opens.kind];
};

test('each notification names the action and opens the right view', () => {
  // The target is missing both times: for a reply it matters whether the answer itself is stored.
  const answer = { kind: 'reply', target: gone, excerpt: 'No!' } as const;
  expect(draw(answer, note)).toEqual(['replied to your note', 'No!', 'thread']);
  expect(draw(answer)).toEqual(['replied to your note', 'No!', 'author']);
  // For a reaction the target decides instead, because the event of a reaction is no note.
  const reaction = { kind: 'reaction', emoji: '👍' } as const;
  expect(draw({ ...reaction, target: note })).toEqual(['reacted to your note', '👍', 'thread']);
  expect(draw({ ...reaction, target: gone })).toEqual(['reacted to your note', '👍', 'author']);
  // A plus is the plain like in Nostr and appears as a thumb.
  const like = { ...reaction, emoji: '+' };
  expect(draw({ ...like, target: note })).toEqual(['reacted to your note', '👍', 'thread']);
  // The amount is in thousandths of a sat, so 21,000 gives 21 sats.
  const zap = { kind: 'zap', msat: 21_000, server: SERVER } as const;
  expect(draw({ ...zap, target: note })).toEqual(['zapped your note', '21 sats', 'thread']);
  // An amount from an unknown server isn't shown, because anybody can sign a receipt.
  expect(draw({ ...zap, target: note, server: FORGER })[1]).toBeNull();
  // Without a target there is no note to speak of, so the verb changes too.
  expect(draw({ ...zap, msat: null })).toEqual(['zapped you', null, 'author']);
  const key = npubEncode(ANN);
  // The second key is cut off, as at the end of a stored excerpt, and must not appear as a raw
  // fragment.
  const mention = {
    kind: 'mention',
    excerpt: `Hi nostr:${key}, nostr:${key.slice(0, 30)}`,
  } as const;
  expect(draw(mention)[1]).toBe(`Hi @${shortPubOf(ANN)}, @…`);
  expect(draw({})).toEqual(['followed you', null, 'author']);
});

test('a reply opens in the thread of the note that it answers', () => {
  const answer = { kind: 'reply', target: gone, excerpt: 'No!' } as const;
  const [row] = rowsOf(answer, note);
  expect(row?.opens).toEqual({ kind: 'thread', id: hexId('first'), replyId: note });
});

test('messages are sorted among the notifications by time, and never shown as JSON', () => {
  setChatOwner(ME);
  const trip = { id: 'trip', name: 'Boat trip', members: [BOB, ME], creator: BOB };
  // The times are out of order on purpose. Bob's two direct messages form one row at 60, his group
  // message another at 30, and the follow at 50 belongs between them.
  appendIncoming([
    testWrap(BOB, 'Hello', { at: 40 }),
    testWrap(BOB, '{"dadu":1,"t":"voice","a":"amrwb","d":900,"x":"AAAA"}', { at: 60 }),
    testWrap(BOB, buildGroupMessage(trip, 'Ahoy'), { at: 30 }),
  ]);
  // Ann hasn't answered, so she hasn't messaged the user.
  appendOutgoing(ANN, hexId('sent'), 'Hello?', 70);
  const follow = { id: hexId('event'), actor: ANN, at: 50, kind: 'follow', ...nothing } as const;
  const state = { ...emptySocialState(ME), notifications: [follow] };
  const rows = noticeRows(state, getChatState(), NAMES);
  // The count appears only from two messages on, and a null peer marks the group.
  expect(rows.map((row) => [row.chatName, row.verb, row.detail, row.opens])).toEqual([
    ['My Bob', 'messaged you · 2', 'Voice message', { kind: 'chat', peer: BOB }],
    [null, 'followed you', null, { kind: 'author', pub: ANN }],
    ['My Bob', 'wrote in Boat trip', 'Ahoy', { kind: 'chat', peer: null }],
  ]);
});
