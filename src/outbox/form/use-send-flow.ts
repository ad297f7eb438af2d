import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { createSendFlow, type ReadyPayment, type SendStep } from './send-flow.ts';

export type SendFlow = {
  readonly step: SendStep;
  /** Builds what the approval sheet will show, and opens it; a rejection's text goes to the form. */
  readonly review: (build: () => Promise<ReadyPayment>) => Promise<void>;
  /** Shows the form why it can't go on. */
  readonly refuse: (reason: string) => void;
  /** To be called with every change of the form. */
  readonly edit: () => void;
};

/** What every send form does once it is filled in. `onClose` leaves the screen. */
export function useSendFlow(onClose: () => void): SendFlow {
  const close = useRef(onClose);
  close.current = onClose;
  const [flow] = useState(() => createSendFlow(() => close.current()));
  useEffect(() => flow.open(), [flow]);
  const step = useSyncExternalStore(flow.subscribe, flow.get);
  return { step, review: flow.review, refuse: flow.refuse, edit: flow.edit };
}
