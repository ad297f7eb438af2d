import { groupDigits } from '../approval/group-digits.ts';
import { formatAmount } from '../core/format/amount.ts';
import { formatAmountFixed } from '../core/format/balance.ts';

type Unit = { readonly decimals: number; readonly symbol: string };

/** All digits, for amounts that the user pays. */
export const showExact = (base: string | bigint, { decimals, symbol }: Unit): string =>
  `${groupDigits(formatAmount(base, decimals))} ${symbol}`;

/** Rounded down, for amounts that the user gets. */
export const showRounded = (base: string | bigint, { decimals, symbol }: Unit): string =>
  `${groupDigits(formatAmountFixed(base, decimals))} ${symbol}`;
