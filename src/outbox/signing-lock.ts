let tail: Promise<unknown> = Promise.resolve();

/**
 * Runs signing jobs one at a time, in the order they were given. Whoever reads an account's nonce,
 * signs and broadcasts does all of it in one job: two payments never take the same nonce.
 */
export function withSigningLock<T>(job: () => T | Promise<T>): Promise<T> {
  const result = tail.then(job);
  tail = result.catch(() => {});
  return result;
}
