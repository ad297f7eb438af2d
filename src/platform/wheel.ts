/**
 * The smallest step of a mouse wheel. Trackpads begin with smaller ones, and can scroll sideways
 * themselves.
 */
const NOTCH_PX = 40;

/**
 * Lets a mouse wheel scroll a horizontal row whose end is cut off. At the end of the row, the page scrolls
 * on.
 */
function scrollRow(event: WheelEvent): void {
  const { cancelable, ctrlKey, deltaX, deltaY, target } = event;
  // During a running scroll the event can't be cancelled. With Ctrl the wheel zooms.
  if (!cancelable || ctrlKey || deltaX !== 0 || Math.abs(deltaY) < NOTCH_PX) return;
  const row = findRow(target as Element | null);
  if (!row) return;
  const hidden = deltaY < 0 ? row.scrollLeft : row.scrollWidth - row.clientWidth - row.scrollLeft;
  if (hidden < 1) return;
  event.preventDefault();
  row.scrollBy({ left: deltaY, behavior: 'smooth' });
}

/** Null if a vertical list or page under the mouse should scroll first. */
function findRow(element: Element | null): Element | null {
  if (!element) return null;
  const { overflowX, overflowY } = getComputedStyle(element);
  const scrolls = /auto|scroll/;
  if (scrolls.test(overflowY) && element.scrollHeight > element.clientHeight) return null;
  if (scrolls.test(overflowX) && element.scrollWidth > element.clientWidth) return element;
  return findRow(element.parentElement);
}

globalThis.window?.addEventListener('wheel', scrollRow, { passive: false });
