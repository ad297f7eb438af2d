declare const held: unique symbol;

/** Whoever takes an account's next nonce asks for it: only the lock hands it out. */
export type SigningTurn = { readonly [held]: true };

type Job<T> = (turn: SigningTurn) => T | Promise<T>;

/** The last job that held all chains, and since then by chain the last one; they never reject. */
let all: Promise<unknown> = Promise.resolve();
const chains = new Map<string, Promise<unknown>>();

/** What each turn holds while it lasts, and the last job that was run in it. */
const turns = new WeakMap<SigningTurn, { readonly chain?: string; tail: Promise<unknown> }>();

/**
 * Runs signing jobs one at a time, in the order they were given; without a chain the job holds all of
 * them. Whoever takes an account's next nonce, signs and broadcasts does all of it in one job.
 */
export function withSigningLock<T>(job: Job<T>, chain?: string): Promise<T> {
  const turn = {} as SigningTurn;
  turns.set(turn, { ...(chain !== undefined && { chain }), tail: Promise.resolve() });
  const before = chain === undefined ? Promise.all([all, ...chains.values()]) : chains.get(chain);
  const result = (before ?? all).then(() => job(turn));
  const tail = result.catch(() => {}).then(() => turns.delete(turn));
  if (chain === undefined) {
    all = tail;
    chains.clear();
  } else {
    chains.set(chain, tail);
  }
  return result;
}

/** For a job that holds the lock already: what it starts side by side also goes one after the other. */
export function runInTurn<T>(turn: SigningTurn, chain: string, job: Job<T>): Promise<T> {
  const kept = turns.get(turn);
  if (!kept || (kept.chain ?? chain) !== chain) throw new Error(`This turn isn't for ${chain}`);
  const result = kept.tail.then(() => job(turn));
  kept.tail = result.catch(() => {});
  return result;
}
