/*
 * Simulates a day with a fake clock to count how often a claim that can't be paid becomes due
 * again. The tries are kept in the module, so they are emptied before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EtransferCompletion } from './answers.ts';
import { forgetTries, isDue, noteTry } from './claim-tries.ts';

const claim: EtransferCompletion = {
  ...{ ref: 'a', asset: 'usdc_base', amount: '1', amount_base: '1000000', usd: 1 },
  ...{ destination: '0xab', claim_mac: 'm1', claim_variant: '', symbol: '', recipient_email: '' },
};

beforeEach(() => {
  vi.useFakeTimers();
  forgetTries();
});
afterEach(() => void vi.useRealTimers());

/** How often it is tried in a day of which every 20 seconds the service tells of it. */
function triesInADay(action: 'reject' | 'wait'): number {
  let count = 0;
  // 86,400 seconds in steps of 20 give 4,320 chances, of which 30 or 1 are used.
  for (let second = 0; second < 86_400; second += 20) {
    if (isDue(claim)) {
      noteTry({ action, completion: claim });
      count += 1;
    }
    vi.advanceTimersByTime(20_000);
  }
  return count;
}

test('a claim that can’t be paid is tried less and less, and another one at once', () => {
  expect(triesInADay('reject')).toBe(30);
  // Only `claim_mac` differs, so a new proof for the same reference isn't held back.
  expect(isDue({ ...claim, claim_mac: 'm2' })).toBe(true);
  forgetTries();
  expect(triesInADay('wait')).toBe(1);
});
