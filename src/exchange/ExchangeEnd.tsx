import { useEffect, useState } from 'react';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { UNDONE_TEXT } from '../outbox/exec-result.ts';
import { PaymentEnd } from '../outbox/form/PaymentEnd.tsx';
import { findPayment } from '../outbox/pay-now.ts';
import type { Fate } from '../outbox/payment.ts';
import { subscribePayments } from '../outbox/payment-list.ts';
import { ResultView } from '../ui/components/ResultView.tsx';
import type { Submitted } from './calls/sign-and-broadcast.ts';

export type End =
  /** `purpose` is what it was paid under: the chain may still undo it. */
  | (Submitted & { readonly purpose: string })
  /** Nothing went out; the reason is in English or translated. */
  | { readonly kind: 'not-sent'; readonly reason: string };

type Props = {
  /** What was done, translated: "Swap". */
  readonly title: string;
  readonly end: End;
  readonly onDone: () => void;
};

/** Fills the screen with what became of a trade, also when the chain decides only now. */
export function ExchangeEnd({ title, end, onDone }: Props) {
  const fate = useFate('purpose' in end ? end.purpose : null);
  const failed = t('{title} failed', { title });
  if (end.kind === 'not-sent') {
    return <ResultView ok={false} title={failed} hash={t(end.reason)} onDone={onDone} />;
  }
  const { hash, link } = end;
  if (end.kind === 'failed' || fate === 'failed') {
    return (
      <ResultView
        ok={false}
        title={failed}
        hash={t(UNDONE_TEXT)}
        explorerUrl={link}
        onDone={onDone}
      />
    );
  }
  const isOpen = end.kind === 'unanswered' || !!end.delay;
  const isTaken = fate === 'waiting' || fate === 'landed';
  if (isOpen && !isTaken) return <PaymentEnd end={end} onDone={onDone} />;
  return (
    <ResultView
      ok
      title={t('{title} submitted', { title })}
      hash={shortAddr(hash, 10, 10)}
      explorerUrl={link}
      onDone={onDone}
    />
  );
}

/** What the app has learnt of a payment since it went out. */
function useFate(purpose: string | null): Fate | null {
  const [fate, setFate] = useState<Fate | null>(null);
  useEffect(() => {
    if (purpose === null) return;
    let isWanted = true;
    const read = async () => {
      const payment = await findPayment(purpose);
      if (isWanted) setFate(payment?.fate ?? null);
    };
    void read();
    const unsubscribe = subscribePayments(() => void read());
    return () => {
      isWanted = false;
      unsubscribe();
    };
  }, [purpose]);
  return fate;
}
