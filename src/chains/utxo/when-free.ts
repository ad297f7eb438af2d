import { HttpError } from '../../core/http.ts';
import { pause } from '../../core/pace.ts';

const BUSY_MS = 1500;

/** Repeats a request once after a rate limit (status 429), which public explorers often have. */
export async function whenFree<T>(ask: () => Promise<T>): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    if (!(error instanceof HttpError) || error.status !== 429) throw error;
    await pause(BUSY_MS);
    return ask();
  }
}
