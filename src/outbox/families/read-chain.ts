import { withLimit } from '../../core/with-limit.ts';
import { readRefusal } from '../engine/exec-result.ts';

const READ_LIMIT_MS = 15_000;

/** Reads that take too long count as unanswered; what is thrown is a text for the user. */
export async function readChain<T>(read: () => Promise<T>): Promise<T> {
  try {
    return await withLimit(read(), READ_LIMIT_MS, 'no answer in time');
  } catch (error) {
    throw readRefusal(error);
  }
}
