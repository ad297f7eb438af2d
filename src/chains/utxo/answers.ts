import { isRecord } from '../../core/parse.ts';

/** One unspent output; explorers may add fields of their own. */
export type Utxo = {
  readonly txid: string;
  readonly vout: number;
  /** In base units. */
  readonly value: number;
};

/** The fields of an answer; none when it is no object. */
export const fieldsOf = (value: unknown): Readonly<Record<string, unknown>> =>
  isRecord(value) ? value : {};

export const isTxid = (value: unknown): value is string =>
  typeof value === 'string' && /^[\da-f]{64}$/i.test(value);

/** An output that can't be read can't be spent: lists leave it out. */
export function isUtxo(value: unknown): value is Utxo {
  const { txid, vout, value: amount } = fieldsOf(value);
  return isTxid(txid) && isAmount(vout) && isAmount(amount) && amount > 0;
}

/** Base units; throws where an explorer gives no whole number. */
export function readBase(value: unknown): bigint {
  if (typeof value === 'number' && Number.isInteger(value)) return BigInt(value);
  throw new Error('explorer answer without an amount');
}

export const readList = (value: unknown): readonly unknown[] => {
  if (Array.isArray(value)) return value;
  throw new Error('explorer answer without a list');
};

/** The result of the first provider that gives one; else the failure of the last. */
export async function firstOf<T>(...reads: readonly (() => Promise<T>)[]): Promise<T> {
  let failure: unknown;
  for (const read of reads) {
    try {
      return await read();
    } catch (error) {
      failure = error;
    }
  }
  throw failure;
}

export const notNegative = (base: bigint): bigint => (base > 0n ? base : 0n);

const isAmount = (value: unknown): value is number =>
  Number.isSafeInteger(value) && (value as number) >= 0;
