import { readPacket } from '../families/families.ts';
import { readCarried } from './carried.ts';
import { type OutboxDraft, signerKey } from './entry.ts';
import { familyOf } from './look.ts';
import { getOutbox } from './outbox.ts';
import { carriedFrom, signaturesOf } from './signatures.ts';

/**
 * Hands the signer's waiting hand-offs to the network: what he pays next would stand above a gap. Gives
 * the nonces of those that are refused. Never rejects; they stay in the outbox, where the pump finds out
 * what became of them.
 */
export async function sendHandOffsFirst(draft: OutboxDraft): Promise<readonly string[]> {
  await readCarried(readPacket);
  const { broadcast } = familyOf(draft.asset);
  const signer = signerKey(draft);
  const waiting = getOutbox().filter(
    (entry) => entry.kind === 'hard' && entry.status !== 'parked' && signerKey(entry) === signer,
  );
  const carried = carriedFrom(signer).filter(({ from }) => from !== undefined);
  const refused: string[] = [];
  for (const signed of [...carried, ...waiting.flatMap(signaturesOf)]) {
    const answer = await broadcast(signed, draft.asset.chainId).catch(() => null);
    if (answer?.kind === 'refused') refused.push(...signed.slots);
  }
  return refused;
}
