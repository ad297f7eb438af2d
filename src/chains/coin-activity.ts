/** One payment in the account's history. Fields that the explorer doesn't return are absent. */
export type CoinActivityRow = {
  readonly txid: string;
  /** The id under which the payment was sent, if its transaction on the chain has another id. */
  readonly messageId?: string;
  /** In base units, always positive. */
  readonly amount?: bigint;
  /** Seen from the account: "in" is a payment to it. */
  readonly direction?: 'in' | 'out';
  readonly timeSec?: number;
};
