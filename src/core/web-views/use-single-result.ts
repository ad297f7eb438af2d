import { useCallback, useEffect, useRef } from 'react';

type Options<Result> = {
  /** The time limit from now on; null while the time doesn't count yet. */
  readonly limitMs: number | null;
  /** Passed on if no other result comes within the time limit. */
  readonly late: Result;
};

/**
 * Passes only the first result on, to the newest callback, and nothing after the component was unmounted.
 * The returned function tells whether its result was passed on.
 */
export function useSingleResult<Result extends readonly unknown[]>(
  onResult: (...result: Result) => void,
  { limitMs, late }: Options<Result>,
): (...result: Result) => boolean {
  const newest = useRef({ onResult, late });
  newest.current = { onResult, late };
  const isOver = useRef(false);

  const deliver = useCallback((...result: Result) => {
    if (isOver.current) return false;
    isOver.current = true;
    newest.current.onResult(...result);
    return true;
  }, []);

  useEffect(() => {
    if (limitMs === null) return;
    const timer = setTimeout(() => deliver(...newest.current.late), limitMs);
    return () => clearTimeout(timer);
  }, [limitMs, deliver]);

  useEffect(
    () => () => {
      isOver.current = true;
    },
    [],
  );
  return deliver;
}
