import { formatAmount } from './amount.ts';

const MOST_FRACTION_DIGITS = 8;

/**
 * A balance for a large line of text: cut to 8 places, never rounded up to more than there is. Dust
 * that would read as nothing stays exact.
 */
export function formatAmountFixed(base: string | bigint, decimals: number): string {
  const exact = formatAmount(base, decimals);
  const [whole = '', fraction = ''] = exact.split('.');
  const shown = fraction.slice(0, MOST_FRACTION_DIGITS).replace(/0+$/, '');
  if (shown !== '') return `${whole}.${shown}`;
  return /[1-9]/.test(whole) ? whole : exact;
}

/** Wei as ether: the coin of every EVM chain has 18 decimals. */
export const formatEth = (wei: string | bigint): string => formatAmount(wei, 18);
