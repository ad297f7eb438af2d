import { useState } from 'react';
import { type ScrollEvent, useScrollPlace } from '../../../ui/use-scroll-place.ts';

/** From one row up to, and without, another. */
export type Rows = { readonly first: number; readonly end: number };

/** Rows are added so many at a time, and drawn as far ahead. */
const STEP = 20;

/**
 * For lists of any length, whose rows are all equally high: those that the user is near. What has been
 * drawn stays, unless he jumps far away.
 */
export function useRowsNear(route: object, rowPx: number) {
  const { startY, scrolling } = useScrollPlace(route);
  const [rows, setRows] = useState(() => rowsAt(startY / rowPx));
  function onScroll(event: ScrollEvent): void {
    scrolling.onScroll(event);
    const near = rowsAt(event.nativeEvent.contentOffset.y / rowPx);
    setRows((drawn) => extend(drawn, near));
  }
  return { rows, scrolling: { ...scrolling, onScroll } };
}

const rowsAt = (row: number): Rows => ({
  first: STEP * Math.max(0, Math.floor(row / STEP) - 1),
  end: STEP * (Math.floor(row / STEP) + 3),
});

export function extend(drawn: Rows, near: Rows): Rows {
  if (near.first >= drawn.first && near.end <= drawn.end) return drawn;
  if (near.first > drawn.end || near.end < drawn.first) return near;
  return { first: Math.min(drawn.first, near.first), end: Math.max(drawn.end, near.end) };
}
