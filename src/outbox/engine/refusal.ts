/** Why nothing was signed, or why nobody keeps what was. */
export type RefusalKind =
  /** The account doesn't hold enough. */
  | 'funds'
  /** Not what the user has reviewed any more: its fee, its units or its nonce. */
  | 'changed'
  /** It can never be paid as it stands. */
  | 'invalid'
  /** What it was for is over: whatever is paid next takes its place. */
  | 'over'
  /** A node or the wallet core said no, in its own words. */
  | 'refused'
  /** No node could be reached. */
  | 'unreached'
  /** Nodes answered, but not what was asked. */
  | 'busy'
  /** The wallet is locked, or another payment has to go first. */
  | 'later'
  /** The same, and the other payment may be in a block within seconds. */
  | 'soon';

/** Nothing is on its way. The message is a text for the user, in English. */
export class PaymentRefusal extends Error {
  override readonly name = 'PaymentRefusal';
  readonly kind: RefusalKind;

  constructor(kind: RefusalKind, message: string, cause?: unknown) {
    super(message, { cause });
    this.kind = kind;
  }
}
