/*
 * Decides for UTXO coins whether an address can be paid, what the user reads before approving a
 * payment, and the most that can be sent. A review checks the amount and the dust limit first,
 * then reads outputs and fee rate, and selects outputs to get the fee. The review and the maximum
 * read the funds in the same way, and both have another path for when that gives null.
 */
import { fitsOnePayment, mostFrom, selectUtxos } from '../../../chains/utxo/select-utxos.ts';
import type { UtxoCoin, UtxoFamily } from '../../../chains/utxo/utxo-coin-for.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { type OutboxDraft, signerKey } from '../../engine/entry.ts';
import { findOutWhetherOnline } from '../../engine/find-network.ts';
import { usedUpBy } from '../../engine/signatures.ts';
import { checkValues } from '../../families/utxo/check-values.ts';
import { explainShortage, type Funds, readFunds } from '../../families/utxo/funds.ts';
import { checkAmount, type UtxoPrice } from '../../families/utxo/utxo-payments.ts';
import { mostWithoutNetwork } from '../../hand-off/hand-offs.ts';
import type { FamilyForm } from '../family-form.ts';
import type { Review } from '../send-flow.ts';
import { unlessSilent } from '../unless-silent.ts';
import { leastAmountTo } from './least-amount.ts';

/** The form rules for a coin with unspent outputs (UTXO), such as Bitcoin. */
export const utxoForm = (coin: UtxoCoin): FamilyForm => ({
  isAddress: (text) => coin.validateAddress(text) && coin.canPay(text),
  review: (draft) => review(coin, draft),
  most: (draft) => mostOf(coin, draft),
});

async function review(coin: UtxoCoin, draft: OutboxDraft): Promise<Review> {
  const { asset, to, amountBase } = draft;
  const { symbol, decimals } = asset;
  checkAmount(amountBase);
  const least = leastAmountTo(asset.family as UtxoFamily, to);
  // Checked before the funds are read, so this refusal needs no outputs or fee rate. The limit
  // itself is allowed: for a bc1p address on Bitcoin 330 passes and 329 doesn't.
  if (BigInt(amountBase) < least) {
    const amount = `${formatAmount(least, decimals)} ${symbol}`;
    throw new Error(t('The minimum for this address is {amount}.', { amount }));
  }
  const funds = await askForFunds(coin, draft);
  // The result isn't used here, but a rejection would end the review.
  if (!funds) await findOutWhetherOnline();
  // Without funds the price stays null. The review then goes on with a text in place of the fee,
  // and leaves out `reviewed`.
  const price = funds && priceOf(coin, BigInt(amountBase), funds);
  const isRestLeft = funds !== null && leavesRest(coin, BigInt(amountBase), funds);
  return {
    subject: {
      kind: 'utxo-tx',
      symbol,
      amount: formatAmount(amountBase, decimals),
      fee: price ? formatAmount(BigInt(price.feeBase), decimals) : t('Estimated at send time'),
      to,
    },
    ...(price && { reviewed: price }),
    ...(isRestLeft && {
      cautions: [
        t(
          'This wallet holds more, but in too many parts for one payment. Send the rest afterwards.',
        ),
      ],
    }),
  };
}

/** Whether the user sends the most that one payment can, although the wallet holds more. */
const leavesRest = (coin: UtxoCoin, amount: bigint, { utxos, feeRate }: Funds): boolean =>
  !fitsOnePayment(utxos.length, coin.estimateVbytes) &&
  amount === mostFrom(utxos, feeRate, coin.estimateVbytes);

function priceOf(coin: UtxoCoin, amount: bigint, funds: Funds): UtxoPrice {
  const { utxos, feeRate } = funds;
  const selection = selectUtxos(utxos, amount, feeRate, coin.estimateVbytes);
  // The outputs can't pay for both amount and fee: 98000 out of 100000 fails if the fee is 2760.
  if (!selection) throw explainShortage(coin, amount, funds);
  // The transactions are requested while the user reads the review. Signing waits for them.
  void checkValues(coin, selection.utxos).catch(() => {});
  return { feeBase: selection.feeBase, feeRate };
}

/**
 * The balance can't simply be used: it includes unconfirmed outputs, and outputs that are worth less than
 * their fee.
 */
async function mostOf(coin: UtxoCoin, draft: OutboxDraft): Promise<string> {
  // While funds can be read, the draft's own amount plays no part: outputs worth 100000 give 97240
  // at a fee of 2760, even if the draft says 170000.
  const funds = await askForFunds(coin, draft);
  if (funds) return String(mostFrom(funds.utxos, funds.feeRate, coin.estimateVbytes));
  // Reached only without funds. A null here means that no maximum can be told offline either.
  const most = mostWithoutNetwork(draft);
  if (most !== null) return most;
  throw new Error(en('This needs a connection. Try again when online.'));
}

/**
 * What the signer has used up is asked anew at each call, so a second review doesn't rest on an
 * older answer.
 */
const askForFunds = (coin: UtxoCoin, draft: OutboxDraft): Promise<Funds | null> =>
  unlessSilent(readFunds(coin, draft.fromAddress, usedUpBy(signerKey(draft))));
