/*
 * Checks in which form media leave the phone: inside a message, or as an encrypted file that is
 * announced by a message. Encryption, the photo picker and the transfer queue are simulated, while
 * the chat store and the event queue are real. The tests therefore read back the stored messages
 * and the queued events.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clearEventQueue, getEventQueue } from '../../core/nostr/event-queue.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { unwrapGiftWrap } from '../../core/nostr/gift-wrap.ts';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import type { PickedImage } from '../../platform/media/image.ts';
import { getChatState, replaceChat, setChatOwner } from '../chat-store.ts';
import { WRAP_FRAME_BUDGET } from '../frame-budget.ts';
import { createGroup } from '../groups.ts';
import { IMAGE_MAX_BYTES } from '../media/limits.ts';
import { enqueueP2pFile } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { contentOf } from '../read-envelope.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { choosePhoto, sendPhoto, sendVoice } from './send-media.ts';

// Transfers count as possible, so the size alone decides between a message and a file.
vi.mock('../media/run-transfers.ts', () => ({
  canTransfer: () => true,
  enqueueP2pFile: vi.fn(),
}));
vi.mock('../media/sealing.ts', () => ({ fileEncrypt: vi.fn() }));
vi.mock('../../platform/media/image.ts', () => {
  // The simulated picker gives a photo of the largest allowed size, but of 300,000 bytes at most.
  const pick = async (maxBytes: number, width: number) => {
    const bytes = Math.min(maxBytes, 300_000);
    // Base64 needs four characters for three bytes: 300,000 bytes become 400,000 characters.
    return { base64: 'A'.repeat((4 * bytes) / 3), bytes, width, height: 10 };
  };
  return {
    imageNative: {
      pick,
      // Ignores the given photo and applies only the limits, which is why the preview can be
      // compared with `SMALL`.
      shrink: async (_: object, ...limits: [number, number]) => pick(...limits),
    },
  };
});

const [ann, bob, cyd] = [await testPerson(), await testPerson(), await testPerson()];
/** The largest photo that fits into a message. */
const SMALL = 'A'.repeat((4 * IMAGE_MAX_BYTES) / 3);
/** A recording that is too large for a message. It is longer than the limit, as after a late timer. */
const clip = { base64: 'AAAA'.repeat(100_000), durationMs: 600_240 };

beforeEach(() => {
  vi.stubGlobal('navigator', { onLine: true });
  setChatOwner(null);
  setChatOwner(ann.key);
  // Bob's chat starts with one message, which the tests skip when they read the conversation.
  replaceChat({ ...getChatState(), convs: { [bob.key]: [testMessage('Hi')] } });
  clearEventQueue();
  // The simulated function is shared by all tests, so calls left from an earlier one would spoil
  // the counts.
  vi.mocked(enqueueP2pFile).mockClear();
});

// The limit itself is still allowed: 10,000,000 bytes are sent, one byte more is not. The expected
// duration is 600,000 because the clip's 600,240 ms are cut to the longest recording.
test.each([
  [10_000_000, [{ t: 'p2pfile', s: 10_000_000, d: 600_000 }]],
  [10_000_001, []],
])('an encrypted file of %i bytes is sent only within the limit', async (size, sent) => {
  // The simulated result sets the size of the encrypted file, whatever the clip holds.
  const sealed = { blob: new Uint8Array(size), key: 'A'.repeat(43), f: testKey(2) };
  vi.mocked(fileEncrypt).mockResolvedValue(sealed);
  await sendVoice(ann, bob.key, clip);
  const [, ...messages] = getChatState().convs[bob.key] ?? [];
  expect(messages.map((message) => contentOf(message).envelope)).toMatchObject(sent);
  // A file that is too large must not be queued either.
  expect(enqueueP2pFile).toHaveBeenCalledTimes(sent.length);
});

test('a photo is announced at once, with a small preview until the file has arrived', async () => {
  const sealed = { blob: new Uint8Array(9), key: 'A'.repeat(43), f: testKey(2) };
  vi.mocked(fileEncrypt).mockResolvedValue(sealed);
  // With Bob and Cyd, these 13 make 15 people besides Ann, the number of wraps expected below.
  const others = await Promise.all(Array.from({ length: 13 }, () => testPerson()));
  const full = others.map(({ key }) => key);
  createGroup('i'.repeat(32), '船'.repeat(64), [bob.key, cyd.key, ...full], ann.key);
  const group = `g:${'i'.repeat(32)}`;
  await sendPhoto(ann, group, (await choosePhoto(group)) as PickedImage);

  // The group is new, so its first message is the photo.
  const [own] = (getChatState().convs[group] ?? []).map(contentOf);
  // The width is the one asked of the picker, so 2560 shows that the limit for files was used, not
  // the one for photos inside a message.
  expect(own?.envelope).toMatchObject({ t: 'p2pfile', w: 2560, x: SMALL });
  expect(enqueueP2pFile).toHaveBeenCalledWith(ann.key, [bob.key, cyd.key, ...full], testKey(2));
  const wraps = [...getEventQueue().values()].map(({ event }) => event);
  expect(wraps).toHaveLength(15);
  const toCyd = wraps.find(({ tags }) => tags[0]?.[1] === cyd.key) as NostrEvent;
  // Measures the whole frame as it goes to a relay, not only the event.
  expect(JSON.stringify(['EVENT', toCyd]).length).toBeLessThanOrEqual(WRAP_FRAME_BUDGET);
  const { rumor } = await unwrapGiftWrap(cyd, toCyd);
  // What Cyd decrypts must equal what Ann's own chat shows, preview included.
  expect(contentOf({ text: rumor.content })).toEqual(own);
});

test('a small file is sent inside a message even if the other phone is online', async () => {
  await sendVoice(ann, bob.key, { base64: 'AAAA', durationMs: 2000 });
  const [, own] = (getChatState().convs[bob.key] ?? []).map(contentOf);
  expect(own?.envelope).toMatchObject({ t: 'voice', x: 'AAAA' });
  expect(enqueueP2pFile).not.toHaveBeenCalled();
});
