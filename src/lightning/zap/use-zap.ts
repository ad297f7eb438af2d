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

/** The person who gets the zap, or whose note gets it. */
export type ZapTarget = {
  readonly pub: string;
  /** The Lightning address in the person's profile. */
  readonly lud16: string;
  readonly noteId?: string;
  readonly name: string;
};

const MOST_DIGITS = 8;
/** After this time the user can continue, although the wallet hasn't reported the result of a former zap. */
const PATIENCE_MS = 10_000;

/** The state of one zap. It continues after the sheet was closed, and a toast then shows the result. */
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
    /** An earlier zap of the same amount whose result is unknown. */
    former: isSending || isSettling ? undefined : former,
    setSats: (text: string) => setSats(text.replace(/\D/g, '').slice(0, MOST_DIGITS)),
    canSend: !isSending && !isSettling && amountMsat > 0,
    /** Sends a zap. If there is a former one with an unknown result, that one is checked instead. */
    send: () => send(false),
    sendAnew: () => send(true),
  };
}

/**
 * Looks up former zaps when the sheet opens, so that a finished one doesn't stand in the way of a new one.
 */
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
