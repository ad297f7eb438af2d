import { afterAll, beforeAll, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import type { Services } from '../../sandbox/services.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';

/** The small world for a file of tests. Time stands still there, except in `hurry` and `passTime`. */
export function startTestWorld() {
  let sandbox: Sandbox | undefined;
  let gate: Promise<void> | null = null;
  beforeAll(async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
    sandbox = await startSandbox();
    const client = requestLocal(sandbox.port);
    replaceHttpClient(async (url, init) => {
      const answer = await client(url, init);
      await gate;
      return answer;
    });
  });
  afterAll(async () => {
    vi.useRealTimers();
    await sandbox?.close();
  });
  return {
    get services(): Services {
      if (!sandbox) throw new Error('the world starts with the first test');
      return sandbox.services;
    },
    /** Answers are given, but arrive only after the returned function was called. */
    holdAnswers(): () => void {
      let release = () => {};
      gate = new Promise((resolve) => {
        release = resolve;
      });
      return () => {
        gate = null;
        release();
      };
    },
  };
}

/** Lets time fly until the work is done, while answers take their real way through the machine. */
export async function hurry<T>(work: Promise<T>): Promise<T> {
  let isDone = false;
  const end = () => {
    isDone = true;
  };
  work.then(end, end);
  while (!isDone) await passTime(STEP_MS);
  return work;
}

const STEP_MS = 20;

export async function passTime(ms: number): Promise<void> {
  for (let left = ms; left > 0; left -= STEP_MS) {
    await new Promise((resolve) => setImmediate(resolve));
    await vi.advanceTimersByTimeAsync(Math.min(left, STEP_MS));
  }
}
