import { withLimit } from '../../core/with-limit.ts';

/** A phone that doesn't answer must not keep the wallet open, or the lock screen empty. */
const LONGEST_WAIT_MS = 10_000;

let saving: Promise<void> | null = null;

/** Runs the steps that store a new PIN or pattern. They need the wallet's open session. */
export function whileSaving<T>(steps: () => Promise<T>): Promise<T> {
  const work = steps();
  const end = () => {
    if (saving === wait) saving = null;
  };
  const wait = withLimit(work, LONGEST_WAIT_MS, 'not in time').then(end, end);
  saving = wait;
  return work;
}

/**
 * Resolves when the new PIN or pattern is stored; null if none is being stored. Locking the wallet waits for
 * this before it ends the session, and the lock screen before it reads how the wallet is locked.
 */
export const getSaving = (): Promise<void> | null => saving;
