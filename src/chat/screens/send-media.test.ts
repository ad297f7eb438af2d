import { beforeEach, expect, test, vi } from 'vitest';
import { testPerson } from '../../core/nostr/test-wallet-core.ts';
import { getChatState, replaceChat, setChatOwner } from '../chat-store.ts';
import { enqueueP2pFile } from '../media/run-transfers.ts';
import { fileEncrypt } from '../media/sealing.ts';
import { contentOf } from '../read-envelope.ts';
import { testKey, testMessage } from '../test-messages.ts';
import { sendVoice } from './send-media.ts';

vi.mock('../media/run-transfers.ts', () => ({ canTransfer: () => true, enqueueP2pFile: vi.fn() }));
vi.mock('../media/sealing.ts', () => ({ fileEncrypt: vi.fn() }));

const [ann, bob] = [await testPerson(), await testPerson()];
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
