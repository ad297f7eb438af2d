import type { ChainStateRead } from '../../chains/state/state-cache.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { HardSendFields, OutboxDraft } from '../engine/entry.ts';
import type { OpenContext } from '../engine/exec-result.ts';

/** How a family signs without the network, from what is known of the sender's account. */
export type HandOffFamily = {
  /** Asks the network about the sender's account. Never rejects. */
  readonly warm: (asset: SendAsset, from: string) => Promise<void>;
  /** Null while nothing is known. */
  readonly readState: (asset: SendAsset, from: string) => ChainStateRead<unknown> | null;
  /** Why nothing can be signed now, in English; null when it can. */
  readonly blockedReason: (asset: SendAsset, from: string) => string | null;
  /** The fee that would be frozen, as text; null when the payment can't be signed. */
  readonly previewFee: (asset: SendAsset, from: string, amountBase: string) => string | null;
  /** Why this very payment can't be signed, in English; that there is too little for it, unless given. */
  readonly refusal?: (from: string, amountBase: string) => string | null;
  /**
   * What is left of a balance for a payment with that fee, in base units; null while nobody can tell. A
   * payment that merely waits for the network will need no more.
   */
  readonly most: (asset: SendAsset, from: string, balance: bigint) => bigint | null;
  /** What else keeps it from landing with that balance, translated. */
  readonly caution?: (draft: OutboxDraft, balance: bigint) => string | null;
  /** How long such a payment can land, translated; absent where it doesn't expire. */
  readonly expiresNote?: (from: string) => string | undefined;
  /** Keeps off what other payments use. Throws a text for the user. */
  readonly sign: (draft: OutboxDraft, session: OpenContext) => Promise<HardSendFields>;
  /** After a signature, where it leaves behind what only the network can tell. */
  readonly forget?: (asset: SendAsset, from: string) => void;
};
