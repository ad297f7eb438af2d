import { isUnlimitedAmount } from '../chains/evm/decode-call.ts';
import { isValidEvmAddress, toChecksumAddress } from '../core/evm-address.ts';
import { formatAmount } from '../core/format/amount.ts';
import { formatEth } from '../core/format/balance.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { groupInt } from '../i18n/currency.ts';
import { showTime } from '../i18n/dates.ts';
import { t } from '../i18n/translate.ts';
import { nativeSymbol } from '../wallet/evm-chains.ts';
import type { Allowance, Deal, Sum } from './deal/deal.ts';
import { isListedToken } from './describe-token.ts';
import { type Tokens, tokenKey } from './use-review.ts';

export type Units = {
  readonly chainId: number;
  readonly tokens: Tokens;
  /** A call shows its token beside the amount. */
  readonly isCall: boolean;
};

/** An amount with its unit, as the chain and the app's own lists know it. */
export function describeSum({ token, base, piece }: Sum, units: Units): string {
  const { chainId, tokens, isCall } = units;
  if (token === null) return `${groupInt(formatEth(base))} ${nativeSymbol(chainId)}`;
  const name = nameOf(token, units);
  if (piece !== undefined) return `${base === 1n ? '' : `${base} × `}#${piece} ${name}`;
  const info = tokens.get(tokenKey(token, chainId));
  if (info) return `${groupInt(formatAmount(base, info.decimals))} ${name}`;
  return isCall ? `${base} ${t('(raw)')}` : `${base} ${name}`;
}

/** Whether it may be the number of a piece: calls of tokens and of collections, which have no decimals, look the same. */
export const isPerhapsPiece = (
  { token, piece, isCollection = false }: Sum & Pick<Partial<Allowance>, 'isCollection'>,
  { chainId, tokens, isCall }: Units,
): boolean =>
  isCall &&
  !isCollection &&
  piece === undefined &&
  token !== null &&
  tokens.get(tokenKey(token, chainId)) === null;

export const notePiece = (sum: Sum, units: Units): readonly string[] =>
  isPerhapsPiece(sum, units)
    ? [t('If this is a collection, the number stands for one of its pieces.')]
    : [];

export const describeAllowance = (allowance: Allowance, units: Units): string =>
  isEndless(allowance) && allowance.token !== null
    ? `${t('UNLIMITED')} ${nameOf(allowance.token, units)}`
    : describeSum(allowance, units);

export const isEndless = ({ base }: Sum): boolean => isUnlimitedAmount(base);

/** Later than this an end is none. */
const FAR_SEC = 4_000_000_000n;

export const describeEnd = ({ untilSec, base }: Allowance): string | null =>
  untilSec === null || untilSec > FAR_SEC || base === 0n
    ? null
    : t('until {time}', { time: showTime(Number(untilSec) * 1000) });

/** The most that the network takes; null where the bytes don't tell. */
export const describeFee = ({ feeBase, chainId }: Deal): string | null =>
  feeBase === null ? null : `${formatEth(feeBase)} ${nativeSymbol(chainId)}`;

/** The contracts of tokens that the app doesn't know by itself. */
export const strangersAmong = (sums: readonly Pick<Sum, 'token'>[], chainId: number): string[] => [
  ...new Set(
    sums.flatMap(({ token }) => (token && !isListedToken(token, chainId) ? [spell(token)] : [])),
  ),
];

/** In the form in which users know addresses. */
export const spell = (address: string): string =>
  isValidEvmAddress(address) ? toChecksumAddress(address) : address;

const nameOf = (token: string, { chainId, tokens }: Units): string =>
  tokens.get(tokenKey(token, chainId))?.symbol ??
  (token === '' ? t('tokens') : shortAddr(spell(token)));
