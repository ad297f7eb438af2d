import { isRecord } from '../../../core/parse.ts';
import { createStateCache } from '../state-cache.ts';

export type AccountState<Facts> = {
  /** The number of the account's next transaction, in decimal digits. */
  readonly next: string;
  /** Null when the user typed the number in: no node has told anything yet. */
  readonly facts: Facts | null;
  readonly at: number;
  readonly landed?: Landed;
};

/** The number that follows the last payment known to have landed, and when that was seen. */
type Landed = { readonly next: string; readonly at: number };

type Options<Facts> = {
  /**
   * The account and what else its chain tells; null when nobody has opened it. It loads the chain's client
   * itself: the saved states are read before the first screen, and that must not wait for all clients.
   */
  readonly ask: (address: string) => Promise<{ next: bigint; facts: Facts } | null>;
  /** What was saved; null when it is damaged. */
  readonly parseFacts: (saved: Readonly<Record<string, unknown>>) => Facts | null;
  readonly largest: bigint;
  readonly staleAfterMs?: number;
  /** What a payment that has landed changes in them. */
  readonly afterPayment?: (facts: Facts) => Facts;
};

export type AccountStates<Facts> = ReturnType<typeof createAccountStates<Facts>>;

const HALF_A_DAY_MS = 12 * 60 * 60_000;
/** No node is further behind. Later its word counts: an account that was emptied may begin anew. */
const NODES_LAG_MS = 10 * 60_000;

/** The accounts of a chain that numbers their transactions. */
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

  /** Nodes that lag, and users, may name a number that is used up. */
  function count(state: AccountState<Facts>, landed?: Landed): AccountState<Facts> {
    if (!landed) return state;
    if (BigInt(state.next) >= BigInt(landed.next)) return { ...state, landed };
    const facts = state.facts && afterPayment(state.facts);
    return { ...state, next: landed.next, facts, landed };
  }

  return {
    ...cache,
    /** Whether an account's next transaction can have this number. */
    isNext,
    /** Asks the network anew. Never rejects: without a sound answer the last state stays. */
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
        // Offline, or a node that is out of order.
      } finally {
        warming.delete(address);
      }
    },
    /** For a wallet that was never online. False when it can't be right, or when a node has told better. */
    type(address: string, next: string): boolean {
      const known = cache.get(address);
      if (!isNext(next) || known?.facts) return false;
      cache.put(address, count({ next, facts: null, at: Date.now() }, known?.landed));
      return true;
    },
    /** A payment has landed: its number is gone for good, whatever nodes still say. */
    pass(address: string, used: string): void {
      const known = cache.get(address);
      const next = BigInt(used) + 1n;
      if (!known || BigInt(known.landed?.next ?? 0) >= next) return;
      cache.put(address, count(known, { next: String(next), at: Date.now() }));
    },
  };
}
