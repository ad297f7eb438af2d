import { pause } from '../../core/pace.ts';
import type { OpenContext } from './exec-result.ts';
import { PaymentRefusal } from './refusal.ts';
import { WALLET_LOCKED } from './trouble-texts.ts';

/** How long a payment waits for `openPaySession`, which is called soon after the wallet is unlocked. */
const OPENING_LIMIT_MS = 10_000;
const GLANCE_MS = 50;

let session: OpenContext | null = null;

/** Payments can be made until the returned function is called. */
export function openPaySession(context: OpenContext): () => void {
  session = context;
  return () => {
    if (session === context) session = null;
  };
}

/** False once the wallet has been locked. */
export const isPaySession = (context: OpenContext): boolean => session === context;

/** For online payments. Rejects if the wallet isn't open. */
export async function whenPaySession(): Promise<OpenContext> {
  for (let waitedMs = 0; waitedMs < OPENING_LIMIT_MS; waitedMs += GLANCE_MS) {
    if (session) return session;
    await pause(GLANCE_MS);
  }
  throw new PaymentRefusal('later', WALLET_LOCKED);
}
