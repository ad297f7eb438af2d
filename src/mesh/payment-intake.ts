import { msSince } from '../core/ms-since.ts';
import { getTombstones } from '../outbox/engine/outbox.ts';
import { getPayments } from '../outbox/engine/payment-list.ts';
import { signaturesOf } from '../outbox/engine/signatures.ts';
import { canCarry } from '../outbox/hand-off/hand-offs.ts';
import type { SignedPacket } from '../outbox/hand-off/packet.ts';
import { addRelayPacket, type RelayEntry } from '../outbox/relay/relay-queue.ts';

/** For so long, a payment that was delivered or given up isn't taken again. */
const REST_MS = 60 * 60_000;
const MOST_REMEMBERED = 100;

/** What came over the mesh since the app was started, as it came, the oldest first. */
let taken: readonly RelayEntry[] = [];

/** Takes a payment to deliver it. "skipped": it is here already, or there is no room. */
export function intakePayment(packet: SignedPacket | null): 'added' | 'skipped' | 'refused' {
  if (!packet || !canCarry(packet)) return 'refused';
  if (isOwn(packet) || wasTaken(packet)) return 'skipped';
  const entry = addRelayPacket(packet, true);
  if (!entry) return 'skipped';
  taken = [...taken, entry].slice(-MOST_REMEMBERED);
  return 'added';
}

/** It has come back to the phone that signed it, which sends it by itself unless the user stopped that. */
const isOwn = ({ raw, txid }: SignedPacket): boolean =>
  getPayments().some((payment) => signaturesOf(payment).some((signed) => signed.raw === raw)) ||
  getTombstones().some((stopped) => stopped.txid === txid);

/** Phones without a network offer it at each meeting: the nodes would be asked about it every time. */
const wasTaken = ({ raw, chainId, meta }: SignedPacket): boolean =>
  taken.some(
    ({ packet, addedAt }) =>
      packet.raw === raw &&
      packet.chainId === chainId &&
      packet.meta?.exp === meta?.exp &&
      msSince(addedAt) < REST_MS,
  );
