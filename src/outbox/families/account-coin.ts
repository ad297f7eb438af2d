import type { OutboxDraft } from '../engine/entry.ts';

/** One account of one coin whose chain counts by accounts, whichever chain it is. */
export type AccountCoin = {
  readonly symbol: string;
  readonly name: string;
  readonly decimals: number;
  readonly address: string;
  /** For the recipient's field, in English. */
  readonly placeholder: string;
  /** Why it can't be sent, translated: `quote`, `checkRecipient` and `send` fail with it. */
  readonly notOffered?: string;
  readonly validateAddress: (text: string) => boolean;
  /** No payment costs more, whatever the network says: known for some coins. In base units. */
  readonly mostFee?: bigint | undefined;
  /** Some chains take more for the first payment to an address. */
  readonly quote: (to?: string) => Promise<CoinQuote>;
  /**
   * Rejects when the recipient can't take the payment, or when it would be lost on him. What the user has to
   * know before he decides it gives as sentences, translated.
   */
  readonly checkRecipient: (draft: OutboxDraft) => Promise<readonly string[] | undefined>;
  /**
   * What the user has to know when nobody answers `checkRecipient`, translated. Given for coins of which exchanges
   * credit a payment only with a memo or a tag.
   */
  readonly warnOfUnknown?: (() => string) | undefined;
  /** Pays, and gives the transaction's id. */
  readonly send: (amountBase: bigint, to: string) => Promise<string>;
  /** The newest first. */
  readonly getActivity: () => Promise<readonly CoinActivityRow[]>;
};

export type CoinQuote = {
  /** The fee of one payment, in the chain's own coin. */
  readonly feeBase: bigint;
  /** The most that can be sent: the fee and what the chain keeps as a reserve are taken off. */
  readonly maxBase: bigint;
  /** The part of the displayed balance that no payment may take: without it the chain refuses the payment. */
  readonly leastRest?: bigint;
  /** In place of the fee as a number. */
  readonly feeNote?: string;
};

/** What an explorer doesn't tell is absent. */
export type CoinActivityRow = {
  readonly txid: string;
  /** The id under which the payment was sent, where its transaction has another one. */
  readonly messageId?: string;
  readonly amount?: bigint;
  /** Seen from the account. */
  readonly direction?: 'in' | 'out';
  readonly timeSec?: number;
};
