import { msSince } from '../core/ms-since.ts';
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

/** What became of an invoice, as far as the one who was asked knows. */
export type PaymentFate =
  | { readonly kind: 'paid'; readonly preimage: string | null }
  /** "unpaid": it has not been paid, and nobody is at it. "unknown": he can't tell, or doesn't answer. */
  | { readonly kind: 'pending' | 'unpaid' | 'unknown' };

/** Who pays: the user's node, or the wallet that he connected. */
export type Payer = {
  /** Tells him from those who were or will be connected. */
  readonly id: string;
  /** Disconnected, perhaps because the wallet was erased: then nothing of it may be stored again. */
  isGone(): boolean;
  pay(bolt11: string): Promise<LnPayment>;
  findPayment(paymentHash: string): Promise<PaymentFate>;
};

export type PaymentEnd =
  | ({ readonly kind: 'paid' } & LnPayment)
  /**
   * "open": nobody knows yet, and it stays among the sent invoices. "expired": it wasn't paid, and can't be any more.
   * "unsaved": this phone could not note it, so nobody was asked.
   */
  | { readonly kind: 'open' | 'expired' | 'unsaved' }
  | { readonly kind: 'refused'; readonly error: LnRailError };

/** So long a request to pay may still be on its way, and nobody knows of it yet. */
const ON_ITS_WAY_SEC = 90;

const running = new Map<string, Promise<PaymentEnd>>();

/**
 * Pays an invoice, and never twice, also after lost answers and restarts. Nodes pay none twice either, but after its
 * expiry they refuse it without a look at whether they had paid it: what was sent out is looked for first.
 */
export function payOnce(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
): Promise<PaymentEnd> {
  const { paymentHash } = invoice;
  const payment =
    running.get(paymentHash) ??
    run(session, payer, invoice).finally(() => running.delete(paymentHash));
  running.set(paymentHash, payment);
  return payment;
}

async function run(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
): Promise<PaymentEnd> {
  const former = findSentInvoice(invoice.paymentHash);
  const fate = former && (await lookUp(session, payer, former));
  if (fate?.kind === 'paid') return { ...fate, feesPaidMsat: null };
  if (fate?.kind === 'pending') return { kind: 'open' };
  if (isExpired(invoice)) return { kind: fate?.kind === 'unknown' ? 'open' : 'expired' };
  if (payer.isGone()) return { kind: 'refused', error: GONE };

  // It is gone when the look-up has found it unpaid.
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
    return { kind: 'paid', ...payment };
  } catch (error) {
    return takeFailure(session, payer, invoice, earlier, error);
  }
}

const GONE = new LnRailError('connection closed', 'INTERNAL');

/** What became of an invoice that was sent out. Pays nothing. What has ended is no longer among the sent ones. */
export const settle = (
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
  // A wallet may take half a minute to say nothing: a receipt is often there before.
  const first = await Promise.race([told, hasReceipt.then((isPaid) => (isPaid ? PAID : told))]);
  const fate = hasEnded(first) || !(await hasReceipt) ? first : PAID;
  if (hasEnded(fate)) dropSentInvoice(invoice);
  return fate;
}

/** His "unpaid" counts only if nobody else was asked, and if every request had reached him by then. */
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

/** The request to pay has failed. `earlier` is what was known of the invoice before it. */
async function takeFailure(
  session: PaymentSession,
  payer: Payer,
  invoice: UnsentInvoice,
  earlier: SentInvoice | undefined,
  error: unknown,
): Promise<PaymentEnd> {
  // The phone's own keys have failed: nothing was sent.
  const failure =
    error instanceof LnRailError ? error : new LnRailError(String(error), 'NOT_CONNECTED');
  if (failure.isOpen) return takeSilence(session, invoice);

  // Nobody else was asked, and no earlier request can reach him after this one.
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

/** The payer may still pay it. That a zap was paid, its recipient's server may have told. */
async function takeSilence(
  { crypto }: PaymentSession,
  invoice: UnsentInvoice,
): Promise<PaymentEnd> {
  const sent = findSentInvoice(invoice.paymentHash);
  const isPaid = sent !== undefined && (await hasZapReceipt(sent, crypto.verify));
  if (!isPaid) return { kind: 'open' };
  dropSentInvoice(invoice);
  return { kind: 'paid', preimage: null, feesPaidMsat: null };
}

/** It pays nothing any more, but an earlier one still may. */
function forgetRequest(invoice: UnsentInvoice, earlier: SentInvoice | undefined): void {
  if (earlier) restoreSentInvoice(earlier);
  else dropSentInvoice(invoice);
}
