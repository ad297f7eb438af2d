/** Why nothing was signed, or why no node keeps the signed transaction. */
export type RefusalKind =
  /** The account doesn't hold enough. */
  | 'funds'
  /** The payment's fee, units or nonce are no longer those that the user has reviewed. */
  | 'changed'
  /** The payment can never be made as it is. */
  | 'invalid'
  /** The payment's purpose is over. The next payment takes its nonce. */
  | 'over'
  /** A node or the wallet core refused, in its own words. */
  | 'refused'
  /** No node could be reached. */
  | 'unreached'
  /** Nodes answered, but without the requested data. */
  | 'busy'
  /** An earlier transaction of the payment may have landed. Later lookups will tell. */
  | 'doubtful'
  /** The wallet is locked, or another payment has to go first. */
  | 'later'
  /** Like "later", but the other payment may be in a block within seconds. */
  | 'soon';

/** Nothing was sent. The message is a text for the user, in English. */
export class PaymentRefusal extends Error {
  override readonly name = 'PaymentRefusal';
  readonly kind: RefusalKind;

  constructor(kind: RefusalKind, message: string, cause?: unknown) {
    super(message, { cause });
    this.kind = kind;
  }
}
