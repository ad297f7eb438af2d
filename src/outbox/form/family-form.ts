import type { NameAnswer } from '../../chains/names.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import type { Review } from './send-flow.ts';

/** The form rules of a chain family, such as `evm.ts`. */
export type FamilyForm = {
  readonly isAddress: (text: string) => boolean;
  /** Looks up the address of a name. Without it the form accepts only addresses. */
  readonly lookUp?: (name: string, signal: AbortSignal) => Promise<NameAnswer>;
  /**
   * Prepares a draft for the user's approval. `available` is the confirmed balance in base units that the
   * sender can spend; null or absent if it is unknown. Throws a text for the user if the payment isn't
   * possible.
   */
  readonly review: (draft: OutboxDraft, available?: string | null) => Promise<Review>;
  /**
   * The largest amount that can be sent if the draft's amount is the whole balance. It is lower if the fee
   * is paid in the same coin. Throws a text for the user if it can't be determined.
   */
  readonly most: (draft: OutboxDraft) => Promise<string>;
};
