import { COINS } from '../../../chains/coins.ts';
import type { UtxoFamily } from '../../../chains/utxo/utxo-coin-for.ts';
import {
  addressScript,
  UTXO_COINS,
  type UtxoCoin,
} from '../../../platform/vault/coins/utxo-coins.ts';

/** The bytes of an input that spends an output, with a witness (SegWit) and without. */
const WITNESS_INPUT = 67;
const OLD_INPUT = 148;
/** The bytes of an output besides its script: the amount and the script's length. */
const AROUND_SCRIPT = 9;

/**
 * The dust limit: the smallest amount to this address that nodes relay. Spending less would cost more than
 * it is worth.
 */
export function leastAmountTo(family: UtxoFamily, to: string): bigint {
  const id = COINS[family].id as keyof typeof UTXO_COINS;
  const coin: UtxoCoin = UTXO_COINS[id];
  if (family === 'dogecoin') return coin.dustLimit;
  const own = coin.signing === 'segwit' ? 22 : 25;
  const costOf = (size: number, hasWitness: boolean) =>
    BigInt(AROUND_SCRIPT + size + (hasWitness ? WITNESS_INPUT : OLD_INPUT));
  const script = addressScript(coin, to);
  const hasWitness = script[0] === 0 || script[0] === 0x51;
  return (
    (coin.dustLimit * costOf(script.length, hasWitness)) / costOf(own, coin.signing === 'segwit')
  );
}
