import { isFilled, isRecord } from '../../core/parse.ts';
import { isDecimals } from '../custom-tokens.ts';

type Transfer = {
  readonly hash: string;
  readonly chainId: number;
  /** Unix time in seconds. */
  readonly timeStamp: number;
  readonly from: string;
  /** Empty for a transaction that created a contract. */
  readonly to: string;
  /** In base units. */
  readonly value: string;
  /** A payment from an address to itself counts as "out". */
  readonly direction: 'in' | 'out';
  readonly isError: boolean;
};

export type NativeItem = Transfer & {
  readonly kind: 'native';
  /** The call data; "0x" if there is none. */
  readonly input: string;
};

export type TokenItem = Transfer & {
  readonly kind: 'token';
  /** The symbol that the token's contract gives, without special characters. It may be empty. */
  readonly tokenSymbol: string;
  /** The number of decimals, as text. */
  readonly tokenDecimal: string;
  readonly contractAddress: string;
};

/** One entry in the history of an EVM address. */
export type ActivityItem = NativeItem | TokenItem;

/**
 * Reads a row of the explorer's "txlist". Null for an invalid row, and for a zero payment from a stranger:
 * those are address poisoning, sent so that the user copies the stranger's address.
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

/**
 * Reads a row of "tokentx". Zero transfers are left out, because any contract can invent them in the user's
 * name.
 */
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

/** The token's decimals. A missing number counts as 18, which most tokens have. */
export function decimalsOf({ tokenDecimal }: TokenItem): number {
  const decimals = tokenDecimal.trim() === '' ? 18 : Number(tokenDecimal);
  return isDecimals(decimals) ? decimals : 18;
}

const LONGEST_SYMBOL = 12;

/** Removes look-alike characters and bidirectional marks from a symbol. */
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
