import { toHexValue } from '../../chains/evm/abi.ts';
import type { EvmFeeQuote, EvmTxRequest } from '../../chains/evm/rpc.ts';
import { isValidEvmAddress } from '../../core/evm-address.ts';
import { fieldsOf } from '../../core/parse.ts';
import { t } from '../../i18n/translate.ts';

/** A transaction as a page requests it. Null fields are left to the wallet. */
type AskedTransaction = Pick<EvmTxRequest, 'to' | 'value' | 'data'> & {
  readonly gas: string | null;
  readonly nonce: string | null;
  readonly fee: AskedFee;
  /** Describes the fee that the page has set. */
  readonly feeNote: string | null;
};

type AskedFee = {
  readonly gasPrice: string | null;
  readonly maxFeePerGas: string | null;
  readonly maxPriorityFeePerGas: string | null;
};

/** Throws if a field is invalid or ambiguous, or if there is no recipient. Unknown fields are ignored. */
export function readAskedTransaction(input: unknown, chainId: number): AskedTransaction {
  const tx = fieldsOf(input);
  const quantity = (name: string) =>
    isSet(tx[name]) ? toHexValue(readNumber(tx[name], name)) : null;
  if ((quantity('chainId') ?? toHexValue(chainId)) !== toHexValue(chainId)) {
    throw new Error(`The wallet is on chain ${chainId}, not on the one of the transaction`);
  }
  if (typeof tx.to !== 'string' || !isValidEvmAddress(tx.to)) {
    throw new Error('The recipient of the transaction is missing or invalid');
  }
  const gas = quantity('gas') ?? quantity('gasLimit');
  return {
    to: tx.to,
    value: quantity('value') ?? '0x0',
    data: readData(tx),
    gas,
    nonce: quantity('nonce'),
    fee: {
      gasPrice: quantity('gasPrice'),
      maxFeePerGas: quantity('maxFeePerGas'),
      maxPriorityFeePerGas: quantity('maxPriorityFeePerGas'),
    },
    feeNote: describeFee(tx, gas),
  };
}

/** Adds the fee fields that the page has left out. Without a tip no block would include the transaction. */
export function completeFee(asked: AskedFee, quote: EvmFeeQuote): EvmFeeQuote {
  const { gasPrice, maxFeePerGas } = asked;
  if (maxFeePerGas === null) return gasPrice === null ? quote : { gasPrice };
  const quoted = 'gasPrice' in quote ? quote.gasPrice : quote.maxPriorityFeePerGas;
  const tip = asked.maxPriorityFeePerGas ?? quoted;
  const maxPriorityFeePerGas = BigInt(tip) < BigInt(maxFeePerGas) ? tip : maxFeePerGas;
  return { maxFeePerGas, maxPriorityFeePerGas };
}

/**
 * Some pages call the data `input`. If both fields exist and differ, the user could see one and sign the
 * other.
 */
function readData({ data, input }: Record<string, unknown>): string {
  const [first = '0x', second = first] = [data, input].filter(isSet).map(String);
  if (!/^0x([\da-f]{2})*$/i.test(first)) throw new Error('The data of the transaction is invalid');
  if (first.toLowerCase() !== second.toLowerCase()) {
    throw new Error('The transaction has two different fields of data');
  }
  return first;
}

/** Quotes the page's own figures, because the app hasn't estimated them. */
function describeFee(tx: Record<string, unknown>, gas: string | null): string | null {
  const price = [tx.maxFeePerGas, tx.gasPrice].find(isSet);
  if (price === undefined && gas === null) return null;
  const limit = BigInt(gas ?? 0);
  const fee = price === undefined ? `gas ${limit}` : `${price} wei/gas x ${limit} gas`;
  return t('Fee fields were set by the requesting page (not estimated): {fee}', { fee });
}

const isSet = (value: unknown): boolean => value !== undefined && value !== null;

function readNumber(value: unknown, name: string): bigint {
  const isText = typeof value === 'string' && /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(value);
  if (isText || (typeof value === 'number' && Number.isSafeInteger(value) && value >= 0)) {
    return BigInt(value);
  }
  throw new Error(`The field ${name} of the transaction is no number`);
}
