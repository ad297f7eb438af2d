import { useCallback, useRef } from 'react';

/** A callback whose identity never changes and which always runs the latest function. */
export function useLatest<Args extends readonly unknown[]>(run: (...args: Args) => void) {
  const latest = useRef(run);
  latest.current = run;
  return useCallback((...args: Args) => latest.current(...args), []);
}
