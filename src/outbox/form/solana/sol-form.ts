/*
 * Takes over the general account form for SOL and changes only the review, so that the approval
 * sheet shows a SOL transfer with its constant fee.
 */
import { formatAmount } from '../../../core/format/amount.ts';
import type { AccountCoin } from '../../families/account-coin.ts';
import { SOL_FEE } from '../../families/solana/sender.ts';
import { accountForm } from '../account/account-form.ts';
import type { FamilyForm } from '../family-form.ts';

/** The form rules for SOL, whose transaction fee is constant. */
export function solForm(coin: AccountCoin): FamilyForm {
  const form = accountForm(coin);
  return {
    ...form,
    async review(draft, available) {
      const review = await form.review(draft, available);
      // `subject` must follow the spread to replace the account form's own; the rest of that
      // review passes through.
      return {
        ...review,
        subject: {
          kind: 'sol-tx',
          amountSol: formatAmount(draft.amountBase, coin.decimals),
          to: draft.to,
          fee: `${formatAmount(SOL_FEE, coin.decimals)} SOL`,
        },
      };
    },
  };
}
