/*
 * Checks which of the user's messages `listUnheard` picks for cyd, who has just joined. Four
 * messages are built as they were sent, with a list of members that lacks cyd. The plain text and
 * the reply come back, while the transfer and the red packet are held back.
 */
import { expect, test } from 'vitest';
import { settings } from '../settings.ts';
import {
  buildGroupMessage,
  buildRedPacketEnvelope,
  buildReplyEnvelope,
  buildTransferEnvelope,
} from './build-envelope.ts';
import { emptyChatState } from './chat-store.ts';
import { contentOf } from './read-envelope.ts';
import { testKey, testMessage } from './test-messages.ts';
import { listUnheard } from './unheard.ts';

test('a new member is sent the words that he missed, but no gift, because its code claims the money', () => {
  const [me, ann, cyd] = [testKey(1), testKey(2), testKey(3)];
  const group = { id: 'g', name: 'G', members: [me, ann], creator: me, createdAt: 0 };
  const now = Math.floor(Date.now() / 1000);
  const gift = {
    url: `${settings.payOrigin}/transfer/st_${'a'.repeat(40)}`,
    code: 'ABCD2345',
    assetKey: 'usdc_base',
  };
  const answer = buildReplyEnvelope('Yes', { s: ann, x: 'Lunch?', a: now });
  const contents = [
    'Hello',
    buildTransferEnvelope(gift),
    buildRedPacketEnvelope({ ...gift, greeting: 'Hi' }),
    answer,
  ];
  const messages = contents.map((text, at) =>
    testMessage(buildGroupMessage(group, text, testKey(9 + at)), {
      mine: true,
      sender: me,
      at: now,
    }),
  );
  const state = { ...emptyChatState(), owner: me, convs: { 'g:g': messages } };
  const missed = { kind: 'missed', to: cyd, since: now - 60, at: now } as const;
  // The list of members must include cyd here, otherwise `listUnheard` returns nothing at once.
  const repeated = listUnheard(state, { ...group, members: [me, ann, cyd] }, missed);
  expect(repeated.map((message) => contentOf(message).text)).toEqual(['Hello', answer]);
});
