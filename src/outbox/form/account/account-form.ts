import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../engine/entry.ts';
import { findOutWhetherOnline } from '../../engine/find-network.ts';
import type { AccountCoin, CoinQuote } from '../../families/account-coin.ts';
import { mostWithoutNetwork } from '../../hand-off/hand-offs.ts';
import type { FamilyForm } from '../family-form.ts';
import type { Review } from '../send-flow.ts';
import { unlessSilent } from '../unless-silent.ts';

/** What a form has to know of any coin whose chain counts by accounts. */
export const accountForm = (coin: AccountCoin): FamilyForm => ({
  isAddress: coin.validateAddress,
  review: (draft, available) => review(coin, draft, available),
  async most(draft) {
    const quote = await unlessSilent(coin.quote(draft.to));
    const most = quote ? String(mostOf(quote, draft, draft.amountBase)) : mostWithoutNetwork(draft);
    if (most !== null) return most;
    throw new Error(en('This needs a connection. Try again when online.'));
  },
});

/** The chain doesn't know yet what the wallet's other payments will take. */
function mostOf(
  { maxBase, feeBase }: CoinQuote,
  { asset }: OutboxDraft,
  available: string,
): bigint {
  const left = BigInt(available) - (asset.native ? feeBase : 0n);
  if (left < 0n) return 0n;
  return left < maxBase ? left : maxBase;
}

async function review(
  coin: AccountCoin,
  draft: OutboxDraft,
  available: string | null = null,
): Promise<Review> {
  const { symbol, decimals } = coin;
  const checks = Promise.all([coin.quote(draft.to), coin.checkRecipient(draft)]);
  const [quote, cautions] = (await unlessSilent(checks)) ?? [];
  const most = quote && (available === null ? quote.maxBase : mostOf(quote, draft, available));
  if (most === undefined) await findOutWhetherOnline();
  else if (BigInt(draft.amountBase) > most) {
    const max = formatAmount(most, decimals);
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
    cautions,
  };
}

const describeFee = ({ feeBase, feeNote }: CoinQuote, { symbol, decimals }: AccountCoin): string =>
  feeNote ?? `${formatAmount(feeBase, decimals)} ${symbol}`;
