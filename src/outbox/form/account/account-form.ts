import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { findOutWhetherOnline } from '../../engine/find-network.ts';
import type { AccountCoin, CoinQuote } from '../../families/account-coin.ts';
import type { FamilyForm } from '../family-form.ts';
import type { Review } from '../send-flow.ts';
import { unlessSilent } from '../unless-silent.ts';

/** What a form has to know of any coin whose chain counts by accounts. */
export const accountForm = (coin: AccountCoin): FamilyForm => ({
  isAddress: coin.validateAddress,
  review: (draft) => review(coin, draft),
  async most({ to }) {
    const quote = await unlessSilent(coin.quote(to));
    if (quote) return String(quote.maxBase);
    throw new Error(en('This needs a connection. Try again when online.'));
  },
});

async function review(coin: AccountCoin, draft: OutboxDraft): Promise<Review> {
  const { symbol, decimals } = coin;
  const checks = Promise.all([coin.quote(draft.to), coin.checkRecipient(draft)]);
  const [quote] = (await unlessSilent(checks)) ?? [];
  if (!quote) await findOutWhetherOnline();
  else if (BigInt(draft.amountBase) > quote.maxBase) {
    const max = formatAmount(quote.maxBase, decimals);
    throw new Error(
      t('Amount exceeds your spendable balance (max {max} {symbol}).', { max, symbol }),
    );
  }
  return {
    subject: {
      kind: 'account-tx',
      symbol,
      amount: formatAmount(draft.amountBase, decimals),
      fee: quote ? describeFee(quote, coin) : t('Estimated at send time'),
      to: draft.to,
    },
    ...(quote && { reviewed: quote.feeBase }),
  };
}

const describeFee = ({ feeBase, feeNote }: CoinQuote, { symbol, decimals }: AccountCoin): string =>
  feeNote ?? `${formatAmount(feeBase, decimals)} ${symbol}`;
