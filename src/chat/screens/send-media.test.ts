import { beforeEach, expect, test, vi } from 'vitest';
import { clearEventQueue, getEventQueue } from '../../core/nostr/event-queue.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { unwrapGiftWrap } from '../../core/nostr/gift-wrap.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { getChatState, replaceChat, setChatOwner } from '../chat-store.ts';
import { createGroup } from '../groups.ts';
import { enqueueP2pFile } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { contentOf } from '../read-envelope.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { sendPhoto, sendVoice } from './send-media.ts';

vi.mock('../media/run-transfers.ts', () => ({ canTransfer: () => true, enqueueP2pFile: vi.fn() }));
vi.mock('../media/sealing.ts', () => ({ fileEncrypt: vi.fn() }));
vi.mock('../../platform/media/image.ts', () => {
  const photo = (maxDim: number) => ({ base64: 'AAAA', bytes: 3, width: maxDim, height: 10 });
  const pick = async (_: number, maxDim: number) => photo(maxDim);
  return {
    imageNative: {
      pick,
      shrink: async (_: object, ...limits: [number, number]) => pick(...limits),
    },
  };
});

const [ann, bob, cyd] = [await testPerson(), await testPerson(), await testPerson()];
/** Too large for a message; the clock that ended it was late. */
const clip = { base64: 'AAAA'.repeat(100_000), durationMs: 600_240 };

beforeEach(() => {
  vi.stubGlobal('navigator', { onLine: true });
  setChatOwner(null);
  setChatOwner(ann.key);
  replaceChat({ ...getChatState(), convs: { [bob.key]: [testMessage('Hi')] } });
  vi.mocked(enqueueP2pFile).mockClear();
});

test.each([
  [10_000_000, [{ t: 'p2pfile', s: 10_000_000, d: 600_000 }]],
  [10_000_001, []],
])('a sealed file of %i bytes goes only if the other phone takes it', async (size, sent) => {
  const sealed = { blob: new Uint8Array(size), key: 'A'.repeat(43), f: testKey(2) };
  vi.mocked(fileEncrypt).mockResolvedValue(sealed);
  await sendVoice(ann, bob.key, clip);
  const [, ...messages] = getChatState().convs[bob.key] ?? [];
  expect(messages.map((message) => contentOf(message).envelope)).toMatchObject(sent);
  expect(enqueueP2pFile).toHaveBeenCalledTimes(sent.length);
});

test('in a group a photo goes as a file to those who have written, and small to the others', async () => {
  clearEventQueue();
  const sealed = { blob: new Uint8Array(9), key: 'A'.repeat(43), f: testKey(2) };
  vi.mocked(fileEncrypt).mockResolvedValue(sealed);
  createGroup('g1', 'Boat', [bob.key, cyd.key], ann.key);
  await sendPhoto(ann, 'g:g1');

  const [own] = (getChatState().convs['g:g1'] ?? []).map(contentOf);
  expect(own?.envelope).toMatchObject({ t: 'p2pfile', w: 2560 });
  expect(vi.mocked(enqueueP2pFile).mock.calls.map(([, peer]) => peer)).toEqual([bob.key]);
  const [wrap, ...others] = [...getEventQueue().values()].map(({ event }) => event);
  expect(others).toEqual([]);
  const { rumor } = await unwrapGiftWrap(cyd, wrap as NostrEvent);
  const small = contentOf(testMessage(rumor.content));
  expect(small).toMatchObject({ envelope: { t: 'image', w: 1440 }, sharedId: own?.sharedId });
});
