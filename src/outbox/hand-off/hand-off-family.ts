import type { ChainStateRead } from '../../chains/state/state-cache.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { HardSendFields, OutboxDraft } from '../engine/entry.ts';
import type { OpenContext } from '../engine/exec-result.ts';

/** Signs a family's payments offline, from the last known state of the sender's account. */
export type HandOffFamily = {
  /** Reads the sender's account from the network. Never rejects. */
  readonly warm: (asset: SendAsset, from: string) => Promise<void>;
  /** Null if nothing is known yet. */
  readonly readState: (asset: SendAsset, from: string) => ChainStateRead<unknown> | null;
  /** Why nothing can be signed now, in English; null if signing is possible. */
  readonly blockedReason: (asset: SendAsset, from: string) => string | null;
  /** The fee with which the payment would be signed, as text; null if it can't be signed. */
  readonly previewFee: (asset: SendAsset, from: string, amountBase: string) => string | null;
  /** Why this payment can't be signed, in English. Default: the balance is too low. */
  readonly refusal?: (from: string, amountBase: string) => string | null;
  /**
   * The most that can be sent from this balance with the fee of a hand-off, in base units; null if unknown.
   * It also holds for a queued payment, whose fee won't be higher.
   */
  readonly most: (asset: SendAsset, from: string, balance: bigint) => bigint | null;
  /** Another reason why the payment wouldn't land with this balance, translated. */
  readonly caution?: (draft: OutboxDraft, balance: bigint) => string | null;
  /** How long the payment stays valid, translated; absent if it doesn't expire. */
  readonly expiresNote?: (from: string) => string | undefined;
  /** Avoids nonces and outputs of other payments. Throws a text for the user. */
  readonly sign: (draft: OutboxDraft, session: OpenContext) => Promise<HardSendFields>;
  /** Called after a signature, to drop state that only the network can renew. */
  readonly forget?: (asset: SendAsset, from: string) => void;
};
