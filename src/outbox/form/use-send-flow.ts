import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { createSendFlow, type ReadyPayment, type SendStep } from './send-flow.ts';

type SendFlow = {
  readonly step: SendStep;
  /** Prepares the payment and opens the approval sheet. If `build` throws, the form shows the error. */
  readonly review: (build: () => Promise<ReadyPayment>) => Promise<void>;
  /** Shows an error in the form. */
  readonly refuse: (reason: string) => void;
  /** Must be called with each change of the form. */
  readonly edit: () => void;
};

/** The review, approval and sending of a payment, for any payment form. `onClose` leaves the screen. */
export function useSendFlow(onClose: () => void): SendFlow {
  const close = useRef(onClose);
  close.current = onClose;
  const [flow] = useState(() => createSendFlow(() => close.current()));
  useEffect(() => flow.open(), [flow]);
  const step = useSyncExternalStore(flow.subscribe, flow.get);
  return { step, review: flow.review, refuse: flow.refuse, edit: flow.edit };
}
