import { COINS } from '../../../chains/coins.ts';
import type { UtxoFamily } from '../../../chains/utxo/utxo-coin-for.ts';
import {
  addressScript,
  UTXO_COINS,
  type UtxoCoin,
} from '../../../platform/vault/coins/utxo-coins.ts';

/** How many bytes it takes to spend an output, with a witness and without. */
const WITNESS_INPUT = 67;
const OLD_INPUT = 148;
/** An output's amount, and the length of its script. */
const AROUND_SCRIPT = 9;

/** The least that nodes pass on to an address: less isn't worth what spending it costs. */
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
