/** A node's "no" outside EVM, in its own words, which users may read: other nodes would say the same. */
export class LedgerError extends Error {
  override readonly name = 'LedgerError';
  /** The chain's own name for the reason; empty when it gave none. */
  readonly code: string;

  constructor(code: string, reason: string) {
    super(reason || code);
    this.code = code;
  }
}
