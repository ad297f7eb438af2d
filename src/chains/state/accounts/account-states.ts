import { isRecord } from '../../../core/parse.ts';
import { createStateCache } from '../state-cache.ts';

export type AccountState<Facts> = {
  /** The next nonce (sequence number) of the account, in decimal digits. */
  readonly next: string;
  /** Null if the user typed the nonce, and no node has confirmed the account yet. */
  readonly facts: Facts | null;
  readonly at: number;
  readonly landed?: Landed;
};

/** The nonce after the last payment known to be mined, and the time when this was noticed. */
type Landed = { readonly next: string; readonly at: number };

type Options<Facts> = {
  /**
   * Requests the account; null if it isn't open yet. This function loads the chain's client itself.
   * Otherwise all clients would have to load before the first screen, which needs the saved states.
   */
  readonly ask: (address: string) => Promise<{ next: bigint; facts: Facts } | null>;
  /** Reads the saved facts; null if they are damaged. */
  readonly parseFacts: (saved: Readonly<Record<string, unknown>>) => Facts | null;
  readonly largest: bigint;
  readonly staleAfterMs?: number;
  /** The facts after a payment was mined. */
  readonly afterPayment?: (facts: Facts) => Facts;
};

export type AccountStates<Facts> = ReturnType<typeof createAccountStates<Facts>>;

const HALF_A_DAY_MS = 12 * 60 * 60_000;
/**
 * The longest time that a node stays behind. After it, a lower nonce is accepted, because a closed account
 * starts again from the beginning.
 */
const NODES_LAG_MS = 10 * 60_000;

/** Stores the states of accounts on a chain with nonces. */
export function createAccountStates<Facts>(options: Options<Facts>) {
  const { ask, parseFacts, largest, staleAfterMs = HALF_A_DAY_MS } = options;
  const { afterPayment = (facts) => facts } = options;
  const isNumber = (value: unknown): value is string =>
    typeof value === 'string' && /^\d{1,20}$/.test(value) && BigInt(value) <= largest;
  const isLanded = (value: unknown): value is Landed =>
    isRecord(value) && isNumber(value.next) && typeof value.at === 'number';
  const cache = createStateCache<AccountState<Facts>>({
    staleAfterMs,
    parse({ next, facts: saved, landed }, at) {
      const facts = isRecord(saved) ? parseFacts(saved) : null;
      if (!isNumber(next) || (saved !== null && facts === null)) return null;
      return { next, facts, at, ...(isLanded(landed) && { landed }) };
    },
  });
  const isNext = (next: string) => isNumber(next) && BigInt(next) > 0n;
  const warming = new Set<string>();

  /** Never goes back to a used nonce. A node that is behind may return one, and the user may type one. */
  function count(state: AccountState<Facts>, landed?: Landed): AccountState<Facts> {
    if (!landed) return state;
    if (BigInt(state.next) >= BigInt(landed.next)) return { ...state, landed };
    const facts = state.facts && afterPayment(state.facts);
    return { ...state, next: landed.next, facts, landed };
  }

  return {
    ...cache,
    /** True if this can be an account's next nonce. */
    isNext,
    /** Updates the state from the network. Never rejects: after an error the last state stays. */
    async warm(address: string): Promise<void> {
      if (warming.has(address)) return;
      warming.add(address);
      try {
        const account = await ask(address);
        if (!account) return;
        const next = String(account.next);
        if (!isNumber(next)) return;
        const at = Date.now();
        const { landed } = cache.get(address) ?? {};
        const isRecent = landed && at - landed.at < NODES_LAG_MS;
        cache.put(
          address,
          count({ next, facts: account.facts, at }, isRecent ? landed : undefined),
        );
      } catch {
        // The phone is offline, or the node has failed.
      } finally {
        warming.delete(address);
      }
    },
    /**
     * Takes a nonce from a user whose wallet is always offline. False if it is invalid, or if a node has
     * already given one.
     */
    type(address: string, next: string): boolean {
      const known = cache.get(address);
      if (!isNext(next) || known?.facts) return false;
      cache.put(address, count({ next, facts: null, at: Date.now() }, known?.landed));
      return true;
    },
    /** A payment was mined, so its nonce is used, although nodes may still return it. */
    pass(address: string, used: string): void {
      const known = cache.get(address);
      const next = BigInt(used) + 1n;
      if (!known || BigInt(known.landed?.next ?? 0) >= next) return;
      cache.put(address, count(known, { next: String(next), at: Date.now() }));
    },
  };
}
