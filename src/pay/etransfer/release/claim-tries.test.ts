/*
 * Simulates a day of polling on a fake clock and counts how often a claim comes due under the
 * backoff. The claim is the same throughout, so the counts depend on the planned action and, for a
 * tap, on its reason.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { EtransferCompletion } from '../answers.ts';
import { forgetTries, isDue, noteTry } from './claim-tries.ts';
import type { DrainPlanItem } from './plan-releases.ts';
import type { TapReason } from './release-policy.ts';

const claim: EtransferCompletion = {
  ...{ ref: 'a', asset: 'usdc_base', amount: '1', amount_base: '1000000', usd: 1 },
  ...{ destination: '0xab', claim_mac: 'm1', claim_variant: '', symbol: '', recipient_email: '' },
};

const intent = {
  ...{ token: 't', code: 'c', ref: 'a', asset: 'usdc_base', amount: '1', recipient: '' },
  createdAt: 0,
};

beforeEach(() => {
  vi.useFakeTimers();
  // The tries are kept in a map of the module, so without this a test would inherit the pauses of
  // the one before.
  forgetTries();
});
afterEach(() => void vi.useRealTimers());

/** Counts the tries in a day on which the service reports the claim every 20 seconds. */
function triesInADay(what: 'reject' | 'wait' | 'auto-sign' | TapReason): number {
  const items: Readonly<Record<string, DrainPlanItem>> = {
    reject: { action: 'reject', completion: claim },
    wait: { action: 'wait', completion: claim },
    'auto-sign': { action: 'auto-sign', completion: claim, intent },
  };
  // A name that isn't a key above is a tap reason.
  const item = items[what] ?? {
    ...{ action: 'tap', reason: what as TapReason, completion: claim, intent },
  };
  let count = 0;
  for (let second = 0; second < 86_400; second += 20) {
    if (isDue(claim)) {
      noteTry(item);
      count += 1;
    }
    vi.advanceTimersByTime(20_000);
  }
  return count;
}

test('a claim that can’t be paid is tried less and less often, and a new claim at once', () => {
  // Tries fall at 0, 40, 100, 220, 460, 940, 1900 and 3820 seconds, as each doubled pause ends at
  // the next 20-second step. Then 22 more follow, one an hour.
  expect(triesInADay('reject')).toBe(30);
  // The old claim is still paused here; another `claim_mac` gives a name without an entry.
  expect(isDue({ ...claim, claim_mac: 'm2' })).toBe(true);
});

test.each([
  ['wait', 1],
  ['auto-off', 1],
  // Each day has a new cap.
  ['over-cap', 30],
  // The user may add money at any time.
  ['auto-sign', 1441],
] as const)(
  'while the app stays open, it tries a claim with "%s" %i times a day',
  (reason, count) => {
    expect(triesInADay(reason)).toBe(count);
  },
);
