import { useEffect, useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { satsLabel } from '../../core/format/sats.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { toast } from '../../ui/toast.tsx';
import { nwcClientFor } from '../nwc/nwc-session.ts';
import { getPaymentSession } from '../payment-session.ts';
import { lnRefreshInfo } from '../rail.ts';
import { findSentZaps, type SentInvoice, useSentInvoices, type ZapTo } from '../sent-invoices.ts';
import { useIsShown } from '../use-is-shown.ts';
import { sendZap, settleZaps, type ZapMeans } from './send-zap.ts';
import { zapFailureText } from './zap-failure-text.ts';

/** Who is zapped, or whose note. */
export type ZapTarget = {
  readonly pub: string;
  /** The Lightning address of his profile. */
  readonly lud16: string;
  readonly noteId?: string;
  readonly name: string;
};

const MOST_DIGITS = 8;
/** A silent wallet holds up nobody who sees that a former zap is open. */
const PATIENCE_MS = 10_000;

/** One zap, from the amount to its end. It goes on when the sheet is closed, and tells by a toast. */
export function useZap(target: ZapTarget, onSent: () => void) {
  const [sats, setSats] = useState('21');
  const [comment, setComment] = useState('');
  const [isSending, setIsSending] = useState(false);
  const isShown = useIsShown();
  const amountMsat = Number(sats) * 1000;
  const { former, isSettling } = useFormerZap(target, amountMsat);

  async function send(isAnew: boolean): Promise<void> {
    const means = findMeans();
    if (!means) return;
    if (!isOnline()) return void tellOffline();
    setIsSending(true);
    const result = await sendZap({
      ...means,
      ...toOf(target),
      lud16: target.lud16,
      amountMsat,
      comment: comment.trim(),
      isAnew,
    });
    setIsSending(false);
    if (result.ok) {
      toast(t('Zap sent') + (result.preimage ? '' : '.'), 'ok');
      lnRefreshInfo().catch(() => {});
      onSent();
    } else if (result.failure.code !== 'open' || !isShown.current) {
      toast(zapFailureText(result.failure), 'error');
    }
  }

  return {
    ...{ sats, comment, isSending, setComment, isSettling },
    /** A former zap of this amount without a known end. */
    former: isSending || isSettling ? undefined : former,
    setSats: (text: string) => setSats(text.replace(/\D/g, '').slice(0, MOST_DIGITS)),
    canSend: !isSending && !isSettling && amountMsat > 0,
    /** A further zap; while there is a former one, that one is asked about. */
    send: () => send(false),
    sendAnew: () => send(true),
  };
}

/** What became of former zaps is looked up when the sheet opens, so that a press can mean a further one. */
function useFormerZap(target: ZapTarget, amountMsat: number) {
  const sent = useSentInvoices();
  const { recipientPub, noteId } = toOf(target);
  const [isSettling, setIsSettling] = useState(() => findSentZaps(toOf(target)).length > 0);
  useEffect(() => {
    const means = findMeans();
    if (!means || !isOnline()) return void setIsSettling(false);
    void settleZaps(means, { recipientPub, noteId }).then((paid) => {
      for (const zap of paid) tellPaid(zap);
      setIsSettling(false);
    });
    const timer = setTimeout(() => setIsSettling(false), PATIENCE_MS);
    return () => clearTimeout(timer);
  }, [recipientPub, noteId]);

  const former = sent.find(
    (zap) =>
      zap.recipientPub === recipientPub && zap.noteId === noteId && zap.amountMsat === amountMsat,
  );
  return { former, isSettling: isSettling && former !== undefined };
}

function tellPaid({ amountMsat }: SentInvoice): void {
  toast(t('Your earlier zap of {amount} sats was paid.', { amount: satsLabel(amountMsat) }), 'ok');
}

function findMeans(): ZapMeans | null {
  const [session, nwc] = [getPaymentSession(), nwcClientFor()];
  return session && nwc && { ...session, nwc };
}

const toOf = ({ pub, noteId }: ZapTarget): ZapTo => ({
  recipientPub: pub,
  noteId: noteId ?? null,
});
