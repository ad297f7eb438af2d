import { amountIsValid, parseDecimalToBaseUnits } from '../../core/amount-input.ts';
import { isOnline } from '../../core/connectivity.ts';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { OutboxDraft } from '../entry.ts';

/** What a filled-in form asks for. */
export type PaymentOrder = Omit<OutboxDraft, 'amountBase'> & {
  /** As typed. */
  readonly amount: string;
  /** In base units, what the sender has for certain; null sets no limit. */
  readonly balance: string | null;
};

const DECIMALS_LIMIT_MS = 15_000;
const OFFLINE_LIMIT_MS = 3000;

/** A rejection's text goes to the form. */
export async function draftPayment({
  amount,
  balance,
  ...payment
}: PaymentOrder): Promise<OutboxDraft> {
  const { asset } = payment;
  const limitMs = isOnline() ? DECIMALS_LIMIT_MS : OFFLINE_LIMIT_MS;
  // The list's word on a token's decimals has to do only where the contract can't be asked.
  const verified = withLimit(verifiedDecimals(asset), limitMs, 'no decimals in time');
  const decimals = await verified.catch(() => asset.decimals);
  const amountBase = parseDecimalToBaseUnits(amount, decimals);
  if (!amountIsValid(amountBase, null)) throw new Error(en('Enter a valid amount.'));
  if (!amountIsValid(amountBase, balance)) throw new Error(en('Amount exceeds balance.'));
  return { ...payment, asset: { ...asset, decimals }, amountBase };
}
