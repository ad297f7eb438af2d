import { HttpError } from '../../core/http.ts';

/** What explorers tell of a transaction that they know. */
export type Seen = 'landed' | 'waiting';

/** Who doesn't tell within this time is left out. */
export const LOOK_LIMIT_MS = 6000;

/** An answer that names another transaction, or none, tells nothing. */
export function readSeen(isAboutIt: boolean, isMined: boolean): Seen {
  if (!isAboutIt) throw new Error('explorer answer about something else');
  return isMined ? 'landed' : 'waiting';
}

/**
 * The first answer of an explorer that knows what was asked for; null when none does. Rejects when none
 * could tell. All have to be asked: some are behind the others.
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

/** Null from an explorer that never heard of it. */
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
