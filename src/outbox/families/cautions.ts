import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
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
const UNSURE_MEMO = en(
  'Nobody could tell whether this address needs a memo, so nothing was sent. Try again later, or make the payment anew and decide yourself.',
);

/** Why this phone doesn't send a hand-off. Another phone may still deliver it. */
export const UNSURE_HAND_OFF = en(
  "Nobody could tell whether this address needs a memo, so this phone hasn't sent the payment. Try again later, or make the payment anew and decide yourself.",
);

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
