/** The code of a payment that was tried and came back. */
export const PAYMENT_FAILED = 'PAYMENT_FAILED';

/** A failure of the user's node or wallet, or on the way there. */
export class LnRailError extends Error {
  override readonly name: string = 'LnRailError';
  /** "NOT_CONNECTED", "UNREACHABLE", "AUTH", "WALLET", "TIMEOUT", "CLOCK", "INTERNAL", or a wallet's own code. */
  readonly code: string;
  /** Nobody knows what became of the request: a payment may still go through. */
  readonly isOpen: boolean;

  constructor(message: string, code = 'WALLET', isOpen = false) {
    super(message);
    this.code = code;
    this.isOpen = isOpen;
  }
}

/** With these, wallets and nodes refuse before they try (NIP-47). */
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
/** Words of a program that gives up waiting, or ends itself, while the payment goes on. */
const INTERRUPTED =
  /context canceled|deadline exceeded|timed out|shutting down|transport is closing/i;

/** Not every refusal to pay an invoice means that it isn't paid. Wallets pass on what the node behind them says. */
export function readPaymentRefusal(text: string): 'paid' | 'pending' | null {
  if (PAID.test(text)) return 'paid';
  return PENDING.test(text) || INTERRUPTED.test(text) ? 'pending' : null;
}

/** Nodes say so before they look whether they have paid it. Connections and macaroons expire, too. */
export const saysExpired = ({ message }: LnRailError): boolean =>
  /\b(invoice|payment request)\b.{0,20}\bexpired\b|\bexpired (invoice|payment request)\b/i.test(
    message,
  );

/** Whether a refused request to pay has led to a payment that failed, or to none. */
export function wasTried(refusal: LnRailError): 'failed' | 'untried' | 'unknown' {
  if (saysExpired(refusal) || REFUSED_AHEAD.includes(refusal.code)) return 'untried';
  return refusal.code === PAYMENT_FAILED ? 'failed' : 'unknown';
}
