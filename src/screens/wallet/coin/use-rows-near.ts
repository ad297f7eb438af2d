import { useState } from 'react';
import { type ScrollEvent, useScrollPlace } from '../../../ui/use-scroll-place.ts';

/** A range of rows, without `end` itself. */
export type Rows = { readonly first: number; readonly end: number };

/** The number of rows that are added at a time, and that are rendered ahead. */
const STEP = 20;

/**
 * Renders only the rows near the visible part of a long list whose rows have the same height. Rendered rows
 * stay until the user jumps far away.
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
