import { msSince } from '../core/ms-since.ts';
import { getTombstones } from '../outbox/engine/outbox.ts';
import { getPayments } from '../outbox/engine/payment-list.ts';
import { signaturesOf } from '../outbox/engine/signatures.ts';
import { canCarry } from '../outbox/hand-off/hand-offs.ts';
import type { SignedPacket } from '../outbox/hand-off/packet.ts';
import { addRelayPacket, type RelayEntry } from '../outbox/relay/relay-queue.ts';

/** For this time after its arrival a payment isn't accepted again, even if it was delivered or given up. */
const REST_MS = 60 * 60_000;
const MOST_REMEMBERED = 100;

/** The latest payments that came over the mesh since the app started, the oldest first. */
let taken: readonly RelayEntry[] = [];

/** Accepts a payment for delivery. "skipped" means that it is known already or that there is no room. */
export function intakePayment(packet: SignedPacket | null): 'added' | 'skipped' | 'refused' {
  if (!packet || !canCarry(packet)) return 'refused';
  if (isOwn(packet) || wasTaken(packet)) return 'skipped';
  const entry = addRelayPacket(packet, true);
  if (!entry) return 'skipped';
  taken = [...taken, entry].slice(-MOST_REMEMBERED);
  return 'added';
}

/** True if this phone signed the payment. The outbox sends it, unless the user stopped it. */
const isOwn = ({ raw, txid }: SignedPacket): boolean =>
  getPayments().some((payment) => signaturesOf(payment).some((signed) => signed.raw === raw)) ||
  getTombstones().some((stopped) => stopped.txid === txid);

/**
 * True if the payment arrived a short time ago. Phones without a network offer it at each meeting, and each
 * time the nodes would be asked about it.
 */
const wasTaken = ({ raw, chainId, meta }: SignedPacket): boolean =>
  taken.some(
    ({ packet, addedAt }) =>
      packet.raw === raw &&
      packet.chainId === chainId &&
      packet.meta?.exp === meta?.exp &&
      msSince(addedAt) < REST_MS,
  );
