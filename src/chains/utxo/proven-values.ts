import type { Outpoint } from './answers.ts';
import { unlessUnknown } from './find.ts';
import { readUtxoTransaction } from './read-transaction.ts';

/**
 * Reads the value of an output from the bytes of its transaction, which hash to the transaction id. So an
 * explorer can't name a wrong value. Each transaction is requested once, because it never changes. The value
 * is 0 if the output doesn't exist.
 */
export function createValueFinder(readBytes: (txid: string) => Promise<unknown>) {
  const known = new Map<string, Promise<readonly bigint[]>>();

  async function request(txid: string): Promise<readonly bigint[]> {
    const transaction = readUtxoTransaction(String(await readBytes(txid)));
    if (transaction.txid !== txid)
      throw new Error('explorer answer with the bytes of something else');
    return transaction.values;
  }

  function requestOnce(txid: string): Promise<readonly bigint[]> {
    const earlier = known.get(txid);
    if (earlier) return earlier;
    const values = request(txid);
    known.set(txid, values);
    values.catch(() => known.delete(txid));
    return values;
  }

  return async ({ txid, vout }: Outpoint): Promise<bigint> =>
    (await unlessUnknown(requestOnce(txid)))?.[vout] ?? 0n;
}
