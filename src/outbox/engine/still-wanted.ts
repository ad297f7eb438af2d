import { wordsOf } from './exec-result.ts';
import { PaymentRefusal } from './refusal.ts';

/** Rejects with a text for the user when what a payment is for is over. */
type Ask = (purpose: string) => Promise<void>;

const asked = new Set<Ask>();

/** For those who give payments their purpose. Nobody is asked any more once the returned function was called. */
export function askBeforeSending(ask: Ask): () => void {
  asked.add(ask);
  return () => void asked.delete(ask);
}

/** Right before each broadcast: a payment may have waited here for days. Throws "over". */
export async function checkStillWanted(purpose: string | undefined): Promise<void> {
  if (!purpose) return;
  try {
    await Promise.all([...asked].map((ask) => ask(purpose)));
  } catch (error) {
    throw new PaymentRefusal('over', wordsOf(error), error);
  }
}
