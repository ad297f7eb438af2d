import { decodeCalldata, TxAction } from '../../../chains/evm/decode-call.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { formatEth } from '../../../core/format/balance.ts';
import { groupInt } from '../../../i18n/currency.ts';
import { t } from '../../../i18n/translate.ts';
import {
  type ActivityItem,
  decimalsOf,
  type NativeItem,
  type TokenItem,
} from '../../../wallet/activity/activity-item.ts';
import { nativeSymbol } from '../../../wallet/evm-chains.ts';
import { KNOWN_TOKENS } from '../../../wallet/known-tokens.ts';

type ItemTexts = {
  /** The kind of transaction, in a word or two. */
  readonly label: string;
  readonly details: string;
  /** "-" for a call that moved no coins. */
  readonly amount: string;
};

export function describeItem(item: ActivityItem): ItemTexts {
  if (item.kind === 'token') return describeToken(item);
  const coins = describeCoins(item);
  if (!hasCall(item)) {
    const details = t('native transfer');
    return { label: describeTransfer(item, nativeSymbol(item.chainId)), details, amount: coins };
  }
  return {
    label: describeCall(item),
    details: [t('contract call'), ...(hasCoins(item) ? [coins] : [])].join(' · '),
    amount: hasCoins(item) ? coins : '-',
  };
}

/** The transferred amount with its unit. */
export function describeAmount(item: ActivityItem): string {
  if (item.kind === 'token') return describeToken(item).amount;
  return hasCoins(item) || !hasCall(item) ? describeCoins(item) : '-';
}

export const hasCall = ({ input }: NativeItem): boolean => input !== '0x';

/** Puts the symbol of an unknown token in quotes, because any token may call itself "USDC". */
export function symbolOf(item: TokenItem): string {
  const { tokenSymbol } = item;
  return findKnown(item)?.symbol ?? (tokenSymbol && `“${tokenSymbol}”`);
}

/** The token's entry in the app's own list; undefined for an unknown token. */
export const findKnown = ({ chainId, contractAddress }: TokenItem) =>
  KNOWN_TOKENS[chainId]?.[contractAddress];

/** Whether the user received coins or a known token. Unknown tokens are mostly spam. */
export const isIncome = (item: ActivityItem): boolean =>
  item.direction === 'in' && (item.kind === 'native' || findKnown(item) !== undefined);

function describeToken(item: TokenItem): ItemTexts {
  const amount = groupInt(formatAmount(item.value, decimalsOf(item)));
  const symbol = symbolOf(item);
  return {
    label: describeTransfer(item, symbol || t('token')),
    details: '',
    amount: `${amount} ${symbol}`.trim(),
  };
}

const describeTransfer = ({ direction }: ActivityItem, symbol: string): string =>
  direction === 'out' ? t('Sent {symbol}', { symbol }) : t('Received {symbol}', { symbol });

const describeCoins = ({ value, chainId }: NativeItem): string =>
  `${groupInt(formatEth(value))} ${nativeSymbol(chainId)}`;

const hasCoins = ({ value }: NativeItem): boolean => !/^0*$/.test(value);

function describeCall({ input, to, value }: NativeItem): string {
  const { action, methodName } = decodeCalldata(input, to, value);
  if (action === TxAction.UnknownCall) return t('Contract call');
  if (/^transfer(From)?$/.test(methodName)) return t('Token transfer');
  if (methodName === 'approve') return t('Token approval');
  if (/^(swap|exactInput|exactOutput)/.test(methodName)) return t('Swap');
  if (methodName === 'deposit' || methodName === 'withdraw') return t('Wrap / Unwrap');
  return methodName || t('Contract call');
}
