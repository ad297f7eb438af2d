import { wordsOf } from './exec-result.ts';
import { PaymentRefusal } from './refusal.ts';

/** Rejects with a text for the user if the payment's purpose is over. */
type Ask = (purpose: string) => Promise<void>;

const asked = new Set<Ask>();

/** Registers a check for payments with a purpose. The returned function removes the check. */
export function askBeforeSending(ask: Ask): () => void {
  asked.add(ask);
  return () => void asked.delete(ask);
}

/** Called right before each broadcast, because a payment may have waited for days. Throws "over". */
export async function checkStillWanted(purpose: string | undefined): Promise<void> {
  if (!purpose) return;
  try {
    await Promise.all([...asked].map((ask) => ask(purpose)));
  } catch (error) {
    throw new PaymentRefusal('over', wordsOf(error), error);
  }
}
