import type { NameAnswer } from '../../chains/names.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import type { Review } from './send-flow.ts';

/** What a form has to know of a chain family; `evm.ts` is the example. */
export type FamilyForm = {
  readonly isAddress: (text: string) => boolean;
  /** Whom a name stands for. Without it only addresses are taken. */
  readonly lookUp?: (name: string, signal: AbortSignal) => Promise<NameAnswer>;
  /**
   * Makes a draft ready for approval. `available` is what the sender can spend of the asset for certain, in
   * base units; null or absent when nobody can tell. A rejection's text goes to the form.
   */
  readonly review: (draft: OutboxDraft, available?: string | null) => Promise<Review>;
  /**
   * The most that can be sent when the draft's amount is all that there is: a coin also pays for the
   * network. A rejection's text goes to the form.
   */
  readonly most: (draft: OutboxDraft) => Promise<string>;
};
