declare const held: unique symbol;

/**
 * Proves that its holder has the signing lock. Functions that use an account's next nonce take it as a
 * parameter.
 */
export type SigningTurn = { readonly [held]: true };

type Job<T> = (turn: SigningTurn) => T | Promise<T>;

/** The last job that locked all chains, and the last job of each chain since then. They never reject. */
let all: Promise<unknown> = Promise.resolve();
const chains = new Map<string, Promise<unknown>>();

/** The chain that each turn has locked, and the last job that has run within the turn. */
const turns = new WeakMap<SigningTurn, { readonly chain?: string; tail: Promise<unknown> }>();

/**
 * Runs signing jobs one at a time, in the order in which they were given. Without `chain` the job locks all
 * chains. Reading an account's next nonce, signing and broadcasting belong into one job.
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

/**
 * Runs a job within a lock that is already held. Jobs that are started in parallel run one after the other.
 */
export function runInTurn<T>(turn: SigningTurn, chain: string, job: Job<T>): Promise<T> {
  const kept = turns.get(turn);
  if (!kept || (kept.chain ?? chain) !== chain) throw new Error(`This turn isn't for ${chain}`);
  const result = kept.tail.then(() => job(turn));
  kept.tail = result.catch(() => {});
  return result;
}
