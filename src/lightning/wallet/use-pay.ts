import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { type Bolt11Invoice, decodeBolt11 } from '../../core/format/bolt11.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { parseScannedLightning } from '../../ui/qr/parse-scanned.ts';
import { toast } from '../../ui/toast.tsx';
import { payOnce } from '../pay-once.ts';
import { getPaymentSession } from '../payment-session.ts';
import { lnPayer, lnRefreshInfo } from '../rail.ts';
import { findSentText, useSentInvoices } from '../sent-invoices.ts';
import { useIsShown } from '../use-is-shown.ts';

/** "paid" keeps the beginning of the proof, where there is one. */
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

/** Pays the invoice whose amount shows, and no other. */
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
    const end = await payOnce(session, payer, toSend(invoice));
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
    /** The view is opened anew: how the last payment ended is old news. */
    forgetEnd: () => setStep((now) => (now.kind === 'paying' ? now : { kind: 'edit' })),
    invoice: known,
    /** It was sent out before, and nobody knows what became of it. */
    open:
      step.kind === 'paying'
        ? undefined
        : sent.find(({ paymentHash }) => paymentHash === known?.paymentHash),
    canPay: step.kind !== 'paying' && text.trim() !== '',
  };
}

/** The invoice in a text, or what is wrong with it. One that was sent out is none that has merely expired. */
function readInvoice(text: string): Bolt11Invoice | string {
  try {
    const found = findSentText(text) ?? parseScannedLightning(text);
    if (!found) return PROBLEMS.none;
    const invoice = decodeBolt11(found.bolt11);
    return invoice.msat > 0 ? invoice : PROBLEMS.noAmount;
  } catch (error) {
    return (error as Error).message;
  }
}

const toSend = ({ bolt11, paymentHash, msat, timestampSec, expirySec }: Bolt11Invoice) => ({
  ...{ bolt11, paymentHash, amountMsat: msat },
  orderedAtSec: timestampSec,
  expiresAtSec: timestampSec + expirySec,
  ...{ recipientPub: null, noteId: null, nostrPubkey: null },
});

/** One per cent, and at least one satoshi. */
const feeLimitSat = (msat: number): number => Math.max(1, Math.ceil(msat / 100_000));
