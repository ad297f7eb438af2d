import { fieldsOf } from '../../core/parse.ts';

/** An output's transaction, and its place there. */
export type Outpoint = { readonly txid: string; readonly vout: number };

/** One unspent output; explorers may add fields of their own. */
export type Utxo = Outpoint & {
  /** In base units. */
  readonly value: number;
  /** No block has it yet: only the change of an own payment may be spent so early. */
  readonly isWaiting?: true;
};

export const isTxid = (value: unknown): value is string =>
  typeof value === 'string' && /^[\da-f]{64}$/i.test(value);

/** An output that can't be read can't be spent: lists leave it out. */
export function isUtxo(value: unknown): value is Utxo {
  const { txid, vout, value: amount } = fieldsOf(value);
  return isTxid(txid) && isAmount(vout) && isAmount(amount) && amount > 0;
}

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

const isAmount = (value: unknown): value is number =>
  Number.isSafeInteger(value) && (value as number) >= 0;
