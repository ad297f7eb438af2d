import { fieldsOf } from '../../core/parse.ts';

/** Identifies an output by its transaction and its index there. */
export type Outpoint = { readonly txid: string; readonly vout: number };

/** An unspent output. Explorers may add other fields. */
export type Utxo = Outpoint & {
  /** In base units. */
  readonly value: number;
  /** True for an unconfirmed output. It may only be spent if it is the change of the user's own payment. */
  readonly isWaiting?: true;
  /** True if the bytes of the transaction have proven the value. */
  readonly isProven?: true;
};

export const isTxid = (value: unknown): value is string =>
  typeof value === 'string' && /^[\da-f]{64}$/i.test(value);

/** Checks an output. Invalid ones are left out of lists. */
export function isUtxo(value: unknown): value is Utxo {
  const { txid, vout, value: amount } = fieldsOf(value);
  return isTxid(txid) && isAmount(vout) && isAmount(amount) && amount > 0;
}

/** The first successful result of several providers. If all fail, it rejects with the last error. */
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

const isAmount = (value: unknown): value is number =>
  Number.isSafeInteger(value) && (value as number) >= 0;
