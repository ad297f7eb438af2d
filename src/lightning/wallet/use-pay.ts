import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import type { Bolt11Invoice } from '../../core/format/bolt11.ts';
import { nowSec } from '../../core/now-sec.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { readScannedInvoice, takeLightningPart } from '../../ui/qr/parse-scanned.ts';
import { toast } from '../../ui/toast.tsx';
import { type InvoiceEnd, payOnce } from '../pay-once.ts';
import { getPaymentSession } from '../payment-session.ts';
import { lnFindAheadSec, lnPayer, lnRefreshInfo } from '../rail.ts';
import { findSentInvoice, type UnsentInvoice, useSentInvoices } from '../sent-invoices.ts';
import { useIsShown } from '../use-is-shown.ts';

/** "paid" contains the beginning of the preimage as a proof, if there is one. */
type Step =
  { readonly kind: 'edit' | 'paying' } | { readonly kind: 'paid'; readonly proof: string | null };

const PROBLEMS = en({
  none: 'Not a Lightning invoice (lnbc...).',
  noAmount: 'This invoice names no amount. Ask for one that does.',
  open: 'No answer yet. The payment may still go through.',
  expired: 'Lightning invoice expired',
  unsaved: 'This phone could not note the payment, so nothing was sent. Try again.',
  locked: 'Unlock your wallet first.',
});
const LONGEST_PROBLEM = 160;
const PROOF_LENGTH = 12;

/** Pays exactly the invoice whose amount is shown. */
export function usePay(firstText: string) {
  const [text, setText] = useState(firstText);
  const [step, setStep] = useState<Step>({ kind: 'edit' });
  const isShown = useIsShown();
  const sent = useSentInvoices();

  function change(next: string): void {
    setText(next);
    setStep({ kind: 'edit' });
  }

  async function pay(): Promise<void> {
    const invoice = readInvoice(text);
    if (typeof invoice === 'string') return void toast(t(invoice), 'error');
    if (!isOnline()) return void tellOffline();
    const [session, payer] = [getPaymentSession(), lnPayer(feeLimitSat(invoice.msat))];
    if (!session || !payer) return void toast(t(PROBLEMS.locked), 'error');
    setStep({ kind: 'paying' });
    const former = findSentInvoice(invoice.paymentHash);
    // A payee can make several invoices with the same hash and different amounts.
    const isKnown = former?.bolt11 === invoice.bolt11;
    takeEnd(await payOnce(session, payer, isKnown ? former : await toSend(invoice)));
  }

  function takeEnd(end: InvoiceEnd): void {
    if (end.kind === 'paid') {
      setText('');
      setStep({ kind: 'paid', proof: end.preimage?.slice(0, PROOF_LENGTH) ?? null });
      if (!isShown.current) toast(t('Paid'), 'ok');
      lnRefreshInfo().catch(() => {});
      return;
    }
    setStep({ kind: 'edit' });
    const problem = end.kind === 'refused' ? end.error.message : PROBLEMS[end.kind];
    if (end.kind !== 'open' || !isShown.current) {
      toast(t(problem.slice(0, LONGEST_PROBLEM)), 'error');
    }
  }

  const invoice = readInvoice(text);
  const known = typeof invoice === 'string' ? null : invoice;
  return {
    ...{ text, step, change, pay },
    /** Called when the view is opened again, to hide the result of the last payment. */
    forgetEnd: () => setStep((now) => (now.kind === 'paying' ? now : { kind: 'edit' })),
    invoice: known,
    /** The stored invoice, if it was sent before and the result is unknown. */
    open: step.kind === 'paying' ? undefined : sent.find(({ bolt11 }) => bolt11 === known?.bolt11),
    canPay: step.kind !== 'paying' && text.trim() !== '',
  };
}

/**
 * The invoice in a text, or an error message. An expired invoice is accepted, because the payer decides
 * about that.
 */
function readInvoice(text: string): Bolt11Invoice | string {
  try {
    const invoice = readScannedInvoice(takeLightningPart(text));
    if (!invoice) return PROBLEMS.none;
    return invoice.msat > 0 ? invoice : PROBLEMS.noAmount;
  } catch (error) {
    return (error as Error).message;
  }
}

async function toSend(invoice: Bolt11Invoice): Promise<UnsentInvoice> {
  const { bolt11, paymentHash, msat, timestampSec } = invoice;
  return {
    ...{ bolt11, paymentHash, amountMsat: msat },
    orderedAtSec: timestampSec,
    expiresAtSec: await findExpiry(invoice),
    ...{ recipientPub: null, noteId: null, nostrPubkey: null },
  };
}

/** The expiry by the phone's clock. That clock may be ahead, so the invoice may be newer than it seems. */
export async function findExpiry(
  { timestampSec, expirySec }: Pick<Bolt11Invoice, 'timestampSec' | 'expirySec'>,
  findAheadSec = lnFindAheadSec,
): Promise<number> {
  const expiresAtSec = timestampSec + expirySec;
  if (expiresAtSec > nowSec()) return expiresAtSec;
  const aheadSec = await findAheadSec().catch(() => 0);
  // Null: the payer will refuse the invoice if it has expired.
  return aheadSec === null ? nowSec() + expirySec : expiresAtSec - aheadSec;
}

/** The highest fee for a payment: one per cent, but at least one satoshi. */
const feeLimitSat = (msat: number): number => Math.max(1, Math.ceil(msat / 100_000));
