import { getNonceAccounts, getSolRent, SOL_NONCE_SPACE } from '../../../chains/solana/client.ts';
import { solCreateWithSeed } from '../../../chains/solana/nonce.ts';
import { SYSTEM_PROGRAM } from '../../../chains/solana/programs.ts';
import { type SolNonceSlot, solStates } from '../../../chains/solana/slot-state.ts';
import { reservedSolNonceAccounts } from '../../engine/reservations.ts';
import { usedUpBy } from '../../engine/signatures.ts';

const SEEDS = ['dadu-n0', 'dadu-n1', 'dadu-n2'];
export const SOL_NONCE_SLOTS = SEEDS.length;
/** Used if a node doesn't return the minimum balance. Any excess comes back when the slot is closed. */
const SOL_RENT_FALLBACK_LAMPORTS = 1_500_000n;

type ReadySlot = SolNonceSlot & { readonly durableNonce: string };

export const isOpen = ({ state }: SolNonceSlot): boolean => state !== 'unprovisioned';

/** The slots (nonce accounts) with which payments can be signed offline now, in order. */
export function solReadySlots(owner: string): readonly ReadySlot[] {
  const used = usedUpBy(`solana:${owner}`);
  const reserved = reservedSolNonceAccounts();
  const isFree = (slot: SolNonceSlot): slot is ReadySlot =>
    !!slot.durableNonce && !used.has(slot.durableNonce) && !reserved.has(slot.account);
  return (solStates.get(owner)?.slots ?? []).filter(isFree);
}

/** Whether a waiting payment depends on one of the owner's slots. */
export function isAnySlotReserved(owner: string): boolean {
  const reserved = reservedSolNonceAccounts();
  return solStates.get(owner)?.slots.some(({ account }) => reserved.has(account)) ?? false;
}

/** Reads the owner's slots from the network. */
export async function syncSolNonces(owner: string) {
  const places = SEEDS.map((seed) => ({
    seed,
    account: solCreateWithSeed(owner, seed, SYSTEM_PROGRAM),
  }));
  const [found, rent] = await Promise.all([
    getNonceAccounts(places.map(({ account }) => account)),
    getSolRent(SOL_NONCE_SPACE).catch(() => 0n),
  ]);
  const slots = places.map((place, at): SolNonceSlot => {
    const nonce = found[at];
    return nonce?.authority === owner
      ? { ...place, durableNonce: nonce.durableNonce, state: 'ready' }
      : { ...place, durableNonce: null, state: 'unprovisioned' };
  });
  const state = {
    slots,
    rentLamports: Number(rent || SOL_RENT_FALLBACK_LAMPORTS),
    optIn: solStates.get(owner)?.optIn ?? false,
    at: Date.now(),
  };
  solStates.put(owner, state);
  return state;
}
