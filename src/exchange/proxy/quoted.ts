import { toHexValue } from '../../chains/evm/abi.ts';
import { isValidEvmAddress } from '../../core/evm-address.ts';
import { isFilled, isRecord } from '../../core/parse.ts';
import { toPlainText } from '../../core/plain-text.ts';

/** The transaction of a quote, in the form that the signer needs. */
export type QuotedCall = {
  readonly to: string;
  readonly value: string;
  readonly data: string;
  readonly gas?: string;
};

/** Quotes use this address for a chain's native coin. */
export const ZERO_ADDRESS = '0x0000000000000000000000000000000000000000';

/** Null unless the transaction is complete and valid. */
export function readQuotedCall(input: unknown): QuotedCall | null {
  if (!isRecord(input)) return null;
  const { to, data } = input;
  const value = readQuantity(input.value ?? '0');
  const gas = readQuantity(input.gas ?? input.gasLimit);
  if (typeof to !== 'string' || !isValidEvmAddress(to) || value === null) return null;
  if (typeof data !== 'string' || !/^0x([\da-f]{2})*$/i.test(data)) return null;
  return { to, value, data, ...(gas && gas !== '0x0' && { gas }) };
}

/** Whether a value is an amount in base units, as decimal text. */
export const isBase = (value: unknown): value is string =>
  typeof value === 'string' && /^\d{1,78}$/.test(value);

const LONGEST_ROUTE = 80;

/** The names of a trade's markets, on one line and safe to show. */
export function describeRoute(names: readonly unknown[]): string {
  const text = toPlainText(names.filter(isFilled).join(', ')).replace(/\s+/g, ' ');
  return text.length > LONGEST_ROUTE ? `${text.slice(0, LONGEST_ROUTE)}…` : text;
}

/** Services write amounts as decimal text, as hex or as numbers. */
function readQuantity(value: unknown): string | null {
  const text = String(value);
  return /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? toHexValue(text) : null;
}
