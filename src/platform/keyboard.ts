import { createStore } from '../core/store.ts';
import { getWholeScreen } from './screen-size.ts';

/** Less than this is the browser's own bar, not a keyboard. */
const SMALLEST_KEYBOARD = 120;

const height = createStore(0);
let isSetByTest = false;

/** The height of the shown keyboard, 0 while it is hidden. */
export const getKeyboardHeight = height.get;
export const subscribeKeyboard = height.subscribe;

/** Tests show a keyboard of this height; null gives the matter back to the browser. */
export function setKeyboardHeight(next: number | null): void {
  isSetByTest = next !== null;
  height.set(next ?? measure());
}

/** Whoever presses a button with the keys has the focus there; a finger leaves it where it was. */
export const isButtonFocused = (): boolean =>
  document.activeElement?.matches('button, [role="button"]') ?? false;

/** Between a field and the keyboard. */
const ROOM = 16;

/** Scrolls the field that is written in out from under the keyboard. */
export function revealFocusedField(): void {
  const field = document.activeElement;
  if (height.get() === 0 || !field?.matches('input, textarea')) return;
  let scroller = field.parentElement;
  while (scroller && !/auto|scroll/.test(getComputedStyle(scroller).overflowY)) {
    scroller = scroller.parentElement;
  }
  if (!scroller) return;
  const own = field.getBoundingClientRect();
  const page = scroller.getBoundingClientRect();
  const end = Math.min(page.bottom, getWholeScreen().bottom - height.get());
  // Of a field that is higher than the space that is left, the beginning shows.
  const way = Math.min(own.bottom + ROOM - end, own.top - ROOM - page.top);
  // Its `scrollTo` is the toolkit's.
  if (way > 0) scroller.scrollBy({ top: way, behavior: 'smooth' });
}

function measure(): number {
  const viewport = globalThis.visualViewport;
  // Pinch-zoom shrinks the viewport too.
  if (!viewport || viewport.scale > 1.01) return 0;
  const covered = Math.round(getWholeScreen().bottom - viewport.height - viewport.offsetTop);
  return covered >= SMALLEST_KEYBOARD ? covered : 0;
}

globalThis.visualViewport?.addEventListener('resize', () => {
  if (!isSetByTest) height.set(measure());
});

globalThis.document?.addEventListener('focusin', revealFocusedField);
