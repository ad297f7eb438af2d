import type { Utxo } from '../../../chains/utxo/answers.ts';
import type { UtxoCoin } from '../../../chains/utxo/utxo-coin-for.ts';
import { whenFree } from '../../../chains/utxo/when-free.ts';
import { outpointKey } from '../../engine/entry.ts';
import { readChain } from '../read-chain.ts';

/** What a payment can spend, and what it costs today. */
export type Funds = { readonly utxos: readonly Utxo[]; readonly feeRate: number };

/**
 * Leaves out what the sender's other payments use: explorers may go on listing it, and nodes would let a
 * dearer payment take the place of the first, whose recipient would get nothing.
 */
export async function readFunds(
  coin: UtxoCoin,
  address: string,
  used: ReadonlySet<string>,
): Promise<Funds> {
  const [feeRate, utxos] = await readChain(() =>
    Promise.all([whenFree(coin.getFeeRate), whenFree(() => coin.getUtxos(address))]),
  );
  return {
    feeRate: Math.max(feeRate, coin.leastFeeRate),
    utxos: utxos
      .filter((utxo) => !used.has(outpointKey(utxo)))
      // Some explorers add fields of their own.
      .map(({ txid, vout, value }) => ({ txid, vout, value })),
  };
}
