import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { toast } from '../../ui/toast.tsx';
import { PAYMENT_FAILED } from '../ln-rail-error.ts';
import { nwcClientFor } from '../nwc/nwc-session.ts';
import { useIsShown } from '../use-is-shown.ts';
import { sendZap } from './send-zap.ts';
import { zapFailureText } from './zap-failure-text.ts';
import { getZapSession } from './zap-session.ts';

/** Who is zapped, or whose note. */
export type ZapTarget = {
  readonly pub: string;
  /** The Lightning address of his profile. */
  readonly lud16: string;
  readonly noteId?: string;
  readonly name: string;
};

const MOST_DIGITS = 8;

/** One zap, from the amount to its end. It goes on when the sheet is closed, and tells by a toast. */
export function useZap(target: ZapTarget, onSent: () => void) {
  const [sats, setSats] = useState('21');
  const [comment, setComment] = useState('');
  const [isSending, setIsSending] = useState(false);
  /** An amount that may still be paid. Another one is another zap. */
  const [openMsat, setOpenMsat] = useState<number | null>(null);
  const isShown = useIsShown();
  const amountMsat = Number(sats) * 1000;

  async function send(): Promise<void> {
    const [session, nwc] = [getZapSession(), nwcClientFor()];
    if (!session || !nwc) return;
    if (!isOnline()) return void tellOffline();
    setIsSending(true);
    const result = await sendZap({
      ...session,
      nwc,
      recipientPub: target.pub,
      lud16: target.lud16,
      noteId: target.noteId ?? null,
      amountMsat,
      comment: comment.trim(),
    });
    setIsSending(false);
    if (result.ok) {
      toast(t('Zap sent') + (result.preimage ? '' : '.'), 'ok');
      onSent();
    } else {
      const { failure } = result;
      const isOpen = failure.code === 'open';
      const hasFailed = failure.code === 'wallet' && failure.walletCode === PAYMENT_FAILED;
      if (isOpen || hasFailed) setOpenMsat(isOpen ? amountMsat : null);
      if (!isOpen || !isShown.current) toast(zapFailureText(failure), 'error');
    }
  }

  return {
    ...{ sats, comment, isSending, setComment, send },
    isOpen: !isSending && openMsat === amountMsat,
    setSats: (text: string) => setSats(text.replace(/\D/g, '').slice(0, MOST_DIGITS)),
    canSend: !isSending && amountMsat > 0,
  };
}
