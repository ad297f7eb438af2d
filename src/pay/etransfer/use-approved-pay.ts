import { useState } from 'react';
import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PayNow } from '../../outbox/engine/payment.ts';
import { reviewEvmPayment } from '../../outbox/form/evm.ts';
import { useLifetime } from './use-lifetime.ts';

/** The user saw the payment and said no. */
export class Declined extends Error {
  override readonly name = 'Declined';
}

/** Pays only what the user has approved in the sheet, which is drawn for `request`. */
export function useApprovedPay() {
  const signal = useLifetime();
  const [request, setRequest] = useState<ApprovalRequest | null>(null);

  const pay: PayNow = async (draft, options) => {
    const { subject, reviewed } = await reviewEvmPayment(draft);
    const isApproved = await new Promise<boolean>((resolve) => {
      // Nobody can approve anything on a screen that is gone, or was before the sheet came.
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
