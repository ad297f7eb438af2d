/** A trackpad begins with less, and can be swiped sideways. */
const NOTCH_PX = 40;

/** Lets a mouse wheel scroll a row that is cut off at its side. At the row's end the page scrolls on. */
function scrollRow(event: WheelEvent): void {
  const { cancelable, ctrlKey, deltaX, deltaY, target } = event;
  // While the page scrolls, the browser doesn't let anybody stop it; with Ctrl the wheel zooms.
  if (!cancelable || ctrlKey || deltaX !== 0 || Math.abs(deltaY) < NOTCH_PX) return;
  const row = findRow(target as Element | null);
  if (!row) return;
  const hidden = deltaY < 0 ? row.scrollLeft : row.scrollWidth - row.clientWidth - row.scrollLeft;
  if (hidden < 1) return;
  event.preventDefault();
  row.scrollBy({ left: deltaY, behavior: 'smooth' });
}

/** Null where a list or a page under the mouse scrolls first. */
function findRow(element: Element | null): Element | null {
  if (!element) return null;
  const { overflowX, overflowY } = getComputedStyle(element);
  const scrolls = /auto|scroll/;
  if (scrolls.test(overflowY) && element.scrollHeight > element.clientHeight) return null;
  if (scrolls.test(overflowX) && element.scrollWidth > element.clientWidth) return element;
  return findRow(element.parentElement);
}

globalThis.window?.addEventListener('wheel', scrollRow, { passive: false });
