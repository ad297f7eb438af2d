import { formatAmount } from '../core/format/amount.ts';
import { isRecord, parseJson } from '../core/parse.ts';

/** What the sheet tells of typed data (EIP-712); the fields are a page's own words. */
export type TypedData = {
  readonly primaryType: string | null;
  readonly domainName: string | null;
  readonly domainChainId: string | null;
  readonly permit: TokenPermit | null;
};

/** Leave to take tokens, signed instead of sent. */
export type TokenPermit = {
  /** Base units, as written. */
  readonly amount: string;
  readonly token: string | null;
  readonly spender: string | null;
};

export function readTypedData(json: string): TypedData {
  const data = recordOf(parseJson(json));
  const domain = recordOf(data.domain);
  const message = recordOf(data.message);
  const { amount, token } = recordOf(message.details);
  const written = textOf(amount);
  return {
    primaryType: textOf(data.primaryType),
    domainName: textOf(domain.name),
    domainChainId: textOf(domain.chainId),
    permit: written
      ? { amount: written, token: textOf(token), spender: textOf(message.spender) }
      : null,
  };
}

/** In whole tokens where the decimals are known; else as written. */
export function formatPermitAmount(amount: string, decimals: number | undefined): string {
  const isNumber = /^(0x[\da-f]+|\d+)$/i.test(amount);
  return isNumber && decimals !== undefined ? formatAmount(BigInt(amount), decimals) : amount;
}

const recordOf = (value: unknown): Readonly<Record<string, unknown>> =>
  isRecord(value) ? value : {};

/** Null for what is neither a text nor a number, and for the empty text. */
const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;
