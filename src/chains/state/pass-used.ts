import type { OutboxDraft } from '../../outbox/engine/entry.ts';
import { passEvmNonce } from './evm-state.ts';
import { passOutputs } from './utxo-state.ts';

/** What is known of a sender's account moves past what is used up. */
export function passUsed({ asset, fromAddress }: OutboxDraft, used: readonly string[]): void {
  const { family, chainId } = asset;
  if (family !== 'evm') passOutputs(family, fromAddress, new Set(used));
  else for (const nonce of used) passEvmNonce(chainId, fromAddress, nonce);
}
