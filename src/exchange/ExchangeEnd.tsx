import { type ReactNode, useEffect, useSyncExternalStore } from 'react';
import { shortAddr } from '../core/format/short-address.ts';
import { t } from '../i18n/translate.ts';
import { isLoss } from '../outbox/engine/entry.ts';
import { settleQuietly } from '../outbox/engine/outbox.ts';
import { getPayments, subscribePayments } from '../outbox/engine/payment-list.ts';
import { lossText, UNDONE_TEXT } from '../outbox/engine/trouble-texts.ts';
import { PaymentEnd } from '../outbox/form/PaymentEnd.tsx';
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
  /** What went out didn't get there. */
  readonly isLost?: boolean;
  /** How it goes on, once it went out. */
  readonly children?: ReactNode;
  readonly onDone: () => void;
};

/** Fills the screen with what became of a trade, also when the chain decides only now. */
export function ExchangeEnd({ title, end, isLost = false, children, onDone }: Props) {
  const { loss, isWithNetwork } = useFate('purpose' in end ? end.purpose : null);
  const failed = t('{title} failed', { title });
  if (end.kind === 'not-sent') {
    return <ResultView ok={false} title={failed} hash={t(end.reason)} onDone={onDone} />;
  }
  const { hash, link } = end;
  if (end.kind === 'failed' || loss !== null) {
    return (
      <ResultView
        ok={false}
        title={failed}
        hash={t(loss ?? UNDONE_TEXT)}
        explorerUrl={link}
        onDone={onDone}
      />
    );
  }
  const isOpen = end.kind === 'unanswered' || !!end.delay;
  if (isOpen && !isWithNetwork) return <PaymentEnd end={end} onDone={onDone} />;
  return (
    <ResultView
      ok={!isLost}
      title={isLost ? failed : t('{title} submitted', { title })}
      hash={shortAddr(hash, 10, 10)}
      explorerUrl={link}
      onDone={onDone}
    >
      {children}
    </ResultView>
  );
}

/** What became of the payment for this purpose, as the list of payments has it by now. */
function useFate(purpose: string | null): {
  /** Why what went out has changed nothing; null unless it is known that it hasn't. */
  readonly loss: string | null;
  readonly isWithNetwork: boolean;
} {
  const payment = useSyncExternalStore(subscribePayments, () =>
    getPayments().find(
      (each) => each.kind === 'intent' && purpose !== null && each.purpose === purpose,
    ),
  );
  const { end, status } = payment ?? {};
  const isLost = isLoss(end);
  useEffect(() => {
    // He reads it here: it needn't wait for him among his payments.
    if (isLost && payment?.status === 'parked') settleQuietly(payment.id);
  }, [isLost, payment]);
  return {
    loss: isLost ? lossText(end) : null,
    isWithNetwork: end === 'landed' || status === 'sent',
  };
}
