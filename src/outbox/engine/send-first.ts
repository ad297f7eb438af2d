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

/** The user may have discarded a payment while those before it went out. */
function isStill({ id }: Payment, isWaiting: (payment: Payment) => boolean): boolean {
  const payment = getPayment(id);
  return payment !== undefined && isWaiting(payment);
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
