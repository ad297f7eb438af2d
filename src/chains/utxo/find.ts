import { HttpError } from '../../core/http.ts';

/** The state of a transaction that an explorer knows. */
export type Seen = 'landed' | 'waiting';

/** The time limit for an explorer's answer. */
export const LOOK_LIMIT_MS = 6000;

/** Throws if the answer is about another transaction. */
export function readSeen(isAboutIt: boolean, isMined: boolean): Seen {
  if (!isAboutIt) throw new Error('explorer answer about something else');
  return isMined ? 'landed' : 'waiting';
}

/**
 * The first answer of an explorer that knows the transaction. All are asked, because some are behind. Null
 * if none knows it; rejects if none answers.
 */
export async function findAnywhere<T>(asked: readonly Promise<T | null>[]): Promise<T | null> {
  const answers = asked.map(unlessUnknown);
  const known = answers.map(async (answer) => {
    const given = await answer;
    if (given === null) throw new Error('unknown');
    return given;
  });
  try {
    return await Promise.any(known);
  } catch {
    const ends = await Promise.allSettled(answers);
    if (ends.some(({ status }) => status === 'fulfilled')) return null;
    const errors = ends.map((end) => 'reason' in end && end.reason);
    throw errors.find((error) => error instanceof HttpError) ?? errors[0];
  }
}

/** Turns a "not found" error into null. */
export async function unlessUnknown<T>(answer: Promise<T>): Promise<T | null> {
  try {
    return await answer;
  } catch (error) {
    const isUnknown =
      error instanceof HttpError &&
      (error.status === 404 || /not found|no such mempool/i.test(error.body));
    if (isUnknown) return null;
    throw error;
  }
}
