import { passEvmNonce } from '../../chains/state/evm-state.ts';
import type { OutboxDraft } from '../entry.ts';

/** What is known of a sender's account moves past the slots that are used up. */
export function passSlots({ asset, fromAddress }: OutboxDraft, slots: readonly string[]): void {
  if (asset.family !== 'evm') return;
  for (const nonce of slots) passEvmNonce(asset.chainId, fromAddress, nonce);
}
