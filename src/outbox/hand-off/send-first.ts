import { type OutboxDraft, signerKey } from '../entry.ts';
import { familyOf } from '../look.ts';
import { getOutbox } from '../outbox.ts';
import { signaturesOf } from '../signatures.ts';

/**
 * Hands the signer's waiting hand-offs to the network: what he pays next would stand above a gap. Gives
 * the slots of those that are refused. Never rejects; they stay in the outbox, where the pump finds out
 * what became of them.
 */
export async function sendHandOffsFirst(draft: OutboxDraft): Promise<readonly string[]> {
  const refused: string[] = [];
  const waiting = getOutbox().filter(
    (entry) =>
      entry.kind === 'hard' && entry.status !== 'parked' && signerKey(entry) === signerKey(draft),
  );
  for (const entry of waiting) {
    const { broadcast } = familyOf(entry);
    for (const signed of signaturesOf(entry)) {
      const answer = await broadcast(signed, entry.asset.chainId).catch(() => null);
      if (answer?.kind === 'refused') refused.push(...signed.slots);
    }
  }
  return refused;
}
