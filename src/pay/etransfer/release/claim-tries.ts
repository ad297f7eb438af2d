import type { EtransferCompletion } from '../answers.ts';
import type { DrainPlanItem } from './plan-releases.ts';

/** The pauses before a claim that couldn't be paid is tried again (exponential backoff). */
const FIRST_PAUSE_MS = 30_000;
const LONGEST_PAUSE_MS = 60 * 60_000;
/** The longest pause of a claim that lacks only money, so that it is paid soon after a top-up. */
const PAYABLE_PAUSE_MS = 60_000;

/** The current pause and the time of the next try, by claim. */
const tries = new Map<string, { readonly pauseMs: number; readonly nextAtMs: number }>();

/** Claims whose payment takes too much gas for a payment without the user's approval. */
const costly = new Set<string>();

export const noteCostly = (completion: EtransferCompletion): void =>
  void costly.add(nameOf(completion));
export const isCostly = (completion: EtransferCompletion): boolean =>
  costly.has(nameOf(completion));

/** Called when the app is opened: all claims are tried again. */
export const forgetTries = (): void => tries.clear();

/**
 * Sets the time of the next try. A claim that needs the user or his other phone waits until the app is
 * opened again.
 */
export function noteTry(item: DrainPlanItem): void {
  const name = nameOf(item.completion);
  const last = tries.get(name);
  const longestMs = item.action === 'auto-sign' ? PAYABLE_PAUSE_MS : LONGEST_PAUSE_MS;
  const longer = last ? Math.min(2 * last.pauseMs, longestMs) : FIRST_PAUSE_MS;
  const pauseMs = waitsForUser(item) ? Number.POSITIVE_INFINITY : longer;
  tries.set(name, { pauseMs, nextAtMs: Date.now() + pauseMs });
}

/** Whether a claim needs the user or his other phone. A daily cap and missing prices resolve themselves. */
const waitsForUser = (item: DrainPlanItem): boolean =>
  item.action === 'wait' ||
  (item.action === 'tap' && !['over-cap', 'unknown-rate'].includes(item.reason));

/** Whether a claim is new, or its pause is over. */
export const isDue = (completion: EtransferCompletion): boolean =>
  Date.now() >= (tries.get(nameOf(completion))?.nextAtMs ?? 0);

/** A new claim after a wrong code gets another name. */
const nameOf = ({ ref, destination, claim_mac }: EtransferCompletion): string =>
  [ref, destination, claim_mac].join(' ');
