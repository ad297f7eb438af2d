import type { Utxo } from '../../../chains/utxo/answers.ts';
import type { UtxoCoin } from '../../../chains/utxo/utxo-coin-for.ts';
import { whenFree } from '../../../chains/utxo/when-free.ts';
import { en } from '../../../core/text.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';

const UNPROVEN = en(
  'The explorer did not show the transactions that this money came in. Without them the fee cannot be checked, so nothing was signed. Try again later.',
);
const WRONG_VALUE = en(
  'The explorer names a wrong value for this money, which would make the fee higher than shown. Nothing was signed. Try again later.',
);

/**
 * Throws unless the outputs are worth what the explorer says. The fee is the value of the spent outputs
 * minus what is paid, so an explorer that names too small values would make the payment expensive.
 */
export async function checkValues(
  { findValue }: Pick<UtxoCoin, 'findValue'>,
  utxos: readonly Utxo[],
): Promise<void> {
  if (!findValue) return;
  // One after the other: once the explorer's hourly limit is reached, further requests would prolong the wait.
  for (const utxo of utxos) {
    const value = await whenFree(() => findValue(utxo)).catch((error: unknown) => {
      throw new PaymentRefusal('later', UNPROVEN, error);
    });
    if (value === 0n) throw new PaymentRefusal('later', UNPROVEN);
    if (value !== BigInt(utxo.value)) throw new PaymentRefusal('later', WRONG_VALUE);
  }
}
