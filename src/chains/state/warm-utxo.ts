import { BITCOIN_COINS, type UtxoFamily } from '../utxo/utxo-coin-for.ts';
import { putUtxoState } from './utxo-state.ts';

const warming = new Set<string>();

/** Updates the state from the network. Never rejects: after an error the last state stays. */
export async function warmUtxo(family: UtxoFamily, address: string): Promise<void> {
  const key = `${family}:${address}`;
  if (warming.has(key)) return;
  warming.add(key);
  try {
    const { getUtxos, getFeeRate } = BITCOIN_COINS[family];
    const [utxos, feeRate] = await Promise.all([getUtxos(address), getFeeRate()]);
    putUtxoState(family, address, { utxos, feeRate });
  } catch {
    // The phone is offline, or the explorer has failed.
  } finally {
    warming.delete(key);
  }
}
