import { createStore } from '../../core/store.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import type { RelayEntry } from '../relay/relay-queue.ts';
import { evmSignerKey } from './entry.ts';
import type { CarriedPayment } from './payment.ts';

/** The payments that this phone carries for other users, the oldest first. */
export const carried = createStore<readonly RelayEntry[]>([]);

/** The contents of carried packets, by their bytes; null for damaged packets. */
const contents = new Map<string, CarriedPayment | null>();

type ReadPacket = (packet: SignedPacket) => Promise<CarriedPayment | null>;

/** Resolves once every carried packet is read. */
export async function readCarried(readPacket: ReadPacket): Promise<void> {
  const packets = carried.get().map(({ packet }) => packet);
  const unread = packets.filter(({ raw }) => !contents.has(raw));
  await Promise.all(
    unread.map(async (packet) => {
      // A packet stays unread if the code that reads it can't be loaded.
      const content = await readPacket(packet).catch(() => undefined);
      if (content !== undefined) contents.set(packet.raw, content);
    }),
  );
}

/**
 * Payments that another phone of the user may have signed. No payment of this phone may take their nonces.
 */
export const carriedBy = (signer: string): readonly CarriedPayment[] =>
  carried.get().flatMap(({ packet, status, isUnasked }) => {
    const payment = contents.get(packet.raw);
    if (!payment || status === 'parked') return [];
    // Packets without a verified signature don't count: any phone nearby could block the user's coins with
    // them.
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
  // Every account has a nonce 7, but an output or a durable nonce is unique.
  const unique = slots.filter((one) => !/^\d+$/.test(one));
  return signer.startsWith(`${fam}:`) ? [{ ...payment, slots: unique }] : [];
}
