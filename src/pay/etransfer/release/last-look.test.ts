import { afterEach, expect, test, vi } from 'vitest';
import { refuseTakenBack } from './last-look.ts';

afterEach(() => void vi.useRealTimers());

test('if the service doesn’t answer, only the first payment waits long', async () => {
  vi.useFakeTimers();
  const answer = { ok: true, text: '{"success":true,"response":[]}' };
  const askSilently = () => new Promise<never>(() => {});

  async function waitMs(ask: () => Promise<typeof answer>): Promise<number> {
    const startMs = Date.now();
    const done = refuseTakenBack('etransfer:a', ask).then(() => Date.now() - startMs);
    await vi.advanceTimersByTimeAsync(10_000);
    return done;
  }
  const waits: number[] = [];
  for (const ask of [askSilently, askSilently, async () => answer, askSilently]) {
    waits.push(await waitMs(ask));
  }
  expect(waits).toEqual([5000, 1000, 0, 5000]);
});
