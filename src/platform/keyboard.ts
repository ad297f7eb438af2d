import { createStore } from '../core/store.ts';

/** Less than this is the browser's own bar, not a keyboard. */
const SMALLEST_KEYBOARD = 120;

const height = createStore(0);
let isSetByTest = false;

/** The height of the shown keyboard, 0 while it is hidden. */
export const getKeyboardHeight = height.get;
export const subscribeKeyboard = height.subscribe;

/** The toolkit's window height leaves out what the keyboard covers; this one doesn't. */
export const getWindowHeight = (): number => window.innerHeight;

/** Tests show a keyboard of this height; null gives the matter back to the browser. */
export function setKeyboardHeight(next: number | null): void {
  isSetByTest = next !== null;
  height.set(next ?? measure());
}

function measure(): number {
  const viewport = globalThis.visualViewport;
  // Pinch-zoom shrinks the viewport too.
  if (!viewport || viewport.scale > 1.01) return 0;
  const covered = Math.round(window.innerHeight - viewport.height - viewport.offsetTop);
  return covered >= SMALLEST_KEYBOARD ? covered : 0;
}

globalThis.visualViewport?.addEventListener('resize', () => {
  if (!isSetByTest) height.set(measure());
});
