import { msSince } from '../core/ms-since.ts';
import { en } from '../core/text.ts';
import { LnRailError, saysExpired, wasTried } from './ln-rail-error.ts';
import type { PaymentSession } from './payment-session.ts';
import {
  dropSentInvoice,
  findSentInvoice,
  isExpired,
  keepSentInvoice,
  restoreSentInvoice,
  type SentInvoice,
  type UnsentInvoice,
} from './sent-invoices.ts';
import { hasZapReceipt } from './zap/zap-receipt.ts';

export type LnPayment = {
  readonly preimage: string | null;
  readonly feesPaidMsat: number | null;
};

/** The state of an invoice, according to the payer. */
export type PaymentFate =
  | {
      readonly kind: 'paid';
      readonly preimage: string | null;
      /** The invoice that was paid, if the payer names it. */
      readonly bolt11?: string | undefined;
    }
  /** "unpaid": not paid, and no payment is on its way. "unknown": the payer can't tell or doesn't answer. */
  | { readonly kind: 'pending' | 'unpaid' | 'unknown' };

/** The user's node or his connected wallet. */
export type Payer = {
  /** Distinguishes this node or wallet from earlier and later ones. */
  readonly id: string;
  /** True once it was disconnected. Then nothing may be stored, because the wallet may have been erased. */
  isGone(): boolean;
  pay(bolt11: string): Promise<LnPayment>;
  findPayment(paymentHash: string): Promise<PaymentFate>;
};

export type InvoiceEnd =
  | ({ readonly kind: 'paid' } & LnPayment)
  /**
   * "open": the result is unknown, and the invoice stays in the store. "expired": not paid, and it can't be
   * paid any more. "unsaved": the phone couldn't store the invoice, so no payment was requested.
   */
  | { readonly kind: 'open' | 'expired' | 'unsaved' }
  | { readonly kind: 'refused'; readonly error: LnRailError };

/** A request to pay may take this long to arrive. Until then, the payer doesn't know of it. */
const ON_ITS_WAY_SEC = 90;

type Running = { readonly bolt11: string; readonly end: Promise<InvoiceEnd> };

/** By payment hash. */
const running = new Map<string, Running>();

/**
 * Pays an invoice at most once, also after lost answers and restarts. Nodes don't pay an invoice twice, but
 * after its expiry they refuse it without telling whether it was paid. So the payer is first asked about
 * earlier requests.
 */
export function payOnce(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
): Promise<InvoiceEnd> {
  const { paymentHash, bolt11 } = invoice;
  const current = running.get(paymentHash);
  if (current) return current.bolt11 === bolt11 ? current.end : Promise.resolve(OTHER_INVOICE);
  const end = run(session, payer, invoice).finally(() => running.delete(paymentHash));
  running.set(paymentHash, { bolt11, end });
  return end;
}

async function run(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
): Promise<InvoiceEnd> {
  const former = findSentInvoice(invoice.paymentHash);
  const fate = former && (await lookUp(session, payer, former));
  // A payee can make several invoices with one payment hash, and payers know payments by that hash only. So
  // nobody could tell later which of the two was paid.
  if (former?.bolt11 !== invoice.bolt11 && fate && fate.kind !== 'unpaid') return OTHER_INVOICE;
  if (fate?.kind === 'paid') return { ...fate, feesPaidMsat: null };
  if (fate?.kind === 'pending') return { kind: 'open' };
  if (isExpired(invoice)) return { kind: fate?.kind === 'unknown' ? 'open' : 'expired' };
  if (payer.isGone()) return { kind: 'refused', error: GONE };

  // Undefined if the look-up has just found the invoice unpaid.
  const earlier = findSentInvoice(invoice.paymentHash);
  keepSentInvoice(invoice, payer.id);
  if (!(await session.saved())) {
    forgetRequest(invoice, earlier);
    return { kind: 'unsaved' };
  }
  if (payer.isGone()) {
    forgetRequest(invoice, earlier);
    return { kind: 'refused', error: GONE };
  }
  try {
    const payment = await payer.pay(invoice.bolt11);
    dropSentInvoice(invoice);
    // Without a preimage, the payer may have said that an invoice with this payment hash was paid before.
    const isOther = payment.preimage === null && (await wasOtherPaid(payer, invoice));
    return isOther ? OTHER_INVOICE : { kind: 'paid', ...payment };
  } catch (error) {
    return takeFailure(session, payer, invoice, earlier, error);
  }
}

/** Whether the payer has paid another invoice with the same payment hash. */
async function wasOtherPaid(
  payer: Payer,
  { paymentHash, bolt11 }: Pick<UnsentInvoice, 'paymentHash' | 'bolt11'>,
): Promise<boolean> {
  const fate = await payer.findPayment(paymentHash).catch(() => null);
  return (
    fate?.kind === 'paid' && !!fate.bolt11 && fate.bolt11.toLowerCase() !== bolt11.toLowerCase()
  );
}

