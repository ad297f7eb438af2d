/** A failure of the user's node or wallet, or on the way there. */
export class LnRailError extends Error {
  override readonly name: string = 'LnRailError';
  /** "NOT_CONNECTED", "UNREACHABLE", "AUTH", "WALLET", "TIMEOUT", "INTERNAL", or a wallet's own code. */
  readonly code: string;
  /** Nobody knows what became of the request: a payment may still go through. */
  readonly isOpen: boolean;

  constructor(message: string, code = 'WALLET', isOpen = false) {
    super(message);
    this.code = code;
    this.isOpen = isOpen;
  }
}

/**
 * What a node says when it is asked again to pay an invoice: these are LND's words, which wallets on such nodes pass
 * on.
 */
export function readFormerPayment(text: string): 'paid' | 'pending' | null {
  if (/invoice is already paid/i.test(text)) return 'paid';
  return /payment is in transition|payment already exists/i.test(text) ? 'pending' : null;
}
