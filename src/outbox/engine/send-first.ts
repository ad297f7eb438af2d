import { readPacket } from '../families/families.ts';
import { readCarried } from './carried.ts';
import { goesOutByItself, type Intent, type OutboxEntry, signerKey } from './entry.ts';
import { familyOf } from './look.ts';
import { completeIntent, getOutbox, markParked } from './outbox.ts';
import { PaymentRefusal } from './refusal.ts';
import { carriedFrom, openSignatures, signaturesOf } from './signatures.ts';
import { checkStillWanted } from './still-wanted.ts';

/**
 * Hands the signer's waiting payments to the network ahead of a new one, which would stand above a nonce gap. Gives
 * the nonces of the hand-offs that are refused. Never rejects; hand-offs stay in the outbox, where the pump finds
 * out what became of them.
 */
export async function sendOthersFirst(next: Intent): Promise<readonly string[]> {
  await readCarried(readPacket);
  const { broadcast } = familyOf(next);
  const { chainId } = next.asset;
  const signer = signerKey(next);
  const others = getOutbox().filter(({ id }) => id !== next.id);
  const waiting = others.filter((other) => signerKey(other) === signer);
  for (const other of waiting.filter(goesOutByItself)) {
    const last = openSignatures(other).at(-1);
    // Without a nonce or outputs of its own it holds up nobody.
    if (!last?.raw || last.slots.length === 0) continue;
    const purpose = other.kind === 'intent' ? other.purpose : undefined;
    const answer = await checkStillWanted(purpose)
      .then(() => broadcast(last, chainId))
      .catch(() => null);
    if (answer?.kind === 'taken') completeIntent(other.id, answer.delay);
  }

  const handOffs = waiting.filter(({ kind, status }) => kind === 'hard' && status !== 'parked');
  const carried = carriedFrom(signer).filter(({ from }) => from !== undefined);
  const safe: OutboxEntry[] = [];
  for (const handOff of handOffs) if (await isSafe(handOff)) safe.push(handOff);
  const refused: string[] = [];
  for (const signed of [...carried, ...safe.flatMap(signaturesOf)]) {
    const answer = await broadcast(signed, chainId).catch(() => null);
    if (answer?.kind === 'refused') refused.push(...signed.slots);
  }
  return refused;
}

/** A payment that would be lost for lack of a memo waits for the user, and gives its nonce to the new payment. */
async function isSafe(handOff: OutboxEntry): Promise<boolean> {
  try {
    await familyOf(handOff).checkHandOff?.(handOff);
    return true;
  } catch (error) {
    const isFinal = error instanceof PaymentRefusal && error.kind === 'invalid';
    if (isFinal) markParked(handOff.id, error.message);
    return false;
  }
}
