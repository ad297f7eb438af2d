import type { View } from 'react-native';

const GAP_PX = 12;

/**
 * How far a view has to move up, in pixels, so that it covers no text field and nothing beside one.
 * `risenPx` is how far it has moved up already.
 */
export function riseOffFields(view: View | null, risenPx: number): number {
  const box = (view as unknown as Element | null)?.getBoundingClientRect();
  if (!box) return 0;
  const fields = [...document.querySelectorAll('input, textarea')]
    .map((field) => field.getBoundingClientRect())
    .filter(({ height }) => height > 0)
    .sort((a, b) => b.top - a.top);
  const foot = box.bottom + risenPx;
  const head = box.top + risenPx;
  let risePx = 0;
  for (const { top, bottom } of fields) {
    const isCovered = top < foot - risePx && bottom > head - risePx;
    if (isCovered) risePx = foot - top + GAP_PX;
  }
  return risePx;
}
