import { useEffect, useRef, useState } from 'react';
import { useWindowTime } from './window-time.ts';

type FirstStep = { readonly kind: 'consent' };
/** `failure` is null if the window ended normally. */
type LastStep = { readonly kind: 'closed'; readonly failure: string | null };

/**
 * The current step of a window in which this phone exchanges data with other devices. The time runs in the
 * step "running". The window closes when the component unmounts; `endSession` then ends the connections.
 */
export function useWindowStep<Step extends { readonly kind: string }>(endSession: () => void) {
  const [step, setStep] = useState<FirstStep | Step | LastStep>({ kind: 'consent' });
  const isClosed = useRef(false);
  const leftMs = useWindowTime(step.kind === 'running');

  /** Ignores late results after the window has closed. */
  function show(next: Step | LastStep): void {
    if (!isClosed.current) setStep(next);
  }

  function finish(failure: string | null): void {
    show({ kind: 'closed', failure });
    isClosed.current = true;
  }

  function close(): void {
    if (isClosed.current) return;
    finish(null);
    endSession();
  }

  useEffect(
    () => () => {
      isClosed.current = true;
      endSession();
    },
    [endSession],
  );
  return { step, leftMs, isClosed, show, finish, close };
}
