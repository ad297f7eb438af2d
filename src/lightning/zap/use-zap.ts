import { useState } from 'react';
import { isOnline } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { tellOffline } from '../../ui/need-network.ts';
import { toast } from '../../ui/toast.tsx';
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
  const [step, setStep] = useState<'edit' | 'sending' | 'unanswered'>('edit');
  const isShown = useIsShown();
  const amountMsat = Number(sats) * 1000;

  async function send(): Promise<void> {
    const [session, nwc] = [getZapSession(), nwcClientFor()];
    if (!session || !nwc) return;
    if (!isOnline()) return void tellOffline();
    setStep('sending');
    const result = await sendZap({
      ...session,
      nwc,
      recipientPub: target.pub,
      lud16: target.lud16,
      noteId: target.noteId ?? null,
      amountMsat,
      comment: comment.trim(),
    });
    if (result.ok) {
      toast(t('Zap sent') + (result.preimage ? '' : '.'), 'ok');
      onSent();
    } else {
      const isOpen = result.failure.code === 'open';
      setStep(isOpen ? 'unanswered' : 'edit');
      if (!isOpen || !isShown.current) toast(zapFailureText(result.failure), 'error');
    }
  }

  return {
    ...{ sats, comment, step, setComment, send },
    setSats: (text: string) => setSats(text.replace(/\D/g, '').slice(0, MOST_DIGITS)),
    canSend: step !== 'sending' && amountMsat > 0,
  };
}
