import { isOnline } from '../../core/connectivity.ts';
import { withLimit } from '../../core/with-limit.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

/** How long the user waits at most for an answer without which he can still decide. */
const LIMIT_MS = 15_000;
const OFFLINE_LIMIT_MS = 3000;

/** Null when the network gives no answer in time. A refusal is for the user: it is thrown on. */
export async function unlessSilent<T>(answer: Promise<T>): Promise<T | null> {
  try {
    return await withLimit(answer, isOnline() ? LIMIT_MS : OFFLINE_LIMIT_MS, 'no answer in time');
  } catch (error) {
    const isSilence = !(error instanceof PaymentRefusal) || SILENT.includes(error.kind);
    if (isSilence) return null;
    throw error;
  }
}

const SILENT: readonly string[] = ['unreached', 'busy'];
