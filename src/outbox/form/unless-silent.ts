import { isOnline } from '../../core/connectivity.ts';
import { withLimit } from '../../core/with-limit.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

/** The time limit for answers that are useful, but that the user can do without. */
const LIMIT_MS = 15_000;
const OFFLINE_LIMIT_MS = 3000;

/**
 * Null if the network doesn't answer in time. A refusal, such as too low a balance, is thrown for the user
 * to read.
 */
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
