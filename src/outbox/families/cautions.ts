import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { OutboxEntry } from '../engine/entry.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

/** A warning that the user has to read before deciding on a payment. */
export type Caution = {
  /** Translated. */
  readonly text: string;
  /**
   * Why the payment isn't signed before the user has read the warning, in English. Absent if it may go out.
   */
  readonly waits?: string;
};

export const NEEDS_MEMO = en(
  "This address needs a memo, which can't be added here: without it the money would be lost.",
);
export const NEEDS_TAG = en(
  "This address needs a destination tag, which can't be added here: without it the money would be lost.",
);
export const BELONGS_TO_TOKEN = en(
  'This address belongs to a token, not to a person: coins sent there would be lost.',
);
/** Recipients at which the money would be lost. */
const LOSSES: readonly string[] = [NEEDS_MEMO, NEEDS_TAG, BELONGS_TO_TOKEN];

const UNSURE_MEMO = en(
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.',
);

/** Why this phone doesn't send a hand-off. Another phone may still deliver it. */
export const UNSURE_HAND_OFF = en(
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.",
);

const PAY_ANEW = en(
  'If another phone holds this payment, make any other payment from this wallet now: then this one can no longer go through.',
);
const CLOSE_SLOTS = en(
  'If another phone holds this payment, turn offline SOL off where you send SOL: then it can no longer go through.',
);

/**
 * How the user keeps other phones from delivering a hand-off whose money would be lost, in English. Null for
 * all other payments.
 */
export function adviseAgainstLoss({ kind, end, family, lastError = '' }: OutboxEntry) {
  if (kind !== 'hard' || end || !LOSSES.includes(lastError)) return null;
  return family === 'solana' ? CLOSE_SLOTS : PAY_ANEW;
}

export const warnOfMemo = (): string =>
  t(
    "Nobody could tell whether this address needs a memo, which can't be added here. If it belongs to an exchange, the money could be lost.",
  );

/** `needsMemo` is null if no directory could tell. */
export function cautionMemo(needsMemo: boolean | null): readonly Caution[] {
  if (needsMemo) throw new PaymentRefusal('invalid', NEEDS_MEMO);
  if (needsMemo === false) return [];
  return [{ text: warnOfMemo(), waits: UNSURE_MEMO }];
}
