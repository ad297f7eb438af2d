import type { Utxo } from '../utxo/answers.ts';
import { BITCOIN_COINS, type UtxoCoin, type UtxoFamily } from '../utxo/utxo-coin-for.ts';
import { MOST_OFFLINE_INPUTS, putUtxoState } from './utxo-state.ts';

const warming = new Set<string>();

/** Updates the state from the network. Never rejects: after an error the last state stays. */
export async function warmUtxo(family: UtxoFamily, address: string): Promise<void> {
  const key = `${family}:${address}`;
  if (warming.has(key)) return;
  warming.add(key);
  try {
    const coin = BITCOIN_COINS[family];
    const [utxos, feeRate] = await Promise.all([coin.getUtxos(address), coin.getFeeRate()]);
    putUtxoState(family, address, { utxos: await proveLargest(coin, utxos), feeRate });
  } catch {
    // The phone is offline, or the explorer has failed.
  } finally {
    warming.delete(key);
  }
}

/**
 * Checks the outputs that offline payments spend, because no explorer can be asked by then. They come first.
 * Rejects if an explorer has named a wrong value.
 */
async function proveLargest(
  { findValue }: UtxoCoin,
  utxos: readonly Utxo[],
): Promise<readonly Utxo[]> {
  if (!findValue) return utxos;
  const largestFirst = utxos.toSorted((one, other) => other.value - one.value);
  const proven = await Promise.all(
    largestFirst.slice(0, MOST_OFFLINE_INPUTS).map(async (utxo) => {
      if ((await findValue(utxo)) !== BigInt(utxo.value)) throw new Error('a wrong value');
      return { ...utxo, isProven: true as const };
    }),
  );
  return [...proven, ...largestFirst.slice(MOST_OFFLINE_INPUTS)];
}
