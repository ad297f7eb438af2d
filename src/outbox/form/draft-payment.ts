import { amountIsValid, parseDecimalToBaseUnits } from '../../core/amount-input.ts';
import { en } from '../../core/text.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { unlessSilent } from './unless-silent.ts';

/** What a filled-in form asks for. */
export type PaymentOrder = Omit<OutboxDraft, 'amountBase'> & {
  /** As typed. */
  readonly amount: string;
  /** In base units, what the sender has for certain; null sets no limit. */
  readonly balance: string | null;
};

/** A rejection's text goes to the form. */
export async function draftPayment({
  amount,
  balance,
  ...payment
}: PaymentOrder): Promise<OutboxDraft> {
  const { asset } = payment;
  // The list's word on a token's decimals has to do only where the contract can't be asked.
  const decimals = (await unlessSilent(verifiedDecimals(asset))) ?? asset.decimals;
  const amountBase = parseDecimalToBaseUnits(amount, decimals);
  if (!amountIsValid(amountBase, null)) throw new Error(en('Enter a valid amount.'));
  if (!amountIsValid(amountBase, balance)) throw new Error(en('Amount exceeds balance.'));
  return { ...payment, asset: { ...asset, decimals }, amountBase };
}
