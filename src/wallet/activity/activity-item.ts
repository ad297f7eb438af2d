import { isFilled, isRecord } from '../../core/parse.ts';
import { isDecimals } from '../custom-tokens.ts';

type Transfer = {
  readonly hash: string;
  readonly chainId: number;
  /** Unix time. */
  readonly timeStamp: number;
  readonly from: string;
  /** Empty where a contract was created. */
  readonly to: string;
  /** In base units. */
  readonly value: string;
  /** What went to oneself went out. */
  readonly direction: 'in' | 'out';
  readonly isError: boolean;
};

export type NativeItem = Transfer & {
  readonly kind: 'native';
  /** The call; "0x" where there is none. */
  readonly input: string;
};

export type TokenItem = Transfer & {
  readonly kind: 'token';
  /** Whatever its maker calls it, in plain letters; may be empty. */
  readonly tokenSymbol: string;
  /** As decimal text. */
  readonly tokenDecimal: string;
  readonly contractAddress: string;
};

/** One entry of the history of an EVM address. */
export type ActivityItem = NativeItem | TokenItem;

/**
 * A row of "txlist". Null for what isn't one, and for a payment of nothing from a stranger: he only wants
 * his address copied.
 */
export function readNativeItem(row: unknown, chainId: number, owner: string): NativeItem | null {
  const transfer = readTransfer(row, chainId, owner);
  if (!transfer || !isRecord(row)) return null;
  if (transfer.direction === 'in' && isZero(transfer.value)) return null;
  const { isError, input } = row;
  return {
    ...transfer,
    kind: 'native',
    isError: isError === '1',
    input: isFilled(input) ? input : '0x',
  };
}

/** The same for a row of "tokentx"; any contract can write that the user sent nothing to somebody. */
export function readTokenItem(row: unknown, chainId: number, owner: string): TokenItem | null {
  const transfer = readTransfer(row, chainId, owner);
  if (!transfer || !isRecord(row) || isZero(transfer.value)) return null;
  const { tokenSymbol, tokenDecimal, contractAddress } = row;
  if (!isAddress(contractAddress)) return null;
  return {
    ...transfer,
    kind: 'token',
    tokenSymbol: cleanSymbol(tokenSymbol),
    tokenDecimal: typeof tokenDecimal === 'string' ? tokenDecimal : '',
    contractAddress: contractAddress.toLowerCase(),
  };
}

/** Most tokens have 18: that is what a missing number means. */
export function decimalsOf({ tokenDecimal }: TokenItem): number {
  const decimals = tokenDecimal.trim() === '' ? 18 : Number(tokenDecimal);
  return isDecimals(decimals) ? decimals : 18;
}

const LONGEST_SYMBOL = 12;

/** Signs that look like others, or turn the line around, have no place in a symbol. */
const cleanSymbol = (symbol: unknown): string =>
  (typeof symbol === 'string' ? symbol : '')
    .replace(/[^ -~]/g, '')
    .trim()
    .slice(0, LONGEST_SYMBOL);

function readTransfer(row: unknown, chainId: number, owner: string): Transfer | null {
  if (!isRecord(row)) return null;
  const { hash, timeStamp, from, to, value } = row;
  if (typeof hash !== 'string' || !/^0x[\da-f]{64}$/i.test(hash)) return null;
  if (!isAddress(from) || !(isAddress(to) || to === '')) return null;
  if (typeof value !== 'string' || !/^\d{1,78}$/.test(value)) return null;
  if (typeof timeStamp !== 'string' || !/^\d{1,12}$/.test(timeStamp)) return null;
  return {
    hash,
    chainId,
    timeStamp: Number(timeStamp),
    from,
    to,
    value,
    direction: from.toLowerCase() === owner.toLowerCase() ? 'out' : 'in',
    isError: false,
  };
}

const isAddress = (value: unknown): value is string =>
  typeof value === 'string' && /^0x[\da-f]{40}$/i.test(value);

const isZero = (value: string): boolean => /^0+$/.test(value);
