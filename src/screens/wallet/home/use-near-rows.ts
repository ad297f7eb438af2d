import { useSyncExternalStore } from 'react';
import { useWindowDimensions } from 'react-native';
import type { Store } from '../../../core/store.ts';

/** With the line above it. */
export const ROW_HEIGHT = 61;

/** Rows come and go by this many, so that no picture has to wait for more. */
const STEP = 4;
/** More than below, as the list begins further down than the screen. */
const ROWS_ABOVE = 20;
const ROWS_BELOW = 12;

/** The part of a long list that is on the screen or close to it: all else would slow down scrolling. */
export function useNearRows<Row>(rows: readonly Row[], scrollTop: Store<number>) {
  const { height } = useWindowDimensions();
  const passed = useSyncExternalStore(
    scrollTop.subscribe,
    () => 0,
  );
  const first = Math.max(0, Math.min(rows.length, passed) - ROWS_ABOVE);
  const near = rows.slice(first, passed + Math.ceil(height / ROW_HEIGHT) + ROWS_BELOW);
  return { above: first, near, below: rows.length - first - near.length };
}
