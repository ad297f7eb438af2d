/** The time limit of one transfer, and of each wait for the other phone. */
export const SESSION_MS = 60_000;

type Common<Phase> = {
  readonly phase: Phase | 'idle' | 'consented' | 'failed' | 'expired';
  /** When the transfer's time is over, in ms; 0 before the link is open. */
  readonly deadlineAt: number;
  readonly error: string | null;
};

/**
 * The part that both phones of a hand-over share: the state, the user's consent and the time limit. `done`
 * is the phase after a successful transfer.
 */
export function createSession<Phase extends string, Own extends object>(done: Phase, own: Own) {
  let hasConsent = false;
  let state: Own & Common<Phase> = { ...own, phase: 'idle', deadlineAt: 0, error: null };

  const change = (next: Partial<Own & Common<Phase>>): void => {
    state = { ...state, ...next };
  };
  const setPhase = (phase: Common<Phase>['phase'], error = state.error): void => {
    state = { ...state, phase, error };
  };

  const session = {
    get state() {
      return state;
    },
    remainingMs: (): number =>
      state.deadlineAt === 0 ? SESSION_MS : Math.max(0, state.deadlineAt - Date.now()),

    expired(): boolean {
      const isOver = [done, 'failed', 'expired'].includes(state.phase);
      const isLate = state.deadlineAt !== 0 && Date.now() > state.deadlineAt;
      if (!isOver && isLate) setPhase('expired');
      return state.phase === 'expired';
    },

    grantConsent(): void {
      hasConsent = true;
      if (state.phase === 'idle') setPhase('consented');
    },

    fail(code: string): void {
      if (state.phase !== done) setPhase('failed', code);
    },
  };

  /** The first call on both phones. It needs the user's consent. */
  function begin(): void {
    if (!hasConsent) throw new Error('consent first');
    if (state.phase !== 'consented') throw new Error('session already started');
  }

  return { session, change, begin };
}
