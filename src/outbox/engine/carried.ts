import { createStore } from '../../core/store.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import type { RelayEntry } from '../relay/relay-queue.ts';
import { evmSignerKey } from './entry.ts';
import type { CarriedPayment } from './payment.ts';

/** What this phone carries for others, the oldest first. */
export const carried = createStore<readonly RelayEntry[]>([]);

/** What the carried packets hold, by their bytes; null for damaged ones. */
const contents = new Map<string, CarriedPayment | null>();

type ReadPacket = (packet: SignedPacket) => Promise<CarriedPayment | null>;

/** Settles once everything is read that this phone carries. */
export async function readCarried(readPacket: ReadPacket): Promise<void> {
  const packets = carried.get().map(({ packet }) => packet);
  const unread = packets.filter(({ raw }) => !contents.has(raw));
  await Promise.all(
    unread.map(async (packet) => {
      // While its code can't be loaded, a packet stays unread.
      const content = await readPacket(packet).catch(() => undefined);
      if (content !== undefined) contents.set(packet.raw, content);
    }),
  );
}

/** Another phone of the user may have signed what this one carries: nothing here may take its place. */
export const carriedBy = (signer: string): readonly CarriedPayment[] =>
  carried.get().flatMap(({ packet, status, isUnasked }) => {
    const payment = contents.get(packet.raw);
    if (!payment || status === 'parked') return [];
    // Nobody has checked the signature: any phone nearby could lock the user's coins.
    if (isUnasked && payment.from === undefined) return [];
    return keepFor(payment, packet, signer);
  });

function keepFor(
  payment: CarriedPayment,
  { fam, chainId = 0 }: SignedPacket,
  signer: string,
): readonly CarriedPayment[] {
  const { from, slots } = payment;
  if (from !== undefined) {
    const key = fam === 'evm' ? evmSignerKey(chainId, from) : `${fam}:${from}`;
    return key === signer ? [payment] : [];
  }
  // Each account has a number 7, but an output or a durable nonce exists once.
  const unique = slots.filter((one) => !/^\d+$/.test(one));
  return signer.startsWith(`${fam}:`) ? [{ ...payment, slots: unique }] : [];
}
