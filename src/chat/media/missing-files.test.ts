/*
 * Fills the chat store with two direct conversations and a group, then checks both directions of a
 * repeated transfer: which files are requested and from whom, and which peers may request the
 * user's own files.
 */
import { expect, test } from 'vitest';
import { groupKey } from '../chat-state.ts';
import { getChatState, replaceChat } from '../chat-store.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { findSender, listMissing, wasSentTo } from './missing-files.ts';

const [OWNER, ANN, BOB, EVE] = [testKey(1), testKey(2), testKey(3), testKey(4)];
const [SOUND, PHOTO, HELD, IN_GROUP, OWN] = [5, 6, 7, 8, 9].map(testKey) as [string, ...string[]];

const SEAL_KEY = `${'A'.repeat(42)}E`;

const voice = (f = '') =>
  JSON.stringify({
    dadu: 1,
    t: 'p2pfile',
    k: 'voice',
    a: 'amrwb',
    f,
    s: 9,
    y: SEAL_KEY,
    d: 9000,
  });
/**
 * The preview in `x` makes the full photo dispensable, so PHOTO isn't requested although it is
 * missing.
 */
const photo = (f = '') =>
  JSON.stringify({
    ...{ dadu: 1, t: 'p2pfile', k: 'image', a: 'jpeg', f, s: 9, y: SEAL_KEY, w: 9, h: 9 },
    x: '/9j/2Q==',
  });

test('a phone requests missing files from their senders, and gives files only to their recipients', async () => {
  const group = { id: 'g', name: 'G', members: [OWNER, ANN, BOB], creator: OWNER, createdAt: 0 };
  replaceChat({
    ...getChatState(),
    groups: { [groupKey('g')]: group },
    convs: {
      [ANN]: [
        ...[voice(SOUND), photo(PHOTO), voice(HELD), 'Hi'].map((text) => testMessage(text)),
        testMessage(voice(OWN), { mine: true }),
      ],
      [EVE]: [testMessage(voice(testKey(12)))],
      [groupKey('g')]: [
        testMessage(voice(IN_GROUP), { sender: ANN }),
        testMessage(voice(testKey(10)), { sender: BOB }),
        testMessage(photo(testKey(11)), { mine: true, sender: OWNER }),
      ],
    },
  });
  const files = { list: async () => new Map([[HELD ?? '', 0]]) };
  // HELD is stored already and OWN is the user's. IN_GROUP counts because its message names ANN as
  // sender.
  expect(await listMissing(ANN, files)).toEqual([SOUND, IN_GROUP]);
  // OWN has no sender to ask, and EVE, who sent the last file, is a stranger.
  expect([SOUND, OWN, testKey(12)].map((f = '') => findSender(f))).toEqual([ANN, null, null]);
  const givenTo = (f = '') => [ANN, BOB, EVE].map((peer) => wasSentTo(peer, f));
  expect(givenTo(OWN)).toEqual([true, false, false]);
  // In a group, each member may request the file; EVE isn't one.
  expect(givenTo(testKey(11))).toEqual([true, true, false]);
  // ANN sent SOUND herself, and received messages entitle nobody.
  expect(givenTo(SOUND)).toEqual([false, false, false]);
});
