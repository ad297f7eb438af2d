import type { OutboxDraft } from '../engine/entry.ts';
import type { Review } from './send-flow.ts';

/** What a form has to know of a chain family; `evm.ts` is the example. */
export type FamilyForm = {
  readonly isAddress: (text: string) => boolean;
  /** Whom a name stands for; null when nobody knows. Without it only addresses are taken. */
  readonly lookUp?: (name: string, signal: AbortSignal) => Promise<string | null>;
  /** Makes a draft ready for approval. A rejection's text goes to the form. */
  readonly review: (draft: OutboxDraft) => Promise<Review>;
  /**
   * The most that can be sent when the draft's amount is all that there is: a coin also pays for the
   * network. A rejection's text goes to the form.
   */
  readonly most: (draft: OutboxDraft) => Promise<string>;
};
