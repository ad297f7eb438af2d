/*
 * Tracks one receiving transfer and decides whether the frames that came in hold a payment. After
 * consent, the calls run from scanning through the offer, the user's acceptance and the open link
 * to the frames. A step taken out of turn throws, but an oversized offer or bad frames are
 * reported as a code. The state, the consent and the deadline live in the shared session.
 */
import { canCarry } from '../hand-off/hand-offs.ts';
import { parsePacket, type SignedPacket } from '../hand-off/packet.ts';
import { type BatchFault, MAX_BLE_ENVELOPES, reassemble } from './batch.ts';
import { createSession, SESSION_MS } from './session.ts';

type Phase = 'scanning' | 'offered' | 'open' | 'receiving' | 'received';

/** The offer of a phone nearby that wants to hand payments over. */
export type NearbyOffer = {
  readonly sessionId: string;
  /** The number of payments and their total length in characters. */
  readonly count: number;
  readonly chars: number;
};

type Transfer = {
  readonly offer: NearbyOffer | null;
  /**
   * The id of the open link, null until then. Frames are checked against this one, not against the
   * id in the offer.
   */
  readonly sessionId: string | null;
  readonly packet: SignedPacket | null;
};

type Received =
  | { readonly ok: true; readonly packet: SignedPacket }
  | {
      readonly ok: false;
      readonly reason: BatchFault | 'no_session' | 'session_expired' | 'parse';
    };

/** The state of the phone that receives a payment from a phone nearby. */
export function createRelaySession() {
  // Accepting leaves the phase at 'offered', so this flag alone tells onOpen that the user agreed.
  let isAccepted = false;
  const { session, change, begin } = createSession<Phase, Transfer>('received', {
    offer: null,
    sessionId: null,
    packet: null,
  });

  function expect(phase: Phase, refusal: string): void {
    if (session.state.phase !== phase) throw new Error(refusal);
  }

  function read(frames: readonly string[]): Received {
    const { sessionId } = session.state;
    if (!sessionId) return { ok: false, reason: 'no_session' };
    if (session.expired()) return { ok: false, reason: 'session_expired' };
    const batch = reassemble(sessionId, frames);
    if (!batch.ok) return batch;
    const packet = parsePacket(batch.envelopes[0]);
    // A packet that parses but that canCarry turns down gets the same reason as unreadable text.
    return packet && canCarry(packet) ? { ok: true, packet } : { ok: false, reason: 'parse' };
  }

  return Object.assign(session, {
    beginScanning(): void {
      begin();
      change({ phase: 'scanning' });
    },

    offer(offer: NearbyOffer): void {
      expect('scanning', 'not scanning');
      if (offer.count > MAX_BLE_ENVELOPES) session.fail('batch_limit');
      else change({ phase: 'offered', offer });
    },

    accept(): void {
      expect('offered', 'no offer to accept');
      isAccepted = true;
    },

    onOpen(sessionId: string): void {
      expect('offered', 'not offered');
      if (!isAccepted) throw new Error('accept the offer first');
      // The time starts with the link, so however long the user thinks about the offer, none of it
      // is used up.
      change({ phase: 'open', sessionId, deadlineAt: Date.now() + SESSION_MS });
    },

    beginReceiving(): void {
      // Comes first because a late session has left the 'open' phase once it is marked expired,
      // and would then be reported as not open.
      if (session.expired()) throw new Error('session expired');
      expect('open', 'session not open');
      change({ phase: 'receiving' });
    },

    /** Reads the payment from the frames. If one frame is invalid, nothing is kept. */
    onFrames(frames: readonly string[]): Received {
      const result = read(frames);
      if (result.ok) change({ phase: 'received', packet: result.packet });
      return result;
    },
  });
}
