import { formatAmount } from '../../core/format/amount.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import type { Payment } from './payment.ts';

/** A contract call's amount says little: whoever made it has named it. */
export function namePayment(payment: Payment): string {
  const { symbol, decimals } = payment.asset;
  if (payment.kind === 'intent' && payment.title) return t(payment.title, { symbol });
  return `${groupInt(formatAmount(payment.amountBase, decimals))} ${symbol}`;
}
