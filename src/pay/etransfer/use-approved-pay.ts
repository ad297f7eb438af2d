import { useState } from 'react';
import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PayNow } from '../../outbox/engine/payment.ts';
import { reviewEvmPayment } from '../../outbox/form/evm.ts';
import { useLifetime } from './use-lifetime.ts';

/** Thrown if the user has rejected the payment in the sheet. */
export class Declined extends Error {
  override readonly name = 'Declined';
}

/** Makes only payments that the user approves. The screen must show the approval sheet for `request`. */
export function useApprovedPay() {
  const signal = useLifetime();
  const [request, setRequest] = useState<ApprovalRequest | null>(null);

  const pay: PayNow = async (draft, options) => {
    const { subject, reviewed } = await reviewEvmPayment(draft);
    const isApproved = await new Promise<boolean>((resolve) => {
      // The screen may have been closed, even before the sheet appeared. Then the payment counts as rejected.
      signal.addEventListener('abort', () => resolve(false));
      if (signal.aborted) resolve(false);
      setRequest({ ...subject, onDecide: resolve });
    });
    setRequest(null);
    if (!isApproved) throw new Declined();
    return payNow(draft, { ...options, reviewed });
  };
  return { request, pay };
}
