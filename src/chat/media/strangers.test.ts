/*
 * Sets up a friend, a group in which that friend wrote and a group in which only a stranger wrote,
 * then lets peers leave files until the limits stop them.
 */
import { expect, test } from 'vitest';
import { createFiles } from '../../platform/media/files.ts';
import { memoryTable } from '../../platform/storage/table.ts';
import { emptyChatState, replaceChat } from '../chat-store.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { createStrangersRoom, isStranger } from './strangers.ts';

const [ME, FRIEND, MEMBER, STRANGER] = [testKey(1), testKey(2), testKey(3), testKey(4)];
const group = (id: string, creator: string, ...others: readonly string[]) => ({
  id,
  name: id,
  members: [creator, ...others],
  creator,
  createdAt: 0,
});

test('strangers leave some files, each and together, and friends as many as they like', async () => {
  replaceChat({
    ...emptyChatState(ME),
    convs: {
      [FRIEND]: [testMessage('Hello', { mine: true })],
      'g:real': [testMessage('Welcome', { sender: FRIEND })],
      'g:fake': [testMessage('Your friend is here too', { sender: STRANGER })],
    },
    groups: {
      'g:real': group('real', FRIEND, MEMBER, ME),
      'g:fake': group('fake', STRANGER, FRIEND, ME),
    },
  });
  // MEMBER is known through the group in which FRIEND wrote. Listing FRIEND as a member of the
  // other group doesn't help STRANGER, because nobody known has written there.
  expect([FRIEND, MEMBER, STRANGER].map(isStranger)).toEqual([false, false, true]);

  const files = createFiles(memoryTable());
  const hasRoomFor = createStrangersRoom(files);
  async function leave(peer: string, count: number): Promise<number> {
    let kept = 0;
    for (let at = 0; at < count; at += 1) {
      const name = `${peer} ${at}`;
      if (!(await hasRoomFor(peer, name))) continue;
      await files.put(name, new Uint8Array(1));
      kept += 1;
    }
    return kept;
  }
  expect(await leave(testKey(10), 50)).toBe(5);
  for (let peer = 11; peer < 50; peer += 1) await leave(testKey(peer), 50);
  // The first peer left 5 files and the next three leave 5 each, which makes 20. The later peers
  // find no room.
  expect((await files.list()).size).toBe(20);
  // The full room doesn't matter here, because friends are let through before anything is counted.
  expect(await leave(FRIEND, 50)).toBe(50);
});
