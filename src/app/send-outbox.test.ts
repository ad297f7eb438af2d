import { expect, test, vi } from 'vitest';
import { checkStillWanted } from '../outbox/engine/still-wanted.ts';
import { memoryTable } from '../platform/storage/table.ts';
import { ENGINES } from './engines.ts';

vi.mock('../platform/media/files.ts', async (load) => {
  const { createFiles } = await load<typeof import('../platform/media/files.ts')>();
  return { filesNative: createFiles(memoryTable()) };
});
vi.mock('../core/web-views/ask-pay.tsx', () => {
  const text = '{"success":true,"response":[{"app_ref":"a","status":"cancelled"}]}';
  return { askPay: async () => ({ ok: true, text }) };
});

test('once the outbox runs, it resends no transfer that was cancelled on another phone', async () => {
  const outbox = ENGINES.find(({ name }) => name === 'send outbox');
  const end = await outbox?.start({ sessionToken: 'a session', accounts: {} });
  await expect(checkStillWanted('etransfer:a')).rejects.toThrow('another phone');
  end?.();
});
