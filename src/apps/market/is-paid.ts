import { parseAmountInput } from '../../core/amount-input.ts';
import { getPayments } from '../../outbox/engine/payment-list.ts';
import type { CheckoutManifest } from './manifest.ts';
import { assetForPayCode } from './pay-asset.ts';

/**
 * Whether the user has paid the whole amount since `readAt`, when the app loaded the payment link (in ms).
 * An earlier payment may have been for another order, because some merchants use one address for all of
 * them.
 */
export function isPaidSince(
  readAt: number,
  { payTo, amount, assetCode }: CheckoutManifest,
): boolean {
  const asset = assetForPayCode(assetCode);
  if (!asset) return false;
  // The price may have more decimals than the coin, and the user can't pay those.
  const [whole, fraction = ''] = amount.split('.');
  const payable = `${whole}.${fraction.slice(0, asset.decimals)}`;
  const wanted = BigInt(parseAmountInput(payable, asset.decimals));
  return getPayments().some(
    (payment) =>
      payment.to === payTo &&
      payment.asset.key === asset.key &&
      BigInt(payment.amountBase) >= wanted &&
      payment.queuedAt >= readAt &&
      (payment.end === 'landed' || (payment.status === 'sent' && !payment.end)),
  );
}
