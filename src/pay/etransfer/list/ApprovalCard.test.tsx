// @vitest-environment happy-dom
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { holdBack, type TapItem } from '../release/plan-releases.ts';
import { ApprovalCard } from './ApprovalCard.tsx';

test('if a claim is for another amount, the user also sees the amount that he has sent', () => {
  const common = { ref: 'a', asset: 'usdc_base', amount: '50' };
  const claim = { destination: `0x${'ab'.repeat(20)}`, claim_mac: '', claim_variant: '' };
  const completion = { ...common, ...claim, amount_base: '50', usd: 50, symbol: 'USDC' };
  const intent = { ...common, token: 'st_1', code: 'ABCDEFGH', recipient: '', createdAt: 1 };
  const [card] = holdBack(
    [{ action: 'auto-sign', completion: { ...completion, recipient_email: '' }, intent }],
    {
      policy: { autoRelease: true, dailyCapUsd: 250, tapAboveUsd: 0 },
      ...{ spentTodayUsd: 0, paidTodayUsd: 0, usdOf: () => 50, worthUsd: () => 0 },
    },
  );
  render(<ApprovalCard card={card as TapItem} onRelease={null} />);
  screen.getByText(/^0.00005 USDC/);
  screen.getByText(/^50 USDC/);
  expect(screen.queryByText(/No live rate/)).toBeNull();
});
