/**
 * A refusal by a node outside EVM. The message is the node's own and may be shown. Other nodes would
 * refuse, too.
 */
export class LedgerError extends Error {
  override readonly name = 'LedgerError';
  /** The chain's error code; empty if there is none. */
  readonly code: string;

  constructor(code: string, reason: string) {
    super(reason || code);
    this.code = code;
  }
}
