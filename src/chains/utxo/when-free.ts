import { HttpError } from '../../core/http.ts';
import { pause } from '../../core/pace.ts';

const BUSY_MS = 1500;

/** Public explorers answer only so many questions a second: who got none for that asks again. */
export async function whenFree<T>(ask: () => Promise<T>): Promise<T> {
  try {
    return await ask();
  } catch (error) {
    if (!(error instanceof HttpError) || error.status !== 429) throw error;
    await pause(BUSY_MS);
    return ask();
  }
}
