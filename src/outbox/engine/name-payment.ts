import { formatAmount } from '../../core/format/amount.ts';
import { groupInt } from '../../i18n/currency.ts';
import { t } from '../../i18n/translate.ts';
import type { Payment } from './payment.ts';

/** A contract call is named by its title, because its amount says little. */
export function namePayment(payment: Payment): string {
  const { symbol, decimals } = payment.asset;
  if (payment.kind === 'intent' && payment.title) return t(payment.title, { symbol });
  return `${groupInt(formatAmount(payment.amountBase, decimals))} ${symbol}`;
}
