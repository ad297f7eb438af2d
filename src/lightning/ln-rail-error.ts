/** The code for a payment that was tried and failed. */
export const PAYMENT_FAILED = 'PAYMENT_FAILED';

/** An error of the user's node or wallet, or of the connection to it. */
export class LnRailError extends Error {
  override readonly name: string = 'LnRailError';
  /**
   * "NOT_CONNECTED", "UNREACHABLE", "AUTH", "WALLET", "TIMEOUT", "CLOCK", "INTERNAL", or a wallet's own
   * code.
   */
  readonly code: string;
  /** True if the result of the request is unknown, so that a payment may still succeed. */
  readonly isOpen: boolean;

  constructor(message: string, code = 'WALLET', isOpen = false) {
    super(message);
    this.code = code;
    this.isOpen = isOpen;
  }
}

/** With these codes, wallets and nodes refuse a payment before they try it (NIP-47). */
const REFUSED_AHEAD: readonly string[] = [
  'AUTH',
  'CLOCK',
  'EXPIRED',
  'INSUFFICIENT_BALANCE',
  'NOT_CONNECTED',
  'NOT_IMPLEMENTED',
  'QUOTA_EXCEEDED',
  'RATE_LIMITED',
  'RESTRICTED',
  'UNAUTHORIZED',
  'UNREACHABLE',
  'UNSUPPORTED_ENCRYPTION',
];

const PAID = /already (been )?paid/i;
const PENDING =
  /payment (is )?(still )?(in transition|in progress|in flight|pending)|payment already exists/i;
/** Messages of a node that stopped waiting or is shutting down, while the payment continues. */
const INTERRUPTED =
  /context canceled|deadline exceeded|timed out|shutting down|transport is closing/i;

/**
 * Finds refusals that mean "already paid" or "still pending". Wallets pass on the message of the node
 * behind them.
 */
export function readPaymentRefusal(text: string): 'paid' | 'pending' | null {
  if (PAID.test(text)) return 'paid';
  return PENDING.test(text) || INTERRUPTED.test(text) ? 'pending' : null;
}

/**
 * True if the invoice has expired. That doesn't prove that it is unpaid, because nodes check the expiry
 * first. Messages about an expired connection or macaroon don't count.
 */
export const saysExpired = ({ message }: LnRailError): boolean =>
  /\b(invoice|payment request)\b.{0,20}\bexpired\b|\bexpired (invoice|payment request)\b/i.test(
    message,
  );

/** Tells from a refusal whether the payment was tried. "failed": tried, and it failed. */
export function wasTried(refusal: LnRailError): 'failed' | 'untried' | 'unknown' {
  if (saysExpired(refusal) || REFUSED_AHEAD.includes(refusal.code)) return 'untried';
  return refusal.code === PAYMENT_FAILED ? 'failed' : 'unknown';
}
