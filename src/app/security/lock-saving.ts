import { withLimit } from '../../core/with-limit.ts';

/** A phone that doesn't answer must not keep the wallet open. */
const LONGEST_WAIT_MS = 10_000;

/** A new PIN or pattern that is being stored. */
let saving: Promise<unknown> | null = null;

/** Runs the steps that store a new PIN or pattern. They need the wallet's open session. */
export async function whileSaving<T>(steps: () => Promise<T>): Promise<T> {
  const work = steps();
  saving = work;
  try {
    return await work;
  } finally {
    if (saving === work) saving = null;
  }
}

/**
 * Resolves when the new PIN or pattern is stored; null if none is being stored. Locking the wallet waits for
 * this before it ends the session, and the lock screen before it reads how the wallet is locked.
 */
export const getSaving = (): Promise<void> | null =>
  saving &&
  withLimit(saving, LONGEST_WAIT_MS, 'not in time').then(
    () => {},
    () => {},
  );
