/*
 * Supplies the review and the "MAX" amount for coins of chains with accounts. Both ask the coin
 * for a quote and both go on if the network gives no answer, which unlessSilent turns into null;
 * other errors reach the caller. With a quote the limit is the smaller of the chain's maximum and
 * what the wallet has left after the fee. Without one, "MAX" tries ways that need no network,
 * while the review skips the limit and says that the fee is an estimate.
 */
import { notNegative } from '../../../chains/answers.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { findOutWhetherOnline } from '../../engine/find-network.ts';
import type { AccountCoin } from '../../families/account-coin.ts';
import type { CoinQuote } from '../../families/account-payments.ts';
import { mostWithoutNetwork } from '../../hand-off/hand-offs.ts';
import type { FamilyForm } from '../family-form.ts';
import type { Review } from '../send-flow.ts';
import { unlessSilent } from '../unless-silent.ts';

/** The form rules for a coin whose chain has accounts with balances, such as XRP. */
export const accountForm = (coin: AccountCoin): FamilyForm => ({
  isAddress: coin.validateAddress,
  review: (draft, available) => review(coin, draft, available),
  async most(draft) {
    const quote = await unlessSilent(coin.quote(draft.to));
    // For "MAX" the draft's amountBase holds the balance to spend from, not an amount that the
    // user typed.
    if (quote) return String(mostOf(quote, draft, draft.amountBase));
    // The order matters: a family's own offline answer comes first, then the coin's highest
    // possible fee. If neither exists, no amount can be named without a connection.
    const most = mostWithoutNetwork(draft);
    if (most !== null) return most;
    if (coin.mostFee !== undefined) return String(leftOf(draft, draft.amountBase, coin.mostFee));
    throw new Error(en('This needs a connection. Try again when online.'));
  },
});

/**
 * The smaller of two limits: the chain's own one, which doesn't know the wallet's other payments yet, and
 * `available`.
 */
function mostOf(quote: CoinQuote, draft: OutboxDraft, available: string): bigint {
  const { maxBase, feeBase, leastRest = 0n } = quote;
  // What must stay in the account is treated like a part of the fee. With 3000000 available, a fee
  // of 12 and a rest of 1, 2999987 is left. For a token both are ignored.
  const left = leftOf(draft, available, feeBase + leastRest);
  if (left < maxBase) return left;
  return maxBase;
}

/**
 * The amount that remains after the fee. A token's fee is paid in the chain's own coin, so it takes nothing
 * from the token.
 */
function leftOf({ asset }: OutboxDraft, available: string, feeBase: bigint): bigint {
  // A fee above the available amount would give a negative number (10 - 12 = -2), so the result
  // goes through notNegative.
  return notNegative(BigInt(available) - (asset.native ? feeBase : 0n));
}

async function review(
  coin: AccountCoin,
  draft: OutboxDraft,
  available: string | null = null,
): Promise<Review> {
  const { symbol, decimals } = coin;
  // Both questions run at the same time and don't depend on each other: a missing answer to one
  // still leaves the other usable. A real refusal from either ends the review.
  const [quote, known] = await Promise.all([
    unlessSilent(coin.quote(draft.to)),
    unlessSilent(coin.checkRecipient(draft)),
  ]);
  // If the caller knows no available balance, the chain's maximum is the only limit. Null means
  // that there is no limit to check, which is not the same as a limit of 0n, so the next step
  // compares with null and doesn't test for a falsy value.
  const most = quote && (available === null ? quote.maxBase : mostOf(quote, draft, available));
  if (most === null) await findOutWhetherOnline();
  else if (BigInt(draft.amountBase) > most) {
    const max = formatAmount(most, decimals);
    throw new Error(
      t('Amount exceeds your spendable balance (max {max} {symbol}).', { max, symbol }),
    );
  }
  // Only null means that the recipient check got no answer. An empty answer is an answer, and then
  // warnOfUnknown isn't asked.
  const warning = known === null && coin.warnOfUnknown?.();
  return {
    subject: {
      kind: 'account-tx',
      symbol,
      amount: formatAmount(draft.amountBase, decimals),
      fee: quote ? describeFee(quote, coin) : t('Estimated at send time'),
      to: draft.to,
    },
    ...(quote && { reviewed: quote.feeBase }),
    cautions: warning ? [warning] : (known ?? []),
  };
}

/**
 * A note from the quote replaces the number. Otherwise 12n with 6 decimals becomes "0.000012 XRP".
 */
const describeFee = ({ feeBase, feeNote }: CoinQuote, { symbol, decimals }: AccountCoin): string =>
  feeNote ?? `${formatAmount(feeBase, decimals)} ${symbol}`;
