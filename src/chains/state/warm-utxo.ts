import { BITCOIN_COINS, type UtxoFamily } from '../utxo/utxo-coin-for.ts';
import { putUtxoState } from './utxo-state.ts';

const warming = new Set<string>();

/** Asks the network anew. Never rejects: without a sound answer the last state stays. */
export async function warmUtxo(family: UtxoFamily, address: string): Promise<void> {
  const key = `${family}:${address}`;
  if (warming.has(key)) return;
  warming.add(key);
  try {
    const { getUtxos, getFeeRate } = BITCOIN_COINS[family];
    const [utxos, feeRate] = await Promise.all([getUtxos(address), getFeeRate()]);
    putUtxoState(family, address, { utxos, feeRate });
  } catch {
    // Offline, or an explorer that is out of order.
  } finally {
    warming.delete(key);
  }
}
