import { isRecord } from '../../core/parse.ts';
import { createStateCache } from '../state/state-cache.ts';

/** An account that holds a nonce for a payment that is signed offline. */
export type SolNonceSlot = {
  readonly account: string;
  /** What the account's address is made from, besides the owner's. */
  readonly seed: string;
  /** Null unless it is ready. */
  readonly durableNonce: string | null;
  /** "used": a payment has its nonce, and nobody has asked for the next one yet. */
  readonly state: 'unprovisioned' | 'ready' | 'used';
};

export type SolChainState = {
  readonly slots: readonly SolNonceSlot[];
  /** What a slot holds as long as it is open; null while nobody has told. */
  readonly rentLamports: number | null;
  /** The user wants slots: used ones are made up for. */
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
  /** A payment has this nonce: nobody else may sign with it, whatever nodes still say. */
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
