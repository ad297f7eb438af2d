import type { OutboxDraft } from '../../outbox/engine/entry.ts';
import { passEvmNonce } from './evm-state.ts';
import { passOutputs } from './utxo-state.ts';

/** What is known of a sender's account moves past the slots that are used up. */
export function passSlots({ asset, fromAddress }: OutboxDraft, slots: readonly string[]): void {
  const { family, chainId } = asset;
  if (family !== 'evm') passOutputs(family, fromAddress, new Set(slots));
  else for (const nonce of slots) passEvmNonce(chainId, fromAddress, nonce);
}
