import { feeFor, mostFrom, selectUtxos } from '../../../chains/utxo/select-utxos.ts';
import type { UtxoCoin } from '../../../chains/utxo/utxo-coin-for.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { t } from '../../../i18n/translate.ts';
import { type OutboxDraft, signerKey } from '../../engine/entry.ts';
import { findOutWhetherOnline } from '../../engine/find-network.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { usedUpBy } from '../../engine/signatures.ts';
import { type Funds, readFunds } from '../../families/utxo/funds.ts';
import { checkAmount, type UtxoPrice } from '../../families/utxo/utxo-payments.ts';
import type { FamilyForm } from '../family-form.ts';
import type { Review } from '../send-flow.ts';
import { unlessSilent } from '../unless-silent.ts';

/** What a form has to know of a coin that counts by outputs. */
export const utxoForm = (coin: UtxoCoin): FamilyForm => ({
  isAddress: (text) => coin.validateAddress(text) && coin.canPay(text),
  review: (draft) => review(coin, draft),
  most: (draft) => mostOf(coin, draft),
});

async function review(coin: UtxoCoin, draft: OutboxDraft): Promise<Review> {
  const { asset, to, amountBase } = draft;
  const { symbol, decimals } = asset;
  checkAmount(amountBase);
  const funds = await askForFunds(coin, draft);
  if (!funds) await findOutWhetherOnline();
  const price = funds && priceOf(coin, BigInt(amountBase), funds);
  return {
    subject: {
      kind: 'utxo-tx',
      symbol,
      amount: formatAmount(amountBase, decimals),
      fee: price ? formatAmount(BigInt(price.feeBase), decimals) : t('Estimated at send time'),
      to,
    },
    ...(price && { reviewed: price }),
  };
}

function priceOf(coin: UtxoCoin, amount: bigint, { utxos, feeRate }: Funds): UtxoPrice {
  const selection = selectUtxos(utxos, amount, feeRate, coin.estimateVbytes);
  if (!selection) throw new PaymentRefusal('funds', coin.shortOfFunds);
  return { feeBase: selection.feeBase, feeRate };
}

/** The balance also counts what isn't confirmed yet, or too small to be worth its fee. */
async function mostOf(coin: UtxoCoin, draft: OutboxDraft): Promise<string> {
  const balance = BigInt(draft.amountBase);
  const funds = await askForFunds(coin, draft);
  if (!funds) return String(balance);
  const { utxos, feeRate } = funds;
  const rest = balance - BigInt(feeFor(2, feeRate, coin.estimateVbytes));
  const most = mostFrom(utxos, feeRate, coin.estimateVbytes);
  const least = rest < most ? rest : most;
  return String(least > 0n ? least : 0n);
}

const askForFunds = (coin: UtxoCoin, draft: OutboxDraft): Promise<Funds | null> =>
  unlessSilent(readFunds(coin, draft.fromAddress, usedUpBy(signerKey(draft))));
