/** How long one hand-off may take, and each wait in it. */
export const SESSION_MS = 60_000;

type Common<Phase> = {
  readonly phase: Phase | 'idle' | 'consented' | 'failed' | 'expired';
  /** In ms; 0 while there is no link yet. */
  readonly deadlineAt: number;
  readonly error: string | null;
};

/**
 * What both phones of a hand-off keep: the state, the user's consent and the time limit. `done` is the
 * phase of one that went well.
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

  /** What comes first on both phones. */
  function begin(): void {
    if (!hasConsent) throw new Error('consent first');
    if (state.phase !== 'consented') throw new Error('session already started');
  }

  return { session, change, begin };
}
