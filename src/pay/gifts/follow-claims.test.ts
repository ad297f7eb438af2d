/*
 * Feeds chat messages to followClaims and counts its callbacks, with one stored transfer as the
 * user's own.
 */
import { expect, test } from 'vitest';
import { buildClaimedNote, buildGroupMessage } from '../../chat/build-envelope.ts';
import { setChatOwner } from '../../chat/chat-store.ts';
import { appendIncoming } from '../../chat/incoming.ts';
import { testKey, testWrap } from '../../chat/test-messages.ts';
import { saveIntent } from '../etransfer/etransfer-store.ts';
import { followClaims } from './follow-claims.ts';

const [me, ann] = [testKey(1), testKey(2)];
const group = { id: 'g1', name: 'G', members: [me, ann], creator: ann, createdAt: 0 };
const record = { asset: 'usdc_base', amount: '1', recipient: '', createdAt: Date.now() };

test('only a new note about the user’s own transfer counts, and only once', () => {
  setChatOwner(me);
  saveIntent({ ...record, ref: 'r1', token: 'st_own', code: 'ABCDEFGH' });
  const receive = (text: string) => appendIncoming([testWrap(ann, text)]);
  // Arrives before followClaims takes its first snapshot, so it counts as known.
  receive(buildClaimedNote('st_own'));
  let count = 0;
  const end = followClaims(() => {
    count += 1;
  });
  receive('hello');
  // A valid note, but no stored transfer has this token.
  receive(buildClaimedNote('st_other'));
  expect(count).toBe(0);
  receive(buildGroupMessage(group, buildClaimedNote('st_own', 'g1')));
  // The note before it is in the snapshot by now, so this message must not report it again.
  receive('thanks');
  expect(count).toBe(1);
  end();
  // Would count if the subscription were still active.
  receive(buildClaimedNote('st_own'));
  expect(count).toBe(1);
});
