/*
 * Gives the payment form its rules for EVM chains: which addresses it takes, how it resolves a
 * name, how it prices and checks a draft, and what "MAX" fills in. A review builds the
 * transaction, asks for the price and the coins, and returns what the user approves together with
 * the price behind it. A missing price stops neither the review nor "MAX"; both go on with what is
 * known.
 */
import { getDataFee } from '../../chains/evm/data-fee.ts';
import { getNativeBalanceRaw } from '../../chains/evm/rpc.ts';
import { lookUpWeb3Name, type NameAnswer } from '../../chains/names.ts';
import { isValidEvmAddress } from '../../core/evm-address.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en } from '../../core/text.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { findOutWhetherOnline } from '../engine/find-network.ts';
import {
  buildEvmPayment,
  checkEvmFunds,
  type EvmPrice,
  feeOf,
  priceEvmPayment,
} from '../families/evm/evm-payment.ts';
import { mostWithoutNetwork } from '../hand-off/hand-offs.ts';
import type { FamilyForm } from './family-form.ts';
import { findStuck } from './find-stuck.ts';
import type { Review } from './send-flow.ts';
import { unlessSilent } from './unless-silent.ts';

export const evmForm: FamilyForm = {
  isAddress: isValidEvmAddress,
  lookUp: (name, signal) => lookUpName(name, signal),
  review: reviewNextPayment,
  most: mostOfEvmAsset,
};

/**
 * Refuses the review once if an earlier payment turns out to be stuck. The form then shows a note about it.
 */
async function reviewNextPayment(draft: OutboxDraft, available?: string | null): Promise<Review> {
  // Only a review with a price can look for stuck payments, because their signatures are compared
  // with its base fee. `findStuck` skips payments already known to be delayed, so the next review
  // isn't refused for the same one.
  const { reviewed, ...review } = await reviewEvmPayment(draft, available);
  if (reviewed && (await findStuck(draft, reviewed))) {
    throw new Error(en('An earlier payment is held up. Read the note below before you go on.'));
  }
  return { ...review, reviewed };
}

export async function reviewEvmPayment(
  draft: OutboxDraft,
  available: string | null = null,
): Promise<Review & { readonly reviewed?: EvmPrice | undefined }> {
  const { asset, fromAddress, to } = draft;
  if (!isValidEvmAddress(to)) throw new Error(en('Enter a valid address or ENS name.'));
  const { chainId } = asset;
  const payment = buildEvmPayment(draft);
  // The two requests don't depend on each other and run side by side.
  const [price, coins] = await Promise.all([
    unlessSilent(priceEvmPayment(chainId, payment)),
    unlessSilent(getNativeBalanceRaw(chainId, fromAddress)),
  ]);
  // The node's balance still includes coins that the wallet's other payments will take.
  const left = asset.native && available !== null ? lower(coins, available) : coins;
  if (price) checkEvmFunds(draft, price, left);
  else await findOutWhetherOnline();
  // The fee is paid in the chain's own coin, so it is formatted with 18 decimals even if the asset
  // is a token with fewer.
  const feeNote = price && `${formatAmount(feeOf(price), 18)} ${nativeSymbol(chainId)}`;
  return {
    subject: { kind: 'evm-tx', tx: payment, chainId, feeNote },
    ...(price && { reviewed: price }),
  };
}

/** The whole balance without twice the fee, as the fee may double between the review and the signature. */
async function mostOfEvmAsset(draft: OutboxDraft): Promise<string> {
  const { asset, amountBase } = draft;
  // A token's fee is paid in another coin, so its whole balance can go.
  if (!asset.native) return amountBase;
  // The final amount depends on the fee, so the transaction is priced with one base unit in its
  // place.
  const payment = buildEvmPayment({ ...draft, amountBase: '1' });
  const [price, dataFee] = await Promise.all([
    unlessSilent(priceEvmPayment(asset.chainId, payment)),
    getDataFee(asset.chainId),
  ]);
  if (!price) return mostWithoutNetwork(draft) ?? amountBase;
  // With a balance of 1000, a fee of 100 and a data fee of 50, this leaves 1000 - 2 * 150 = 700. A
  // balance of 250 would give -50 and becomes 0.
  const rest = BigInt(amountBase) - 2n * (feeOf(price) + dataFee);
  return String(rest > 0n ? rest : 0n);
}

/**
 * The values are compared as numbers, because as text "9" would be more than "10". If the node's
 * coins are unknown, `available` is the limit.
 */
const lower = (coins: string | null, available: string): string =>
  coins !== null && BigInt(coins) < BigInt(available) ? coins : available;

const lookUpName = (name: string, signal: AbortSignal): Promise<NameAnswer> =>
  lookUpWeb3Name(name, 'eth', async (form) => {
    const { ok, text } = await askPay(form, { diagLabel: 'web3name', isForAnybody: true, signal });
    return ok ? text : '';
  });
