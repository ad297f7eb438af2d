import { formatAmount } from './amount.ts';

const MOST_FRACTION_DIGITS = 8;

/**
 * A balance for a large line of text, truncated to 8 decimal places: rounding up would show more than
 * there is. An amount that would be truncated to zero is shown in full.
 */
export function formatAmountFixed(base: string | bigint, decimals: number): string {
  const exact = formatAmount(base, decimals);
  const [whole = '', fraction = ''] = exact.split('.');
  const shown = fraction.slice(0, MOST_FRACTION_DIGITS).replace(/0+$/, '');
  if (shown !== '') return `${whole}.${shown}`;
  return /[1-9]/.test(whole) ? whole : exact;
}

/** Formats wei as ether. The coin of every EVM chain has 18 decimals. */
export const formatEth = (wei: string | bigint): string => formatAmount(wei, 18);
