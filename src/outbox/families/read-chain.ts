import { withLimit } from '../../core/with-limit.ts';
import { readRefusal } from '../engine/exec-result.ts';

const READ_LIMIT_MS = 15_000;

/** Reads from the chain with a time limit. Errors are thrown as texts for the user. */
export async function readChain<T>(read: () => Promise<T>): Promise<T> {
  try {
    return await withLimit(read(), READ_LIMIT_MS, 'no answer in time');
  } catch (error) {
    throw readRefusal(error);
  }
}
