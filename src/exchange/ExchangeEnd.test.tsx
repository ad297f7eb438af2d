// @vitest-environment happy-dom
import { act, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { Intent } from '../outbox/engine/entry.ts';
import { appendPayment, changePayment, getPayment } from '../outbox/engine/payment-list.ts';
import { draftTo } from '../outbox/engine/test-app.ts';
import { ExchangeEnd } from './ExchangeEnd.tsx';

/**
 * Has the same purpose as `sent` below, which is how the page finds this payment in the list.
 */
const trade: Intent = {
  ...{ ...draftTo(`0x${'12'.repeat(20)}`), id: 'trade', kind: 'intent', family: 'evm' },
  ...{ status: 'sent', purpose: 'swap:1', queuedAt: 1, attempts: 0 },
};

// Each row pairs an end of the payment with a fragment of the text that the page must then show.
test.each([
  ['failed', 'It was undone; only its fee was taken.'],
  ['dead', 'this payment can no longer be delivered'],
  ['expired', 'Nothing was sent'],
] as const)(
  'a trade that was submitted is shown as failed once its payment ends as "%s"',
  (end, reason) => {
    appendPayment(trade);
    const sent = { kind: 'sent', hash: '0x12', link: null, purpose: 'swap:1' } as const;
    const { unmount } = render(<ExchangeEnd title="Swap" end={sent} onDone={() => {}} />);
    screen.getByText('Swap submitted');
    // `act` lets the page render again and run its effect before the checks. That effect settles
    // only a payment whose status is `parked`, so the status has to change together with `end`.
    act(() => changePayment('trade', (payment) => ({ ...payment, end, status: 'parked' })));
    screen.getByText('Swap failed');
    screen.getByText(new RegExp(reason));
    // The user has read the outcome on this screen, so the payment needn't wait in his list.
    expect(getPayment('trade')?.status).toBe('settled');
    unmount();
    // The list outlives the case, and the next case appends the same id again.
    changePayment('trade', () => null);
  },
);
