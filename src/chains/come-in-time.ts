import { HttpError } from '../core/http.ts';
import { withLimit } from '../core/with-limit.ts';

/**
 * Collects the answers of several servers within a time limit, to compare them. If none arrives in time, it
 * waits for the first one. Missing answers are undefined. Rejects if all calls fail.
 */
export async function comeInTime<T>(
  calls: readonly Promise<T>[],
  limitMs: number,
): Promise<readonly (T | undefined)[]> {
  const answers = calls.map((): T | undefined => undefined);
  const ends = calls.map(async (call, at) => {
    answers[at] = await call;
  });
  await withLimit(Promise.allSettled(ends), limitMs, 'not all in time').catch(() => {});
  try {
    // Resolves at once if there is an answer already.
    await Promise.any(ends);
  } catch (error) {
    const { errors } = error as AggregateError;
    throw errors.find((one) => one instanceof HttpError) ?? errors[0];
  }
  return [...answers];
}
