import type { OutboxDraft } from '../engine/entry.ts';

/** One account of one coin on an account-based chain. The type is the same for all these chains. */
export type AccountCoin = {
  readonly symbol: string;
  readonly name: string;
  readonly decimals: number;
  readonly address: string;
  /** The placeholder of the recipient field, in English. */
  readonly placeholder: string;
  /**
   * Why the coin can't be sent, translated. `quote`, `checkRecipient` and `send` then fail with this text.
   */
  readonly notOffered?: string;
  readonly validateAddress: (text: string) => boolean;
  /**
   * No payment costs more than this, whatever the network answers. In base units; known for some coins
   * only.
   */
  readonly mostFee?: bigint | undefined;
  /** `to` matters because some chains charge more for the first payment to an address. */
  readonly quote: (to?: string) => Promise<CoinQuote>;
  /**
   * Rejects if the recipient can't take the payment, or if the payment would be lost there. Otherwise it
   * resolves with translated warnings that the user has to read before deciding.
   */
  readonly checkRecipient: (draft: OutboxDraft) => Promise<readonly string[] | undefined>;
  /**
   * The translated warning for a recipient that `checkRecipient` couldn't check. Set for coins that
   * exchanges credit only with a memo or a tag.
   */
  readonly warnOfUnknown?: (() => string) | undefined;
  /** Makes the payment and returns the transaction's id. */
  readonly send: (amountBase: bigint, to: string) => Promise<string>;
  /** The newest payment comes first. */
  readonly getActivity: () => Promise<readonly CoinActivityRow[]>;
};

export type CoinQuote = {
  /** The fee of one payment, in the chain's own coin. */
  readonly feeBase: bigint;
  /** The most that can be sent: the balance less the fee and the reserve that the chain requires. */
  readonly maxBase: bigint;
  /** The part of the displayed balance that has to stay: the chain refuses a payment that takes it. */
  readonly leastRest?: bigint;
  /** Shown in place of the fee's amount. */
  readonly feeNote?: string;
};

/** One payment in the account's history. Fields that the explorer doesn't return are absent. */
export type CoinActivityRow = {
  readonly txid: string;
  /** The id under which the payment was sent, if its transaction on the chain has another id. */
  readonly messageId?: string;
  readonly amount?: bigint;
  /** Seen from the account: "in" is a payment to it. */
  readonly direction?: 'in' | 'out';
  readonly timeSec?: number;
};
