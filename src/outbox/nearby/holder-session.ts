import { buildBatch, chunkSizeForMtu } from './batch.ts';
import { createSession, SESSION_MS } from './session.ts';

type Phase = 'advertising' | 'open' | 'transferring' | 'delivered';

type Transfer = {
  readonly sessionId: string | null;
  /** The frames of the batch, in base64. */
  readonly frames: readonly string[];
  /** The index of the next frame to send. */
  readonly sentIdx: number;
  /** When the link opened, in ms; 0 before that. */
  readonly openedAt: number;
};

/** The state of the phone that hands a payment over to the next phone that connects. */
export function createHolderSession(envelope: string) {
  const { session, change, begin } = createSession<Phase, Transfer>('delivered', {
    sessionId: null,
    frames: [],
    sentIdx: 0,
    openedAt: 0,
  });

  return Object.assign(session, {
    beginAdvertising(sessionId: string): void {
      begin();
      change({ phase: 'advertising', sessionId });
    },

    /** Returns the frames for a link with this MTU. */
    onOpen(mtu: number): readonly string[] {
      const { phase, sessionId, frames: former } = session.state;
      if (former.length > 0) throw new Error('one batch per session');
      if (phase !== 'advertising') throw new Error('not advertising');
      if (!sessionId) throw new Error('no session id');
      const frames = buildBatch(sessionId, [envelope], chunkSizeForMtu(mtu));
      const openedAt = Date.now();
      change({ phase: 'open', frames, openedAt, deadlineAt: openedAt + SESSION_MS });
      return frames;
    },

    /** Sends the remaining frames one after the other. */
    async drive(send: (frame: string) => Promise<unknown>): Promise<void> {
      for (;;) {
        if (session.expired()) throw new Error('session expired');
        const { phase, frames, sentIdx } = session.state;
        if (phase !== 'open' && phase !== 'transferring') throw new Error('session not open');
        change({ phase: 'transferring' });
        const frame = frames[sentIdx];
        if (frame === undefined) return;
        await send(frame);
        change({ sentIdx: sentIdx + 1 });
      }
    },

    markDelivered: () => change({ phase: 'delivered' }),
  });
}
