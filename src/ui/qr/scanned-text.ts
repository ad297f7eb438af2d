import { parseScannedEvm, parseScannedLightning } from './parse-scanned.ts';

/** For a caller that looks for codes of its own. */
export type MatchedScan<Match> = {
  /** What to hand over for a scanned text; null, or another false value, to go on scanning. */
  readonly match: (text: string) => Match | null | undefined | false | '';
  readonly onScan: (found: Match) => void;
  readonly onLightning?: never;
};

/** For a caller that wants to know whom to pay. */
export type PaymentScan = {
  readonly match?: never;
  readonly onScan: (address: string, amountBaseWei?: string, chainId?: number) => void;
  /** Given an invoice; or no invoice, 0 and the reason why the scanned one can't be paid. */
  readonly onLightning?: (
    bolt11: string,
    msat: number,
    description: string | null,
    /** What was scanned, where the invoice can't be paid. */
    text?: string,
  ) => void;
};

export type Scan<Match> = MatchedScan<Match> | PaymentScan;

/** Hands a scanned text to the caller; false when it is a code that the caller doesn't look for. */
export function takeScannedText<Match>(text: string, scan: Scan<Match>): boolean {
  if (!text) return false;
  if (scan.match) {
    const found = scan.match(text);
    if (found) scan.onScan(found);
    return Boolean(found);
  }
  return (
    (scan.onLightning && takeInvoice(text, scan.onLightning)) || takeAddress(text, scan.onScan)
  );
}

function takeInvoice(text: string, onLightning: NonNullable<PaymentScan['onLightning']>): boolean {
  let invoice: ReturnType<typeof parseScannedLightning>;
  try {
    invoice = parseScannedLightning(text);
  } catch (error) {
    onLightning('', 0, (error as Error).message, text);
    return true;
  }
  if (invoice) onLightning(invoice.bolt11, invoice.msat, invoice.description);
  return invoice !== null;
}

function takeAddress(text: string, onScan: PaymentScan['onScan']): boolean {
  const payment = parseScannedEvm(text);
  if (payment) onScan(payment.address, payment.amountBaseWei, payment.chainId);
  return payment !== null;
}
