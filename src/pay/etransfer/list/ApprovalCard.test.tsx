// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { TapReason } from '../release/release-policy.ts';
import { ApprovalCard } from './ApprovalCard.tsx';

// All three reasons share one mismatching claim, because the sentence about the sent amount must
// not depend on which reason won.
test.each<TapReason>(['not-as-sent', 'auto-off', 'codeless'])(
  'if a claim is for another amount, the user also sees the amount that he has sent: %s',
  (reason) => {
    const common = { ref: 'a', asset: 'usdc_base', amount: '50' };
    const claim = { destination: `0x${'ab'.repeat(20)}`, claim_mac: '', claim_variant: '' };
    const service = { usd: 50, symbol: 'USDC', recipient_email: '' };
    // The text `amount` agrees with the intent here and only `amount_base` differs: 50 base units
    // at 6 decimals are 0.00005 USDC, so a card that trusted the text would miss the difference.
    const completion = { ...common, ...claim, ...service, amount_base: '50' };
    const intent = { ...common, token: 'st_1', code: 'ABCDEFGH', recipient: '', createdAt: 1 };
    const card = { action: 'tap', reason, completion, intent } as const;
    const { unmount } = render(<ApprovalCard card={card} onRelease={null} />);
    screen.getByText(/^0.00005 USDC/);
    // `getByText` throws on two matches as well as on none, so this also proves that the sentence
    // isn't repeated for 'not-as-sent'.
    screen.getByText(/^You sent 50 USDC/);
    expect(screen.queryByText(/Auto-release is off/) !== null).toBe(reason === 'auto-off');
    unmount();
  },
);
