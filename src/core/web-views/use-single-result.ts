import { useCallback, useEffect, useRef } from 'react';

type Options<Result> = {
  /** From now on; null while the time doesn't count yet. */
  readonly limitMs: number | null;
  /** The result when the time is up. */
  readonly late: Result;
};

/**
 * Gives one result to the component's caller: the first that comes. It goes to the newest callback, and
 * to none once the component is gone. The function tells whether its result was the one.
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
