import { isUnlimitedAmount } from '../chains/evm/decode-call.ts';
import { isValidEvmAddress, toChecksumAddress } from '../core/evm-address.ts';
import { formatAmount } from '../core/format/amount.ts';
import { formatEth } from '../core/format/balance.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { showTime } from '../i18n/dates.ts';
import { t } from '../i18n/translate.ts';
import { NATIVE_COIN } from '../wallet/evm-chains.ts';
import type { Allowance, Deal, Sum } from './deal/deal.ts';
import { isListedToken } from './describe-token.ts';
import { groupDigits } from './group-digits.ts';
import { type Tokens, tokenKey } from './use-review.ts';

export type Units = {
  readonly chainId: number;
  readonly tokens: Tokens;
  /** True for transactions. Their details show the token's name beside the amount. */
  readonly isCall: boolean;
};

/** Formats an amount with its unit. Uses the token details that the app's lists or the chain gave. */
export function describeSum(sum: Sum, units: Units): string {
  const { token, base, piece, parts = [sum], isShares } = sum;
  const { chainId, tokens, isCall } = units;
  const name = nameOf(token, units);
  if (token === null) return `${groupDigits(formatEth(base))} ${name}`;
  if (piece !== undefined) return describePieces(parts, name);
  const info = tokens.get(tokenKey(token, chainId));
  if (!info) {
    // For an unknown token these may be amounts or NFT token IDs, and IDs can't be added up.
    const numbers = parts.map((part) => part.base).join(', ');
    return isCall ? `${numbers} ${t('(raw)')}` : `${numbers} ${name}`;
  }
  const amount = groupDigits(formatAmount(base, info.decimals));
  return isShares
    ? t('{amount} shares of {symbol}', { amount, symbol: name })
    : `${amount} ${name}`;
}

const MOST_NUMBERS = 10;

function describePieces(parts: readonly Sum[], name: string): string {
  const counts = new Map<Sum['piece'], bigint>();
  for (const { piece, base } of parts) counts.set(piece, (counts.get(piece) ?? 0n) + base);
  const kinds = counts.size;
  if (kinds > MOST_NUMBERS) {
    const total = parts.reduce((sum, { base }) => sum + base, 0n);
    const count = groupDigits(String(total));
    return total === BigInt(kinds)
      ? t('{count} pieces of {name}', { count, name })
      : t('{name}: {count} pieces of {kinds} kinds', { name, count, kinds });
  }
  const numbers = [...counts].map(
    ([piece, count]) => `${count === 1n ? '' : `${groupDigits(String(count))} × `}#${piece}`,
  );
  return `${numbers.join(', ')} ${name}`;
}

/**
 * True if the amount may be an NFT's token ID. Calls of tokens and of NFT collections look the same, and
 * only collections have no decimals.
 */
export const isPerhapsPiece = (
  sum: Sum & Pick<Partial<Allowance>, 'isCollection' | 'isLimit'>,
  { chainId, tokens, isCall }: Units,
): boolean => {
  const { token, piece, isCollection = false, isAmount, isLimit } = sum;
  return (
    (isCall || !(isAmount || isLimit)) &&
    !isCollection &&
    piece === undefined &&
    token !== null &&
    tokens.get(tokenKey(token, chainId)) === null
  );
};

export const notePiece = (sum: Sum, units: Units): readonly string[] =>
  isPerhapsPiece(sum, units)
    ? [t('If this is a collection, the number stands for one of its pieces.')]
    : [];

export function describeAllowance(allowance: Allowance, units: Units): string {
  const name = nameOf(allowance.token, units);
  if (allowance.isCollection || isRevoked(allowance, units)) return t('All of {name}', { name });
  if (isEndless(allowance, units)) return `${t('UNLIMITED')} ${name}`;
  const amount = describeSum(allowance, units);
  return allowance.isMore ? t('{amount} more', { amount }) : amount;
}

/** True for the zero address, whose key nobody has. Collections take it to end the allowance for a piece. */
export const isNobody = (spender: string): boolean => /^0x0{40}$/.test(spender);

/**
 * True if a call takes back an earlier allowance. A signature for the amount 0 may leave the earlier one as
 * it is.
 */
export const isRevoked = (allowance: Allowance, units: Units): boolean => {
  const { base, isCollection, isMore, isRefund } = allowance;
  if (base > 0n || isMore || isRefund) return false;
  return isCollection === true || (units.isCall && !isPerhapsPiece(allowance, units));
};

export const isEndless = ({ token, base }: Sum, { chainId, tokens }: Units): boolean =>
  isUnlimitedAmount(base, tokens.get(tokenKey(token ?? '', chainId))?.decimals);

/** An allowance with a later end counts as endless. */
const FAR_SEC = 4_000_000_000n;

export function describeEnd({ untilSec, base }: Allowance): string | null {
  if (untilSec === null || untilSec > FAR_SEC || base === 0n) return null;
  // For Permit2, an end of 0 means the block in which the permit is used.
  if (untilSec === 0n) return t('only together with this transaction');
  return t('until {time}', { time: showTime(Number(untilSec) * 1000) });
}

/** The highest possible network fee. Null if the bytes don't contain it. */
export const describeFee = ({ feeBase, chainId }: Deal): string | null =>
  feeBase === null ? null : `${formatEth(feeBase)} ${coinName(chainId)}`;

/** The symbol of a chain's native coin. Coins of unknown chains can be worth anything, so they get no name. */
export const coinName = (chainId: number): string => NATIVE_COIN[chainId]?.symbol ?? t('coins');

/** The addresses of tokens that aren't in the app's lists. */
export const strangersAmong = (sums: readonly Pick<Sum, 'token'>[], chainId: number): string[] => [
  ...new Set(
    sums.flatMap(({ token }) => (token && !isListedToken(token, chainId) ? [spell(token)] : [])),
  ),
];

/** Adds the usual mix of upper and lower case (EIP-55). */
export const spell = (address: string): string =>
  isValidEvmAddress(address) ? toChecksumAddress(address) : address;

function nameOf(token: string | null, { chainId, tokens }: Units): string {
  if (token === null) return coinName(chainId);
  const symbol = tokens.get(tokenKey(token, chainId))?.symbol;
  return symbol ?? (token === '' ? t('tokens') : shortAddr(spell(token)));
}
