import { isRecord } from '../../../core/parse.ts';
import { createStateCache } from '../state-cache.ts';

export type AccountState<Facts> = {
  /** The number of the account's next transaction, in decimal digits. */
  readonly next: string;
  /** Null when the user typed the number in: no node has told anything yet. */
  readonly facts: Facts | null;
  readonly at: number;
  /** Above every number that is known to have been used: a node that lags may still name a lower one. */
  readonly lowest?: string;
};

type Options<Facts> = {
  /** The account and what else its chain tells; null when nobody has opened it. */
  readonly ask: (address: string) => Promise<{ next: bigint; facts: Facts } | null>;
  /** What was saved; null when it is damaged. */
  readonly parseFacts: (saved: Readonly<Record<string, unknown>>) => Facts | null;
  readonly largest: bigint;
};

export type AccountStates<Facts> = ReturnType<typeof createAccountStates<Facts>>;

const STALE_AFTER_MS = 12 * 60 * 60_000;

/** The accounts of a chain that numbers their transactions. */
export function createAccountStates<Facts>({ ask, parseFacts, largest }: Options<Facts>) {
  const isNumber = (value: unknown): value is string =>
    typeof value === 'string' && /^\d{1,20}$/.test(value) && BigInt(value) <= largest;
  const cache = createStateCache<AccountState<Facts>>({
    staleAfterMs: STALE_AFTER_MS,
    parse({ next, facts: saved, lowest }, at) {
      const facts = isRecord(saved) ? parseFacts(saved) : null;
      if (!isNumber(next) || (saved !== null && facts === null)) return null;
      return { next, facts, at, ...(isNumber(lowest) && { lowest }) };
    },
  });
  const isNext = (next: string) => isNumber(next) && BigInt(next) > 0n;
  const warming = new Set<string>();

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
        const { lowest } = cache.get(address) ?? {};
        const next = account.next < BigInt(lowest ?? 0) ? lowest : String(account.next);
        if (!isNumber(next)) return;
        const { facts } = account;
        cache.put(address, { next, facts, at: Date.now(), ...(lowest && { lowest }) });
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
      const { lowest } = known ?? {};
      const free = lowest && BigInt(lowest) > BigInt(next) ? lowest : next;
      cache.put(address, { ...known, next: free, facts: null, at: Date.now() });
      return true;
    },
    /** A payment has landed: its number is gone for good, whatever nodes still say. */
    pass(address: string, used: string): void {
      const known = cache.get(address);
      const lowest = BigInt(used) + 1n;
      if (!known || BigInt(known.lowest ?? 0) >= lowest) return;
      const next = BigInt(known.next) < lowest ? String(lowest) : known.next;
      cache.put(address, { ...known, next, lowest: String(lowest) });
    },
  };
}
