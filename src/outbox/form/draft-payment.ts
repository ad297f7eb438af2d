import { amountIsValid, parseDecimalToBaseUnits } from '../../core/amount-input.ts';
import { en } from '../../core/text.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { unlessSilent } from './unless-silent.ts';

/** The contents of a completed payment form. */
export type PaymentOrder = Omit<OutboxDraft, 'amountBase'> & {
  /** The amount as typed. */
  readonly amount: string;
  /** The sender's confirmed balance in base units; null sets no limit. */
  readonly balance: string | null;
};

/** Turns a form into a payment draft. Throws a text for the user if the amount is invalid. */
export async function draftPayment({
  amount,
  balance,
  ...payment
}: PaymentOrder): Promise<OutboxDraft> {
  const { asset } = payment;
  // The decimals in a token list may be wrong. They are used only if the token's contract can't be asked.
  const decimals = (await unlessSilent(verifiedDecimals(asset))) ?? asset.decimals;
  const amountBase = parseDecimalToBaseUnits(amount, decimals);
  if (!amountIsValid(amountBase, null)) throw new Error(en('Enter a valid amount.'));
  if (!amountIsValid(amountBase, balance)) throw new Error(en('Amount exceeds balance.'));
  return { ...payment, asset: { ...asset, decimals }, amountBase };
}
