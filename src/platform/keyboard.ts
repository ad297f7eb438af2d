import { createStore } from '../core/store.ts';
import { getWholeScreen } from './screen-size.ts';

/** A smaller covered area is the browser's own toolbar. */
const SMALLEST_KEYBOARD = 120;

const height = createStore(0);
let isSetByTest = false;

/** The height of the on-screen keyboard; 0 while it is hidden. */
export const getKeyboardHeight = height.get;
export const subscribeKeyboard = height.subscribe;

/** For tests: simulates a keyboard of this height. Null ends the simulation. */
export function setKeyboardHeight(next: number | null): void {
  isSetByTest = next !== null;
  height.set(next ?? measure());
}

/**
 * Whether the focus is on a button. That happens when it is pressed by keyboard; a finger doesn't move the
 * focus.
 */
export const isButtonFocused = (): boolean =>
  document.activeElement?.matches('button, [role="button"]') ?? false;

/** The distance between the field and the keyboard. */
const ROOM = 16;

/** Scrolls the focused field out from under the keyboard. */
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
  // A field that is higher than the free space is aligned at its top.
  const way = Math.min(own.bottom + ROOM - end, own.top - ROOM - page.top);
  // `scrollBy`, because React Native Web has replaced the element's `scrollTo`.
  if (way > 0) scroller.scrollBy({ top: way, behavior: 'smooth' });
}

function measure(): number {
  const viewport = globalThis.visualViewport;
  // Pinch zoom also makes the viewport smaller.
  if (!viewport || viewport.scale > 1.01) return 0;
  const covered = Math.round(getWholeScreen().bottom - viewport.height - viewport.offsetTop);
  return covered >= SMALLEST_KEYBOARD ? covered : 0;
}

globalThis.visualViewport?.addEventListener('resize', () => {
  if (!isSetByTest) height.set(measure());
});

globalThis.document?.addEventListener('focusin', revealFocusedField);
