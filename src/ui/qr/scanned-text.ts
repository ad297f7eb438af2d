import { parseScannedEvm, parseScannedLightning } from './parse-scanned.ts';

/** For a caller that scans codes of its own kind. */
type MatchedScan<Match> = {
  /** Returns the value for `onScan`. If the result is null or another falsy value, scanning continues. */
  readonly match: (text: string) => Match | null | undefined | false | '';
  readonly onScan: (found: Match) => void;
  readonly onLightning?: never;
};

/** For a caller that scans a payment's recipient. */
export type PaymentScan = {
  readonly match?: never;
  readonly onScan: (address: string, amountBaseWei?: string, chainId?: number) => void;
  /**
   * Called with a valid invoice. If the invoice can't be paid, it is called with '', 0, the reason and the
   * scanned text.
   */
  readonly onLightning?: (
    bolt11: string,
    msat: number,
    description: string | null,
    /** The scanned text, only if the invoice can't be paid. */
    text?: string,
  ) => void;
};

export type Scan<Match> = MatchedScan<Match> | PaymentScan;

/** Passes a scanned text to the caller. False if the text isn't the kind of code that the caller expects. */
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
