import type { OutboxDraft } from '../../outbox/engine/entry.ts';
import { passEvmNonce } from './evm-state.ts';
import { passOutputs } from './utxo-state.ts';

/** Marks the nonces or outputs of a payment as used in the stored state of the sender's account. */
export function passUsed({ asset, fromAddress }: OutboxDraft, used: readonly string[]): void {
  const { family, chainId } = asset;
  if (family !== 'evm') passOutputs(family, fromAddress, new Set(used));
  else for (const nonce of used) passEvmNonce(chainId, fromAddress, nonce);
}
