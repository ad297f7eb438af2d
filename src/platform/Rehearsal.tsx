import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

type Props = {
  /** What it draws must neither load nor change anything. */
  readonly children: ReactNode;
  /** It has been drawn, and is gone again. */
  readonly onEnd: () => void;
};

/**
 * Draws what the user may open next, out of the page and while the app rests. The browser prepares code when
 * it first runs, and that takes longer than the drawing: what opens afterwards is there in half the time.
 */
export function Rehearsal({ children, onEnd }: Props) {
  const [stage, setStage] = useState<Element | null>(null);

  useEffect(() => {
    const begin = () => startTransition(() => setStage(document.createElement('div')));
    const timer = setTimeout(() => (globalThis.requestIdleCallback ?? setTimeout)(begin), REST_MS);
    return () => clearTimeout(timer);
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, whoever hears of it
  useEffect(() => {
    if (stage) onEnd();
  }, [stage]);

  return stage && createPortal(children, stage);
}

/** The screen before it has arrived by then. */
const REST_MS = 400;
