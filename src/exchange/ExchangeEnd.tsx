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

export type TradeEnd =
  /** `purpose` is the purpose of the trade's payment, whose state may still change. */
  | (Submitted & { readonly purpose: string })
  /** Nothing was sent. The reason is in English or already translated. */
  | { readonly kind: 'not-sent'; readonly reason: string };

type Props = {
  /** The kind of trade, translated, such as "Swap". */
  readonly title: string;
  readonly end: TradeEnd;
  /** True if the payment was sent but the trade failed. */
  readonly isLost?: boolean;
  /** Shown after a payment was sent: what happens next. */
  readonly children?: ReactNode;
  readonly onDone: () => void;
};

/** A full-screen page with the outcome of a trade. It changes when the chain decides later. */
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

/** Follows the state of the payment with this purpose. */
function useFate(purpose: string | null): {
  /** The reason why the sent payment had no effect; null unless that is certain. */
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
    // The user reads the outcome here, so the payment needn't wait for him in the list of payments.
    if (isLost && payment?.status === 'parked') settleQuietly(payment.id);
  }, [isLost, payment]);
  return {
    loss: isLost ? lossText(end) : null,
    isWithNetwork: end === 'landed' || status === 'sent',
  };
}
