import { readPacket } from '../families/families.ts';
import { readCarried } from './carried.ts';
import { goesOutByItself, type Intent, type OutboxEntry, signerKey } from './entry.ts';
import { familyOf } from './look.ts';
import { completeIntent, getOutbox, markParked } from './outbox.ts';
import type { Payment, Signed } from './payment.ts';
import { getPayment } from './payment-list.ts';
import { PaymentRefusal } from './refusal.ts';
import { carriedFrom, openSignatures, signaturesOf } from './signatures.ts';
import { checkStillWanted } from './still-wanted.ts';

/**
 * Broadcasts the signer's waiting payments before a new one, which would otherwise be above a nonce gap.
 * Returns the nonces of refused hand-offs. Never rejects. Hand-offs stay in the outbox, where the pump
 * looks up their state.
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
    // A payment without a nonce or outputs blocks no other payment.
    if (!last?.raw || last.slots.length === 0) continue;
    const purpose = other.kind === 'intent' ? other.purpose : undefined;
    const isWanted = await checkStillWanted(purpose).then(
      () => true,
      () => false,
    );
    if (!isWanted || !isStill(other, goesOutByItself)) continue;
    const answer = await broadcast(last, chainId).catch(() => null);
    if (answer?.kind === 'taken') completeIntent(other.id, answer.delay);
  }

  const refused: string[] = [];
  const pass = async (signed: Signed): Promise<void> => {
    const answer = await broadcast(signed, chainId).catch(() => null);
    if (answer?.kind === 'refused') refused.push(...signed.slots);
  };
  const carried = carriedFrom(signer).filter(({ from }) => from !== undefined);
  for (const signed of carried) await pass(signed);
  const isHandOff = ({ kind, status }: Payment) => kind === 'hard' && status !== 'parked';
  for (const handOff of waiting.filter(isHandOff)) {
    if (!(await isSafe(handOff)) || !isStill(handOff, isHandOff)) continue;
    for (const signed of signaturesOf(handOff)) await pass(signed);
  }
  return refused;
}

/** Whether the payment still waits. The user may have discarded it while earlier ones were sent. */
function isStill({ id }: Payment, isWaiting: (payment: Payment) => boolean): boolean {
  const payment = getPayment(id);
  return payment !== undefined && isWaiting(payment);
}

/** A hand-off that lacks a required memo waits for the user, and the new payment takes its nonce. */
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
