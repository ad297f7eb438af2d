import { useSyncExternalStore } from 'react';
import { isRecord } from '../../../core/parse.ts';
import { createSavedStore } from '../../../core/saved-store.ts';
import type { EtransferCompletion } from '../answers.ts';
import type { EtransferIntent } from '../etransfer-store.ts';

/** The limits within which claims are paid without asking the user. */
export type ReleasePolicy = {
  readonly autoRelease: boolean;
  /** 0 means no cap. */
  readonly dailyCapUsd: number;
  /** A claim above this value needs the user's approval; 0 means no such limit. */
  readonly tapAboveUsd: number;
};

export type TapReason =
  | 'codeless'
  | 'auto-off'
  | 'unknown-rate'
  | 'over-cap'
  | 'tap-threshold'
  | 'discarded'
  | 'undone'
  | 'costly'
  | 'not-as-sent';

export type ReleaseDecision =
  | { readonly action: 'auto-sign' }
  | { readonly action: 'tap'; readonly reason: TapReason }
  | { readonly action: 'reject'; readonly reason: 'code-mismatch' }
  | { readonly action: 'wait'; readonly reason: 'no-intent-record' };

const DEFAULTS: ReleasePolicy = { autoRelease: true, dailyCapUsd: 250, tapAboveUsd: 0 };
/** Allows for rounding errors, because dollars are added up as floating-point numbers. */
const TOLERANCE = 1e-9;

export const releasePolicy = createSavedStore(DEFAULTS, readPolicy);
export const useReleasePolicy = () =>
  useSyncExternalStore(releasePolicy.subscribe, releasePolicy.get);

/** Decides about one claim. Other claims that are still unpaid don't count towards the daily cap here. */
export function decideRelease(
  completion: EtransferCompletion,
  intent: EtransferIntent | undefined,
  { autoRelease, dailyCapUsd, tapAboveUsd }: ReleasePolicy,
  spentTodayUsd: number,
  usdOf: (completion: EtransferCompletion) => number,
  isProven: (completion: EtransferCompletion, intent: EtransferIntent) => boolean,
): ReleaseDecision {
  const tap = (reason: TapReason): ReleaseDecision => ({ action: 'tap', reason });
  if (!intent) return { action: 'wait', reason: 'no-intent-record' };
  if (!completion.claim_mac) return tap('codeless');
  if (!isProven(completion, intent)) return { action: 'reject', reason: 'code-mismatch' };
  if (!autoRelease) return tap('auto-off');
  const usd = usdOf(completion);
  if ((dailyCapUsd > 0 || tapAboveUsd > 0) && !(usd > 0)) return tap('unknown-rate');
  if (isOverCap(dailyCapUsd, spentTodayUsd + usd)) return tap('over-cap');
  if (tapAboveUsd > 0 && usd > tapAboveUsd) return tap('tap-threshold');
  return { action: 'auto-sign' };
}

/** True also if the spent amount is unknown (NaN). */
export const isOverCap = (capUsd: number, spentUsd: number): boolean =>
  capUsd > 0 && !(spentUsd <= capUsd + TOLERANCE);

function readPolicy(saved: unknown): ReleasePolicy | null {
  if (!isRecord(saved) || typeof saved.autoRelease !== 'boolean') return null;
  return {
    autoRelease: saved.autoRelease,
    dailyCapUsd: Number(saved.dailyCapUsd) || DEFAULTS.dailyCapUsd,
    tapAboveUsd: Number(saved.tapAboveUsd) || DEFAULTS.tapAboveUsd,
  };
}
