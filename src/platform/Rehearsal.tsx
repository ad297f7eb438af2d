import { type ReactNode, startTransition, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

type Props = {
  /** Rendering this must neither load nor change anything. */
  readonly children: ReactNode;
  /** Called after the children have been rendered and removed again. */
  readonly onEnd: () => void;
};

/**
 * Renders components that the user may open next, outside the page and while the app is idle. The browser
 * then compiles their code in advance, which takes longer than the rendering itself, so that the real
 * screen opens in half the time.
 */
export function Rehearsal({ children, onEnd }: Props) {
  const [stage, setStage] = useState<Element | null>(null);

  useEffect(() => {
    const begin = () => startTransition(() => setStage(document.createElement('div')));
    const timer = setTimeout(() => (globalThis.requestIdleCallback ?? setTimeout)(begin), REST_MS);
    return () => clearTimeout(timer);
  }, []);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once, even if `onEnd` changes
  useEffect(() => {
    if (stage) onEnd();
  }, [stage]);

  return stage && createPortal(children, stage);
}

/** After this time the previous screen's animation has ended. */
const REST_MS = 400;