const GONE = new LnRailError('connection closed', 'INTERNAL');
const OTHER_INVOICE: InvoiceEnd = {
  kind: 'refused',
  error: new LnRailError(
    en('Another invoice with the same payment hash was paid or is being paid. Ask for a new one.'),
    'OTHER_INVOICE',
  ),
};

/**
 * Looks up an invoice for which a payment was requested. Pays nothing. If the result is final, the invoice
 * is dropped.
 */
export const settleInvoice = (
  session: PaymentSession,
  payer: Payer,
  invoice: SentInvoice,
): Promise<PaymentFate> =>
  running.has(invoice.paymentHash)
    ? Promise.resolve({ kind: 'pending' })
    : lookUp(session, payer, invoice);

async function lookUp(
  { crypto }: PaymentSession,
  payer: Payer,
  invoice: SentInvoice,
): Promise<PaymentFate> {
  const told = askPayer(payer, invoice);
  const hasReceipt = hasZapReceipt(invoice, crypto.verify);
  // A wallet may need half a minute until it times out. The receipt of a zap is often there before.
  const first = await Promise.race([told, hasReceipt.then((isPaid) => (isPaid ? PAID : told))]);
  const fate = hasEnded(first) || !(await hasReceipt) ? first : PAID;
  if (hasEnded(fate)) dropSentInvoice(invoice);
  return fate;
}

/** "unpaid" counts only if no other payer was asked, and if no request to pay can still arrive. */
async function askPayer(payer: Payer, invoice: SentInvoice): Promise<PaymentFate> {
  const fate = await payer.findPayment(invoice.paymentHash);
  if (fate.kind !== 'unpaid') return fate;
  const isHis = invoice.payer === null || invoice.payer === payer.id;
  const wasAskedAgain = findSentInvoice(invoice.paymentHash) !== invoice;
  return isHis && !wasAskedAgain && !isOnItsWay(invoice) ? fate : { kind: 'unknown' };
}

const isOnItsWay = ({ sentAtSec }: SentInvoice): boolean =>
  msSince(sentAtSec * 1000) < ON_ITS_WAY_SEC * 1000;

const hasEnded = ({ kind }: PaymentFate): boolean => kind === 'paid' || kind === 'unpaid';

const PAID: PaymentFate = { kind: 'paid', preimage: null };

/** Handles a failed request to pay. `earlier` is the stored invoice from before this request. */
async function takeFailure(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
  earlier: SentInvoice | undefined,
  error: unknown,
): Promise<InvoiceEnd> {
  // The error came from the phone's own keys, so nothing was sent.
  const failure =
    error instanceof LnRailError ? error : new LnRailError(String(error), 'NOT_CONNECTED');
  if (failure.isOpen) return takeSilence(session, invoice);

  // True if no other payer was asked, and no earlier request can still arrive.
  const sent = findSentInvoice(invoice.paymentHash);
  const isLastWord = sent?.payer === payer.id && !(earlier && isOnItsWay(earlier));
  switch (wasTried(failure)) {
    case 'failed':
      if (isLastWord) dropSentInvoice(invoice);
      else forgetRequest(invoice, earlier);
      break;
    case 'untried':
      forgetRequest(invoice, earlier);
      break;
    case 'unknown': {
      const fate = await payer.findPayment(invoice.paymentHash);
      if (fate.kind === 'pending') return { kind: 'open' };
      if (fate.kind === 'paid' || (fate.kind === 'unpaid' && isLastWord)) dropSentInvoice(invoice);
      if (fate.kind === 'paid') return { ...fate, feesPaidMsat: null };
    }
  }
  if (saysExpired(failure)) {
    return { kind: findSentInvoice(invoice.paymentHash) ? 'open' : 'expired' };
  }
  return { kind: 'refused', error: failure };
}

/**
 * The payer didn't answer and may still pay. For a zap, the receipt from the recipient's server may prove
 * the payment.
 */
async function takeSilence(
  { crypto }: PaymentSession,
  invoice: UnsentInvoice,
): Promise<InvoiceEnd> {
  const sent = findSentInvoice(invoice.paymentHash);
  const isPaid = sent !== undefined && (await hasZapReceipt(sent, crypto.verify));
  if (!isPaid) return { kind: 'open' };
  dropSentInvoice(invoice);
  return { kind: 'paid', preimage: null, feesPaidMsat: null };
}

/** Forgets a request that won't lead to a payment. An earlier request still may, so it is restored. */
function forgetRequest(invoice: UnsentInvoice, earlier: SentInvoice | undefined): void {
  if (earlier) restoreSentInvoice(earlier);
  else dropSentInvoice(invoice);
}
