import { afterAll, beforeAll, vi } from 'vitest';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox.ts';
import type { Services } from '../../sandbox/services.ts';
import { requestLocal } from '../../sandbox/test-client.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { stopTime } from './test-time.ts';

/** Starts the sandbox for a file of tests, with a stopped clock. */
export function startTestWorld() {
  let sandbox: Sandbox | undefined;
  let gate: Promise<void> | null = null;
  let isCut = false;
  beforeAll(async () => {
    stopTime();
    sandbox = await startSandbox();
    const client = requestLocal(sandbox.port);
    replaceHttpClient(async (url, init) => {
      if (isCut) throw new TypeError('Failed to fetch');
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
    /** While true, no service can be reached. */
    cut: (isNow: boolean) => {
      isCut = isNow;
    },
    /** Delays all answers until the returned function is called. */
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
