import { isUnlimitedAmount } from '../chains/evm/decode-call.ts';
import { isValidEvmAddress, toChecksumAddress } from '../core/evm-address.ts';
import { formatAmount } from '../core/format/amount.ts';
import { formatEth } from '../core/format/balance.ts';
import { shortAddr } from '../core/format/short-address.ts';
import { groupInt } from '../i18n/currency.ts';
import { showTime } from '../i18n/dates.ts';
import { t } from '../i18n/translate.ts';
import { nativeSymbol } from '../wallet/evm-chains.ts';
import type { Deal, Leave, Sum } from './deal/deal.ts';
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

export const describeLeave = (leave: Leave, units: Units): string =>
  isEndless(leave) && leave.token !== null
    ? `${t('UNLIMITED')} ${nameOf(leave.token, units)}`
    : describeSum(leave, units);

export const isEndless = ({ base }: Sum): boolean => isUnlimitedAmount(base);

/** Later than this an end is none. */
const FAR_SEC = 4_000_000_000n;

export const describeEnd = ({ untilSec, base }: Leave): string | null =>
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
