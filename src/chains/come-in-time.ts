import { HttpError } from '../core/http.ts';
import { withLimit } from '../core/with-limit.ts';

/**
 * For questions to several servers, whose answers are compared: what comes within this time, else the
 * first answer alone. Undefined in the place of the others; rejects when there is none at all.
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
    // Settled already, if there is one.
    await Promise.any(ends);
  } catch (error) {
    const { errors } = error as AggregateError;
    throw errors.find((one) => one instanceof HttpError) ?? errors[0];
  }
  return [...answers];
}
