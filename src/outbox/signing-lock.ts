declare const held: unique symbol;

/** Whoever takes an account's next slot asks for it: only the lock hands it out. */
export type SigningTurn = { readonly [held]: true };

const TURN = {} as SigningTurn;
let tail: Promise<unknown> = Promise.resolve();

/**
 * Runs signing jobs one at a time, in the order they were given. Whoever reads an account's nonce,
 * signs and broadcasts does all of it in one job: two payments never take the same nonce.
 */
export function withSigningLock<T>(job: (turn: SigningTurn) => T | Promise<T>): Promise<T> {
  const result = tail.then(() => job(TURN));
  tail = result.catch(() => {});
  return result;
}
