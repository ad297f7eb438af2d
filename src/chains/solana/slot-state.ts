import { isRecord } from '../../core/parse.ts';
import { createStateCache } from '../state/state-cache.ts';

/** A nonce account for payments that are signed offline. */
export type SolNonceSlot = {
  readonly account: string;
  /** The seed text. The account's address is derived from it and the owner's key. */
  readonly seed: string;
  /** Null unless the slot is ready. */
  readonly durableNonce: string | null;
  /** "used": a payment uses the nonce, and the next nonce wasn't requested yet. */
  readonly state: 'unprovisioned' | 'ready' | 'used';
};

export type SolChainState = {
  readonly slots: readonly SolNonceSlot[];
  /** The deposit for one nonce account; null if it is unknown. */
  readonly rentLamports: number | null;
  /** True once the user has opened a nonce account. The app then replaces used ones by itself. */
  readonly optIn: boolean;
  readonly at: number;
};

const STALE_AFTER_MS = 12 * 60 * 60_000;
const STATES: readonly unknown[] = ['unprovisioned', 'ready', 'used'];

const cache = createStateCache<SolChainState>({
  staleAfterMs: STALE_AFTER_MS,
  parse: ({ slots, rentLamports, optIn }, at) =>
    Array.isArray(slots)
      ? {
          slots: slots.filter(isSlot),
          rentLamports: typeof rentLamports === 'number' ? rentLamports : null,
          optIn: optIn === true,
          at,
        }
      : null,
});

/** By the owner's address. */
export const solStates = {
  ...cache,
  /** Marks a nonce as used by a payment. No other payment may use it, although nodes may still return it. */
  pass(owner: string, used: string): void {
    const known = cache.get(owner);
    if (!known?.slots.some(({ durableNonce }) => durableNonce === used)) return;
    const slots = known.slots.map((slot) =>
      slot.durableNonce === used ? { ...slot, durableNonce: null, state: 'used' as const } : slot,
    );
    cache.put(owner, { ...known, slots });
  },
};

function isSlot(saved: unknown): saved is SolNonceSlot {
  if (!isRecord(saved)) return false;
  const { account, seed, durableNonce, state } = saved;
  return (
    typeof account === 'string' &&
    typeof seed === 'string' &&
    (durableNonce === null || typeof durableNonce === 'string') &&
    STATES.includes(state)
  );
}
