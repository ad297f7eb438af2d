import type { EtransferCompletion } from '../answers.ts';
import type { DrainPlanItem } from './plan-releases.ts';

/** A claim that could not be paid is tried again after a while, each time after a longer one. */
const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 60 * 60_000;
/** What only money is missing for is paid soon after a top-up. */
const PAYABLE_PAUSE_MS = 60_000;

/** By claim: when it is worth while to look at it again. */
const tries = new Map<string, { readonly pauseMs: number; readonly nextAtMs: number }>();

/** The app is opened anew: everything is looked at again. */
export const forgetTries = (): void => tries.clear();

/** What waits for the user, or for his other phone, isn't looked at again before he opens the app. */
export function noteTry(item: DrainPlanItem): void {
  const name = nameOf(item.completion);
  const last = tries.get(name);
  const longestMs = item.action === 'auto-sign' ? PAYABLE_PAUSE_MS : LONGEST_PAUSE_MS;
  const longer = last ? Math.min(2 * last.pauseMs, longestMs) : FIRST_PAUSE_MS;
  const pauseMs = waitsForUser(item) ? Number.POSITIVE_INFINITY : longer;
  tries.set(name, { pauseMs, nextAtMs: Date.now() + pauseMs });
}

/** The day's cap and missing prices pass by themselves. */
const waitsForUser = (item: DrainPlanItem): boolean =>
  item.action === 'wait' ||
  (item.action === 'tap' && !['over-cap', 'unknown-rate'].includes(item.reason));

/** Whether a claim is new, or may be paid by now. */
export const isDue = (completion: EtransferCompletion): boolean =>
  Date.now() >= (tries.get(nameOf(completion))?.nextAtMs ?? 0);

/** Whoever claims again after a wrong code has made another claim. */
const nameOf = ({ ref, destination, claim_mac }: EtransferCompletion): string =>
  [ref, destination, claim_mac].join(' ');
