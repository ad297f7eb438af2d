import { type SolNonceSlot, solStates } from '../../../chains/solana/slot-state.ts';
import { createStore } from '../../../core/store.ts';
import { readRefusal } from '../../engine/exec-result.ts';
import { OTHER_WAITS } from '../../engine/trouble-texts.ts';
import { closeSlot, isSlotChanging, openSlot, type SlotOwner } from './slot-payments.ts';
import { isAnySlotReserved, isOpen, syncSolNonces } from './slots.ts';

type SlotJob = 'open' | 'close';

/** With fewer open slots (nonce accounts), another one is opened. */
const ENOUGH_SLOTS = 2;

/** Slot jobs move money, so only one runs at a time, whichever wallet it is for. */
const job = createStore<SlotJob | null>(null);

export const getSlotJob = job.get;
export const subscribeSlotJob = job.subscribe;

export const hasEnoughSlots = (slots: readonly SolNonceSlot[]): boolean =>
  slots.filter(isOpen).length >= ENOUGH_SLOTS;

/** Opens a slot. From then on used slots are replaced. Throws a text for the user. */
export const prepareSolSlots = (owner: SlotOwner): Promise<void> =>
  work('open', async () => {
    await provisionOneSolNonce(owner);
    setOptIn(owner, true);
  });

/** Replaces used slots for users who have once prepared slots. Never rejects: the next visit tries again. */
export async function topUpSolSlots(owner: SlotOwner): Promise<void> {
  if (!solStates.get(owner.address)?.optIn) return;
  await work('open', () => provisionOneSolNonce(owner)).catch(() => {});
}

/** Closes all slots, which returns their deposits. Throws a text for the user. */
export const reclaimSolNonces = (owner: SlotOwner): Promise<void> =>
  work('close', async () => {
    if (isAnySlotReserved(owner.address)) throw new Error(OTHER_WAITS);
    // If the app is closed halfway, the closed slots aren't opened again.
    setOptIn(owner, false);
    const { slots } = await readSlots(owner);
    try {
      for (const slot of slots) if (isOpen(slot)) await closeSlot(owner, slot);
    } finally {
      await readSlots(owner).catch(() => {});
    }
  });

async function provisionOneSolNonce(owner: SlotOwner): Promise<void> {
  const { slots, rentLamports } = await readSlots(owner);
  if (hasEnoughSlots(slots)) return;
  const slot = slots.find((one) => !isOpen(one) && !isSlotChanging(one));
  if (!slot) return;
  await openSlot(owner, slot, BigInt(rentLamports));
  await readSlots(owner).catch(() => {});
}

async function work(kind: SlotJob, act: () => Promise<void>): Promise<void> {
  if (job.get()) return;
  job.set(kind);
  try {
    await act();
  } finally {
    job.set(null);
  }
}

async function readSlots({ address }: SlotOwner) {
  try {
    return await syncSolNonces(address);
  } catch (error) {
    throw readRefusal(error);
  }
}

function setOptIn({ address }: SlotOwner, optIn: boolean): void {
  const state = solStates.get(address);
  if (state) solStates.put(address, { ...state, optIn });
}
