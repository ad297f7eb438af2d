import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { parseScannedLightning, type ScannedInvoice } from '../../ui/qr/parse-scanned.ts';
import { toast } from '../../ui/toast.tsx';
import { LnRailError, PAYMENT_FAILED } from '../ln-rail-error.ts';
import { lnPayInvoice, lnRefreshInfo } from '../rail.ts';
import { useIsShown } from '../use-is-shown.ts';

/** "paid" keeps the beginning of the proof, where there is one. */
type Step =
  | { readonly kind: 'edit' | 'paying' | 'unanswered' }
  | { readonly kind: 'paid'; readonly proof: string | null };

const NO_INVOICE = en('Not a Lightning invoice (lnbc...).');
const NO_AMOUNT = en('This invoice names no amount. Ask for one that does.');
const UNANSWERED = en('No answer yet. The payment may still go through.');
const LONGEST_PROBLEM = 160;
const PROOF_LENGTH = 12;

/** Pays the invoice whose amount shows, and no other. */
export function usePay(firstText: string) {
  const [text, setText] = useState(firstText);
  const [step, setStep] = useState<Step>({ kind: 'edit' });
  const isShown = useIsShown();

  function change(next: string): void {
    setText(next);
    setStep({ kind: 'edit' });
  }

  async function pay(): Promise<void> {
    const invoice = readInvoice(text);
    if (typeof invoice === 'string') return void toast(t(invoice), 'error');
    if (!isOnline()) return void tellOffline();
    setStep({ kind: 'paying' });
    try {
      const { preimage } = await lnPayInvoice(invoice.bolt11, feeLimitSat(invoice.msat));
      setText('');
      setStep({ kind: 'paid', proof: preimage?.slice(0, PROOF_LENGTH) ?? null });
      if (!isShown.current) toast(t('Paid'), 'ok');
      lnRefreshInfo().catch(() => {});
    } catch (error) {
      const isOpen = error instanceof LnRailError && error.isOpen;
      // What a node or wallet says later, that it is locked or busy, is no word on the first try.
      const hasFailed = error instanceof LnRailError && error.code === PAYMENT_FAILED;
      const isStillOpen = step.kind === 'unanswered' && !hasFailed;
      setStep({ kind: isOpen || isStillOpen ? 'unanswered' : 'edit' });
      if (!isOpen) toast(t((error as Error).message.slice(0, LONGEST_PROBLEM)), 'error');
      else if (!isShown.current) toast(t(UNANSWERED), 'error');
    }
  }

  const invoice = readInvoice(text);
  return {
    ...{ text, step, change, pay },
    /** The view is opened anew: how the last payment ended is old news. */
    forgetEnd: () => setStep((now) => (now.kind === 'paying' ? now : { kind: 'edit' })),
    invoice: typeof invoice === 'string' ? null : invoice,
    canPay: step.kind !== 'paying' && text.trim() !== '',
  };
}

/** The invoice in a text, or what is wrong with it. */
function readInvoice(text: string): ScannedInvoice | string {
  try {
    const invoice = parseScannedLightning(text);
    if (!invoice) return NO_INVOICE;
    return invoice.msat > 0 ? invoice : NO_AMOUNT;
  } catch (error) {
    return (error as Error).message;
  }
}

/** One per cent, and at least one satoshi. */
const feeLimitSat = (msat: number): number => Math.max(1, Math.ceil(msat / 100_000));
